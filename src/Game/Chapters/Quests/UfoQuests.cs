/*
 * Holds quests about using a device or a plate. DeviceQuest keeps its device disabled from
 * construction until Play, then waits for the event that the subclass picks in Done. The two plate
 * quests instead extend OnInteracted: they let the base decide first, then check the player's item
 * or potion, and return true only when the right thing has happened. On a wrong item or potion
 * they show a remark and return false.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>A device that works from its quest on, and tells itself when the player has done the right thing with it.</summary>
public abstract class DeviceQuest<TDevice> : Quest
    where TDevice : Component, IInteractable
{
    private readonly InteractWithObjectComponents _components;

    /// <summary>
    /// The components must be stored before Device is touched, because Device reads them to find
    /// its part. Disabling it here keeps it from working before the quest's turn.
    /// </summary>
    protected DeviceQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
        : base(config, infrastructure, components)
    {
        _components = components;
        Device.Enabled = false;
    }

    protected TDevice Device => Part<TDevice>(_components.Interactable);

    /// <summary>
    /// Sealed, so a subclass varies the ending through Done alone and cannot skip enabling the
    /// device.
    /// </summary>
    protected sealed override async Task Play()
    {
        Device.Enabled = true;
        if (_components.HighlightAtQuestStart)
        {
            Line(Device.Object);
        }

        // Done is called once, after the device is enabled, and the function it returns is then
        // polled. What the device raised before this point does not count.
        await Until(Done());
    }

    /// <returns>Tells whether it has happened since this call.</returns>
    protected abstract Func<bool> Done();

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Device.Object : null;
}

/// <summary>Break the picture password of a <see cref="PersonalComputer"/>.</summary>
public sealed class HackPersonalComputerQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : DeviceQuest<PersonalComputer>(config, components, infrastructure)
{
    /// <summary>
    /// Takes both the adding and the removing of the handler, so the same handler can be taken off
    /// the device again. The quests below pass their events in the same way.
    /// </summary>
    protected override Func<bool> Done() => Hears(heard => Device.Hacked += heard, heard => Device.Hacked -= heard);
}

/// <summary>Send the UFO elsewhere by a <see cref="PersonalComputer"/>.</summary>
public sealed class ChangeUfoDestinationQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : DeviceQuest<PersonalComputer>(config, components, infrastructure)
{
    protected override Func<bool> Done() => Hears(heard => Device.UfoCorrectLocationSet += heard, heard => Device.UfoCorrectLocationSet -= heard);
}

/// <summary>Order a UFO of another size by <see cref="Telephone"/>.</summary>
public sealed class ChangeUfoShippingQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : DeviceQuest<Telephone>(config, components, infrastructure)
{
    protected override Func<bool> Done() => Hears(heard => Device.UfoSelected += heard, heard => Device.UfoSelected -= heard);
}

/// <summary>Serve the alien transmitter on a <see cref="NeighborsPlate"/>.</summary>
public sealed class PutTransmitterIntoNeighborsPlateQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    /// <summary>
    /// True means the transmitter has been handed to the plate. The base is awaited before the
    /// inventory is searched, so a refused interaction gives no remark.
    /// </summary>
    protected override async Task<bool> OnInteracted()
    {
        var things = Infrastructure.ItemsReferencesMediator;
        if (!await base.OnInteracted())
        {
            return false;
        }

        if (things.GetItemByTypeFromInventory(ItemType.ZombieTransmitter) is not { } transmitter)
        {
            Remark("GAME_HINT_PLATE");
            return false;
        }

        // The inventory gives an item, while the plate wants what FindReference returns for it,
        // hence the second lookup.
        Target.Require<NeighborsPlate>().PutItem(things.FindReference(transmitter));
        return true;
    }
}

/// <summary>Make what lies on a <see cref="NeighborsPlate"/> small enough to be swallowed, with a shrinking potion for aliens.</summary>
public sealed class ShrinkTransmitterQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task<bool> OnInteracted()
    {
        var plate = Target.Require<NeighborsPlate>();
        // An empty plate ends the attempt without a remark, and before a potion is applied.
        if (!await base.OnInteracted() || !plate.HasItem)
        {
            return false;
        }

        (ItemType, PotionIngredient)? used = null;
        // Subscribed before ApplyPotion, so the event is not missed even if it is raised during
        // that call.
        plate.OnPotionUsed += Hear;
        try
        {
            // When no potion is applied there is no event to wait for, so this returns at once;
            // the finally block still unsubscribes.
            if (!plate.ApplyPotion())
            {
                Remark("GAME_HINT_MAKE_IT_SMALLER");
                return false;
            }

            await Until(() => used is not null);
        }
        finally
        {
            // Runs on success, on early return and when the wait is cancelled, so repeated
            // attempts do not pile up handlers on the plate.
            plate.OnPotionUsed -= Hear;
        }

        // Type and ingredient must both match: a shrinking potion made for humans falls through to
        // the remark, as does another kind of potion for aliens.
        if (used == (ItemType.ShrinkingPotion, PotionIngredient.Alien))
        {
            return true;
        }

        Remark("GAME_HINT_DONT_WORK");
        return false;

        // Notes what was used and leaves the judgement to the code after the wait.
        void Hear(ItemType type, PotionIngredient ingredient) => used = (type, ingredient);
    }
}
