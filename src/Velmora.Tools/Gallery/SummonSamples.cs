namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class SummonSamples
{
    private const float Chamber = 690;

    private static readonly (string Icon, int Grade)[] Dusts = [("800201", 2), ("600201", 3), ("600202", 4), ("600203", 5)];

    public static IEnumerable<Page> All =>
    [
        Views.Of<Summon>("magic-summon"), Views.Of<Summon>("magic-summon-grimoire", summon => Choose(summon, 0)), Views.Of<Summon>("magic-summon-rune", summon => Choose(summon, 2)),
        Views.Of<Summon>("magic-summon-costume", summon => Choose(summon, 3)), Views.Of<Summon>("magic-summon-narrow", width: 1024, height: 768),
        Views.Of<SummonResultPopup>("magic-result-ten"), Views.Of<SummonResultPopup>("magic-result-one", One), Views.Of<SummonResultPopup>("magic-result-hundred", Hundred),
        Views.Of<SummonProbabilityPopup>("magic-chances", behind: "place/summon/aura"), Views.Of<SummonDetailPopup>("magic-detail", behind: "place/summon/aura"), Views.Of<SummonDetailPopup>("magic-detail-book", Book, "place/summon/grimoire"),
        Views.Of<SummonSkillsPopup>("magic-skills", behind: "place/summon/rune"),
    ];

    [Sample]
    private static void Fill(Summon summon)
    {
        var header = HeaderSamples.Over(summon, AssetVisibleState.Summon);
        for (var i = 0; i < Dusts.Length; i++)
        {
            header.materialAssets[i].Icon.Sprite = Assets.Load<Sprite>(Goods.Items + Dusts[i].Icon);
            header.materialAssets[i].Amount = ((int[])[5240, 186, 64, 12])[i];
        }

        summon.countToggles[1].IsOn = true;
        Choose(summon, 1);
    }

    private static void Choose(Summon summon, int kind)
    {
        for (var i = 0; i < summon.summonObjects.Count; i++)
        {
            summon.summonObjects[i].enableObj[0].SetActive(i == kind);
        }

        var chosen = summon.summonObjects[kind];
        chosen.tabToggle.IsOn = true;
        summon.bottomImage.Colour = chosen.bottomImageColor;
        summon.descriptionText.Text = L10nManager.Localize(chosen.descL10nKey);
        summon.backgroundRect.AnchoredPosition = new(0, ((float[])[-2 * Chamber, -Chamber, 0, Chamber])[kind]);
        Pay(summon.costButtons[0], 0, 500, 1, "Rare");
        Pay(summon.costButtons[1], kind == 0 ? 2 : 1, 200, 1, "Epic");
        Pay(summon.costButtons[2], 3, 200, 1, "Epic");
        summon.costButtons[kind == 0 ? 0 : 2].SceneObject.SetActive(false);
        summon.costButtons[kind == 0 ? 2 : 0].SceneObject.SetActive(true);
    }

    private static void Pay(SummonCostButton button, int dust, long amount, int count, string grade)
    {
        button.cost.Ask(new Cost(Goods.Items + Dusts[dust].Icon, amount, dust != 1));
        button.cost.Button.Text = "Draw 11";
        button.guaranteeGradeText.Text = $"{count} {grade}";
        button.guaranteeGradeText.Colour = grade == "Rare" ? 0x9be08fu : 0x8fc8ffu;
    }

    [Sample]
    private static void Fill(SummonResultPopup popup)
    {
        popup.background.AnchoredPosition = new(0, -Chamber);
        Show(popup, popup.summonItemViewParentObject);
        int[] auras = [10610001, 10610002, 10620001, 10620002, 10620001, 10620002, 10630001, 10630002, 10640002, 10650001, 10670004];
        for (var i = 0; i < auras.Length; i++)
        {
            Fill(popup.summonItemViews[i], Goods.Items + auras[i], auras[i] / 10000 % 10);
        }
    }

    private static void One(SummonResultPopup popup)
    {
        Show(popup, popup.singleSummonItemView.SceneObject);
        Fill(popup.singleSummonItemView, Goods.Items + "10660004", 6);
        popup.goldenDrawButton.cost.Ask(new Cost(Goods.Items + Dusts[1].Icon, 20));
        popup.goldenDrawButton.cost.Button.Text = "Draw 1";
        popup.goldenDrawButton.guaranteeImage.SceneObject.SetActive(false);
        popup.singleSummonItemView.nameText.Text = "Aurora Veil";
        popup.singleSummonItemView.infoText.Text = "Whoever bears it is never quite alone in the dark.";
        popup.singleSummonItemView.nameText.SceneObject.SetActive(true);
    }

    private static void Hundred(SummonResultPopup popup)
    {
        popup.background.AnchoredPosition = default;
        Show(popup, popup.manySummonItemViewParentObject);
        popup.goldenDrawButton.cost.Ask(new Cost(Goods.Items + Dusts[1].Icon, 2000));
        popup.goldenDrawButton.cost.Button.Text = "Draw 110";
        popup.goldenDrawButton.guaranteeGradeText.Text = "3 Unique";
        for (var i = 0; i < popup.manySummonItemViews.Count; i++)
        {
            var grade = Math.Min(7, 1 + (i / 22) + (i / 100));
            Fill(popup.manySummonItemViews[i], $"{Goods.Items}10{6 + (i % 2)}{grade}000{(grade < 6 ? 1 : 4)}", grade);
        }
    }

    private static void Show(SummonResultPopup popup, SceneObject things)
    {
        foreach (var part in (SceneObject[])[popup.summonItemViewParentObject, popup.manySummonItemViewParentObject, popup.singleSummonItemView.SceneObject])
        {
            part.SetActive(part == things);
        }

        Pay(popup.goldenDrawButton, 1, 200, 1, "Epic");
        popup.goldenDrawButton.cost.Ask(new Cost(Goods.Items + Dusts[1].Icon, 200));
        popup.normalDrawButton.SceneObject.SetActive(false);
        popup.animator.Play("Show", at: 1);
        popup.animator.Play("ShowButton");
    }

    private static void Fill(SummonItemView view, string icon, int grade, long count = 0)
    {
        view.cell.Show(icon, grade, count);
        view.Shine(grade);
        view.optionTag.SceneObject.SetActive(false);
        view.nameText.SceneObject.SetActive(false);
        view.animator.Play("Show");
    }

    [Sample]
    private static void Fill(SummonProbabilityPopup popup)
    {
        popup.titleText.Text = "Aura";
        Hide(popup.rubyDustIconObj, popup.emeraldDustIconObj);
        foreach (var (dust, i) in new[] { popup.silverDustIconObj, popup.goldDustIconObj }.Select((dust, i) => (dust, i)))
        {
            dust.GetInChildren<Image>()!.Sprite = Assets.Load<Sprite>(Goods.Items + Dusts[i].Icon);
        }

        (int Id, string Silver, string Gold)[] auras = [(10670004, "-", "0.2%"), (10660004, "-", "0.8%"), (10650002, "-", "1.5%"), (10650001, "-", "1.5%"), (10640002, "1%", "5%"), (10640001, "1%", "5%"), (10630002, "4%", "13%")];
        foreach (var (id, silver, gold) in auras)
        {
            var cell = popup.cell();
            Tell(cell, id, id / 10000 % 10, L10nManager.Localize($"ITEM_NAME_{id}"), ["HP", "DEF"], id > 10650000 ? "First Light" : null);
            (cell.silverPercentText.Text, cell.goldPercentText.Text) = (silver, gold);
            Hide(cell.percentText.SceneObject, cell.rubyPercentText.SceneObject, cell.emeraldPercentText.SceneObject);
        }
    }

    [Sample]
    private static void Fill(SummonSkillsPopup popup)
    {
        (int Id, string Skill, string Content)[] books = [(10770010, "Tide of Pages", "Strikes all foes with 240% of your strength."), (10760009, "Leech Blade", "Your attacks restore your own hit points."), (10750001, "Open Wound", "The target bleeds for some turns."), (10740002, "Hawk's Focus", "Your attacks cannot miss.")];
        foreach (var (id, skill, content) in books)
        {
            var cell = popup.cell();
            Tell(cell.summonDetailCell, id, id / 10000 % 10, L10nManager.Localize($"ITEM_NAME_{id}"), ["ATK", "CRI"], null);
            (cell.skillTitle.Text, cell.skillContent.Text, cell.summonDetailCell.percentText.Text) = (skill, content, $"{(10780010 - id) / 10000}%");
            Hide(cell.summonDetailCell.silverPercentText.SceneObject, cell.summonDetailCell.goldPercentText.SceneObject, cell.summonDetailCell.rubyPercentText.SceneObject, cell.summonDetailCell.emeraldPercentText.SceneObject);
        }
    }

    private static void Tell(SummonDetailCell cell, int id, int grade, string name, string[] stats, string? skill)
    {
        cell.iconImage.Show(Goods.Items + id, grade);
        cell.nameText.Text = name;
        cell.skillObject.SetActive(skill is not null);
        cell.skillText.Text = skill ?? string.Empty;
        for (var i = 0; i < cell.statTexts.Count; i++)
        {
            cell.statObjects[i].SetActive(i < stats.Length);
            cell.statTexts[i].Text = i < stats.Length ? stats[i] : string.Empty;
        }
    }

    [Sample]
    private static void Fill(SummonDetailPopup popup)
    {
        PlacePages.Hero(new Box(popup.stand.SceneObject));
        Tell(popup, 10660004, "HP 5,025", "CP 4,120 - 6,380", ["HP +320 ~ 640", "DEF +24 ~ 58", "SPD +12 ~ 20"]);
        (popup.skillTitle.Text, popup.skillContent.Text) = ("First Light", "At the start of a fight you cannot be hurt for one turn.");
        Hide(popup.iconView);
    }

    private static void Book(SummonDetailPopup popup)
    {
        Tell(popup, 10760009, "ATK 335", "CP 3,240 - 5,110", ["ATK +40 ~ 86", "CRI +2% ~ 5%"]);
        Hide(popup.characterView);
        popup.iconView.SetActive(true);
    }

    private static void Tell(SummonDetailPopup popup, int id, string stat, string power, string[] options)
    {
        (popup.titleText.Text, popup.mainStatTexts[0].Text, popup.combatPointText.Text) = (L10nManager.Localize($"ITEM_NAME_{id}"), stat, power);
        foreach (var icon in popup.iconImages)
        {
            icon.Sprite = Assets.Load<Sprite>(Goods.Items + id);
        }

        for (var i = 0; i < popup.optionTexts.Count; i++)
        {
            popup.optionTexts[i].Text = i < options.Length ? options[i] : string.Empty;
        }
    }
}
