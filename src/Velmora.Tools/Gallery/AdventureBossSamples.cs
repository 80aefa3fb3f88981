namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class AdventureBossSamples
{
    private const string Ground = "place/tower";

    private const string Boss = "UI/Icons/BigCharacter/207007";

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<AdventureBoss>("tower-foot", boss => Climb(boss, won: 0, open: 5)),
        Drawn.Of<AdventureBoss>("tower-narrow", width: 1024, height: 768),
        Drawn.Of<AdventureBossBattlePopup>("tower-ways-new", Begin, Ground),
        Drawn.Of<AdventureBossEnterBountyPopup>("tower-offer", behind: Ground),
        Drawn.Of<AdventureBossEnterBountyPopup>("tower-offer-first", BeFirst, Ground),
        Drawn.Of<AdventureBossEnterBountyPopup>("tower-offer-locked", HaveNoSavings, Ground),
        Drawn.Of<AdventureBossFullBountyStatusPopup>("tower-offers", behind: Ground),
        Drawn.Of<AdventureBossRewardPopup>("tower-reward", behind: Ground),
    ];

    [Sample]
    private static void Fill(AdventureBoss boss)
    {
        const int won = 9;
        HeaderSamples.Over(boss, AssetVisibleState.AdventureBoss);
        Climb(boss, won, open: 10);

        new Box(boss.BossImageParent.SceneObject).Image(At.Fill(), Boss);
        boss.BossName.Text = "Mother of Mist";
        boss.TotalBounty.Text = "108,400";
        boss.RandomRewardText.Text = "5,420";
        boss.MyBounty.Name.Text = "Rowan";
        boss.MyBounty.Count.Text = "1/3";
        boss.MyBounty.Price.Text = "2,400";
        foreach (var (line, (name, count, price)) in boss.Investors.Zip(
            ((string, int, string)[])[("Wren", 3, "48,000"), (new('W', 20), 2, "31,500"), ("Old Bramble", 3, "12,000")]))
        {
            line.Show(name, count, price);
        }

        boss.ParticipantsCount.Text = "1,284";
        boss.UsedApPotion.Text = "9,310 (36)";
        boss.RewardRemainTimeText.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_REWARDS_REMAIN_TIME", 0, SampleTexts.Time(0, 10, 30));
        boss.AddBountyButton.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_ADD", 1, 3);
        boss.RemainingBlockTime.Text = SampleTexts.Time(0, 20, 32);
        boss.RemainingBlockTimeSlider.Value = 0.7f;
        boss.ClearFloor.Text = $"Floor {won}";
        boss.Score.Text = "12,480 (3.4%)";
        boss.BaseItemViews.Show(new Reward("icon/coin", 5, 980), new Reward("icon/dust", 7, 36), new Reward("icon/spark", 6, 12));
    }

    private static void Climb(AdventureBoss boss, int won, int open)
    {
        var way = Math.Min(0, 30 - ((won - 1) * 170));
        boss.TowerRect.AnchoredPosition = boss.TowerRect.AnchoredPosition with { Y = way };
        boss.ShowGuards(way);
        for (var i = 0; i < boss.Floors.Count; i++)
        {
            var floor = boss.Floors[i];
            floor.FloorText.Text = $"Floor {i + 1}";
            floor.FloorOpen.SetActive(i < open);
            floor.FloorLock.SetActive(i >= open);
            floor.FloorClear.SetActive(i < won);
            floor.FloorNotClear.SetActive(i >= won);
            floor.OpenNameImage.SetActive(i == open);
            floor.LockEffect.SetActive(i == open);
            floor.Guard.Sprite = Assets.Load<Sprite>($"UI/Icons/BigCharacter/20700{i % 7}");
            floor.OpenNameText.Text = $"Floors {open + 1}–{open + 5}";
            floor.GoldUnlockCount.Text = "40";
            floor.GoldenDustUnlockCount.Text = "200";
            Hide(floor.IndicatorObj);
        }
    }

    [Sample]
    private static void Fill(AdventureBossBattlePopup popup)
    {
        popup.ChallengeLockObj.SetActive(false);
        popup.FirstClearItems.Show(new Reward("icon/dust", 7, 20), new Reward("icon/spark", 6, 5));
        Show(popup.Challenge, "Floor 10", 9, 10, "4,200", new("icon/dust", 7, 12), new("icon/crystal", 5, 300), new("icon/spark", 6, 4));
        Show(
            popup.BreakThrough, "Floors 1–9", 0, 9, "18,900",
            new("icon/dust", 7, 48), new("icon/crystal", 5, 900), new("icon/spark", 6, 9));
    }

    /// <summary>Somebody who has never been in this tower.</summary>
    private static void Begin(AdventureBossBattlePopup popup)
    {
        popup.ShowRush(false);
        Show(popup.Challenge, "Floors 1–5", 0, 5, "9,000", new("icon/dust", 7, 30), new("icon/crystal", 5, 500));
    }

    private static void Show(TowerWay way, string floors, int from, int to, string score, params ReadOnlySpan<Reward> rewards)
    {
        way.FloorText.Text = floors;
        way.MaxScore.Text = score;
        way.Button.Ask(new Cost("icon/food", to - from));
        for (var i = 0; i < way.Floors.Count; i++)
        {
            way.Floors[i].Sprite = Assets.Load<Sprite>(i >= from && i < to ? "ui/stud/on" : "ui/stud/off");
        }

        way.RandomItems.Show(rewards);
    }

    [Sample]
    private static void Fill(AdventureBossEnterBountyPopup popup)
    {
        new Box(popup.BossImgRoot.SceneObject).Image(At.Fill(), Boss);
        popup.BossName.Text = "Mother of Mist";
        popup.TotalBountyPrice.Text = "108,400";
        popup.BountyedPrice.Text = "2,400";
        popup.AdditionalBountyPrice.Text = "+1,000";
        popup.BountyCount.Text = "1/3";
        popup.BountyInputArea.Text = "1000";
        popup.InputWarning.SetActive(false);
        Hide([popup.StakingWarningMassageText, popup.StakingWarningButton, popup.FirstBountyText, .. popup.BountyBossCells]);
        popup.ExpectedRewardItems.Show(new Reward("icon/dust", 7, 84), new Reward("icon/spark", 6, 26), new Reward("icon/crystal", 5, 700));
    }

    /// <summary>Nobody has called a boss yet.</summary>
    private static void BeFirst(AdventureBossEnterBountyPopup popup)
    {
        Hide(popup.BossImgRoot.SceneObject, popup.ExpectedRewardItems.SceneObject);
        popup.FirstBountyText.SceneObject.SetActive(true);
        popup.BossName.Text = "Adventure boss";
        popup.TotalBountyPrice.Text = "0";
        popup.BountyedPrice.Text = "-";
        popup.BountyCount.Text = "0/3";
        foreach (var (cell, (name, id)) in popup.BountyBossCells.Zip(
            [("The Ice Father", 206007), ("Mother of Mist", 207007), ("The Last Gardener", 208007)]))
        {
            cell.SceneObject.SetActive(true);
            new Box(cell.BossImageRoot.SceneObject).Image(At.Fill(), $"UI/Icons/BigCharacter/{id}");
            cell.BossName.Text = name;
            cell.BaseItemView.Show("icon/dust", 5);
        }
    }

    /// <summary>The hero has not come far enough to save.</summary>
    private static void HaveNoSavings(AdventureBossEnterBountyPopup popup)
    {
        Hide(popup.ConfirmButton, popup.BountyInputArea, popup.AdditionalBountyPrice);
        popup.StakingWarningMassageText.Text = L10nManager.Localize("ADVENTURE_BOSS_BOUNTY_INPUT_STAKING_LEVEL_WARNING", 1);
        popup.StakingWarningMassageText.SceneObject.SetActive(true);
        popup.StakingWarningButton.SceneObject.SetActive(true);
    }

    [Sample]
    private static void Fill(AdventureBossFullBountyStatusPopup popup)
    {
        (string Name, int Count, int Price)[] all =
            [
                ("Wren", 3, 42000), ("Oakley", 2, 18500), ("Fern", 1, 12000), ("Juniper", 3, 9800), ("Moss", 2, 8100),
                ("Hazel", 1, 6000), ("Sorrel", 1, 5000),
            ];
        popup.ScrollView.UpdateData(all.Select((who, i) => (i + 1, who.Name, Offer(who.Name, who.Count, who.Price))));
        popup.MyBountyCell.UpdateContent((14, "Rowan", Offer("Rowan", 1, 2400)));

        static Investor Offer(string name, int count, int price) => new(default, name, Currencies.Crystal * price) { Count = count };
    }

    [Sample]
    private static void Fill(AdventureBossRewardPopup popup)
    {
        popup.BountyCost.Text = "2,400";
        popup.MyScore.Text = "12,480";
        popup.MyScoreRatioText.Text = "3.42%";
        popup.NoRewardItemsBounty.SetActive(false);
        popup.NoRewardItemsExplore.SetActive(false);
        popup.RewardItems.Show(new Reward("icon/dust", 7, 84), new Reward("icon/spark", 6, 26));
        popup.RewardItemsExplores.Show(new Reward("icon/coin", 5, 980), new Reward("icon/dust", 7, 36), new Reward("icon/spark", 6, 12));
    }
}
