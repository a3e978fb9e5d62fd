using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Tweens;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>Puts the player's hands on what he carries. The holding clips fit one size of thing; here they fit every one.</summary>
public sealed class PlayerIK(Skeleton skeleton) : Component, IFrame, ILateFrame
{
    private const float SecondsToGrip = 0.16f;

    // From the wrist to the middle of the palm, and from the bones to the skin there.
    private const float PalmLength = 0.105f;
    private const float PalmThickness = 0.025f;
    private const float FistLength = 0.117f;
    private const float FingerThickness = 0.016f;

    // Things are held this far below their upper edge.
    private const float BelowEdge = 0.045f;

    private readonly HandBone _left = new(skeleton, left: true);
    private readonly HandBone _right = new(skeleton, left: false);
    private float _weight;
    private ItemSize _itemSize;
    private ItemSize _lastSize;

    public HandBone LeftHand => _left;

    public HandBone RightHand => _right;

    public void Frame(float seconds)
    {
        var step = seconds / SecondsToGrip;
        _weight = Math.Clamp(_weight + (_itemSize == ItemSize.None ? -step : step), 0, 1);
        var soft = Easing.Soften(_weight);
        var both = _lastSize is ItemSize.Big or ItemSize.Middle;
        _left.SetWeight(both ? soft : 0, both ? soft : 0);
        _right.SetWeight(both ? soft : 0, soft);
    }

    public void LateFrame(float seconds)
    {
        _left.UpdateFingers();
        _right.UpdateFingers();
    }

    /// <summary>What the hands are made for; with nothing in them they follow the clips.</summary>
    public void SetItemSize(ItemSize size)
    {
        _itemSize = size;
        _lastSize = size == ItemSize.None ? _lastSize : size;
    }

    /// <summary>Lays both palms on a thing's sides.</summary>
    /// <param name="middle">The thing's middle in the place's space.</param>
    /// <param name="turn">The thing's rotation there.</param>
    public void HoldBetweenHands(SceneObject place, HeldShape thing, Vector3 middle, Quaternion turn)
    {
        var half = Vector3.Abs(Vector3.Transform(thing.Half, turn));
        // Boxes are pressed from their sides. Round things are clasped a little above their middle, where hands can be seen.
        var palm = thing.IsBox ? -Vector3.UnitX : Vector3.Normalize(new Vector3(-1, -0.42f, -0.3f));
        var fingers = Vector3.Normalize(new Vector3(-0.04f, thing.IsBox ? 0.12f : 0.6f, 1));
        var target = thing.IsBox ? new Vector3(0, MathF.Max(half.Y - BelowEdge, 0), MathF.Max(-half.Z, -0.06f)) : new Vector3(0, half.Y * 0.25f, 0);
        var toThing = Quaternion.Inverse(turn);
        foreach (var hand in (ReadOnlySpan<HandBone>)[_left, _right])
        {
            var mirror = new Vector3(hand.IsLeft ? 1 : -1, 1, 1);
            var touch = thing.Touch(
                Vector3.Transform(target * mirror, toThing), Vector3.Transform(palm * mirror, toThing), PalmThickness);
            var facing = hand.TurnTo(fingers, palm);
            var (toHand, wrist) = (Quaternion.Inverse(facing), Vector3.Transform(touch, turn) - (fingers * mirror * PalmLength));
            var inHand = Grip.ClearOfPalm(hand, thing, Vector3.Transform(-wrist, toHand), toHand * turn);
            hand.SetAnchor(place, middle - Vector3.Transform(inHand, facing), facing);
            hand.SetFingers(Grip.Close(hand, thing, inHand, toHand * turn, oppose: 65));
        }
    }

    /// <summary>Closes the right hand around a thing.</summary>
    /// <returns>Where the thing's middle belongs in the space of that hand, and how it is turned.</returns>
    public (Vector3 Middle, Quaternion Turn) HoldInRightHand(HeldShape thing)
    {
        var (longest, thinnest) = thing.Axes;
        // Cards, keys and books lie on the fingers under the thumb, all else stands in the fist.
        var lies = thing.IsBox && thing.Half[thinnest] < 0.03f;
        var turn = TurnAxes(longest, lies ? _right.Along : _right.Thumb, thinnest, _right.Palm);
        var ahead = lies ? MathF.Max(PalmLength + 0.05f, thing.Half[longest] + 0.085f) : FistLength;
        return (Close(thing, turn, Vector3.Zero, ahead, lies ? FingerThickness : PalmThickness), turn);
    }

    /// <summary>Closes the right hand around the handle below a gun, the index at the trigger.</summary>
    public (Vector3 Middle, Quaternion Turn) HoldHandle(HeldShape gun)
    {
        var turn = Turn.LookAlong(_right.Along, _right.Thumb);
        return (Close(gun, turn, gun.FindHandle(), FistLength, PalmThickness), turn);
    }

    /// <param name="at">The part of the thing that is gripped.</param>
    /// <returns>Where the thing's middle comes to lie.</returns>
    private Vector3 Close(HeldShape thing, Quaternion turn, Vector3 at, float ahead, float thickness)
    {
        var toThing = Quaternion.Inverse(turn);
        var touch = thing.Touch(at, Vector3.Transform(_right.Palm, toThing), thickness);
        var middle = Grip.ClearOfPalm(_right, thing, (_right.Along * ahead) - Vector3.Transform(touch, turn), turn);
        _right.SetFingers(Grip.Close(_right, thing, middle, turn, oppose: 75));
        return middle;
    }

    protected override void OnCreate()
    {
        Object.Add(_left.Reach);
        Object.Add(_right.Reach);
    }

    /// <summary>The turn that brings two axes of a thing, by number, along two directions square to each other.</summary>
    private static Quaternion TurnAxes(int first, Vector3 along, int second, Vector3 facing)
    {
        var (one, two) = (Vector3.Zero, Vector3.Zero);
        (one[first], two[second]) = (1, 1);
        return Turn.LookAlong(along, facing) * Quaternion.Inverse(Turn.LookAlong(one, two));
    }
}
