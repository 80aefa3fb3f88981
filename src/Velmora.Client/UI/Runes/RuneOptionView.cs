namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.TableData;

/// <summary>What a rune gives now, and after so many more levels.</summary>
public sealed class RuneOptionView : Component
{
    /// <summary>Where the skill stands below a rune without stats, and how much each stat moves it down.</summary>
    private const float SkillTop = 94, LineHeight = 30;

    public required Label LevelText { get; init; }

    public required Label NextLevelText { get; init; }

    public required SceneObject LevelArrow { get; init; }

    /// <summary>Shown while luck decides how many levels come.</summary>
    public required SceneObject UpTo { get; init; }

    public required GrowthLine Power { get; init; }

    public required IReadOnlyList<GrowthLine> Stats { get; init; }

    public required RuneSkillLine Skill { get; init; }

    public required Button SkillButton { get; init; }

    /// <summary>Explains the skill that is pressed.</summary>
    public required Tooltip Tooltip { get; init; }

    public required Image Adventure { get; init; }

    public required Image Arena { get; init; }

    public required Image Raid { get; init; }

    /// <summary>Shows the rune's values; at level 0, those of level 1.</summary>
    public void Show(RuneOptionSheet.Row? row, int level, int tryCount, bool isCertain, RuneUsePlace place)
    {
        Adventure.SceneObject.SetActive(place.HasFlag(RuneUsePlace.Adventure));
        Arena.SceneObject.SetActive(place.HasFlag(RuneUsePlace.Arena));
        Raid.SceneObject.SetActive(place.HasFlag(RuneUsePlace.Raid));
        if (row?.LevelOptionMap.GetValueOrDefault(Math.Max(level, 1)) is { } now)
        {
            Show(now, row.LevelOptionMap.GetValueOrDefault(level + tryCount));
            LevelText.Text = $"+{level}";
            NextLevelText.Text = row.LevelOptionMap.ContainsKey(level + tryCount) ? $"+{level + tryCount}" : string.Empty;
            LevelArrow.SetActive(NextLevelText.Text.Length > 0);
            UpTo.SetActive(LevelArrow.ActiveSelf && !isCertain);
        }
    }

    private static string Number(long value) => value.Parted();

    private void Show(RuneOptionSheet.Row.RuneOptionInfo now, RuneOptionSheet.Row.RuneOptionInfo? next)
    {
        Power.ShowChange(L10nManager.Localize("UI_CP"), Number(now.Cp), next is null ? null : Number(next.Cp));
        Stats.Show([.. now.Stats.Index()], (line, stat) =>
        {
            var type = stat.Item.Stat.StatType;
            var grown = next?.Stats.ElementAtOrDefault(stat.Index).Stat;
            line.ShowChange(
                type.GetAcronym(), type.ValueToString(stat.Item.Stat.TotalValue),
                grown is null ? null : type.ValueToString(grown.TotalValue));
        });
        Skill.SceneObject.SetActive(now.SkillId != 0);
        Skill.Rect.AnchoredPosition = new(0, -SkillTop - (now.Stats.Count * LineHeight));
        if (now.SkillId != 0)
        {
            var row = TableSheets.Instance.SkillSheet[now.SkillId];
            Skill.Show(now, next);
            SkillButton.SetAction(() => Tooltip.PointAt(Skill.Rect, row, now));
        }
    }
}
