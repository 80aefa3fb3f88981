namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.State;

/// <summary>One floor: won, waiting, shut, or shut with a price on it.</summary>
public sealed class AdventureBossFloor : Component
{
    public required Label FloorText { get; init; }

    public required SceneObject FloorOpen { get; init; }

    public required SceneObject FloorClear { get; init; }

    public required SceneObject FloorNotClear { get; init; }

    /// <summary>Who stands on the floor.</summary>
    public required Image Guard { get; init; }

    /// <summary>The flag that bears the floor's name.</summary>
    public required SceneObject Flag { get; init; }

    public required SceneObject FloorLock { get; init; }

    public required SceneObject OpenNameImage { get; init; }

    public required Label OpenNameText { get; init; }

    public required Button UnlockButton { get; init; }

    public required Label GoldUnlockCount { get; init; }

    public required Label GoldenDustUnlockCount { get; init; }

    public required Spinner IndicatorObj { get; init; }

    public required SceneObject UnlockEffect { get; init; }

    public required SceneObject LockEffect { get; init; }

    /// <summary>Light breaks out of a floor that has just been opened.</summary>
    public Co Flash()
    {
        UnlockEffect.SetActive(true);
        UnlockEffect.Transform.LocalScale = new(0.3f, 0.3f, 1);
        yield return UnlockEffect.Transform.Scale(1.3f, 0.5f).Ease(Ease.OutCirc);
        UnlockEffect.SetActive(false);
    }

    /// <param name="floor">Its number.</param>
    /// <param name="explorer">How far the hero has come.</param>
    public void Show(int floor, Explorer explorer)
    {
        var isOpen = floor <= explorer.MaxFloor;
        var isWon = floor <= explorer.Floor;
        var isNext = floor == explorer.MaxFloor + 1;
        var cost = isNext ? Game.Instance.AdventureBossData.GetCurrentUnlockFloorCost(floor) : null;
        FloorText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", floor);
        FloorOpen.SetActive(isOpen);
        FloorClear.SetActive(isWon);
        FloorNotClear.SetActive(!isWon);
        FloorLock.SetActive(!isOpen);
        Guard.Sprite = isOpen && !isWon ? BossRewards.GuardOf(floor) : null;
        IndicatorObj.SceneObject.SetActive(isNext && LoadingHelper.UnlockFloor.Value);
        OpenNameImage.SetActive(cost is not null && !LoadingHelper.UnlockFloor.Value);
        LockEffect.SetActive(cost is not null);
        if (cost is not null)
        {
            OpenNameText.Text = FloorNames.Of(floor, floor + 4);
            GoldUnlockCount.Text = cost.QmzPrice.Parted();
            GoldenDustUnlockCount.Text = cost.GoldenDustPrice.Parted();
        }
    }
}
