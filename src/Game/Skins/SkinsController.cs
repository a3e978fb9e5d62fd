using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Save;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

/// <summary>The skin that goes with a place, whatever the player chose.</summary>
public sealed record NeighborCostume(string Skin);

/// <summary>What the neighbour wears, what else the player owns, and the boxes that wait to be opened, one after another.</summary>
public sealed class SkinsController(
    Wardrobe wardrobe,
    SkinsDataHolder skinsDataHolder,
    SkinboxOpenController skinboxOpenController,
    ItemsHolder itemsHolder,
    IApplesProvider applesProvider,
    HouseSkinSavesHolder houses,
    IWindowHandler windowHandler,
    SkinCounter counter,
    Log log,
    NeighborCostume? costume = null) : ISkinPayouts, IInitializable, IDisposable
{
    private Skin _currentSkin = wardrobe.DefaultSkin;
    private bool _isCurrentNew;
    private int _boxesToOpen;
    private bool _hasRead;

    /// <summary>Boxes that the player has and that he hasn't opened yet.</summary>
    public int SkinBoxes => skinsDataHolder.Data.skinboxesNeedToOpen;

    public void Initialize()
    {
        counter.Wardrobe = this;
        skinboxOpenController.OnSkinboxOpened += HandleSkinboxOpen;
        skinsDataHolder.CallOnInit(OnSkinsDataLoaded);
    }

    public void Dispose()
    {
        if (counter.Wardrobe == this)
        {
            counter.Wardrobe = null;
        }

        skinboxOpenController.OnSkinboxOpened -= HandleSkinboxOpen;
        skinsDataHolder.Unregister(OnSkinsDataLoaded);
    }

    /// <summary>What he wears. In his own street that may be up to the house.</summary>
    public Skin GetSelectedSkin()
    {
        // Objects ask as they are put into the scene, which is before its services begin.
        if (!_hasRead && skinsDataHolder.IsInit)
        {
            ReadStates();
        }

        if (costume is not null && wardrobe.Skins.FirstOrDefault(skin => skin.Id == costume.Skin) is { } dressedUp)
        {
            return dressedUp;
        }

        if (wardrobe.Skins.FirstOrDefault(skin => skin.IsSelected()) is { } selected)
        {
            return selected;
        }

        wardrobe.DefaultSkin.SetState(SkinState.SELECTED);
        return wardrobe.DefaultSkin;
    }

    public IReadOnlyList<Skin> GetAllSkinsList(bool includeHidden) =>
        [.. wardrobe.Collections.GetAllSkins().Prepend(wardrobe.DefaultSkin).Distinct().Where(skin => includeHidden || !skin.IsHiddenInCatalog)];

    public IReadOnlyList<Skin> GetUnlockedSkins() => [.. wardrobe.Skins.Where(skin => skin.IsUnlocked() && !skin.IsHiddenInCatalog)];

    public void UnlockSkin(string skinId)
    {
        if (wardrobe.Skins.FirstOrDefault(skin => skin.Id == skinId && !skin.IsUnlocked()) is { } locked)
        {
            locked.SetState(SkinState.UNLOCKED);
            Save();
        }
    }

    /// <summary>Whether the last box gave something that the player hadn't had before.</summary>
    public bool CheckIsNewSkinFromBox(Skin skin) => _isCurrentNew && skin == _currentSkin;

    /// <summary>Dresses him, if the player owns it.</summary>
    public void EquipSkin(Skin skin)
    {
        foreach (var other in wardrobe.Skins.Where(other => other != skin && other.IsUnlocked()))
        {
            other.SetState(SkinState.UNLOCKED);
        }

        (skin.IsUnlocked() ? skin : wardrobe.DefaultSkin).SetState(SkinState.SELECTED);
        Save();
    }

    public void EquipSkinFromSkinBox()
    {
        EquipSkin(_currentSkin);
        windowHandler.OpenWindow(WindowType.EquippedSkinView);
    }

    /// <summary>Pays for the second one of the skin that the last box gave.</summary>
    private void SellSkin() => applesProvider.AddGoldenApples(_currentSkin.SellPrice, _currentSkin.Rarity);

    public void AddSkinBoxes(int count) => SetOpeningSkinBoxes(count);

    public void UnlockHouseSkin(string skinId) => houses.UnlockSkin(skinId);

    /// <summary>More boxes are to be opened, the first of them now unless one is open already.</summary>
    public void SetOpeningSkinBoxes(int count)
    {
        KeepSkinBoxes(count);
        _boxesToOpen += count;
        CheckOpeningSkinBoxes();
    }

    public void OpenSkinBoxes()
    {
        _boxesToOpen = SkinBoxes;
        CheckOpeningSkinBoxes();
    }

    public void KeepSkinBoxes(int count)
    {
        skinsDataHolder.Data.skinboxesNeedToOpen += count;
        Save();
    }

    /// <summary>Opens the next box that is to be opened, if there is one.</summary>
    public void CheckOpeningSkinBoxes()
    {
        if (_boxesToOpen > 0 && SkinBoxes > 0 && !IsOpening)
        {
            _boxesToOpen--;
            // Box and skin change hands in one frame, so they are saved together.
            skinsDataHolder.Data.skinboxesNeedToOpen--;
            skinboxOpenController.OpenSkinbox();
        }
    }

    /// <summary>A box is open, or the player is just told that he has won one.</summary>
    private bool IsOpening => windowHandler.IsOpen(WindowType.RewardPanel)
        || windowHandler.IsOpen(WindowType.OpeningSkinBoxPanel) || windowHandler.IsOpen(WindowType.SkinOhNoPanel) || windowHandler.IsOpen(WindowType.EquippedSkinView);

    private void OnSkinsDataLoaded(IDataHolder holder)
    {
        ReadStates();
        TakeBoxesFromInventory();
    }

    private void ReadStates()
    {
        _hasRead = true;
        foreach (var skin in wardrobe.Skins)
        {
            skin.ResetSkin();
        }

        foreach (var saved in skinsDataHolder.Data.skinContainers)
        {
            if (wardrobe.Skins.FirstOrDefault(skin => skin.Id == saved.id) is { } skin)
            {
                skin.SetState(saved.state);
            }
            else
            {
                log.Warning($"No such NeighborSkin: {saved.id}");
            }
        }
    }

    private void TakeBoxesFromInventory()
    {
        var boxes = itemsHolder.GetItemsInInventoryByType(ItemType.SkinBox);
        if (boxes.Count > 0)
        {
            skinsDataHolder.Data.skinboxesNeedToOpen += boxes.CountItems();
            boxes.ForEach(box => box.RemoveUid([.. box.UId]));
            Save();
        }
    }

    private void HandleSkinboxOpen(Skin skin)
    {
        (_currentSkin, _isCurrentNew) = (skin, !skin.IsUnlocked());
        if (!_isCurrentNew)
        {
            // At once: who ends the game before he has seen what was in the box loses nothing.
            SellSkin();
        }

        UnlockSkin(skin.Id);
        Save();
        windowHandler.OpenWindow(WindowType.OpeningSkinBoxPanel, skin);
    }

    /// <summary>Skins that this game doesn't know stay in the record: another version may.</summary>
    private void Save()
    {
        var containers = skinsDataHolder.Data.skinContainers;
        containers.RemoveAll(c => wardrobe.Skins.Any(skin => skin.Id == c.id));
        containers.InsertRange(0, wardrobe.Skins.Select(skin => new SkinsData.SkinContainer { id = skin.Id, state = skin.State }));
        _ = skinsDataHolder.Save(skinsDataHolder.Data);
    }
}
