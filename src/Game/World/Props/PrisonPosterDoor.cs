using Engine.Physics;

namespace GoldenApples.World;

/// <summary>A gate behind a poster. What hangs on it is in nobody's way while it tilts.</summary>
public sealed class PrisonPosterDoor(IReadOnlyList<Collider> colliders) : DoorGate
{
    // Nobody but the player knows of it.
    protected override bool ClosesWays => !IsOpened;

    protected override void Begin(bool opens)
    {
        SetColliders(!opens);
        base.Begin(opens);
    }

    protected override bool Move(float seconds)
    {
        var isDone = base.Move(seconds);
        if (isDone)
        {
            SetColliders(true);
        }

        return isDone;
    }

    private void SetColliders(bool on)
    {
        foreach (var collider in colliders)
        {
            collider.Enabled = on;
        }
    }
}
