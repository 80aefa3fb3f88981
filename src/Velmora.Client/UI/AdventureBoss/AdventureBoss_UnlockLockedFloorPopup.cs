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
    public required Label FloorName { get; init; }

    public required Label FloorDescription { get; init; }

    public required CostButton GoldenDustUnlockButton { get; init; }

    public required CostButton GoldUnlockButton { get; init; }

    /// <summary>The first of the five floors that are sold together.</summary>
    public void Show(int floor)
    {
        if (Game.Instance.AdventureBossData.GetCurrentUnlockFloorCost(floor) is not { } cost)
        {
            QmDebug.LogError($"Unlock data not found for floor {floor}");
            return;
        }

        FloorName.Text = FloorNames.Of(floor, floor + 4);
        FloorDescription.Text = L10nManager.Localize("UI_ADVENTURE_BOSS_UNLOCK_FLOOR_DESC", floor, floor + 4);
        GoldUnlockButton.Conditional().SetCost(CostType.QMZ, (long)cost.QmzPrice);
        GoldenDustUnlockButton.Conditional().SetCost(CostType.GoldDust, cost.GoldenDustPrice);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GoldUnlockButton.OnPaid(() => Unlock(useQmz: true));
        GoldenDustUnlockButton.OnPaid(() => Unlock(useQmz: false));
        GoldUnlockButton.Conditional().OnClickSubject.Merge(GoldenDustUnlockButton.Conditional().OnClickSubject)
            .Where(state => state == ConditionalButton.State.Conditional) // what is missing is shown in a window of its own
            .Subscribe(_ => Close(ignoreCloseAnimation: true))
            .AddTo(this);
    }

    private void Unlock(bool useQmz)
    {
        Close();
        ActionManager.Instance.UnlockFloor(useQmz, (int)Game.Instance.AdventureBossData.SeasonInfo.Value.Season).Subscribe(
            evaluation =>
            {
                if (evaluation.Exception is null)
                {
                    AudioController.Instance.PlaySfx(SfxCode.SuccessEffectSlot);
                }
            },
            _ => { });
    }
}
