/*
 * Shows a skin and its neighbours on a drum of four stands, with models lent by a shared pool.
 * ScrollSkinsDrum only queues a step; one Turn routine plays the queue to its end, and the next
 * step after that starts it again. A step moves the stands first, then sets them exactly in their
 * slots and dresses them, so it ends the same with or without animation. Frame must be called for
 * the front model to spin, and PushSkins stops the routines before it returns the models.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;

namespace GoldenApples.Skins;

/// <summary>
/// Three models on a turning drum, and a fourth behind that is seen only while it turns. Steps asked for while it turns
/// wait, and the more of them, the faster it goes.
/// </summary>
public sealed class SkinsCatalogVisualizer(Scene scene, SkinsPool pool, Tweener tweens, SceneObject root)
{
    private const float DrumAnimSpeed = 0.8f;
    private const float SpinSpeed = 85;

    // He moves in colour first; then the player sees that he doesn't own this one.
    private const float ColourSeconds = 1.5f;
    private const float FadeSeconds = 2;

    // Right, front, left and back.
    private static readonly (Vector3 Place, float Size)[] _slots =
    [
        (new(1.85f, 0, -1), 0.82f), (Vector3.Zero, 1), (new(-1.85f, 0, -1), 0.82f), (new(0, 0, -2.7f), 0.6f),
    ];

    private readonly Queue<Step> _steps = [];
    /// <summary>
    /// The order is the drum: indexes 0 to 3 match _slots, and turning means moving a stand within
    /// the list.
    /// </summary>
    private readonly List<Stand> _stands = [.. _slots.Select((_, i) => new Stand(root.CreateChild($"Stand{i}")))];
    private Routine? _turning;
    private Routine? _locked;
    private float _spin;

    /// <param name="isRightScroll">The one on the left comes to the front.</param>
    public void ScrollSkinsDrum(Skin middle, Skin left, Skin right, Skin back, bool isRightScroll, bool noAnim)
    {
        _steps.Enqueue(new Step([right, middle, left, back], isRightScroll, noAnim));
        if (_turning is not { IsDone: false })
        {
            _turning = scene.Run(Turn);
        }
    }

    /// <summary>Turns the front model while a button is held: 1 or -1, and 0 to stop.</summary>
    public void Spin(float direction) => _spin = direction;

    public void Frame(float seconds)
    {
        // The list is reordered as a turn begins, so by then this is the model coming to the
        // front.
        if (_spin != 0 && _stands[1].Model is { } front)
        {
            front.Holder.LocalRotation *= Engine.Turn.Yaw(SpinSpeed * _spin * seconds);
        }
    }

    /// <summary>Gives all models back.</summary>
    public void PushSkins()
    {
        _turning?.Stop();
        _locked?.Stop();
        _steps.Clear();
        _spin = 0;
        foreach (var stand in _stands)
        {
            tweens.KillAllOf(stand.Place);
            pool.Push(stand.Model);
            // Forgotten here, or a second call would put the same model into the pool twice.
            stand.Model = null;
        }
    }

    private async Task Turn(CancellationToken stop)
    {
        while (_steps.TryPeek(out var step))
        {
            if (!step.NoAnim)
            {
                // The step being played is still in the queue: alone it takes 0.8 / 2 = 0.4 s,
                // with two more waiting 0.8 / 4 = 0.2 s. A step that comes later speeds up only
                // those after this one.
                var seconds = DrumAnimSpeed / (_steps.Count + 1);
                // The back stand comes into view next, so it gets the new left or right skin
                // before it moves.
                Dress(_stands[3], step.Skins[step.IsRightScroll ? 2 : 0], isFront: false);
                _stands[3].Place.Active = true;
                if (step.IsRightScroll)
                {
                    // Front goes right, left to the front, back to the left.
                    _stands.Add(_stands[0]);
                    _stands.RemoveAt(0);
                }
                else
                {
                    // The back goes right, right to the front, front to the left, and left to the
                    // back.
                    _stands.Insert(0, _stands[3]);
                    _stands.RemoveAt(4);
                }

                for (var i = 0; i < _stands.Count; i++)
                {
                    _ = tweens.MoveLocal(_stands[i].Place, _slots[i].Place, seconds).Ease(Ease.InOutSine).RealTime();
                    _ = tweens.Scale(_stands[i].Place, new Vector3(_slots[i].Size), seconds).RealTime();
                }

                await scene.Runtime.Waits.RealSeconds(seconds, stop);
            }

            for (var i = 0; i < _stands.Count; i++)
            {
                (_stands[i].Place.LocalPosition, _stands[i].Place.LocalScale) = (_slots[i].Place, new Vector3(_slots[i].Size));
                Dress(_stands[i], step.Skins[i], isFront: i == 1);
            }

            _stands[3].Place.Active = false;
            _steps.Dequeue();
        }
    }

    private void Dress(Stand stand, Skin skin, bool isFront)
    {
        // A stand that already shows the skin keeps its model; an empty one compares as null and
        // takes one from the pool.
        if (stand.Model?.CurrSkin != skin)
        {
            pool.Push(stand.Model);
            stand.Model = pool.Pop(skin, stand.Place);
        }

        var model = stand.Model!;
        model.Holder.LocalRotation = Quaternion.Identity;
        model.Body.Play(skin.ShopClip, isFront ? 0.2f : 0);
        model.Body.AnimatorController.Speed = isFront ? 1 : 0;
        model.Look.Saturation = skin.IsUnlocked() || isFront ? 1 : 0;
        if (isFront)
        {
            // The fade of the last front model must end here, or it would go on greying a model
            // that has moved aside or gone to the pool.
            _locked?.Stop();
            _locked = skin.IsUnlocked() ? null : scene.Run(stop => LockedSkinAnimation(model, stop));
        }
    }

    private async Task LockedSkinAnimation(SkinModel model, CancellationToken stop)
    {
        await scene.Runtime.Waits.RealSeconds(ColourSeconds, stop);
        model.Body.AnimatorController.Speed = 0;
        for (var time = 0f; time < FadeSeconds; time += scene.Runtime.Clock.RealFrameSeconds)
        {
            // After one second this is 0.5; the loop ends short of 0, which is set below.
            model.Look.Saturation = 1 - (time / FadeSeconds);
            await scene.Runtime.Waits.NextFrame(stop);
        }

        model.Look.Saturation = 0;
    }

    private sealed record Step(Skin[] Skins, bool IsRightScroll, bool NoAnim);

    private sealed class Stand(SceneObject place)
    {
        public SceneObject Place => place;

        public SkinModel? Model { get; set; }
    }
}
