namespace Velmora.Helper;

using Libzarn.Types.Assets;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

public static class RuneHelper
{
    public static Currency ToCurrency(RuneSheet.Row runeRow) => Currencies.GetRune(runeRow.Ticker);

    public static FungibleAssetValue ToFungibleAssetValue(RuneSheet.Row runeRow, int quantity) => ToCurrency(runeRow) * quantity;

    /// <summary>The bonus of all runes together, in hundred-thousandths: every point in a bracket earns what that bracket gives.</summary>
    public static int CalculateRuneLevelBonus(AllRuneState allRuneState, RuneListSheet runeListSheet, RuneLevelBonusSheet runeLevelBonusSheet)
    {
        var points = allRuneState.Runes.Values.Sum(rune =>
            runeListSheet.TryGetValue(rune.RuneId, out var row) ? row.BonusCoef * rune.Level : 0);
        var (previous, bonus) = (0, 0);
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

    /// <summary>The power of a rune's skill: a fixed one, or a share of its owner's stat.</summary>
    public static long GetSkillPower(RuneOptionSheet.Row.RuneOptionInfo option, CharacterStats caster) => option switch
    {
        { SkillValueType: StatModifier.OperationType.Add } => NumberConversionHelper.SafeDecimalToInt64(option.SkillValue),
        { StatReferenceType: StatReferenceType.Caster } => NumberConversionHelper.SafeDecimalToInt64(
            Math.Round(caster.GetStatAsLong(option.SkillStatType) * option.SkillValue)),
        _ => 0,
    };
}
