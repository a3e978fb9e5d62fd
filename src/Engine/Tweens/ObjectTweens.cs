using System.Numerics;

namespace Engine.Tweens;

/// <summary>Changes of scene objects.</summary>
public static class ObjectTweens
{
    public static Tween Move(this Tweener tweens, SceneObject o, Vector3 to, float seconds) =>
        tweens.To(o, static o => o.Position, static (o, v) => o.Position = v, to, seconds);

    public static Tween MoveLocal(this Tweener tweens, SceneObject o, Vector3 to, float seconds) =>
        tweens.To(o, static o => o.LocalPosition, static (o, v) => o.LocalPosition = v, to, seconds);

    /// <summary>Turns the short way round to a rotation in the world.</summary>
    public static Tween Rotate(this Tweener tweens, SceneObject o, Quaternion to, float seconds) =>
        tweens.To(o, static o => o.Rotation, static (o, v) => o.Rotation = v, to, seconds);

    public static Tween RotateLocal(this Tweener tweens, SceneObject o, Quaternion to, float seconds) =>
        tweens.To(o, static o => o.LocalRotation, static (o, v) => o.LocalRotation = v, to, seconds);

    public static Tween Scale(this Tweener tweens, SceneObject o, Vector3 to, float seconds) =>
        tweens.To(o, static o => o.LocalScale, static (o, v) => o.LocalScale = v, to, seconds);

    /// <summary>Adds degrees about the object's own axes, on top of whatever else turns it. Full turns are turned.</summary>
    public static Tween TurnBy(this Tweener tweens, SceneObject o, Vector3 degrees, float seconds)
    {
        var node = tweens.Start();
        (node.Target, node.To, node.Length) = (o, Tweener.Pack(degrees), seconds);
        node.Write = static (n, value, last) =>
        {
            var target = (SceneObject)n.Target!;
            target.LocalRotation *= Turn.Euler((value - last).AsVector3());
        };
        return new Tween(node);
    }

    /// <summary>Swings the local position by a way and back.</summary>
    public static Tween Punch(this Tweener tweens, SceneObject o, Vector3 by, float seconds) =>
        tweens.MoveLocal(o, by, seconds).Relative().Ease(Ease.Punch);

    public static Tween Shake(this Tweener tweens, SceneObject o, float strength, float seconds) =>
        tweens.MoveLocal(o, new Vector3(strength), seconds).Relative().Ease(Ease.Shake);

    /// <summary>Moves along a smooth curve from where the object is through all points, at an even speed.</summary>
    /// <param name="lookAhead">Turns the object along its way.</param>
    public static Tween Path(this Tweener tweens, SceneObject o, ReadOnlySpan<Vector3> through, float seconds, bool lookAhead = false)
    {
        var points = through.ToArray();
        SmoothWay? way = null;
        return tweens.Value(o, 0f, 1f, seconds, (o, share) =>
        {
            way ??= new SmoothWay([o.Position, .. points]);
            o.Position = way.At(share);
            if (lookAhead)
            {
                o.Rotation = Turn.LookAlong(way.At(share + 0.01f) - way.At(share - 0.01f));
            }
        });
    }
}
