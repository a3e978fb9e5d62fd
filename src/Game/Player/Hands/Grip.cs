using System.Numerics;
using Engine;

namespace GoldenApples.Player;

/// <summary>Closes a hand around a thing: each finger bends until it touches.</summary>
public static class Grip
{
    private const float Step = 3;

    // Degrees from where the thumb rests to where it is furthest from the palm.
    private const float ThumbAway = -27;

    // Longer than any finger with the skin at its tip.
    private const float FingerReach = 0.16f;

    // Thumb first; metres.
    private static readonly float[] Thickness = [0.0165f, 0.0142f, 0.0142f, 0.0136f, 0.0124f];
    private static readonly float[] TipLength = [0.031f, 0.026f, 0.027f, 0.026f, 0.023f];

    // How much a joint bends while all of them do, and its limit in degrees.
    private static readonly float[] Shares = [0.9f, 1.1f, 0.8f];
    private static readonly float[] Limits = [82, 100, 62];
    private static readonly float[] ThumbShares = [0.35f, 0.8f, 1];
    private static readonly float[] ThumbLimits = [22, 48, 62];

    /// <summary>Moves a thing away from the palm until it only touches it.</summary>
    /// <returns>Its middle in the hand's space.</returns>
    public static Vector3 ClearOfPalm(HandBone hand, HeldShape thing, Vector3 middle, Quaternion turn)
    {
        var toThing = Quaternion.Inverse(turn);
        for (var moved = 0f; moved < 0.1f && Touches(); moved += 0.003f)
        {
            middle += hand.Palm * 0.003f;
        }

        return middle;

        bool Touches()
        {
            for (var finger = 0; finger < 5; finger++)
            {
                if (thing.IsNear(Vector3.Transform(hand.JointOffsets[finger * 3] - middle, toThing), Thickness[finger]))
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <param name="middle">The thing's middle in the hand's space.</param>
    /// <param name="turn">The thing's rotation in the hand's space.</param>
    /// <param name="oppose">Degrees that the thumb swings before the palm, if there is room.</param>
    public static FingerTransforms Close(HandBone hand, HeldShape thing, Vector3 middle, Quaternion turn, float oppose)
    {
        var pose = new FingerTransforms();
        var (toThing, near) = (Quaternion.Inverse(turn), thing);
        for (var finger = 0; finger < 5; finger++)
        {
            Close(finger);
        }

        return pose;

        void Close(int finger)
        {
            var isThumb = finger == 0;
            var knuckle = Vector3.Transform(hand.JointOffsets[finger * 3] - middle, toThing);
            near = thing.Around(knuckle, FingerReach);
            var (shares, limits) = isThumb ? (ThumbShares, ThumbLimits) : (Shares, Limits);
            var flex = isThumb ? ThumbFlex(hand) : Vector3.Cross(hand.Along, hand.Palm);
            Span<float> bent = stackalloc float[3];
            var swing = isThumb ? oppose : 0;
            if (isThumb)
            {
                // It can bend back a little, too.
                Bend(bent, shares, 0, -7);
            }

            while (isThumb && swing > ThumbAway && Touches(finger, swing, bent, flex, 1))
            {
                swing -= Step * 3;
            }

            // What touches stays; the joints beyond it bend on. Big steps first, then small ones.
            for (var joint = 0; joint < 3; joint++)
            {
                foreach (var steps in (ReadOnlySpan<int>)[5, 1])
                {
                    var touches = false;
                    while (!touches && bent[joint] < limits[joint])
                    {
                        Bend(bent, shares, joint, steps);
                        touches = Touches(finger, swing, bent, flex, joint);
                    }

                    if (touches)
                    {
                        Bend(bent, shares, joint, -steps);
                    }
                }
            }

            Write(finger, swing, bent, flex);
        }

        static void Bend(Span<float> bent, float[] shares, int from, int steps)
        {
            for (var i = from; i < 3; i++)
            {
                bent[i] += Step * shares[i] * steps;
            }
        }

        bool Touches(int finger, float swing, Span<float> bent, Vector3 flex, int from)
        {
            Write(finger, swing, bent, flex);
            var (at, facing) = (Vector3.Zero, Quaternion.Identity);
            for (var i = 0; i < 3; i++)
            {
                var joint = (finger * 3) + i;
                at += Vector3.Transform(hand.JointOffsets[joint], facing);
                facing *= pose.Joints[joint];
                var bone = i < 2 ? hand.JointOffsets[joint + 1] : Vector3.Normalize(hand.JointOffsets[joint]) * TipLength[finger];
                for (var along = 0.35f; i >= from && along <= 1; along += 0.3f)
                {
                    var point = at + Vector3.Transform(bone * along, facing);
                    if (near.IsNear(Vector3.Transform(point - middle, toThing), Thickness[finger]))
                    {
                        return true;
                    }
                }
            }

            return false;
        }

        void Write(int finger, float swing, Span<float> bent, Vector3 flex)
        {
            for (var i = 0; i < 3; i++)
            {
                var turned = Quaternion.CreateFromAxisAngle(flex, bent[i] * Turn.ToRadians);
                pose.Joints[(finger * 3) + i] = finger == 0 && i == 0
                    ? Quaternion.CreateFromAxisAngle(Vector3.Cross(hand.Thumb, hand.Palm), swing * Turn.ToRadians) * turned
                    : turned;
            }
        }
    }

    /// <summary>The axis about which the thumb bends towards the fingers.</summary>
    private static Vector3 ThumbFlex(HandBone hand)
    {
        var towards = (hand.Along * 0.35f) - (hand.Thumb * 0.75f) + (hand.Palm * 0.45f);
        return Vector3.Normalize(Vector3.Cross(hand.JointOffsets[1], towards));
    }
}
