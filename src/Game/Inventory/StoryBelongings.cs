/*
 * Removes lent items both from the inventory and from the ground of the levels. Forget does so for
 * a story that starts anew, TidyUp whenever the scene controller reports loading or exiting, from
 * construction until Dispose. Both use Remove, which spares what is marked Bought.
 */
using GoldenApples.Config;
using GoldenApples.Scenes;

namespace GoldenApples.Inventory;

/// <summary>Takes back what was lent for a quest, a mission or one run through the story. What was paid for stays.</summary>
public sealed class StoryBelongings : IStoryProgress, IDisposable
{
    private readonly IInventoryProvider _inventoryProvider;
    private readonly InventoryDataHolder _inventoryDataHolder;
    private readonly InventoryHandler _inventoryHandler;
    private readonly DifficultyDataHolder _difficultyDataHolder;
    private readonly SceneController _sceneController;

    public StoryBelongings(
        IInventoryProvider inventoryProvider,
        InventoryDataHolder inventoryDataHolder,
        InventoryHandler inventoryHandler,
        DifficultyDataHolder difficultyDataHolder,
        SceneController sceneController)
    {
        (_inventoryProvider, _inventoryDataHolder, _inventoryHandler) = (inventoryProvider, inventoryDataHolder, inventoryHandler);
        (_difficultyDataHolder, _sceneController) = (difficultyDataHolder, sceneController);
        sceneController.GameLoadingEvent += TidyUp;
        sceneController.GameExitingEvent += TidyUp;
    }

    public void Forget(DifficultyMode mode)
    {
        // Ghost mode loses its data as a whole; otherwise only what is marked Story goes.
        if (mode == DifficultyMode.Ghost)
        {
            _inventoryDataHolder.Delete(mode);
        }
        else
        {
            _inventoryHandler.GhostModePrepare();
            Remove(ItemAttribute.Story);
        }
    }

    public void Dispose()
    {
        // Without this the controller would keep this object alive and go on calling TidyUp.
        _sceneController.GameLoadingEvent -= TidyUp;
        _sceneController.GameExitingEvent -= TidyUp;
    }

    /// <summary>On the way into a level or out of it. What a quest had forbidden comes back from the pantry.</summary>
    private void TidyUp()
    {
        // Does nothing before the inventory is ready, nor in Ghost mode.
        if (_inventoryProvider.IsInit && _difficultyDataHolder.GetCurrentDifficultyMode != DifficultyMode.Ghost)
        {
            // Story isn't removed here, so what the story lent survives the way from level to
            // level.
            Remove(ItemAttribute.Mission);
            Remove(ItemAttribute.Obsolete);
            _inventoryProvider.MoveInventoryItems(InventoryType.Pantry, InventoryType.Belt);
        }
    }

    private void Remove(ItemAttribute lent)
    {
        _inventoryProvider.RemoveInventoryItems(lent, removeBought: false);
        // What lies on the ground needs the same rule applied separately: Mission alone goes,
        // Mission with Bought stays.
        _inventoryDataHolder.ClearGround(i => i.attributes.HasFlag(lent) && !i.attributes.HasFlag(ItemAttribute.Bought));
    }
}
