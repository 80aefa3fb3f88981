namespace Velmora.Model.Quest;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Craft items of a kind.</summary>
public class CombinationQuest : Quest
{
    private Kept<int> _itemType;
    private Kept<int> _itemSubType;

    public CombinationQuest(CombinationQuestSheet.Row data, QuestReward reward) : base(data, reward) =>
        (_itemType, _itemSubType) = (new((int)data.ItemType), new((int)data.ItemSubType));

    public CombinationQuest(IValue serialized) : base(serialized)
    {
        _itemType = Kept<int>.From<Integer>(Field(serialized, 7, "itemType"));
        _itemSubType = Kept<int>.From<Integer>(Field(serialized, 8, "itemSubType"));
    }

    public ItemType ItemType => (ItemType)_itemType.Read(ToNumber);

    public ItemSubType ItemSubType => (ItemSubType)_itemSubType.Read(ToNumber);

    public override QuestType QuestType => QuestType.Craft;

    public override string TypeId => "combinationQuest";

    protected override IReadOnlyList<string> Keys => ["itemType", "itemSubType"];

    public void Update(List<ItemBase> items)
    {
        if (!Complete)
        {
            Advance(items.Count(item => item.ItemType == ItemType && item.ItemSubType == ItemSubType));
        }
    }

    protected override void Write(ICollection<IValue> fields, bool asList)
    {
        fields.Add(_itemType.Write(ToForm));
        fields.Add(_itemSubType.Write(ToForm));
    }
}

/// <summary>Craft one recipe. Its ids are texts in the one form and integers in the other, and each reader takes both.</summary>
public class CombinationEquipmentQuest : Quest
{
    private Kept<int> _recipeId;
    private Kept<int> _stageId;

    public CombinationEquipmentQuest(CombinationEquipmentQuestSheet.Row data, QuestReward reward, int stageId) : base(data, reward) =>
        (_recipeId, _stageId) = (new(data.RecipeId), new(stageId));

    public CombinationEquipmentQuest(IValue serialized) : base(serialized)
    {
        _recipeId = Kept<int>.From(Field(serialized, 7, "recipe_id"));
        _stageId = Kept<int>.From(Field(serialized, 8, "stage_id"));
        if (_recipeId.Form is Text || _stageId.Form is Text)
        {
            Renew();
        }
    }

    public int RecipeId => _recipeId.Read(ToId);

    /// <summary>The stage that opens the recipe.</summary>
    public int StageId => _stageId.Read(ToId);

    public override QuestType QuestType => QuestType.Craft;

    public override string TypeId => "combinationEquipmentQuest";

    protected override IReadOnlyList<string> Keys => ["recipe_id", "stage_id"];

    public void Update(int recipeId)
    {
        if (!Complete)
        {
            Advance(recipeId == RecipeId ? 1 : 0);
        }
    }

    protected override void Write(ICollection<IValue> fields, bool asList)
    {
        Func<int, IValue> writer = asList ? ToForm : StateExtensions.Serialize;
        fields.Add(_recipeId.Write(writer));
        fields.Add(_stageId.Write(writer));
    }

    private static int ToId(IValue form) => form switch
    {
        Integer number => number,
        Text text => text.ToInteger(),
        _ => throw new ArgumentOutOfRangeException(nameof(form), form.Kind, null),
    };
}

/// <summary>Bring <see cref="Count"/> items of a grade to the level that is the goal.</summary>
public class ItemEnhancementQuest : Quest
{
    private Kept<int> _grade;
    private Kept<int> _count;

    public ItemEnhancementQuest(ItemEnhancementQuestSheet.Row data, QuestReward reward) : base(data, reward) =>
        (_grade, _count) = (new(data.Grade), new(data.Count));

    public ItemEnhancementQuest(IValue serialized) : base(serialized)
    {
        _grade = Kept<int>.From<Integer>(Field(serialized, 7, "grade"));
        _count = Kept<int>.From<Integer>(Field(serialized, 8, "count"));
    }

    public int Grade => _grade.Read(ToNumber);

    public int Count => _count.Read(ToNumber);

    public override QuestType QuestType => QuestType.Craft;

    public override string TypeId => "itemEnhancementQuest";

    protected override int Target => Count;

    protected override IReadOnlyList<string> Keys => ["grade", "count"];

    public override void Check() => Complete = Complete || Current == Count;

    public void Update(Equipment equipment) => Advance(equipment.Level == Goal ? 1 : 0);

    protected override void Write(ICollection<IValue> fields, bool asList)
    {
        fields.Add(_grade.Write(ToForm));
        fields.Add(_count.Write(ToForm));
    }
}
