namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>Sells a ticket for the tower, for QMZ or for a material.</summary>
public sealed partial class InfiniteTowerTicketPurchasePopup : PopupWidget
{
    private System.Action? _onConfirmQmz;
    private System.Action? _onConfirmMaterial;

    public required Image TicketIcon { get; init; }

    public required CostButton QmzPurchaseButton { get; init; }

    public required CostButton MaterialPurchaseButton { get; init; }

    public required Label PurchaseText { get; init; }

    public required Label PurchaseCountText { get; init; }

    public override bool IsQuestion => true;

    /// <summary>What has no price cannot be pressed; a floor without any price sells nothing.</summary>
    public void Show(
        int? qmzCost, int? materialCostId, int? materialCostCount, int purchasedCount, System.Action onConfirmQmz,
        System.Action onConfirmMaterial,
        System.Action? onClose = null, bool ignoreShowAnimation = false)
    {
        var hasMaterial = materialCostId is not null && materialCostCount is not null;
        if (qmzCost is null && !hasMaterial)
        {
            NotificationSystem.Refuse(
                "UI_INFINITETOWER_TICKET_COST_NOT_CONFIGURED", RxProps.InfiniteTowerTicketProgress.Value.RemainTimespanToReset);
            return;
        }

        _onConfirmQmz = onConfirmQmz;
        _onConfirmMaterial = onConfirmMaterial;
        PurchaseText.Text = L10nManager.Localize("UI_TICKET_PURCHASE_LIMIT");
        PurchaseCountText.Text = $"<size=150%>{purchasedCount}/∞</size>";
        var money = QmzPurchaseButton.Conditional();
        var thing = MaterialPurchaseButton.Conditional();
        money.SetCost(CostType.QMZ, qmzCost ?? 0);
        money.Interactable = qmzCost is not null;
        money.Text = L10nManager.Localize("UI_BUY");
        thing.Interactable = hasMaterial;
        thing.Text = L10nManager.Localize("UI_BUY");
        Ask(thing, materialCostId ?? 0, materialCostCount ?? 0);
        Show(onClose, ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Wire(QmzPurchaseButton, () => _onConfirmQmz!());
        Wire(MaterialPurchaseButton, () => _onConfirmMaterial!());
    }

    /// <summary>Shows the price in a material. Dusts have icons of their own; other materials are shown by name.</summary>
    private static void Ask(ConditionalCostButton button, int id, int count)
    {
        if (Enum.IsDefined((CostType)id))
        {
            QmDebug.Log($"[InfiniteTowerTicketPurchasePopup] Material {id} mapped to CostType {(CostType)id}");
            button.SetCondition(null);
            button.SetCost((CostType)id, count);
            return;
        }

        button.SetCost();
        button.SetCondition(() =>
        {
            var held = States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount(id) ?? 0;
            QmDebug.Log(
                $"[InfiniteTowerTicketPurchasePopup] Material {id} check: count={held}, required={count}, hasEnough={held >= count}");
            return held >= count;
        });
        button.Text = L10nManager.Localize(
            "UI_INFINITETOWER_TICKET_PURCHASE_MATERIAL_BTN",
            TableSheets.Instance.MaterialItemSheet.TryGetValue(id, out var row)
                ? row.GetLocalizedName(useElementalIcon: false)
                : $"Material {id}",
            count);
    }

    private void Wire(CostButton button, System.Action buy) => button.Conditional().OnClickSubject.Subscribe(state =>
    {
        var canPay = state == ConditionalButton.State.Normal;
        Close(ignoreCloseAnimation: !canPay);
        if (canPay)
        {
            buy();
        }
    }).AddTo(this);
}
