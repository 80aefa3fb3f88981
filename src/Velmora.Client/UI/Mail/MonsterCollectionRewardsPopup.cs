namespace Velmora.UI;

using Velmora.TableData;

/// <summary>What savings have brought.</summary>
public sealed partial class MonsterCollectionRewardsPopup : PopupWidget
{
    public required IReadOnlyList<ItemCell> itemViews { get; init; }

    public required PushButton submitButton { get; init; }

    /// <param name="rewardInfos">The rewards; those for which there is no cell are not shown.</param>
    /// <param name="onSubmit">Called when the player has taken the rewards.</param>
    public void Pop(IReadOnlyList<MonsterCollectionRewardSheet.RewardInfo> rewardInfos, System.Action onSubmit)
    {
        for (var i = 0; i < itemViews.Count; i++)
        {
            itemViews[i].SceneObject.SetActive(i < rewardInfos.Count);
            if (i < rewardInfos.Count)
            {
                itemViews[i].ShowItem(rewardInfos[i].ItemId, rewardInfos[i].Quantity);
            }
        }

        submitButton.SetAction(() =>
        {
            Close();
            onSubmit();
        });
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = submitButton.Press;
    }
}
