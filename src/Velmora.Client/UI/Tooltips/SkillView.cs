namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Skill;

/// <summary>A skill of a thing: its name, its effect and its chance.</summary>
public sealed class SkillView : Component
{
    public required RectTransform informationArea { get; init; }

    public required Label nameText { get; init; }

    public required Label powerText { get; init; }

    public required Label chanceText { get; init; }

    public required Button skillDescriptionButton { get; init; }

    public void SetData(Skill skill, Tooltip tooltip)
    {
        var effect = L10nManager.Localize(skill is BuffSkill ? "UI_SKILL_EFFECT" : "UI_SKILL_POWER");
        Show(
            skill.SkillRow.GetLocalizedName(), $"{effect}: {skill.EffectToString()}",
            $"{L10nManager.Localize("UI_SKILL_CHANCE")}: {skill.Chance}%");
        skillDescriptionButton.SetAction(() => tooltip.PointAt(skillDescriptionButton.Rect, skill));
    }

    public void Show(string name, string description, string chance)
    {
        (nameText.Text, powerText.Text, chanceText.Text) = (name, description, chance);
        SceneObject.SetActive(true);
    }
}
