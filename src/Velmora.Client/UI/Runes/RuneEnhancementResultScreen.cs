namespace Velmora.UI;

using System.Globalization;
using Libzarn.Action;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>What a rune has become.</summary>
public sealed partial class RuneEnhancementResultScreen : Widget
{
    /// <summary>A celebration covers the header bar, too.</summary>
    public override WidgetType WidgetType => WidgetType.Popup;

    public required ItemCell itemView { get; init; }

    public required Limelight limelight { get; init; }

    public required Label runeNameText { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label nextLevelText { get; init; }

    /// <summary>Levels and values before and after; after a failure there is nothing to compare.</summary>
    public required IReadOnlyList<SceneObject> gains { get; init; }

    public required SceneObject skillObject { get; init; }

    public required Label skillNameText { get; init; }

    public required Label skillDescText { get; init; }

    public required IReadOnlyList<SceneObject> statObjects { get; init; }

    public required IReadOnlyList<Label> statTexts { get; init; }

    public required IReadOnlyList<Label> statAddTexts { get; init; }

    public required Label cpText { get; init; }

    public required Label cpAddText { get; init; }

    public required Animator animator { get; init; }

    public required Button closeButton { get; init; }

    public required Label dialogText { get; init; }

    public required BonusParts runeLevelBonusDiff { get; init; }

    public sealed record BonusParts(Label gainText, Label afterText);

    /// <summary>Repeats the chain's level-up with its random seed, and shows the result.</summary>
    /// <param name="rune">As it was.</param>
    /// <param name="tryCount">How often it was tried.</param>
    /// <param name="random">The luck.</param>
    /// <param name="cp">The hero's power.</param>
    public void Show(RuneItem rune, int tryCount, IRandom random, (long Before, long After) cp)
    {
        Show(ignoreShowAnimation: true);
        RuneHelper.TryEnhancement(rune.Level, rune.CostRow!, random, tryCount, out var result);
        var level = rune.Level + result.LevelUpCount;
        itemView.Show(new RuneState(rune.Row.Id, level));
        runeNameText.Text = L10nManager.LocalizeRuneName(rune.Row.Id);
        (currentLevelText.Text, nextLevelText.Text) = ($"+{rune.Level}", $"+{level}");
        foreach (var gain in gains)
        {
            gain.SetActive(result.LevelUpCount > 0);
        }

        dialogText.Text = L10nManager.Localize(result.LevelUpCount > 0 ? "UI_RUNE_UPGRADE_COMPLETE" : "UI_RUNE_UPGRADE_NOTHING");
        if (rune.OptionRow?.LevelOptionMap.GetValueOrDefault(level) is { } option)
        {
            Fill(option, rune.OptionRow.LevelOptionMap.GetValueOrDefault(rune.Level));
        }

        var runes = States.Instance.AllRuneState ?? new();
        var (before, after) = (
            RuneFrontHelper.CalculateRuneLevelBonusReward(runes, (rune.Row.Id, rune.Level)), RuneFrontHelper.CalculateRuneLevelBonusReward(
                RuneFrontHelper.CalculateRuneLevelBonus(runes)));
        (runeLevelBonusDiff.gainText.Text, runeLevelBonusDiff.afterText.Text) =
            (RuneLevelBonusDiff.ToText(after - before), RuneLevelBonusDiff.ToText(after));
        StartRoutine(Celebrate(rune.Row.Grade, result.LevelUpCount > 0, cp));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        closeButton.SetAction(CloseWidget);
    }

    private Co Celebrate(int grade, bool hasGrown, (long Before, long After) cp)
    {
        if (hasGrown)
        {
            yield return Wait.Run(limelight.Open(itemView.Icon.Sprite, grade));
        }

        AudioController.instance.PlaySfx(hasGrown ? SfxCode.BgmSuccess : SfxCode.Failed);
        animator.Play("Success");
        yield return Wait.Run(CPScreen.ShowSoon(cp));
    }

    /// <summary>Shows the values and their gains; without a level before, all of each value is gain.</summary>
    private void Fill(RuneOptionSheet.Row.RuneOptionInfo now, RuneOptionSheet.Row.RuneOptionInfo? before)
    {
        cpText.Text = string.Create(CultureInfo.InvariantCulture, $"{now.Cp:N0}");
        cpAddText.Text = now.Cp == before?.Cp
            ? string.Empty
            : string.Create(CultureInfo.InvariantCulture, $"+{now.Cp - (before?.Cp ?? 0):N0}");
        for (var i = 0; i < statObjects.Count; i++)
        {
            statObjects[i].SetActive(i < now.Stats.Count);
            if (i < now.Stats.Count)
            {
                var stat = now.Stats[i].Stat;
                statTexts[i].Text = $"{stat.StatType.GetAcronym()} {stat.StatType.ValueToString(stat.TotalValue)}";
                var gain = stat.TotalValue - (before?.Stats.ElementAtOrDefault(i).Stat?.TotalValue ?? 0);
                statAddTexts[i].Text = gain == 0 ? string.Empty : stat.StatType.ValueToString(gain, isSigned: true);
            }
        }

        skillObject.SetActive(now.SkillId != 0);
        if (TableSheets.Instance.SkillSheet.TryGetValue(now.SkillId, out var skill))
        {
            (skillNameText.Text, skillDescText.Text) = (skill.GetLocalizedName(), skill.Describe(now));
        }
    }
}
