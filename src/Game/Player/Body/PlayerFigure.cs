using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;

namespace GoldenApples.Player;

/// <summary>
/// The player's own figure: he sees it when he looks down, others and the sun see all of it. Its feet step where the ground
/// is, as far as his body really moves.
/// </summary>
public sealed class PlayerFigure
{
    private const string Model = "models/characters/Player.glb";
    private const string Clips = "models/characters/Clips.glb";

    // Behind the eyes, standing and seated, so that the chest leaves the feet in sight.
    private const float StandsBehind = 0.16f;
    private const float SitsBehind = 0.3f;

    // Who looks at his feet draws back his chest and puts them forward.
    private const float ChestBack = 24;
    private const float FeetForward = 0.13f;

    // Who lowers his eyes by a metre lowers his hips by so much.
    private const float HipsShare = 0.7f;

    // The view must be turned down by so many degrees before trunk and hanging arms can be in it.
    private const float TrunkInSight = 12;
    private const float ArmsInSight = 35;

    // The clip's arms stand off like those of somebody who is looked at, not of one who looks down himself.
    private const float ArmsIn = 13;

    private const float MostHipsTurn = 50;

    // Shows the feet's reach which way knees bend.
    private static readonly Clip BentLegs = new ClipBuilder("BentLegs", 1)
        .Rotate("LeftUpperLeg", (0, new Vector3(-35, 7, 0)))
        .Rotate("RightUpperLeg", (0, new Vector3(-35, -7, 0)))
        .Rotate("LeftLowerLeg", (0, new Vector3(70, 0, 0)))
        .Rotate("RightLowerLeg", (0, new Vector3(70, 0, 0)))
        .Build();

    private static readonly AnimationGraph Moves = MakeMoves();

    private readonly PlayerTuning _tuning;
    private readonly PlayarMovement _movement;
    private readonly HeadBob _head;
    private readonly CharacterBody _body;
    private readonly PlayerHands _hands;
    private readonly Camera _sight;
    private readonly SceneObject _root;
    private readonly Skeleton? _skeleton;
    private readonly ChestBones? _chest;
    private readonly MeshView? _trunk;
    private readonly MeshView? _arms;
    private readonly PlayerFoot[] _feet = [];
    private readonly int[] _upperArms = [];
    private Vector3 _way = Vector3.UnitZ;
    private float _cycle;
    private float _stride;
    private float _walks;
    private float _flies;
    private float _swims;
    private float _hipsTurn;

    public PlayerFigure(
        PlayerTuning tuning, PlayarMovement movement, HeadBob head, CharacterBody body, PlayerHands hands, Camera sight)
    {
        (_tuning, _movement, _head, _body, _hands, _sight) = (tuning, movement, head, body, hands, sight);
        var (player, runtime) = (body.Object, body.Runtime);
        var model = player.Scene.PlaceModel(Model, player, "Figure");
        _root = model.Root;
        _root.SetLayerBelow(runtime.Layers["NonRenderOnMiniMap"]);
        _skeleton = model.FindSkeleton(
            Humanoid.Spine, Humanoid.Chest, Humanoid.UpperChest, "LeftUpperArm", "RightUpperArm", Humanoid.LeftFoot, Humanoid.RightFoot);
        if (_skeleton is null)
        {
            return;
        }

        foreach (var view in _root.GetAllBelow<MeshView>())
        {
            view.HiddenFrom = sight;
            (_trunk, _arms) = (view.Name == "PlayerTrunk" ? view : _trunk, view.Name == "PlayerLimbs" ? view : _arms);
        }

        _root.Add(new Animator(Moves, [.. runtime.LoadModel(Clips, "the player").Clips, BentLegs]));
        _chest = new ChestBones(_skeleton);
        _feet = [new PlayerFoot(_root, body, left: true), new PlayerFoot(_root, body, left: false)];
        _upperArms = [_skeleton.Require("LeftUpperArm"), _skeleton.Require("RightUpperArm")];
    }

    /// <summary>From 0, warm, to 1, a block of ice.</summary>
    public float Frost
    {
        set => _root.Look().Frost = value;
    }

