using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Player;

namespace GoldenApples.Inventory;

/// <summary>The toy rocket. Where it got stuck, a thing thrown at it brings it down.</summary>
public sealed class Rocket() : BackpackItem(ItemType.SecretRocket), IContactEnter
{
    public void ContactEnter(in Contact contact)
    {
        if (contact.Other.Object.GetInParents<WorldItem>() is not null)
        {
            WorldItem.Rigidbody?.IsKinematic = false;
        }
    }
}
