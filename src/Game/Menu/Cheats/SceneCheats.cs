/*
 * Switches parts of a running level off and on by group, and the neighbour's AI with them. The
 * scene page makes one disabler and gives it to a switch for each group; the group's name is at
 * once the label, the switch's name and the key the disabler looks up. Most groups are found by
 * component type and have their objects deactivated, while ground and sky are handled by
 * themselves. The neighbour's switch reads his state anew whenever the page is shown.
 */
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Menu;

/// <summary>Takes groups of a level away and brings them back, to see what costs time.</summary>
public sealed class ObjectsDisabler(Scene scene)
{
    /// <summary>
    /// The searches run when a group is switched off and not before, so things made since the page
    /// was built are found too.
    /// </summary>
    private static readonly (string Name, Func<Scene, IEnumerable<Component>> Find)[] _groups =
    [
        ("Things", static scene => scene.OfType<WorldItem>()),
        ("Windows", static scene => scene.OfType<BrokenGlass>()),
        ("Doors", static scene => scene.OfType<DoorBase>()),
        ("Neighbour", static scene => scene.OfType<Neighbor>()),
        ("Policeman", static scene => scene.OfType<Policeman>()),
        ("Townsfolk", static scene => scene.OfType<CinematicNpc>()),
        ("Sentries", static scene => [.. scene.OfType<ProbeAI>(), .. scene.OfType<Turret>(), .. scene.OfType<SecurityCameraController>()]),
    ];

    /// <summary>
    /// Holds, for each group, the objects its last switching off took away. Only these are brought
    /// back.
    /// </summary>
    private readonly Dictionary<string, SceneObject[]> _away = [];

    /// <summary>All that can be switched; ground and sky are only not seen any more.</summary>
    public static IEnumerable<string> Groups => _groups.Select(static group => group.Name).Concat(["Ground", "Sky"]);

    /// <summary>
    /// Names other than the two handled here must stand in the table of groups, or switching them
    /// off throws.
    /// </summary>
    public void Set(string group, bool isThere)
    {
        switch (group)
        {
            case "Ground":
                foreach (var ground in scene.OfType<LevelView>())
                {
                    ground.Enabled = isThere;
                }

                break;
            case "Sky":
                // Null takes the black background away again. Without a main camera nothing
                // happens.
                scene.Runtime.Single<Stage>().MainCamera?.Background = isThere ? null : Color.Black;
                break;
            default:
                SetActive(group, isThere);
                break;
        }
    }

    private void SetActive(string group, bool isThere)
    {
        // What the level itself keeps away stays away.
        if (!isThere)
        {
            // With ten doors, two of them inactive already, eight are recorded and only those
            // eight return. The list is complete before anything is deactivated. Off and on should
            // alternate, as a switch does, because another off replaces the record.
            _away[group] = [.. _groups.Single(g => g.Name == group).Find(scene).Select(static part => part.Object).Where(static o => o.Active)];
        }

        // A group never switched off has no record and yields an empty list. Things destroyed in
        // the meantime are passed over.
        foreach (var thing in _away.GetValueOrDefault(group, []).Where(static o => !o.IsDestroyed))
        {
            thing.Active = isThere;
        }
    }
}

/// <summary>The neighbour's mind, on or off. Without it he stands where he is.</summary>
public sealed class DisableNeighbour : Switch
{
    public DisableNeighbour()
    {
        Name = nameof(DisableNeighbour);
        // The switch says whether he thinks, the method whether he is stopped, hence the negation.
        Changed = static isOn => Neighbor.Current?.DisableNeighborAI(!isOn);
    }

    /// <summary>
    /// Without a neighbour the pattern fails and the switch shows off.
    /// </summary>
    public void Refresh() => SetSilently(Neighbor.Current is { IsAIDisabled: false });
}

/// <summary>What is in the level, and who thinks.</summary>
public sealed class CheatSceneTabView : TabView
{
    private readonly DisableNeighbour _neighbour = new();

    public CheatSceneTabView(Scene scene)
    {
        var disabler = new ObjectsDisabler(scene);
        var groups = new Grid { Columns = 3, Cell = new(440, 90), Gap = new(12) };
        groups.Children.Add(ObjectsDisabler.Groups.Select(group =>
            Row(group, new Switch { Name = group, IsOn = true, Changed = isOn => disabler.Set(group, isOn) })));
        Children.Add([groups, Row("His mind", _neighbour)]);
    }

    public override void Show()
    {
        base.Show();
        _neighbour.Refresh();
    }
}
