/*
 * Gives the cheat panel its pages and sees that one is shown at a time. Pages derive from the base
 * class, which starts them hidden and offers helpers for rows, choices and buttons. The tab
 * controller adds a page and its button to the given roots and remembers the current page, so that
 * it can hide it before showing the next.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>One of several pages in one place.</summary>
public interface ITab
{
    void Show();

    void Hide();
}

/// <summary>A page of the cheat panel: rows of controls.</summary>
public abstract class TabView : Stack, ITab
{
    protected TabView() => (Anchor, Gap, Across, Visible) = (Anchor.Top, 22, Across.Center, false);

    public virtual void Show() => Visible = true;

    public virtual void Hide() => Visible = false;

    /// <summary>
    /// The label's fixed width makes the controls of different rows begin at the same distance from
    /// it.
    /// </summary>
    protected static Stack Row(string label, params IEnumerable<Element> controls) => new()
    {
        Along = Along.Right, Gap = 20, Children = { new BodyText { Text = label, Width = 260 }, controls },
    };

    protected static Choice Choices(string name, IEnumerable<string> options) => new() { Name = name, Width = 900, Options = [.. options] };

    protected static BlockButton Do(string name, Action act) => new() { Name = name, Text = name, Height = 84, Label = { Size = 32 }, Clicked = act };

    /// <summary>Guards against a second click.</summary>
    /// <param name="duration">In seconds of game time.</param>
    protected static void DisableButton(Scene scene, Button button, float duration)
    {
        button.Interactable = false;
        // The wait runs in the scene's own task, so this method returns at once with the button
        // already disabled.
        scene.Run(async stop =>
        {
            await scene.Runtime.Waits.Seconds(duration, stop);
            button.Interactable = true;
        });
    }
}

/// <summary>Keeps one page shown, and a button for each.</summary>
public sealed class TabController
{
    private ITab? _currentTab;

    /// <summary>
    /// Shows each page as it is added, so after several calls the last one is in front.
    /// </summary>
    public void CreateTab(string name, TabView page, Element buttons, Element pages)
    {
        pages.Children.Add(page);
        buttons.Children.Add(new BlockButton { Name = $"Tab{name}", Text = name, Height = 76, Tone = Tone.Sky, Label = { Size = 26 }, Clicked = () => ShowTab(page) });
        ShowTab(page);
    }

    public void ShowTab(ITab tab)
    {
        // Hiding comes before showing: for the page already in front, the other order would leave
        // it hidden. Showing it again also lets it refresh itself.
        _currentTab?.Hide();
        _currentTab = tab;
        tab.Show();
    }
}
