namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class RuneSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<Rune>("magic-rune"), Views.Of<Rune>("magic-rune-most", Most), Views.Of<Rune>("magic-rune-narrow", width: 1024, height: 768),
        Views.Of<RuneCombineResultScreen>("magic-rune-wait"), Views.Of<RuneEnhancementResultScreen>("magic-rune-result"), Views.Of<RuneLevelBonusEffectPopup>("magic-rune-bonus", behind: "place/stones"),
        Views.Of<RuneTooltip>("magic-rune-tooltip", behind: "place/dressing"),
    ];

    [Sample]
    private static void Fill(Rune rune)
    {
        var tables = SampleTables.All;
        HeaderSamples.Over(rune, AssetVisibleState.RuneStone);
        var i = 0;
        foreach (var row in tables.Get<RuneListSheet>().OrderedList!)
        {
            var owned = i is < 9 or 11;
            var cell = rune.scroll.cell();
            cell.Show(Goods.Currencies + tables.Get<RuneSheet>()[row.Id].Ticker, row.Grade, level: owned ? 34 - (i * 3) : 0, marks: row.Id == 10003 ? CellMarks.Chosen : i is 1 or 4 ? CellMarks.New : CellMarks.None);
            cell.Icon.Colour = owned ? Colour.White : new(0.5f, 0.46f, 0.6f, 0.7f);
            i++;
        }

        for (; i < 20; i++)
        {
            rune.scroll.cell();
        }

        rune.runeNameText.Text = L10nManager.Localize("RUNE_NAME_10003");
        (rune.gradeText.Text, rune.gradeText.Colour) = ("Unique", 0xd9a8ffu);
        rune.runeImage.Sprite = Assets.Load<Sprite>(Goods.Currencies + "RUNESTONE_RERIZ_HOWL");
        rune.levelBonusCoef.Text = "+40";
        (rune.runeLevelBonus.bonusText.Text, rune.runeLevelBonus.reward.currentText.Text, rune.runeLevelBonus.reward.nextText.Text) = ("1,240", "+23.3%", "+24.6%");

        var view = rune.runeOptionView;
        (view.levelText.Text, view.nextLevelText.Text, view.currentCp.Text, view.nextCp.Text) = ("+5", "+8", "1,240", "1,510");
        view.stats[0].Show("ATK", "118", "142");
        view.stats[1].Show("CRI", "12%", "14%");
        view.stats[2].SceneObject.SetActive(false);
        view.skill.Title.Text = "Howl of the Pack";
        view.skill.Power.Show("Strike", "180%", "196%");
        view.skill.Chance.Show("Chance", "18%", "20%");
        view.skill.Cooldown.Show("Rest", "9 turns");
        Cost(rune.costItems[0], Goods.Currencies + "RUNESTONE_RERIZ_HOWL", "60");
        Cost(rune.costItems[1], "icon/crystal", "1.2k");
        Cost(rune.costItems[2], "icon/coin", "300");
        rune.tryCountSlider.slider.SetRange(1, 5);
        rune.tryCountSlider.slider.SetSilently(3);
        rune.maxLevel.SetActive(false);
        rune.loadingObjects[0].SetActive(false);
    }

    private static void Most(Rune rune)
    {
        foreach (var cost in rune.costItems)
        {
            (cost.countText.Text, cost.iconImage.Colour) = (string.Empty, new(0.5f, 0.46f, 0.6f));
            cost.lockObject.SetActive(true);
            cost.effect.SetActive(false);
        }

        rune.tryCountSlider.slider.SetRange(1, 1);
        rune.levelUpButton.SceneObject.SetActive(false);
        rune.maxLevel.SetActive(true);
        rune.runeOptionView.stats[0].Show("ATK", "1,180");
        rune.runeOptionView.stats[1].Show("CRI", "64%");
        rune.runeOptionView.skill.Power.Show("Strike", "640%");
        rune.runeOptionView.skill.Chance.Show("Chance", "60%");
        rune.runeOptionView.currentCp.Rect.AnchoredPosition = default;
        (rune.runeOptionView.levelText.Text, rune.runeOptionView.nextLevelText.Text, rune.runeOptionView.nextCp.Text) = ("+120", string.Empty, string.Empty);
        rune.runeOptionView.levelArrow.SetActive(false);
        rune.runeOptionView.cpArrow.SetActive(false);
    }

    private static void Cost(RuneCostItem cost, string icon, string count)
    {
        cost.iconImage.Sprite = Assets.Load<Sprite>(icon);
        cost.countText.Text = count;
    }

    [Sample]
    private static void Fill(RuneCombineResultScreen screen)
    {
        (screen.speechBubble.Name.Text, screen.speechBubble.Words.Text) = ("Old Owl", "The stone drinks. Give it a moment, and keep your sleeves away.");
        screen.speechItem.Sprite = Assets.Load<Sprite>(Goods.Currencies + "RUNESTONE_RERIZ_HOWL");
        screen.continueText.Text = "Go on (4)";
    }

    [Sample]
    private static void Fill(RuneEnhancementResultScreen screen)
    {
        screen.itemView.Show(Goods.Currencies + "RUNESTONE_RERIZ_HOWL", 4);
        screen.speechBubble.dialogText.Text = "Stronger!";
        (screen.runeNameText.Text, screen.currentLevelText.Text, screen.nextLevelText.Text) = (L10nManager.Localize("RUNE_NAME_10003"), "+5", "+8");
        screen.cpText.Text = "1,510";
        (screen.statTexts[0].Text, screen.statAddTexts[0].Text, screen.statTexts[1].Text, screen.statAddTexts[1].Text) = ("ATK 142", "+24", "CRI 14%", "+2%");
        Hide(screen.statObjects[2]);
        (screen.skillNameText.Text, screen.skillDescText.Text) = ("Howl of the Pack", "Strikes all foes with 196% of your strength.");
        (screen.runeLevelBonusDiff.beforeText.Text, screen.runeLevelBonusDiff.afterText.Text) = ("+23.3%", "+24.6%");
        screen.animator.Play("Success");
    }

    [Sample]
    private static void Fill(RuneLevelBonusEffectPopup popup)
    {
        (string Levels, string Reward)[] tiers = [("500 ~ 999", "+10% ~ +18.9%"), ("1000 ~ 1999", "+19% ~ +34.9%"), ("2000 ~ 2999", "+35% ~ +48.9%"), ("3000 ~ 4499", "+49% ~ +66.9%"), ("4500 ~ 5999", "+67% ~ +81.9%"), ("6000 ~ 7999", "+82% ~ +97.9%"), ("8000 ~ 9999", "+98% ~ +109.9%"), ("10000 ~", "+110% ~")];
        foreach (var (levels, reward) in tiers)
        {
            var cell = popup.scroll.cell();
            (cell.bonusText.Text, cell.rewardText.Text) = (levels, reward);
            cell.focusObject.SetActive(levels.StartsWith("1000 ", StringComparison.Ordinal));
        }
    }

    [Sample]
    private static void Fill(RuneTooltip sheet)
    {
        sheet.runeImage.Show(Goods.Currencies + "RUNESTONE_RERIZ_HOWL", 4);
        (sheet.runeNameText.Text, sheet.gradeText.Text, sheet.subTypeText.Text) = (L10nManager.Localize("RUNE_NAME_10003"), "Unique", "Skill rune");
        (sheet.currentLevelText.Text, sheet.maxLevelText.Text, sheet.levelLimitText.Text, sheet.cpText.Text) = ("+28", "/ 120", "From level 45", "CP 1,240");
        sheet.statViewList[0].Show("ATK", "+118");
        sheet.statViewList[1].Show("CRI", "+12%");
        Hide(sheet.statViewList[2].SceneObject);
        (sheet.skillTitle.Text, sheet.skillDescription.Text, sheet.skillCooldown.Text) = ("Howl of the Pack", "With a chance of 18% strikes all foes with 180% of your strength.", "Rest: 9 turns");
        sheet.raid.Colour = new(0.5f, 0.42f, 0.55f, 0.6f);
    }
}
