namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData.AdventureBoss;

/// <summary>What a floor gives to whoever wins it for the first time.</summary>
public sealed class FloorRewardCell : Component
{
    public required Label FloorText { get; init; }

    public required Label FloorDescText { get; init; }

    public required RewardRow RewardItemViews { get; init; }

    public required SceneObject ReceivedObj { get; init; }

    public void Show(AdventureBossFloorSheet.Row floor, bool isReceived)
    {
        FloorText.Text = FloorNames.Of(floor.Floor);
        FloorDescText.Text = L10nManager.Localize("UI_ADVENTUREBOSS_FLOOR_REWARD_DESC");
        RewardItemViews.Show(floor.FirstRewards());
        ReceivedObj.SetActive(isReceived);
    }
}
