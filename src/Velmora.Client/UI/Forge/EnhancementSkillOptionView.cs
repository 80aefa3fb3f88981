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

    public required Button DescriptionButton { get; init; }

    public void Set(SkillSheet.Row skill, string chance, string value)
    {
        TitleText.Text = skill.GetLocalizedName();
        ContentText.Text = $"{chance} · {value}";
        CooldownText.Text = $"{L10nManager.Localize("UI_COOLDOWN")}: {skill.Cooldown}";
        BuffIconImage.Sprite = Assets.Load<Sprite>(skill.SkillType switch
        {
            SkillType.Heal => "icon/heart",
            SkillType.Buff => "icon/strike",
            SkillType.Debuff => "icon/guard",
            _ => "icon/fury",
        });
        SceneObject.SetActive(true);
    }
}
