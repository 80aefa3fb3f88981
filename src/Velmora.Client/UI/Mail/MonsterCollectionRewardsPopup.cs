namespace Velmora.UI;

using Velmora.TableData;

/// <summary>What savings have brought.</summary>
public sealed partial class MonsterCollectionRewardsPopup : PopupWidget
{
    public required IReadOnlyList<ItemCell> ItemViews { get; init; }

    public required PushButton SubmitButton { get; init; }

    /// <param name="rewardInfos">The rewards; those for which there is no cell are not shown.</param>
    /// <param name="onSubmit">Called when the player has taken the rewards.</param>
    public void Pop(IReadOnlyList<MonsterCollectionRewardSheet.RewardInfo> rewardInfos, System.Action onSubmit)
    {
        ItemViews.Show(rewardInfos, (view, reward) => view.ShowItem(reward.ItemId, reward.Quantity));
        SubmitButton.SetAction(() =>
        {
            Close();
            onSubmit();
        });
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = SubmitButton.Press;
    }
}
