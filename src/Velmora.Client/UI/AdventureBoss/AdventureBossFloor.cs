namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.State;

/// <summary>One floor: won, waiting, shut, or shut with a price on it.</summary>
public sealed class AdventureBossFloor : Component
{
    public required Label floorText { get; init; }

    public required SceneObject floorOpen { get; init; }

    public required SceneObject floorClear { get; init; }

    public required SceneObject floorNotClear { get; init; }

    /// <summary>The strongest monster of the floor.</summary>
    public required Image guard { get; init; }

    public required SceneObject floorLock { get; init; }

    public required SceneObject openNameImage { get; init; }

    public required Label openNameText { get; init; }

    public required Button unlockButton { get; init; }

    public required Label goldUnlockCount { get; init; }

    public required Label goldenDustUnlockCount { get; init; }

    public required Spinner indicatorObj { get; init; }

    public required SceneObject unlockEffect { get; init; }

    public required SceneObject lockEffect { get; init; }

    /// <param name="floor">Its number.</param>
    /// <param name="explorer">How far the hero has come.</param>
    public void Show(int floor, Explorer explorer)
    {
        var (isOpen, isWon, isNext) = (floor <= explorer.MaxFloor, floor <= explorer.Floor, floor == explorer.MaxFloor + 1);
        var cost = isNext ? Game.instance.AdventureBossData.GetCurrentUnlockFloorCost(floor) : null;
        floorText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", floor);
        floorOpen.SetActive(isOpen);
        floorClear.SetActive(isWon);
        floorNotClear.SetActive(!isWon);
        floorLock.SetActive(!isOpen);
        guard.Sprite = isOpen && !isWon ? BossRewards.GuardOf(floor) : null;
        indicatorObj.SceneObject.SetActive(isNext && LoadingHelper.UnlockFloor.Value);
        openNameImage.SetActive(cost is not null && !LoadingHelper.UnlockFloor.Value);
        lockEffect.SetActive(cost is not null);
        unlockEffect.SetActive(false);
        if (cost is not null)
        {
            (openNameText.Text, goldUnlockCount.Text, goldenDustUnlockCount.Text) =
                (FloorNames.Of(floor, floor + 4), cost.QmzPrice.Parted(), cost.GoldenDustPrice.Parted());
        }
    }
}
