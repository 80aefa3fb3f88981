namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

public sealed class InfiniteTowerFloorView : Component
{
    public required Label FloorLockNumberText { get; init; }

    public required Label FloorOpenNumberText { get; init; }

    public required Image FloorBackgroundImage { get; init; }

    public required ItemCell ItemRewardIcon { get; init; }

    public required ItemCell FungibleAssetRewardIcon { get; init; }

    public required SceneObject RewardIconsContainer { get; init; }

    public required SceneObject OpenContainer { get; init; }

    public required SceneObject DoorClear { get; init; }

    public required SceneObject DoorNoClear { get; init; }

    public required SceneObject LockContainer { get; init; }

    /// <param name="floor">Its number in this tower.</param>
    /// <param name="cleared">How far the hero has come.</param>
    /// <param name="row">What it gives.</param>
    public void Show(int floor, int cleared, InfiniteTowerFloorSheet.Row row)
    {
        FloorLockNumberText.Text = FloorOpenNumberText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_FORMAT", floor);
        OpenContainer.SetActive(floor <= cleared + 1);
        LockContainer.SetActive(floor > cleared + 1);
        DoorClear.SetActive(floor <= cleared);
        DoorNoClear.SetActive(floor == cleared + 1);
        FloorBackgroundImage.Sprite = Assets.Load<Sprite>(floor > cleared + 1 ? "tower/floor/asleep" : "tower/floor");
        ItemRewardIcon.SceneObject.SetActive(row.GetItemRewards() is [_, ..]);
        if (row.GetItemRewards() is [var (id, count), ..])
        {
            ItemRewardIcon.ShowItem(id, count);
        }

        FungibleAssetRewardIcon.SceneObject.SetActive(row.GetFungibleAssetRewards() is [_, ..]);
        if (row.GetFungibleAssetRewards() is [var (ticker, amount), ..])
        {
            FungibleAssetRewardIcon.ShowCurrency(ticker, amount);
        }
    }
}
