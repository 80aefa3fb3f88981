namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.TableData;

/// <summary>The skill that a rune lends to its bearer: how strong it is, how often it comes, and how long it rests.</summary>
public sealed class RuneSkillLine : Component
{
    public required Label Title { get; init; }

    public required GrowthLine Power { get; init; }

    public required GrowthLine Chance { get; init; }

    public required GrowthLine Cooldown { get; init; }

    /// <summary>Shows the skill of a rune that has one, and what more levels change about it.</summary>
    public void Show(RuneOptionSheet.Row.RuneOptionInfo now, RuneOptionSheet.Row.RuneOptionInfo? next = null)
    {
        Title.Text = TableSheets.Instance.SkillSheet[now.SkillId].GetLocalizedName();
        Power.SceneObject.SetActive(now.SkillValue != 0); // a skill without a value is neither strong nor weak
        Power.ShowChange(L10nManager.Localize("UI_SKILL_POWER"), now.GetRuneValueString(), next?.GetRuneValueString());
        Chance.ShowChange(L10nManager.Localize("UI_CHANCE"), $"{now.SkillChance}%", next is null ? null : $"{next.SkillChance}%");
        Cooldown.ShowChange(
            L10nManager.Localize("UI_COOLDOWN"), $"{now.SkillCooldown}", next is null ? null : $"{next.SkillCooldown}");
    }
}

public static class RuneSkillLineExtensions
{
    /// <param name="paper">The sheet on which the skill is written.</param>
    /// <param name="words">How much room stays free between the name and the numbers.</param>
    public static RuneSkillLine RuneSkill(this Box paper, float words = 0)
    {
        var lines = paper.Stack(At.Across(33 + words, 0, 16, 16), spacing: -1);
        return paper.With(new RuneSkillLine
        {
            Title = paper.Label(At.Across(8, 24, 16, 16), Look.PaperTitle.At(17)),
            Power = Line(),
            Chance = Line(),
            Cooldown = Line(),
        });

        GrowthLine Line() => lines.Growth(At.Size(null, 24), onPaper: true);
    }
}
