namespace Velmora.UI;

using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>What would make the hero stronger.</summary>
public sealed partial class Inventory
{
    /// <summary>The fights for which the hero is dressed in his own window; for the tower, its start window does it.</summary>
    private static readonly BattleType[] BattleTypes = [BattleType.Adventure, BattleType.Arena, BattleType.Raid];

    /// <summary>The strongest piece for each open place; of equals, the worn one.</summary>
    public IReadOnlyList<InventoryItem> GetUsableBestEquipments() => GetUsableBestEquipments(item => item.Equipped.Value);

    private IReadOnlyList<InventoryItem> GetUsableBestEquipments(Func<InventoryItem, bool> isWorn)
    {
        if (States.Instance is not { CurrentAvatarState: { } avatar, GameConfigState: { } config })
        {
            return [];
        }

        var slots = UnlockHelper.GetAvailableEquipmentSlots(avatar.Level, config).ToDictionary(slot => slot.Type, slot => slot.Count);
        return
        [
            .. _items[InventoryTabType.Equipment]
                .Where(item => (_elementalTypes.Count == 0 || _elementalTypes.Contains(item.ItemBase!.ElementalType))
                    && !item.LevelLimited.Value)
                .GroupBy(item => item.ItemBase!.ItemSubType)
                .SelectMany(
                    kind => kind.OrderByDescending(item => item.Power).ThenByDescending(isWorn).Take(slots.GetValueOrDefault(kind.Key))),
        ];
    }

    /// <summary>Costumes that only change the looks do not count.</summary>
    public IReadOnlyList<InventoryItem> GetUsableBestCostumes() =>
    [
        .. _items[InventoryTabType.Costume]
            .Where(item => item.ItemBase!.ItemSubType is ItemSubType.FullCostume or ItemSubType.Title
                && !item.LevelLimited.Value
                && item.Power > 0)
            .GroupBy(item => item.ItemBase!.ItemSubType).OrderBy(kind => kind.Key)
            .Select(kind => kind.OrderByDescending(item => item.Power).ThenByDescending(item => item.Equipped.Value).First()),
    ];

    /// <summary>The best rune for stats and the best one for skills.</summary>
    public IReadOnlyList<InventoryItem> GetBestRunes(BattleType battleType) =>
    [
        .. _items[InventoryTabType.Rune]
            .Where(item => RowOf(item) is { } row && battleType.IsEquippableRune((RuneUsePlace)row.UsePlace))
            .GroupBy(item => (RuneType)RowOf(item)!.RuneType).OrderBy(kind => kind.Key)
            .Select(kind => kind.OrderByDescending(item => item.Power)
                .ThenByDescending(item => IsWorn(battleType, item.RuneState!.RuneId))
                .First()),
    ];

    public IReadOnlyList<Guid> GetBestEquipments() => [.. GetUsableBestEquipments().Select(item => ((Equipment)item.ItemBase!).ItemId)];

    /// <summary>
    /// Whether the bag holds something better than what the hero wears in such fights; false while they are closed to him.
    /// </summary>
    public bool HasBetterFor(BattleType type)
    {
        var stage = type switch
        {
            BattleType.Arena => GameConfig.RequiredStage.Arena,
            BattleType.Raid => GameConfig.RequiredStage.WorldBoss,
            _ => 0,
        };
        if (stage > 0 && States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(stage) is not true)
        {
            return false;
        }

        var slots = States.Instance.CurrentItemSlotStates;
        // Empty outfits follow that for adventures.
        var worn = slots[type].Equipments.Count + slots[type].Costumes.Count > 0
            ? slots[type].Equipments
            : slots[BattleType.Adventure].Equipments;
        return GetUsableBestEquipments(IsWorn).Any(item => !IsWorn(item))
            || GetBestRunes(type).Any(rune => !Inventory.IsWorn(type, rune.RuneState!.RuneId));

        bool IsWorn(InventoryItem item) => worn.Contains(((Equipment)item.ItemBase!).ItemId);
    }

    public bool HasNotification() => BattleTypes.Any(HasBetterFor);

    private static bool IsWorn(BattleType type, int runeId) =>
        States.Instance.CurrentRuneSlotStates[type].GetRuneSlot().Any(slot => slot.RuneId == runeId);

    private static RuneListSheet.Row? RowOf(InventoryItem rune) =>
        TableSheets.Instance.RuneListSheet.TryGetValue(rune.RuneState!.RuneId, out var row) ? row : null;

    private void UpdateNotifications()
    {
        Mark(EquipmentButton, InventoryTabType.Equipment, GetUsableBestEquipments());
        Mark(CostumeButton, InventoryTabType.Costume, GetUsableBestCostumes());
        Mark(RuneButton, InventoryTabType.Rune, GetBestRunes(_battleType));
    }

    private void Mark(MarkedTab tab, InventoryTabType type, IReadOnlyList<InventoryItem> best)
    {
        foreach (var item in _items[type])
        {
            item.HasNotification.Value = !item.Equipped.Value && best.Contains(item);
        }

        tab.HasNotification = _items[type].Exists(item => item.HasNotification.Value);
    }
}
