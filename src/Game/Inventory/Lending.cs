using GoldenApples.Common;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

public static class Lending
{
    /// <summary>
    /// Marks what a level lends to the player: in the story until that begins anew, in missions until the mission is left. Else
    /// whoever plays it again would have everything he is sent for.
    /// </summary>
    public static ItemAttribute Lent(this GameVariant game) => game == GameVariant.Missions ? ItemAttribute.Mission : ItemAttribute.Story;
}
