using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>
/// A rectangle of a canvas with others inside it. Composed like the picture it makes:
/// <code>
/// new Panel
/// {
///     Anchor = Anchor.Center, Width = 600, Padding = 40,
///     Children =
///     {
///         new Label { Text = "Sure?", Size = 48 },
///         new Button { Anchor = Anchor.Bottom, Clicked = Leave },
///     },
/// }
/// </code>
/// Lengths are units of a canvas 1080 high, x right and y down.
/// </summary>
public partial class Element : IDestroyable
{
    public Element() => Children = new ElementList(this);

    /// <summary>What scripts and tests find it by.</summary>
    public string? Name { get; set; }

    /// <summary>Later children are drawn over earlier ones.</summary>
    public ElementList Children { get; }

    public Element? Parent { get; private set; }

    /// <summary>The canvas it is shown on, or null.</summary>
    public Canvas? Canvas { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>A hidden element takes no room in a layout.</summary>
    public bool Visible { get; set => Reshape(ref field, value); } = true;

    /// <summary>Multiplies the alpha of everything below.</summary>
    public float Alpha { get; set => Repaint(ref field, value); } = 1;

    /// <summary>0 shows everything below in grey.</summary>
    public float Saturation { get; set => Repaint(ref field, value); } = 1;

    /// <summary>Hides what lies beyond the element's edges.</summary>
    public bool Clips { get; set => Repaint(ref field, value); }

    /// <summary>False disables every control below.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Touch();
                TellInteractable();
            }
        }
    }
    = true;

    /// <summary>False lets the pointer through everything below.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>True if the element itself stops the pointer, so that nothing behind it is hit.</summary>
    public bool Solid { get; set; }

    /// <summary>False while it or anything above it is disabled.</summary>
    public bool IsInteractable => Interactable && (Parent?.IsInteractable ?? true);

    /// <summary>False while it or anything above it is hidden, or on no canvas.</summary>
    public bool IsVisible => Visible && (Parent?.IsVisible ?? this is Canvas { Set: not null });

    public void AddTo(Element parent) => parent.Children.Add(this);

    public void Remove() => Parent?.Children.Remove(this);

    /// <summary>Takes the element away for good; tweens of it and of what is below end.</summary>
    public void Destroy()
    {
        Remove();
        DestroyBelow();
    }

    /// <summary>The first element below that is a <typeparamref name="T"/> and has the name, if one is asked for.</summary>
    public T? Find<T>(string? name = null)
        where T : Element
    {
        foreach (var child in Children)
        {
            if (child is T match && (name is null || child.Name == name))
            {
                return match;
            }

            if (child.Find<T>(name) is { } below)
            {
                return below;
            }
        }

        return null;
    }

    /// <summary>Asks for a new picture of the canvas.</summary>
    protected internal void Touch() => Canvas?.AskForPaint();

    /// <summary>Asks for a new layout of the canvas.</summary>
    protected internal void TouchLayout() => Canvas?.AskForLayout();

    /// <summary>Changes a value that shows.</summary>
    protected void Repaint<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Touch();
        }
    }

    /// <summary>Changes a value that others' places depend on.</summary>
    protected void Reshape<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            TouchLayout();
        }
    }

    /// <summary>Draws the element itself, below its children, from (0, 0) to <see cref="Extent"/>.</summary>
    protected virtual void OnDraw(Painter painter)
    {
    }

    /// <summary>The element came to a canvas.</summary>
    protected virtual void OnAttach()
    {
    }

    protected virtual void OnDetach()
    {
    }

    /// <summary>The language may have changed.</summary>
    protected virtual void OnTerms()
    {
    }

    /// <summary><see cref="IsInteractable"/> may have changed.</summary>
    protected virtual void OnInteractable()
    {
    }

    internal void Draw(Painter painter)
    {
        if (!Visible || Alpha <= 0)
        {
            return;
        }

        var list = painter.List;
        var (transform, opacity, saturation) = (list.Transform, list.Opacity, list.Saturation);
        list.Transform = Matrix * transform;
        list.Opacity = opacity * Alpha;
        list.Saturation = saturation * Saturation;
        OnDraw(painter);
        if (Clips)
        {
            list.PushClip(new Rect(0, 0, Extent.X, Extent.Y));
        }

        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].Draw(painter);
        }

        if (Clips)
        {
            list.PopClip();
        }

        (list.Transform, list.Opacity, list.Saturation) = (transform, opacity, saturation);
    }

    /// <summary>The top-most solid element at a place in the parent's units.</summary>
    internal Element? Hit(Vector2 at, Element? except = null)
    {
        if (!Visible || !CatchesPointer || this == except || !Matrix3x2.Invert(Matrix, out var inverse))
        {
            return null;
        }

        var local = Vector2.Transform(at, inverse);
        var inside = local is { X: >= 0, Y: >= 0 } && local.X < Extent.X && local.Y < Extent.Y;
        if (Clips && !inside)
        {
            return null;
        }

        for (var i = Children.Count - 1; i >= 0; i--)
        {
            if (Children[i].Hit(local, except) is { } hit)
            {
                return hit;
            }
        }

        return Solid && inside ? this : null;
    }

    internal void RefreshTerms()
    {
        OnTerms();
        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].RefreshTerms();
        }
    }

    internal void Join(Element? parent)
    {
        Parent = parent;
        Attach(parent as Canvas ?? parent?.Canvas);
    }

    private protected void Attach(Canvas? canvas)
    {
        if (Canvas == canvas)
        {
            return;
        }

        if (Canvas is not null)
        {
            OnDetach();
            Canvas.Set?.Forget(this);
        }

        Canvas = canvas;
        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].Attach(canvas);
        }

        if (canvas is not null)
        {
            OnAttach();
        }
    }

    private void TellInteractable()
    {
        OnInteractable();
        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].TellInteractable();
        }
    }

    private void DestroyBelow()
    {
        IsDestroyed = true;
        for (var i = 0; i < Children.Count; i++)
        {
            Children[i].DestroyBelow();
        }
    }
}
