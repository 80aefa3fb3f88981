namespace Velmora.UI.Model;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>One thing that a summon may give: its number stands for a recipe, a rune or a costume.</summary>
public sealed class SummonDetail
{
    public SummonDetail(int id)
    {
        if (Tables.EquipmentItemRecipeSheet.TryGetValue(id, out var recipe))
        {
            EquipmentRow = recipe.GetResultEquipmentItemRow();
            EquipmentOptions = recipe.SubRecipeIds is [var way, ..] ? Tables.EquipmentItemSubRecipeSheetV2[way].Options : [];
        }
        else if (Tables.RuneSheet.TryGetValue(id, out var rune))
        {
            RuneTicker = rune.Ticker;
            RuneOption = Tables.RuneOptionSheet.TryGetOptionInfo(id, 1, out var option) ? option : null;
        }
        else if (Tables.CostumeItemSheet.TryGetValue(id, out var costume))
        {
            CostumeRow = costume;
            CostumeStats = [.. Tables.CostumeStatSheet.Values.Where(stat => stat.CostumeId == id)];
        }
    }

    public EquipmentItemSheet.Row? EquipmentRow { get; }

    public CostumeItemSheet.Row? CostumeRow { get; }

    public string? RuneTicker { get; }

    /// <summary>What the equipment may have, and how likely each is.</summary>
    public IReadOnlyList<EquipmentItemSubRecipeSheetV2.OptionInfo> EquipmentOptions { get; } = [];

    /// <summary>The rune's options at its first level.</summary>
    public RuneOptionSheet.Row.RuneOptionInfo? RuneOption { get; }

    public IReadOnlyList<CostumeStatSheet.Row> CostumeStats { get; } = [];

    /// <summary>How likely it is, from 0 to 1, for each kind of dust.</summary>
    public Dictionary<CostType, float> RatioByCost { get; } = [];

    /// <summary>The chance where there is only one kind of dust.</summary>
    public float Ratio { get; init; }

    /// <summary>False for the empty places of a summon.</summary>
    public bool Exists => EquipmentRow is not null || CostumeRow is not null || RuneTicker is not null;

    public int Grade => EquipmentRow?.Grade ?? CostumeRow?.Grade ?? Tickers.GetTickerGrade(RuneTicker!);

    public string Name => ((ItemSheet.Row?)EquipmentRow ?? CostumeRow) is { } item
        ? L10nManager.LocalizeItemName(item.Id)
        : LocalizationExtensions.GetLocalizedFavName(RuneTicker!);

    /// <summary>Grade and kind on one line.</summary>
    public string Information => ((ItemSheet.Row?)EquipmentRow ?? CostumeRow)?.GetLocalizedInformation()
        ?? LocalizationExtensions.GetLocalizedInformation(RuneTicker!);

    public Sprite Icon => ((ItemSheet.Row?)EquipmentRow ?? CostumeRow) is { } item
        ? SpriteHelper.GetItemIcon(item.Id, item.ItemSubType, item.Grade)
        : SpriteHelper.GetFavIcon(RuneTicker!);

    public IEnumerable<StatType> Stats => Options.Select(option => option.StatType)
        .Concat(RuneOption?.Stats.Select(entry => entry.Stat.StatType) ?? [])
        .Concat(CostumeStats.Select(stat => stat.StatType))
        .Where(type => type != StatType.NONE);

    public string MainStat => EquipmentRow?.GetUniqueStat() is { } stat
        ? $"{stat.StatType} {stat.StatType.ValueToString(Math.Truncate(stat.TotalValue))}"
        : string.Empty;

    /// <summary>The skill that the thing may have, and its effect.</summary>
    public (SkillSheet.Row Row, string Text)? Skill
    {
        get
        {
            if (Options.FirstOrDefault(option => Tables.SkillSheet.ContainsKey(option.SkillId)) is { } option)
            {
                var row = Tables.SkillSheet[option.SkillId];
                return (row, row.Describe(option));
            }

            return RuneOption is { } rune && Tables.SkillSheet.TryGetValue(rune.SkillId, out var skill)
                ? (skill, skill.Describe(rune))
                : null;
        }
    }

    public string SkillName => Skill?.Row.GetLocalizedName() ?? string.Empty;

    /// <summary>The range of the thing's power.</summary>
    public string Power
    {
        get
        {
            var (low, high) = GetPower();
            return Numbers.Power(low, high);
        }
    }

    private static TableSheets Tables => TableSheets.Instance;

    private IEnumerable<EquipmentItemOptionSheet.Row> Options =>
        EquipmentOptions.Select(option => Tables.EquipmentItemOptionSheet[option.Id]);

    private (long Low, long High) GetPower()
    {
        if (EquipmentRow?.GetUniqueStat() is not { } stat)
        {
            var power = CostumeRow is null
                ? RuneOption?.Cp ?? 0
                : CPHelper.GetCP(ItemFactory.CreateCostume(CostumeRow, Guid.Empty), Tables.CostumeStatSheet);
            return (power, power);
        }

        long Of(Func<EquipmentItemOptionSheet.Row, long> value) => CPHelper.DecimalToLong(
            Options.Where(option => option.StatType != StatType.NONE).Aggregate(
                CPHelper.GetStatCP(stat.StatType, stat.BaseValue, 1),
                (sum, option) => sum + CPHelper.GetStatCP(option.StatType, value(option), 1))
            * CPHelper.GetSkillsMultiplier(Options.Count(option => option.StatType == StatType.NONE)));

        return (Of(option => option.StatMin), Of(option => option.StatMax));
    }
}
