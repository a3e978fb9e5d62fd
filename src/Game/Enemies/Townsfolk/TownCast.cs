/*
 * Lists the townsfolk as plain data, each with a name, a model, an angry voice and an idle clip of
 * their own.
 */
namespace GoldenApples.Enemies;

/// <summary>The people of the town.</summary>
public static class TownCast
{
    public static readonly NpcCharacter MrCao = new("MrCao", "models/characters/MrCao.glb", "MrCaoAngry") { IdleClip = "IdleMrCao" };
    public static readonly NpcCharacter Mery = new("Mery", "models/characters/Mery.glb", "MaryAngry") { IdleClip = "IdleMery" };
    public static readonly NpcCharacter Piter = new("Piter", "models/characters/Piter.glb", "PiterAngry") { IdleClip = "IdlePiter" };
    public static readonly NpcCharacter Agata = new("Agata", "models/characters/Agata.glb", "AgathaAngry") { IdleClip = "IdleAgata" };
    public static readonly NpcCharacter Brancy = new("Brancy", "models/characters/Brancy.glb", "BrancyAngry") { IdleClip = "IdleBrancy" };

    /// <summary>
    /// Has to stay below the five fields: static initializers run in the order of the text, and
    /// above them it would collect nulls.
    /// </summary>
    public static readonly IReadOnlyList<NpcCharacter> All = [MrCao, Mery, Piter, Agata, Brancy];
}
