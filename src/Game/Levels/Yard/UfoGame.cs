/*
 * Sets up five quests around a telephone, a computer and the neighbour's plate, and supplies the
 * popup windows for them. Furnish makes the named objects usable, and the quests then refer to
 * them by the same names.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Levels.Yard;

/// <summary>A UFO is sent to the neighbour, and a transmitter into his soup.</summary>
public sealed class UfoGame : YardGame
{
    /// <summary>
    /// Builds new views on every read, so whoever needs to keep hold of one has to keep the list.
    /// </summary>
    public override IReadOnlyList<ScenarioViewPoolObject> Windows =>
        [new UFOShippingPopupView(), new UFOPickUpPointPopupView(), new VisualPasswordPopupView(), new PotionMakerPopupView()];

    public override void Furnish(PlacedModel things)
    {
        things.Require(PlaygroundPlaces.Telephone).Add(new Telephone());
        things.Require(PlaygroundPlaces.Computer).Add(new PersonalComputer());
        things.Require(PlaygroundPlaces.Plate).Add(new NeighborsPlate(things.Require(PlaygroundPlaces.PlateSpot)));
        // No quest below names the potion maker, but its popup is among the windows above.
        things.Require(PlaygroundPlaces.PotionMaker).Add(new PotionMaker(things.Require(PlaygroundPlaces.PotionOutlet)));
    }

    protected override void BindQuests()
    {
        Quest<ChangeUfoShippingQuest, InteractWithObjectComponents>("Order", "UFO_ORDER", new() { Interactable = PlaygroundPlaces.Telephone });
        // This quest and the next use the same computer, and the last two the same plate; only the
        // quest type tells which use counts.
        Quest<HackPersonalComputerQuest, InteractWithObjectComponents>("Hack", "UFO_HACK", new() { Interactable = PlaygroundPlaces.Computer });
        Quest<ChangeUfoDestinationQuest, InteractWithObjectComponents>("Destination", "UFO_DESTINATION", new() { Interactable = PlaygroundPlaces.Computer });
        Quest<PutTransmitterIntoNeighborsPlateQuest, InteractWithObjectComponents>("Serve", "UFO_SERVE", new() { Interactable = PlaygroundPlaces.Plate });
        Quest<ShrinkTransmitterQuest, InteractWithObjectComponents>("Shrink", "UFO_SHRINK", new() { Interactable = PlaygroundPlaces.Plate });
    }
}
