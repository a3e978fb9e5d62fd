using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>What a loose thing is made of: how it knocks, bounces, slides and swims.</summary>
/// <param name="Knock">The sound it makes when it hits something.</param>
/// <param name="Draught">The share of it that lies under water; above 1 it sinks.</param>
internal sealed record Matter(string Knock, float Draught, float Bounce = 0.1f, float Friction = 0.6f)
{
    // What rolls or tumbles comes to rest after a few metres.
    private const float Rolling = 2.5f;

    private static readonly Matter Wood = new("KnockWood", 0.55f);
    private static readonly Matter Carton = new("KnockCarton", 0.4f, 0.05f, 0.8f);
    private static readonly Matter Cloth = new("KnockBall", 0.85f, 0.1f, 0.9f);
    private static readonly Matter Rubber = new("KnockBall", 0.25f, 0.65f, 0.9f);
    private static readonly Matter Fruit = new("KnockBall", 0.75f, 0.25f, 0.8f);
    private static readonly Matter Glass = new("KnockGlass", 1.6f, 0.2f);
    private static readonly Matter Bottle = new("KnockGlass", 0.6f, 0.2f);
    private static readonly Matter Metal = new("KnockMetal", 2.5f, 0.15f);

    // By how their names end; the rest is of wood.
    private static readonly (string Name, Matter Matter)[] Things =
    [
        ("SkinBox", Carton), ("FireworksBox", Carton), ("Book", Carton), ("Card", Carton), ("Puzzle", Carton), ("Parcel", Carton),
        ("Ball", Rubber), ("Balloon", Rubber), ("SwimRing", Rubber), ("Teddy", Cloth), ("Boot", Cloth), ("PaperRoll", Cloth),
        ("Apple", Fruit), ("Pumpkin", Fruit), ("HeadScarecrow", Fruit), ("Dung", Fruit),
        ("Bottle", Bottle), ("Potion", Bottle), ("FlaskOfOil", Bottle), ("Purge", Bottle),
        ("Cup", Glass), ("Vase", Glass), ("Plate", Glass), ("Lamp", Glass), ("Crystal", Glass), ("Brick", Glass with { Knock = "KnockWood" }),
        ("Can", Metal), ("Pan", Metal), ("Wrench", Metal), ("Key", Metal), ("Battery", Metal), ("Radio", Metal), ("Nippers", Metal),
        ("Saw", Metal), ("Shovel", Metal), ("CrowBar", Metal), ("Gun", Metal), ("Blaster", Metal), ("Shocker", Metal), ("Bucket", Metal),
        ("BucketOfWater", Metal), ("Trap", Metal), ("Cell", Metal), ("Valve", Metal), ("Clock", Metal), ("Lighter", Metal),
        ("Phone", Metal), ("Ring", Metal), ("Disk", Metal),
    ];

    public static Matter Of(string name)
    {
        // A box is of cardboard; those that stand about in numbers are crates.
        if (name == "Box")
        {
            return Carton;
        }

        name = name.TrimEnd('1', '2', '3', '4', '5', '6', '7', '8', '9', '0');
        return Array.Find(Things, t => name.EndsWith(t.Name, StringComparison.Ordinal)).Matter ?? Wood;
    }

    public void GiveTo(Body body)
    {
        body.AngularDrag = Rolling;
        foreach (var collider in body.Object.GetAllBelow<Collider>())
        {
            (collider.Bounce, collider.Friction) = (Bounce, Friction);
        }
    }
}
