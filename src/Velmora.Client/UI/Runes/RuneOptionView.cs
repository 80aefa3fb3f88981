namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.TableData;

/// <summary>What a rune gives now, and after so many more levels.</summary>
public sealed class RuneOptionView : Component
{
    public required Label levelText { get; init; }

    public required Label nextLevelText { get; init; }

    public required SceneObject levelArrow { get; init; }

    public required GrowthLine power { get; init; }

    public required IReadOnlyList<GrowthLine> stats { get; init; }

    public required RuneSkillLine skill { get; init; }

    /// <summary>Explains the skill that is pressed.</summary>
    public required Tooltip tooltip { get; init; }

    public required Image adventure { get; init; }

    public required Image arena { get; init; }

    public required Image raid { get; init; }

    /// <summary>Shows the rune's values; at level 0, those of level 1.</summary>
    public void Show(RuneOptionSheet.Row? row, int level, int tryCount, RuneUsePlace place)
    {
        adventure.SceneObject.SetActive(place.HasFlag(RuneUsePlace.Adventure));
        arena.SceneObject.SetActive(place.HasFlag(RuneUsePlace.Arena));
        raid.SceneObject.SetActive(place.HasFlag(RuneUsePlace.Raid));
        if (row?.LevelOptionMap.GetValueOrDefault(Math.Max(level, 1)) is { } now)
        {
            Show(now, row.LevelOptionMap.GetValueOrDefault(level + tryCount));
            (levelText.Text, nextLevelText.Text) =
                ($"+{level}", row.LevelOptionMap.ContainsKey(level + tryCount) ? $"+{level + tryCount}" : string.Empty);
            levelArrow.SetActive(nextLevelText.Text.Length > 0);
        }
    }

    private static void Show(GrowthLine line, string name, string now, string? next) =>
        line.Show(name, now, next == now ? string.Empty : next ?? string.Empty);

    private static string Number(long value) => value.ToString("N0", CultureInfo.InvariantCulture);

    private void Show(RuneOptionSheet.Row.RuneOptionInfo now, RuneOptionSheet.Row.RuneOptionInfo? next)
    {
        Show(power, L10nManager.Localize("UI_CP"), Number(now.Cp), next is null ? null : Number(next.Cp));
        for (var i = 0; i < stats.Count; i++)
        {
            stats[i].SceneObject.SetActive(i < now.Stats.Count);
            if (i < now.Stats.Count)
            {
                var type = now.Stats[i].Stat.StatType;
                string? Value(RuneOptionSheet.Row.RuneOptionInfo? option) =>
                    option?.Stats.ElementAtOrDefault(i).Stat is { } stat ? type.ValueToString(stat.TotalValue) : null;
                Show(stats[i], type.GetAcronym(), Value(now)!, Value(next));
            }
        }

        skill.SceneObject.SetActive(now.SkillId != 0);
        if (now.SkillId != 0)
        {
            var row = TableSheets.Instance.SkillSheet[now.SkillId];
            skill.Title.Text = row.GetLocalizedName();
            skill.Button.SetAction(() => tooltip.PointAt(skill.Rect, row, now));
            Show(skill.Power, L10nManager.Localize("UI_SKILL_POWER"), now.GetRuneValueString(), next?.GetRuneValueString());
            Show(skill.Chance, L10nManager.Localize("UI_CHANCE"), $"{now.SkillChance}%", next is null ? null : $"{next.SkillChance}%");
            Show(
                skill.Cooldown, L10nManager.Localize("UI_COOLDOWN"), $"{now.SkillCooldown}", next is null ? null : $"{next.SkillCooldown}");
        }
    }
}
