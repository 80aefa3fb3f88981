namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The next floors can be had for coins or for golden dust.</summary>
public sealed partial class AdventureBoss_UnlockLockedFloorPopup : PopupWidget
{
    public required Label floorName { get; init; }

    public required Label floorDescription { get; init; }

    public required CostButton goldenDustUnlockButton { get; init; }

    public required CostButton goldUnlockButton { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
