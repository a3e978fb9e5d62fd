using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>A box drops in, shakes, and lets out a skin. Opened with the <see cref="Skin"/>, which is the player's already.</summary>
public sealed class OpeningSkinBoxPanel : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<EquipBtnClick>().BindEvent<CloseBtnClick>();

    public sealed class EquipBtnClick : EventHub<EquipBtnClick>;

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(
        OpeningSkinboxPanelView view,
        IWindowHandler windowHandler,
        SkinsController skinsController,
        SkinboxOpenController boxes,
        SkinsPool skinsPool,
        IAudioSystem audioSystem,
        DesignAnalytics analytics,
        TimeManager timeManager,
        SceneController scenes,
        Tweener tweens,
        Scene scene) : Controller<OpeningSkinboxPanelView>(view, windowHandler), EquipBtnClick.ISubscribed, CloseBtnClick.ISubscribed
    {
        private const float DropSeconds = 1.2f;
        private const float ShakeSeconds = 1.5f;
        private const float ShowedSkinWaiter = 2.1f;
        private const float TurnSeconds = 7;

        private static readonly Vector3 _sky = new(0, 11, 0);

        // He stands on the bottom of the box.
        private static readonly Vector3 _floor = new(0, -0.04f, 0);

        private readonly Dictionary<SkinsCollection, OpeningSkinBox> _boxes = [];
        private SkinStage _stage = null!;
        private OpeningSkinBox? _openingSkinBox;
        private SkinModel? _neighbour;
        private Routine? _show;
        private bool _isFirstPlay = true;

        public override void Init()
        {
            _stage = new SkinStage(scene, 0, 1280, 720, Palette.Night.WithAlpha(0), distance: 8, aim: 0.98f);
            ConcreteView.SetStage(_stage.Picture);
        }

        public override void Open(object? openData)
        {
            var skin = (Skin)openData!;
            if (!scenes.IsMainMenu())
            {
                UntilClosed(timeManager.HoldGame());
            }

            _neighbour = skinsPool.Pop(skin, _stage.Root);
            _neighbour.Look.Hologram = HologramColors.New;
            _neighbour.Holder.Active = false;
            _stage.IsOn = true;
            if (!_boxes.TryGetValue(boxes.LastBox, out _openingSkinBox))
            {
                _boxes[boxes.LastBox] = _openingSkinBox = new OpeningSkinBox(boxes.LastBox, _stage.Root, tweens);
            }

            ConcreteView.Hide();
            ConcreteView.LightBeam.Visible = _isFirstPlay;
            _show = scene.Run(stop => Show(skin, _openingSkinBox, _neighbour, stop));
        }

        public override void OnClose()
        {
            _show?.Stop();
            _openingSkinBox?.PutAway();
            if (_neighbour is not null)
            {
                tweens.KillAllOf(_neighbour.Holder);
                skinsPool.Push(_neighbour);
            }

            (_neighbour, _stage.IsOn) = (null, false);
        }

        void EventHub<EquipBtnClick>.ISubscribed.OnEvent()
        {
            Close();
            analytics.DesignEventTapBatton(PopupId.OpeningSkinbox, ButtonId.Equip);
            skinsController.EquipSkinFromSkinBox();
        }

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent()
        {
            Close();
            analytics.DesignEventTapBatton(PopupId.OpeningSkinbox, ButtonId.Close);
            skinsController.CheckOpeningSkinBoxes();
        }

        private async Task Show(Skin skin, OpeningSkinBox box, SkinModel neighbour, CancellationToken stop)
        {
            var waits = scene.Runtime.Waits;
            (box.Object.LocalPosition, box.Object.LocalRotation, box.Object.Active) = (_sky, Turn.Yaw(25), true);
            _ = tweens.MoveLocal(box.Object, _floor, DropSeconds).Ease(Ease.OutBounce).RealTime();
            await waits.RealSeconds(DropSeconds * 0.36f, stop);
            audioSystem.PlaySound(Clips.Hit);
            await waits.RealSeconds(DropSeconds * 0.64f, stop);
            _ = tweens.Shake(box.Object, 0.1f, ShakeSeconds).RealTime();
            await waits.RealSeconds(ShakeSeconds, stop);

            ConcreteView.Flash(skin);
            await waits.RealSeconds(OpeningSkinboxPanelView.BlinkDuration, stop);
            (_isFirstPlay, ConcreteView.LightBeam.Visible) = (false, true);
            box.Open();
            neighbour.Holder.Active = true;
            neighbour.Body.Play(skin.ShopClip, 0);
            _ = tweens.TurnBy(neighbour.Holder, new Vector3(0, 360, 0), TurnSeconds).Loop().RealTime();
            await waits.RealSeconds(ShowedSkinWaiter - OpeningSkinboxPanelView.BlinkDuration, stop);

            if (skinsController.CheckIsNewSkinFromBox(skin))
            {
                // Out of the light he becomes himself.
                neighbour.Look.Hologram = null;
                ConcreteView.ShowButtons();
                return;
            }

            Close();
            WindowHandler.OpenWindow(WindowType.SkinOhNoPanel, skin);
        }
    }
}

internal static class HologramColors
{
    public static readonly Color New = new(0, 0.8f, 1);
    public static readonly Color Double = new(1, 0.1f, 0.1f);
}