    /// <summary>For the late frame, when the view has turned.</summary>
    /// <param name="pitch">Degrees that the player looks down.</param>
    public void Follow(float pitch, float seconds)
    {
        if (_skeleton is null)
        {
            return;
        }

        _walks = Glide.Towards(_walks, _movement.IsGrounded ? _movement.Pace : 0, 10, seconds);
        _flies = Glide.Towards(_flies, _movement.IsGrounded || _movement.IsSwimming ? 0 : 1, 12, seconds);
        _swims = Glide.Towards(_swims, _movement.IsSwimming ? 1 : 0, 5, seconds);
        var down = Easing.Soften(Math.Clamp((pitch - 30) / 45, 0, 1));
        Walk(seconds);
        var sits = _head.Lowered / (_tuning.StandingEyes - _tuning.SeatedEyes);
        Stand(sits);
        var gait = new Gait(_cycle, _way, _walks, sits, _flies, _swims, down * FeetForward);
        foreach (var foot in _feet)
        {
            foot.Step(gait, seconds);
        }

        _chest!.Bend((MathF.Min(pitch, 0) * 0.3f) - (down * ChestBack), -_hipsTurn);
        Swing();
        var busy = _hands.IsBusy;
        _trunk?.HiddenFrom = pitch > TrunkInSight ? null : _sight;
        _arms?.HiddenFrom = pitch > ArmsInSight && !busy ? null : _sight;
        _arms?.ThrowsShadow = !busy;
    }

    private static AnimationGraph MakeMoves()
    {
        var graph = new AnimationGraph();
        graph.State("Idle");
        graph.Layer("Legs", "LeftUpperLeg", "RightUpperLeg").State("BentLegs");
        return graph;
    }

    /// <summary>Goes on in the cycle of two steps, and turns the hips to where the way leads.</summary>
    private void Walk(float seconds)
    {
        var (before, now) = _movement.Stride;
        var stride = float.Lerp(before, now, _body.Runtime.Clock.StepFraction);
        var isSlow = _movement.IsSitted || _movement.Pace < 0.55f;
        _cycle += (stride - _stride) * (isSlow ? 1 : 0.5f);
        _stride = stride;
        if (!isSlow)
        {
            // A foot comes down when its step is heard.
            var late = (stride / 2) - _cycle;
            _cycle += (late - MathF.Round(late)) * (1 - MathF.Exp(-5 * seconds));
        }

        var velocity = _body.Velocity with { Y = 0 };
        if (velocity.LengthSquared() > 0.1f)
        {
            var way = Vector3.Transform(Vector3.Normalize(velocity), Quaternion.Inverse(_body.Object.Rotation));
            _way += (way - _way) * (1 - MathF.Exp(-14 * seconds));
        }

        var angle = MathF.Atan2(_way.X, _way.Z) / Turn.ToRadians;
        // Backwards the feet go, too, without the hips turning round.
        angle = MathF.Abs(angle) > 100 ? angle - MathF.CopySign(180, angle) : angle;
        _hipsTurn = Glide.Towards(_hipsTurn, Math.Clamp(angle, -MostHipsTurn, MostHipsTurn) * _walks, 9, seconds);
    }

    private void Stand(float sits)
    {
        _root.LocalPosition = new Vector3(
            0,
            (_head.Lowered * -HipsShare) + _head.StairLag + (_head.Bob * 0.7f),
            -float.Lerp(StandsBehind, SitsBehind, sits));
        _root.LocalRotation = Turn.Yaw(_hipsTurn);
    }

    /// <summary>Each arm goes with the other side's leg.</summary>
    private void Swing()
    {
        var swing = MathF.Sin((_cycle + 0.1f) * MathF.Tau) * 28 * _walks;
        for (var i = 0; i < _upperArms.Length; i++)
        {
            var turn = i == 0 ? Turn.Euler(swing, 0, -ArmsIn) : Turn.Euler(-swing, 0, ArmsIn);
            _skeleton!.SetLocalRotation(_upperArms[i], turn * _skeleton.GetLocalRotation(_upperArms[i]));
        }
    }
}
