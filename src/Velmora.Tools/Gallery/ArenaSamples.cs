namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class ArenaSamples
{
    private static readonly
        (string Name, Velmora.Art.HeroLook Look, int Rank, int Level, string Cp, string Score, int Win, int Lose, bool? Won)[] Opponents =
    [
        ("Wren #4f1a", Cast.Ivy, 2, 131, "52,480", "2,140", 32, 8, true),
        ("Tamsin #09be", Cast.Tamsin, 96, 118, "46,900", "1,312", 18, 12, null),
        ("Oakley #77d0", Cast.Oakley, 104, 121, "47,350", "1,286", 17, 13, null),
        ("Juniper #c3a4", Cast.Juniper, 131, 112, "44,020", "1,214", 15, 15, null),
        ("Moss #1b9e", Cast.Fern, 148, 109, "43,610", "1,180", 14, 16, false),
        ("Fern #e210", Cast.Ivy, 160, 104, "41,200", "1,150", 13, 17, null),
    ];

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<ArenaJoin>("arena-join-final", Championship), Drawn.Of<ArenaJoin>("arena-join-ready", Ready),
        Drawn.Of<ArenaJoin>("arena-join-narrow", width: 1024, height: 768),
        Drawn.Of<ArenaBoard>("arena-board-search", Search),
        new("arena-parts", () => Stage.Draw(Parts, ground: "place/arena")),
        new("arena-clans", () => Stage.Draw(Clans, ground: "place/arena")),
        Drawn.Of<ArenaBoard>("arena-board-narrow", width: 1024, height: 768),
        Drawn.Of<ArenaBattlePreparation>("arena-duel"), Drawn.Of<ArenaBattlePreparation>("arena-duel-wait", Wait),
        Drawn.Of<ArenaBattlePreparation>("arena-duel-narrow", width: 1024, height: 768),
        Drawn.Of<ArenaBattleLoadingScreen>("arena-versus"),
        Drawn.Of<RankingBattleResultPopup>("arena-result", behind: "place/arena/duel"),
        Drawn.Of<RankingBattleResultPopup>("arena-result-lost", Lose, "place/arena/duel"),
    ];

    [Sample]
    private static void Fill(ArenaJoin join)
    {
        HeaderSamples.Over(join, AssetVisibleState.Arena);
        for (var i = -2; i <= 2; i++)
        {
            var cell = join.Scroll.Cell();
            cell.Animator.Play("Scroll", 0.5f + (i * 0.25f));
            Dress(cell, i % 2 == 0 ? 12 + (i / 2) : null);
        }

        join.BarScroll.Page = 5;
        join.JoinButton.Text = "Enter";
        Hide(join.BottomButtonText);
        var info = join.SeasonInfo;
        info.TitleText.Text = "Season 12";
        info.TotalPrice.Text = "120,000";
        info.SeasonProgressSlider.Value = 0.38f;
        info.SeasonProgressSliderFillText.Text = L10nManager.Localize("UI_ARENA_ENDS_IN", SampleTexts.Time(4, 7, 0));
        Hide(info.FoodReward, info.CostumeReward);
        Medals(join.MissionButton, 3, 8);
    }

    /// <summary>The season that ends the cycle, for which the player has not enough medals.</summary>
    private static void Championship(ArenaJoin join)
    {
        foreach (var cell in join.Scroll.SceneObject.GetAllInChildren<ArenaJoinSeasonCell>(inactive: true))
        {
            cell.SceneObject.SetActive(false);
        }

        for (var i = -2; i <= 0; i++)
        {
            var cell = join.Scroll.Cell();
            cell.Animator.Play("Scroll", 0.5f + (i * 0.25f));
            Dress(cell, i == -2 ? 12 : null);
            if (i == 0)
            {
                Hide(cell.Offseason);
                cell.Championship.SceneObject.SetActive(true);
                cell.Championship.ChampionshipId.Text = "3";
                for (var season = 0; season < 4; season++)
                {
                    cell.Championship.SeasonEmblems[season].Show(season + 9, isNormal: true);
                }
            }
        }

        join.BarScroll.Page = 7;
        Hide(join.JoinButton.Whole);
        join.BottomButtonText.SceneObject.SetActive(true);
        join.BottomButtonText.Text = L10nManager.Localize("UI_NOT_ENOUGH_ARENA_MEDALS");
        join.SeasonInfo.TitleText.Text = "Championship 3";
        join.SeasonInfo.TotalPrice.Text = "800,000";
        join.SeasonInfo.SeasonProgressSlider.Value = 0;
        join.SeasonInfo.SeasonProgressSliderFillText.Text = L10nManager.Localize("UI_ARENA_STARTS_IN", SampleTexts.Time(12, 6, 0));
        join.SeasonInfo.CostumeReward.SceneObject.SetActive(true);
    }

    /// <summary>All medals are won, but the championship has not begun.</summary>
    private static void Ready(ArenaJoin join)
    {
        Championship(join);
        Hide(join.BottomButtonText);
        join.JoinButton.Whole.SetActive(true);
        join.JoinButton.Interactable = false;
        join.JoinButton.Text = L10nManager.Localize("UI_ARENA_STARTS_IN", SampleTexts.Time(12, 6, 0));
        Medals(join.MissionButton, 8, 8);
    }

    private static void Dress(ArenaJoinSeasonCell cell, int? season)
    {
        Hide(cell.Championship);
        cell.Season.SceneObject.SetActive(season is not null);
        cell.Offseason.SceneObject.SetActive(season is null);
        cell.Season.SeasonNumber.Text = $"{season}";
    }

    private static void Medals(ArenaJoinMissionButton mission, int has, int wants)
    {
        mission.ProgressText.Text = $"{has}/{wants}";
        mission.ProgressBar.Value = has / (float)wants;
        mission.CompletedObject.SetActive(has >= wants);
        mission.ProgressObject.SetActive(has < wants);
    }

    [Sample]
    private static void Fill(ArenaBoard board)
    {
        HeaderSamples.Over(board, AssetVisibleState.Arena);
        Cast.Rowan.Enter(board.Stand.Rect);
        board.CharacterView.Show(Cast.Face(Cast.Rowan), "124");
        board.MyName.Text = "Rowan";
        board.MyCp.Text = "48,210";
        board.MyRating.Text = "112";
        board.MyClanName.Text = "Night Foxes";
        board.MyScore.Text = "1,268";
        board.MyScoreChangesInRound.Text = "+36";
        board.MyWinLose.Text = "14 / 5";
        board.MyWinLoseChangesInRound.Text = "+2 / 1";
        board.RoundText.Text = "Round 14/24";
        board.RefeshCountText.Text = "3/5";
        board.RefreshBtn.Text = "Look again";
        board.MyClanIcon.Enabled = false;
        board.LoadingObj.SetActive(false);
        foreach (var (name, look, rank, level, cp, score, win, lose, won) in Opponents)
        {
            var cell = board.Cell();
            cell.CharacterView.Show(Cast.Face(look), $"{level}");
            cell.NameText.Text = name;
            cell.CpText.Text = cp;
            cell.RatingText.Text = score;
            cell.PlusRatingText.Text = $"+{win}";
            cell.MinusRatingText.Text = $"-{lose}";
            cell.ApCount.Text = "5";
            cell.RankImage.Place = rank;
            cell.GuildMark.Enabled = false;
            cell.WinImage.SetActive(won is true);
            cell.LoseImage.SetActive(won is false);
            if (won is not null)
            {
                Hide(cell.ChoiceButton, cell.PlusRatingText, cell.MinusRatingText);
            }
        }
    }

    /// <summary>New opponents are on their way.</summary>
    private static void Search(ArenaBoard board)
    {
        board.LoadingObj.SetActive(true);
        board.RefreshBtn.Interactable = false;
        board.RefeshCountText.Text = "2/5";
    }

    /// <summary>Signs that no window has: how a hero stands, his tickets, and the seals of the calendar.</summary>
    private static void Parts(Box page)
    {
        ArenaBoardSO sample = new();
        page.ArenaBillboard(At.Center(330, 210, 0, 70))
            .SetData(sample.SeasonText, sample.Rank, sample.WinCount, sample.LoseCount, sample.CP, sample.Rating);
        page.ArenaTickets(At.Center(300, 44, 0, -70)).UpdateSliderAndText(new(3, 5, 460, 1200));
        var seals = page.Row(At.Center(500, 80, 0, -150), 22);
        seals.SeasonEmblem(At.Size(48, 48)).SetData(12, isNormal: true);
        seals.SeasonEmblem(At.Size(48, 48)).SetData(13, isNormal: false);
        seals.ChampionshipEmblem(At.Size(64, 64)).SetData(3, isNormal: true);
        seals.ChampionshipEmblem(At.Size(64, 64)).SetData(4, isNormal: false);
        seals.OffseasonEmblem(At.Size(48, 48));
    }

    private static void Clans(Box page)
    {
        var board = page.Panel(At.Center(600, 520, 0, -16));
        board.Banner(width: 210).Label.Text = "Clans";
        (string Name, string Score)[] clans =
        [
            ("Night Foxes", "48,210"), ("Root Wardens", "46,900"), ("Lantern Guild", "44,020"), ("The Old Oars", "41,200"),
            ("Ember Choir", "39,870"),
        ];
        for (var i = 0; i < clans.Length; i++)
        {
            Show(board.ClanRank(At.Across(36 + (i * 75), 69, 24, 24)), i + 1, clans[i]);
        }

        Show(board.ClanRank(At.Along(22, 70, 24, 24), isMine: true), 17, ("Mist Walkers", "12,480"));
    }

    private static void Show(ClanRankCell cell, int place, (string Name, string Score) clan)
    {
        cell.ClanName.Text = clan.Name;
        cell.ClanScore.Text = clan.Score;
        cell.ClanIcon.Enabled = false;
        cell.RankImage.Place = place;
    }

    [Sample]
    private static void Fill(ArenaBattlePreparation duel)
    {
        HeaderSamples.Over(duel, AssetVisibleState.Arena);
        Cast.Rowan.Enter(duel.PlayerStand.Rect);
        Cast.Tamsin.Enter(duel.EnemyStand.Rect);
        duel.PlayerName.Text = "Rowan";
        duel.PlayerCp.Text = "48,210";
        duel.EnemyName.Text = "Tamsin #09be";
        duel.EnemyCp.Text = "46,900";
        duel.Difference.Text = "<#9be07f>+1,310</color>";
        duel.StartButton.Ask(new Cost("icon/arena", 1), new Cost("icon/sap", 5));
        Hide(duel.BlockStartingText.Whole);
    }

    private static void Wait(ArenaBattlePreparation duel)
    {
        Hide(duel.StartButton, duel.Particles);
        duel.BlockStartingText.Whole.SetActive(true);
        duel.BlockStartingText.Text = L10nManager.Localize("UI_BATTLE_EQUIPMENT_ABOVE", "Starmetal Sword");
    }

    [Sample]
    private static void Fill(ArenaBattle battle)
    {
        var place = Drawn.Behind("place/arena/duel");
        Cast.Rowan.Enter(Stand(-150), "Attack");
        Cast.Tamsin.Enter(Stand(190), "Hit", looksBack: true);
        Show(battle.MyStatus, Cast.Rowan, "124", "Rowan", 842, 1240, "ATK", "SPD");
        Show(battle.EnemyStatus, Cast.Tamsin, "118", "Tamsin", 391, 1180, "DEF");
        battle.ComboText.CountText.Text = "3";
        battle.ComboText.Label.Text = L10nManager.Localize("UI_COMBO");

        RectTransform Stand(float x)
        {
            var stand = place.Add("Stand", At.Center(0, 0, x, -206));
            stand.Rect.LocalScale = new(116, 116, 1);
            return stand.Rect;
        }
    }

    private static void Show(
        ArenaStatus status, Velmora.Art.HeroLook hero, string level, string name, int life, int most, params ReadOnlySpan<string> effects)
    {
        status.CharacterView.Show(Cast.Face(hero), level);
        status.InfoText.Text = name;
        status.HpText.Text = $"{life} / {most}";
        status.HpBar.Value = life / (float)most;
        TellBuffs(status.BuffLayout, effects);
        status.Animator.Play("Show");
    }

    [Sample]
    private static void Fill(RankingBattleResultPopup result)
    {
        Cast.Rowan.Enter(result.VictoryImageContainer.Stand, "Win");
        result.DefeatImageContainer.SceneObject.SetActive(false);
        result.ScoreText.Text = "1,268 <#9be07f>+18</color>";
        result.WinLoseCountText.Text = L10nManager.Localize("UI_ARENA_WINS_FORMAT", 15, 5);
        result.SeasonPassCourageAmount.Text = "+10";
        result.Rewards.Show(new Reward("icon/coin", 5, 120), new Reward("icon/dust", 4, 12));
    }

    private static void Lose(RankingBattleResultPopup result)
    {
        Cast.Rowan.Enter(result.DefeatImageContainer.Stand, "TurnOver_02");
        result.VictoryImageContainer.SceneObject.SetActive(false);
        result.DefeatImageContainer.SceneObject.SetActive(true);
        result.MedalItemView.SetActive(false);
        result.ScoreText.Text = "1,268 <#ff8f84>-12</color>";
        result.Rewards.Show(new Reward("icon/coin", 5, 20));
    }

    [Sample]
    private static void Fill(ArenaBattleLoadingScreen screen)
    {
        Show(screen.PlayerProfile, Cast.Rowan, "Rowan", "124");
        Show(screen.EnemyProfile, Cast.Tamsin, "Tamsin #09be", "118");
        screen.LoadingText.Text = L10nManager.Localize("UI_MATCHING_OPPONENT");
    }

    private static void Show(CharacterProfile profile, Velmora.Art.HeroLook hero, string name, string level)
    {
        hero.Enter(profile.Stand.Rect);
        profile.CharacterView.Show(Cast.Face(hero), level);
        profile.CharacterInfo.Text = name;
    }
}
