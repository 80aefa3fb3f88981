namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using static Velmora.TableData.AdventureBoss.AdventureBossSheet;

/// <summary>How far a climb went, and what was found on the way.</summary>
public sealed partial class AdventureBossResultPopup : PopupWidget
{
    public required Triumph VictoryImageContainer { get; init; }

    /// <summary>The fallen hero, when the climb has brought nothing.</summary>
    public required Triumph DefeatImageContainer { get; init; }

    /// <summary>The lines that tell how far the climb went.</summary>
    public required RectTransform Way { get; init; }

    /// <summary>The lines that tell what it was worth.</summary>
    public required RectTransform Points { get; init; }

    public required Label SubTitle { get; init; }

    public required Label ScoreText { get; init; }

    public required LabelledPart CumulativeScoreText { get; init; }

    public required Label ApPotionUsed { get; init; }

    /// <summary>Only there when the climb has brought anything.</summary>
    public required SceneObject RewardBoard { get; init; }

    /// <summary>Only there when a floor was won for the first time.</summary>
    public required SceneObject FirstRewardGroup { get; init; }

    public required RewardRow FirstRewardsItemView { get; init; }

    public required RectTransform SecondRewardGroup { get; init; }

    public required RewardRow SecondRewardsItemView { get; init; }

    /// <summary>The button that runs through the floors again.</summary>
    public required SceneObject RetryButton { get; init; }

    public required PushButton TowerButton { get; init; }

    /// <summary>The climb whose result is shown.</summary>
    public AdventureBossClimb? Climb { get; private set; }

    /// <summary>The points of this climb are counted onto those before.</summary>
    public void Show(int score, AdventureBossClimb climb)
    {
        Climb = climb;
        var floors = climb.Floors;
        var before = climb.Before.Score;
        var boss = Game.Instance.AdventureBossData.Boss;
        var each = floors.Any(floor => floor.Fight is not null) ? boss?.ExploreAp ?? 0 : boss?.SweepAp ?? 0;
        var hasWon = score > 0;
        var isWhole = floors.Count > 0 && floors.All(floor => floor.IsWon);
        VictoryImageContainer.Word.Label.Text = DefeatImageContainer.Word.Label.Text = L10nManager.Localize(
            isWhole ? "UI_VICTORY" : "UI_ADVENTURE_BOSS_RESULT");
        SubTitle.Text = climb.LastClearedFloor is > 0 and var highest
            ? L10nManager.Localize("ADVENTURE_BOSS_RESULT_SUB_TITLE", highest)
            : L10nManager.Localize("UI_TOWER_ADVICE");
        var potions = each * climb.InReach;
        ApPotionUsed.Text = L10nManager.Localize("ADVENTURE_BOSS_RESULT_AP_POTION_USED", each * floors.Count, potions);
        ApPotionUsed.SceneObject.SetActive(potions > 0);
        RewardAmountData[] first = [.. floors.SelectMany(floor => floor.FirstRewards).OrderBy(reward => reward.ItemId)];
        RewardAmountData[] found = [.. floors.SelectMany(floor => floor.Rewards).OrderBy(reward => reward.ItemId)];
        RewardBoard.SetActive(first.Length + found.Length > 0);
        FirstRewardGroup.SetActive(first.Length > 0);
        FirstRewardsItemView.Show(first, room: 4);
        SecondRewardsItemView.Show(found, room: first.Length > 0 ? 4 : 8);
        SecondRewardGroup.SizeDelta = new(first.Length > 0 ? HalfWidth : 2 * HalfWidth, BoardHeight);
        VictoryImageContainer.SceneObject.SetActive(hasWon);
        DefeatImageContainer.SceneObject.SetActive(!hasWon);
        ScoreText.SceneObject.SetActive(hasWon);
        PlaceLines(hasWon);
        if (States.Instance.CurrentAvatarState is { } hero)
        {
            var stand = (hasWon ? VictoryImageContainer : DefeatImageContainer).Hero;
            stand.Show(hero);
            if (hasWon)
            {
                stand.Loop(isWhole ? "Win" : "Idle");
            }
            else
            {
                Art.HeroFigure.Play(stand.SceneObject, "TurnOver_02"); // the fallen hero stays in the last frame
            }
        }

        RetryButton.SetActive(score + before > 0);
        ScoreText.Text = score.Parted();
        CumulativeScoreText.Text = Total(before);
        Find<Status>().Close(ignoreCloseAnimation: true);
        Show();
        AudioController.Instance.PlayMusic(MusicCode.PVPWin);
        Tween.To(() => (long)before, value => CumulativeScoreText.Text = Total(value), before + score, 0.3f)
            .Delay(1.1f).Ease(Ease.InOutQuad).On(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = TowerButton.Press;
        TowerButton.SetAction(() => GoToTower(again: false));
        RetryButton.GetInChildren<Button>(inactive: true)!.SetAction(() => GoToTower(again: true));
    }

    private static string Total(long score) =>
        $"{L10nManager.Localize("UI_TOTAL")}: {score.Parted()}";

    private void GoToTower(bool again)
    {
        var floors = Climb?.LastClearedFloor ?? 0;
        Close(true);
        Lobby.Pass(() => WorldMap.ReturnToAdventureBossAsync(() =>
        {
            if (again)
            {
                Find<AdventureBossPreparation>().Show(
                    L10nManager.Localize("UI_ADVENTURE_BOSS_BREAKTHROUGH"), floors,
                    AdventureBossPreparation.AdventureBossPreparationType.BreakThrough);
            }
        }).Forget("The way back to the tower"));
    }
}
