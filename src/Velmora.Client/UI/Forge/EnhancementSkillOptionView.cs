namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Skill;
using Velmora.TableData;

public sealed class EnhancementSkillOptionView : Component
{
    public required Label TitleText { get; init; }

    public required Label ContentText { get; init; }

    public required Label CooldownText { get; init; }

    public required Image BuffIconImage { get; init; }

    /// <summary>What falls, where a skill lets one stat rise and another fall.</summary>
    public required Image DebuffIconImage { get; init; }

    public required Button DescriptionButton { get; init; }

    public void Set(SkillSheet.Row skill, string chance, string value)
    {
        TitleText.Text = skill.GetLocalizedName();
        var worth = L10nManager.Localize(skill.SkillType is SkillType.Buff or SkillType.Debuff ? "UI_SKILL_EFFECT" : "UI_SKILL_POWER");
        ContentText.Text = $"{L10nManager.Localize("UI_SKILL_CHANCE")}: {chance} · {worth}: {value}";
        CooldownText.Text = $"{L10nManager.Localize("UI_COOLDOWN")}: {skill.Cooldown}";
        Sprite[] changes = [.. skill.Changes().Select(change => change.Sign)];
        BuffIconImage.Sprite = changes is [var first, ..]
            ? first
            : Assets.Load<Sprite>(skill.SkillType is SkillType.Heal ? "icon/heart" : "icon/fury");
        DebuffIconImage.SceneObject.SetActive(changes.Length > 1);
        DebuffIconImage.Sprite = changes.ElementAtOrDefault(1);
        SceneObject.SetActive(true);
    }
}
