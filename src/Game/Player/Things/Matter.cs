using Engine.Models;
using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>What a loose thing is made of: how it knocks, bounces, slides and swims.</summary>
/// <param name="Knock">The sound it makes when it hits something.</param>
/// <param name="Draught">The share of it that lies under water; above 1 it sinks.</param>
internal sealed record Matter(string Knock, float Draught, float Bounce = 0.1f, float Friction = 0.6f)
{
    // What rolls or tumbles comes to rest after a few metres.
    private const float Rolling = 2.5f;

    // By the word "matter" on the model.
    private static readonly Dictionary<string, Matter> Kinds = new()
    {
        ["Wood"] = new("KnockWood", 0.55f),
        ["Carton"] = new("KnockCarton", 0.4f, 0.05f, 0.8f),
        ["Cloth"] = new("KnockBall", 0.85f, 0.1f, 0.9f),
        ["Rubber"] = new("KnockBall", 0.25f, 0.65f, 0.9f),
        ["Fruit"] = new("KnockBall", 0.75f, 0.25f, 0.8f),
        ["Glass"] = new("KnockGlass", 1.6f, 0.2f),
        ["Stone"] = new("KnockWood", 1.6f, 0.2f),
        ["Bottle"] = new("KnockGlass", 0.6f, 0.2f),
        ["Metal"] = new("KnockMetal", 2.5f, 0.15f),
    };

    public static Matter Of(ModelNode model) => Kinds[model.Text("matter", "Wood")];

    public void GiveTo(Body body)
    {
        body.AngularDrag = Rolling;
        foreach (var collider in body.Object.GetAllBelow<Collider>())
        {
            (collider.Bounce, collider.Friction) = (Bounce, Friction);
        }
    }
}
