namespace Velmora.UI;

using Velmora.Engine;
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
        Model.SkillView view = new(skill);
        Show(view.Name.Value, view.Power.Value, view.Chance.Value);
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
