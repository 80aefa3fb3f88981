namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class WorldBossSamples
{
    private const string Ground = "place/boss/210001";

    private static readonly string[] Runes = ["LIBERATION", "BLESSING", "HOWL"];

    public static IEnumerable<Page> All =>
    [
        Views.Of<WorldBoss>("boss-season"),
        Views.Of<WorldBoss>("boss-asleep", Sleep),
        Views.Of<WorldBoss>("boss-heron", Heron),
        Views.Of<WorldBoss>("boss-narrow", width: 1024, height: 768),
        Views.Of<WorldBossBattle>("boss-battle"),
        Views.Of<WorldBossResultPopup>("boss-result", behind: Ground),
        Views.Of<WorldBossResultPopup>("boss-result-practice", Practise, Ground),
        Views.Of<WorldBossRewardScreen>("boss-reward", behind: Ground),
        Views.Of<WorldBossDetail>("boss-detail", behind: Ground),
        Views.Of<WorldBossDetail>("boss-detail-fights", detail => Open(detail, 1, 1), Ground),
        Views.Of<WorldBossDetail>("boss-detail-season", detail => Open(detail, 1, 0), Ground),
        Views.Of<WorldBossDetail>("boss-detail-beast", detail => Open(detail, 0, 0), Ground),
        Views.Of<WorldBossDetail>("boss-detail-runes", detail => Open(detail, 2, 0), Ground),
    ];

    private static string Rune(int i)
    {
        GameTables tables = new(GameDataFolder.Find());
        ItemPictures.AddRunes(tables.Get<RuneSheet>().Values);
        return "UI/Icons/FungibleAssetValue/RUNESTONE_RERIZ_" + Runes[i];
    }

    [Sample]
    private static void Fill(WorldBoss boss)
    {
        HeaderSamples.Over(boss, AssetVisibleState.WorldBoss);
        boss.background.Sprite = Assets.Load<Sprite>(Ground);
        boss.bossFigure.Sprite = Assets.Load<Sprite>("boss/210001");
        (boss.titleText.Text, boss.bossName.Text, boss.timeBlock.Text, boss.timerSlider.Value, boss.enterButton.Text) =
            ("World boss", "Reriz", "Ends in 5d 18h", 0.46f, "Fight");
        boss.offSeasonContainer.SetActive(false);
        boss.refreshBlocker.SetActive(false);
        boss.notification.Show();

        var season = boss.season;
        (season.bossHpSlider.Value, season.bossHpText.Text, season.bossHpRatioText.Text, season.bossLevelText.Text) =
            (0.62f, "18,604,200 / 30,000,000", "62%", "12");
        (season.myTotalScoreText.Text, season.myBestRecordText.Text, season.lastUpdatedText.Text) = ("4,812,300", "1,482,300", "5m ago");
        season.grade.Sprite = Assets.Load<Sprite>("grade/A");
        season.emptyRecordContainer.SetActive(false);
        for (var i = 0; i < Runes.Length; i++)
        {
            season.runeIcons[i].Sprite = Assets.Load<Sprite>(Rune(i));
        }
    }

    private static void Heron(WorldBoss boss)
    {
        boss.background.Sprite = Assets.Load<Sprite>("place/boss/210002");
        boss.bossFigure.Sprite = Assets.Load<Sprite>("boss/210002");
        boss.bossName.Text = "Sarvik";
        boss.season.myRankContainer.SetActive(false);
        boss.season.emptyRecordContainer.SetActive(true);
        boss.notification.Count = 0;
    }

    private static void Sleep(WorldBoss boss)
    {
        boss.seasonContainer.SetActive(false);
        boss.offSeasonContainer.SetActive(true);
        boss.notification.Count = 0;
        boss.bossFigure.Sprite = Assets.Load<Sprite>("boss/210001/asleep");
        boss.bossFigure.Colour = new(0.74f, 0.66f, 0.86f);
        boss.background.Colour = new(0.5f, 0.46f, 0.72f);
        (boss.timeBlock.Text, boss.timerSlider.Value, boss.enterButton.Text) = ("Begins in 2d 10h", 0, "Practise");
    }

    [Sample]
    private static void Fill(WorldBossBattle battle)
    {
        var place = Views.Behind(Ground);
        place.Image(At.Center(764, 658, 150, -20), "boss/210001");
        var stand = place.Add("Stand", At.Center(0, 0, -360, -250));
        stand.Rect.LocalScale = new(104, 104, 1);
        Cast.Rowan.Enter(stand.Rect, "Attack");
        var (foe, hero, way) = (battle.bossStatus, battle.playerStatus, battle.progressBar);
        (foe.nameText.Text, foe.levelText.Text, foe.hpText.Text, foe.hpBar.Value) = ("Reriz", "216", "64,120 / 104,344", 0.61f);
        foe.portrait.Sprite = Assets.Load<Sprite>("boss/210001/face");
        TellBuffs(foe.buffLayout, "ATK", "CRI");
        hero.characterView.Show(Cast.Face(Cast.Rowan), "124");
        (hero.battleTimerView.Text, way.scoreText.Text, way.slider.Value, way.currentWaveSlider.Value) = ("38 / 150", "99,877", 0.4f, 0.6f);
        (battle.comboText.countText.Text, battle.comboText.comboText.Text) = ("4", "in a row");
        way.grade.Sprite = Assets.Load<Sprite>("grade/C");
        way.stars[0].Sprite = way.stars[1].Sprite = Assets.Load<Sprite>("icon/star");
    }

    [Sample]
    private static void Fill(WorldBossResultPopup result)
    {
        result.grade.Sprite = Assets.Load<Sprite>("grade/S");
        (result.scoreText.Text, result.seasonPassCourageAmount.Text) = ("1,482,300", "+10");
        result.practiceText.SetActive(false);
        result.rewardViews.Show(
            new Reward(Rune(0), 6, 12), new Reward(Rune(1), 6, 9), new Reward(Rune(2), 8, 1), new Reward("icon/scroll", 4, 3));
    }

    private static void Practise(WorldBossResultPopup result)
    {
        result.grade.Sprite = Assets.Load<Sprite>("grade/B");
        result.scoreText.Text = "412,900";
        result.rewardViews.Show();
        result.seasonPassObjs.SetActive(false);
        result.seasonBestObject.SetActive(false);
        result.practiceText.SetActive(true);
    }

    [Sample]
    private static void Fill(WorldBossRewardScreen screen)
    {
        (screen.titleText.Text, screen.crystalCountText.Text, screen.continueText.Text) =
            ("The beast is down!", "1,200", "Press to go on (3)");
        screen.runes.Show(new Reward(Rune(0), 6, 40), new Reward(Rune(1), 6, 32), new Reward(Rune(2), 8, 4));
    }

    private static void Open(WorldBossDetail detail, int panel, int part)
    {
        detail.categoryToggles[panel].IsOn = true;
        detail.reward.categoryToggles[part].IsOn = true;
        detail.reward.emptyContainer.SetActive(false);
        Component[]
            panels = [detail.information, detail.reward, detail.rune],
            parts = [detail.reward.season, detail.reward.battle, detail.reward.grade];
        for (var i = 0; i < 3; i++)
        {
            panels[i].SceneObject.SetActive(i == panel);
            parts[i].SceneObject.SetActive(i == part);
        }
    }

    [Sample]
    private static void Fill(WorldBossDetail detail)
    {
        Open(detail, 1, 2);
        detail.notification.Show();
        detail.reward.emptyContainer.SetActive(false);
        Hide(detail.reward.season.loadingIndicator, detail.reward.grade.loadingIndicator);

        var beast = detail.information;
        beast.bossImage.Sprite = Assets.Load<Sprite>("boss/210001");
        (beast.bossName.Text, beast.wave.Text, detail.titleText.Text) = ("Reriz", "Wave 3", "Reriz");
        beast.content.Text = "He has tasted you now. Heal before he howls.";
        string[] values = ["104,344", "633", "139", "5", "2,209", "110"];
        for (var i = 0; i < values.Length; i++)
        {
            beast.stats[i].Text = values[i];
        }

        foreach (var icon in (string[])["icon/paw", "icon/fury", "icon/horn", "contest/courage"])
        {
            var skill = beast.skill();
            (skill.Icon.Sprite, skill.Name.Text) = (Assets.Load<Sprite>(icon), "Ember Howl");
        }

        var season = detail.reward.season;
        (season.worldBossTotalDamageText.Text, season.userTotalDamageText.Text) = ("1,204,800,000", "4,812,300 (0.4%)");
        string[] scores = ["15,646", "59,653", "163,997", "436,705", "1.4m"];
        season.rewardItem.Show(new Reward(Rune(0), 6, 42000), new Reward("icon/crystal", 7, 900000), new Reward("icon/aura", 9, 1800));
        season.rewardItems.Show(new Reward(Rune(0), 6, 168), new Reward("icon/crystal", 7, 3600), new Reward("icon/aura", 9, 7));
        for (var i = 0; i < 5; i++)
        {
            Show(detail.reward.battle.battleRewardItems[i], 16 - (i * 3), 900 - (i * 150), 5 - i);
            Show(detail.reward.battle.killRewardItems[i], 60 - (i * 10), 4000 - (i * 700), 10 - (i * 2));
            var step = detail.reward.grade.items[i];
            (step.scoreText.Text, step.runeCountText.Text, step.crystalCountText.Text, step.circleCountText.Text) =
                (scores[i], $"{20 + (i * 15)}", $"{500 + (i * 400)}", $"{1 + (i * 2)}");
            step.received.SetActive(i < 2);
            step.active.SetActive(i is 2 or 3);
        }

        detail.reward.battle.Mark(4);
        (detail.reward.grade.myBestRecordText.Text, detail.reward.grade.gauge.Value) = ("482,300", 0.72f);
        foreach (var (boss, name, all) in ((string, string, int)[])[("boss/210001/face", "Reriz", 3), ("boss/210002/face", "Sarvik", 0)])
        {
            var row = detail.rune.cell();
            (row.Boss.Sprite, row.Name.Text) = (Assets.Load<Sprite>(boss), name);
            row.Nothing.SceneObject.SetActive(all == 0);
            row.Runes.Show([.. Enumerable.Range(0, all).Select(i => new Reward(Rune(i), 6, 240 - (i * 100)))]);
        }
    }

    private static void Show(WorldBossBattleRewardItem item, int runes, int crystals, int circles) =>
        (item.runeItem.Text, item.crystalItem.Text, item.materialItem.Text) = ($"{runes}", $"{crystals:N0}", $"{circles}");
}
