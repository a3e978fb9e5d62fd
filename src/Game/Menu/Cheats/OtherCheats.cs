/*
 * Holds the smaller pages of the cheat panel: frame rate display, skins, daily tasks, fortune
 * wheel and the panel's own looks. Each builds its controls in its constructor and works through
 * their handlers, which act on the object passed in. Most choices are lists of names made from
 * another list in the same order, so the selected index leads back to the entry meant. Reordering
 * or filtering one of the two would pick the wrong entry.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Market;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>How fast the pictures come, in a corner of the screen.</summary>
public sealed class CheatFpsTabView : TabView
{
    public CheatFpsTabView(CanvasSet canvases, Scene scene)
    {
        var kept = scene.Runtime.Scenes.Kept;
        // The display lives among the kept objects and not in the page, so a page built later
        // finds the same one and its switch starts from the display's present state. Only when
        // there is none is one created, and then switched off.
        var display = kept.OfType<FPSDisplay>().FirstOrDefault() ?? kept.Create(nameof(FPSDisplay)).Add(new FPSDisplay(canvases) { Enabled = false });
        var corner = Choices("Corner", Enum.GetNames<Corner>());
        corner.Changed = index => display.SetCornerPosition(Enum.Parse<Corner>(corner.Options[index]));
        Children.Add([Row("Show", new Switch { Name = "ShowFps", IsOn = display.Enabled, Changed = isOn => display.Enabled = isOn }), Row("Corner", corner)]);
    }
}

/// <summary>Dresses the neighbour in whatever there is.</summary>
public sealed class CheatSkinsTabView : TabView
{
    public CheatSkinsTabView(Localization texts, SkinsController? skins = null)
    {
        // Skins are optional here: without a controller the page holds one line of text, and the
        // rest of the constructor doesn't run.
        if (skins is null)
        {
            Children.Add(new BodyText { Text = "Nobody here wears anything." });
            return;
        }

        // Hidden skins are included. The list is read once and shared by the names and both
        // buttons, so the index of a name is also the index of its skin.
        var all = skins.GetAllSkinsList(includeHidden: true);
        var choice = Choices("Skin", all.Select(skin => texts.Find(skin.Id)));
        Children.Add(
        [
            Row("Skin", choice, Do("Set", () =>
            {
                // The skin is unlocked before it is put on, so that one still locked can be chosen
                // too.
                skins.UnlockSkin(all[choice.Selected].Id);
                skins.EquipSkin(all[choice.Selected]);
            })),
            Do("Unlock all", () =>
            {
                foreach (var skin in all)
                {
                    skins.UnlockSkin(skin.Id);
                }
            }),
        ]);
    }
}

/// <summary>Chooses the day's tasks.</summary>
public sealed class CheatDailyTaskTabView : TabView
{
    public CheatDailyTaskTabView(DailyTasksHandler tasks, Localization texts)
    {
        // Makes three lists with the same kinds in each. The array keeps the controls themselves,
        // so that Apply reads what is selected at the click.
        var choices = Enumerable.Range(1, 3).Select(i => Choices($"Task{i}", DailyTaskKind.All.Select(kind => texts.Find(kind.Key)))).ToArray();
        Children.Add(choices.Select((choice, i) => Row($"Task {i + 1}", choice)));
        Children.Add(Do("Apply", () => tasks.SetNewTasks([.. choices.Select(choice => DailyTaskKind.All[choice.Selected])])));
    }
}

/// <summary>Decides where the fortune wheel stops.</summary>
public sealed class CheatWheelTabView : TabView
{
    public CheatWheelTabView(WheelOfFortuneModel wheel, Scene scene)
    {
        // The label counts from 1 and the selection from 0: choosing the entry that begins with
        // "3:" hands index 2 to the wheel.
        var choice = Choices("Sector", wheel.Sectors.Select((sector, i) => $"{i + 1}: {sector.id} x{sector.count}"));
        var apply = Do("Apply", () => { });
        // Only stores the index in the model and doesn't turn the wheel. The button then rests for
        // two seconds.
        apply.Clicked = () =>
        {
            wheel.CheatWinIndex = choice.Selected;
            DisableButton(scene, apply, 2);
        };
        Children.Add([Row("Sector", choice), apply]);
    }
}

/// <summary>Keeps the panel out of the picture.</summary>
public sealed class CheatSettingsTabView : TabView
{
    /// <summary>
    /// Gives each name its anchor, so the index of the chosen name finds the place for the button.
    /// </summary>
    private static readonly (string Name, Anchor Place)[] Corners =
        [("Top left", Anchor.TopLeft), ("Top right", Anchor.TopRight), ("Bottom right", Anchor.BottomRight), ("Bottom left", Anchor.BottomLeft)];

    public CheatSettingsTabView(CheatPanelView panel)
    {
        // Both the text and the lever start from the window's present alpha. The lever ends at
        // 0.1, so the window can't be faded out wholly from here.
        var label = new BodyText { Text = Percent(panel.PanelAlpha), Width = 260 };
        var corner = Choices("ButtonCorner", Corners.Select(c => c.Name));
        corner.Changed = index => panel.OpenButton.Anchor = Corners[index].Place;
        Children.Add(
        [
            new Stack
            {
                Along = Along.Right, Gap = 20,
                Children =
                {
                    label,
                    new Lever
                    {
                        Name = "Alpha", Width = 620, Min = 0.1f, Max = 1, Value = panel.PanelAlpha,
                        Changed = value => (panel.PanelAlpha, label.Text) = (value, Percent(value)),
                    },
                },
            },
            Row("Button", corner),
        ]);
    }

    /// <summary>
    /// Rounds to whole percents: 0.456 becomes "Alpha - 46%".
    /// </summary>
    private static string Percent(float alpha) => $"Alpha - {alpha * 100:0}%";
}
