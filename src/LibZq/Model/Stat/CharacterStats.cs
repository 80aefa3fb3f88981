/*
 * Computes a fighter's stats as a chain of recalculations. Setters such as SetEquipments or
 * AddBuff store modifiers for their layer, then call that layer's Update method. Each Update
 * method from UpdateBaseStats to UpdateConditionStats rebuilds its layer and calls the next, until
 * UpdateTotalStats sums all eight into _statMap. With updateImmediate false only the modifiers
 * change, and the caller must later run the Update method of the lowest layer touched. Reads such
 * as GetAdditionalStat work on the last computed totals.
 */
namespace Velmora.Model.Stat;

using Velmora.Helper;
using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.TableData;
using static Velmora.Model.Stat.StatModifier.OperationType;

/// <summary>
/// The stats of a fighter: the sum of eight layers, each made of modifiers that look only at the layers below it. A change
/// enters at its own layer, and everything above is made again.
/// </summary>
public class CharacterStats : Stats, IBaseAndAdditionalStats
{
    /// <summary>
    /// Null for a world boss, whose base stats come ready from its wave data and aren't derived
    /// from the level.
    /// </summary>
    private readonly CharacterSheet.Row? _row;

    private readonly Stats _baseStats = new();
    private readonly Stats _equipmentStats = new();
    private readonly Stats _consumableStats = new();
    private readonly Stats _runeStats = new();
    private readonly Stats _costumeStats = new();
    private readonly Stats _collectionStats = new();
    private readonly Stats _buffStats = new();
    private readonly Stats _conditionStats = new();

    private readonly List<StatModifier> _initialStatModifiers = [];
    private readonly List<StatModifier> _equipmentStatModifiers = [];
    private readonly List<StatModifier> _consumableStatModifiers = [];
    private readonly List<StatModifier> _runeStatModifiers = [];
    private readonly List<StatModifier> _costumeStatModifiers = [];
    private readonly List<StatModifier> _collectionStatModifiers = [];
    /// <summary>
    /// Keyed by buff group: a new buff replaces the one of its group instead of adding to it.
    /// </summary>
    private readonly Dictionary<int, StatModifier> _buffStatModifiers = [];
    private readonly List<StatModifier> _conditionStatModifiers = [];

    public CharacterStats(CharacterSheet.Row row, int level, IReadOnlyList<StatModifier>? initialStatModifiers = null)
    {
        ArgumentNullException.ThrowIfNull(row);
        _row = row;
        // Has to come before SetStats, since the chain started there applies these modifiers to
        // the base layer.
        _initialStatModifiers.AddRange(initialStatModifiers ?? []);
        SetStats(level);
    }

    public CharacterStats(WorldBossCharacterSheet.WaveStatData stat)
    {
        // Filled before SetStats, because without a row UpdateBaseStats leaves these values in
        // place and passes them upward.
        _baseStats.Set(stat.ToStats());
        SetStats(stat.Level);
    }

    /// <summary>
    /// The copy has layers of its own but shares the modifiers behind them, and it knows nothing of collections: its total
    /// is right until something is changed.
    /// </summary>
    public CharacterStats(CharacterStats value) : base(value)
    {
        _row = value._row;
        Level = value.Level;
        IsArenaCharacter = value.IsArenaCharacter;

        _baseStats = value._baseStats.Clone();
        _equipmentStats = value._equipmentStats.Clone();
        _consumableStats = value._consumableStats.Clone();
        _runeStats = value._runeStats.Clone();
        _costumeStats = value._costumeStats.Clone();
        _buffStats = value._buffStats.Clone();
        _conditionStats = value._conditionStats.Clone();

        // Taken by reference: modifiers added or cleared through one object enter the other's next
        // recalculation as well.
        _equipmentStatModifiers = value._equipmentStatModifiers;
        _consumableStatModifiers = value._consumableStatModifiers;
        _runeStatModifiers = value._runeStatModifiers;
        _costumeStatModifiers = value._costumeStatModifiers;
        _buffStatModifiers = value._buffStatModifiers;
        _conditionStatModifiers = value._conditionStatModifiers;
    }

