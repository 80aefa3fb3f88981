/*
 * Tracks quests that count distinct items, by remembering the ids already seen. A subclass's
 * Update hands an item to Count, which records a new id and lets Quest.Advance raise the count and
 * test the goal. Neither Update tests the item's grade or type, so the caller must pick the
 * matching quests first, as QuestList does.
 */
namespace Velmora.Model.Quest;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Own items of different rows: each row counts once.</summary>
public abstract class DifferentItemsQuest : Quest
{
    protected DifferentItemsQuest(QuestSheet.Row data, QuestReward reward) : base(data, reward) => ItemIds = [];

    /// <summary>
    /// The index is the place of the ids in the list form, which differs by subclass: 8 after the
    /// grade, 7 before the item type. The dictionary form goes by key, and its numbers are read in
    /// another way.
    /// </summary>
    protected DifferentItemsQuest(IValue serialized, int index) : base(serialized) =>
        ItemIds = Field(serialized, index, "itemIds").ToList<int>(serialized is Dictionary ? StateExtensions.ToInteger : ToNumber);

    /// <summary>The rows that were counted, ascending.</summary>
    public List<int> ItemIds { get; }

    public override QuestType QuestType => QuestType.Obtain;

    protected void Count(ItemBase item)
    {
        // Without this return, ids would still be added after completion, while Advance would no
        // longer count them.
        if (Complete)
        {
            return;
        }

        var isNew = !ItemIds.Contains(item.Id);
        if (isNew)
        {
            ItemIds.Add(item.Id);
            ItemIds.Sort();
        }

        // A repeated item advances by 0, which leaves the count alone but still runs Check. A new
        // id changes Current, and that drops the kept list form, so the longer id list gets
        // written.
        Advance(isNew ? 1 : 0);
    }

    protected IValue WriteIds(bool asList) => new List(ItemIds.Order().Select<int, IValue>(asList ? ToForm : StateExtensions.Serialize));
}

/// <summary>Own different items of a grade.</summary>
public class ItemGradeQuest : DifferentItemsQuest
{
    public ItemGradeQuest(ItemGradeQuestSheet.Row data, QuestReward reward) : base(data, reward) => Grade = data.Grade;

    public ItemGradeQuest(IValue serialized) : base(serialized, 8)
    {
        var grade = Field(serialized, 7, "grade");
        Grade = serialized is Dictionary ? grade.ToInteger() : ToNumber(grade);
    }

    public int Grade { get; }

    public override string TypeId => "itemGradeQuest";

    /// <summary>
    /// The order must match Write, because Serialize pairs keys and values by position.
    /// </summary>
    protected override IReadOnlyList<string> Keys => ["grade", "itemIds"];

    public void Update(ItemUsable itemUsable) => Count(itemUsable);

    protected override void Write(ICollection<IValue> fields, bool asList)
    {
        fields.Add(asList ? ToForm(Grade) : Grade.Serialize());
        fields.Add(WriteIds(asList));
    }
}

/// <summary>Own different items of a type.</summary>
public class ItemTypeCollectQuest : DifferentItemsQuest
{
    public ItemTypeCollectQuest(ItemTypeCollectQuestSheet.Row data, QuestReward reward) : base(data, reward) => ItemType = data.ItemType;

    public ItemTypeCollectQuest(IValue serialized) : base(serialized, 7) =>
        ItemType = Field(serialized, 8, "itemType").ToEnum<ItemType>();

    public ItemType ItemType { get; }

    public override string TypeId => "itemTypeCollectQuest";

    protected override IReadOnlyList<string> Keys => ["itemIds", "itemType"];

    public void Update(ItemBase item) => Count(item);

    protected override void Write(ICollection<IValue> fields, bool asList)
    {
        fields.Add(WriteIds(asList));
        fields.Add(ItemType.Serialize());
    }
}
