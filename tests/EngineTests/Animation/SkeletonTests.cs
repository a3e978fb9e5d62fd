/*
 * Tests how a Skeleton takes its pose from an Animator, from late writes, and from the Reach and
 * LookAt components. The constructor builds a model of seven bones and one skinned body in code
 * and puts it on a person who stands away from the origin and is turned. Tests then add clips, run
 * frames of 0.02 s and compare bone places with sums worked out from the Bones table. Animation is
 * applied first in a frame and late writes after it, which several tests rely on.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;

namespace EngineTests.Animation;

public class SkeletonTests
{
    private static readonly Material Skinned = new("Paint", Vector4.One, default, false, null);

    // name, parent, place relative to the parent
    private static readonly (string Name, int Parent, Vector3 At)[] Bones =
    [
        ("Hips", -1, new Vector3(0, 1, 0)),
        ("Spine", 0, new Vector3(0, 0.5f, 0)),
        ("Neck", 1, new Vector3(0, 0.1f, 0)),
        ("Head", 2, new Vector3(0, 0.1f, 0)),
        ("RightUpperArm", 1, new Vector3(-0.2f, 0, 0)),
        ("RightLowerArm", 4, new Vector3(-0.05f, -0.3f, -0.02f)),
        ("RightHand", 5, new Vector3(0, -0.3f, 0.02f)),
    ];

    private readonly Runtime _runtime = new();
    private readonly SceneObject _person;
    private readonly Skeleton _skeleton;
    private readonly Skin _skin;

    public SkeletonTests()
    {
        // A joint is an index into the model's nodes, so the bones must come first there, in the
        // order of the table. They have no turn at rest, so the inverse bind is just the rest
        // place negated.
        _skin = new Skin
        {
            Joints = [.. Bones.Select((_, i) => i)],
            InverseBind = [.. Bones.Select((_, i) => Matrix4x4.CreateTranslation(-Rest(i)))],
        };
        var model = new Model
        {
            Path = "Person",
            Clips = [],
            Nodes =
            [
                .. Bones.Select((b, i) => new ModelNode { Name = b.Name, Index = i, Parent = b.Parent, Position = b.At }),
                new ModelNode
                {
                    Name = "Body", Index = Bones.Length, Parent = -1, Skin = _skin,
                    Mesh = [new MeshPart { Material = Skinned, Positions = [], Normals = [], Indices = [] }],
                },
            ],
        };
        _person = _runtime.Scenes.Kept.Create("Person");
        // Turned by 90 degrees, the person's forward +Z is the world's +X. With the offset of 5,
        // mixing up model and world space cannot go unnoticed.
        _person.Place(new Vector3(5, 0, 0), Turn.Yaw(90));
        _skeleton = _person.Add(new Skeleton(model));
    }

    [Fact]
    public void Late_writes_win_for_one_frame_and_sockets_follow_them()
    {
        AddAnimator(Clip("Idle", "Spine", 0));
        var spine = _skeleton.Require("Spine");
        var socket = _skeleton.Socket("Head");
        socket.CreateChild("Hat");
        var late = _person.Add(new Late(() => _skeleton.SetRotation(spine, Turn.Euler(0, 0, 180))));
        _runtime.Frame(0.02f);
        // The head rests 0.2 above the spine, which is at 1.5. Turning the spine over by 180
        // degrees puts the head 0.2 below it, at 1.3.
        Close(new Vector3(5, 1.3f, 0), socket.Position);
        late.Enabled = false;
        _runtime.Frame(0.02f);
        // With the write gone the clip's pose is back at 1.7, so a late write does not carry over
        // into the next frame.
        Close(new Vector3(5, 1.7f, 0), socket.Position);
        Span<Matrix4x4> palette = stackalloc Matrix4x4[Bones.Length];
        _skeleton.FillPalette(_skin, palette);
        // At rest, inverse bind and bone place cancel out, so the hand's point maps onto itself.
        // The person's own place of 5 is not in the palette.
        Close(Rest(6), Vector3.Transform(Rest(6), palette[6]));
    }

    [Fact]
    public void A_layer_moves_only_its_bones()
    {
        var graph = new AnimationGraph();
        graph.State("Idle");
        graph.Layer("Arms", "RightUpperArm").State("Wave");
        // The turn of the spine is there to be ignored: the layer begins at RightUpperArm, so of
        // this clip only the lower arm's track may count.
        var wave = new ClipBuilder("Wave", 1)
            .Rotate("Spine", (0, new Vector3(50, 0, 0)))
            .Rotate("RightLowerArm", (0, new Vector3(50, 0, 0)))
            .Build();
        var animator = _person.Add(new Animator(graph, Clip("Idle", "Spine", 10), wave));
        _runtime.Frame(0.02f);
        Assert.Equal(10, Pitch("Spine"), 2);
        Assert.Equal(50, Pitch("RightLowerArm"), 2);
        animator.SetLayerWeight(1, 0.5f);
        _runtime.Frame(0.02f);
        // Idle leaves the lower arm at 0, so half the layer's weight gives half of 50.
        Assert.Equal(25, Pitch("RightLowerArm"), 1);
    }

    [Fact]
    public void A_hand_reaches_its_target_and_eyes_follow_one()
    {
        AddAnimator(Clip("Idle", "Spine", 5));
        var goal = _runtime.Scenes.Kept.Create("goal");
        // About 0.38 from the shoulder, while the two arm bones together are about 0.6 long, so
        // the hand can get there.
        goal.Position = new Vector3(5.35f, 1.4f, 0.1f);
        _person.Add(new Reach("RightHand") { Target = goal });
        _person.Add(new LookAt { Target = goal });
        Frames(60);
        Close(goal.Position, _skeleton.GetPosition(_skeleton.Require("RightHand")));
        var head = _skeleton.Require("Head");
        var forward = Vector3.Transform(Vector3.UnitZ, _skeleton.GetRotation(head));
        // A dot product of 0.98 allows an error of about 11 degrees.
        Assert.True(Vector3.Dot(forward, Vector3.Normalize(goal.Position - _skeleton.GetPosition(head))) > 0.98f);

        // The person faces +X from x = 5, so this target is behind the back. The head has to let
        // go of it and return to the 5 degrees it inherits from the spine's clip.
        goal.Position = new Vector3(0, 1, 0);
        Frames(60);
        Assert.Equal(5, Turn.ToEuler(Quaternion.Inverse(_person.Rotation) * _skeleton.GetRotation(head)).X, 1);
    }

    [Fact]
    public void Root_motion_moves_the_object_in_place_of_the_bones()
    {
        var jump = new ClipBuilder("Jump", 1).Move("Hips", (0, new Vector3(0, 1, 0)), (1, new Vector3(0, 1, 2))).Build();
        var animator = AddAnimator(jump);
        Frames(60);
        // 60 frames are 1.2 s, past the end of the clip. The hips have gone 2 forward, which is +X
        // in the world, while the object stayed at 5.
        Close(new Vector3(7, 1, 0), _skeleton.GetPosition(0));
        Close(new Vector3(5, 0, 0), _person.Position);
        animator.RootMotion = true;
        animator.Play("Jump");
        Frames(60);
        // The hips end up in the same world place as before, but now the object has made the way
        // and only their height is left in the bone.
        Close(new Vector3(7, 1, 0), _skeleton.GetPosition(0));
        Close(new Vector3(7, 0, 0), _person.Position);
    }

    [Fact]
    public void Steady_animation_allocates_nothing_and_the_unseen_are_not_posed()
    {
        var graph = new AnimationGraph();
        graph.Layers[0].BlendBySpeed("Move", "Speed", "Idle", "Walk");
        // The helper sets no speed or events, so only its tracks are borrowed.
        var walk = new Clip { Name = "Walk", Seconds = 1, Speed = 1, Loops = true, Tracks = Clip("", "Spine", 40).Tracks, Events = [new ClipEvent(0.5f, "Step")] };
        var animator = _person.Add(new Animator(graph, Clip("Idle", "Spine", 5), walk));
        var steps = 0;
        animator.On("Step", () => steps++);
        animator.SetFloat("Speed", 0.8f);
        var palette = new Matrix4x4[Bones.Length];
        // Frames run before the count, so that what is allocated once at the start is not taken
        // for a steady cost.
        Frames(100);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 200; i++)
            {
                _runtime.Frame(0.02f);
                _skeleton.FillPalette(_skin, palette);
            }
        }));
        // Allocations.Of may repeat its work, so the number of frames is not fixed. The clock
        // tells how many steps to expect: one for each second of the walk.
        var seconds = (int)Math.Round(_runtime.Clock.Game);
        Assert.InRange(steps, seconds - 1, seconds + 1);
        // A copy, as Quaternion is a struct. From here on no palette is filled, so the stored
        // rotations go stale while GetLocalRotation still answers with the new pose.
        var seen = _skeleton.Rotations[1];
        animator.SetFloat("Speed", 0);
        Frames(5);
        Assert.Equal(seen, _skeleton.Rotations[1]);
        Assert.NotEqual(seen, _skeleton.GetLocalRotation(1));
    }

    /// <summary>
    /// Adds the offsets up to the root, whose parent of -1 ends the recursion. For the head: 0.1 +
    /// 0.1 + 0.5 + 1 = 1.7. Plain addition works only as long as no bone has a turn at rest.
    /// </summary>
    private static Vector3 Rest(int bone) => bone < 0 ? default : Bones[bone].At + Rest(Bones[bone].Parent);

    private static Clip Clip(string name, string bone, float pitch) =>
        new ClipBuilder(name, 1).Loops().Rotate(bone, (0, new Vector3(pitch, 0, 0))).Build();

    private static void Close(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"expected {expected}, got {actual}");

    /// <summary>
    /// The turn relative to the parent bone, so a pitch of the spine does not show in the arm.
    /// </summary>
    private float Pitch(string bone) => Turn.ToEuler(_skeleton.GetLocalRotation(_skeleton.Require(bone))).X;

    private Animator AddAnimator(Clip clip)
    {
        var graph = new AnimationGraph();
        graph.State(clip.Name);
        return _person.Add(new Animator(graph, clip));
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            _runtime.Frame(0.02f);
        }
    }

    private sealed class Late(Action write) : Component, ILateFrame
    {
        public void LateFrame(float seconds) => write();
    }
}
