/*
 * Runs the fuse box, the button and the saved state of an electric field. The field is on while
 * its barrier object is active, and TurnOff and TurnOn switch that object along with the box's
 * lamp. A rest is a routine that calls TurnOn at its end; _turnOffField keeps it, so that a new
 * rest, an early TurnOn or a cut cable can stop it. Once IsTurnOffFieldForever is set, nothing
 * here turns the field on again. The save component brings that state back through the same
 * Restore that a fresh cut uses.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>
/// The fuse box of a field that throws back whoever touches it. A shock tires the field for a while; who cuts the cable has done
/// with it.
/// </summary>
public sealed class ElectricField(SceneObject barrier) : HouseThing
{
    private const string Model = "models/props/FieldBox.glb";
    private const string _entityName = "ElectricFieldShufl";
    private const float HandsSeconds = 1.5f;
    private const float FlickerSeconds = 2.5f;

    private static readonly Vector3 Size = new(0.68f, 0.84f, 0.3f);

    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _things = null!;
    private SceneObject _cable = null!;
    private SceneObject _cut = null!;
    private Look _lamp = null!;
    /// <summary>
    /// The rest that is under way, or the last one; null until the first.
    /// </summary>
    private Routine? _turnOffField;

    /// <summary>The field is gone, for a while or for good.</summary>
    public event Action? OnTurnOffField;

    /// <summary>Its cable is cut.</summary>
    public bool IsTurnOffFieldForever { get; private set; }

    public bool IsLive => barrier.Active;

    /// <param name="box">Where the fuse box hangs.</param>
    /// <param name="zone">What the field fills, as a zone with that tag. Its passage leads along the zone's own forward.</param>
    public static ElectricField AddTo(SceneObject box, SceneObject zone) => box.Scene.Assemble(() =>
    {
        // The box is made first, because the barrier needs the field to report shocks to.
        var made = box.Scene.PlaceModel(Model, name: nameof(ElectricField)).Root;
        made.Place(box.Position, box.Rotation);
        made.Add(new BoxCollider { Size = Size, Center = new Vector3(0, 0, 0.1f) });
        var field = made.Add(new ElectricField(zone));
        ElectricBarrier.AddTo(zone, field);
        return field;
    });

    [Inject]
    public void InstallItems(ItemsHolder itemsHolder, ItemsReferencesMediator things) => (_itemsHolder, _things) = (itemsHolder, things);

    /// <summary>Lets it rest. Done again, it rests longer.</summary>
    public void TurnOffFieldForTime(float time)
    {
        if (IsTurnOffFieldForever)
        {
            return;
        }

        Say("FIELD_SHUTDOWN_15", (int)time);
        // Stops an earlier rest before the new one starts; otherwise the old routine would wake
        // the field too soon.
        TurnOff();
        // Runs on the fuse box, which stays active while the barrier doesn't.
        _turnOffField = Run(async stop =>
        {
            // The warning is part of the rest: of 15 seconds, 12.5 pass quietly, then the lamp
            // turns yellow with a spark for the last 2.5. So time should be no shorter than
            // FlickerSeconds.
            await Runtime.Waits.Seconds(time - FlickerSeconds, stop);
            _lamp.Tint = Color.Hex("#ffd23a");
            Runtime.Find<Speakers>()?.Play("SparkAndStop", barrier.Position);
            await Runtime.Waits.Seconds(FlickerSeconds, stop);
            TurnOn();
        });
    }

    /// <summary>Ends its rest.</summary>
    public void TurnOn()
    {
        if (!IsTurnOffFieldForever)
        {
            // Ends the countdown when the button wakes the field early. When the routine itself
            // calls this, it has nothing left to wait for.
            _turnOffField?.Stop();
            barrier.Active = true;
            _lamp.Tint = Color.Hex("#ff3526");
        }
    }

    /// <summary>As the player left it: without a cable.</summary>
    public void Restore()
    {
        // Set before TurnOff, so that who listens to OnTurnOffField can already tell a cut from a
        // rest. The cable and lamp come from OnCreate, which must have run.
        IsTurnOffFieldForever = true;
        (_cable.Active, _cut.Active) = (false, true);
        TurnOff();
    }

    protected override void Use()
    {
        Analytics.DesignEvent(EventId.ActiveEntity, $"{SubEventId.GameWindow}", _entityName);
        if (IsTurnOffFieldForever)
        {
            // Comes first, so a box that is done with doesn't ask for nippers again.
            Say("VALVE_DENIED");
        }
        else if (_itemsHolder.TakeableItem(Config.ItemType.Nippers) is { } item && PlayerControllerNew.Instance is { } player)
        {
            TurnOffFieldForever(player, _things.FindReference(item).WorldItem);
        }
        else
        {
            Say("ELECTRO_FIELD");
        }
    }

    protected override void OnCreate()
    {
        (_cable, _cut) = (Object.Require("Cable"), Object.Require("Cut"));
        _cut.Active = false;
        _lamp = Object.Require("Light").Look();
        _lamp.Tint = Color.Hex("#ff3526");
    }

    private void TurnOffFieldForever(PlayerControllerNew player, WorldItem nippers)
    {
        // Nippers that are already in hand need not come out of the inventory.
        if (player.InteractSystem.ItemInHands != nippers.Object)
        {
            player.InteractSystem.TakeFromInventory(nippers);
        }

        Say("FIELD_SHUTDOWN_FOREVER");
        Restore();
        // False stands for unlocked, which SetState reads as cut. A box without this component
        // works too, but its cut isn't written.
        Object.Get<LightingTriggerSaveComponent>()?.Write(false);
        Sound(Clips.ElectricFieldOff);
        Analytics.DesignEvent(EventId.ActiveEntitySucces, $"{SubEventId.GameWindow}", _entityName);
        player.Object.Run(async stop =>
        {
            await Runtime.Waits.Seconds(HandsSeconds, stop);
            // In these 1.5 seconds the player may have changed what he holds, and only the nippers
            // are to be put away.
            if (player.InteractSystem.ItemInHands == nippers.Object)
            {
                player.InteractSystem.HideInventoryItem();
            }
        });
    }

    private void TurnOff()
    {
        _turnOffField?.Stop();
        barrier.Active = false;
        _lamp.Tint = Color.Hex("#63ff6a");
        // Raised at each call, also when the field was already off, so listeners must bear
        // repeats.
        OnTurnOffField?.Invoke();
    }
}

/// <summary>Remembers that the field's cable was cut. It sits on the fuse box.</summary>
public sealed class LightingTriggerSaveComponent(int index, ElectricField electricField) : SaveComponentBase(index, isLock: true)
{
    public override void SetState(bool isLock)
    {
        base.SetState(isLock);
        // Locked is the state it starts with and needs no action; only a cut cable has to be
        // restored.
        if (!isLock)
        {
            electricField.Restore();
        }
    }
}

/// <summary>Lets a field rest for a moment, or wakes it.</summary>
public sealed class ButtonElectricField(ElectricField field) : HouseThing
{
    private const string Model = "models/props/FieldButton.glb";
    private const float Rest = 15;
    private const float Depth = 0.04f;

    private static readonly Vector3 Size = new(0.36f, 0.48f, 0.28f);

    public static ButtonElectricField AddTo(SceneObject place, ElectricField field) => place.Scene.Assemble(() =>
    {
        var made = place.Scene.PlaceModel(Model, name: nameof(ButtonElectricField)).Root;
        made.Place(place.Position, place.Rotation);
        made.Add(new BoxCollider { Size = Size, Center = new Vector3(0, 0, 0.1f) });
        return made.Add(new ButtonElectricField(field));
    });

    protected override void OnCreate() => Object.Require("Light").Look().Tint = Color.Hex("#ffd23a");

    protected override void Use()
    {
        Sound(Clips.Button);
        Run(async stop =>
        {
            var button = Object.Require("Button");
            var up = button.LocalPosition;
            button.LocalPosition = up - new Vector3(0, 0, Depth);
            await Runtime.Waits.Seconds(0.25f, stop);
            button.LocalPosition = up;
        });
        // Asked before IsLive, since a cut field isn't live either and TurnOn would then do
        // nothing without a word.
        if (field.IsTurnOffFieldForever)
        {
            Say("VALVE_DENIED");
        }
        else if (field.IsLive)
        {
            field.TurnOffFieldForTime(Rest);
        }
        else
        {
            // A second press during the rest wakes the field before its time.
            field.TurnOn();
        }
    }
}
