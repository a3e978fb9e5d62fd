using Engine;
using GoldenApples.Controls;

namespace GoldenApples.World;

/// <summary>A cake that wears candles, until somebody has a better idea.</summary>
public sealed class BirthdayCake(SceneObject candles, SceneObject firecrackers) : Usable
{
    public void ReplaceCandlesWithFirecrackers() => Show(isLoaded: true);

    protected override void OnEnable() => Show(isLoaded: false);

    private void Show(bool isLoaded) => (candles.Active, firecrackers.Active) = (!isLoaded, isLoaded);
}
