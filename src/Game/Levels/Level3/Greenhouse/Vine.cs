/*
 * Lets a vine be cut once with nippers, and ties three such cuts to what they release. The pieces
 * pass look and use on to their vine, which raises OnCut at once and then lets the pieces fall
 * over time. LianController listens to it: the first cut drops the cell, and the second and third
 * together free the platform. It also shows and hides the hint at the second vine.
 */
using System.Numerics;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>A vine as thick as an arm. It comes down in pieces for whoever has nippers.</summary>
/// <param name="links">From above to below.</param>
public sealed class Vine(IReadOnlyList<SceneObject> links) : HouseThing
{
    private static readonly Vector3 LinkHalf = new(0.1f, 0.3f, 0.1f);

    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _things = null!;

    public event Action? OnCut;

    public bool IsCut { get; private set; }

    [Inject]
    public void InstallBindings(ItemsHolder itemsHolder, ItemsReferencesMediator things) => (_itemsHolder, _things) = (itemsHolder, things);

    /// <summary>
    /// This only asks whether the nippers are there; Use is what takes them into the hands.
    /// </summary>
    public override void UpdateHud() => InputSystem.SpecialButtonState =
        _itemsHolder.CanTakeFromInventory(ItemType.Nippers) ? SpecialButtonStates.Interact : SpecialButtonStates.Locked;

    protected override void OnCreate()
    {
        foreach (var link in links)
        {
            link.Add(new VineLink(this));
        }
    }

    protected override void Use()
    {
        if (IsCut)
        {
            return;
        }

        if (!_things.TakeIntoHands(_itemsHolder, ItemType.Nippers))
        {
            Sound(Clips.CanNotTake);
            Say("VINE_TOO_THICK");
            return;
        }

        // Set before OnCut is raised, because FreePlatform reads it from inside that event. It
        // also keeps a second use from starting another fall.
        IsCut = true;
        Sound(Clips.Lock);
        OnCut?.Invoke();
        Run(Fall);
    }

    private async Task Fall(CancellationToken stop)
    {
        // The links run from above to below, so in reverse the lowest piece comes loose first, and
        // the next one follows 0.05 seconds later.
        foreach (var link in links.Reverse())
        {
            var aside = Runtime.Random.NextSingle() - 0.5f;
            link.Add(new Debris(LinkHalf, "KnockCarton") { Velocity = new Vector3(aside, 0, -aside), Spin = new Vector3(120 * aside, 40, 90) });
            await Runtime.Waits.Seconds(0.05f, stop);
        }

        await Runtime.Waits.Seconds(2.5f, stop);
        // Shrinks the pieces from full size in about 0.8 seconds: a frame of 0.016 seconds takes
        // off 0.02, which makes some 50 frames. The last size set is still above zero, so the
        // pieces are switched off afterwards.
        for (var size = 1f; size > 0; size -= Runtime.Clock.FrameSeconds / 0.8f)
        {
            foreach (var link in links)
            {
                link.LocalScale = new Vector3(size);
            }

            await Runtime.Waits.NextFrame(stop);
        }

        foreach (var link in links)
        {
            link.Active = false;
        }
    }

    /// <summary>Whichever piece the player looks at means the vine.</summary>
    private sealed class VineLink(Vine vine) : Usable
    {
        public override void UpdateHud() => vine.UpdateHud();

        protected override void Use() => vine.Interact();
    }
}

/// <summary>
/// The greenhouse's three vines. An energy cell hangs in the first; the other two hold a platform that would rather drift. They
/// grow back by the next visit.
/// </summary>
public sealed class LianController(Vine first, CellGrip? cell, Vine second, Vine third, LavitatePlatform platform) : Component
{
    private TargetTriggersInteractor? _places;
    private HintModel _hints = null!;
    private Level3ProgressDataHolder _progress = null!;

    [Inject]
    public void InstallBindings(HintModel hints, Level3ProgressDataHolder progress) => (_hints, _progress) = (hints, progress);

    protected override void OnStart()
    {
        first.OnCut += () => cell?.LetGo();
        second.OnCut += () =>
        {
            _hints.HideHint(second.Object);
            _progress.SetLianHintUsed();
            FreePlatform();
        };
        third.OnCut += FreePlatform;
        _places = PlayerControllerNew.Instance?.Object.Get<TargetTriggersInteractor>();
        _places?.OnPlayerWalkToLocation += ShowHint;
    }

    /// <summary>
    /// The interactor sits on the player and not on this object, so the handler has to be taken off
    /// it here.
    /// </summary>
    protected override void OnDestroy() => _places?.OnPlayerWalkToLocation -= ShowHint;

    private void ShowHint(Locations place)
    {
        // The progress remembers the hint across uses, while IsCut covers the vine as it stands
        // now.
        if (place == Locations.GreenHouse && !_progress.IsLianHintUsed && !second.IsCut)
        {
            _hints.ShowHint(new HintSettings(second.Object, "hand"));
        }
    }

    private void FreePlatform()
    {
        // Both cuts lead here and the order is free: the earlier one finds the other vine whole
        // and does nothing, the later one starts the platform.
        if (second.IsCut && third.IsCut)
        {
            platform.SetAvailableToMove(true);
        }
    }
}
