using Engine;
using Engine.Models;
using GoldenApples.Common;
using GoldenApples.World;

namespace GoldenApples.Levels;

/// <summary>What brings the tagged things of any level to life. A new kind of thing is a new line here.</summary>
public static class Fittings
{
    private static readonly Dictionary<string, Action<SceneObject>> ByTag = new()
    {
        [Const.DOOR_TAG] = thing => thing.Add(new SwingDoor()),
        [Const.HOMEDOOR_TAG] = thing => thing.Add(new SwingDoor()),
        // It hangs there only while something is locked.
        [Const.LOCK_TAG] = thing => thing.Active = false,
        [Const.MAP_LIMIT_AREA] = thing => thing.Add(new MapLimitsTips()),
    };

    /// <summary>Gives every thing of the level the parts that its tag stands for.</summary>
    public static void Fit(this PlacedModel level)
    {
        foreach (var (_, thing) in level.Objects)
        {
            if (ByTag.TryGetValue(thing.Tag, out var attach))
            {
                attach(thing);
            }
        }
    }
}
