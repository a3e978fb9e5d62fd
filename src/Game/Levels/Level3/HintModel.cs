using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <param name="Target">What is to be found; a marker floats over it.</param>
/// <param name="Picture">The icon of what is wanted there, or null.</param>
/// <param name="Lit">What gets a line around it meanwhile.</param>
public sealed record HintSettings(SceneObject Target, string? Picture = null, SceneObject? Lit = null);

/// <summary>Markers that float over what is to be done next, one for each thing. They are seen through walls.</summary>
public sealed class HintModel(Scene scene)
{
    private readonly Dictionary<SceneObject, Hint> _hints = [];

    public void ShowHint(HintSettings hintSettings)
    {
        if (!_hints.ContainsKey(hintSettings.Target))
        {
            _hints[hintSettings.Target] = scene.Assemble(() => scene.Create("Hint").Add(new Hint(hintSettings)));
        }
    }

    public void HideHint(SceneObject target)
    {
        if (_hints.Remove(target, out var hint))
        {
            hint.Hide();
        }
    }
}

/// <summary>A marker in the air, which bobs a little and can be read from everywhere.</summary>
public sealed class Hint(HintSettings hintSettings) : Component, IFrame
{
    private const float Above = 1.1f;
    private const float Bob = 0.09f;

    private HudHandler _hud = null!;
    private Board _board = null!;

    public SceneObject Target => hintSettings.Target;

    [Inject]
    public void InstallBindings(HudHandler hud) => _hud = hud;

    public void Frame(float seconds)
    {
        if (hintSettings.Target.IsDestroyed)
        {
            Object.Destroy();
            return;
        }

        // Not in the middle of a film.
        _board.Enabled = _hud.IsHudActive;
        var sway = Bob * MathF.Sin((float)Runtime.Clock.Game * 2.6f);
        Object.Position = hintSettings.Target.Position + new Vector3(0, Above + sway, 0);
    }

    public void Hide()
    {
        hintSettings.Lit?.Beckon(false);
        Object.Destroy();
    }

    protected override void OnCreate()
    {
        hintSettings.Lit?.Beckon(true);
        _board = Object.Add(new Board(200, 250) { UnitSize = 0.0022f, FacesViewer = true, SameSizeBeyond = 5, InFront = true });
        _board.Canvas.Children.Add(
        [
            new Panel
            {
                Anchor = Anchor.Top, Width = 150, Height = 150, Style = new BoxStyle(Palette.Apple) { Below = Palette.AppleLow, Radius = 75 },
                Over = new BoxStyle(Palette.Bark) { Radius = 75, Border = 8 },
                Children = { new Image { Anchor = Anchor.Center, Source = $"ui/icons/{hintSettings.Picture ?? "warning"}.svg", Width = 92, Height = 92, Color = Palette.Bark } },
            },
            new Image { Anchor = Anchor.Bottom, Source = "ui/icons/down.svg", Width = 84, Height = 84, Color = Palette.Apple },
        ]);
    }
}
