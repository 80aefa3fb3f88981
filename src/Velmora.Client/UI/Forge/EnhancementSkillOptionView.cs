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

    /// <summary>Holds the signs of the stats; a skill that changes none has no such line.</summary>
    public required SceneObject Changes { get; init; }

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
        Changes.SetActive(changes.Length > 0);
        if (changes is [var first, ..])
        {
            (BuffIconImage.Sprite, BuffStatTypeText.Text) = first;
        }

        DebuffIconImage.SceneObject.SetActive(changes.Length > 1);
        DebuffStatTypeText.SceneObject.SetActive(changes.Length > 1);
        if (changes is [_, var second, ..])
        {
            (DebuffIconImage.Sprite, DebuffStatTypeText.Text) = second;
        }

        SceneObject.SetActive(true);
    }
}
