/*
 * Keeps no charge of its own: the current value is read from the energy cell model and the maximum
 * from the current difficulty, and AddCharge changes the model before it raises the event, so
 * listeners read the new state.
 */
using GoldenApples.Config;

namespace GoldenApples.Levels.Level3;

/// <summary>How full the rocket's batteries are, in energy cells.</summary>
public sealed class ShipChargingStationDataHolder(EnergyCellModel energyCellModel, DifficultyDataHolder difficulty)
{
    public event Action? OnChargeInfoUpdated;

    public int CurrentChargeValue => energyCellModel.SpentCount;

    public int MaxChargeValue => difficulty.GetCurrentDifficultySettings.shipChargingStationSettings.maxChargeValue;

    public bool IsStationChargeFilled => CurrentChargeValue >= MaxChargeValue;

    public void AddCharge(string cellUid)
    {
        energyCellModel.SetCollectedEnergyCell(cellUid);
        OnChargeInfoUpdated?.Invoke();
    }
}
