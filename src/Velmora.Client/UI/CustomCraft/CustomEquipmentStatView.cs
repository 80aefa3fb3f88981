namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>What the piece will be at least, and what it may be at best.</summary>
public sealed class CustomEquipmentStatView : Component
{
    public required LabelledPart OutfitNameText { get; init; }

    public required Label BaseStatText { get; init; }

    public required Label ExpText { get; init; }

    public required Label CpText { get; init; }

    public required Label RequiredBlockText { get; init; }

    public required Label RequiredLevelText { get; init; }

    public required Label MaxMainStatText { get; init; }

    public required Label MaxSubStatTextFirst { get; init; }

    public required Label MaxSubStatTextSecond { get; init; }

    public void Set(
        EquipmentItemSheet.Row equipment, CustomEquipmentCraftRelationshipSheet.Row relationship,
        CustomEquipmentCraftRecipeSheet.Row recipe, int iconId)
    {
        var (least, most) = CustomCrafts.GetPower(relationship);
        OutfitNameText.Label.Text = iconId == 0 ? L10nManager.Localize("UI_RANDOM_OUTFIT") : L10nManager.LocalizeCustomItemName(iconId);
        BaseStatText.Text = equipment.Stat?.DecimalStatToString() ?? string.Empty;
        ExpText.Text = Numbers.Experience(equipment.Exp ?? 0);
        CpText.Text = L10nManager.Localize("UI_EXTRAS_CP_FORMAT", Numbers.Range(least, most));
        MaxMainStatText.Text = GetBest(equipment.ItemSubType, most).FirstOrDefault(best => best.Type == equipment.Stat?.StatType).Text;
        RequiredBlockText.Text = (recipe.RequiredBlock * relationship.RequiredBlockMultiplier / 10000)
            .BlockRangeToCountdown(limitUnit: true);
        RequiredLevelText.Text = ItemRequirements.LevelText(
            TableSheets.Instance.ItemRequirementSheet.TryGetValue(equipment.Id, out var need) ? need.Level : 1);
        (MaxSubStatTextFirst.Text, MaxSubStatTextSecond.Text) = GetMaxSubStat(
            equipment.ItemSubType, most, equipment.Stat?.StatType ?? StatType.NONE);
        var others = GetBest(equipment.ItemSubType, most)
            .Select(stat => stat.Type)
            .Where(type => type != equipment.Stat?.StatType)
            .ToArray();
        MaxSubStatTextFirst.Explain([.. others.Take(2)]);
        MaxSubStatTextSecond.Explain([.. others.Skip(2)]);
    }

    /// <summary>The highest of each stat besides the main one: two on the first line, the others on the second.</summary>
    public static (string First, string Second) GetMaxSubStat(ItemSubType subType, long maxCp, StatType mainStatType)
    {
        var best = GetBest(subType, maxCp).Where(stat => stat.Type != mainStatType).Select(stat => stat.Text).ToArray();
        return (string.Join(" / ", best.Take(2)), string.Join(" / ", best.Skip(2)));
    }

    /// <summary>The value of a stat that equals this power at the hero's level.</summary>
    internal static string AtBest(StatType type, decimal cp) =>
        Math.Truncate(CPHelper.ConvertCpToStat(type, cp, States.Instance.CurrentAvatarState?.Level ?? 1)) is > 0 and var most
            ? $"{type.GetAcronym()} {most.Parted()}"
            : string.Empty;

    /// <summary>No piece has all its power in one stat.</summary>
    private static IEnumerable<(StatType Type, string Text)> GetBest(ItemSubType subType, long maxCp) =>
        TableSheets.Instance.CustomEquipmentCraftOptionSheet.Values.Where(row => row.ItemSubType == subType)
            .SelectMany(row => row.SubStatData.Select(stat => (stat.StatType, Share: (decimal)stat.Ratio / row.TotalOptionRatio)))
            .GroupBy(stat => stat.StatType)
            .Select(same => (same.Key, AtBest(same.Key, maxCp * same.Max(stat => stat.Share))))
            .Where(best => best.Item2.Length > 0);
}
