namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;

/// <summary>The cover of a slot that has to be bought.</summary>
public sealed class CombinationSlotLockObject : Component
{
    private UnlockCombinationSlotCostSheet.Row? _data;

    public required Button LockButton { get; init; }

    public required Image CostIcon { get; init; }

    public required Label CostText { get; init; }

    public required SceneObject LoadingIndicator { get; init; }

    public required SceneObject LockPriceObject { get; init; }

    public void SetData(int slotIndex)
    {
        TableSheets.Instance.UnlockCombinationSlotCostSheet.TryGetValue(slotIndex, out _data);
        var (type, price) = GetCost();
        CostText.Text = price.Parted();
        CostText.ColourPrice(type.IsEnough(price));
        CostIcon.Sprite = type is CostType.None ? null : Assets.Load<Sprite>(type.Icon());
        ShowLoading();
    }

    protected override void OnCreated()
    {
        LockButton.SetAction(Ask);
        LoadingHelper.UnlockCombinationSlot.CountChanged.Subscribe(_ => ShowLoading()).AddTo(this);
    }

    /// <summary>The first kind of price that the table asks for.</summary>
    private (CostType Type, BigInteger Price) GetCost() => _data switch
    {
        { CrystalPrice: > 0 and var price } => (CostType.Crystal, price),
        { GoldenDustPrice: > 0 and var price } => (CostType.GoldDust, price),
        { RubyDustPrice: > 0 and var price } => (CostType.RubyDust, price),
        { QmzPrice: var price } when price > 0 => (CostType.QMZ, price),
        _ => default,
    };

    private void ShowLoading()
    {
        var isLoading = _data is not null && LoadingHelper.UnlockCombinationSlot.Contains(_data.SlotId);
        LoadingIndicator.SetActive(isLoading);
        LockPriceObject.SetActive(!isLoading && _data is not null);
        LockButton.Interactable = !isLoading;
    }

    private void Ask()
    {
        if (_data is null)
        {
            QmDebug.LogError("TableData is null");
            return;
        }

        var (type, price) = GetCost();
        var slot = _data.SlotId;
        var states = States.Instance;
        var popup = Widget.Find<PaymentPopup>();
        switch (type)
        {
            case CostType.QMZ:
                popup.ShowCheckPaymentQMZ(states.GoldBalanceState?.Gold.MajorUnit ?? 0, price, Question("UI_QMZ"), Unlock);
                break;
            case CostType.Crystal:
                popup.ShowCheckPaymentCrystal(states.CrystalBalance.MajorUnit, price, Question("UI_CRYSTALS"), Unlock);
                break;
            case CostType.GoldDust or CostType.RubyDust:
                popup.ShowCheckPaymentDust(
                    type, states.CurrentAvatarState!.Inventory.GetMaterialCount((int)type), price,
                    Question($"ITEM_NAME_{(int)type}"), Unlock);
                break;
        }

        string Question(string currency) => L10nManager.Localize(
            "UI_CONFIRM_PAYMENT_CURRENCY_FORMAT", price.Parted(), L10nManager.Localize(currency), L10nManager.Localize("UI_UNLOCK"));

        void Unlock() => ActionManager.Instance.UnlockCombinationSlot(slot);
    }
}
