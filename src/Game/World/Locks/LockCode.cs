using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>A lock with a keypad. Its four digits are new at every visit, and stand written somewhere in the level.</summary>
/// <param name="codeText">Where its own little screen is.</param>
/// <param name="levelCodeView">Where the code can be read.</param>
/// <param name="isPhone">That is the screen of a phone, not a wall.</param>
public sealed class LockCode(int index, string description, SceneObject codeText, SceneObject levelCodeView, bool isPhone = true)
    : LockBase(index, description)
{
    private readonly int[] _code = new int[4];
    private readonly Label _codeText = ScreenText("CODE", 62);

    /// <summary>The entry was wrong.</summary>
    public Signal onIncorrectCode { get; set; } = new();

    /// <summary>The entry was right, and the lock opens.</summary>
    public Signal OnCorrectCode { get; set; } = new();

    public IReadOnlyList<int> Code => _code;

    /// <summary>The digits typed so far.</summary>
    public List<int> EnteredCode { get; } = [];

    protected override void Use()
    {
        Report(EventId.ActiveEntity);
        if (IsLocked)
        {
            OpenWindow(WindowType.PopupCodeLock, this);
        }
    }

    public override void UpdateHud() => InputSystem.SpecialButtonState = SpecialButtonStates.UseKey;

    public void Clear() => EnteredCode.Clear();

    /// <summary>Shows a word or digits on the lock itself.</summary>
    public void DisplayText(string text) => _codeText.Text = text;

    /// <summary>Opens the lock if the right digits were typed.</summary>
    public void EnterCode()
    {
        if (EnteredCode.SequenceEqual(_code))
        {
            AudioSystem.PlaySound(Clips.CodeLockCorrectSound);
            AchievementEvent.Publish(AchievementKeys.CodeLockOpened, false);
            OnCorrectCode.Invoke();
            Unlock();
            return;
        }

        Clear();
        AudioSystem.PlaySound(Clips.CodeLockIncorrectSound);
        onIncorrectCode.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        for (var i = 0; i < _code.Length; i++)
        {
            _code[i] = Runtime.Random.Next(10);
        }

        ShowOn(codeText, _codeText, 0.25f, 0.09f);
        if (isPhone)
        {
            ShowOn(levelCodeView, ScreenText(string.Concat(_code), 38), 0.11f, 0.06f);
        }
        else
        {
            var scribble = ScreenText(string.Concat(_code), 330);
            (scribble.Color, scribble.Angle) = (Color.Hex("#f4e9c8"), -4);
            ShowOn(levelCodeView, scribble, 1.2f, 0.45f);
        }
    }

    protected override void Open()
    {
    }

    protected override void ReportSuccess()
    {
        base.ReportSuccess();
        Report(EventId.ActiveEntitySucces, Door?.Object.Name);
    }

    protected override async Task ComeOff(CancellationToken cancel)
    {
        for (var blink = 0; blink < 6; blink++)
        {
            Object.Look().Shine = blink % 2 == 0 ? Color.Hex("#1f8a30") : Color.Black;
            await Runtime.Waits.Seconds(0.12f, cancel);
        }

        Sound(Clips.Lock);
        Object.Drop(Object.Forward * 0.6f);
        await Runtime.Waits.Seconds(0.8f, cancel);
    }

    /// <summary>Dark on a lit screen.</summary>
    private static Label ScreenText(string text, float size) => new()
    {
        Text = text, Anchor = Anchor.Center, Size = size, Font = LoudText.Face, Color = Color.Hex("#0b2a1c"), Wraps = false,
    };

    /// <summary>Writes in the world, as large as fits the place.</summary>
    private static void ShowOn(SceneObject place, Label text, float width, float height)
    {
        const float unit = 0.001f;
        var board = place.Add(new Board(width / unit, height / unit) { UnitSize = unit });
        board.Canvas.Children.Add(text);
    }
}
