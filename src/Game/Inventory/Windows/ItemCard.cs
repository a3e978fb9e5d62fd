using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Tells about one thing: its picture, its name and what is to be said about it.</summary>
public sealed class ItemCard : Stack
{
    private readonly Image _itemImg = new() { Width = 130, Height = 130, KeepsShape = true };
    private readonly BodyText _title = new() { Size = 36, Font = new Font(Weight.Bold) };
    private readonly BodyText _description = new() { Size = 25, Color = Palette.BarkSoft };

    public ItemCard()
    {
        (Across, Gap) = (Across.Center, 12);
        Children.Add([_itemImg, _title, _description]);
    }

    /// <param name="otherwise">The term to show instead of an item, when there is none.</param>
    public void Show(Item? item, ItemsConfig config, string? otherwise = null)
    {
        _itemImg.Visible = _title.Visible = item is not null;
        if (item is null)
        {
            _description.Term = otherwise;
            return;
        }

        var face = ItemFace.Of(item, config);
        (_itemImg.Source, _title.Term, _description.Term) = (face.Picture, face.Name, face.Description);
    }
}
