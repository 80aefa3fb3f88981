namespace Velmora.Model.Pet;

public enum PetOptionType
{
    ReduceRequiredBlock = 0,
    ReduceRequiredBlockByFixedValue = 1,
    AdditionalOptionRate = 2,
    AdditionalOptionRateByFixedValue = 3,
    IncreaseBlockPerHourglass = 4,
    DiscountMaterialCostCrystal = 5,
}
