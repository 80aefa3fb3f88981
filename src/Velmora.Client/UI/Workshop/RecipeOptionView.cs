namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What may be added, and how likely each is: a full bar is certain.</summary>
public sealed class RecipeOptionView : Component
{
    public required IReadOnlyList<OptionView> OptionViews { get; init; }

    public required IReadOnlyList<OptionView> SkillViews { get; init; }

    public Label? GreatSuccessRateText { get; init; }

    /// <summary>Tells what a skill does.</summary>
    public Tooltip? SkillTooltip { get; init; }

    /// <param name="TooltipButton">Tells what the skill does.</param>
    public sealed record OptionView(
        SceneObject ParentObject, Label OptionText, Label PercentText, Bar PercentageSlider, Button? TooltipButton = null);

    /// <summary>Lists the options in the order of the recipe.</summary>
    /// <param name="options">What the recipe may add.</param>
    /// <param name="isPremium">Whether it is a better way, with amber bars.</param>
    /// <param name="showRatio">Whether stats tell their chance in numbers, too. Skills always do, and the first stat never does.</param>
    public void SetOptions(IReadOnlyList<EquipmentItemSubRecipeSheetV2.OptionInfo> options, bool isPremium, bool showRatio)
    {
        Clear();
        var tables = TableSheets.Instance;
        foreach (var (option, i) in options.Select((option, i) => (option, i)))
        {
            var row = tables.EquipmentItemOptionSheet[option.Id];
            var chance = option.Ratio / 10000m;
            var isSkill = row.StatType == StatType.NONE;
            if (Fill(isSkill, i, isSkill ? NameOf(row.SkillId) : row.OptionRowToString(chance, showRatio: false), chance) is not { } line)
            {
                continue;
            }

            line.PercentText.Text = isSkill || (showRatio && i > 0) ? chance.ToString("0%", Numbers.Culture) : string.Empty;
            if (isPremium)
            {
                line.PercentageSlider.Pour(Dye.Amber);
            }

            line.TooltipButton?.SetAction(() => SkillTooltip?.PointAt(line.TooltipButton.Rect, tables.SkillSheet[row.SkillId], row));
        }

        if (GreatSuccessRateText is not null && options.Count > 0)
        {
            var rate = options.Aggregate(1m, (all, option) => all * option.Ratio / 10000);
            GreatSuccessRateText.SceneObject.SetActive(true);
            GreatSuccessRateText.Text = rate == 0
                ? "-"
                : L10nManager.Localize("UI_COMBINATION_GREAT_SUCCESS_RATE_FORMAT", rate.ToString("0.0%", Numbers.Culture));
        }
    }

    /// <summary>Lists what a costume gives for certain.</summary>
    public void SetOptions(IReadOnlyList<CostumeStatSheet.Row> stats)
    {
        Clear();
        for (var i = 0; i < stats.Count; i++)
        {
            Fill(isSkill: false, i, new DecimalStat(stats[i].StatType, stats[i].Stat).OwnStatToString());
        }
    }

    /// <summary>Lists what a rune gives for certain, its skill first.</summary>
    public void SetOptions(RuneOptionSheet.Row.RuneOptionInfo option)
    {
        Clear();
        if (option.SkillId != 0)
        {
            Fill(isSkill: true, 0, NameOf(option.SkillId));
        }

        for (var i = 0; i < option.Stats.Count; i++)
        {
            Fill(isSkill: false, i + 1, option.Stats[i].Stat.OwnStatToString());
        }
    }

    private static string NameOf(int skillId) =>
        TableSheets.Instance.SkillSheet.TryGetValue(skillId, out var skill) ? skill.GetLocalizedName() : string.Empty;

    private void Clear()
    {
        foreach (var line in OptionViews.Concat(SkillViews))
        {
            line.ParentObject.SetActive(false);
        }

        GreatSuccessRateText?.SceneObject.SetActive(false);
    }

    /// <summary>Fills the next free line; null when there is none.</summary>
    private OptionView? Fill(bool isSkill, int place, string text, decimal chance = 1)
    {
        if ((isSkill ? SkillViews : OptionViews).FirstOrDefault(line => !line.ParentObject.ActiveSelf) is not { } free)
        {
            return null;
        }

        free.ParentObject.SetActive(true);
        free.ParentObject.Transform.SiblingIndex = place;
        free.OptionText.Text = text;
        free.PercentText.Text = string.Empty;
        free.PercentageSlider.Pour(isSkill ? Dye.Heather : Dye.Leaf);
        free.PercentageSlider.Value = (float)chance;
        return free;
    }
}
