using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>A quest of the base. In place of a journal there are markers over what is to be done.</summary>
public abstract class MarsQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel) : Quest(config, infrastructure)
{
    /// <summary>How long the quest says what there is to do; null for as long as it runs.</summary>
    protected virtual float? TimeToRead => 8;

    /// <summary>Marks something until the quest is over.</summary>
    protected void Mark(SceneObject target, string? picture = null)
    {
        hintModel.ShowHint(new HintSettings(target, picture, target));
        AtEnd(() => hintModel.HideHint(target));
        Announce(target);
    }

    /// <summary>Says for a while what there is to do, and in which direction: a marker may be behind the player.</summary>
    protected void Announce(SceneObject? target = null)
    {
        Say(LanguageKey, target);
        if (TimeToRead is { } seconds)
        {
            Beside(async stop =>
            {
                await Scene.Runtime.Waits.Seconds(seconds, stop);
                Say(null);
            });
        }
    }
}

public sealed class OpenLaunchMechanismQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, Level3ProgressDataHolder progress)
    : MarsQuest(config, infrastructure, hintModel)
{
    // The film of waking up comes first, and nobody knows his way yet.
    protected override float? TimeToRead => null;

    protected override async Task Play()
    {
        var mechanism = Part<LaunchMechanismController>(Level3Places.HubBoxButton);
        if (!progress.IsTabletTaken)
        {
            Mark(mechanism.Object, "hand");
        }

        await Until(() => mechanism.IsTriangleChestOpened || progress.IsTabletTaken);
    }
}

public sealed class TakeTabletQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, Level3ProgressDataHolder progress)
    : MarsQuest(config, infrastructure, hintModel)
{
    private const float Patience = 5;

    protected override async Task Play()
    {
        Beside(async stop =>
        {
            await Scene.Runtime.Waits.Seconds(Patience, stop);
            if (!progress.IsTabletTaken)
            {
                Mark(Part<DummyTablet>(Level3Places.HubBoxStand).Object, "tablet");
            }
        });
        await Until(() => progress.IsTabletTaken);
    }
}

public sealed class TakeElectricCardQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel)
    : MarsQuest(config, infrastructure, hintModel)
{
    private bool HasCard => Infrastructure.ItemsHolder.CanTakeFromInventory(ItemType.ElectronicCard);

    protected override async Task Play()
    {
        // Whoever left it in the chest again did this before, but won't get far.
        if (!HasCard)
        {
            Mark(Scene.Require(Level3Places.HubChestTouch), "backpack");
        }

        await Until(() => HasCard);
    }
}

public sealed class ChargeShipStationQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel, ShipChargingStationDataHolder charge)
    : MarsQuest(config, infrastructure, hintModel)
{
    protected override async Task Play()
    {
        var door = Part<DoorBase>(MarsDoors.Hub);
        var back = Part<DoorBase>(MarsDoors.QuartersBack);
        await Until(() => charge.CurrentChargeValue > 0 || door.IsOpened || back.IsOpened);
        if (charge.CurrentChargeValue == 0)
        {
            Mark(Scene.Require(Level3Places.ChargerTouch), "charge");
        }

        await Until(() => charge.CurrentChargeValue > 0);
    }
}

/// <summary>Filling up and going home: the story's last quest has no end but that of the story.</summary>
public sealed class EmptyQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, HintModel hintModel)
    : MarsQuest(config, infrastructure, hintModel)
{
    protected override async Task Play()
    {
        Announce();
        await Until(static () => false);
    }
}
