using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.World;

namespace GoldenApples.Levels;

/// <summary>What brings the tagged things of any level to life. A new kind of thing is a new line here.</summary>
public static class Fittings
{
    // In metres from corner to corner.
    private const float InTheWay = 0.6f;

    private static readonly Dictionary<string, Action<PlacedModel, ModelNode, SceneObject>> ByTag = new()
    {
        [Const.DOOR_TAG] = (_, _, thing) => DoorRegular.AddTo(thing),
        [Const.HOMEDOOR_TAG] = (_, _, thing) => DoorRegular.AddTo(thing),
        [Const.GATE_TAG] = (_, _, thing) => thing.Add(new DoorGate()).OpenForOthers(),
        [Const.FURNITURE_TAG] = FitFurniture,
        [Const.GLASS_TAG] = BrokenGlass.AddTo,
        [Const.NOTE_TAG] = (_, node, thing) => thing.Add(new TheNote($"NEWS_{node.Name["Note".Length..]}")),
        ["Quest"] = (_, _, thing) => thing.Add(new ZoneTrigger()),
        ["OnYard"] = (_, _, thing) => thing.Add(new ZoneTrigger()),
        ["Greeting"] = (_, _, thing) => thing.Add(new ZoneTrigger()),
        [Const.HOUSE_MONITOR_ROOM_AREA] = (_, _, thing) => thing.Add(new ZoneTrigger()),
        ["QuestObject"] = (_, _, thing) => thing.Add(new QuestObject()),
        ["Box"] = (_, _, thing) => thing.Add(new QuestObject(QuestObjectType.Box)),
        [Const.POOL_AREA] = (_, _, thing) => thing.Add(new InPoolZone()),
        [Const.MAP_LIMIT_AREA] = (_, _, thing) => thing.Add(new MapLimitsTips()),
    };

    /// <summary>Gives every thing of the level the parts that its tag stands for.</summary>
    /// <param name="metalDoors">The names of doors that shut like a safe's.</param>
    public static void Fit(this PlacedModel level, params ReadOnlySpan<string> metalDoors)
    {
        foreach (var (node, thing) in level.Objects)
        {
            if (metalDoors.Contains(node.Name))
            {
                thing.Add(new MetalDoor()).OpenForOthers();
            }
            else if (ByTag.TryGetValue(thing.Tag, out var attach))
            {
                attach(level, node, thing);
            }
        }
    }

    /// <summary>Keeps those who walk out of the way of whatever stands there, if it is too big to be stepped over.</summary>
    public static void CloseWays(this PlacedModel things)
    {
        foreach (var (_, thing) in things.Objects)
        {
            if (thing == things.Root)
            {
                continue;
            }

            // A van is solid by boxes that hang below it. So is a hut, but that is there to be walked into.
            var isHut = thing.GetAllBelow<DoorBase>().Any();
            foreach (var box in thing.GetAllBelow<BoxCollider>().Where(box => !isHut || box.Object == thing).ToArray())
            {
                if (!box.IsTrigger && box.Object.GetInParents<WorldItem>() is null && box.Object.Get<NavObstacle>() is null
                    && (box.Size * box.Object.WorldScale).Length() > InTheWay)
                {
                    box.Object.Add(new NavObstacle { Center = box.Center, Size = box.Size });
                }
            }
        }
    }

    /// <summary>Lays the ways over and around things that stand still for as long as anybody walks, though a film may move them.</summary>
    public static void ShapeGround(this PlacedModel level, params ReadOnlySpan<string> things)
    {
        foreach (var thing in things)
        {
            foreach (var collider in level.Require(thing).GetAllBelow<Collider>())
            {
                collider.ShapesGround = true;
            }
        }
    }

    private static void FitFurniture(PlacedModel level, ModelNode node, SceneObject piece)
    {
        // The player's own chest is more than furniture.
        if (node.Name != "ChestLid")
        {
            Furniture.AddTo(piece, node.Text("opens"));
        }
    }
}
