namespace Velmora.UI;

using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>What a press on a thing or on its place tells and offers.</summary>
public sealed partial class AvatarInformation
{
    private void OnClickSlot(EquipmentSlot slot)
    {
        if (slot.IsLock)
        {
            NotificationSystem.Refuse("UI_REQUIRED_LEVEL", slot.RequiredLevel);
        }
        else if (slot.IsEmpty)
        {
            Inventory.Focus(slot.ItemType, slot.ItemSubType, ElementalTypes);
            if (KeptOutfit.FindLent(States.Instance.CurrentAvatarState!, _battleType, slot.ItemSubType).Any())
            {
                NotificationSystem.Refuse("UI_BAG_IN_FORGE");
            }
        }
        else if (Inventory.TryGetModel(slot.Item, out var item))
        {
            Inventory.ClearFocus();
            ShowTooltip(item, inSlot: true);
        }
    }

    private void ShowTooltip(InventoryItem item, bool inSlot)
    {
        if (item.ItemBase is { } thing)
        {
            var (submit, canSubmit, action, refusal) = OfferFor(item, thing, inSlot);
            var tooltip = ItemTooltip.Find(thing.ItemType);
            tooltip.Show(
                item, submit.Length > 0 ? L10nManager.Localize(submit) : string.Empty, canSubmit, action,
                Inventory.ClearSelectedItem, () => NotificationSystem.Refuse(refusal),
                thing is Equipment equipment ? () => Enhance(equipment) : null);
            if (item.LevelLimited.Value && !item.Equipped.Value && thing.GetItemRequirementLevel() is > 0 and var level)
            {
                tooltip.LockSubmit(L10nManager.Localize("UI_LEVEL_FORMAT", level));
            }
        }
        else if (item.RuneState is not null)
        {
            Widget.Find<RuneTooltip>().Show(
                item, L10nManager.Localize(item.Equipped.Value ? "UI_UNEQUIP" : "UI_EQUIP"), !IsFighting && !item.DimObjectEnabled.Value,
                () => EquipOrUnequip(item, inSlot), () => Raise(item), Inventory.ClearSelectedItem);
        }
        else
        {
            Widget.Find<FungibleAssetTooltip>().Show(item, Inventory.ClearSelectedItem);
        }
    }

    /// <summary>What the tooltip's button says, whether it works, what it does, and why not.</summary>
    private (string Text, bool IsOpen, System.Action? Submit, string Refusal) OfferFor(InventoryItem item, ItemBase thing, bool inSlot) =>
        thing switch
        {
            Consumable => (inSlot ? "UI_UNEQUIP" : "UI_EQUIP", !_isAvatarInfo && (inSlot || item.Count.Value > 0), () =>
                EquipOrUnequip(item, inSlot), _isAvatarInfo ? "UI_EAT_BEFORE_FIGHT" : "UI_EQUIP_FAILED"),
            Equipment or Costume => (
                item.Equipped.Value ? "UI_UNEQUIP" : "UI_EQUIP",
                !IsFighting && (item.Equipped.Value || (!item.DimObjectEnabled.Value && !item.LevelLimited.Value)),
                () => EquipOrUnequip(item, inSlot),
                IsFighting ? "UI_BLOCK_EQUIP" : "UI_EQUIP_FAILED"),
            { ItemSubType: ItemSubType.ApStone } => ("UI_CHARGE_AP", ActionPoint.CanDrink, Drink, IsFighting ? "UI_BLOCK_CHARGE_AP"
                : ActionPoint.NowCharging ? "UI_CHARGING_AP"
                : "UI_AP_IS_FULL"),
            _ => (string.Empty, false, null, string.Empty),
        };

    private static void Drink()
    {
        if (ReactiveAvatarState.ActionPoint > 0)
        {
            ActionPoint.ShowRefillConfirmPopup(Charge, "UI_CHARGE_AP");
        }
        else
        {
            Charge();
        }

        static void Charge() => ActionManager.Instance.ChargeActionPoint();
    }

    private static void Enhance(Equipment equipment)
    {
        var page = Widget.Find<Enhancement>();
        Leave(page, () => page.Show(equipment.ItemSubType, equipment.ItemId, ignoreShowAnimation: true));
    }

    private static void Raise(InventoryItem rune)
    {
        if (LoadingHelper.RuneEnhancement.Value)
        {
            NotificationSystem.Refuse("UI_CAN_NOT_ENTER_RUNE_MENU");
            return;
        }

        var page = Widget.Find<Rune>();
        Leave(page, () => page.Show(rune.RuneState!.RuneId, ignoreShowAnimation: true));
    }

    private static void Leave(Widget page, System.Action show) => ShortcutHelper.UnlessFighting(() =>
    {
        page.CloseWithOtherWidgets();
        show();
    })();
}
