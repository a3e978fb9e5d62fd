using Engine;
using Engine.Audio;
using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>Makes a thing heard when it hits something, by what it is made of.</summary>
public sealed class Knocking : Component, IContactEnter
{
    private const float Softest = 0.9f;
    private const float Loudest = 7;
    private const float Pause = 0.08f;

    private static readonly (string Name, string Sound)[] Materials =
    [
        ("Book", "KnockCarton"), ("PaperRoll", "KnockCarton"), ("Ball", "KnockBall"), ("Apple", "KnockBall"),
        ("Pumpkin", "KnockBall"), ("Teddy", "KnockBall"), ("Boot", "KnockBall"), ("Bottle", "KnockGlass"), ("Cup", "KnockGlass"),
        ("Vase", "KnockGlass"), ("Plate", "KnockGlass"), ("Lamp", "KnockGlass"), ("Can", "KnockMetal"), ("Pan", "KnockMetal"),
        ("Wrench", "KnockMetal"), ("Key", "KnockMetal"), ("Battery", "KnockMetal"), ("Radio", "KnockMetal"),
    ];

    private string _sound = "";
    private double _quietUntil;

    public void ContactEnter(in Contact contact)
    {
        if (contact.Speed > Softest && Runtime.Clock.Game >= _quietUntil)
        {
            _quietUntil = Runtime.Clock.Game + Pause;
            Runtime.Find<Speakers>()?.Play(_sound, contact.Point, Math.Clamp(contact.Speed / Loudest, 0.15f, 1));
        }
    }

    protected override void OnCreate()
    {
        // A box is of cardboard; those that stand about in numbers are crates.
        _sound = Object.Name == "Box" ? "KnockCarton" : "KnockWood";
        foreach (var (name, sound) in Materials)
        {
            if (Object.Name.StartsWith(name, StringComparison.Ordinal))
            {
                _sound = sound;
            }
        }

        // What falls into place while the level opens is no accident.
        _quietUntil = Runtime.Clock.Game + 1;
    }
}
