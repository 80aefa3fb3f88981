namespace Velmora.UI;

using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;

/// <summary>The player's rewards of a season that is over: for the bounty, and for the climb.</summary>
public sealed partial class AdventureBossRewardPopup : PopupWidget
{
    public required Label BountyCost { get; init; }

    public required Label MyScore { get; init; }

    public required Label MyScoreRatioText { get; init; }

    public required RewardRow RewardItems { get; init; }

    public required RewardRow RewardItemsExplores { get; init; }

    public required SceneObject NoRewardItemsBounty { get; init; }

    public required SceneObject NoRewardItemsExplore { get; init; }

    public required PushButton ReceiveAllButton { get; init; }

    /// <summary>Opens only when a reward waits.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        var data = Game.Instance.AdventureBossData;
        if (GameConfig.IsKoreanBuild
            || LoadingHelper.ClaimAdventureBossReward.Value
            || data.GetClaimableSeasons().ToArray() is not { Length: > 0 } seasons
            || data.GetClaimableRewards().IsEmpty())
        {
            return;
        }

        var bounty = seasons.Aggregate(new ClaimableReward(null, [], []), (reward, season) => season.AddBountyRewards(reward));
        var explored = seasons.Aggregate(new ClaimableReward(null, [], []), (reward, season) => season.AddExploreRewards(reward));
        // The player may have taken no part in the latest seasons.
        var newest = seasons.First(season => season.Investor is not null || season.Explorer is not null);
        BountyCost.Text = newest.Investor?.Price.Whole() ?? "-";
        MyScore.Text = newest.Explorer?.Score.Parted() ?? "-";
        MyScoreRatioText.Text = newest.Explorer is { Score: var score } ? Numbers.Share(score, newest.Explorations.TotalPoint) : "-";
        NoRewardItemsBounty.SetActive(bounty.IsEmpty());
        NoRewardItemsExplore.SetActive(explored.IsEmpty());
        RewardItems.Show(bounty);
        RewardItemsExplores.Show(explored);
        base.Show(ignoreShowAnimation);
        AudioController.Instance.PlaySfx(SfxCode.Rewards);
    }

    /// <summary>Claims the rewards when the window closes.</summary>
    public override void Close(bool ignoreCloseAnimation = false)
    {
        if (IsActive() && AnimationState.Value != AnimationStateType.Closing)
        {
            ActionManager.Instance.ClaimAdventureBossReward();
        }

        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ReceiveAllButton.SetAction(() => Close());
        SubmitWidget = ReceiveAllButton.Press;
    }
}
