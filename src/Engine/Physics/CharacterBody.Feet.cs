using System.Numerics;

namespace Engine.Physics;

/// <summary>What carries the feet: steps, edges and slopes.</summary>
public sealed partial class CharacterBody
{
    // The share of the radius by which it may stand over an edge.
    private const float FirmFoot = 0.8f;

    private bool StepUp(ref Vector3 position, Vector3 way, Collider step)
    {
        var up = Cast(position, Vector3.UnitY, StepHeight + Skin, out var hit) ? hit.Distance - Skin : StepHeight;
        if (up < 2 * Skin)
        {
            return false;
        }

        // A doorstep between two posts, or a step beside a ledge: the way up leads along what bars the first one.
        for (var tries = 0; tries < 2; tries++)
        {
            if (StepUp(ref position, way, up, step, out var bar))
            {
                return true;
            }

            if (bar == Vector3.Zero)
            {
                break;
            }

            way = Along(way, Upright(bar));
        }

        return false;
    }

    private bool StepUp(ref Vector3 position, Vector3 way, float up, Collider step, out Vector3 bar)
    {
        bar = Vector3.Zero;
        var length = way.Length();
        if (length < 1e-4f)
        {
            return false;
        }

        var raised = position + new Vector3(0, up, 0);
        var direction = way / length;
        var ahead = FreeWay(raised, direction, length, out var hit);
        if (ahead <= 0)
        {
            bar = hit.Collider == step ? Vector3.Zero : hit.Normal;
            return false;
        }

        raised += direction * ahead;
        var feet = position.Y - (_height / 2);
        // The old ground still counts: a short way may end before the step's edge.
        if (!Cast(raised, -Vector3.UnitY, up + (3 * Skin), out hit)
            || hit.Point.Y - feet > StepHeight + Skin
            || !CarriesFeet(hit, raised, direction))
        {
            return false;
        }

        if (!LeadsOn(hit, raised))
        {
            bar = hit.Normal;
            return false;
        }

        Stand(hit);
        position = raised - new Vector3(0, MathF.Max(hit.Distance - Skin, 0), 0);
        return true;
    }

    /// <summary>Whether there is room to come to stand on a step, beyond its edge.</summary>
    private bool LeadsOn(in Hit edge, Vector3 position)
    {
        var inward = -edge.Normal with { Y = 0 };
        // So far the edge lies from below the middle of the round foot, less what a firm foot needs.
        var far = (inward.Length() - FirmFoot) * _radius;
        if (edge.Normal.Y >= _walkable || far <= 0)
        {
            return true;
        }

        inward = Vector3.Normalize(inward);
        if (!Cast(position, inward, far + (3 * Skin), out var hit))
        {
            return true;
        }

        // Along a post it may go on, along a wall behind the edge it doesn't.
        var aside = Along(inward, Upright(hit.Normal));
        return Vector3.Dot(aside, inward) > 0.25f;
    }

    /// <summary>How far it can go, or 0 for next to nothing.</summary>
    private float FreeWay(Vector3 from, Vector3 direction, float length, out Hit hit)
    {
        var free = Cast(from, direction, length + (2 * Skin), out hit) ? hit.Distance - (2 * Skin) : length;
        return free < MathF.Min(length, Skin) * 0.5f ? 0 : free;
    }

    /// <summary>Keeps the feet down on stairs and slopes that lead downwards.</summary>
    private bool StayOnGround(ref Vector3 position)
    {
        if (!Cast(position, -Vector3.UnitY, StepHeight + Skin, out var hit))
        {
            Ground = null;
            return false;
        }

        if (!CarriesFeet(hit, position, _heading))
        {
            Ground = null;
            if (IsGroundBelow(position))
            {
                Fall(ref position, -StepHeight);
                _velocity.Y = 0;
            }

            return IsGrounded;
        }

        Report(hit);
        Stand(hit);
        position.Y -= hit.Distance - Skin;
        _velocity.Y = 0;
        return true;
    }

    private void Fall(ref Vector3 position, float drop)
    {
        Ground = null;
        var (start, support, pinched) = (position.Y, default(Hit), false);
        var way = new Vector3(0, drop, 0);
        for (var i = 0; i < 3 && way.LengthSquared() > 1e-10f; i++)
        {
            var length = way.Length();
            var direction = way / length;
            if (!Cast(position, direction, length + (2 * Skin), out var hit))
            {
                position += way;
                break;
            }

            var facing = MathF.Max(-Vector3.Dot(direction, hit.Normal), 0.05f);
            var free = Math.Clamp(hit.Distance - (Skin / facing), 0, length);
            position += direction * free;
            if (free >= length)
            {
                break;
            }

            Report(hit);
            if (drop <= 0 && CarriesFeet(hit, position, _heading))
            {
                Stand(hit);
                _velocity.Y = 0;
                return;
            }

            if (drop > 0 && hit.Normal.Y < -0.5f)
            {
                _velocity.Y = 0;
                return;
            }

            way = direction * (length - free);
            way -= hit.Normal * Vector3.Dot(way, hit.Normal);
            _velocity -= hit.Normal * MathF.Min(Vector3.Dot(_velocity, hit.Normal), 0);
            pinched |= Vector3.Dot(hit.Normal with { Y = 0 }, support.Normal) < -0.1f;
            support = hit.Normal.Y > support.Normal.Y ? hit : support;
        }

        if (pinched && drop < 0 && support.Normal.Y > 0.05f && start - position.Y < -0.1f * drop)
        {
            // None of the things below carries it, but it is wedged between them.
            Stand(support);
            _velocity.Y = 0;
        }
    }

    private void Stand(in Hit hit)
    {
        Ground = hit.Collider;
        GroundNormal = hit.Normal.Y >= _walkable ? hit.Normal : Vector3.UnitY;
    }

    /// <summary>
    /// The round foot touches an edge at a slant; what counts is the surface behind the edge. Only who hangs far over an
    /// edge and doesn't walk towards it slips off.
    /// </summary>
    private bool CarriesFeet(in Hit hit, Vector3 position, Vector3 direction)
    {
        if (hit.Normal.Y >= _walkable)
        {
            return true;
        }

        var outward = (hit.Point - position) with { Y = 0 };
        var distance = outward.Length();
        if (distance < 1e-3f || (distance > FirmFoot * _radius && Vector3.Dot(outward, direction) <= 0))
        {
            return false;
        }

        var above = hit.Point + (outward * (0.02f / distance)) + new Vector3(0, 0.1f, 0);
        return Physics!.Ray(above, -Vector3.UnitY, 0.15f, Layers.All, Triggers.Ignore, out var surface, this)
            && surface.Normal.Y >= _walkable;
    }

    /// <summary>Whether a step's height below the feet somebody could stand, though an edge still holds the capsule up.</summary>
    private bool IsGroundBelow(Vector3 position) =>
        Physics!.Ray(
            position, -Vector3.UnitY, (_height / 2) + StepHeight, Layers.All, Triggers.Ignore, out var surface, this)
        && surface.Normal.Y >= _walkable;
}
