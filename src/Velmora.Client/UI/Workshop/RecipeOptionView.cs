namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What may be added, and how likely each is.</summary>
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

    /// <summary>Lists the options in the order of the recipe; certain ones show no chance. The bars of a better way are amber.</summary>
    public void SetOptions(IReadOnlyList<EquipmentItemSubRecipeSheetV2.OptionInfo> options, bool isPremium = false)
    {
        Clear();
        var tables = TableSheets.Instance;
        foreach (var (option, i) in options.Select((option, i) => (option, i)))
        {
            var row = tables.EquipmentItemOptionSheet[option.Id];
            var chance = option.Ratio / 10000m;
            var isSkill = row.StatType == StatType.NONE;
            if (Take(isSkill, i) is not { } line)
            {
                continue;
            }

            line.OptionText.Text = !isSkill ? row.OptionRowToString(chance, showRatio: false)
                : tables.SkillSheet.TryGetValue(row.SkillId, out var skill) ? skill.GetLocalizedName()
                : string.Empty;
            line.PercentText.Text = isSkill || i > 0 ? chance.ToString("0%", Numbers.Culture) : string.Empty;
            line.PercentageSlider.Pour(isPremium ? Dye.Amber : isSkill ? Dye.Heather : Dye.Leaf);
            line.PercentageSlider.Value = (float)chance;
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

    private void Clear()
    {
        foreach (var line in OptionViews.Concat(SkillViews))
        {
            line.ParentObject.SetActive(false);
        }

        GreatSuccessRateText?.SceneObject.SetActive(false);
    }

    /// <summary>The next free line, or null.</summary>
    private OptionView? Take(bool isSkill, int place)
    {
        if ((isSkill ? SkillViews : OptionViews).FirstOrDefault(line => !line.ParentObject.ActiveSelf) is not { } free)
        {
            return null;
        }

        free.ParentObject.SetActive(true);
        free.ParentObject.Transform.SiblingIndex = place;
        return free;
    }
}
