namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>A skill of the piece in the fire: what it will do, and which stats it changes.</summary>
public sealed class EnhancementSkillOptionView : Component
{
    public required Label TitleText { get; init; }

    public required Label ContentText { get; init; }

    public required Label CooldownText { get; init; }

    public required Image BuffIconImage { get; init; }

    public required Label BuffStatTypeText { get; init; }

    /// <summary>What falls, where a skill lets one stat rise and another fall.</summary>
    public required Image DebuffIconImage { get; init; }

    public required Label DebuffStatTypeText { get; init; }

    public void Set(SkillSheet.Row skill, string chance, string value)
    {
        TitleText.Text = skill.GetLocalizedName();
        ContentText.Text = skill.Describe(chance, value);
        CooldownText.Text = $"{L10nManager.Localize("UI_COOLDOWN")}: {skill.Cooldown}";
        var changes = skill.Changes().ToArray();
        CooldownText.Alignment = changes.Length > 0 ? Align.MiddleRight : Align.MiddleLeft;
        foreach (var (i, (icon, name)) in new[] { (BuffIconImage, BuffStatTypeText), (DebuffIconImage, DebuffStatTypeText) }.Index())
        {
            icon.SceneObject.SetActive(i < changes.Length);
            name.SceneObject.SetActive(i < changes.Length);
            if (i < changes.Length)
            {
                (icon.Sprite, name.Text) = changes[i];
            }
        }

        SceneObject.SetActive(true);
    }
}
