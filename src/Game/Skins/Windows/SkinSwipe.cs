/*
 * Shows the neighbour in a side panel where the player leafs through the skins he owns and equips
 * one. SkinSwipeController does the work on a stage of its own: Open dresses the model in the
 * selected skin, Turn steps to another, Select equips the one on show, and OnClose returns the
 * model to the pool. SkinSwipe and MissionsSkinSwipe each bind their own three click events to
 * those methods and choose the animation. SkinSwipe also listens for changes of difficulty while
 * it is open.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>What the windows with a neighbour on show need.</summary>
public sealed record SkinSwipeParts(SkinsController SkinsController, SkinsPool SkinsPool, Scene Scene);

/// <summary>The neighbour in any skin that the player owns, beside another window.</summary>
public abstract class SkinSwipeController<TView, TContractor>(TView view, IWindowHandler windowHandler, SkinSwipeParts parts)
    : Contractor.Controller<TView>(view, windowHandler)
    where TView : SkinSwipeView<TContractor>
    where TContractor : Contractor, new()
{
    private SkinStage _stage = null!;
    /// <summary>
    /// On loan from the pool while the window is open, and null before the first Dress and after
    /// OnClose. Turn and Select rely on it being there.
    /// </summary>
    private SkinModel? _neighbour;

    /// <summary>What he does on show.</summary>
    protected abstract string Animation { get; }

    public override void Init()
    {
        // Index 2 stands at x = 120, clear of the stages with 1 and 3. Both derived windows get
        // this index, so they share one spot and are not to be seen together.
        _stage = new SkinStage(parts.Scene, 2, 400, 640, Color.Hex("#ffeec6"), distance: 5);
        ConcreteView.SetStage(_stage.Picture);
    }

    public override void Open(object? openData)
    {
        _stage.IsOn = true;
        Dress(parts.SkinsController.GetSelectedSkin());
    }

    /// <summary>
    /// Clearing the field after the return makes the next Open fetch a model anew, and keeps a late
    /// Move from touching one that belongs to the pool again.
    /// </summary>
    public override void OnClose()
    {
        _stage.IsOn = false;
        parts.SkinsPool.Push(_neighbour);
        _neighbour = null;
    }

    /// <param name="way">1 or -1.</param>
    protected void Turn(int way)
    {
        var owned = parts.SkinsController.GetUnlockedSkins().ToList();
        var at = owned.IndexOf(_neighbour!.CurrSkin);
        Dress(owned[at < 0 ? (way > 0 ? 0 : owned.Count - 1) : (at + way + owned.Count) % owned.Count]);
    }

    protected void Select()
    {
        parts.SkinsController.EquipSkin(_neighbour!.CurrSkin);
        // The skin is the same, but its selected state has changed, so the view has to swap its
        // button for the check mark.
        ConcreteView.ChangeViewedSkin(_neighbour.CurrSkin);
    }

    protected void Move() => _neighbour?.Body.Play(Animation);

    private void Dress(Skin skin)
    {
        // The model is exchanged only for a different skin. On the first call after opening there
        // is none yet, and Push is handed null.
        if (_neighbour?.CurrSkin != skin)
        {
            parts.SkinsPool.Push(_neighbour);
            _neighbour = parts.SkinsPool.Pop(skin, _stage.Root);
        }

        Move();
        ConcreteView.ChangeViewedSkin(skin);
    }
}

/// <summary>Beside the choice of a difficulty: the neighbour in the mood that goes with it.</summary>
public sealed class SkinSwipe : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<NextBtnClick>().BindEvent<PreviousBtnClick>().BindEvent<SelectBtnClick>();

    public sealed class NextBtnClick : EventHub<NextBtnClick>;

    public sealed class PreviousBtnClick : EventHub<PreviousBtnClick>;

    public sealed class SelectBtnClick : EventHub<SelectBtnClick>;

    public sealed class Controller(SkinSwipeView view, IWindowHandler windowHandler, SkinSwipeParts parts, DifficultyDataHolder difficulty)
        : SkinSwipeController<SkinSwipeView, SkinSwipe>(view, windowHandler, parts), NextBtnClick.ISubscribed, PreviousBtnClick.ISubscribed, SelectBtnClick.ISubscribed
    {
        /// <summary>
        /// Read again at each Move, so the animation follows the current mode. A mode not named
        /// here gets "InsaneIdle".
        /// </summary>
        protected override string Animation => difficulty.GetCurrentDifficultyMode switch
        {
            DifficultyMode.Ghost => "Doze",
            DifficultyMode.Normal => "Idle",
            DifficultyMode.Hard => "Angry",
            _ => "InsaneIdle",
        };

        public override void Open(object? openData)
        {
            // Subscribed before the base dresses the model; a change that comes in between is
            // harmless, as Move does nothing without a neighbour.
            difficulty.OnDifficultyChanged += ChangeDifficultyMode;
            base.Open(openData);
        }

        public override void OnClose()
        {
            // The difficulty holder is shared with others, so the handler must come off at each
            // close, or every reopening would add one more.
            difficulty.OnDifficultyChanged -= ChangeDifficultyMode;
            base.OnClose();
        }

        /// <summary>
        /// The three hubs all call a method named OnEvent without arguments; explicit
        /// implementations keep them apart in one class.
        /// </summary>
        void EventHub<NextBtnClick>.ISubscribed.OnEvent() => Turn(1);

        void EventHub<PreviousBtnClick>.ISubscribed.OnEvent() => Turn(-1);

        void EventHub<SelectBtnClick>.ISubscribed.OnEvent() => Select();

        private void ChangeDifficultyMode(DifficultyMode mode) => Move();
    }
}

/// <summary>Beside the choice of a costume for a mission. Missions are in a hurry, and so is he.</summary>
public sealed class MissionsSkinSwipe : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<NextBtnClick>().BindEvent<PreviousBtnClick>().BindEvent<SelectBtnClick>();

    public sealed class NextBtnClick : EventHub<NextBtnClick>;

    public sealed class PreviousBtnClick : EventHub<PreviousBtnClick>;

    public sealed class SelectBtnClick : EventHub<SelectBtnClick>;

    public sealed class Controller(MissionsSkinSwipeView view, IWindowHandler windowHandler, SkinSwipeParts parts)
        : SkinSwipeController<MissionsSkinSwipeView, MissionsSkinSwipe>(view, windowHandler, parts), NextBtnClick.ISubscribed, PreviousBtnClick.ISubscribed, SelectBtnClick.ISubscribed
    {
        protected override string Animation => "Run";

        void EventHub<NextBtnClick>.ISubscribed.OnEvent() => Turn(1);

        void EventHub<PreviousBtnClick>.ISubscribed.OnEvent() => Turn(-1);

        void EventHub<SelectBtnClick>.ISubscribed.OnEvent() => Select();
    }
}
