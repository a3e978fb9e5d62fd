namespace GoldenApples.Enemies;

/// <summary>What whoever caught the player tells the offer to go on, <see cref="Common.WindowType.PopupReborn"/>.</summary>
public sealed record RebornOpenData
{
    /// <summary>Called first of all, when the offer opens.</summary>
    public Action? OnOpenAdditional { get; init; }

    /// <summary>Called in place of the restart, when the player declines or waits too long.</summary>
    public Action? OnTimeOutReplaceBase { get; init; }

    /// <summary>The player declines or has waited too long; called before whatever follows.</summary>
    public Action? OnDeclined { get; init; }

    /// <summary>The player goes on; called before he is let go.</summary>
    public Action? OnTimeOutCanceledAdditional { get; init; }

    /// <summary>Who caught him: the picture turns to his face first.</summary>
    public Engine.SceneObject? Catcher { get; init; }
}
