namespace Velmora.UI;

using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;
using Record = Velmora.Model.Item.Inventory;

/// <summary>What would make the hero stronger.</summary>
public sealed partial class Inventory
{
    /// <summary>The fights for which the hero is dressed in his own window; for the tower, its start window does it.</summary>
    private static readonly BattleType[] BattleTypes = [BattleType.Adventure, BattleType.Arena, BattleType.Raid];

    /// <summary>What the hero would wear if he exchanged all for which the bag holds something better.</summary>
    public IReadOnlyList<InventoryItem> GetUsableBestEquipments() => FindBest(
        _items[InventoryTabType.Equipment].Where(item => !item.DimObjectEnabled.Value
            && (_elementalTypes.Count == 0 || _elementalTypes.Contains(item.ItemBase!.ElementalType))),
        item => item.Equipped.Value);

    private static IReadOnlyList<InventoryItem> FindBest(IEnumerable<InventoryItem> pieces, Func<InventoryItem, bool> isWorn)
    {
        if (States.Instance is not { CurrentAvatarState: { } avatar, GameConfigState: { } config })
        {
            return [];
        }

        var slots = UnlockHelper.GetAvailableEquipmentSlots(avatar.Level, config).ToDictionary(slot => slot.Type, slot => slot.Count);
        return
        [
            .. pieces.Where(item => !item.LevelLimited.Value)
                .GroupBy(item => item.ItemBase!.ItemSubType)
                .SelectMany(kind => FindBest([.. kind.OrderByDescending(item => item.Power)], isWorn, slots.GetValueOrDefault(kind.Key))),
        ];
    }

    /// <summary>Free places take the strongest things; then the weakest worn one gives way, as long as there is a better one.</summary>
    /// <param name="kind">From the strongest to the weakest.</param>
    private static IEnumerable<InventoryItem> FindBest(List<InventoryItem> kind, Func<InventoryItem, bool> isWorn, int places)
    {
        HashSet<InventoryItem> best = [.. kind.OrderByDescending(isWorn).Take(places)];
        while (best.MinBy(item => item.Power) is { } weakest
            && kind.Find(item => !best.Contains(item) && IsBetter(item, weakest)) is { } better)
        {
            best.Remove(weakest);
            best.Add(better);
        }

        return kind.Where(best.Contains);
    }

    private static bool IsBetter(InventoryItem item, InventoryItem worn) => item.ItemBase is Equipment piece
        ? piece.IsBetterThan((Equipment)worn.ItemBase!)
        : IsBetterRune(item, worn);

    /// <summary>
    /// A skill owes more to the grade of its rune than to the level. The hero's power, which also counts his album and the levels of all
    /// runes, may not fall.
    /// </summary>
    private static bool IsBetterRune(InventoryItem rune, InventoryItem worn)
    {
        var (row, other) = (RowOf(rune)!, RowOf(worn)!);
        return rune.Power > worn.Power && ((RuneType)row.RuneType is RuneType.Stat || row.Grade >= other.Grade)
            && PowerWith(rune.RuneState!) >= PowerWith(worn.RuneState!);
    }

    /// <summary>The power of the hero in one rune and nothing else.</summary>
    private static long PowerWith(RuneState rune)
    {
        var states = States.Instance;
        return new Outfit(states.CurrentAvatarState!, [], [], [rune], states.AllRuneState ?? new(), states.CollectionState).GetPower();
    }

    /// <summary>Costumes that only change the looks do not count.</summary>
    public IReadOnlyList<InventoryItem> GetUsableBestCostumes() => FindBestCostumes(_items[InventoryTabType.Costume]);

    private static IReadOnlyList<InventoryItem> FindBestCostumes(IEnumerable<InventoryItem> costumes) =>
    [
        .. costumes
            .Where(item => item.ItemBase!.ItemSubType is ItemSubType.FullCostume or ItemSubType.Title
                && item is { LevelLimited.Value: false, DimObjectEnabled.Value: false, Power: > 0 })
            .GroupBy(item => item.ItemBase!.ItemSubType).OrderBy(kind => kind.Key)
            .Select(kind => kind.OrderByDescending(item => item.Power).ThenByDescending(item => item.Equipped.Value).First()),
    ];

