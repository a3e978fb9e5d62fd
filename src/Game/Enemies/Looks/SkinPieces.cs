using Engine;
using Engine.Animation;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>Costumes that do something: lights that take turns, and things that go from the belt to the hand and back.</summary>
public static class SkinPieces
{
    /// <summary>Finds out by its pieces what a costume can do.</summary>
    public static void AddTo(SceneObject body)
    {
        if (body.Find("BulbsBlue") is not null)
        {
            body.Add(new GarlandaSkin());
        }

        if (body.Find("Lantern1") is not null)
        {
            body.Add(new AyakashiSkin());
        }

        if (body.Find("PistolOnBelt") is { } belt)
        {
            body.Add(new CharacterSkinWithItem(belt, body.Find("PistolInHand")!) { Sparks = SkinSparks.Powder });
        }

        if (body.Find("SwordOnBack") is { } back)
        {
            body.Add(new CharacterSkinWithItem(back, body.Find("SwordInHand")!));
        }
    }
}

/// <summary>Three sets of bulbs, one lit at a time.</summary>
public sealed class GarlandaSkin : Component
{
    private const float DelayToChangeColor = 1;

    private static readonly (string Bulbs, Color Light)[] _sets =
        [("BulbsBlue", Color.Hex("#3f7bff")), ("BulbsGreen", Color.Hex("#3fe06a")), ("BulbsRed", Color.Hex("#ff4a3a")), ("BulbsGreen", Color.Hex("#3fe06a"))];

    protected override void OnStart() => Run(async stop =>
    {
        // Dark, blue, green, red, green, and dark again.
        for (var turn = 0; ; turn = (turn + 1) % (_sets.Length + 1))
        {
            var lit = turn == 0 ? "" : _sets[turn - 1].Bulbs;
            foreach (var (bulbs, light) in _sets)
            {
                Object.Find(bulbs)!.Look().Shine = bulbs == lit ? light : Color.Black;
            }

            await Runtime.Waits.Seconds(DelayToChangeColor, stop);
        }
    });
}

/// <summary>Lanterns that flare up one by one, whichever likes.</summary>
public sealed class AyakashiSkin : Component, IFrame
{
    private const float DelayToEnableRandomLightBombEffect = 2.5f;
    private const float FlareSeconds = 1.2f;

    private static readonly Color _glow = Color.Hex("#ffb04a");

    private readonly List<Look> _lanterns = [];
    private int _lit = -1;
    private float _flare;

    public void Frame(float seconds)
    {
        _flare = MathF.Max(0, _flare - (seconds / FlareSeconds));
        for (var i = 0; i < _lanterns.Count; i++)
        {
            var strength = 0.25f + (i == _lit ? 0.9f * _flare : 0);
            _lanterns[i].Shine = new Color(_glow.R * strength, _glow.G * strength, _glow.B * strength);
        }
    }

    protected override void OnStart()
    {
        for (var i = 1; Object.Find($"Lantern{i}") is { } lantern; i++)
        {
            _lanterns.Add(lantern.Look());
        }

        Run(async stop =>
        {
            while (true)
            {
                await Runtime.Waits.Seconds(DelayToEnableRandomLightBombEffect, stop);
                (_lit, _flare) = (Runtime.Random.Next(_lanterns.Count), 1);
            }
        });
    }
}

/// <summary>Has something at rest that he takes in his hand now and then while he idles; whatever else he does, it is put away.</summary>
public sealed class CharacterSkinWithItem(SceneObject atRest, SceneObject inHand) : Component, IFrame
{
    private const float ShowSeconds = 2.6f;
    private const float RestSeconds = 4;

    private Animator _animator = null!;
    private Particles? _sparks;
    private float _time;

    /// <summary>What the thing gives off when it is shown; null for nothing.</summary>
    public ParticleStyle? Sparks { get; init; }

    public bool IsAdditionalItemActive { get; private set; }

    public void ShowAdditionalItem() => Hold(true);

    public void HideAdditionalItem() => Hold(false);

    public void Frame(float seconds)
    {
        if (_animator.GetNextState() is not null || (_animator.GetState().Name is not "Idle" && _animator.GetFloat("Speed") > 0.05f))
        {
            _time = 0;
            if (IsAdditionalItemActive)
            {
                HideAdditionalItem();
            }

            return;
        }

        _time += seconds;
        if (IsAdditionalItemActive ? _time > ShowSeconds : _time > RestSeconds)
        {
            _time = 0;
            Hold(!IsAdditionalItemActive);
        }
    }

    protected override void OnStart()
    {
        _animator = Object.Require<Animator>();
        _sparks = Sparks is null ? null : inHand.Add(new Particles(Sparks) { PlayOnEnable = false });
        HideAdditionalItem();
    }

    private void Hold(bool isHeld)
    {
        IsAdditionalItemActive = isHeld;
        (atRest.Active, inHand.Active) = (!isHeld, isHeld);
        if (isHeld)
        {
            _sparks?.Play();
        }
    }
}

internal static class SkinSparks
{
    /// <summary>A bang without a ball.</summary>
    public static readonly ParticleStyle Powder = new()
    {
        Burst = 22, Duration = 0.1f, Life = new(0.3f, 0.9f), Speed = new(0.6f, 2.4f), Spread = 30, Size = new(0.05f, 0.16f),
        Start = Color.Hex("#fff2d8"), End = Color.Hex("#8d8a92").WithAlpha(0),
    };
}
