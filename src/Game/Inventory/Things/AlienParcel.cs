using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Controls;

namespace GoldenApples.Inventory;

/// <summary>
/// A parcel that the player can have a look at before he takes it. Those who sent it can't write: they stick photographs on it,
/// of who sends it on the left, of who gets it on the right.
/// </summary>
public sealed class AlienParcel() : BackpackItem(ItemType.AlienParcel)
{
    private const float Size = 0.1f;
    private const float Aside = 0.078f;

    private Image? _senderPhoto;
    private Image? _receiverPhoto;

    public override void UpdateAimedHud(InputSystem inputSystem) => inputSystem.ThrowButtonState = ThrowButtonStates.ViewInfo;

    public override void LookLike(Item item)
    {
        if (item is AlienParcelItem { AdditionalData: var data })
        {
            (_senderPhoto ??= Stick(-Aside)).Source = PhotoOf(data.sender);
            (_receiverPhoto ??= Stick(Aside)).Source = PhotoOf(data.receiver);
        }
    }

    private static string PhotoOf(AlienParcelReceiver? who) => who switch
    {
        null => "ui/icons/ufo.svg",
        AlienParcelReceiver.Neighbor => "ui/pictures/Neighbour.jpg",
        _ => $"ui/pictures/{who}.jpg",
    };

    private Image Stick(float aside)
    {
        const float units = 100;
        var place = Object.CreateChild("Photo");
        (place.LocalPosition, place.LocalRotation) = (new Vector3(aside, 0, 0.104f), Quaternion.Identity);
        var photo = new Image { Anchor = Anchor.Fill, Margin = new Edges(6) };
        place.Add(new Board(units, units) { UnitSize = Size / units }).Canvas.Children.Add(
            new Panel { Anchor = Anchor.Fill, Style = new BoxStyle(Color.White), Children = { photo } });
        return photo;
    }
}
