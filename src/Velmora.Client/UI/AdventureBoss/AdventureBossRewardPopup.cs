namespace Velmora.UI;

using System.Globalization;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.State;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;

/// <summary>The player's rewards of a season that is over: for the bounty, and for the climb.</summary>
public sealed partial class AdventureBossRewardPopup : PopupWidget
{
    public required Label bountyCost { get; init; }

    public required Label myScore { get; init; }

    public required Label myScoreRatioText { get; init; }

    public required RewardRow rewardItems { get; init; }

    public required RewardRow rewardItemsExplores { get; init; }

    public required SceneObject noRewardItemsBounty { get; init; }

    public required SceneObject noRewardItemsExplore { get; init; }

    public required PushButton receiveAllButton { get; init; }

    /// <summary>Opens only when a reward waits.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        var data = Game.instance.AdventureBossData;
        if (GameConfig.IsKoreanBuild
            || LoadingHelper.ClaimAdventureBossReward.Value
            || data.GetClaimableSeasons().ToArray() is not { Length: > 0 } seasons
            || data.GetClaimableRewards().IsEmpty())
        {
            return;
        }

        ClaimableReward nothing = new(null, [], []);
        var bounty = seasons.Aggregate(nothing, (reward, season) => season.AddBountyRewards(reward));
        var explored = seasons.Aggregate(new ClaimableReward(null, [], []), (reward, season) => season.AddExploreRewards(reward));
        // The player may have taken no part in the latest seasons.
        var newest = seasons.First(season => season.Investor is not null || season.Explorer is not null);
        bountyCost.Text = newest.Investor?.Price.Whole() ?? "-";
        var (score, total) = (newest.Explorer?.Score ?? 0, newest.Explorations.TotalPoint);
        myScore.Text = score.ToString("#,0", CultureInfo.InvariantCulture);
        myScoreRatioText.Text = string.Create(CultureInfo.InvariantCulture, $"{(total > 0 ? score * 100.0 / total : 0):0.#}%");
        noRewardItemsBounty.SetActive(bounty.IsEmpty());
        noRewardItemsExplore.SetActive(explored.IsEmpty());
        rewardItems.Show(bounty);
        rewardItemsExplores.Show(explored);
        base.Show(ignoreShowAnimation);
        AudioController.instance.PlaySfx(SfxCode.Rewards);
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
        receiveAllButton.SetAction(() => Close());
    }
}
