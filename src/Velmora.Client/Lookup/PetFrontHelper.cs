namespace Velmora.Lookup;

using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.Pet;
using Velmora.State;
using Velmora.TableData;

/// <summary>What companions can do, and whether one can grow.</summary>
public static partial class PetFrontHelper
{
    /// <summary>Two amounts of more letters do not fit beside each other into the card of a companion.</summary>
    private const int LongAmounts = 16;

    private static TableSheets Tables => TableSheets.Instance;

    /// <summary>What an hourglass saves without a companion.</summary>
    private static int HourglassBlocks => States.Instance.GameConfigState?.HourglassPerBlock ?? 0;

    /// <summary>Whether the player can pay for the companion's next level.</summary>
    public static bool HasNotification(int petId)
    {
        var states = States.Instance;
        var level = states.PetStates.TryGetPetState(petId, out var pet) ? pet.Level + 1 : 1;
        var ticker = Tables.PetSheet[petId].SoulStoneTicker;
        return Tables.PetCostSheet[petId].TryGetCost(level, out var cost)
            && states.GoldBalanceState?.Gold is { } gold && gold >= gold.Currency * cost.QmzQuantity
            && states.CurrentAvatarBalances.TryGetValue(ticker, out var stones)
            && stones >= PetHelper.GetSoulstoneCurrency(ticker) * cost.SoulStoneQuantity;
    }

    public static string GetDefaultDescriptionText(PetOptionSheet.Row.PetOptionInfo option) =>
        L10nManager.Localize($"PET_DESCRIPTION_{option.OptionType}", Amount(option), SecondsOf(HourglassBlocks));

    /// <summary>Compares the effect of this level with that of the next. A line ends between the two only where both are long.</summary>
    public static string GetComparisonDescriptionText(PetOptionSheet.Row.PetOptionInfo current, PetOptionSheet.Row.PetOptionInfo target)
    {
        var (before, after) = (Amount(current), Amount(target));
        var text = L10nManager.Localize($"PET_DESCRIPTION_TWO_OPTION_{target.OptionType}", before, after);
        return text.Replace(" → ", $"{before}{after}".Length > LongAmounts ? " →\u00A0" : "\u00A0→\u00A0");
    }

    /// <summary>The amount of an effect. Blocks are told as a time.</summary>
    private static object Amount(PetOptionSheet.Row.PetOptionInfo option) => option.OptionType switch
    {
        PetOptionType.ReduceRequiredBlockByFixedValue => OnOneLine(((long)option.OptionValue).BlockRangeToCountdown()),
        PetOptionType.IncreaseBlockPerHourglass => SecondsOf(HourglassBlocks + option.OptionValue),
        _ => option.OptionValue,
    };

    private static string SecondsOf(decimal blocks) =>
        string.Create(Numbers.Culture, $"{blocks * (decimal)BlockIndexExtensions.BlockInterval:0.#}");
}
