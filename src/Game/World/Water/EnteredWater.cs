/*
 * Lets a stream of water switch between something to pass through and a solid pillar. AddTo puts a
 * trigger box and this component on the marker, while the stream is a separate object that only
 * changes its look. Stun passes on a freeze alone; Freeze then sets the frozen state, waits for
 * the time that the current difficulty gives, and undoes it.
 */
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>Falling water. Frost makes a pillar of it, until that melts.</summary>
/// <param name="stream">What is seen of it.</param>
public sealed class EnteredWater(SceneObject stream) : Component, IFreezable
{
    private const float Frost = 0.9f;

    private DifficultyDataHolder _difficulty = null!;
    private IAudioSystem _audioSystem = null!;

    public bool IsFrozen { get; private set; }

    /// <param name="volume">An empty marker as wide and high as the water.</param>
    public static void AddTo(SceneObject stream, SceneObject volume)
    {
        // Set requires a collider on the same object, so the box has to come along with the
        // component.
        volume.Add(new BoxCollider { IsTrigger = true });
        volume.Add(new EnteredWater(stream));
    }

    [Inject]
    public void SetBindings(DifficultyDataHolder difficulty, IAudioSystem audioSystem) => (_difficulty, _audioSystem) = (difficulty, audioSystem);

    public void Stun(StunType type)
    {
        if (type == StunType.Freeze)
        {
            Freeze();
        }
    }

    /// <summary>
    /// False means that it was frozen already; the running wait is then neither restarted nor made
    /// longer.
    /// </summary>
    public bool Freeze()
    {
        if (IsFrozen)
        {
            return false;
        }

        _audioSystem.PlaySound3DAtTransform(Clips.MechanicFreezeEffect, Object);
        Run(async stop =>
        {
            Set(isFrozen: true);
            await Runtime.Waits.Seconds(_difficulty.GetCurrentDifficultySettings.waterFreezeDuration, stop);
            Set(isFrozen: false);
        });
        return true;
    }

    private void Set(bool isFrozen)
    {
        // Flag, frost and collider change together here, so that what is seen matches what blocks
        // the way.
        IsFrozen = isFrozen;
        stream.Look().Frost = isFrozen ? Frost : 0;
        Object.Require<Collider>().IsTrigger = !isFrozen;
    }
}
