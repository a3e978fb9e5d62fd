/*
 * Joins a character's model to the walking object above it and plays its animations. Dress loads
 * the clips, draws the graph and adds the parts that OnCreate then requires. States ask for a mood
 * through SetAnimation or for a clip through Play; both also set the ailments and the manner of
 * the upper body. Frame then does what goes on by itself: it lets the body catch up after small
 * leaps, blends the manner, and feeds the agent's speed and turning to the graph. An animator
 * speed of 0 means frozen, and stops all but the catching up.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Navigation;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>
/// A character's model below the object that walks. Its steps follow the real speed, so feet stay where they are put.
/// </summary>
public sealed class CharacterSkin : Component, ICharacterSkin, IFrame
{
    public const string ClipsFile = "models/characters/Clips.glb";

    private const string Move = "Move";
    private const string Speed = "Speed";
    private const string Turning = "Turning";
    private const string TurnClip = "Turn";

    // What the upper body does over the steps, by which one tells a stroll from a search.
    private const int Manner = 1;
    private const float MannerSeconds = 0.4f;

    // A body takes a moment to follow its feet.
    private const float Smoothing = 12;

    // Who gets up from a chair is beside it at once; his body follows softly. Further leaps are meant.
    private const float ShortestLeap = 0.12f;
    private const float LongestLeap = 2.5f;
    private const float FastestWalk = 8;
    private const float LagSmoothing = 9;

    // From so many degrees a second on feet must step to turn.
    private const float TurningSpeed = 50;

    private readonly Dictionary<string, Clip> _clips;
    private NavAgent? _legs;
    private LookAt _head = null!;
    private Ailments _ailments = null!;
    /// <summary>
    /// What is wanted; Frame moves the weight of the layer towards it.
    /// </summary>
    private bool _hasManner;
    private float _speed;
    private float _turning;
    private float _facing;
    private Vector3 _place;
    /// <summary>
    /// How far the body is behind its parent, in world axes. It shrinks to zero.
    /// </summary>
    private Vector3 _lag;

    private CharacterSkin(Dictionary<string, Clip> clips) => _clips = clips;

    public Animator AnimatorController { get; private set; } = null!;

    /// <summary>Puts a body on a character. Call it where the character's parts are put together.</summary>
    public static CharacterSkin Dress(SceneObject character, string model)
    {
        var clips = character.Runtime.LoadModel(ClipsFile, model).Clips;
        var body = character.Scene.PlaceModel(model, character, "Skin").Root;
        // The animator, LookAt and Ailments have to be on the body for the skin, whose OnCreate
        // requires all three.
        body.Add(new Animator(Draw(clips), clips));
        body.Add(new LookAt());
        body.Add(new Footfall("HeavyStep"));
        body.Add(new Ailments());
        SkinPieces.AddTo(body);
        return body.Add(new CharacterSkin(clips.ToDictionary(clip => clip.Name)));
    }

    public void SetAnimation(AnimState state)
    {
        AnimatorController.RootMotion = false;
        // Also sets an animator going again that SetFreezeTexture has stopped.
        AnimatorController.Speed = 1;
        switch (state)
        {
            case AnimState.Idle:
                Play("Idle", 0.35f);
                break;
            case AnimState.Walk or AnimState.Run or AnimState.Search:
                // Going from a walk to a run keeps the same state, since speed does the blending.
                // Playing it anew would break the step.
                if (!IsStatePlaying(Move, isLoopAllowed: true))
                {
                    AnimatorController.Play(Move, fade: 0.25f);
                }

                // Move is a blend and not a clip, so it can't go through Play, and the ailments
                // must be cleared here.
                _ailments.Show(isStunned: false, isShocked: false);
                _hasManner = state != AnimState.Run;
                if (_hasManner)
                {
                    AnimatorController.Play(state == AnimState.Walk ? "Stroll" : "Prowl", Manner, MannerSeconds);
                }

                break;
            case AnimState.JumpForward:
                Play("Jump", 0.1f);
                break;
            case AnimState.Stun:
                Play("Stunned");
                break;
            case AnimState.Shock:
                Play("Electrocuted", 0.1f);
                break;
            // Has no clip of its own: what is playing goes on.
            case AnimState.Fire:
                break;
            default:
                // The name of the value serves as the name of the clip. A new value needs a clip
                // of that name, or he stands idle with a warning in the log.
                Play($"{state}");
                break;
        }
    }

    public float Play(string clip, float fade = 0.2f)
    {
        if (!_clips.TryGetValue(clip, out var found))
        {
            // Falls back on Idle, which the clips must therefore contain. The caller gets the
            // length of the clip that is really played.
            Runtime.Log.Warning($"Nobody knows how to do '{clip}'");
            return Play("Idle", fade);
        }

        _hasManner = false;
        _ailments.Show(isStunned: clip == "Stunned", isShocked: clip == "Electrocuted");
        AnimatorController.Play(clip, fade: fade);
        return found.Seconds;
    }

    public bool IsStatePlaying(string clip, bool isLoopAllowed)
    {
        // During a blend, what is coming counts and not what is fading. A loop at 1.3 rounds is
        // still playing if loops are allowed, and over if they aren't.
        var state = AnimatorController.GetNextState() ?? AnimatorController.GetState();
        return state.Name == clip && (state.NormalizedTime < 1 || (isLoopAllowed && state.Loops));
    }

    public void LookAt(SceneObject? target) => _head.Target = target;

    public void SetBaseTexture() => (Object.Look().Frost, _head.Stiff, AnimatorController.Speed) = (0, false, 1);

    public void SetFreezeTexture()
    {
        (Object.Look().Frost, _head.Stiff, AnimatorController.Speed) = (0.85f, true, 0);
        _ailments.Show(isStunned: false, isShocked: false);
    }

    public void Frame(float seconds)
    {
        // No time has passed, and the turning speed below is divided by it.
        if (seconds <= 0)
        {
            return;
        }

        // Comes before the test for frost, so a body that lags behind still catches up while
        // frozen.
        Follow(seconds);
        // Who is frozen stiff keeps his pose, whatever his feet did before.
        if (AnimatorController.Speed == 0)
        {
            return;
        }

        var manner = AnimatorController.GetLayerWeight(Manner);
        var goal = _hasManner ? 1 : 0;
        if (manner != goal)
        {
            // Moves by at most the share of MannerSeconds that has passed: a frame of 0.1 seconds
            // changes the weight by 0.25.
            AnimatorController.SetLayerWeight(Manner, manner + Math.Clamp(goal - manner, -seconds / MannerSeconds, seconds / MannerSeconds));
        }

        if (_legs is null)
        {
            return;
        }

        var facing = MathF.Atan2(Object.Forward.X, Object.Forward.Z);
        // The remainder takes the short way round: from 179 to -179 degrees is 2 and not -358. In
        // a frame of 0.02 seconds that makes 100 degrees a second.
        var turned = MathF.IEEERemainder(facing - _facing, 2 * MathF.PI) / Turn.ToRadians / seconds;
        // The same smoothing at any frame rate; after a twelfth of a second about 63 % of a change
        // has come through.
        var share = 1 - MathF.Exp(-Smoothing * seconds);
        _facing = facing;
        _speed += (_legs.Velocity.Length() - _speed) * share;
        _turning += (turned - _turning) * share;
        AnimatorController.SetFloat(Speed, _speed);
        // On the move the steps already carry the turn, so the turning clip is for somebody who
        // nearly stands.
        AnimatorController.SetBool(Turning, _speed < 0.15f && MathF.Abs(_turning) > TurningSpeed);
    }

    protected override void OnCreate()
    {
        AnimatorController = Object.Require<Animator>();
        AnimatorController.SetLayerWeight(Manner, 0);
        _head = Object.Require<LookAt>();
        _ailments = Object.Require<Ailments>();
        _legs = Object.GetInParents<NavAgent>();
        // Facing and place start from what is true now, or the first frame would see a turn and a
        // leap that never happened.
        _facing = MathF.Atan2(Object.Forward.X, Object.Forward.Z);
        _place = Object.Parent!.Position;
    }

    private void Follow(float seconds)
    {
        var place = Object.Parent!.Position;
        var moved = place - _place;
        _place = place;
        // At 60 frames a second the limit is 0.12 + 8 / 60, about 0.25 metres. Less than that is
        // taken for walking, and the body simply goes along.
        if (moved.Length() is var leap && leap > ShortestLeap + (FastestWalk * seconds))
        {
            // Taking off the movement leaves the body where it was in the world, from where it
            // glides after. A leap of 2.5 metres or more leaves no lag to glide off.
            _lag = leap < LongestLeap ? _lag - moved : Vector3.Zero;
        }

        if (_lag != Vector3.Zero)
        {
            // After a quarter of a second about a tenth of the lag is left.
            _lag *= MathF.Exp(-LagSmoothing * seconds);
            // Below a millimetre it becomes exactly zero, so the body ends on its place and this
            // branch rests.
            _lag = _lag.LengthSquared() < 1e-6f ? Vector3.Zero : _lag;
            // The lag is kept in world axes, but the position is the parent's, so the parent's
            // rotation is taken out.
            Object.LocalPosition = Vector3.Transform(_lag, Quaternion.Inverse(Object.Parent.Rotation));
        }
    }

    private static AnimationGraph Draw(IReadOnlyList<Clip> clips)
    {
        var graph = new AnimationGraph();
        var move = graph.Layers[0].BlendBySpeed(Move, Speed, "Idle", "Sneak", "Walk", "Run");
        graph.Parameter(Turning, ParameterKind.Bool);
        foreach (var clip in clips)
        {
            // Every clip becomes a state of its own, which is how Play reaches it by name.
            var state = graph.State(clip.Name);
            if (clip.Name == TurnClip)
            {
                // Turn is the one clip that the graph enters and leaves by itself, led by the
                // parameter that Frame sets.
                move.To(state, fade: 0.15f).When(Turning);
                state.To(move, fade: 0.2f).When(Turning, false);
            }
        }

        // Has to be the first layer added after the base, because Manner addresses it as number 1.
        var manner = graph.Layer("Manner", "Spine");
        manner.State("Stroll");
        manner.State("Prowl");
        return graph;
    }
}
