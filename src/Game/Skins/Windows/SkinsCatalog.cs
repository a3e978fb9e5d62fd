/*
 * Runs the catalog where skins are browsed, equipped and bought. The view's list and the drum of
 * models on the stage are kept in step through _current, the index of the middle skin: a shift
 * button scrolls the list, the list reports where it rests, and GoTo then moves _current and the
 * drum. Init fetches the skins and wires the view's callbacks, and Open, which needs both, starts
 * from the selected skin. All buttons arrive as one event with a SkinsCatalogBtn value.
 */
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>Every look of the neighbour: to see, to buy, to wear.</summary>
public sealed class SkinsCatalog : Contractor
{
    /// <summary>
    /// The order of the first six values matters: left, middle and right must follow one another in
    /// both the select and the buy group, since the view adds a place of -1, 0 or 1 to the middle
    /// value and the controller subtracts it again.
    /// </summary>
    public enum SkinsCatalogBtn
    {
        SelectLeftSkin = 0,
        SelectMiddleSkin = 1,
        SelectRightSkin = 2,
        BuyLeftSkin = 3,
        BuyMiddleSkin = 4,
        BuyRightSkin = 5,
        LockedSkin = 6,
        ShiftUp = 7,
        ShiftDown = 8,
        Close = 9,
        Apple = 10,
        Boxes = 11,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<SkinsCatalogBtnClick>();

    public sealed class SkinsCatalogBtnClick : EventHub<SkinsCatalogBtnClick, SkinsCatalogBtn>;

    public sealed class Controller(
        SkinsCatalogView view,
        IWindowHandler windowHandler,
        SkinsController skinsController,
        SkinsPool skinsPool,
        IStoreProvider store,
        IApplesProvider applesProvider,
        Tweener tweens,
        Scene scene) : Controller<SkinsCatalogView>(view, windowHandler), SkinsCatalogBtnClick.ISubscribed
    {
        private IReadOnlyList<Skin> _skins = [];
        private SkinStage _stage = null!;
        private SkinsCatalogVisualizer _visualizer = null!;
        /// <summary>
        /// Index in _skins of the skin in the middle, kept within 0 and the count less one. The
        /// neighbours at its sides are found through At.
        /// </summary>
        private int _current;

        public override void Init()
        {
            // Hidden skins are left out, so the indices of the list, the view's rows and _current
            // all refer to this filtered list.
            _skins = skinsController.GetAllSkinsList(includeHidden: false);
            _stage = new SkinStage(scene, 3, 1120, 500, Color.Hex("#ffe9bd"), distance: 5.8f, aim: 1.08f);
            _visualizer = new SkinsCatalogVisualizer(scene, skinsPool, tweens, _stage.Root);
            ConcreteView.SetStage(_stage.Picture);
            ConcreteView.OnScroll = GoTo;
            ConcreteView.OnRotate = _visualizer.Spin;
            ConcreteView.SetToScroll(_skins);
        }

        public override void Open(object? openData)
        {
            Hear(applesProvider.OnApplesChange, UpdateApples);
            // A static event, which outlives the window, so OnClose has to take the handler off
            // again.
            Skin.OnSkinUnlocked += Unlock;
            UpdateApples();
            ConcreteView.SetBoxes(skinsController.SkinBoxes);
            _stage.IsOn = true;
            UntilClosed(scene.Run(async stop =>
            {
                // The loop has no exit of its own; it ends when the wait is cancelled through
                // stop. Real frame time lets the drum move even if game time stands still.
                while (true)
                {
                    await scene.Runtime.Waits.NextFrame(stop);
                    _visualizer.Frame(scene.Runtime.Clock.RealFrameSeconds);
                }
            }));
            // IndexOf gives -1 if the selected skin isn't in the list, as with a hidden one; the
            // catalog then starts at the first.
            _current = Math.Max(0, _skins.ToList().IndexOf(skinsController.GetSelectedSkin()));
            // _current is set before the list jumps, so a report of that same index gives GoTo a
            // way of 0 and no turn of the drum.
            ConcreteView.GoToItem(_current, atOnce: true);
            UpdateSkinsView();
            UpdateSkinsRenderers(0);
        }

        public override void OnClose()
        {
            Skin.OnSkinUnlocked -= Unlock;
            // Hands the models back to the visualizer's care on each close; Open puts them up
            // again with UpdateSkinsRenderers(0).
            _visualizer.PushSkins();
            _stage.IsOn = false;
        }

        public void OnEvent(SkinsCatalogBtn button)
        {
            switch (button)
            {
                case SkinsCatalogBtn.SelectLeftSkin or SkinsCatalogBtn.SelectMiddleSkin or SkinsCatalogBtn.SelectRightSkin:
                    // Turns the button into an offset from the middle: SelectLeftSkin is 0 - 1 =
                    // -1, SelectRightSkin is 2 - 1 = 1.
                    skinsController.EquipSkin(At((int)button - (int)SkinsCatalogBtn.SelectMiddleSkin));
                    UpdateSkinsView();
                    break;
                case SkinsCatalogBtn.BuyLeftSkin or SkinsCatalogBtn.BuyMiddleSkin or SkinsCatalogBtn.BuyRightSkin:
                    BuySkin(At((int)button - (int)SkinsCatalogBtn.BuyMiddleSkin));
                    break;
                case SkinsCatalogBtn.LockedSkin:
                    // A locked skin leads to the boxes in the shop, and the catalog closes. The
                    // apple and box buttons below open their windows but leave the catalog open.
                    WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Skinboxes);
                    Close();
                    break;
                case SkinsCatalogBtn.ShiftUp or SkinsCatalogBtn.ShiftDown:
                    // Only the list is told to move; _current follows in GoTo. The count is added
                    // so that going up from 0 ends at the last skin instead of -1.
                    ConcreteView.GoToItem((_current + (button == SkinsCatalogBtn.ShiftUp ? -1 : 1) + _skins.Count) % _skins.Count, atOnce: false);
                    break;
                case SkinsCatalogBtn.Close:
                    Close();
                    break;
                case SkinsCatalogBtn.Apple:
                    WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
                    break;
                case SkinsCatalogBtn.Boxes:
                    WindowHandler.OpenWindow(WindowType.OpenSkinBoxPopup);
                    break;
                default:
                    throw new ArgumentOutOfRangeException(nameof(button), button, null);
            }
        }

