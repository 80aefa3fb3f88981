namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class AdventureSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<BattlePreparation>("adventure-preparation"), Views.Of<BattlePreparation>("adventure-preparation-runes", Runes),
        Views.Of<BattlePreparation>("adventure-preparation-poor", Poor),
        Views.Of<BattlePreparation>("adventure-preparation-blocked", Blocked),
        Views.Of<BattlePreparation>("adventure-preparation-narrow", width: 1024, height: 768),
        Views.Of<WorldMap>("adventure-worlds"), Views.Of<WorldMap>("adventure-worlds-narrow", width: 1024, height: 768),
        Views.Of<WorldMap>("adventure-worlds-hard", Hard),
        Views.Of<StageInformation>("adventure-stage"), Views.Of<StageInformation>("adventure-stage-narrow", width: 1024, height: 768),
        Views.Of<BattleResultPopup>("adventure-won"), Views.Of<BattleResultPopup>("adventure-lost", Lost),
        Views.Of<BattleResultPopup>("adventure-many", Many), Views.Of<BattleResultPopup>("adventure-won-barely", Barely),
        Views.Of<SweepPopup>("adventure-sweep"), Views.Of<SweepResultPopup>("adventure-swept", Swept),
        Views.Of<SweepResultPopup>("adventure-sweeping"),
        Views.Of<InfiniteTower>("adventure-tower"), Views.Of<InfiniteTower>("adventure-tower-narrow", width: 1024, height: 768),
        Views.Of<InfiniteTowerPreparation>("adventure-tower-floor"),
        Views.Of<BuffBonusPopup>("adventure-gift"),
        Views.Of<BuffBonusPopup>("adventure-gift-list", popup => popup.buffListView.SetActive(true)),
        Views.Of<BuffBonusResultPopup>("adventure-gifts"),
        Views.Of<LevelUpCelebratePopup>("adventure-level"), Views.Of<WorldClearPopup>("adventure-world"),
        Views.Of<CelebratesPopup>("adventure-cheer"), Views.Of<CelebratesPopup>("adventure-cheer-recipe", Recipe),
        Views.Of<CelebratesPopup>("adventure-cheer-menu", Menu),
        new("adventure-battle", () => Fight(_ => { })), new("adventure-battle-wave", () => Fight(Wave)),
        new("adventure-battle-floors", () => Fight(Floors)),
    ];

    [Sample]
    private static void Fill(BattlePreparation screen)
    {
        screen.hasBg.Ground = "chapter_03_01";
        screen.closeButtonText.Text = "Svartalfheim";
        screen.startButton.Ask(new Cost("icon/sap", 5));
        screen.enemies.Show("42,000");
        screen.enemies.Tell(9);
        screen.sweepButtonText.Text = "Sweep";
        screen.randomBuffButton.starCountText.Text = "24/30";
        Hide(
            screen.randomBuffButton.availableObject, screen.randomBuffButton.buffSelectedObject, screen.coverToBlockClick,
            screen.blockStartingTextObject, screen.boostPopupButton.SceneObject);
        HeaderSamples.Over(screen, AssetVisibleState.Battle);
    }

    [Sample]
    private static void Fill(WorldMap map)
    {
        string[] names = ["Yggdrasil", "Alfheim", "Svartalfheim", "Asgard", "Muspelheim", "Jotunheim", "Niflheim", "Hel", "Vanaheim"];
        for (var i = 0; i < names.Length; i++)
        {
            var (land, isOpen) = (map._worldButtons[i], i < 3);
            land.worldName.Text = names[i];
            land.colorImage.Enabled = isOpen;
            land.openCostText.Text = "500";
            land.lockImage.SetActive(!isOpen);
            land.unlockableImage.SetActive(i == 3);
            land.openStatusBubble.SceneObject.SetActive(i == 4);
            land.hasNotificationImage.Count = 0;
            if (i == 2)
            {
                land.hasNotificationImage.Show();
                land.NameFlag.Sprite = Assets.Load<Sprite>("ui/flag/ember");
            }
        }

        var opening = map._worldButtons[4].openStatusBubble;
        (opening.titleText.Text, opening.conditionLabelText.Text, opening.conditionValueText.Text) =
            ("Stages 201–250", "Heroes there", "82 / 100");
        (opening.periodLabelText.Text, opening.periodValueText.Text) = ("Wakes in", "1d 4h");
        map.Place(map._worldButtons[2]);
        map.hero.Show(4, 5, 0, 2);
        Hide(map.hardEffectObject);
        map.normalModeButton.IsChosen = true;
        map.eventDungeonTime.Text = "3d";
        map.eventDungeonTime.Whole.SetActive(true);
        map.worldMapAdventureBossButton.worldButton.Icon.Sprite = Assets.Load<Sprite>("UI/Icons/Character/206007");
        foreach (var season in (WorldMapSeason[])[map.worldMapAdventureBossButton, map.worldMapInfiniteTowerButton])
        {
            season.Show(isOpen: true, 24_300);
            Hide(season.loadingIndicator.Whole, season.prevSeasonPopupBtn.SceneObject);
        }

        HeaderSamples.Over(map, AssetVisibleState.Battle);
    }

    [Sample]
    private static void Fill(StageInformation screen)
    {
        const int world = 3, won = 11;
        screen.world.sky.Sprite = Assets.Load<Sprite>($"map/sky/{world}");
        var page = screen.world.page(world, 1);
        page.background.Stones = won + 1;
        for (var i = 0; i < page.stages.Count; i++)
        {
            var state = i < won ? WorldMapStage.State.Won : i == won ? WorldMapStage.State.Next : WorldMapStage.State.Asleep;
            page.stages[i].Show(state, $"{101 + i}", i % 10 != 9 ? BossType.None : BossType.MiddleBoss);
            page.stages[i].Choose(i == won, isCalling: false);
        }

        page.hero.Transform.Position = page.stages[won].Transform.Position;
        page.hero.Show(4, 5, 0, 2);
        (screen.closeButtonText.Text, screen.titleText.Text, screen.expText.Text, screen.seasonPassCourageAmount.Text) =
            ("Svartalfheim", "Stage 112", "+1,240", "+10");
        for (var i = 0; i < screen.monsterCharacterViews.Count; i++)
        {
            screen.monsterCharacterViews[i].Sprite = Assets.Load<Sprite>($"UI/Icons/Character/{204000 + i}");
        }

        screen.rewards.Show(
            [
                new("icon/crystal", 5),
                .. new[] { 303101, 303201, 303301, 303401, 303501, 306011, 306012, 306013, 302001, 302002 }.Select(id => Goods.Some(id)),
            ]);
        screen.world.toggles.Page = 0;
        screen.SubmitBadge.Show();
        Hide(screen.stageHelpButton.SceneObject);
        HeaderSamples.Over(screen, AssetVisibleState.Battle);
    }

    [Sample]
    private static void Fill(BattleResultPopup result)
    {
        Views.Behind("place/lobby", result).Scenery("chapter_03_01", 0);
        result.worldStageId.Text = "Svartalfheim 112";
        result.stars.Value = 3;
        (result.expText.Text, result.seasonPassCourageAmount.Text, result.bottomText.Text) = ("+1,240", "+10", "Next stage in 8");
        result.rewardItems.Show(Goods.Some(10144000), Goods.Some(303304, 12), Goods.Some(306033, 8), new Reward("icon/coin", 5, 240));
        result.actionPoint.ShowOf(81, 120);
        var recipe = result.recipeItems.recipes[0];
        (recipe.Title.Text, recipe.Line.Text) = ("Ember Fang", "ATK +340");
        recipe.Cell.Show(Goods.Some(10151000));
        Hide(result.recipeItems.recipes[1].SceneObject, result.recipeItems.recipes[2].SceneObject);
        result.startRewards.StarCountText.Text = "24/30";
        for (var i = 0; i < 4; i++)
        {
            result.startRewards.WaveStarTexts[i].Text = $"Fights: {(i == 2 ? 7 : i == 3 ? 3 : 1)}";
        }

        Cheer(result.victoryImageContainer, "Win");
        Hide(
            result.defeatImageContainer.SceneObject, result.cpUp, result.startRewards.gameObject, result.repeatButton.Whole,
            result.refillButton.Whole);
    }

    [Sample]
    private static void Fill(SweepPopup sweep)
    {
        Before<BattlePreparation>(sweep);
        sweep.apSlider.Show(70, 86);
        sweep.apStoneSlider.Show(0, 5);
        (sweep.totalPlayCountText.Text, sweep.expText.Text, sweep.starText.Text) = ("14", "+17,360", "+42");
        (sweep.enoughCpText.Text, sweep.insufficientCpText.Text) = ("Strong enough", "42,000 power needed");
        sweep.startButton.Ask(new Cost("icon/sap", 70));
        Hide(sweep.ticketSlider.SceneObject, sweep.insufficientCpContainer);
        sweep.informationText.Text = "Stage 92 gives you more.";
    }

    [Sample]
    private static void Fill(SweepResultPopup result)
    {
        result.background.Ground = "chapter_03_01";
        PlacePages.Hero(new Box(result.character.SceneObject));
        result.character.SceneObject.Play("Run", true);
        (result.stageText.Text, result.expText.Text, result.attackCountText.Text, result.seasonPassCourageAmount.Text) =
            ("Svartalfheim 112", "+17,360", "9 / 14", "+140");
        result.attackCountBar.Value = 9 / 14f;
        result.okButton.Interactable = false;
        Hide(result.questionMarks[5], result.questionMarks[4], result.mainButton.SceneObject, result.levelText.Whole);
    }

    private static void Swept(SweepResultPopup result)
    {
        result.character.SceneObject.Play("Win");
        (result.attackCountText.Text, result.attackCountBar.Value, result.okButton.Interactable) = ("14 / 14", 1, true);
        Hide([.. result.questionMarks]);
        result.items.Show(
            [new("icon/crystal", 5, 1276), .. new[] { 303101, 303201, 303301, 303401, 303501, 306011, 306012, 306013, 302001, 302002 }
                .Select((id, i) => Goods.Some(id, 88 - (i * 7)))]);
        result.levelText.Text = "Level 131  +7";
        result.levelText.Whole.SetActive(true);
    }

    [Sample]
    private static void Fill(InfiniteTower tower)
    {
        SamplePlayer.Tell();
        HeaderSamples.Over(tower, AssetVisibleState.InfiniteTower);
        tower.ShowTower(SampleTables.All.Get<InfiniteTowerScheduleSheet>()[1], 39);
        (tower.remainingTimeText.Text, tower.timeSlider.Value, tower.clearCountText.Text) = ("4d 12h", 0.62f, "1,204");
    }

    [Sample]
    private static void Fill(InfiniteTowerPreparation screen)
    {
        HeaderSamples.Over(screen, AssetVisibleState.InfiniteTower);
        screen.Show(SampleTables.All.Get<InfiniteTowerFloorSheet>()[40], 1, ignoreShowAnimation: true);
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
        popup.normalButton.Ask(new Cost("icon/crystal", 50));
        popup.advancedButton.Ask(new Cost("icon/crystal", 200));
        Hide(popup.starText.Whole);
        foreach (var (rank, grade, gifts) in ((string, int, (string, string)[])[])
            [
                ("SS", 8, [("Strike of the crown", "fury"), ("Hide of the root", "guard")]),
                ("S", 7, [("Swift feet", "speed"), ("Second heart", "heart")]),
            ])
        {
            popup.titlePrefab().Text = rank;
            foreach (var (name, icon) in gifts)
            {
                var line = popup.buffPrefab();
                (line.Title.Text, line.Line.Text) = (name, "ATK +30%");
                line.Cell.Show("icon/" + icon, grade);
            }
        }

        Hide(popup.buffListView);
    }

    [Sample]
    private static void Fill(BuffBonusResultPopup popup)
    {
        Before<BattlePreparation>(popup);
        (string Name, string Icon, string Rank, int Grade)[] gifts =
        [
            ("Strike of the crown", "fury", "SS", 8), ("Swift feet", "speed", "S", 7), ("Second heart", "heart", "S", 7),
            ("Sharp eye", "aim", "A", 5), ("Thick skin", "guard", "B", 3),
        ];
        for (var i = 0; i < popup.buffViewParents.Count; i++)
        {
            var card = popup.buffViewParents[i];
            card.SceneObject.SetActive(i < gifts.Length);
            if (i < gifts.Length)
            {
                (card.nameText.Text, card.gradeIcon.Text, card.effectText.Text) = (gifts[i].Name, gifts[i].Rank, "ATK +30%");
                card.cell.Show("icon/" + gifts[i].Icon, gifts[i].Grade);
                card.selected.SetActive(i == 0);
                (card.nameText.Look, card.effectText.Look) = i == 0
                    ? (Look.PaperTitle.Letters, Look.PaperQuiet.Letters)
                    : (Look.Heading.Letters, Look.Quiet.Letters);
            }
        }

        (popup.selectedBuffText.Text, popup.selectedBuffIcon.Sprite) = (gifts[0].Name, Assets.Load<Sprite>("icon/fury"));
    }

    [Sample]
    private static void Fill(LevelUpCelebratePopup popup)
    {
        Views.Behind("place/lobby", popup).Scenery("chapter_03_01", 0);
        PlacePages.Hero(new Box(popup.hero.Stand.SceneObject));
        popup.hero.Stand.SceneObject.Play("Win_02");
        (popup.levelText.Text, popup.cpText.Text, popup.increaseCpText.Text, popup.continueText.Text) =
            ("Level 125", "48,610", "+400", "Touch to go on (3)");
        (string Name, string Value, string Gain)[] stats =
        [
            ("HP", "8,520", "+100"), ("ATK", "1,218", "+12"), ("DEF", "590", "+6"), ("CRI", "23%", ""),
            ("HIT", "314", "+4"), ("SPD", "148", "+2"),
        ];
        for (var i = 0; i < stats.Length; i++)
        {
            var line = popup.comparisonStatViews[i];
            (line.Name.Text, line.Value.Text, line.Gain.Text) = stats[i];
        }
    }

    [Sample]
    private static void Fill(WorldClearPopup popup)
    {
        Views.Behind("place/lobby", popup).Scenery("chapter_03_03", 0);
        (popup.worldIdText.Text, popup.worldNameText.Text, popup.land.Sprite) = ("III", "Svartalfheim", Assets.Load<Sprite>("map/land/3"));
    }

    [Sample]
    private static void Fill(CelebratesPopup popup)
    {
        Views.Behind("place/lobby", popup).Scenery("chapter_01_01", 0);
        popup.continueText.Text = "Touch to go on (3)";
        popup.questRewards.Show(new Reward("icon/coin", 5, 240), new Reward("icon/crystal", 4, 20), new Reward("icon/food", 2, 3));
        popup.recipeCell.Show(Goods.Some(10151000));
        (popup.recipeNameText.Text, popup.recipeOptionText.Text) = ("Ember Fang", "ATK +340");
        (popup.menuImage.Sprite, popup.menuText.Text) = (Assets.Load<Sprite>("icon/arena"), "Arena");
        Cheer(popup, "Well done!", popup.questRewards.SceneObject);
    }

    private static void Recipe(CelebratesPopup popup) => Cheer(popup, "The smith has an idea", popup.recipeArea);

    private static void Menu(CelebratesPopup popup) => Cheer(popup, "A new way opens", popup.menuContainer);

    private static void Cheer(CelebratesPopup popup, string title, SceneObject content)
    {
        popup.titleText.Text = title;
        foreach (var other in (SceneObject[])[popup.questRewards.SceneObject, popup.recipeArea, popup.menuContainer])
        {
            other.SetActive(other == content);
        }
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
        hud.stageText.Text = "Stage 120";
        hud.stageProgressBar.Won = 2;
        hud.accelToggle.IsOn = true;
        Tell(hud.bossStatus, "Root Maw", 8420, 12000, "ATK", "DEF");
        Tell(hud.enemyPlayerStatus, "Ash", 620, 1400);
        hud.bossStatus.portrait.Sprite = Assets.Load<Sprite>("UI/Icons/Character/201006");
        (hud.comboText.countText.Text, hud.comboText.comboText.Text) = ("7", "in a row");
        Hide(
            hud.enemyPlayerStatus.SceneObject, hud.guidedQuest.SceneObject, hud.floorProgressBar.SceneObject,
            hud.accelToggleLockButton.SceneObject, hud.helpButton.SceneObject);
    }

    [Sample]
    private static void Fill(Status status)
    {
        status.characterView.Sprite = Assets.Load<Sprite>("UI/Icons/Profile/10210000");
        (status.nameText.Text, status.levelText.Text, status.hpText.Text, status.battleTimerView.Text) = ("Rowan", "124", "842", "1:24");
        (status.hpBar.Value, status.expBar.Value) = (0.72f, 0.4f);
        TellBuffs(status.buffLayout, "ATK", "SPD", "Thorn");
        Hide(status.battleTimerContainer);
    }

    private static void Tell(BossStatus status, string name, int life, int most, params ReadOnlySpan<string> buffs)
    {
        (status.infoText.Text, status.hpText.Text, status.hpBar.Value) = (name, $"{life}", life / (float)most);
        TellBuffs(status.buffLayout, buffs);
    }

    /// <summary>Up through the floors of a boss.</summary>
    private static void Floors(Battle hud)
    {
        hud.floorProgressBar.SceneObject.SetActive(true);
        hud.stageText.Text = "Floor 13";
        Hide([.. hud.floorProgressBar.floorsCompleted.Skip(2).Select(mark => mark.SceneObject)]);
        Hide(
            hud.stageProgressBar.SceneObject, hud.bossStatus.SceneObject, hud.comboText.SceneObject, hud.accelToggle.SceneObject,
            hud.exitToggle.SceneObject);
    }

    /// <summary>Early in the fight: no boss yet, and the next goal still in sight.</summary>
    private static void Wave(Battle hud)
    {
        hud.stageProgressBar.Won = 1;
        hud.accelToggle.IsOn = false;
        hud.guidedQuest.SceneObject.SetActive(true);
        hud.guidedQuest._worldQuestCell.contentText.Text = "Win stage 120";
        hud.guidedQuest._worldQuestCell.rewards.Show(new Reward("icon/crystal", 3, 20));
        Hide(
            hud.comboText.SceneObject, hud.guidedQuest._combinationEquipmentQuestCell.SceneObject,
            hud.guidedQuest._eventDungeonQuestCell.SceneObject, hud.guidedQuest._craftEventItemQuestCell.SceneObject);
    }

    private static void Lost(BattleResultPopup result)
    {
        foreach (var part in (SceneObject[])[result.defeatImageContainer.SceneObject, result.cpUp, result.repeatButton.Whole])
        {
            part.SetActive(true);
        }

        Cheer(result.defeatImageContainer, "TurnOver_02");
        ((RectTransform)result.seasonPassObjs[0].Transform).AnchoredPosition += new System.Numerics.Vector2(140, 0);
        Hide([.. result.enableVictorys]);
        Hide(
            result.victoryImageContainer.SceneObject, result.rewardArea, result.recipeItems.gameObject, result.nextButton.Whole,
            result.bottomText.SceneObject);
    }

    /// <summary>Only the first wave is won: no reward, but ways to grow.</summary>
    private static void Barely(BattleResultPopup result)
    {
        result.stars.Value = 1;
        result.cpUp.SetActive(true);
        Hide([.. result.enableDefeats, result.rewardArea, result.recipeItems.gameObject]);
    }

    private static void Many(BattleResultPopup result)
    {
        result.startRewards.gameObject.SetActive(true);
        result.rewardItems.Show(
            Goods.Some(10144000, 2), Goods.Some(303304, 124), Goods.Some(306033, 88), new Reward("icon/coin", 5, 2400),
            Goods.Some(10332000), Goods.Some(10523000, 3), Goods.Some(302006, 14));
    }

    private static void Cheer(Triumph triumph, string clip)
    {
        PlacePages.Hero(new Box(triumph.Stand.SceneObject));
        triumph.Stand.SceneObject.Play(clip);
    }

    private static void Hard(WorldMap map)
    {
        (map.normalModeButton.IsChosen, map.hardModeButton.IsChosen) = (false, true);
        map.backgroundImage.Sprite = map.hardBackgroundSprite;
        map.hardEffectObject.SetActive(true);
    }

    /// <summary>Some stages also ask for a thing, and this hero has too little strength left.</summary>
    private static void Poor(BattlePreparation screen)
    {
        screen.startButton.Ask(new Cost("icon/scroll", 1), new Cost("icon/sap", 12, IsEnough: false));
        screen.information.cp.Colour = new(1, 0.56f, 0.52f);
        screen.enemies.Show("64,000");
        screen.enemies.Tell(1);
        screen.randomBuffButton.starCountText.Text = "30/30";
        screen.randomBuffButton.availableObject.SetActive(true);
        AvatarSamples.ShowFood(screen.information);
    }

    /// <summary>What the hero wears is not for his level.</summary>
    private static void Blocked(BattlePreparation screen)
    {
        AvatarSamples.ShowCostumes(screen.information);
        screen.blockStartingTextObject.SetActive(true);
        Hide(screen.startButton.Whole, screen.particles[0].SceneObject);
    }

    private static void Runes(BattlePreparation screen) => AvatarSamples.ShowRunes(screen.information);
}
