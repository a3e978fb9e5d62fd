using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

public sealed class OpeningSkinboxPanelView : Contractor.View<OpeningSkinBoxPanel>
{
    public const float BlinkDuration = 0.1f;

    private readonly Panel _blinkImg = new() { Anchor = Anchor.Fill, Style = new BoxStyle(Color.White), Visible = false };
    private readonly LoudText _skinNameTxt = new() { Size = 84, Color = Palette.Apple, Anchor = new Anchor(0.5f, 0.08f), Visible = false };
    private readonly Stack _buttons = new() { Anchor = new Anchor(0.5f, 0.92f), Along = Along.Right, Gap = 36, Visible = false };

    public override WindowType Type => WindowType.OpeningSkinBoxPanel;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public LightBeam LightBeam { get; } = new() { Anchor = new Anchor(0, 0, 1, 0.8f) };

    public override void Initialize()
    {
        BlockButton equip;
        _buttons.Children.Add(
        [
            new BlockButton { Name = "Close", Term = "SKINBOX_KEEP", Tone = Tone.Wood, MinWidth = 340, Height = 112, Clicked = Publish<OpeningSkinBoxPanel.CloseBtnClick> },
            equip = new BlockButton { Name = "Equip", Term = "SKINBOX_WEAR", Icon = "check", MinWidth = 400, Height = 112, Clicked = Publish<OpeningSkinBoxPanel.EquipBtnClick> },
        ]);
        Children.Add([_skinNameTxt, _buttons, _blinkImg]);
        Canvas!.Default = equip;
    }

    public void SetStage(RenderTexture picture)
    {
        // However wide the window, head and feet stay in the picture.
        Children.Insert(0, new StagePicture(picture) { Anchor = new Anchor(0.5f, 0, 0.5f, 1), Width = 1920, Radius = 0 });
        Children.Insert(0, LightBeam);
        Children.Insert(0, new Glory { Anchor = Anchor.Fill, Floor = 0.73f });
    }

    public void Hide() => (_skinNameTxt.Visible, _buttons.Visible, _blinkImg.Visible) = (false, false, false);

    /// <summary>White for a moment, and then the name of what has come.</summary>
    public void Flash(Skin skin)
    {
        (_blinkImg.Visible, _blinkImg.Alpha) = (true, 0);
        Tweens.KillAllOf(_blinkImg);
        Tweens.Sequence(_blinkImg)
            .Append(Tweens.To(_blinkImg, static b => b.Alpha, static (b, v) => b.Alpha = v, 1f, BlinkDuration))
            .Call(() => (_skinNameTxt.Term, _skinNameTxt.Visible) = (skin.Id, true))
            .Append(Tweens.To(_blinkImg, static b => b.Alpha, static (b, v) => b.Alpha = v, 0f, 0.4f))
            .RealTime().OnEnd(() => _blinkImg.Visible = false);
        Tweens.KillAllOf(_skinNameTxt);
        _skinNameTxt.Scale = new Vector2(0.4f);
        Tweens.To(_skinNameTxt, static e => e.Scale, static (e, v) => e.Scale = v, Vector2.One, 0.7f).Ease(Ease.OutBack).RealTime();
    }

    public void ShowButtons()
    {
        (_buttons.Visible, _buttons.Alpha) = (true, 0);
        Tweens.To(_buttons, static b => b.Alpha, static (b, v) => b.Alpha = v, 1f, 0.3f).RealTime();
    }

    public override void OnPush()
    {
        Tweens.KillAllOf(_blinkImg);
        Tweens.KillAllOf(_buttons);
    }
}
