/*
 * Sums the cost of raising a pet over several levels, and applies a pet's option to crafting
 * costs, block counts, option chances and hourglasses. Each crafting method gets the option
 * through OptionOf and acts only on the option types it names; any other type, or no option,
 * leaves the input value as it was.
 */
namespace Velmora.Helper;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Model.Pet;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What raising a pet costs, and how a pet helps with crafting. A pet without an option at its level changes nothing.</summary>
public static class PetHelper
{
    public static Currency GetSoulstoneCurrency(string ticker) => Currencies.GetSoulStone(ticker);

    public static (int QmzQuantity, int SoulStoneQuantity) CalculateEnhancementCost(
        PetCostSheet costSheet, int petId, int currentLevel, int targetLevel)
    {
        ArgumentNullException.ThrowIfNull(costSheet);
        // The checks run in order and the first that fails gives the message. The last one ensures
        // that at least one level is paid for.
        var fault = petId < 0 ? $"{nameof(petId)} must be greater than or equal to 0."
            : currentLevel < 0 ? $"{nameof(currentLevel)} must be greater than or equal to 0."
            : targetLevel < 1 ? $"{nameof(targetLevel)} must be greater than or equal to 1."
            : currentLevel >= targetLevel ? $"{nameof(currentLevel)} must be less than {nameof(targetLevel)}."
            : null;
        if (fault is not null)
        {
            throw new ArgumentException(fault);
        }

        if (!costSheet.TryGetValue(petId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(PetCostSheet), petId);
        }

        // An entry holds the price of reaching its level, so payment starts just after the current
        // one. With entries for levels 1 to 5, going from 2 to 5 starts at index 2 and takes three
        // entries: 3, 4 and 5. This relies on the list being in level order without gaps; GetRange
        // throws if the target lies beyond its end.
        var start = currentLevel == 0 ? 0 : row.Cost.FindIndex(cost => cost.Level == currentLevel) + 1;
        var costs = row.Cost.GetRange(start, targetLevel - currentLevel);
        return (costs.Sum(cost => cost.QmzQuantity), costs.Sum(cost => cost.SoulStoneQuantity));
    }

    /// <summary>The crystals for missing materials; never below one whole crystal.</summary>
    public static FungibleAssetValue CalculateDiscountedMaterialCost(
        FungibleAssetValue originalCost, PetState petState, PetOptionSheet petOptionSheet)
    {
        // A cost under one whole unit is returned as it is, so the floor below can't raise it.
        if (originalCost.Sign <= 0
            || originalCost.MajorUnit.IsZero
            || OptionOf(petState, petOptionSheet) is not { OptionType: PetOptionType.DiscountMaterialCostCrystal } option)
        {
            return originalCost;
        }

        // The share left to pay, in ten-thousandths: an option value of 5 gives 10000 - 500 =
        // 9500.
        var rate = NumberConversionHelper.SafeDecimalToInt32(10000 - (option.OptionValue * 100));
        // Dividing first drops any remainder under 10000 of the smallest units: 25000 of them at
        // 9500 become 2 * 9500 = 19000.
        var cost = originalCost.DivRem(10000).Quotient * rate;
        return cost.Sign <= 0 || cost.MajorUnit.IsZero ? CrystalCalculator.CRYSTAL * 1 : cost;
    }

    /// <summary>
    /// A minimum at or above the original leaves the original untouched; otherwise no reduction
    /// goes below the minimum. Percentages round halves to the even number: 25 blocks less 10
    /// percent are 22.5, which becomes 22.
    /// </summary>
    public static long CalculateReducedBlockOnCraft(
        long originalBlock, long minimumBlock, PetState petState, PetOptionSheet petOptionSheet) =>
        minimumBlock >= originalBlock ? originalBlock : OptionOf(petState, petOptionSheet) switch
        {
            { OptionType: PetOptionType.ReduceRequiredBlockByFixedValue, OptionValue: var blocks } =>
                Math.Max(minimumBlock, originalBlock - (long)blocks),
            { OptionType: PetOptionType.ReduceRequiredBlock, OptionValue: var percent } =>
                Math.Max(minimumBlock, (long)Math.Round(originalBlock * ((100 - percent) / 100))),
            _ => originalBlock,
        };

    /// <summary>In ten-thousandths.</summary>
    public static int GetBonusOptionProbability(int originalRatio, PetState petState, PetOptionSheet petOptionSheet) =>
        OptionOf(petState, petOptionSheet) switch
        {
            { OptionType: PetOptionType.AdditionalOptionRateByFixedValue, OptionValue: var percent } =>
                originalRatio + NumberConversionHelper.SafeDecimalToInt32(percent * 100),
            { OptionType: PetOptionType.AdditionalOptionRate, OptionValue: var percent } =>
                NumberConversionHelper.SafeDecimalToInt32(Math.Round(originalRatio * ((100 + percent) / 100))),
            _ => originalRatio,
        };

    public static int CalculateDiscountedHourglass(long diff, int hourglassPerBlock, PetState petState, PetOptionSheet petOptionSheet)
    {
        // The option value is added to hourglassPerBlock before the count is worked out.
        var more = OptionOf(petState, petOptionSheet) is { OptionType: PetOptionType.IncreaseBlockPerHourglass } option
            ? option.OptionValue
            : 0;
        return RapidCombination0.CalculateHourglassCount(hourglassPerBlock + more, diff);
    }

    /// <summary>
    /// Null both when the sheet lacks the pet and when the pet's level has no option; the callers'
    /// patterns then fall through to their defaults.
    /// </summary>
    private static PetOptionSheet.Row.PetOptionInfo? OptionOf(PetState petState, PetOptionSheet petOptionSheet) =>
        petOptionSheet.TryGetValue(petState.PetId, out var row) ? row.LevelOptionMap.GetValueOrDefault(petState.Level) : null;
}
