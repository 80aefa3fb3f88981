namespace Velmora.Model.Quest;

using Tagvex.Types;
using Velmora.TableData;

/// <summary>Gather an item: follows the character's count of it.</summary>
public class CollectQuest : Quest
{
    public CollectQuest(CollectQuestSheet.Row data, QuestReward reward) : base(data, reward) => ItemId = data.ItemId;

    public CollectQuest(IValue serialized) : base(serialized) => ItemId = ToNumber(Field(serialized, 7, "itemId"));

    public int ItemId { get; }

    public override QuestType QuestType => QuestType.Obtain;

    public override string TypeId => "collectQuest";

    protected override IReadOnlyList<string> Keys => ["itemId"];

    public void Update(CollectionMap itemMap) => Mirror(itemMap, ItemId);

    protected override void Write(ICollection<IValue> fields, bool asList) => fields.Add(ToForm(ItemId));
}

/// <summary>Defeat a kind of monster.</summary>
public class MonsterQuest : Quest
{
    public MonsterQuest(MonsterQuestSheet.Row data, QuestReward reward) : base(data, reward) => MonsterId = data.MonsterId;

    public MonsterQuest(IValue serialized) : base(serialized) => MonsterId = ToNumber(Field(serialized, 7, "monsterId"));

    public int MonsterId { get; }

    public override QuestType QuestType => QuestType.Adventure;

    public override string TypeId => "monsterQuest";

    protected override IReadOnlyList<string> Keys => ["monsterId"];

    public void Update(CollectionMap monsterMap) => Mirror(monsterMap, MonsterId);

    protected override void Write(ICollection<IValue> fields, bool asList) => fields.Add(ToForm(MonsterId));
}

/// <summary>Let an event happen often enough.</summary>
public class GeneralQuest : Quest
{
    public GeneralQuest(GeneralQuestSheet.Row data, QuestReward reward) : base(data, reward) => Event = data.Event;

    public GeneralQuest(IValue serialized) : base(serialized) => Event = (QuestEventType)ToNumber(Field(serialized, 7, "event"));

    public QuestEventType Event { get; }

    public override QuestType QuestType => Event switch
    {
        QuestEventType.Enhancement or QuestEventType.Equipment or QuestEventType.Consumable => QuestType.Craft,
        QuestEventType.Create or QuestEventType.Level or QuestEventType.Die or QuestEventType.Complete => QuestType.Adventure,
        _ => throw new ArgumentOutOfRangeException(nameof(Event), Event, null),
    };

    public override string TypeId => "generalQuest";

    protected override IReadOnlyList<string> Keys => ["event"];

    public void Update(CollectionMap eventMap) => Mirror(eventMap, (int)Event);

    protected override void Write(ICollection<IValue> fields, bool asList) => fields.Add(ToForm((int)Event));
}

/// <summary>Clear a stage: the goal is its id, and there is nothing to count.</summary>
public class WorldQuest : Quest
{
    public WorldQuest(WorldQuestSheet.Row data, QuestReward reward) : base(data, reward)
    {
    }

    public WorldQuest(IValue serialized) : base(serialized)
    {
    }

    public override QuestType QuestType => QuestType.Adventure;

    public override string TypeId => "worldQuest";

    public override void Check()
    {
    }

    public override string GetProgressText() => string.Empty;

    public void Update(CollectionMap stageMap) => Complete = Complete || stageMap.ContainsKey(Goal);
}
