namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

public sealed class InfiniteTowerFloorView : Component
{
    public required Label floorLockNumberText { get; init; }

    public required Label floorOpenNumberText { get; init; }

    public required Image floorBackgroundImage { get; init; }

    public required ItemCell itemRewardIcon { get; init; }

    public required ItemCell fungibleAssetRewardIcon { get; init; }

    public required SceneObject rewardIconsContainer { get; init; }

    public required SceneObject openContainer { get; init; }

    public required SceneObject doorClear { get; init; }

    public required SceneObject doorNoClear { get; init; }

    public required SceneObject lockContainer { get; init; }

    /// <param name="floor">Its number in this tower.</param>
    /// <param name="cleared">How far the hero has come.</param>
    /// <param name="row">What it gives.</param>
    public void Show(int floor, int cleared, InfiniteTowerFloorSheet.Row row)
    {
        floorLockNumberText.Text = floorOpenNumberText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_FORMAT", floor);
        openContainer.SetActive(floor <= cleared + 1);
        lockContainer.SetActive(floor > cleared + 1);
        doorClear.SetActive(floor <= cleared);
        doorNoClear.SetActive(floor == cleared + 1);
        floorBackgroundImage.Sprite = Assets.Load<Sprite>(floor > cleared + 1 ? "tower/floor/asleep" : "tower/floor");
        rewardIconsContainer.SetActive(floor > cleared);
        itemRewardIcon.SceneObject.SetActive(row.GetItemRewards() is [_, ..]);
        if (row.GetItemRewards() is [var (id, count), ..])
        {
            itemRewardIcon.ShowItem(id, count);
        }

        fungibleAssetRewardIcon.SceneObject.SetActive(row.GetFungibleAssetRewards() is [_, ..]);
        if (row.GetFungibleAssetRewards() is [var (ticker, amount), ..])
        {
            fungibleAssetRewardIcon.ShowCurrency(ticker, amount);
        }
    }
}
