namespace Engine.Tweens;

/// <summary>Follows goals that move: quickly while they are far, slowly when near, and alike at every frame rate.</summary>
public static class Glide
{
    /// <param name="haste">How often in a second it covers about two thirds of what is left.</param>
    /// <param name="end">From this close on it is there.</param>
    /// <returns>The value at the end of the frame.</returns>
    public static float Towards(float value, float goal, float haste, float seconds, float end = 0) =>
        MathF.Abs(goal - value) < end ? goal : value + ((goal - value) * (1 - MathF.Exp(-haste * seconds)));
}
