using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;

namespace GoldenApples.World;

/// <summary>A globe to spin. It pays with a free skin box, until that has been opened.</summary>
public sealed class SecretGlobe : HouseThing
{
    private Preferences _preferences = null!;

    /// <summary>The free box is due.</summary>
    public event Action? OnFreeSkinbox;

    [Inject]
    public void InstallBindings(Preferences preferences) => _preferences = preferences;

    protected override void Use()
    {
        _preferences.Set("SecretQuest", 1);
        Runtime.Find<Tweener>()!.TurnBy(Object, new Vector3(0, 1080, 0), 3).Ease(Ease.OutQuart);
        Say("GLOBUS_TEXT");
        if (_preferences.GetInt(Const.FREE_SKINBOX, 1) != 0)
        {
            OnFreeSkinbox?.Invoke();
        }
    }
}
