/*
 * Holds stat amounts as mutable DecimalStat entries, split between an array for HP to Thorn and a
 * list for other kinds. Array entries are made on first need: the indexer makes and keeps one,
 * while the single-stat getters only look and answer 0 for an empty place. The listing methods
 * draw on Entries, which yields both stores in StatType order, and Serialize writes what such a
 * listing gives. Loading takes either a dictionary keyed by stat or a versioned list, and only the
 * list can bring in other kinds.
 */
namespace Velmora.Model.Stat;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>All eleven stats, always there. The entries are live: whoever changes one changes the map.</summary>
public class StatMap : IStats, IBaseAndAdditionalStats, IState
{
    public const int SerializationVersion = 1;
    public const int StatMapFieldCount = 2;

    private static readonly string[] FieldNames = ["version", "stats"];

    /// <summary>HP to Thorn, each at its number less one. One that nobody has asked for is not made yet, and counts as 0.</summary>
    private readonly DecimalStat?[] _statMap = new DecimalStat?[(int)StatType.Thorn];

    /// <summary>Kinds that a stored list may name beside the eleven.</summary>
    private readonly List<DecimalStat> _others = [];

    public StatMap()
    {
    }

    public StatMap(StatMap statMap)
    {
        // Entries are live, so each is cloned; sharing them would let a change to one map show in
        // the other. Empty places stay empty.
        _statMap = Array.ConvertAll(statMap._statMap, stat => stat?.Clone());
        _others.AddRange(statMap._others.Select(stat => stat.Clone()));
    }

    public StatMap(IValue serialized)
    {
        switch (serialized)
        {
            case Dictionary dictionary:
                foreach (var (key, value) in dictionary)
                {
                    // The indexer makes the entry first and Deserialize then fills it. A key
                    // outside HP to Thorn throws KeyNotFoundException, since _others is still
                    // empty here.
                    this[StatTypeExtension.Deserialize((Binary)key)].Deserialize((Dictionary)value);
                }

                break;
            case List list:
                SerializedForm.CheckLength(list, StatMapFieldCount, nameof(StatMap), FieldNames);
                SerializedForm.CheckVersion(list, SerializationVersion);
                foreach (var value in (List)list[1])
                {
                    // Store replaces an earlier entry of the same kind, so the last of two
                    // duplicates wins.
                    Store(new DecimalStat(value));
                }

                break;
            default:
                throw SerializedForm.Unsupported(serialized);
        }
    }

    /// <summary>
    /// Asking here makes a missing entry and keeps it, so callers can change a stat not seen
    /// before. CRI is 4, so it sits at index 3.
    /// </summary>
    public DecimalStat this[StatType statType] => IsKnown(statType) ? Known((int)statType - 1) : FindOther(statType);

    public decimal GetStat(StatType statType) => Find(statType)?.TotalValue ?? 0;

    public long GetStatAsLong(StatType statType) => Find(statType)?.TotalValueAsLong ?? 0;

    public long GetBaseStat(StatType statType) => Find(statType)?.BaseValueAsLong ?? 0;

    public long GetAdditionalStat(StatType statType) => Find(statType)?.AdditionalValueAsLong ?? 0;

    public IEnumerable<(StatType StatType, long Value)> GetStats(bool ignoreZero = false) =>
        GetDecimalStats(ignoreZero).Select(stat => (stat.StatType, stat.TotalValueAsLong));

    public IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false) =>
        Entries(ignoreZero).Where(stat => !ignoreZero || stat.HasBaseValue).Select(stat => (stat.StatType, stat.BaseValueAsLong));

    public IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero = false) =>
        Entries(ignoreZero)
            .Where(stat => !ignoreZero || stat.HasAdditionalValue)
            .Select(stat => (stat.StatType, stat.AdditionalValueAsLong));

    public IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false) =>
        GetDecimalStats(ignoreZero).Select(stat => (stat.StatType, stat.BaseValueAsLong, stat.AdditionalValueAsLong));

    public IEnumerable<DecimalStat> GetDecimalStats(bool ignoreZero) =>
        Entries(ignoreZero).Where(stat => !ignoreZero || stat.HasTotalValueAsLong);

    public void Reset()
    {
        foreach (var stat in _statMap)
        {
            stat?.Reset();
        }

        _others.ForEach(stat => stat.Reset());
    }

    public IValue Serialize() => new List(
        new Integer(SerializationVersion),
        new List(GetDecimalStats(ignoreZero: true).Select(stat => stat.Serialize())));

    public IReadOnlyList<string> GetFieldNames() => FieldNames;

    private static bool IsKnown(StatType statType) => statType is >= StatType.HP and <= StatType.Thorn;

    private DecimalStat? Find(StatType statType) => IsKnown(statType) ? _statMap[(int)statType - 1] : FindOther(statType);

    /// <summary>
    /// No entry is made for a kind outside the eleven: even GetStat throws for one that was not
    /// stored, NONE included.
    /// </summary>
    private DecimalStat FindOther(StatType statType) => _others.Find(stat => stat.StatType == statType)
        ?? throw new KeyNotFoundException($"StatType {statType} is missing in statMap.");

    private DecimalStat Known(int index) => _statMap[index] ??= new DecimalStat((StatType)(index + 1));

    /// <summary>
    /// With onlyMade false, enumerating fills the empty places of the array through Known. The sort
    /// is needed only when other kinds are present, because the array is already in StatType order;
    /// NONE, as 0, would come before HP.
    /// </summary>
    private IEnumerable<DecimalStat> Entries(bool onlyMade)
    {
        var known = onlyMade ? _statMap.OfType<DecimalStat>() : Enumerable.Range(0, _statMap.Length).Select(Known);
        return _others.Count == 0 ? known : _others.Concat(known).OrderBy(stat => stat.StatType);
    }

    private void Store(DecimalStat stat)
    {
        if (IsKnown(stat.StatType))
        {
            _statMap[(int)stat.StatType - 1] = stat;
            return;
        }

        _others.RemoveAll(other => other.StatType == stat.StatType);
        _others.Add(stat);
    }
}
