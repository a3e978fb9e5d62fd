/*
 * Shows one item in a popup and holds the game meanwhile. The controller gets the item as untyped
 * open data and hands it to the view, which passes it on to its card. The sheet's Closed and the
 * button publish the same event, and the controller answers it with Close, so the view closes
 * nothing itself.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Tells about a thing that lies in the level. Opened with its <see cref="Item"/>.</summary>
public sealed class ItemDescriptionContractor : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<ItemDescriptionBtnClick>();

    public sealed class ItemDescriptionBtnClick : EventHub<ItemDescriptionBtnClick>;

    public sealed class Controller(
        ItemDescriptionView view, IWindowHandler windowHandler, IConfigHolder configHolder, TimeManager time, DesignAnalytics analytics)
        : Controller<ItemDescriptionView>(view, windowHandler), ItemDescriptionBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.ItemDisplayInfo);
            UntilClosed(time.HoldGame());
            // Open data that is null or no Item becomes null here. The card then hides picture and
            // title and sets the description's term to null.
            ConcreteView.Show(openData as Item, configHolder.ItemsConfig);
        }

        void EventHub<ItemDescriptionBtnClick>.ISubscribed.OnEvent() => Close();
    }
}

public sealed class ItemDescriptionView : Popup<ItemDescriptionContractor>
{
    /// <summary>
    /// Compose puts this same card into the sheet, so Show changes what is on display.
    /// </summary>
    private readonly ItemCard _card = new() { Width = 460 };

    public override WindowType Type => WindowType.ItemDescriptionView;

    public void Show(Item? item, ItemsConfig config) => _card.Show(item, config);

    protected override Sheet Compose() => new()
    {
        Closed = Publish<ItemDescriptionContractor.ItemDescriptionBtnClick>,
        Body =
        {
            Children =
            {
                _card,
                new BlockButton { Term = "GOT_IT", Tone = Tone.Leaf, Clicked = Publish<ItemDescriptionContractor.ItemDescriptionBtnClick> },
            },
        },
    };
}
