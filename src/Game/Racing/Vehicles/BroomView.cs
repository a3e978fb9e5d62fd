/*
 * Shows a vehicle that vanishes from one lane and reappears on another instead of sliding across.
 * Turn lets the base pick the lane, then starts Teleport, which hides Body, waits AwaySeconds,
 * calls Arrive to jump over and shows Body again. Meanwhile _isAway is true: IsThere keeps Step
 * from feeling for collisions, SeenAt already points to the new lane, and Frame holds back pose
 * changes. Frame also makes Body bob, and derives the stars' look and the rider's pose from the
 * speed.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>A broom that changes lanes by magic: gone in a purple puff, back in a green one, and never slower for it.</summary>
/// <param name="rider">Ducks into a boost, and is thrown about by what slows him.</param>
public sealed class BroomView(SceneObject body, Animator rider) : VehicleView(body, "BroomFly")
{
    private const float AwaySeconds = 0.22f;
    private const float PoseSeconds = 0.2f;

    private const string Sit = nameof(Sit);
    private const string SpeedUp = nameof(SpeedUp);
    private const string SlowDown = nameof(SlowDown);

    private static readonly ParticleStyle Puff = new()
    {
        Shape = ParticleShape.Puff, Burst = 26, Life = new Vector2(0.4f, 0.9f), Speed = new Vector2(1, 3.5f), Spread = 180, Drag = 2,
        Room = new Vector3(0.8f), Size = new Vector2(0.35f, 1.1f), Start = new Color(1, 1, 1, 0.8f), End = new Color(1, 1, 1, 0),
    };

    private static readonly ParticleStyle Stars = new()
    {
        Shape = ParticleShape.Star, Rate = 34, Loops = true, Life = new Vector2(0.6f, 1.3f), Speed = new Vector2(0.1f, 0.7f), Spread = 180,
        Room = new Vector3(0.3f), Size = new Vector2(0.22f, 0.02f), Turning = 200, Start = Palette.Apple, End = Palette.Sky.WithAlpha(0), Shines = true,
    };

    private IAudioSystem _audioSystem = null!;
    private Particles _purple = null!, _green = null!, _stars = null!;
    private bool _isAway;
    private string _pose = Sit;
    private float _time;

    /// <summary>
    /// While away this lies on the lane already chosen, so the camera crosses over during the 0.22
    /// seconds rather than after Body is back.
    /// </summary>
    public override Vector3 SeenAt => _isAway ? Data.Lanes[Data.LaneIndex].PointAt(Data.Place) : base.SeenAt;

    protected override bool IsThere => !_isAway && base.IsThere;

    /// <summary>What a rider has to be able to do.</summary>
    public static AnimationGraph Poses()
    {
        var graph = new AnimationGraph();
        foreach (var pose in (string[])[Sit, SpeedUp, SlowDown])
        {
            graph.State(pose);
        }

        return graph;
    }

    [Inject]
    public void Construct(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public override void Turn(Turning turning)
    {
        base.Turn(turning);
        // A second press while away changes only the lane in Data. The Teleport under way goes to
        // whatever lane is set when it calls Arrive, so another one isn't started.
        if (!_isAway && Data.IsSwitching)
        {
            Run(Teleport);
        }
    }

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        _time += seconds;
        // Rises and sinks by 0.14, once in about 2.7 seconds (2π / 2.3). Only the position is
        // written here, because base.Frame has just put the lean into the rotation of the same
        // Body.
        Body!.LocalPosition = new Vector3(0, MathF.Sin(_time * 2.3f) * 0.14f, 0);
        _stars.Tint = IsBoosted ? Palette.Leaf : Color.White;
        _stars.RoomScale = IsBoosted ? 3 : 1;
        var pose = IsBoosted ? SpeedUp : IsSlowed ? SlowDown : Sit;
        // _pose isn't updated while away, so a change that falls into that time still counts as
        // one on the first frame after the return.
        if (pose != _pose && !_isAway)
        {
            rider.Play(_pose = pose, fade: PoseSeconds);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        (_purple, _green) = (Emit(Puff, Vector3.Zero, Color.Hex("#a45cf0")), Emit(Puff, Vector3.Zero, Palette.Leaf));
        _stars = Emit(Stars, new Vector3(0, 0.4f, -1.2f), Color.White);
        _stars.Play();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Needs Data, which the mission assigns only once the vehicle has been assembled; hence
        // not in OnCreate.
        Data.Slides = false;
    }

    /// <summary>Where it comes out again is up to the player until then.</summary>
    private async Task Teleport(CancellationToken stop)
    {
        _isAway = true;
        _purple.Play();
        _audioSystem.PlaySound(Clips.PurplePoof);
        Body!.Active = false;
        await Runtime.Waits.Seconds(AwaySeconds, stop);
        // Has to come before Body is shown: it sets both ends of the interpolation in Frame to the
        // new pose, so no slide between lanes is drawn.
        Arrive();
        Body.Active = true;
        Body.LocalScale = new Vector3(0.3f);
        Runtime.Find<Tweener>()?.Scale(Body, Vector3.One, 0.25f).Ease(Ease.OutBack);
        _green.Play();
        _audioSystem.PlaySound(Clips.GreenPoof);
        _isAway = false;
    }

    private Particles Emit(ParticleStyle style, Vector3 at, Color tint)
    {
        // A child of the vehicle and not of Body, so the puffs and stars go on while Body is
        // switched off.
        var place = Object.CreateChild("Magic");
        place.LocalPosition = at;
        return place.Add(new Particles(style) { PlayOnEnable = false, Tint = tint });
    }
}
