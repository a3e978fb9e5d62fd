/*
 * Sends a walker round a list of places without end, pausing to look at each, while every frame
 * passes its real speed to the animation.
 */
using Engine;
using Engine.Animation;
using Engine.Navigation;

namespace GoldenApples.Levels.Yard;

/// <summary>Walks from place to place for ever and looks around at each.</summary>
public sealed class Saunter(IReadOnlyList<SceneObject> places) : Component, IFrame
{
    private const float Pause = 3;

    private NavAgent _legs = null!;
    private Animator _animator = null!;

    public void Frame(float seconds) => _animator.SetFloat("Speed", _legs.Velocity.Length());

    protected override void OnCreate()
    {
        _legs = Object.Require<NavAgent>();
        _animator = Object.Require<Animator>();
    }

    protected override void OnStart() => Run(async stop =>
    {
        // Starts with the second place, so three places give 1, 2, 0, 1 and so on. The list needs
        // at least two.
        for (var i = 1; ; i = (i + 1) % places.Count)
        {
            _legs.GoTo(places[i].Position);
            await Runtime.Waits.Until(() => !_legs.HasPath, stop);
            _animator.SetTrigger("Look");
            await Runtime.Waits.Seconds(Pause, stop);
        }
    });
}
