using System.Numerics;
using Engine;
using Engine.Animation;

namespace GoldenApples.Player;

/// <summary>
/// Lays both hands on the sides of what they carry. The holding clips fit one size of thing; here they fit every one.
/// </summary>
public sealed class PlayerIK : Component, IFrame
{
    private const float SecondsToGrip = 0.15f;

    // From the wrist to what the flat hand touches.
    private const float HandThickness = 0.035f;

    private readonly Hand _left = new("LeftHand", 1);
    private readonly Hand _right = new("RightHand", -1);
    private float _weight;
    private bool _holds;

    public void Frame(float seconds)
    {
        var step = seconds / SecondsToGrip;
        _weight = Math.Clamp(_weight + (_holds ? step : -step), 0, 1);
        _left.Reach.Weight = _right.Reach.Weight = _weight;
    }

    /// <summary>Fits the hands to a thing whose middle is at a place between them; without one they follow the clips.</summary>
    public void SetItem(WorldItem? item, SceneObject? place = null, Vector3 middle = default)
    {
        _holds = item is { ItemSize: ItemSize.Big or ItemSize.Middle };
        if (!_holds)
        {
            return;
        }

        var half = item!.HalfSizeInHands;
        if (item.ItemSize == ItemSize.Big)
        {
            // At the near corners, where the player can see them.
            var wrist = middle + new Vector3(half.X + HandThickness, half.Y - 0.1f, -half.Z - 0.05f);
            Fit(place!, wrist, new Vector3(-0.05f, 0, 1), new Vector3(-1, -0.15f, 0));
        }
        else
        {
            var wrist = middle + new Vector3(half.X + HandThickness, half.Y * -0.2f, -0.1f);
            Fit(place!, wrist, new Vector3(-0.15f, 0.45f, 1), new Vector3(-1, 0.35f, 0.1f));
        }
    }

    private void Fit(SceneObject place, Vector3 wrist, Vector3 fingers, Vector3 palm)
    {
        _left.Fit(place, wrist, fingers, palm);
        _right.Fit(place, wrist, fingers, palm);
    }

    protected override void OnCreate()
    {
        Object.Add(_left.Reach);
        Object.Add(_right.Reach);
    }

    /// <summary>How a hand bone is turned, 1 for the left one, when fingers and palm point somewhere.</summary>
    public static Quaternion TurnOf(int side, Vector3 fingers, Vector3 palm)
    {
        // At rest the skeleton's hands point down and outwards.
        var rest = Turn.LookAlong(new Vector3(side, -1, 0), new Vector3(-side, -1, 0));
        return Turn.LookAlong(fingers, palm) * Quaternion.Inverse(rest);
    }

    private sealed class Hand(string bone, int side)
    {
        private readonly Vector3 _mirror = new(side, 1, 1);

        public Reach Reach { get; } = new(bone) { Weight = 0 };

        /// <summary>All given for the left hand.</summary>
        /// <param name="fingers">Where they point.</param>
        /// <param name="palm">Where it faces.</param>
        public void Fit(SceneObject place, Vector3 wrist, Vector3 fingers, Vector3 palm)
        {
            Reach.Target ??= place.CreateChild(bone + "Anchor");
            Reach.Target.SetParent(place);
            Reach.Target.LocalPosition = wrist * _mirror;
            Reach.Target.LocalRotation = TurnOf(side, fingers * _mirror, palm * _mirror);
        }
    }
}
