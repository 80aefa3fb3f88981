namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Skill;
using Velmora.TableData;

public sealed class EnhancementSkillOptionView : Component
{
    public required Label titleText { get; init; }

    public required Label contentText { get; init; }

    public required Label cooldownText { get; init; }

    public required Image buffIconImage { get; init; }

    public required Button descriptionButton { get; init; }

    public void Set(SkillSheet.Row skill, string chance, string value)
    {
        titleText.Text = skill.GetLocalizedName();
        contentText.Text = $"{chance} · {value}";
        cooldownText.Text = $"{L10nManager.Localize("UI_COOLDOWN")}: {skill.Cooldown}";
        buffIconImage.Sprite = Assets.Load<Sprite>(skill.SkillType switch
        {
            SkillType.Heal => "icon/heart",
            SkillType.Buff => "icon/strike",
            SkillType.Debuff => "icon/guard",
            _ => "icon/fury",
        });
        SceneObject.SetActive(true);
    }
}