    /// <summary>
    /// Setting this directly recomputes nothing, and a later SetStats with the same level returns
    /// early.
    /// </summary>
    public int Level { get; set; }

    public bool IsArenaCharacter { get; set; }

    public long HpIncreasingModifier { get; set; } = 2;

    /// <summary>The total without buffs and conditions.</summary>
    public StatMap StatWithoutBuffs { get; } = new();

    public IStats BaseStats => _baseStats;

    public IStats EquipmentStats => _equipmentStats;

    public IStats ConsumableStats => _consumableStats;

    public IStats RuneStats => _runeStats;

    public IStats CostumeStats => _costumeStats;

    public IStats CollectionStats => _collectionStats;

    public IStats BuffStats => _buffStats;

    public IStats ConditionStats => _conditionStats;

    /// <summary>From the lowest to the highest.</summary>
    private Stats[] Layers => field ??=
    [
        _baseStats, _equipmentStats, _consumableStats, _runeStats, _costumeStats, _collectionStats, _buffStats, _conditionStats,
    ];

    public CharacterStats SetStats(int level, bool updateImmediate = true)
    {
        if (level == Level)
        {
            return this;
        }

        Level = level;
        return Changed(UpdateBaseStats, updateImmediate);
    }

    /// <summary>
    /// Null takes all equipment off. Set effects depend on the whole array of worn pieces, and
    /// their modifiers go into the same layer as those of the items, so they build on the base
    /// stats and not on the items' own bonuses.
    /// </summary>
    public CharacterStats SetEquipments(IEnumerable<Equipment>? equipments, EquipmentItemSetEffectSheet sheet, bool updateImmediate = true)
    {
        _equipmentStatModifiers.Clear();
        if (equipments?.ToArray() is { } worn)
        {
            _equipmentStatModifiers.AddRange(worn.SelectMany(ModifiersOf));
            _equipmentStatModifiers.AddRange(sheet.GetSetEffectRows(worn).SelectMany(row => row.StatModifiers.Values));
        }

        return Changed(UpdateEquipmentStats, updateImmediate);
    }

    public CharacterStats SetConsumables(IEnumerable<Consumable>? consumables, bool updateImmediate = true) =>
        Replace(_consumableStatModifiers, consumables?.SelectMany(ModifiersOf), UpdateConsumableStats, updateImmediate);

    public CharacterStats SetRunes(IEnumerable<StatModifier>? value, bool updateImmediate = true) =>
        Replace(_runeStatModifiers, value, UpdateRuneStats, updateImmediate);

    public void AddRune(IEnumerable<StatModifier> statModifiers)
    {
        _runeStatModifiers.AddRange(statModifiers);
        UpdateRuneStats();
    }

    /// <summary>The bonus counts in hundred-thousandths.</summary>
    public void AddRuneStat(RuneOptionSheet.Row.RuneOptionInfo optionInfo, int runeLevelBonus) => AddRune(optionInfo.Stats.Select(option =>
        new StatModifier(
            option.Stat.StatType,
            option.OperationType,
            (long)(option.Stat.BaseValue * (runeLevelBonus + 100000m) / 100000m))));

    public void SetCostumes(IEnumerable<Costume> costumes, CostumeStatSheet costumeStatSheet) => SetCostumeStat(costumes, costumeStatSheet);

    public void SetCostumeStat(IEnumerable<Costume> costumes, CostumeStatSheet costumeStatSheet) => SetCostume(
        costumes.SelectMany(costume => ModifiersOf(costume.Id, costumeStatSheet)));

    public void SetCostume(IEnumerable<StatModifier> statModifiers)
    {
        _costumeStatModifiers.Clear();
        AddCostume(statModifiers);
    }

