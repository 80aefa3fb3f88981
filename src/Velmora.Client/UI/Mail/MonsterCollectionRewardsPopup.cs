namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>What savings have brought.</summary>
public sealed partial class MonsterCollectionRewardsPopup : PopupWidget
{
    public required IReadOnlyList<ItemCell> itemViews { get; init; }

    public required PushButton submitButton { get; init; }

    /// <param name="rewardInfos">More than there are cells for are not shown.</param>
    /// <param name="onSubmit">The player has taken them.</param>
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
