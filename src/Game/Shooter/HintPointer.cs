using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Scenes;

namespace GoldenApples.Shooter;

/// <summary>An arrow that hops above somebody's head, for whoever looks for him from afar.</summary>
public sealed class HintPointer : Component, IOffStage, IFrame
{
    private const float Height = 2.75f;
    private const float Hop = 0.16f;
    private const float Size = 2.6f;

    private float _time;

    public static void AddTo(SceneObject somebody)
    {
        var pointer = somebody.Scene.PlaceModel("models/props/HelpArrow.glb", somebody, nameof(HintPointer)).Root;
        pointer.LocalScale = new Vector3(Size);
        pointer.Look().Shine = new Color(0.2f, 0.35f, 0.08f);
        foreach (var view in pointer.GetAllBelow<MeshView>())
        {
            view.ThrowsShadow = false;
        }

        pointer.Add(new HintPointer());
    }

    public void Frame(float seconds)
    {
        _time += seconds;
        Object.LocalPosition = new Vector3(0, Height + (MathF.Abs(MathF.Sin(_time * 3.4f)) * Hop), 0);
        // The arrow's own tip looks ahead.
        Object.LocalRotation = Turn.Yaw(_time * 80 % 360) * Turn.Euler(90, 0, 0);
    }
}
