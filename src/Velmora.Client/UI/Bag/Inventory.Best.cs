namespace Velmora.UI;

using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>What would make the hero stronger.</summary>
public sealed partial class Inventory
{
    /// <summary>Before this stage nobody fights in the arena or against the world boss.</summary>
    private const int StageOfContests = 15;

    /// <summary>Those for which the hero is dressed at home. For the tower he is dressed at its gate.</summary>
    private static readonly BattleType[] BattleTypes = [BattleType.Adventure, BattleType.Arena, BattleType.Raid];

    /// <summary>The strongest for each open place; of equals, what he wears.</summary>
    public IReadOnlyList<InventoryItem> GetUsableBestEquipments()
    {
        if (States.Instance is not { CurrentAvatarState: { } avatar, GameConfigState: { } config })
        {
            return [];
        }

        var slots = UnlockHelper.GetAvailableEquipmentSlots(avatar.level, config).ToDictionary(slot => slot.Type, slot => slot.Count);
        return
        [
            .. _items[InventoryTabType.Equipment]
                .Where(item => (_elementalTypes.Count == 0 || _elementalTypes.Contains(item.ItemBase!.ElementalType)) && !item.LevelLimited.Value)
                .GroupBy(item => item.ItemBase!.ItemSubType)
                .SelectMany(kind => kind.OrderByDescending(item => item.Power).ThenByDescending(item => item.Equipped.Value).Take(slots.GetValueOrDefault(kind.Key))),
        ];
    }

    /// <summary>Costumes that only change the looks do not count.</summary>
    public IReadOnlyList<InventoryItem> GetUsableBestCostumes() =>
    [
        .. _items[InventoryTabType.Costume]
            .Where(item => item.ItemBase!.ItemSubType is ItemSubType.FullCostume or ItemSubType.Title && !item.LevelLimited.Value)
            .GroupBy(item => item.ItemBase!.ItemSubType).OrderBy(kind => kind.Key)
            .SelectMany(kind => kind.Where(item => item.Power == kind.Max(other => other.Power))),
    ];

    /// <summary>One for strength, one for a skill.</summary>
    public IReadOnlyList<InventoryItem> GetBestRunes(BattleType battleType) =>
    [
        .. _items[InventoryTabType.Rune]
            .Where(item => RowOf(item) is { } row && battleType.IsEquippableRune((RuneUsePlace)row.UsePlace))
            .GroupBy(item => (RuneType)RowOf(item)!.RuneType).OrderBy(kind => kind.Key)
            .Select(kind => kind.MaxBy(item => item.Power)!),
    ];

    public IReadOnlyList<Guid> GetBestEquipments() => [.. GetUsableBestEquipments().Select(item => ((Equipment)item.ItemBase!).ItemId)];

    /// <summary>The first of them, chosen as by a press.</summary>
    public InventoryItem? GetBestEquipmentInventoryItem()
    {
        var best = GetUsableBestEquipments().FirstOrDefault();
        if (best is not null)
        {
            Click(best);
        }

        return best;
    }

    /// <summary>Whether something better than what he wears lies in the bag, for any kind of fight that he knows.</summary>
    public bool HasNotification()
    {
        var states = States.Instance;
        var isNew = states.CurrentAvatarState?.worldInformation.IsStageCleared(StageOfContests) is not true;
        var best = GetBestEquipments();
        return BattleTypes.Where(type => !(isNew && type is BattleType.Arena or BattleType.Raid)).Any(type =>
            best.Except(states.CurrentItemSlotStates[type].Equipments).Any()
            || GetBestRunes(type).Any(rune => states.CurrentRuneSlotStates[type].GetRuneSlot().All(slot => slot.RuneId != rune.RuneState!.RuneId)));
    }

    private static RuneListSheet.Row? RowOf(InventoryItem rune) => TableSheets.Instance.RuneListSheet.TryGetValue(rune.RuneState!.RuneId, out var row) ? row : null;

    private void UpdateNotifications()
    {
        Mark(equipmentButton, InventoryTabType.Equipment, GetUsableBestEquipments());
        Mark(costumeButton, InventoryTabType.Costume, GetUsableBestCostumes());
        Mark(runeButton, InventoryTabType.Rune, GetBestRunes(_battleType));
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
