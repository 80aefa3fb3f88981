namespace Velmora.Helper;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Runes: their currencies, what raising them takes, and what worn ones give.</summary>
public static partial class RuneHelper
{
    public static readonly Currency StakeRune = Currencies.StakeRune;
    public static readonly Currency DailyRewardRune = Currencies.DailyRewardRune;

    public static Currency ToCurrency(RuneSheet.Row runeRow) => Currencies.GetRune(runeRow.Ticker);

    public static FungibleAssetValue ToFungibleAssetValue(RuneSheet.Row runeRow, int quantity) => ToCurrency(runeRow) * quantity;

    /// <summary>One rune for every <paramref name="rate"/> whole units staked.</summary>
    public static FungibleAssetValue CalculateStakeReward(FungibleAssetValue stakeAmount, int rate) =>
        StakeRune * stakeAmount.DivRem(stakeAmount.Currency * rate).Quotient;

    /// <summary>The bonus of all runes together, in hundred-thousandths: every point in a bracket earns what that bracket gives.</summary>
    public static int CalculateRuneLevelBonus(
        AllRuneState allRuneState, RuneListSheet runeListSheet, RuneLevelBonusSheet runeLevelBonusSheet)
    {
        var points = allRuneState.Runes.Values.Sum(rune =>
            runeListSheet.TryGetValue(rune.RuneId, out var row) ? row.BonusCoef * rune.Level : 0);
        var previous = 0;
        var bonus = 0;
        foreach (var row in runeLevelBonusSheet.Values.OrderBy(row => row.RuneLevel))
        {
            bonus += row.Bonus * (Math.Min(row.RuneLevel, points) - previous);
            previous = row.RuneLevel;
            if (row.RuneLevel >= points)
            {
                break;
            }
        }

        return bonus;
    }

    public static List<RuneOptionSheet.Row.RuneOptionInfo> GetRuneOptions(
        IEnumerable<RuneWeightSheet.RuneInfo> runeInfos, AllRuneState runeStates, RuneOptionSheet runeOptionSheet) =>
        GetRuneOptions(runeInfos.Select(info => info.RuneId), runeStates, runeOptionSheet);

    public static List<RuneOptionSheet.Row.RuneOptionInfo> GetRuneOptions(
        IEnumerable<RuneSlotInfo> runeInfos, AllRuneState runeStates, RuneOptionSheet runeOptionSheet) =>
        GetRuneOptions(runeInfos.Select(info => info.RuneId), runeStates, runeOptionSheet);

    /// <summary>The power of a rune's skill: a fixed one, or a share of its owner's stat.</summary>
    public static long GetSkillPower(RuneOptionSheet.Row.RuneOptionInfo option, CharacterStats caster) => option switch
    {
        { SkillValueType: StatModifier.OperationType.Add } => NumberConversionHelper.SafeDecimalToInt64(option.SkillValue),
        { StatReferenceType: StatReferenceType.Caster } => NumberConversionHelper.SafeDecimalToInt64(
            Math.Round(caster.GetStatAsLong(option.SkillStatType) * option.SkillValue)),
        _ => 0,
    };

    /// <summary>The options of the runes at their levels; a rune that the character does not have gives none.</summary>
    private static List<RuneOptionSheet.Row.RuneOptionInfo> GetRuneOptions(
        IEnumerable<int> runeIds, AllRuneState runeStates, RuneOptionSheet runeOptionSheet)
    {
        List<RuneOptionSheet.Row.RuneOptionInfo> options = [];
        foreach (var runeId in runeIds)
        {
            if (!runeStates.TryGetRuneState(runeId, out var rune))
            {
                continue;
            }

            if (!runeOptionSheet.TryGetValue(runeId, out var row))
            {
                throw new SheetRowNotFoundException(nameof(RuneOptionSheet), runeId);
            }

            options.Add(row.LevelOptionMap.TryGetValue(rune.Level, out var option)
                ? option
                : throw new SheetRowNotFoundException(nameof(RuneOptionSheet), rune.Level));
        }

        return options;
    }
}
