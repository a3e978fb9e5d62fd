using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;

namespace Playtest;

/// <summary>The ways in which a player's hands can work the game.</summary>
public abstract class Hands(Play play)
{
    protected Play Play => play;

    protected InputState Input => play.Input;

    public abstract void Walk(bool on);

    /// <summary>Turns the view by as much as this many pixels do, right and down, within the next frame.</summary>
    public abstract void Turn(Vector2 pixels);

    public abstract void Jump();

    public abstract void Sit();

    public abstract void Use();

    public abstract void Throw(float seconds);

    /// <summary>Ends what takes more than one frame.</summary>
    public virtual void Rest() => Walk(false);
}

/// <summary>One hand on the keys, one on a mouse that turns the view.</summary>
internal sealed class KeyHands(Play play) : Hands(play)
{
    public override void Walk(bool on)
    {
        if (on)
        {
            Input.Press(Key.W);
        }
        else
        {
            Input.Release(Key.W);
        }
    }

    public override void Turn(Vector2 pixels) => Input.MoveBy(pixels);

    public override void Jump() => Tap(Key.Space);

    public override void Sit() => Tap(Key.LeftControl);

    public override void Use() => Tap(Key.E);

    public override void Throw(float seconds)
    {
        Input.Press(Key.F);
        Play.Wait(seconds);
        Input.Release(Key.F);
        Play.Frame();
    }

    private void Tap(Key key)
    {
        Input.Press(key);
        Play.Frame();
        Input.Release(key);
        Play.Frame();
    }
}

/// <summary>Nothing but a mouse, on the controls on the screen.</summary>
internal sealed class PointerHands(Play play) : Hands(play)
{
    private bool _walks;
    private bool _drags;

    public override void Walk(bool on)
    {
        if (on != _walks)
        {
            _walks = on;
            // At a stroll: one pointer has a lot to do. A click leaves the stick where it is clicked, the next one lets it go.
            Press("Joystick", new Vector2(0, -0.17f));
            Release();
        }
    }

    public override void Turn(Vector2 pixels)
    {
        var middle = Play.Runtime.Single<Stage>().ScreenSize / 2;
        if (!_drags || Vector2.Distance(Input.Pointer, middle) > middle.Y * 0.6f)
        {
            Release();
            FreeCursor();
            Input.MovePointer(middle);
            Input.Press(Key.MouseLeft);
            Play.Frame();
            _drags = true;
            // A hand that barely moves would click on what lies there.
            Input.MovePointer(middle + new Vector2(0, 12));
            Play.Frame();
            Input.MovePointer(middle);
        }

        Input.MovePointer(Input.Pointer + pixels);
        // The screen hears of it first, the view a frame later.
        Play.Frame();
    }

    public override void Jump()
    {
        Press("Jump", Vector2.Zero);
        Release();
    }

    public override void Sit()
    {
        Press("Jump", Vector2.Zero);
        var way = GoldenApples.Player.PlayerControllerNew.Instance is { Movement.IsSitted: true } ? -12 : 12;
        for (var i = 0; i < 4; i++)
        {
            Input.MovePointer(Input.Pointer + new Vector2(0, way));
            Play.Frame();
        }

        Release();
    }

    public override void Use()
    {
        Press("Special", Vector2.Zero);
        Release();
    }

    public override void Throw(float seconds)
    {
        Press("Throw", Vector2.Zero);
        Play.Wait(seconds);
        Release();
    }

    public override void Rest()
    {
        base.Rest();
        Release();
    }

    /// <param name="aside">From its middle, in shares of its size.</param>
    private void Press(string control, Vector2 aside)
    {
        Release();
        FreeCursor();
        var canvases = Play.Runtime.Find<CanvasSet>()!;
        var area = canvases.Canvases.Select(c => c.Find<Area>(control)).FirstOrDefault(a => a is { IsVisible: true })
            ?? throw new PlayException($"there is no '{control}' on the screen");
        Input.MovePointer(Vector2.Transform(area.Extent * (new Vector2(0.5f) + aside), area.ToWindow));
        Play.Frame();
        Input.Press(Key.MouseLeft);
        Play.Frame();
    }

    private void Release()
    {
        if (_drags)
        {
            // Let go in full swing, the view would swing on.
            Play.Wait(0.12f);
        }

        _drags = false;
        Input.Release(Key.MouseLeft);
        Play.Frame();
    }

    private void FreeCursor()
    {
        if (Input.CursorCaptured)
        {
            Input.Press(Key.MouseMiddle);
            Play.Frame();
            Input.Release(Key.MouseMiddle);
            Play.Frame();
        }
    }
}
