using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>A name over somebody's head. It can be read from nearby only, and shrinks away behind whoever leaves.</summary>
public sealed class BillboardTextView(string term) : Component, IFrame
{
    private const float ActivationDistance = 9;
    private const float FullyShowed = 0.9f;

    private SceneObject _board = null!;

    /// <summary>In metres over the feet.</summary>
    public float Above { get; set; } = 2.25f;

    /// <summary>It can be read from however far.</summary>
    public bool IsFilmed { get; init; }

    /// <summary>Its size at a distance, 0 to 1.</summary>
    public static float SizeAt(float metres) => metres > ActivationDistance
        ? 0
        : Math.Clamp((ActivationDistance - metres) / (ActivationDistance * (1 - FullyShowed)), 0.1f, 1);

    public void Frame(float seconds)
    {
        if (Runtime.Single<Stage>().MainCamera is not { } viewer)
        {
            return;
        }

        _board.Position = Object.Position + new Vector3(0, Above, 0);
        var size = IsFilmed ? 1 : SizeAt(Vector3.Distance(viewer.Object.Position, _board.Position));
        _board.Active = size > 0;
        _board.LocalScale = new Vector3(size);
    }

    protected override void OnCreate()
    {
        _board = Object.Scene.Create("Name", Object);
        _board.Add(new Board(400, 70) { UnitSize = 0.0035f, FacesViewer = true }).Canvas.Children.Add(
            new LoudText { Anchor = Anchor.Center, Term = term, Size = 44 });
    }
}
