namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Skill;

/// <summary>A skill of a thing: its name, its effect and its chance.</summary>
public sealed class SkillView : Component
{
    public required RectTransform InformationArea { get; init; }

    public required Label NameText { get; init; }

    public required Label PowerText { get; init; }

    public required Label ChanceText { get; init; }

    public required Button SkillDescriptionButton { get; init; }

    public void SetData(Skill skill, Tooltip tooltip)
    {
        var effect = L10nManager.Localize(skill is BuffSkill ? "UI_SKILL_EFFECT" : "UI_SKILL_POWER");
        Show(
            skill.SkillRow.GetLocalizedName(), $"{effect}: {skill.EffectToString()}",
            $"{L10nManager.Localize("UI_SKILL_CHANCE")}: {skill.Chance}%");
        SkillDescriptionButton.SetAction(() => tooltip.PointAt(SkillDescriptionButton.Rect, skill));
    }

    public void Show(string name, string description, string chance)
    {
        NameText.Text = name;
        PowerText.Text = description;
        ChanceText.Text = chance;
        SceneObject.SetActive(true);
    }
}
