using Engine;
using Engine.Animation;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>Costumes that do something: lights that take turns, and things that go from the belt to the hand and back.</summary>
public static class SkinPieces
{
    private const string PistolInHand = nameof(PistolInHand);
    private const string SwordInHand = nameof(SwordInHand);

    /// <summary>For a body that only acts, and needs its hands for that.</summary>
    public static void PutAway(SceneObject body)
    {
        body.Find(PistolInHand)?.Active = false;
        body.Find(SwordInHand)?.Active = false;
    }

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
            body.Add(new CharacterSkinWithItem(belt, body.Find(PistolInHand)!) { Sparks = SkinSparks.Powder });
        }

        if (body.Find("SwordOnBack") is { } back)
        {
            body.Add(new CharacterSkinWithItem(back, body.Find(SwordInHand)!));
        }
    }
}

/// <summary>A piece that gives light. In all else it looks like the body: frozen, grey or see-through.</summary>
internal sealed class LightPiece(SceneObject piece)
{
    private readonly Look _look = piece.Look();

    public void Shine(Color light)
    {
        _look.Shine = light;
        if (piece.Parent!.GetInParents<Look>() is { } body)
        {
            (_look.Tint, _look.Opacity, _look.Saturation, _look.Frost, _look.Hologram) = (body.Tint, body.Opacity, body.Saturation, body.Frost, body.Hologram);
        }
    }
}

/// <summary>Three sets of bulbs, one lit at a time.</summary>
public sealed class GarlandaSkin : Component, IFrame
{
    private const float DelayToChangeColor = 1;

    private static readonly (string Bulbs, Color Light)[] _sets = [("BulbsBlue", Color.Hex("#3f7bff")), ("BulbsGreen", Color.Hex("#3fe06a")), ("BulbsRed", Color.Hex("#ff4a3a"))];

    // Dark, blue, green, red, green, and dark again.
    private static readonly int[] _turns = [-1, 0, 1, 2, 1];

    private LightPiece[] _bulbs = [];
    private float _time;

    public void Frame(float seconds)
    {
        _time += seconds;
        var lit = _turns[(int)(_time / DelayToChangeColor) % _turns.Length];
        for (var i = 0; i < _bulbs.Length; i++)
        {
            _bulbs[i].Shine(i == lit ? _sets[i].Light : Color.Black);
        }
    }

    protected override void OnStart() => _bulbs = [.. _sets.Select(set => new LightPiece(Object.Find(set.Bulbs)!))];
}

/// <summary>Has something at rest that he takes in his hand now and then while he idles; whatever else he does, it is put away.</summary>
public sealed class CharacterSkinWithItem(SceneObject atRest, SceneObject inHand) : Component, IFrame
{
    private const float ShowSeconds = 2.6f;
    private const float RestSeconds = 4;

    // On his rounds he idles for four seconds at a time.
    private const float FirstRestSeconds = 1;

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
        if (_animator.GetNextState() is not null || _animator.GetState().Name is not "Idle")
        {
            _time = RestSeconds - FirstRestSeconds;
            if (IsAdditionalItemActive)
            {
                HideAdditionalItem();
            }

            return;
        }

        // Who is frozen stiff stays as he is.
        _time += seconds * _animator.Speed;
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
