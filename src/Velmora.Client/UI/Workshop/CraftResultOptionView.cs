namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What a fresh piece can do, and how few of its kind can do it better.</summary>
public sealed class CraftResultOptionView : Component
{
    private const int Best = 10;

    public required Label NameText { get; init; }

    public required Label ValueText { get; init; }

    public required Pips OptionCount { get; init; }

    public required Label RatingText { get; init; }

    public required SceneObject RatingObject { get; init; }

    /// <summary>Asks what luck has given, until it is shown.</summary>
    public required LabelledPart Cover { get; init; }

    public void UpdateAsStatWithCount(StatType type, long value, int count, int? topPercent) =>
        Show("UI_GET_RANDOM_STAT", type.GetAcronym(), type.ValueToString(value, isSigned: true), count, topPercent);

    public void UpdateAsSkill(SkillSheet.Row skill, string effect, int totalChance, int? topPercent)
    {
        var power = L10nManager.Localize(skill.SkillType is SkillType.Buff or SkillType.Debuff ? "UI_SKILL_EFFECT" : "UI_SKILL_POWER");
        Show(
            "UI_GET_RANDOM_SKILL", skill.GetLocalizedName(),
            $"{power}: {effect}   {L10nManager.Localize("UI_SKILL_CHANCE")}: {totalChance}%", 0, topPercent);
    }

    public void Discover() => Theatre.Lift(Cover.Whole);

    private void Show(string question, string name, string value, int count, int? rating)
    {
        var topPercent = Math.Max(1, rating ?? 0);
        NameText.Text = name;
        ValueText.Text = value;
        OptionCount.Value = count;
        RatingText.Text = L10nManager.Localize("UI_TOP_N_PERCENT_FORMAT", topPercent);
        RatingObject.Get<Image>()!.Sprite = (topPercent <= Best ? Dye.Amber : Dye.Moss).Of("flag");
        RatingText.Look = (topPercent <= Best ? Look.OnAmber : Look.Flag).Letters;
        RatingObject.SetActive(rating is not null);
        Cover.Label.Text = L10nManager.Localize(question, name);
        Theatre.Lay(Cover.Whole);
        SceneObject.SetActive(true);
    }
}
