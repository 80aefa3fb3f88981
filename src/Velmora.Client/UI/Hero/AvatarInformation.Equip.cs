namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Battle;
using Velmora.Dispatch;
using Velmora.Dispatch.Growth;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Rune;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>Puts things on the hero, and takes others off for them. The chain hears of it with the next fight.</summary>
public sealed partial class AvatarInformation
{
    private const int FoodSlots = 5;

    /// <summary>Puts the thing on, or takes it off.</summary>
    /// <param name="inventoryItem">A thing in the hero's bag.</param>
    /// <param name="inSlot">Whether food was pressed in its slot, not in the bag.</param>
    public void EquipOrUnequip(InventoryItem inventoryItem, bool inSlot)
    {
        if (inventoryItem.DimObjectEnabled.Value && !inventoryItem.Equipped.Value)
        {
            NotificationSystem.Refuse("UI_MESSAGE_CAN_NOT_EQUIPPED");
            return;
        }

        if (IsFighting)
        {
            return;
        }

        if (_isAvatarInfo && inventoryItem.ItemBase is Consumable food)
        {
            NotificationSystem.Refuse(OfferFor(inventoryItem, food, inSlot).Refusal);
            return;
        }

        var isWorn = inventoryItem.ItemBase is Consumable ? inSlot : inventoryItem.Equipped.Value;
        if (inventoryItem.RuneState is not null)
        {
            (isWorn ? (Action<InventoryItem>)UnequipRune : EquipRune)(inventoryItem);
        }
        else if (inventoryItem.ItemBase is not null)
        {
            (isWorn ? (Action<InventoryItem>)UnequipItem : EquipItem)(inventoryItem);
        }
        else
        {
            return;
        }

        KeptOutfit.Keep(States.Instance.CurrentAvatarState!.Address, _battleType);
        if (inventoryItem.ItemBase is Equipment piece)
        {
            KeptOutfit.ForgetLent(States.Instance.CurrentAvatarState, _battleType, piece.ItemSubType);
        }

        UpdateStat();
        ShowCpScreen();
        _onUpdate?.Invoke();
        _onItemEquipped?.Invoke();
    }

    private void EquipItem(InventoryItem item)
    {
        var avatar = States.Instance.CurrentAvatarState!;
        var config = States.Instance.GameConfigState!;
        var worn = States.Instance.CurrentItemSlotStates[_battleType];
        if (item.LevelLimited.Value || config.GetSlotLevel(item.ItemBase!.ItemSubType) is null)
        {
            return;
        }

        switch (item.ItemBase)
        {
            case Costume costume:
                var covered = avatar.Inventory.Costumes.Where(other => other.ItemSubType == costume.ItemSubType)
                    .Select(other => other.ItemId);
                worn.Costumes.RemoveAll(covered.Contains);
                worn.Costumes.Add(costume.ItemId);
                break;
            case Equipment equipment:
                var same = worn.Equipments.Select(id => avatar.Inventory.Equipments.FirstOrDefault(
                    other => other.ItemId == id && other.ItemSubType == equipment.ItemSubType))
                    .OfType<Equipment>()
                    .ToArray();
                var leaves = equipment.ItemSubType != ItemSubType.Ring ? same
                    : same.Length == 2 || avatar.Level < config.RequireCharacterLevel_EquipmentSlotRing2 ?
                    [
                        .. same.OrderBy(CPHelper.GetCP).Take(1),
                    ]
                    : [];
                worn.Equipments.RemoveAll(id => leaves.Any(other => other.ItemId == id));
                worn.Equipments.Add(equipment.ItemId);
                break;
            case Consumable when item.Count.Value > 0:
                if (_consumableIds.Count
                    >= Enumerable.Range(1, FoodSlots).Count(i => avatar.Level >= config.GetSlotLevel(ItemSubType.Food, i)))
                {
                    PutBack(_consumableIds[^1]);
                }

                _consumableIds.Add(item.ItemBase.Id);
                item.Count.Value--;
                break;
        }

        UpdateItemView();
    }

    private void UnequipItem(InventoryItem item)
    {
        var worn = States.Instance.CurrentItemSlotStates[_battleType];
        switch (item.ItemBase)
        {
            case Costume costume:
                worn.Costumes.Remove(costume.ItemId);
                break;
            case Equipment equipment:
                worn.Equipments.Remove(equipment.ItemId);
                break;
            case Consumable consumable:
                PutBack(consumable.Id);
                break;
        }

        UpdateItemView();
    }

