using Engine;
using Engine.Physics;
using GoldenApples.Common;

namespace GoldenApples.Chapters;

/// <summary>A place of a level that tells who comes and goes.</summary>
public sealed class ZoneTrigger : Component, ITriggerEnter, ITriggerExit
{
    private readonly List<Collider> _inside = [];

    public event Action<QuestObject>? OnObjectInZone;

    public event Action<QuestObject>? OnObjectExitZone;

    public event Action? OnPlayerInZone;

    public event Action? OnPlayerExitZone;

    public event Action? OnNeighborInZone;

    public event Action? OnNeighbirExitZone;

    public bool IsPlayerInside => IsInside(Const.PLAYER_TAG);

    /// <summary>Everything that is here now.</summary>
    public IEnumerable<SceneObject> Things => _inside.Where(static c => c.IsOn).Select(static c => c.Owner).Distinct();

    /// <summary>A quest's thing that lies here, or null.</summary>
    public QuestObject? Thing => _inside.Find(static c => c.IsOn && c.Object.Get<QuestObject>() is not null)?.Object.Get<QuestObject>();

    public void TriggerEnter(Collider own, Collider other)
    {
        if (_inside.Contains(other))
        {
            return;
        }

        _inside.Add(other);
        Tell(other.Object, OnObjectInZone, OnPlayerInZone, OnNeighborInZone);
    }

    public void TriggerExit(Collider own, Collider other)
    {
        if (_inside.Remove(other))
        {
            Tell(other.Object, OnObjectExitZone, OnPlayerExitZone, OnNeighbirExitZone);
        }
    }

    protected override void OnDisable() => _inside.Clear();

    private static void Tell(SceneObject who, Action<QuestObject>? thing, Action? player, Action? neighbour)
    {
        if (who.Get<QuestObject>() is { } questObject)
        {
            thing?.Invoke(questObject);
        }

        switch (who.Tag)
        {
            case Const.PLAYER_TAG:
                player?.Invoke();
                break;
            case Const.ENEMY_TAG:
                neighbour?.Invoke();
                break;
        }
    }

    private bool IsInside(string tag)
    {
        foreach (var other in _inside)
        {
            if (other.IsOn && other.Object.Tag == tag)
            {
                return true;
            }
        }

        return false;
    }
}
