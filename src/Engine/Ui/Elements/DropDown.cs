using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Shows the chosen one of several texts, and the others when clicked.</summary>
public class DropDown : Button
{
    private readonly Label _shown;
    private Element? _list;
    private int _selected;

    public DropDown()
    {
        Children.Add(_shown = new Label { Anchor = Anchor.Fill, Margin = new Edges(24, 0), Align = TextAlign.Left, Wraps = false });
    }

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
            SetSilently(_selected);
        }
    }
    = [];

    public int Selected
    {
        get => _selected;
        set
        {
            if (_selected != value)
            {
                SetSilently(value);
                Changed?.Invoke(_selected);
            }
        }
    }

    public Action<int>? Changed { get; set; }

    /// <summary>The label that shows the choice, to be styled.</summary>
    public Label Shown => _shown;

    public bool IsOpen => _list is not null;

    /// <summary>Height of the list at most.</summary>
    public float ListHeight { get; set; } = 520;

    /// <summary>Height of a choice in the list; that of the closed field if not given.</summary>
    public float? RowHeight { get; set; }

    /// <summary>A frame around the list.</summary>
    public BoxStyle? ListOver { get; set; }

    public BoxStyle ListStyle { get; set; } = new(new Color(0.1f, 0.1f, 0.1f)) { Radius = 12 };

    /// <summary>Shows a choice without telling <see cref="Changed"/>.</summary>
    public void SetSilently(int selected)
    {
        _selected = Math.Clamp(selected, 0, Math.Max(0, Options.Count - 1));
        _shown.Text = Options.Count > 0 ? Options[_selected] : "";
    }

    private float RowSize => RowHeight ?? Extent.Y;

    public void Open()
    {
        if (_list is not null || Canvas is not { Set: { } set } canvas || Options.Count == 0)
        {
            return;
        }

        var rows = new Stack { Padding = 8, Across = Across.Stretch };
        for (var i = 0; i < Options.Count; i++)
        {
            rows.Children.Add(CreateRow(i));
        }

        var view = new ScrollView { Anchor = Anchor.Fill, Content = rows };
        _list = new Cover(this)
        {
            Anchor = Anchor.Fill,
            Pressed = Close,
            Children =
            {
                new Panel
                {
                    Anchor = Anchor.TopLeft, Width = Extent.X, Height = MathF.Min(ListHeight, (Options.Count * RowSize) + 16),
                    Style = ListStyle, Over = ListOver, Children = { view },
                },
            },
        };
        canvas.Children.Add(_list);
        set.Refresh();
        view.Position = new Vector2(0, Math.Clamp((_selected - 2) * RowSize, 0, view.Room.Y));
        set.Focus((Area)rows.Children[_selected]);
    }

    public void Close()
    {
        if (_list is { } list)
        {
            _list = null;
            var set = Canvas?.Set;
            list.Destroy();
            set?.Focus(this);
        }
    }

    /// <summary>Makes the row for an option; a click on it must lead to <see cref="Choose"/>.</summary>
    protected virtual Button CreateRow(int index) => new Row(this, index)
    {
        Height = RowSize,
        Style = index == _selected ? new BoxStyle(new Color(1, 1, 1, 0.2f)) { Radius = 8 } : new BoxStyle(Color.Clear),
        Children =
        {
            new Label
            {
                Text = Options[index], Size = _shown.Size, Font = _shown.Font, Color = _shown.Color,
                Anchor = Anchor.Fill, Margin = new Edges(16, 0), Align = TextAlign.Left, Wraps = false,
            },
        },
    };

    protected void Choose(int index)
    {
        Close();
        Selected = index;
    }

    protected override void OnClick()
    {
        base.OnClick();
        Open();
    }

    protected override void OnDetach()
    {
        var list = _list;
        _list = null;
        list?.Destroy();
        base.OnDetach();
    }

    /// <summary>Lies over everything while the list is open, and keeps the list at its field when the window changes its shape.</summary>
    private sealed class Cover(DropDown owner) : Area
    {
        protected override void ArrangeContent(Rect area)
        {
            base.ArrangeContent(area);
            Matrix3x2.Invert(Canvas!.ToWindow, out var inverse);
            var corner = Vector2.Transform(Vector2.Zero, owner.ToWindow * inverse);
            var list = Children[0];
            var below = corner.Y + owner.Extent.Y + 6;
            list.Offset = new Vector2(corner.X, below + list.Height < area.Height ? below : MathF.Max(0, corner.Y - list.Height - 6));
        }
    }

    /// <summary>A choice in the open list. Keys stay in the list while it is open.</summary>
    protected class Row(DropDown owner, int index) : Button
    {
        protected override void OnClick() => owner.Choose(index);

        protected override bool OnKey(Key key)
        {
            switch (key)
            {
                case Key.Escape or Key.Tab:
                    owner.Close();
                    return true;
                case Key.Up or Key.Down:
                    var siblings = Parent!.Children;
                    Canvas!.Set!.Focus((Area)siblings[Math.Clamp(index + (key == Key.Up ? -1 : 1), 0, siblings.Count - 1)]);
                    return true;
                default:
                    return key is Key.Left or Key.Right;
            }
        }
    }
}
