using System.Numerics;
using Engine;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

internal static class HitNews
{
    // From the player's home it is farther than this to everywhere on the neighbour's ground.
    private const float Reach = 20;

    /// <summary>Tells the player how long somebody is out of action, if he is near enough to make anything of it.</summary>
    public static void Announce(this IWindowHandler windows, SceneObject victim, Localization texts, string term, float seconds)
    {
        if (PlayerControllerNew.Instance is { } player && Vector3.Distance(player.Object.Position, victim.Position) < Reach)
        {
            windows.OpenWindow(WindowType.PopupText, texts.Find(term, (int)MathF.Round(seconds)));
        }
    }
}