    public void AddCostume(IEnumerable<StatModifier> statModifiers)
    {
        _costumeStatModifiers.AddRange(statModifiers);
        UpdateCostumeStats();
    }

    /// <summary>
    /// Percentages are merged here, before they are stored, while buffs keep theirs apart until
    /// UpdateBuffStats so that a single group can be removed.
    /// </summary>
    public CharacterStats SetCollections(IEnumerable<StatModifier> statModifiers, bool updateImmediate = true) =>
        Replace(_collectionStatModifiers, MergePercentages(statModifiers), UpdateCollectionStats, updateImmediate);

    public CharacterStats SetBuffs(IEnumerable<StatBuff> value, BuffLimitSheet? buffLimitSheet, bool updateImmediate = true)
    {
        _buffStatModifiers.Clear();
        foreach (var buff in value)
        {
            // With no update in between, each buff is held against the same total, the last one
            // computed, which can still contain the former buffs. Of two buffs with the same group
            // the later stays.
            AddBuff(buff, buffLimitSheet, updateImmediate: false);
        }

        return Changed(UpdateBuffStats, updateImmediate);
    }

    public void AddBuff(StatBuff buff, BuffLimitSheet? buffLimitSheet, bool updateImmediate = true)
    {
        _buffStatModifiers[buff.RowData.GroupId] = GetBuffModifier(buff, buffLimitSheet);
        Changed(UpdateBuffStats, updateImmediate);
    }

    /// <summary>
    /// Removes by group, so any buff of the same group takes the stored one away; if the group is
    /// absent nothing is recomputed.
    /// </summary>
    public void RemoveBuff(StatBuff buff, bool updateImmediate = true)
    {
        if (_buffStatModifiers.Remove(buff.RowData.GroupId))
        {
            Changed(UpdateBuffStats, updateImmediate);
        }
    }

    /// <summary>The buff's own modifier, or the limit of its group where that changes the present total less.</summary>
    public StatModifier GetBuffModifier(StatBuff buff, BuffLimitSheet? buffLimitSheet)
    {
        var modifier = buff.GetModifier();
        if (buffLimitSheet is null || !buffLimitSheet.TryGetValue(buff.RowData.GroupId, out var row))
        {
            return modifier;
        }

        var limit = row.GetModifier(modifier.StatType);
        decimal reference = GetStatAsLong(modifier.StatType);
        var buffValue = modifier.GetModifiedValue(reference);
        var limitValue = (long)limit.GetModifiedValue(reference);
        // With a present total of 1000, a buff of +50% gives 500 and a limit of +30% gives 300, so
        // the limit is taken. For a debuff the values are -500 and -300, and the limit is taken
        // because it is the greater, that is the milder, one.
        return (buff.IsDebuff() ? limitValue > buffValue : limitValue < buffValue) ? limit : modifier;
    }

    public CharacterStats SetConditions(IEnumerable<StatModifier>? statModifiers, bool updateImmediate = true) =>
        Replace(_conditionStatModifiers, statModifiers, UpdateConditionStats, updateImmediate);

    public CharacterStats ClearConditions(bool updateImmediate = true) => SetConditions(null, updateImmediate);

    /// <summary>What combat power is measured on; sets of equipment do not count there.</summary>
    public void ConfigureStats(
        IEnumerable<Equipment> equipments,
        IEnumerable<Costume> costumes,
        IEnumerable<RuneOptionSheet.Row.RuneOptionInfo> runeOptions,
        CostumeStatSheet costumeStatSheet,
        IEnumerable<StatModifier> collectionStatModifiers,
        int runeLevelBonus)
    {
        SetEquipments(equipments, new EquipmentItemSetEffectSheet());
        SetCostumeStat(costumes, costumeStatSheet);
        foreach (var option in runeOptions)
        {
            // A bonus of 5000 turns a rune value of 200 into 210, as 200 * 105000 / 100000; a
            // fraction would be cut off. Runes add to those already set, while the other calls
            // here replace theirs.
            AddRuneStat(option, runeLevelBonus);
        }

        SetCollections(collectionStatModifiers);
    }

