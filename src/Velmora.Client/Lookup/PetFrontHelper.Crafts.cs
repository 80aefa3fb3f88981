namespace Velmora.Lookup;

using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Model.Pet.PetOptionType;

/// <summary>What a companion changes at one craft.</summary>
public static partial class PetFrontHelper
{
    /// <summary>What the companion can do, and whether the craft gains by it. Of time the text tells what this craft saves.</summary>
    public static (string Text, bool IsApplied) GetDescriptionText(PetOptionSheet.Row.PetOptionInfo option, CraftInfo craft, PetState pet)
    {
        var isApplied = option.OptionType switch
        {
            ReduceRequiredBlock or ReduceRequiredBlockByFixedValue => Saved(craft.RequiredBlockMax) > 0,
            AdditionalOptionRate or AdditionalOptionRateByFixedValue =>
                Tables.EquipmentItemSubRecipeSheetV2.ContainsKey(craft.SubrecipeId),
            DiscountMaterialCostCrystal =>
                PetHelper.CalculateDiscountedMaterialCost(craft.CostCrystal, pet, Tables.PetOptionSheet) != craft.CostCrystal,
            IncreaseBlockPerHourglass => true,
            _ => false,
        };
        var text = isApplied && option.OptionType is (ReduceRequiredBlock or ReduceRequiredBlockByFixedValue)
            ? L10nManager.Localize(
                $"PET_DESCRIPTION_{ReduceRequiredBlockByFixedValue}",
                Numbers.Range(
                    Saved(craft.RequiredBlockMin).BlockRangeToTimeSpanString(), Saved(craft.RequiredBlockMax).BlockRangeToTimeSpanString()))
            : GetDefaultDescriptionText(option);
        return (text, isApplied);

        long Saved(long blocks) => blocks - PetHelper.CalculateReducedBlockOnCraft(blocks, 0, pet, Tables.PetOptionSheet);
    }

    /// <summary>The blocks that a work takes with a companion's help, or without any.</summary>
    public static long ReduceBlocks(long blocks, int? petId) =>
        petId is { } id && States.Instance.PetStates.TryGetPetState(id, out var pet)
            ? PetHelper.CalculateReducedBlockOnCraft(blocks, 0, pet, Tables.PetOptionSheet)
            : blocks;
}
