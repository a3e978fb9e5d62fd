using Engine;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Sound;

namespace GoldenApples.Chapters;

public class InteractWithObjectComponents : QuestComponents
{
    /// <summary>The thing to be used. One that can't be used by itself can during the quest.</summary>
    public required string Interactable { get; init; }

    /// <summary>All of these have to be in the player's pockets.</summary>
    public IReadOnlyList<ItemType> RequiredItems { get; init; } = [];

    /// <summary>The term of what he reads without them.</summary>
    public string NoRequiredItemsHintKey { get; init; } = "";

    /// <summary>They are used up.</summary>
    public bool RemoveRequiredItemsOnFinish { get; init; }

    /// <summary>What he gets for it.</summary>
    public IReadOnlyList<ItemType> RewardItems { get; init; } = [];

    public bool HighlightAtQuestStart { get; init; }

    public Clips? InteractSound { get; init; }
}

/// <summary>Something to be used, perhaps with something else.</summary>
public class InteractWithObjectQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    protected SceneObject Target => Scene.Require(components.Interactable);

    private ItemsReferencesMediator Belongings => Infrastructure.ItemsReferencesMediator;

    protected override async Task Play()
    {
        var thing = Target.Get<IInteractable>() ?? Scene.Assemble(() => Target.Add(new Interactable()));
        if (thing is Interactable plain)
        {
            plain.Awaited++;
            AtEnd(() => plain.Awaited--);
        }

        if (components.HighlightAtQuestStart)
        {
            Line(Target);
        }

        var isUsed = false;
        thing.OnInteracted += Use;
        AtEnd(() => thing.OnInteracted -= Use);
        do
        {
            isUsed = false;
            await Until(() => isUsed);
        }
        while (!await OnInteracted());

        Settle();

        void Use() => isUsed = true;
    }

    /// <summary>The player has used it.</summary>
    /// <returns>False if that wasn't it yet.</returns>
    protected virtual Task<bool> OnInteracted()
    {
        if (!components.RequiredItems.All(Has))
        {
            Remark(components.NoRequiredItemsHintKey);
            return Task.FromResult(false);
        }

        if (components.InteractSound is { } sound)
        {
            Infrastructure.AudioSystem.PlaySound(sound);
        }

        return Task.FromResult(true);
    }

    protected override IEnumerable<ItemType> Needs => components.RequiredItems;

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Target : null;

    /// <summary>Takes what it costs and hands over what it brings.</summary>
    private void Settle()
    {
        if (components.RemoveRequiredItemsOnFinish)
        {
            foreach (var kind in components.RequiredItems)
            {
                Belongings.RemoveFromInventory(kind);
            }
        }

        foreach (var kind in components.RewardItems)
        {
            var reward = Belongings.AddToInventory(kind);
            if (!Player.HasItemInHands)
            {
                Player.InteractSystem.TakeFromInventory(reward.WorldItem);
            }
        }
    }
}

/// <summary>Makes a thing usable while somebody waits for the player to use it.</summary>
public sealed class Interactable : Usable
{
    /// <summary>How many wait for it.</summary>
    public int Awaited { get; set; }

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = Awaited > 0 ? SpecialButtonStates.Interact : SpecialButtonStates.Inactive;
}