    /// <summary>
    /// Multiplies the HP already in _statMap, so each call multiplies again; UpdateTotalStats
    /// rebuilds the map first. With 1000 HP, 200 of it from buffs, and a factor of 2, the total
    /// becomes 2000 and the value without buffs 2000 - 400 = 1600.
    /// </summary>
    public void IncreaseHpForArena()
    {
        var hp = CalculateModifiedBaseHp(_statMap[StatType.HP]);
        _statMap[StatType.HP].SetBaseValue(hp);
        StatWithoutBuffs[StatType.HP].SetBaseValue(CalculateModifiedHpWithoutBuffs(hp));
    }

    public long CalculateModifiedBaseHp(DecimalStat originalHp) => Math.Max(0, HpIncreasingModifier * originalHp.TotalValueAsLong);

    public long CalculateModifiedHpWithoutBuffs(long modifiedHp) => Math.Max(0, modifiedHp - (_buffStats.HP * HpIncreasingModifier));

    public long GetBaseStat(StatType statType) => _baseStats.GetStatAsLong(statType);

    /// <summary>
    /// A difference to the total, so it covers the layers above the base, the lower limits and the
    /// arena increase, and can be negative.
    /// </summary>
    public long GetAdditionalStat(StatType statType) => GetStatAsLong(statType) - GetBaseStat(statType);