    private void PutBack(int foodId)
    {
        if (_consumableIds.Remove(foodId) && FindFood(foodId) is { } pile)
        {
            pile.Count.Value++;
        }
    }

    private InventoryItem? FindFood(int foodId) =>
        Inventory.GetModels(ItemType.Consumable).FirstOrDefault(item => item.ItemBase!.Id == foodId);

    /// <summary>Takes the chosen food out of the bag again after the bag was filled anew, and marks it there.</summary>
    private void TakeOutFood()
    {
        _consumableIds.RemoveAll(id =>
        {
            if (FindFood(id) is not { Count.Value: > 0 } pile)
            {
                return true;
            }

            pile.Count.Value--;
            return false;
        });
        Inventory.UpdateConsumables(_consumableIds);
    }

    /// <summary>Puts the rune into a free slot, else into that of the weakest.</summary>
    private void EquipRune(InventoryItem item)
    {
        var states = States.Instance;
        var id = item.RuneState!.RuneId;
        if (!TableSheets.Instance.RuneListSheet.TryGetValue(id, out var row))
        {
            return;
        }

        var open = states.CurrentRuneSlotStates[_battleType]
            .GetRuneSlot()
            .Where(slot => !slot.IsLock && slot.RuneType == (RuneType)row.RuneType)
            .ToArray();
        open.MinBy(slot => slot.RuneId is { } other && states.AllRuneState!.TryGetRuneState(other, out var rune) ? rune.GetRuneCp() : -1)
            ?.Equip(id);
        UpdateRuneView();
    }

    private void UnequipRune(InventoryItem item)
    {
        foreach (var slot in States.Instance.CurrentRuneSlotStates[_battleType]
            .GetRuneSlot()
            .Where(slot => slot.RuneId == item.RuneState!.RuneId))
        {
            slot.Unequip();
        }

        UpdateRuneView();
    }

    private void OnDoubleClickSlot(EquipmentSlot slot)
    {
        if (Inventory.TryGetModel(slot.Item, out var item))
        {
            EquipOrUnequip(item, inSlot: true);
        }
    }

    private void OnDoubleClickRuneSlot(RuneSlotView view)
    {
        if (view.RuneSlot?.RuneId is { } id && Inventory.TryGetModel(id, out var item))
        {
            EquipOrUnequip(item, inSlot: true);
        }
    }

    private void OnClickRuneSlot(RuneSlotView view)
    {
        if (view.RuneSlot is not { } slot)
        {
            return;
        }

        if (slot.IsLock)
        {
            OfferRuneSlot(slot);
        }
        else if (slot.RuneId is not { } id)
        {
            Inventory.Focus(slot.RuneType);
        }
        else if (Inventory.TryGetModel(id, out var item))
        {
            Inventory.ClearFocus();
            ShowTooltip(item, inSlot: true);
        }
    }

    private static void OfferRuneSlot(RuneSlot slot)
    {
        if (IsFighting || LoadingHelper.UnlockRuneSlot.Contains(slot.Index) || RuneSlotView.PriceOf(slot) is not { } price)
        {
            return;
        }

        var question = L10nManager.Localize(slot.RuneType == RuneType.Stat ? "UI_RUNE_SLOT_OPEN_STAT" : "UI_RUNE_SLOT_OPEN_SKILL");
        if (States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(GameConfig.RequiredStage.Rune) != true)
        {
            question += $"\n{L10nManager.Localize("UI_LOCK_RUNE_NOTI", GameConfig.RequiredStage.Rune)}";
        }

        var popup = Widget.Find<PaymentPopup>();
        BigInteger cost = price.Cost;
        if (!price.Type.IsEnough(cost))
        {
            popup.ShowLackForRuneSlot(price.Type, cost);
        }
        else if (price.Type == CostType.Crystal)
        {
            popup.ShowCheckPaymentCrystal(States.Instance.CrystalBalance.MajorUnit, cost, question, Open);
        }
        else
        {
            popup.ShowCheckPaymentQMZ(States.Instance.GoldBalanceState!.Gold.MajorUnit, cost, question, Open);
        }

        void Open() => ActionManager.Instance.UnlockRuneSlot(slot.Index);
    }
}
