namespace Velmora.Tools.Gallery;

using Velmora.Engine;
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
        Views.Of<ArenaJoin>("arena-join"),
        Views.Of<ArenaJoin>("arena-join-final", Championship), Views.Of<ArenaJoin>("arena-join-ready", Ready),
        Views.Of<ArenaJoin>("arena-join-narrow", width: 1024, height: 768),
        Views.Of<ArenaBoard>("arena-board"), Views.Of<ArenaBoard>("arena-board-search", Search),
        new("arena-clans", () => Stage.Draw(Clans, ground: "place/arena")),
        Views.Of<ArenaBoard>("arena-board-narrow", width: 1024, height: 768),
        Views.Of<ArenaBattlePreparation>("arena-duel"), Views.Of<ArenaBattlePreparation>("arena-duel-wait", Wait),
        Views.Of<ArenaBattle>("arena-battle"),
        Views.Of<ArenaBattleLoadingScreen>("arena-versus"),
        Views.Of<RankingBattleResultPopup>("arena-result", behind: "place/arena/duel"),
        Views.Of<RankingBattleResultPopup>("arena-result-lost", Lose, "place/arena/duel"),
    ];

    [Sample]
    private static void Fill(ArenaJoin join)
    {
        HeaderSamples.Over(join, AssetVisibleState.Arena);
        for (var i = -2; i <= 2; i++)
        {
            var cell = join._scroll.cell();
            cell._animator.Play("Scroll", 0.5f + (i * 0.25f));
            Dress(cell, i % 2 == 0 ? 12 + (i / 2) : null);
        }

        join._barScroll.Page = 5;
        join._joinButton.Text = "Enter";
        Hide(join._bottomButtonText);
        var info = join._info;
        (info._titleText.Text, info._totalPrice.Text) = ("Season 12", "120,000");
        (info._seasonProgressSlider.Value, info._seasonProgressSliderFillText.Text) = (0.38f, "Ends in 4d 7h");
        Hide(info._foodReward, info._costumeReward);
        Medals(join._missionButton, 3, 8);
    }

    /// <summary>The season that ends the cycle, for which the player has not enough medals.</summary>
    private static void Championship(ArenaJoin join)
    {
        foreach (var cell in join._scroll.SceneObject.GetAllInChildren<ArenaJoinSeasonCell>(inactive: true))
        {
            cell.SceneObject.SetActive(false);
        }

        for (var i = -2; i <= 0; i++)
        {
            var cell = join._scroll.cell();
            cell._animator.Play("Scroll", 0.5f + (i * 0.25f));
            Dress(cell, i == -2 ? 12 : null);
            if (i == 0)
            {
                Hide(cell._offseason);
                cell._championship.SceneObject.SetActive(true);
                cell._championship._championshipId.Text = "3";
                for (var season = 0; season < 4; season++)
                {
                    cell._championship._seasonEmblems[season]._seasonNumber.Text = $"{season + 9}";
                }
            }
        }

        join._barScroll.Page = 7;
        Hide(join._joinButton.Whole);
        join._bottomButtonText.SceneObject.SetActive(true);
        join._bottomButtonText.Text = "The championship asks for more medals.";
        (join._info._titleText.Text, join._info._totalPrice.Text) = ("Championship 3", "800,000");
        (join._info._seasonProgressSlider.Value, join._info._seasonProgressSliderFillText.Text) = (0, "Begins in 12d 6h");
        join._info._costumeReward.SceneObject.SetActive(true);
    }

    /// <summary>All medals are won, but the championship has not begun.</summary>
    private static void Ready(ArenaJoin join)
    {
        Championship(join);
        Hide(join._bottomButtonText);
        join._joinButton.Whole.SetActive(true);
        (join._joinButton.Interactable, join._joinButton.Text) = (false, "Begins in 12d 6h");
        Medals(join._missionButton, 8, 8);
    }

    private static void Dress(ArenaJoinSeasonCell cell, int? season)
    {
        Hide(cell._championship);
        cell._season.SceneObject.SetActive(season is not null);
        cell._offseason.SceneObject.SetActive(season is null);
        cell._season._seasonNumber.Text = $"{season}";
    }

    private static void Medals(ArenaJoinMissionButton mission, int has, int wants)
    {
        (mission.progressText.Text, mission.progressBar.Value) = ($"{has} / {wants}", has / (float)wants);
        mission.completedObject.SetActive(has >= wants);
        mission.progressObject.SetActive(has < wants);
    }

    [Sample]
    private static void Fill(ArenaBoard board)
    {
        HeaderSamples.Over(board, AssetVisibleState.Arena);
        Cast.Rowan.Enter(board.stand.Rect);
        board._characterView.Show(Cast.Face(Cast.Rowan), "124");
        (board._myName.Text, board._myCp.Text, board._myRating.Text, board._myClanName.Text) = ("Rowan", "48,210", "112", "Night Foxes");
        (board._myScore.Text, board._myScoreChangesInRound.Text, board._myWinLose.Text, board._myWinLoseChangesInRound.Text) =
            ("1,268", "+36", "14 / 5", "+2 / 1");
        (board._roundText.Text, board._refeshCountText.Text, board._refreshBtn.Text) =
            ("Round 14 / 24", "New opponents 3 / 5", "Look again");
        board._myClanIcon.Enabled = false;
        board._loadingObj.SetActive(false);
        foreach (var (name, look, rank, level, cp, score, win, lose, won) in Opponents)
        {
            var cell = board.cell();
            cell._characterView.Show(Cast.Face(look), $"{level}");
            (
                cell._nameText.Text, cell._cpText.Text, cell._ratingText.Text, cell._plusRatingText.Text, cell._minusRatingText.Text,
                cell.apCount.Text) = (name, cp, score, $"+{win}", $"-{lose}", "5");
            (cell._rankImage.Place, cell.guildMark.Enabled) = (rank, false);
            cell.winImage.SetActive(won is true);
            cell.loseImage.SetActive(won is false);
            if (won is not null)
            {
                Hide(cell._choiceButton, cell._plusRatingText, cell._minusRatingText);
            }
        }
    }

    /// <summary>New opponents are on their way.</summary>
    private static void Search(ArenaBoard board)
    {
        foreach (var cell in board.SceneObject.GetAllInChildren<ArenaBoardPlayerCell>())
        {
            Hide(cell);
        }

        board._loadingObj.SetActive(true);
        board._refreshBtn.Interactable = false;
        board._refeshCountText.Text = "New opponents 2 / 5";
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
        (cell.clanName.Text, cell.clanScore.Text, cell.clanIcon.Enabled) = (clan.Name, clan.Score, false);
        cell.rankImage.Place = place;
    }

    [Sample]
    private static void Fill(ArenaBattlePreparation duel)
    {
        HeaderSamples.Over(duel, AssetVisibleState.Arena);
        Cast.Rowan.Enter(duel.playerStand.Rect);
        Cast.Tamsin.Enter(duel.enemyStand.Rect);
        (duel.playerName.Text, duel.playerCp.Text, duel.enemyName.Text, duel.enemyCp.Text, duel.difference.Text) =
            ("Rowan", "48,210", "Tamsin #09be", "46,900", "<#9be07f>+1,310</color>");
        duel.startButton.Ask(new Cost("icon/arena", 1), new Cost("icon/sap", 5));
        Hide(duel.blockStartingText);
    }

    private static void Wait(ArenaBattlePreparation duel)
    {
        Hide(duel.startButton, duel.particles);
        duel.blockStartingText.SceneObject.SetActive(true);
        duel.blockStartingText.Text = "That does not fit here.";
    }

    [Sample]
    private static void Fill(ArenaBattle battle)
    {
        var place = Views.Behind("place/arena/duel");
        Cast.Rowan.Enter(Stand(-150), "Attack");
        Cast.Tamsin.Enter(Stand(190), "Hit", looksBack: true);
        Show(battle.myStatus, Cast.Rowan, "124", "Rowan", 842, 1240, "ATK", "SPD");
        Show(battle.enemyStatus, Cast.Tamsin, "118", "Tamsin", 391, 1180, "DEF");
        (battle.comboText.countText.Text, battle.comboText.comboText.Text) = ("3", "in a row");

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
        status.characterView.Show(Cast.Face(hero), level);
        (status.infoText.Text, status.hpText.Text, status.hpBar.Value) = (name, $"{life} / {most}", life / (float)most);
        TellBuffs(status.buffLayout, effects);
        status.animator.Play("Show");
    }

    [Sample]
    private static void Fill(RankingBattleResultPopup result)
    {
        Cast.Rowan.Enter(result.victoryImageContainer.Stand, "Win");
        result.defeatImageContainer.SceneObject.SetActive(false);
        (result.scoreText.Text, result.winLoseCountText.Text, result.seasonPassCourageAmount.Text) =
            ("1,268 <#9be07f>+18</color>", "Won 15 · Lost 5", "+10");
        result.rewards.Show(new Reward("icon/coin", 5, 120), new Reward("icon/dust", 4, 12));
    }

    private static void Lose(RankingBattleResultPopup result)
    {
        Cast.Rowan.Enter(result.defeatImageContainer.Stand, "TurnOver_02");
        result.victoryImageContainer.SceneObject.SetActive(false);
        result.defeatImageContainer.SceneObject.SetActive(true);
        result.medalItemView.SetActive(false);
        result.scoreText.Text = "1,268 <#ff8f84>-12</color>";
        result.rewards.Show(new Reward("icon/coin", 5, 20));
    }

    [Sample]
    private static void Fill(ArenaBattleLoadingScreen screen)
    {
        Show(screen.playerProfile, Cast.Rowan, "Rowan", "124");
        Show(screen.enemyProfile, Cast.Tamsin, "Tamsin #09be", "118");
        screen.loadingText.Text = "They take their places …";
    }

    private static void Show(CharacterProfile profile, Velmora.Art.HeroLook hero, string name, string level)
    {
        hero.Enter(profile.stand.Rect);
        profile.characterView.Show(Cast.Face(hero), level);
        profile.characterInfo.Text = name;
    }
}
