namespace Velmora.Model.Stat;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>All eleven stats, always there. The entries are live: whoever changes one changes the map.</summary>
public class StatMap : IStats, IBaseAndAdditionalStats, IState
{
    public const int SerializationVersion = 1;
    public const int StatMapFieldCount = 2;

    private static readonly string[] FieldNames = ["version", "stats"];

    /// <summary>HP to Thorn, each at its number less one.</summary>
    private readonly DecimalStat[] _statMap;

    /// <summary>Kinds that a stored list may name beside the eleven.</summary>
    private readonly List<DecimalStat> _others = [];

    public StatMap()
    {
        _statMap = new DecimalStat[(int)StatType.Thorn];
        for (var i = 0; i < _statMap.Length; i++)
        {
            _statMap[i] = new DecimalStat((StatType)(i + 1));
        }
    }

    public StatMap(StatMap statMap)
    {
        _statMap = Array.ConvertAll(statMap._statMap, stat => stat.Clone());
        _others.AddRange(statMap._others.Select(stat => stat.Clone()));
    }

    public StatMap(IValue serialized) : this()
    {
        switch (serialized)
        {
            case Dictionary dictionary:
                foreach (var (key, value) in dictionary)
                {
                    this[StatTypeExtension.Deserialize((Binary)key)].Deserialize((Dictionary)value);
                }

                break;
            case List list:
                SerializedForm.CheckLength(list, StatMapFieldCount, nameof(StatMap), FieldNames);
                SerializedForm.CheckVersion(list, SerializationVersion);
                foreach (var value in (List)list[1])
                {
                    Store(new DecimalStat(value));
                }

                break;
            default:
                throw SerializedForm.Unsupported(serialized);
        }
    }

    private IEnumerable<DecimalStat> Entries => _others.Count == 0 ? _statMap : _others.Concat(_statMap).OrderBy(stat => stat.StatType);

    public DecimalStat this[StatType statType] => Find(statType) ?? throw Missing(statType);

    public decimal GetStat(StatType statType) => this[statType].TotalValue;

    public long GetStatAsLong(StatType statType) => this[statType].TotalValueAsLong;

    public long GetBaseStat(StatType statType) => this[statType].BaseValueAsLong;

    public long GetAdditionalStat(StatType statType) => this[statType].AdditionalValueAsLong;

    public IEnumerable<(StatType StatType, long Value)> GetStats(bool ignoreZero = false) =>
        GetDecimalStats(ignoreZero).Select(stat => (stat.StatType, stat.TotalValueAsLong));

    public IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false) =>
        Entries.Where(stat => !ignoreZero || stat.HasBaseValue).Select(stat => (stat.StatType, stat.BaseValueAsLong));

    public IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero = false) =>
        Entries.Where(stat => !ignoreZero || stat.HasAdditionalValue).Select(stat => (stat.StatType, stat.AdditionalValueAsLong));

    public IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false) =>
        GetDecimalStats(ignoreZero).Select(stat => (stat.StatType, stat.BaseValueAsLong, stat.AdditionalValueAsLong));

    public IEnumerable<DecimalStat> GetDecimalStats(bool ignoreZero) =>
        Entries.Where(stat => !ignoreZero || stat.HasTotalValueAsLong);

    public void Reset()
    {
        foreach (var stat in Entries)
        {
            stat.Reset();
        }
    }

    public IValue Serialize() => new List(
        new Integer(SerializationVersion),
        new List(GetDecimalStats(ignoreZero: true).Select(stat => stat.Serialize())));

    public IReadOnlyList<string> GetFieldNames() => FieldNames;

    private static KeyNotFoundException Missing(StatType statType) => new($"StatType {statType} is missing in statMap.");

    private DecimalStat? Find(StatType statType) =>
        IsKnown(statType) ? _statMap[(int)statType - 1] : _others.Find(stat => stat.StatType == statType);

    private static bool IsKnown(StatType statType) => statType is >= StatType.HP and <= StatType.Thorn;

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
