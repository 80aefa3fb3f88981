namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData.AdventureBoss;

/// <summary>What a floor gives to whoever wins it for the first time.</summary>
public sealed class FloorRewardCell : Component
{
    public required Label floorText { get; init; }

    public required Label floorDescText { get; init; }

    public required RewardRow rewardItemViews { get; init; }

    public required SceneObject receivedObj { get; init; }

    public void Show(AdventureBossFloorSheet.Row floor, bool isReceived)
    {
        (floorText.Text, floorDescText.Text) =
            (FloorNames.Of(floor.Floor), L10nManager.Localize("UI_ADVENTUREBOSS_FLOOR_REWARD_DESC", floor.Floor));
        rewardItemViews.Show(floor.FirstRewards());
        receivedObj.SetActive(isReceived);
    }
}
