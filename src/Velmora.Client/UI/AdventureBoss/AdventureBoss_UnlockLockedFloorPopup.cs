namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>The next floors can be had for coins or for golden dust.</summary>
public sealed partial class AdventureBoss_UnlockLockedFloorPopup : PopupWidget
{
    public required Label floorName { get; init; }

    public required Label floorDescription { get; init; }

    public required CostButton goldenDustUnlockButton { get; init; }

    public required CostButton goldUnlockButton { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>The first of the five floors that are sold together.</summary>
    public void Show(int floor)
    {
        if (Game.instance.AdventureBossData.GetCurrentUnlockFloorCost(floor) is not { } cost)
        {
            QmDebug.LogError($"Unlock data not found for floor {floor}");
            return;
        }

        floorName.Text = FloorNames.Of(floor, floor + 4);
        floorDescription.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_UNLOCK_FLOOR_DESC", floor, floor + 4);
        goldUnlockButton.Conditional().SetCost(CostType.QMZ, (long)cost.QmzPrice);
        goldenDustUnlockButton.Conditional().SetCost(CostType.GoldDust, cost.GoldenDustPrice);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        goldUnlockButton.Conditional().OnSubmitSubject.Subscribe(_ => Unlock(useQmz: true)).AddTo(this);
        goldenDustUnlockButton.Conditional().OnSubmitSubject.Subscribe(_ => Unlock(useQmz: false)).AddTo(this);
    }

    private void Unlock(bool useQmz)
    {
        Close();
        ActionManager.Instance.UnlockFloor(useQmz, (int)Game.instance.AdventureBossData.SeasonInfo.Value.Season).Subscribe(
            evaluation =>
            {
                if (evaluation.Exception is null)
                {
                    AudioController.instance.PlaySfx("sfx_successeffect_slot");
                }
            },
            _ => { });
    }
}
