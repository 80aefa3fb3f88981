namespace Velmora.Lookup;

using System.Diagnostics.CodeAnalysis;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Buff;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>What players are told about runes.</summary>
public static class RuneFrontHelper
{
    public static bool TryGetRuneData(string ticker, [NotNullWhen(true)] out RuneSheet.Row? data) =>
        (data = TableSheets.Instance.RuneSheet.Values.FirstOrDefault(rune => rune.Ticker == ticker)) is not null;

    /// <summary>Whether the present world boss gives the rune.</summary>
    public static bool CanObtain(long blockIndex, int runeId) =>
        WorldBossFrontHelper.TryGetCurrentRow(blockIndex, out var season)
            && WorldBossFrontHelper.GetRunes(season.BossId).Any(rune => rune.Id == runeId);

    public static bool IsSummoned(int runeId) =>
        TableSheets.Instance.RuneSummonSheet.Values.Any(summon => summon.Recipes.Exists(recipe => recipe.RecipeId == runeId));

    /// <summary>Tells which boss gives the rune; false for runes that no boss ever gives.</summary>
    public static bool TryGetRunStoneInformation(long blockIndex, int runeId, out string info, out bool canObtain)
    {
        canObtain = false;
        info = string.Empty;
        if (!TableSheets.Instance.RuneWeightSheet.Values.Any(row => row.RuneInfos.Exists(stone => stone.RuneId == runeId)))
        {
            return false;
        }

        canObtain = CanObtain(blockIndex, runeId);
        info = L10nManager.Localize(
            canObtain ? "UI_INFO_ON_SEASON_AVAILABLE"
                : WorldBossFrontHelper.IsItInSeason(blockIndex) ? "UI_INFO_ON_SEASON_NOT_OBTAINED"
                : "UI_INFO_PRACTICE_MODE");
        return true;
    }

    /// <summary>What a skill does, in the unit in which it is counted.</summary>
    public static string GetRuneValueString(this RuneOptionSheet.Row.RuneOptionInfo option)
    {
        var tables = TableSheets.Instance;
        if (tables.SkillActionBuffSheet.TryGetValue(option.SkillId, out var actions))
        {
            var kinds = tables.ActionBuffSheet.Values.Where(buff => actions.BuffIds.Contains(buff.Id))
                .Select(buff => buff.ActionBuffType)
                .ToHashSet();
            if (kinds.Contains(ActionBuffType.Vampiric))
            {
                return Text($"{Math.Round(option.SkillValue / 100, 2)}%");
            }

            if (kinds.Contains(ActionBuffType.Stun))
            {
                return "100%";
            }
        }

        var isShare = option.SkillValueType == StatModifier.OperationType.Percentage;
        var value = isShare ? option.SkillValue * 100 : option.SkillValue;
        return tables.SkillBuffSheet.TryGetValue(option.SkillId, out var buffs)
            && tables.StatBuffSheet.TryGetValue(buffs.BuffIds[0], out var stat)
            ? stat.StatType.ValueToString(value) + (stat.StatType is StatType.CRI or StatType.DRR or StatType.CDMG ? string.Empty : "%")
            : Text($"{value:0.##}") + (isShare ? "%" : string.Empty);
    }

    /// <summary>Whether the player can pay for the rune's next level.</summary>
    public static bool HasNotification(int runeId)
    {
        var tables = TableSheets.Instance;
        var states = States.Instance;
        return tables.RuneCostSheet.TryGetValue(runeId, out var row) && tables.RuneSheet.TryGetValue(runeId, out var rune)
            && states.GoldBalanceState is { } gold && states.CurrentAvatarBalances.TryGetValue(rune.Ticker, out var stones)
            && row.GetMaxTryCount(
                states.AllRuneState?.TryGetRuneState(runeId, out var state) == true ? state.Level : 0,
                (gold.Gold, states.CrystalBalance, stones), limit: 1)
                > 0;
    }

    /// <summary>The sum of all rune levels, each multiplied by the factor of its rune.</summary>
    public static int CalculateRuneLevelBonus(AllRuneState runes)
    {
        var sheet = TableSheets.Instance.RuneListSheet;
        return runes.Runes.Values.Sum(rune => sheet.TryGetValue(rune.RuneId, out var row) ? row.BonusCoef * rune.Level : 0);
    }

    /// <summary>
    /// The bonus for the sum of all rune levels. Each band of the table pays its own rate for the part that falls into it.
    /// </summary>
    public static int CalculateRuneLevelBonusReward(int bonusLevel)
    {
        var previous = 0;
        var sum = 0;
        foreach (var row in TableSheets.Instance.RuneLevelBonusSheet.Values.OrderBy(row => row.RuneLevel))
        {
            var end = Math.Min(row.RuneLevel, bonusLevel);
            sum += row.Bonus * (end - previous);
            previous = end;
        }

        return sum;
    }

    /// <summary>The bonus as if one rune had another level.</summary>
    public static int CalculateRuneLevelBonusReward(AllRuneState runes, (int RuneId, int Level) edited)
    {
        AllRuneState preview = new(edited.RuneId, edited.Level);
        foreach (var rune in runes.Runes.Values.Where(rune => rune.RuneId != edited.RuneId))
        {
            preview.AddRuneState(rune);
        }

        return CalculateRuneLevelBonusReward(CalculateRuneLevelBonus(preview));
    }

    private static string Text(FormattableString text) => text.ToString(Numbers.Culture);
}