    /// <summary>What the hero would wear of each kind if he exchanged all runes for which he has better ones.</summary>
    public IReadOnlyList<InventoryItem> GetBestRunes(BattleType battleType) =>
        FindBestRunes(battleType, _items[InventoryTabType.Rune].Where(item => !item.DimObjectEnabled.Value));

    /// <summary>
    /// A free place takes the skill with which the hero has the most power. The other runes count by their own: critical damage adds far
    /// more to his than it wins fights.
    /// </summary>
    private static IReadOnlyList<InventoryItem> FindBestRunes(BattleType battleType, IEnumerable<InventoryItem> runes)
    {
        var places = States.Instance.CurrentRuneSlotStates[battleType].GetRuneSlot().Where(slot => !slot.IsLock)
            .ToLookup(slot => slot.RuneType);
        var worn = States.Instance.GetRunes(battleType).ToHashSet();
        return
        [
            .. runes.Where(item => RowOf(item) is { } row && battleType.IsEquippableRune((RuneUsePlace)row.UsePlace))
                .GroupBy(item => (RuneType)RowOf(item)!.RuneType).OrderBy(kind => kind.Key)
                .SelectMany(kind => FindBest(
                    [.. kind.OrderByDescending(item => kind.Key is RuneType.Skill ? PowerWith(item.RuneState!) : item.Power)],
                    item => worn.Contains(item.RuneState!.RuneId), places[kind.Key].Count())),
        ];
    }

    /// <summary>Presses the first of the best pieces; null when there is none.</summary>
    public InventoryItem? GetBestEquipmentInventoryItem()
    {
        var best = GetUsableBestEquipments().FirstOrDefault();
        if (best is not null)
        {
            Click(best);
        }

        return best;
    }

    public IReadOnlyList<Guid> GetBestEquipments() => [.. GetUsableBestEquipments().Select(item => ((Equipment)item.ItemBase!).ItemId)];

    /// <summary>
    /// Whether the bag holds something better than what the hero wears in such fights; false while they are closed to him.
    /// </summary>
    public bool HasBetterFor(BattleType type) => HasBetterFor(type, _items[InventoryTabType.Equipment], _items[InventoryTabType.Rune]);

    public bool HasNotification() => BattleTypes.Any(HasBetterFor);

    /// <summary>Asks the same of a bag that lies in no window.</summary>
    public static bool HasNotification(Record? bag)
    {
        var held = (bag?.Items ?? []).Where(entry => !entry.Locked).Select(entry => entry.ItemBase).ToArray();
        InventoryItem[] pieces =
        [
            .. held.OfType<Equipment>().Where(item => item.RequiredBlockIndex <= Game.Instance.Agent.BlockIndex).Select(Model),
        ];
        var runes = FindRunes();
        return BattleTypes.Any(type => HasBetterFor(type, pieces, runes));

        static InventoryItem Model(ItemBase item) => new(item, 1, limited: !item.IsUsableItem(), tradable: false);
    }

    private static bool HasBetterFor(BattleType type, IEnumerable<InventoryItem> pieces, IEnumerable<InventoryItem> runes)
    {
        var stage = type switch
        {
            BattleType.Arena => GameConfig.RequiredStage.Arena,
            BattleType.Raid => GameConfig.RequiredStage.WorldBoss,
            _ => 0,
        };
        if (States.Instance.CurrentAvatarState is not { } hero || (stage > 0 && !hero.WorldInformation.IsStageCleared(stage)))
        {
            return false;
        }

        var worn = States.Instance.GetOutfit(type).ToHashSet();
        var wornRunes = States.Instance.GetRunes(type).ToHashSet();
        return FindBest(pieces, IsWorn).Any(item => !IsWorn(item))
            || FindBestRunes(type, runes).Any(rune => !wornRunes.Contains(rune.RuneState!.RuneId));

        bool IsWorn(InventoryItem item) => worn.Contains(((Equipment)item.ItemBase!).ItemId);
    }

    private static InventoryItem[] FindRunes() =>
        [.. States.Instance.AllRuneState?.Runes.Values.Select(rune => new InventoryItem(rune)) ?? []];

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
