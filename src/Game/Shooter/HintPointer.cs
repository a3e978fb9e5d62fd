using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Scenes;

namespace GoldenApples.Shooter;

/// <summary>An arrow that hops above somebody's head, for whoever looks for him from afar.</summary>
public sealed class HintPointer : Component, IOffStage, IFrame
{
    private const float Height = 2.85f;
    private const float Hop = 0.16f;
    private const float Size = 3.4f;

    private float _time;

    public static void AddTo(SceneObject somebody)
    {
        var pointer = somebody.Scene.PlaceModel("models/props/HelpArrow.glb", somebody, nameof(HintPointer)).Root;
        pointer.LocalScale = new Vector3(Size);
        // The arrow's own green would be lost before trees.
        (pointer.Look().Tint, pointer.Look().Shine) = (new Color(1, 0.3f, 0.3f), new Color(0.6f, 0.14f, 0));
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