    public IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false) => _baseStats.GetStats(ignoreZero);

    /// <summary>
    /// Zeros are filtered here by the additional part: a stat with base 10 and nothing on top is
    /// dropped, though the inner query's own filter would keep it.
    /// </summary>
    public IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero = false) =>
        from stat in GetBaseAndAdditionalStats()
        where !ignoreZero || stat.AdditionalValue != 0
        select (stat.StatType, stat.AdditionalValue);

    /// <summary>
    /// Reads the map with zeros included, as a base of 10 and an addition of -10 total 0 yet must
    /// be reported.
    /// </summary>
    public IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false) =>
        from stat in _statMap.GetDecimalStats(ignoreZero: false)
        let values = (stat.StatType, BaseValue: GetBaseStat(stat.StatType), AdditionalValue: GetAdditionalStat(stat.StatType))
        where !ignoreZero || values.BaseValue != 0 || values.AdditionalValue != 0
        select values;

    public override CharacterStats Clone() => new(this);

    /// <summary>
    /// Where there is a row, the base layer is refilled from it before being modified, so initial
    /// modifiers don't pile up over repeated calls.
    /// </summary>
    public void UpdateBaseStats()
    {
        if (_row is not null)
        {
            _baseStats.Set(_row.ToStats(Level));
        }

        _baseStats.Modify(_initialStatModifiers);
        UpdateEquipmentStats();
    }

    public void UpdateEquipmentStats()
    {
        _equipmentStats.Set(_equipmentStatModifiers, Below(_equipmentStats));
        UpdateConsumableStats();
    }

    public void UpdateConsumableStats()
    {
        _consumableStats.Set(_consumableStatModifiers, Below(_consumableStats));
        UpdateRuneStats();
    }

    public void UpdateRuneStats()
    {
        _runeStats.Set(_runeStatModifiers, Below(_runeStats));
        UpdateCostumeStats();
    }

    public void UpdateCostumeStats()
    {
        _costumeStats.Set(_costumeStatModifiers, Below(_costumeStats));
        UpdateCollectionStats();
    }

    public void UpdateCollectionStats()
    {
        _collectionStats.Set(_collectionStatModifiers, Below(_collectionStats));
        // Sums the six layers under the buffs. Later buff or condition changes don't pass through
        // here, so this map keeps its values, apart from the HP of arena characters.
        Set(StatWithoutBuffs, Below(_buffStats));
        foreach (var stat in StatWithoutBuffs.GetDecimalStats(ignoreZero: false))
        {
            stat.SetBaseValue(Math.Max(0, stat.BaseValue));
        }

        UpdateBuffStats();
    }

    public void UpdateBuffStats()
    {
        // Merged on each run because the dictionary keeps one modifier per group: at 99 ATK two
        // buffs of 5% give 9 together, where 4.95 cut off twice would give 8.
        _buffStats.Set(MergePercentages(_buffStatModifiers.Values), Below(_buffStats));
        UpdateConditionStats();
    }

    public void UpdateConditionStats()
    {
        _conditionStats.Set(_conditionStatModifiers, Below(_conditionStats));
        UpdateTotalStats();
    }

    public void UpdateTotalStats()
    {
        Set(_statMap, Layers);
        foreach (var stat in _statMap.GetDecimalStats(ignoreZero: false))
        {
            // Negative sums are raised: ATK 50 with -80 on top becomes 0, and SPD in the same
            // state becomes 1. The layers themselves keep their values.
            stat.SetBaseValue(Math.Max(stat.StatType is StatType.HIT or StatType.SPD ? 1 : 0, stat.BaseValue));
        }

        if (IsArenaCharacter)
        {
            IncreaseHpForArena();
        }
    }

    /// <summary>
    /// A costume can have several rows, each giving one modifier; a costume without rows gives
    /// none.
    /// </summary>
    internal static IEnumerable<StatModifier> ModifiersOf(int costumeId, CostumeStatSheet costumeStatSheet) =>
        from row in costumeStatSheet.OrderedList!
        where row.CostumeId == costumeId
        select new StatModifier(row.StatType, Add, NumberConversionHelper.SafeDecimalToInt32(row.Stat));

    private static IEnumerable<StatModifier> ModifiersOf(ItemUsable item) =>
        item.StatsMap.GetStats(ignoreZero: true).Select(stat => new StatModifier(stat.StatType, Add, stat.Value));

    /// <summary>One percentage for each stat, so that its result is cut off once.</summary>
    private static List<StatModifier> MergePercentages(IEnumerable<StatModifier> statModifiers)
    {
        // Flat modifiers keep their order and go first, and percentages follow in the order in
        // which their stats first appeared: ATK +5%, HP +10, ATK +3% becomes HP +10, ATK +8%.
        var result = new List<StatModifier>();
        var percentages = new OrderedDictionary<StatType, long>();
        foreach (var modifier in statModifiers)
        {
            switch (modifier.Operation)
            {
                case Add:
                    result.Add(modifier);
                    break;
                case Percentage:
                    percentages[modifier.StatType] = percentages.GetValueOrDefault(modifier.StatType) + modifier.Value;
                    break;
                default:
                    throw new ArgumentOutOfRangeException();
            }
        }

        result.AddRange(percentages.Select(percentage => new StatModifier(percentage.Key, Percentage, percentage.Value)));
        return result;
    }

    /// <summary>
    /// Takes the position in Layers as the rank: the base layer gets an empty span, runes the three
    /// beneath them. Layers is built on first use, after a copy has put its clones in the fields,
    /// and holds references, so a layer has to be refilled in place, not replaced.
    /// </summary>
    private ReadOnlySpan<Stats> Below(Stats layer) => Layers.AsSpan(0, Array.IndexOf(Layers, layer));

    private CharacterStats Replace(
        List<StatModifier> modifiers, IEnumerable<StatModifier>? with, System.Action update, bool updateImmediate)
    {
        // Copied before the clearing, since the sequence may be lazy and read from the very list
        // being cleared. Null empties the layer.
        StatModifier[] copy = [.. with ?? []];
        modifiers.Clear();
        modifiers.AddRange(copy);
        return Changed(update, updateImmediate);
    }

    private CharacterStats Changed(System.Action update, bool updateImmediate)
    {
        // Skipping the update leaves layers and totals at their old values until an Update method
        // at or below this layer runs.
        if (updateImmediate)
        {
            update();
        }

        return this;
    }
}
