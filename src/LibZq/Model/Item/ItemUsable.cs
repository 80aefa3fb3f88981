namespace Velmora.Model.Item;

using LibZq;
using Tagvex.Types;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>An item of its own id, with stats and skills: equipment and food.</summary>
public abstract class ItemUsable : ItemBase, INonFungibleItem
{
    public const int ITEM_USABLE_FIELD_COUNT = 11;

    private static readonly string[] FieldNames = ["itemId", "statsMap", "skills", "buffSkills", "requiredBlockIndex"];

    private Kept<Guid> _itemId;
    private Kept<StatsMap> _statsMap;
    private Kept<List<Skill>> _skills;
    private Kept<List<BuffSkill>> _buffSkills;

    protected ItemUsable(ItemSheet.Row data, Guid id, long requiredBlockIndex) : base(data)
    {
        _itemId = new(id);
        _statsMap = new(new StatsMap());
        _skills = new([]);
        _buffSkills = new([]);
        RequiredBlockIndex = requiredBlockIndex;

        IEnumerable<DecimalStat> stats = data switch
        {
            ConsumableItemSheet.Row consumable => consumable.Stats,
            EquipmentItemSheet.Row equipment => [equipment.Stat],
            _ => [],
        };
        foreach (var stat in stats)
        {
            StatsMap.AddStatValue(stat.StatType, stat.BaseValue);
        }
    }

    protected ItemUsable(IValue serialized) : base(serialized)
    {
        if (serialized is Dictionary dictionary)
        {
            _itemId = dictionary.TryGetValue(SerializeKeys.ItemGuidKey, out var id) ? Kept<Guid>.From((Binary)id) : new(Guid.Empty);
            _statsMap = dictionary.TryGetValue(SerializeKeys.StatsMapKey, out var stats) ? Kept<StatsMap>.From(stats) : new(new StatsMap());
            _skills = dictionary.TryGetValue(SerializeKeys.SkillsKey, out var skills) ? Kept<List<Skill>>.From((List)skills) : new([]);
            _buffSkills = dictionary.TryGetValue(SerializeKeys.BuffSkillsKey, out var buffSkills)
                ? Kept<List<BuffSkill>>.From((List)buffSkills)
                : new([]);
            RequiredBlockIndex = dictionary.GetLong(SerializeKeys.LegacyRequiredBlockIndexKey);
            return;
        }

        var list = (List)serialized;
        CheckLength(list, ITEM_USABLE_FIELD_COUNT);
        _itemId = Kept<Guid>.From((Binary)list[6]);
        _statsMap = Kept<StatsMap>.From(list[7]);
        _skills = Kept<List<Skill>>.From((List)list[8]);
        _buffSkills = Kept<List<BuffSkill>>.From((List)list[9]);
        RequiredBlockIndex = list[10].ToLong();
    }

    public Guid ItemId => _itemId.Read(StateExtensions.ToGuid);

    public Guid NonFungibleId => ItemId;

    public StatsMap StatsMap => _statsMap.Read(ReadStatsMap);

    public List<Skill> Skills => _skills.Read(ReadSkills<Skill>);

    public List<BuffSkill> BuffSkills => _buffSkills.Read(ReadSkills<BuffSkill>);

    public long RequiredBlockIndex
    {
        get;
        set => field = RequiredBlock.Check(value);
    }

    public int GetOptionCount() => StatsMap.GetAdditionalStats(ignoreZero: true).Count() + Skills.Count + BuffSkills.Count;

    public void Update(long blockIndex) => RequiredBlockIndex = blockIndex;

    public override IReadOnlyList<string> GetFieldNames() => [.. base.GetFieldNames(), .. FieldNames];

    public override int GetHashCode() => unchecked(base.GetHashCode() * 397) ^ ItemId.GetHashCode();

    protected override void Write(ICollection<IValue> fields)
    {
        base.Write(fields);
        fields.Add(_itemId.Write(StateExtensions.Serialize));
        fields.Add(_statsMap.Form as List ?? StatsMap.Serialize());
        fields.Add(_skills.Write(WriteSkills));
        fields.Add(_buffSkills.Write(WriteSkills));
        fields.Add(RequiredBlockIndex.Serialize());
    }

    protected override bool Equals(ItemBase other) => base.Equals(other) && ItemId == ((ItemUsable)other).ItemId;

    private static StatsMap ReadStatsMap(IValue serialized)
    {
        var statsMap = new StatsMap();
        statsMap.Deserialize(serialized);
        return statsMap;
    }

    private static List<T> ReadSkills<T>(IValue serialized)
        where T : Skill => serialized.ToList(skill => (T)SkillFactory.Deserialize(skill));

    private static IValue WriteSkills(IEnumerable<Skill> skills) => new List(skills
        .OrderByDescending(skill => skill.Chance)
        .ThenByDescending(skill => skill.Power)
        .Select(skill => skill.Serialize()));
}
