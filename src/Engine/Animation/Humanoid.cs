namespace Engine.Animation;

/// <summary>The names that all people's bones share.</summary>
public static class Humanoid
{
    public const string Hips = "Hips";
    public const string Spine = "Spine";
    public const string Chest = "Chest";
    public const string UpperChest = "UpperChest";
    public const string Neck = "Neck";
    public const string Head = "Head";
    public const string LeftHand = "LeftHand";
    public const string RightHand = "RightHand";
    public const string LeftFoot = "LeftFoot";
    public const string RightFoot = "RightFoot";

    /// <summary>The fifteen finger bones of a hand, thumb first, from palm to tip.</summary>
    public static IReadOnlyList<string> Fingers(bool left) =>
    [
        .. from finger in (string[])["Thumb", "Index", "Middle", "Ring", "Little"]
           from segment in (string[])["Proximal", "Intermediate", "Distal"]
           select (left ? "Left" : "Right") + finger + segment,
    ];
}
