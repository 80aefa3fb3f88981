namespace Velmora.UI;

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

/// <summary>Shows what the raising of a rune has brought.</summary>
public sealed partial class RuneEnhancementResultScreen : ScreenWidget
{
    public required ItemCell ItemView { get; init; }

    public required Limelight Limelight { get; init; }

    public required Label RuneNameText { get; init; }

    public required Label CurrentLevelText { get; init; }

    public required Label NextLevelText { get; init; }

    public required SceneObject SkillObject { get; init; }

    public required Label SkillNameText { get; init; }

    public required Label SkillDescText { get; init; }

    public required IReadOnlyList<SceneObject> StatObjects { get; init; }

    public required IReadOnlyList<Label> StatTexts { get; init; }

    public required IReadOnlyList<Label> StatAddTexts { get; init; }

    public required Label CpText { get; init; }

    public required Label CpAddText { get; init; }

    public required Animator Motion { get; init; }

    public required Button CloseButton { get; init; }

    public required Celebration Title { get; init; }

    /// <summary>Shine behind the stone when it has grown.</summary>
    public required Image Rays { get; init; }

    public required RuneLevelBonusDiff LevelBonus { get; init; }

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
        ItemView.Show(new RuneState(rune.Row.Id, level));
        RuneNameText.Text = L10nManager.LocalizeRuneName(rune.Row.Id);
        CurrentLevelText.Text = $"+{rune.Level}";
        NextLevelText.Text = $"+{level}";
        var hasGrown = result.LevelUpCount > 0;
        NextLevelText.Look = (hasGrown ? Look.Heal : Look.Place).Letters;
        foreach (var gain in StatAddTexts.Append(CpAddText))
        {
            gain.Look = (hasGrown ? Look.Gain : Look.Quiet).Letters;
        }

        AudioController.Instance.PlaySfx(hasGrown ? SfxCode.Success : SfxCode.Failed);
        Rays.Enabled = hasGrown;
        Title.IsWon = hasGrown;
        Title.Label.Text = L10nManager.Localize(hasGrown ? "UI_RUNE_UPGRADE_COMPLETE" : "UI_RUNE_UPGRADE_NOTHING");
        if (rune.OptionRow?.LevelOptionMap.GetValueOrDefault(level) is { } option)
        {
            Fill(option, rune.OptionRow.LevelOptionMap.GetValueOrDefault(rune.Level));
        }
        else
        {
            CpText.Text = CpAddText.Text = string.Empty;
            foreach (var part in StatObjects.Append(SkillObject))
            {
                part.SetActive(false);
            }
        }

        var runes = States.Instance.AllRuneState ?? new();
        LevelBonus.Show(
            RuneFrontHelper.CalculateRuneLevelBonusReward(runes, (rune.Row.Id, rune.Level)),
            RuneFrontHelper.CalculateRuneLevelBonusReward(RuneFrontHelper.CalculateRuneLevelBonus(runes)));
        Perform(Celebrate(rune.Row.Grade, hasGrown, cp));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = SubmitWidget = () => Close(ignoreCloseAnimation: true);
        CloseButton.SetAction(CloseWidget);
    }

    private Co Celebrate(int grade, bool hasGrown, (long Before, long After) cp)
    {
        if (hasGrown)
        {
            yield return Wait.Run(Limelight.Open(ItemView.Icon.Sprite, grade));
        }

        Motion.Play("Success");
        StartRoutine(CPScreen.ShowSoon(cp));
    }

    /// <summary>Shows the values and their gains; without a level before, all of each value is gain.</summary>
    private void Fill(RuneOptionSheet.Row.RuneOptionInfo now, RuneOptionSheet.Row.RuneOptionInfo? before)
    {
        CpText.Text = now.Cp.Parted();
        CpAddText.Text = $"(+{(now.Cp - (before?.Cp ?? 0)).Parted()})";
        for (var i = 0; i < StatObjects.Count; i++)
        {
            StatObjects[i].SetActive(i < now.Stats.Count);
            if (i < now.Stats.Count)
            {
                var stat = now.Stats[i].Stat;
                StatTexts[i].Text = $"{stat.StatType.GetAcronym()} {stat.StatType.ValueToString(stat.TotalValue)}";
                var gain = stat.TotalValue - (before?.Stats.ElementAtOrDefault(i).Stat?.TotalValue ?? 0);
                StatAddTexts[i].Text = $"(+{stat.StatType.ValueToString(gain)})";
            }
        }

        SkillObject.SetActive(now.SkillId != 0);
        if (TableSheets.Instance.SkillSheet.TryGetValue(now.SkillId, out var skill))
        {
            SkillNameText.Text = skill.GetLocalizedName();
            SkillDescText.Text = skill.Describe(now);
        }
    }
}
