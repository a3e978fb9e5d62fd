using Engine;

namespace GoldenApples.Enemies;

/// <summary>What an enemy's body is asked to show.</summary>
public enum AnimState
{
    Idle = 0,
    Walk = 1,
    Run = 2,
    JumpForward = 3,
    Stun = 4,
    Shock = 5,
    Catch = 6,
    Fire = 7,
    Angry = 8,
    Attack1 = 9,
    Attack1End = 10,
    Attack2 = 11,
    Attack2End = 12,
    Attack3 = 13,
    JumpIntoPool = 15,
    JumpFromPool = 16,
    Swim = 17,

    /// <summary>Goes and looks into every corner on the way.</summary>
    Search = 18,
}

/// <summary>A character's body: what it looks like and how it moves.</summary>
public interface ICharacterSkin : IMoodSkin
{
    void SetAnimation(AnimState state);

    /// <summary>Whether this clip hasn't played through once; with loops allowed, also later.</summary>
    bool IsStatePlaying(string clip, bool isLoopAllowed);
}

/// <summary>As much of a body as it takes to show how somebody feels, man or beast.</summary>
public interface IMoodSkin
{
    /// <summary>Plays any of the clips that all of his kind share.</summary>
    /// <returns>Its length in seconds.</returns>
    float Play(string clip, float fade = 0.2f);

    /// <summary>Turns the head to something, as far as a neck allows; null looks ahead again.</summary>
    void LookAt(SceneObject? target);

    /// <summary>Thaws, and goes on moving.</summary>
    void SetBaseTexture();

    /// <summary>Frozen stiff.</summary>
    void SetFreezeTexture();
}
