namespace Velmora.UI;

using System.Globalization;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What the piece will be able to do.</summary>
public sealed partial class CombinationSlotPopup
{
    private const string Rise = " <size=80%><color=#3f7a4a>(+{0}%)</color></size>";

    private void ShowOptions(AttachmentActionResult result, ItemUsable item)
    {
        var type = GetCombinationType(result);
        foreach (var information in Informations)
        {
            information.OptionContainer.SetActive(information.Type == type);
        }

        var (main, stats, skills) = result switch
        {
            CombinationConsumable5.ResultModel when item is Equipment equipment => Of(equipment),
            CombinationConsumable5.ResultModel => new Gifts(
                [
                    .. new ItemOptionInfo(item).StatOptions.Select(
                        stat => (stat.type.GetAcronym(), stat.type.ValueToString(stat.value))),
                ],
                [], []),
            ItemEnhancement13.ResultModel { PreItemUsable: Equipment before } when item is Equipment after => Of(before, after),
            ItemEnhancement7.ResultModel when item is Equipment equipment => Expect(equipment),
            _ => Unknown(result),
        };
        var shown = Informations.First(information => information.Type == type);
        Fill(shown.MainStatViews, main);
        Fill(shown.StatOptions, stats);
        Fill(shown.SkillOptions, skills);
        var lines = shown.MainStatViews.Concat(shown.StatOptions).Concat(shown.SkillOptions).Where(line => line.Line.ActiveSelf);
        Board.SizeDelta =
            Board.SizeDelta with { Y = Math.Max(Least, Around + lines.Sum(line => ((RectTransform)line.Line.Transform).SizeDelta.Y)) };
    }

    private static void Fill(IReadOnlyList<Option> lines, IReadOnlyList<(string Name, string Value)> texts)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].Line.SetActive(i < texts.Count);
            (lines[i].Name.Text, lines[i].Value.Text) = i < texts.Count ? texts[i] : default;
        }
    }

    private static Gifts Of(Equipment equipment)
    {
        var info = equipment.GetOptionInfo();
        return new(
            [(info.MainStat.type.GetAcronym(), info.MainStat.type.ValueToString(info.MainStat.baseValue))],
            [.. EquipmentStatOptionHelper.GetStatOptions(equipment, info)
                .Select(stat => (Times(stat.Type, stat.Count), stat.Type.ValueToString(stat.Value, isSigned: true)))],
            [.. info.SkillOptions.Select(skill => (skill.skillRow.GetLocalizedName(), $"{EffectOf(skill)} / {skill.chance}%"))]);
    }

    /// <summary>Compares a piece before and after an enhancement.</summary>
    private static Gifts Of(Equipment before, Equipment after)
    {
        var old = before.GetOptionInfo();
        var now = after.GetOptionInfo();
        return new(
            [(now.MainStat.type.GetAcronym(), now.MainStat.type.ValueToString(now.MainStat.baseValue)
                + RiseOf(old.MainStat.baseValue, now.MainStat.baseValue))],
            [
                .. EquipmentStatOptionHelper.GetStatOptions(after, now).Select((stat, i) =>
                    (Times(stat.Type, stat.Count), stat.Type.ValueToString(stat.Value, isSigned: true)
                        + RiseOf(old.StatOptions.ElementAtOrDefault(i).value, stat.Value))),
            ],
            [
                .. now.SkillOptions.Select((skill, i) =>
                {
                    var was = old.SkillOptions.ElementAtOrDefault(i);
                    var power = skill.power != was.power
                        ? RiseOf(was.power, skill.power)
                        : RiseOf(was.statPowerRatio, skill.statPowerRatio);
                    var chance = was.skillRow is not null && skill.chance > was.chance
                        ? $" (+{skill.chance - was.chance}%p)"
                        : string.Empty;
                    return (skill.skillRow.GetLocalizedName(), $"{EffectOf(skill)}{power} / {skill.chance}%{chance}");
                }),
            ]);
    }

    /// <summary>How much each number may grow, in the enhancements of old that are still under way.</summary>
    private static Gifts Expect(Equipment equipment)
    {
        if (TableSheets.Instance.EnhancementCostSheetV2.Values.FirstOrDefault(row =>
            row.Grade == equipment.Grade && row.Level == equipment.Level) is not { } row)
        {
            QmDebug.LogError($"Not found row: EnhancementCostSheetV2 Grade({equipment.Grade}) Level({equipment.Level})");
            return new([], [], []);
        }

        var info = equipment.GetOptionInfo();
        var main = Span(row.BaseStatGrowthMin, row.BaseStatGrowthMax);
        var extra = Span(row.ExtraStatGrowthMin, row.ExtraStatGrowthMax);
        var power = Span(row.ExtraSkillDamageGrowthMin, row.ExtraSkillDamageGrowthMax);
        var chance = Span(row.ExtraSkillChanceGrowthMin, row.ExtraSkillChanceGrowthMax);
        return new(
            main is null ? [] : [(info.MainStat.type.GetAcronym(), main)],
            extra is null ? [] : [.. info.StatOptions.Select(stat => (Times(stat.type, stat.count), extra))],
            (power ?? chance) is null
                ? []
                : [.. info.SkillOptions.Select(skill => (skill.skillRow.GetLocalizedName(), $"{power ?? "+0%"} / {chance ?? "+0%"}"))]);

        static string? Span(int min, int max) =>
            min == 0 && max == 0 ? null : $"+({(min / 100m).Parted()}%–{(max / 100m).Parted()}%)";
    }

    private static Gifts Unknown(AttachmentActionResult result)
    {
        QmDebug.LogError($"[CombinationSlotPopup] Not supported type. {result.GetType().FullName}");
        return new([], [], []);
    }

    private static string Times(StatType type, int count) => type.GetAcronym() + (count > 1 ? $" ×{count}" : string.Empty);

    private static string EffectOf((SkillSheet.Row Row, long Power, int Chance, int Ratio, StatType Stat) skill) =>
        SkillExtensions.EffectToString(skill.Row.Id, skill.Row.SkillType, skill.Power, skill.Ratio, skill.Stat);

    /// <summary>The growth in percent; empty below one percent.</summary>
    private static string RiseOf(long before, long now) =>
        before > 0 && Math.Round((now - before) * 100m / before) is >= 1 and var percent
            ? string.Format(CultureInfo.InvariantCulture, Rise, percent)
            : string.Empty;

    private readonly record struct Gifts(
        IReadOnlyList<(string Name, string Value)> Main, IReadOnlyList<(string Name, string Value)> Stats,
        IReadOnlyList<(string Name, string Value)> Skills);
}
