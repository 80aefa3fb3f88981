namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.L10n;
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
        Views.Of<WorldBoss>("boss-season-blocks", boss => boss.Period.Button.Press()),
        Views.Of<WorldBoss>("boss-asleep", Sleep),
        Views.Of<WorldBoss>("boss-heron", Heron),
        Views.Of<WorldBoss>("boss-narrow", width: 1024, height: 768),
        Views.Of<WorldBossBattle>("boss-battle"),
        Views.Of<WorldBossResultPopup>("boss-result", behind: Ground),
        Views.Of<WorldBossResultPopup>("boss-result-practice", Practise, Ground),
        Views.Of<WorldBossResultPopup>("boss-result-missed", Miss, Ground),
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
        boss.ShowBeast(210001, isAwake: true);
        boss.TitleText.Text = "World boss";
        boss.BossName.Text = "Reriz";
        boss.TimeBlock.Text = L10nManager.Localize("UI_ARENA_ENDS_IN", SampleTexts.Time(5, 18, 0));
        boss.TimerSlider.Value = 0.46f;
        boss.Period.Show(1_209_600, 1_310_400, 1_260_000, 8, new(2026, 3, 24));
        boss.EnterButton.Text = "Fight";
        boss.OffSeasonContainer.SetActive(false);
        boss.RefreshBlocker.SetActive(false);
        boss.Notification.Show();

        var season = boss.SeasonView;
        season.BossHpSlider.Value = 0.62f;
        season.BossHpText.Text = "18,604,200 / 30,000,000";
        season.BossHpRatioText.Text = "62%";
        season.BossLevelText.Text = "12";
        season.MyTotalScoreText.Text = "4,812,300";
        season.MyBestRecordText.Text = "1,482,300";
        season.LastUpdatedText.Text = L10nManager.Localize("UI_TIME_AGO", SampleTexts.Time(0, 0, 5));
        season.Grade.Sprite = Assets.Load<Sprite>("grade/A");
        season.EmptyRecordContainer.SetActive(false);
        for (var i = 0; i < Runes.Length; i++)
        {
            season.RuneIcons[i].Sprite = Assets.Load<Sprite>(Rune(i));
        }
    }

    private static void Heron(WorldBoss boss)
    {
        boss.ShowBeast(210002, isAwake: true);
        boss.BossName.Text = "Sarvik";
        boss.SeasonView.MyRankContainer.SetActive(false);
        boss.SeasonView.EmptyRecordContainer.SetActive(true);
        boss.Notification.Count = 0;
    }

    private static void Sleep(WorldBoss boss)
    {
        boss.SeasonContainer.SetActive(false);
        boss.OffSeasonContainer.SetActive(true);
        boss.Notification.Count = 0;
        boss.ShowBeast(210001, isAwake: false);
        boss.TimeBlock.Text = L10nManager.Localize("UI_ARENA_STARTS_IN", SampleTexts.Time(2, 10, 0));
        boss.TimerSlider.Value = 0;
        boss.EnterButton.Text = L10nManager.Localize("UI_PRACTICE");
        boss.Ticket.SetActive(false);
    }

    [Sample]
    private static void Fill(WorldBossBattle battle)
    {
        var place = Views.Behind(Ground);
        place.Image(At.Center(764, 658, 150, -20), "boss/210001");
        var stand = place.Add("Stand", At.Center(0, 0, -360, -250));
        stand.Rect.LocalScale = new(104, 104, 1);
        Cast.Rowan.Enter(stand.Rect, "Attack");
        var foe = battle.BossStatus;
        var hero = battle.PlayerStatus;
        var way = battle.ProgressBar;
        foe.NameText.Text = "Reriz";
        foe.LevelText.Text = "216";
        foe.HpText.Text = "64,120 / 104,344";
        foe.HpBar.Value = 0.61f;
        foe.Portrait.Sprite = Assets.Load<Sprite>("boss/210001/face");
        TellBuffs(foe.BuffLayout, "ATK_plus", "CRI_plus");
        hero.CharacterView.Show(Cast.Face(Cast.Rowan), "124");
        hero.BattleTimerView.Text = "38 / 150";
        way.ScoreText.Text = "99,877";
        way.Slider.Value = 0.4f;
        way.CurrentWaveSlider.Value = 0.6f;
        battle.ComboText.CountText.Text = "4";
        battle.ComboText.Label.Text = L10nManager.Localize("UI_COMBO");
        way.Grade.Sprite = Assets.Load<Sprite>("grade/C");
        way.Stars[0].Sprite = way.Stars[1].Sprite = Assets.Load<Sprite>("icon/star");
    }

    [Sample]
    private static void Fill(WorldBossResultPopup result)
    {
        result.Praise.Says("UI_WORLD_BOSS_WELL_FOUGHT");
        result.Grade.Sprite = Assets.Load<Sprite>("grade/S");
        result.ScoreText.Text = "1,482,300";
        result.SeasonPassCourageAmount.Text = "+10";
        result.PracticeText.SetActive(false);
        result.RewardViews.Show(
            new Reward(Rune(0), 6, 12), new Reward(Rune(1), 6, 9), new Reward(Rune(2), 8, 1), new Reward("icon/scroll", 4, 3));
    }

    private static void Practise(WorldBossResultPopup result)
    {
        result.Grade.Sprite = Assets.Load<Sprite>("grade/B");
        result.ScoreText.Text = "412,900";
        result.RewardViews.Show();
        result.SeasonPassObjs.SetActive(false);
        result.SeasonBestObject.SetActive(false);
        result.PracticeText.SetActive(true);
    }

    /// <summary>The hero fell before he could hit the beast.</summary>
    private static void Miss(WorldBossResultPopup result)
    {
        result.Show(new(210001, Log: null!, Player: default, DamageDealt: 0));
    }

    [Sample]
    private static void Fill(WorldBossRewardScreen screen)
    {
        screen.TitleText.Text = L10nManager.Localize("UI_BOSS_KILL_REWARDS");
        screen.CrystalCountText.Text = "1,200";
        screen.ContinueText.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", 3);
        screen.Runes.Show(new Reward(Rune(0), 6, 40), new Reward(Rune(1), 6, 32), new Reward(Rune(2), 8, 4));
    }

    private static void Open(WorldBossDetail detail, int panel, int part)
    {
        detail.CategoryToggles[panel].IsOn = true;
        detail.RewardView.CategoryToggles[part].IsOn = true;
        detail.RewardView.EmptyContainer.SetActive(false);
        Component[]
            panels = [detail.InformationView, detail.RewardView, detail.Rune],
            parts = [detail.RewardView.SeasonView, detail.RewardView.Battle, detail.RewardView.Grade];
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
        detail.Notification.Show();
        detail.RewardView.EmptyContainer.SetActive(false);
        Hide(detail.RewardView.SeasonView.LoadingIndicator, detail.RewardView.Grade.LoadingIndicator);

        var beast = detail.InformationView;
        beast.BossImage.Sprite = Assets.Load<Sprite>("boss/210001");
        beast.BossName.Text = "Reriz";
        beast.Wave.Text = L10nManager.Localize("UI_WORLD_BOSS_WAVE_FORMAT", 3);
        detail.TitleText.Text = "Reriz";
        beast.Content.Text = L10nManager.Localize("UI_BOSS_210001_INFO_WAVE3");
        string[] values = ["104,344", "633", "139", "5%", "2,209", "110"];
        for (var i = 0; i < values.Length; i++)
        {
            beast.Stats[i].Text = values[i];
        }

        foreach (var icon in (string[])["icon/paw", "icon/fury", "icon/horn", "contest/courage"])
        {
            var skill = beast.Skill();
            skill.Icon.Sprite = Assets.Load<Sprite>(icon);
            skill.Name.Text = "Ember Howl";
        }

        var season = detail.RewardView.SeasonView;
        season.WorldBossTotalDamageText.Text = "1,204,800,000";
        season.UserTotalDamageText.Text = "4,812,300 (0.4%)";
        long[] scores = [15_646, 59_653, 163_997, 436_705, 1_412_300];
        season.RewardItem.Show(new Reward(Rune(0), 6, 42000), new Reward("icon/crystal", 7, 900000), new Reward("icon/aura", 9, 1800));
        season.RewardItems.Show(new Reward(Rune(0), 6, 168), new Reward("icon/crystal", 7, 3600), new Reward("icon/aura", 9, 7));
        for (var i = 0; i < 5; i++)
        {
            var step = detail.RewardView.Grade.Items[i];
            step.Set(scores[i], 20 + (i * 15), 500 + (i * 400), 1 + (i * 2));
            step.Received.SetActive(i < 2);
            step.Active.SetActive(i is 2 or 3);
        }

        var fights = detail.RewardView.Battle;
        for (var rank = 0; rank <= 5; rank++)
        {
            fights.BattleRewardItems[5 - rank].Set((rank + 1, (rank + 1) * 2), (rank + 1) * 40, rank / 3);
            fights.KillRewardItems[5 - rank].Set(((rank + 1) * 2, (rank * 3) + 4), (rank + 1) * 100, rank / 2);
        }

        fights.Beast.Sprite = Assets.Load<Sprite>("boss/210001/face");
        fights.Mark(4);
        detail.RewardView.Grade.MyBestRecordText.Text = "482,300";
        detail.RewardView.Grade.Gauge.Value = 0.72f;
        foreach (var (boss, name, all) in ((string, string, int)[])[("boss/210001/face", "Reriz", 3), ("boss/210002/face", "Sarvik", 0)])
        {
            var row = detail.Rune.Cell();
            row.Boss.Sprite = Assets.Load<Sprite>(boss);
            row.Name.Text = name;
            row.Nothing.SceneObject.SetActive(all == 0);
            row.Runes.Show([.. Enumerable.Range(0, all).Select(i => new Reward(Rune(i), 6, 240 - (i * 100)))]);
        }
    }
}
