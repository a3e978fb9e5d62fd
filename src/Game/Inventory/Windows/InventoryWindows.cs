using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>The windows of the player's belongings. They are made while the level loads, so that they open at once.</summary>
public sealed class InventoryWindows(WindowBuilder windowBuilder, CanvasSet canvases, IConfigHolder configHolder) : IInitializable
{
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [new BeltView(), new BackpackView(), new ChestView(), new ItemDescriptionView()];

    public void Initialize()
    {
        windowBuilder.Prepare(WindowType.BackpackView);
        windowBuilder.Prepare(WindowType.ChestView);
        foreach (var conf in configHolder.ItemsConfig.items ?? [])
        {
            canvases.Pictures.Get(ItemFace.Of(conf.type, configHolder.ItemsConfig).Picture, nameof(InventoryWindows));
        }
    }
}
