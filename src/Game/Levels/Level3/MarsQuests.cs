using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <param name="Target">Where the player can go on; null if that is for him to find out.</param>
/// <param name="Picture">The icon of what is wanted there; null if something else marks it.</param>
/// <param name="Term">Says it, if the quest's title doesn't.</param>
public sealed record MarsStep(SceneObject? Target, string? Picture, string? Term = null);

/// <summary>A quest of the base. In place of a journal there are markers over what is to be done, and the tablet.</summary>
public abstract class MarsQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel) : Quest(config, infrastructure)
{
    // How long an arrow shows in which direction a new step is: its marker may be behind the player.
    private const float TimeToTurn = 8;

    /// <summary>What there is to do as things are now.</summary>
    protected abstract MarsStep Now { get; }

    protected sealed override QuestStep? Before => Now is { Term: { } term } step ? new(term, step.Target) : null;

    protected sealed override async Task Play()
    {
        Beside(Lead);
        await Work();
    }

    /// <summary>All that the player has to do.</summary>
    protected abstract Task Work();

    private async Task Lead(CancellationToken stop)
    {
        MarsStep? step = null;
        var (left, isShown) = (0f, false);
        AtEnd(() => Mark(step, isShown: false));
        for (; ; await Scene.Runtime.Waits.NextFrame(stop))
        {
            var now = Now;
            if (now != step)
            {
                Mark(step, isShown: false);
                Mark(now, isShown: true);
                (step, left, isShown) = (now, TimeToTurn, false);
            }

            // Nobody turns during a film.
            var isWatching = !Infrastructure.PlayerRaycaster.enabled;
            left -= isWatching ? 0 : Scene.Runtime.Clock.FrameSeconds;
            if (isShown != (left > 0 && !isWatching))
            {
                isShown = !isShown;
                ShowArrowHint(isShown ? now.Target : null);
            }
        }
    }

    private void Mark(MarsStep? step, bool isShown)
    {
        if (step is not { Target: { } target, Picture: { } picture })
        {
            return;
        }

        if (isShown)
        {
            hintModel.ShowHint(new HintSettings(target, picture, target));
        }
        else
        {
            hintModel.HideHint(target);
        }
    }
}

public sealed class OpenLaunchMechanismQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, Level3ProgressDataHolder progress)
    : MarsQuest(config, infrastructure, hintModel)
{
    private LaunchMechanismController Mechanism => Part<LaunchMechanismController>(Level3Places.HubBoxButton);

    protected override MarsStep Now => new(Mechanism.Object, "hand");

    protected override async Task Work() => await Until(() => Mechanism.IsTriangleChestOpened || progress.IsTabletTaken);
}

public sealed class TakeTabletQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, Level3ProgressDataHolder progress)
    : MarsQuest(config, infrastructure, hintModel)
{
    private LaunchMechanismController Mechanism => Part<LaunchMechanismController>(Level3Places.HubBoxButton);

    /// <summary>The same button shuts it again.</summary>
    protected override MarsStep Now => Mechanism.IsTriangleChestOpened
        ? new(Scene.Require(Level3Places.HubBoxStand), "tablet")
        : new(Mechanism.Object, "hand", "MARS_PRESS_QUEST");

    protected override async Task Work() => await Until(() => progress.IsTabletTaken);
}

public sealed class TakeElectricCardQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel)
    : MarsQuest(config, infrastructure, hintModel)
{
    protected override MarsStep Now => new(Scene.Require(Level3Places.HubChestTouch), "backpack");

    protected override async Task Work() => await Until(() => Infrastructure.ItemsHolder.CanTakeFromInventory(ItemType.ElectronicCard));
}

/// <summary>Bring the rocket its cells, and press its button.</summary>
public abstract class RocketQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, ShipChargingStationDataHolder charge)
    : MarsQuest(config, infrastructure, hintModel)
{
    protected ShipChargingStationDataHolder Charge => charge;

    /// <summary>The first cell is shown to him; the others are up to him and his tablet.</summary>
    protected override MarsStep Now =>
        charge.IsStationChargeFilled ? new(Scene.OfType<ActivateSpaceShipPanel>().First().Object, null, "MARS_LAUNCH_QUEST")
        : !CanTake(ItemType.ElectronicCard) && Has(ItemType.ElectronicCard) ? new(Scene.Require(Level3Places.HubChestTouch), "backpack", "MARS_CARD_QUEST")
        : CanTake(ItemType.EnergyCell) ? new(Scene.Require(Level3Places.ChargerTouch), "charge")
        : charge.CurrentChargeValue == 0 && FindLying(ItemType.EnergyCell) is { } cell ? new(cell, "charge", "MARS_CELL_QUEST")
        : new(null, null, "MARS_CELLS_QUEST");

    private bool CanTake(ItemType kind) => Infrastructure.ItemsHolder.CanTakeFromInventory(kind);
}

public sealed class ChargeShipStationQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, ShipChargingStationDataHolder charge)
    : RocketQuest(config, infrastructure, hintModel, charge)
{
    protected override async Task Work() => await Until(() => Charge.CurrentChargeValue > 0);
}

/// <summary>Filling up and going home: the story's last quest has no end but that of the story.</summary>
public sealed class EmptyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, ShipChargingStationDataHolder charge)
    : RocketQuest(config, infrastructure, hintModel, charge)
{
    protected override async Task Work() => await Until(static () => false);
}