        /// <summary>
        /// Offsets go down to -2, so twice the count is added to stay above zero even with a single
        /// skin. With 5 skins and _current at 0, an offset of -1 gives (0 - 1 + 10) % 5 = 4.
        /// </summary>
        private Skin At(int offset) => _skins[(_current + offset + (_skins.Count * 2)) % _skins.Count];

        /// <summary>The list has come to rest at a skin; the drum follows step by step.</summary>
        private void GoTo(int index)
        {
            // The shorter way round the ring, with its sign. With 10 skins, going from 9 to 0
            // gives (0 - 9 + 10 + 5) % 10 - 5 = 1, one step on rather than nine back. Exactly half
            // way round, 5 of 10, comes out as -5.
            var way = ((index - _current + _skins.Count + (_skins.Count / 2)) % _skins.Count) - (_skins.Count / 2);
            for (; way != 0; way -= Math.Sign(way))
            {
                // One skin at a time, because the drum takes its new models for a single step;
                // _current must move first, as At counts from it.
                _current = (_current + Math.Sign(way) + _skins.Count) % _skins.Count;
                UpdateSkinsRenderers(Math.Sign(way));
            }

            UpdateSkinsView();
        }

        /// <summary>
        /// The box popup can be opened over this window, so the number of boxes is read afresh
        /// here.
        /// </summary>
        public override void Unblock() => ConcreteView.SetBoxes(skinsController.SkinBoxes);

        private void UpdateSkinsView() => ConcreteView.UpdateSkinsUi(At(-1), At(0), At(1), PriceOf);

        /// <summary>
        /// A fourth skin, two places off in the direction of the step, goes along with the three on
        /// show. A way of 0 sets the models without animation.
        /// </summary>
        private void UpdateSkinsRenderers(int way) =>
            _visualizer.ScrollSkinsDrum(At(0), At(-1), At(1), At(way >= 0 ? 2 : -2), isRightScroll: way < 0, noAnim: way == 0);

        private void UpdateApples() => ConcreteView.SetAppleCount(applesProvider.GetGoldenApplesCount());

        /// <summary>What a skin costs that can be bought; null for one that only boxes give, or that he has.</summary>
        private string? PriceOf(Skin skin)
        {
            if (skin.IsUnlocked() || skin.Tier == SkinTier.none)
            {
                return null;
            }

            // Without a ready store or a product named after the tier the price is null too, and
            // the skin then shows as locked.
            return store.IsInit && store.GetProduct($"{skin.Tier}") is { } product ? product.GetPriceString() : null;
        }

        /// <summary>Bought here, or out of a box that was opened over this window.</summary>
        private void Unlock(Skin skin)
        {
            // The view answers true just when a listed row goes from locked to unlocked, so a
            // repeated event or a skin that isn't listed causes no redraw.
            if (ConcreteView.Unlock(skin))
            {
                UpdateSkinsView();
                UpdateSkinsRenderers(0);
            }
        }

        private void BuySkin(Skin skin)
        {
            // Products are found by tier, not by skin, so the skin's id is attached to say which
            // one the purchase pays out. Nothing happens if the skin is owned or no product is
            // found.
            if (!skin.IsUnlocked() && store.GetProduct($"{skin.Tier}")?.With(PayoutId.Skin, skin.Id) is { } product)
            {
                store.BuyProduct(product, isBought =>
                {
                    // A purchase that fails or is called off leaves the window as it was.
                    if (isBought)
                    {
                        UpdateSkinsView();
                        UpdateSkinsRenderers(0);
                    }
                });
            }
        }
    }
}
