namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Tools.Gallery.SampleParts;
using BuffRank = Velmora.TableData.CrystalRandomBuffSheet.Row.BuffRank;

internal static class AdventureSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<BattlePreparation>("adventure-preparation"), Drawn.Of<BattlePreparation>("adventure-preparation-runes", Runes),
        Drawn.Of<BattlePreparation>("adventure-preparation-poor", Poor),
        Drawn.Of<BattlePreparation>("adventure-preparation-close", screen => screen.Enemies.Tell(22)),
        Drawn.Of<BattlePreparation>("adventure-preparation-blocked", Blocked),
        Drawn.Of<BattlePreparation>("adventure-preparation-narrow", width: 1024, height: 768),
        Drawn.Of<WorldMap>("adventure-worlds"), Drawn.Of<WorldMap>("adventure-worlds-narrow", width: 1024, height: 768),
        Drawn.Of<WorldMap>("adventure-worlds-hard", Hard),
        Drawn.Of<WorldMap>("adventure-worlds-opened", Opened, seconds: 0.3),
        Drawn.Of<StageInformation>("adventure-stage"), Drawn.Of<StageInformation>("adventure-stage-narrow", width: 1024, height: 768),
        Drawn.Of<StageInformation>("adventure-stage-wide", width: 1680),
        Drawn.Of<BattleResultPopup>("adventure-won"), Drawn.Of<BattleResultPopup>("adventure-lost", Lost),
        Drawn.Of<BattleResultPopup>("adventure-many", Many), Drawn.Of<BattleResultPopup>("adventure-won-barely", Barely),
        Drawn.Of<BattleResultPopup>("adventure-won-land", EndLand),
        Drawn.Of<SweepPopup>("adventure-sweep"), Drawn.Of<SweepPopup>("adventure-sweep-not-won", NotWon),
        Drawn.Of<SweepResultPopup>("adventure-swept", Swept),
        Drawn.Of<SweepResultPopup>("adventure-sweeping"),
        Drawn.Of<BuffBonusPopup>("adventure-gift"), Drawn.Of<BuffBonusPopup>("adventure-gift-few-stars", FewStars),
        Drawn.Of<BuffBonusPopup>("adventure-gift-list", popup => popup.BuffListView.SetActive(true)),
        Drawn.Of<BuffBonusResultPopup>("adventure-gifts"), Drawn.Of<BuffBonusResultPopup>("adventure-gifts-many", Many),
        Drawn.Of<BuffBonusResultPopup>("adventure-gifts-narrow", Many, width: 1024, height: 768),
        new("adventure-battle-wave", () => Fight(Wave)),
        new("adventure-battle-floors", () => Fight(Floors)),
    ];

    [Sample]
    private static void Fill(BattlePreparation screen)
    {
        screen.HasBg.Ground = "chapter_03_01";
        screen.CloseButtonText.Text = L10nManager.LocalizeWorldName(3);
        screen.StartButton.Ask(new Cost("icon/sap", 5));
        screen.Enemies.Show("42,000");
        screen.Enemies.Tell(45);
        screen.SweepButtonText.Text = "Sweep";
        screen.MarketButton!.SceneObject.SetActive(true);
        screen.RandomBuffButton.StarCountText.Text = "24/30";
        Hide(
            screen.RandomBuffButton.AvailableObject, screen.RandomBuffButton.BuffSelectedObject, screen.CoverToBlockClick,
            screen.BlockStartingTextObject, screen.BoostPopupButton.SceneObject);
        HeaderSamples.Over(screen, AssetVisibleState.Battle);
    }

    [Sample]
    private static void Fill(WorldMap map)
    {
        for (var i = 0; i < map.WorldButtons.Count; i++)
        {
            var land = map.WorldButtons[i];
            var isOpen = i < 3;
            land.WorldName.Text = L10nManager.LocalizeWorldName(i + 1);
            land.ColorImage.Enabled = isOpen;
            land.OpenCostText.Text = "500";
            land.LockImage.SetActive(!isOpen);
            land.UnlockableImage.SetActive(i == 3);
            land.OpenStatusBubble.SceneObject.SetActive(i == 4);
            land.HasNotificationImage.Count = 0;
            if (i == 2)
            {
                land.HasNotificationImage.Show();
                land.NameFlag.Sprite = Assets.Load<Sprite>("ui/flag/ember");
            }
        }

        map.WorldButtons[4].OpenStatusBubble.Show(new(5, 201, 250, ConditionMet: false, 82, 100, 12_600));
        map.Place(map.WorldButtons[2]);
        map.HeroFigure.Show(new HeroLook(Hair: 4, Ears: 5, Tail: 2));
        Hide(map.HardEffectObject);
        map.NormalModeButton.IsChosen = true;
        map.EventDungeonTime.Text = SampleTexts.Time(3, 0, 0);
        map.EventDungeonTime.Whole.SetActive(true);
        map.WorldMapAdventureBossButton.WorldButton.Icon.Sprite = Assets.Load<Sprite>("UI/Icons/Character/206007");
        foreach (var season in (WorldMapSeason[])[map.WorldMapAdventureBossButton, map.WorldMapInfiniteTowerButton])
        {
            season.Show(isOpen: true, 24_300);
            Hide(season.LoadingIndicator.Whole);
        }

        map.WorldMapAdventureBossButton.PrevSeasonPopupBtn.SceneObject.SetActive(true);
        Hide(map.WorldMapInfiniteTowerButton.PrevSeasonPopupBtn.SceneObject);

        HeaderSamples.Over(map, AssetVisibleState.Battle);
    }

    [Sample]
    private static void Fill(StageInformation screen)
    {
        const int world = 3, won = 11;
        screen.WorldView.Sky.Sprite = Assets.Load<Sprite>($"map/sky/{world}");
        var page = screen.WorldView.Page(world, 1);
        page.Background.Stones = won + 1;
        for (var i = 0; i < page.Stages.Count; i++)
        {
            var state = i < won ? WorldMapStage.State.Won : i == won ? WorldMapStage.State.Next : WorldMapStage.State.Asleep;
            page.Stages[i].Show(
                state, $"{101 + i}", i switch { 9 => BossType.MiddleBoss, 19 => BossType.LastBoss, _ => BossType.None },
                i % 10 == 9 ? 203006 + (i / 19) : null);
            page.Stages[i].Choose(i == won, isCalling: false);
        }

        page.Hero.Transform.Position = page.Stages[won].Transform.Position;
        page.Hero.Show(new HeroLook(Hair: 4, Ears: 5, Tail: 2));
        screen.CloseButtonText.Text = L10nManager.LocalizeWorldName(3);
        screen.TitleText.Text = "Stage 112";
        screen.ExpText.Text = "+1,240";
        screen.SeasonPassCourageAmount.Text = "+10";
        for (var i = 0; i < screen.MonsterCharacterViews.Count; i++)
        {
            screen.MonsterCharacterViews[i].Sprite = Assets.Load<Sprite>($"UI/Icons/Character/{204000 + i}");
        }

        screen.Rewards.Show(
            [
                new("icon/crystal", 5),
                .. new[] { 303101, 303201, 303301, 303401, 303501, 306011, 306012, 306013, 302001, 302002 }.Select(id => Goods.Some(id)),
            ]);
        screen.WorldView.Toggles.Page = 0;
        screen.SubmitBadge.Show();
        Hide(screen.StageHelpButton.SceneObject);
        HeaderSamples.Over(screen, AssetVisibleState.Battle);
    }

    [Sample]
    private static void Fill(BattleResultPopup result)
    {
        Drawn.Behind("place/lobby", result).Scenery("chapter_03_01", 0);
        result.WorldStageId.Text = $"{L10nManager.LocalizeWorldName(3)} 112";
        result.StagePreparationButton.Label!.Text = L10nManager.Localize("UI_RESULT_PREPARE_AGAIN", 112);
        result.StarRow.Value = 3;
        result.ExpText.Text = "+1,240";
        result.SeasonPassCourageAmount.Text = "+10";
        result.BottomText.Text = L10nManager.Localize(
                "UI_BATTLE_RESULT_NEXT_STAGE_FORMAT", L10nManager.Localize("UI_AFTER_N_SECONDS", 8));
        result.RewardItems.Show(Goods.Some(10144000), Goods.Some(303304, 12), Goods.Some(306033, 8), new Reward("icon/coin", 5, 240));
        result.PointCounter.ShowOf(81, 120);
        var recipe = result.RecipeList.Recipes[0];
        recipe.Title.Text = "Ember Fang";
        recipe.Line.Text = "ATK 340";
        recipe.Cell.Show(Goods.Some(10151000));
        Hide(result.RecipeList.Recipes[1].SceneObject, result.RecipeList.Recipes[2].SceneObject);
        result.StartRewards.StarCountText.Text = "24/30";
        for (var i = 0; i < 4; i++)
        {
            result.StartRewards.WaveStarTexts[i].Text = L10nManager.Localize("UI_FIGHTS_FORMAT", i == 2 ? 7 : i == 3 ? 3 : 1);
        }

        Cheer(result.VictoryImageContainer, "Win");
        Hide(
            result.DefeatImageContainer.SceneObject, result.CpUp, result.StartRewards.GameObject, result.RepeatButton.Whole,
            result.RefillButton.Whole);
    }

    [Sample]
    private static void Fill(SweepPopup sweep)
    {
        Before<BattlePreparation>(sweep);
        sweep.ApSlider.Show(70, 86);
        sweep.ApStoneSlider.Show(5, 5);
        sweep.TotalPlayCountText.Text = "134";
        sweep.PlayCountUnit.Text = L10nManager.Localize("UI_SWEEP_FIGHTS");
        sweep.ExpText.Text = "+166,160";
        sweep.CourageText.Text = "+2,010";
        sweep.EnoughCpText.Text = "Strong enough";
        sweep.InsufficientCpText.Text = "42,000 power needed";
        sweep.StartButton.Ask(new Cost("icon/sap", 70), new Cost("icon/food", 5));
        Hide(sweep.TicketSlider.SceneObject, sweep.InsufficientCpContainer, sweep.StarText.Whole);
        sweep.InformationText.Text = L10nManager.Localize("UI_BOOSTER_POPUP_DESCRIPTION");
    }

    private static void NotWon(SweepPopup sweep) => sweep.InformationText.Text += $" {L10nManager.Localize("UI_SWEEP_OPENS_NOTHING")}";

    [Sample]
    private static void Fill(SweepResultPopup result)
    {
        result.Background.Ground = "chapter_03_01";
        PlacePages.Hero(new Box(result.Character.SceneObject));
        result.Character.SceneObject.Play("Run", true);
        result.StageText.Text = $"{L10nManager.LocalizeWorldName(3)} 112";
        result.ExpText.Text = "+17,360";
        result.AttackCountText.Text = "9 / 14";
        result.SeasonPassCourageAmount.Text = "+140";
        result.AttackCountBar.Value = 9 / 14f;
        result.OkButton.Interactable = false;
        Hide(result.QuestionMarks[5], result.QuestionMarks[4], result.MainButton.SceneObject, result.LevelText.Whole);
    }

    private static void Swept(SweepResultPopup result)
    {
        result.Character.SceneObject.Play("Win");
        result.AttackCountText.Text = "14 / 14";
        result.AttackCountBar.Value = 1;
        result.OkButton.Interactable = true;
        Hide([.. result.QuestionMarks]);
        result.Items.Show(
            [new("icon/crystal", 5, 1276), .. new[] { 303101, 303201, 303301, 303401, 303501, 306011, 306012, 306013, 302001, 302002 }
                .Select((id, i) => Goods.Some(id, 88 - (i * 7)))]);
        result.LevelText.Text = "Level 131  +7";
        result.LevelText.Whole.SetActive(true);
    }

    /// <summary>The screen from which a popup is opened.</summary>
    private static void Before<T>(Component popup)
        where T : Component
    {
        TemplateStage.Open("UI/Prefabs/UI_" + typeof(T).Name, popup).Transform.SiblingIndex = 0;
    }

    [Sample]
    private static void Fill(BuffBonusPopup popup)
    {
        Before<BattlePreparation>(popup);
        popup.NormalButton.Ask(new Cost("icon/crystal", 50));
        popup.AdvancedButton.Ask(new Cost("icon/crystal", 200));
        Hide(popup.StarText.Whole);
        foreach (var (rank, grade, gifts) in ((string, int, (string, string)[])[])
            [
                ("SS", 8, [("Strike of the crown", "fury"), ("Hide of the root", "guard")]),
                ("S", 7, [("Swift feet", "speed"), ("Great Toughness", "shelter")]),
            ])
        {
            popup.TitlePrefab().Text = rank;
            foreach (var (name, icon) in gifts)
            {
                var line = popup.BuffPrefab();
                line.Title.Text = name.In(LocalizationExtensions.GetItemGradeColor(grade));
                line.Line.Text = "ATK +30%";
                line.Cell.Show("icon/" + icon, grade);
            }
        }

        Hide(popup.BuffListView);
    }

    private static void FewStars(BuffBonusPopup popup)
    {
        popup.NormalButton.Button.Interactable = popup.AdvancedButton.Button.Interactable = false;
        popup.StarText.Text = "4/6";
        popup.StarText.Whole.SetActive(true);
    }

    [Sample]
    private static void Fill(BuffBonusResultPopup popup)
    {
        Before<BattlePreparation>(popup);
        Draw(popup, 5);
    }

    /// <summary>The better draw.</summary>
    private static void Many(BuffBonusResultPopup popup) => Draw(popup, 10);

    private static void Draw(BuffBonusResultPopup popup, int count)
    {
        (string Name, string Icon, BuffRank Rank, int Grade)[] gifts =
        [
            ("Strike of the crown", "fury", BuffRank.SS, 8), ("Swift feet", "speed", BuffRank.S, 7),
            ("Great Toughness", "shelter", BuffRank.S, 7), ("Sharp eye", "aim", BuffRank.A, 5), ("Thick skin", "guard", BuffRank.B, 3),
        ];
        for (var i = 0; i < popup.BuffViewParents.Count; i++)
        {
            var card = popup.BuffViewParents[i];
            card.SceneObject.SetActive(i < count);
            if (i < count)
            {
                var gift = gifts[i * gifts.Length / count];
                card.NameText.Text = gift.Name;
                card.ShowRank(gift.Rank);
                card.EffectText.Text = "ATK +30%";
                card.Cell.Show("icon/" + gift.Icon, gift.Grade);
                card.Selected.SetActive(i == 0);
                (card.NameText.Look, card.EffectText.Look) = i == 0
                    ? (Look.PaperTitle.Letters, Look.PaperQuiet.Letters)
                    : (Look.Heading.Letters, Look.Quiet.Letters);
            }
        }

        popup.SelectedBuffText.Text = gifts[0].Name;
        popup.SelectedBuffBg.Sprite = SpriteHelper.GetItemBackground(gifts[0].Grade);
        popup.SelectedBuffIcon.Sprite = Assets.Load<Sprite>("icon/fury");
    }

    private static SKImage Fight(Action<Battle> fill)
    {
        using var host = TestHost.Start();
        FigureBattle.Build(hasPlates: false);
        fill(TemplateStage.Open("UI/Prefabs/UI_Battle").Get<Battle>()!);
        host.Advance(.62);
        return host.Snapshot();
    }

    [Sample]
    private static void Fill(Battle hud)
    {
        TemplateStage.Open("UI/Prefabs/UI_Status", hud);
        hud.StageText.Text = "Stage 120";
        hud.StageProgressBar.Won = 2;
        hud.AccelToggle.IsOn = true;
        Tell(hud.BossStatus, "Root Maw", 8420, 12000, "ATK_plus", "DEF_plus");
        Tell(hud.EnemyPlayerStatus, "Ash", 620, 1400);
        hud.BossStatus.Portrait.Sprite = Assets.Load<Sprite>("UI/Icons/Character/201006");
        hud.BossStatus.SceneObject.SetActive(true);
        hud.BossStatus.LevelText.Text = "118";
        hud.ComboText.CountText.Text = "7";
        hud.ComboText.Label.Text = L10nManager.Localize("UI_COMBO");
        Hide(
            hud.EnemyPlayerStatus.SceneObject, hud.GuidedQuest.SceneObject, hud.FloorProgressBar.SceneObject,
            hud.AccelToggleLockButton.SceneObject, hud.HelpButton.SceneObject);
    }

    [Sample]
    private static void Fill(Status status)
    {
        status.CharacterView.Sprite = Assets.Load<Sprite>("UI/Icons/Profile/10210000");
        status.NameText.Text = "Rowan";
        status.LevelText.Text = "124";
        status.HpText.Text = "842/1,170";
        status.BattleTimerView.Text = "1:24";
        status.HpBar.Value = 0.72f;
        status.ExpBar.Value = 0.4f;
        TellBuffs(status.BuffLayout, "ATK_plus", "SPD_plus", "Thorn_plus");
        Hide(status.BattleTimerContainer, status.ExpText.SceneObject);
    }

    private static void Tell(BossStatus status, string name, int life, int most, params ReadOnlySpan<string> buffs)
    {
        status.InfoText.Text = name;
        status.HpText.Text = $"{life}";
        status.HpBar.Value = life / (float)most;
        TellBuffs(status.BuffLayout, buffs);
    }

    /// <summary>Up through the floors of a boss.</summary>
    private static void Floors(Battle hud)
    {
        hud.FloorProgressBar.SceneObject.SetActive(true);
        hud.FloorProgressBar.SetFloors(11, 15);
        hud.FloorProgressBar.SetCompleted(12);
        Hide(
            hud.StageProgressBar.SceneObject, hud.BossStatus.SceneObject, hud.ComboText.SceneObject, hud.AccelToggle.SceneObject,
            hud.ExitToggle.SceneObject);
    }

    /// <summary>Early in the fight: no boss yet, and the next goal still in sight.</summary>
    private static void Wave(Battle hud)
    {
        hud.StageProgressBar.Won = 1;
        hud.AccelToggle.IsOn = false;
        hud.GuidedQuest.SceneObject.SetActive(true);
        hud.GuidedQuest.WorldQuestCell.ContentText.Text = "Win stage 120";
        hud.GuidedQuest.WorldQuestCell.Rewards.Show(new Reward("icon/crystal", 3, 20));
        Hide(
            hud.ComboText.SceneObject, hud.GuidedQuest.CombinationEquipmentQuestCell.SceneObject,
            hud.GuidedQuest.EventDungeonQuestCell.SceneObject, hud.GuidedQuest.CraftEventItemQuestCell.SceneObject);
    }

    private static void Lost(BattleResultPopup result)
    {
        result.DefeatImageContainer.SceneObject.SetActive(true);
        result.CpUp.SetActive(true);
        OfferAgain(result);
        Cheer(result.DefeatImageContainer, "TurnOver_02");
        result.PlaceGains(isWon: false);
        Hide([.. result.EnableVictorys]);
        Hide(
            result.VictoryImageContainer.SceneObject, result.RewardArea, result.RecipeList.GameObject, result.BottomText.SceneObject);
    }

    /// <summary>A stage that is not won leads no further.</summary>
    private static void OfferAgain(BattleResultPopup result)
    {
        result.StagePreparationButton.Label!.Text = L10nManager.Localize("UI_RESULT_PREPARE");
        result.RepeatButton.Whole.SetActive(true);
        Hide(result.NextButton.Whole);
    }

    private static void NearlyWin(BattleResultPopup result, int waves)
    {
        result.StarRow.Value = waves;
        result.VictoryImageContainer.IsBright = false;
        result.VictoryImageContainer.Word.Label.Text = L10nManager.Localize("UI_NEARLY_WON");
        result.VictoryImageContainer.Hero.Loop("Idle");
        result.BottomText.Text = L10nManager.Localize("UI_RESULT_WAVES");
        OfferAgain(result);
    }

    /// <summary>The last stage of a land leads to the map.</summary>
    private static void EndLand(BattleResultPopup result)
    {
        result.CloseButton.Text = L10nManager.Localize("UI_RESULT_NEXT");
        result.CloseButton.Dye = Dye.Amber;
        result.BottomText.Text = L10nManager.Localize("UI_AFTER_N_SECONDS", 8);
        Hide(result.StagePreparationButton.Whole, result.NextButton.Whole);
    }

    /// <summary>Only the first wave is won: no reward, but ways to grow.</summary>
    private static void Barely(BattleResultPopup result)
    {
        NearlyWin(result, waves: 1);
        result.CpUp.SetActive(true);
        result.Outcome.AnchoredPosition = new(0, BattleResultPopup.Rise);
        Hide([.. result.EnableDefeats, result.RewardArea, result.RecipeList.GameObject]);
    }

    /// <summary>None of several fights has won the stage.</summary>
    private static void Many(BattleResultPopup result)
    {
        NearlyWin(result, waves: 2);
        result.StartRewards.GameObject.SetActive(true);
        result.WonText.Text = L10nManager.Localize("UI_FIGHTS_WON", 0, 9);
        Hide(result.StartRewards.WaveStarTexts[3].Whole, result.RecipeList.GameObject);
        result.RewardItems.Show(
            Goods.Some(10144000, 2), Goods.Some(303304, 124), Goods.Some(306033, 88), new Reward("icon/coin", 5, 2400),
            Goods.Some(10332000), Goods.Some(10523000, 3), Goods.Some(302006, 14));
    }

    private static void Cheer(Triumph triumph, string clip)
    {
        triumph.Hero.Show(Cast.Rowan);
        triumph.Stand.SceneObject.Play(clip);
    }

    private static void Opened(WorldMap map)
    {
        var land = map.WorldButtons[3];
        land.Show(WorldButton.WorldState.Unlocked, isNext: false);
        land.Opening.Play();
    }

    private static void Hard(WorldMap map)
    {
        map.NormalModeButton.IsChosen = false;
        map.HardModeButton.IsChosen = true;
        map.BackgroundImage.Sprite = map.HardBackgroundSprite;
        map.HardEffectObject.SetActive(true);
    }

    /// <summary>Some stages also ask for a thing, and this hero has too little strength left.</summary>
    private static void Poor(BattlePreparation screen)
    {
        screen.StartButton.Ask(new Cost("icon/scroll", 1), new Cost("icon/sap", 12, IsEnough: false));
        screen.Enemies.Show(1000);
        screen.Enemies.Tell(7);
        screen.RandomBuffButton.StarCountText.Text = "30/30";
        screen.RandomBuffButton.AvailableObject.SetActive(true);
        AvatarSamples.ShowFood(screen.Information);
    }

    /// <summary>What the hero wears is not for his level.</summary>
    private static void Blocked(BattlePreparation screen)
    {
        AvatarSamples.ShowCostumes(screen.Information);
        screen.BlockStartingTextObject.SetActive(true);
        Hide(screen.StartButton.Whole, screen.Particles[0].SceneObject);
    }

    private static void Runes(BattlePreparation screen) => AvatarSamples.ShowRunes(screen.Information);
}
