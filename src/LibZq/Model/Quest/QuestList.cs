/*
 * Holds a character's quests, creates them from the sheets and passes game events on to them. The
 * Update methods go through ForEach, which reaches only open quests of one class, optionally
 * narrowed by a filter; each quest then counts and completes itself. New quests are appended at
 * the end of the private list, and the public enumerator, which both written forms use, puts them
 * in id order. Raising the list version goes through UpdateListV1, which checks its arguments
 * before it changes anything.
 */
namespace Velmora.Model.Quest;

using System.Collections;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;
using static LibZq.SerializeKeys;

/// <summary>The quests of a character. They come, and are written, in the order of their ids.</summary>
public class QuestList : IEnumerable<Quest>, IState, ICloneable
{
    /// <summary>The quests whose rewards the last payment brought.</summary>
    public List<int> CompletedQuestIds = [];

    private readonly List<Quest> _quests = [];

    public QuestList(
        QuestSheet questSheet,
        QuestRewardSheet questRewardSheet,
        QuestItemRewardSheet questItemRewardSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet)
    {
        if (questSheet.Count > 0)
        {
            Append(questSheet, questRewardSheet, questItemRewardSheet, equipmentItemRecipeSheet);
        }
    }

    /// <summary>The first version has keys of its own.</summary>
    public QuestList(Dictionary serialized)
    {
        // SerializeDictionary writes no version for version 1, so a missing key has to be read as
        // 1.
        ListVersion = serialized.GetInteger(ListVersionKey, 1);
        var (questsKey, idsKey) = ListVersion == 1
            ? (LegacyQuestsKey, LegacyCompletedQuestIdsKey)
            : (QuestsKey, CompletedQuestIdsKey);
        _quests = serialized.TryGetValue(questsKey, out var quests) ? quests.ToList(Quest.Deserialize) : [];
        CompletedQuestIds = serialized.TryGetValue(idsKey, out var ids) ? ids.ToList(StateExtensions.ToInteger) : [];
    }

    public QuestList(List serialized)
    {
        // The places are fixed by Serialize: version, quests, completed ids. Change both together,
        // since Clone also depends on them.
        ListVersion = (Integer)serialized[0];
        _quests = serialized[1].ToList(Quest.Deserialize);
        CompletedQuestIds = serialized[2].ToList(id => (int)(Integer)id);
    }

    public int ListVersion { get; private set; } = 1;

    public static QuestReward GetQuestReward(int rewardId, QuestRewardSheet rewardSheet, QuestItemRewardSheet itemRewardSheet)
    {
        // The insertion order becomes the order of QuestReward.ItemMap, and so of the written
        // reward; sorting the reward ids makes it independent of the sheet's order. If two rewards
        // name the same item, the later count replaces the earlier one: reward 1 with 2 of item
        // 500 and reward 3 with 5 of it give 5, not 7.
        var itemMap = new OrderedDictionary<int, int>();
        // An unknown reward id gives an empty reward instead of an exception, and reward ids
        // without an item row are skipped below.
        foreach (var id in rewardSheet.TryGetValue(rewardId, out var reward) ? reward.RewardIds.Order() : Enumerable.Empty<int>())
        {
            if (itemRewardSheet.TryGetValue(id, out var item))
            {
                itemMap[item.ItemId] = item.Count;
            }
        }

        return new QuestReward(itemMap);
    }

    /// <summary>
    /// The class of the row picks the class of the quest. A row of another class gives null, which
    /// Append skips, whereas an equipment quest whose recipe is not in the sheet throws. A new kind
    /// needs an arm here and an entry in the registry of Quest, or it could be created but not read
    /// back.
    /// </summary>
    public static Quest? CreateQuest(QuestSheet.Row row, QuestReward reward, EquipmentItemRecipeSheet equipmentItemRecipeSheet) =>
        row switch
        {
            CollectQuestSheet.Row data => new CollectQuest(data, reward),
            CombinationQuestSheet.Row data => new CombinationQuest(data, reward),
            GeneralQuestSheet.Row data => new GeneralQuest(data, reward),
            ItemEnhancementQuestSheet.Row data => new ItemEnhancementQuest(data, reward),
            ItemGradeQuestSheet.Row data => new ItemGradeQuest(data, reward),
            MonsterQuestSheet.Row data => new MonsterQuest(data, reward),
            TradeQuestSheet.Row data => new TradeQuest(data, reward),
            WorldQuestSheet.Row data => new WorldQuest(data, reward),
            ItemTypeCollectQuestSheet.Row data => new ItemTypeCollectQuest(data, reward),
            GoldQuestSheet.Row data => new GoldQuest(data, reward),
            CombinationEquipmentQuestSheet.Row data => new CombinationEquipmentQuest(
                data,
                reward,
                equipmentItemRecipeSheet.Values.FirstOrDefault(recipe => recipe.Id == data.RecipeId)?.UnlockStage
                    ?? throw new ArgumentException($"Invalid Recipe Id : {data.RecipeId}")),
            _ => null,
        };

    /// <summary>
    /// Sorts only when needed, and into a separate sequence, so _quests keeps its own order. Quests
    /// with equal ids stay in the order in which they were added.
    /// </summary>
    public IEnumerator<Quest> GetEnumerator() =>
        (IsInOrder() ? _quests.AsEnumerable() : _quests.OrderBy(quest => quest.Id)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Copies by writing and reading back, so the copy gets quest objects and an id list of its
    /// own.
    /// </summary>
    public object Clone() => new QuestList((List)Serialize());

    /// <summary>
    /// SerializeList hands back the form that was read for quests that have not changed, so only
    /// changed and new quests are built again.
    /// </summary>
    public IValue Serialize() => new List(
        new Integer(ListVersion),
        new List(this.Select(quest => quest.SerializeList())),
        new List(CompletedQuestIds.Order()));

    public IValue SerializeDictionary()
    {
        var quests = new List(this.Select(quest => quest.Serialize()));
        var ids = new List(CompletedQuestIds.Order().Select(id => id.Serialize()));
        // The keys have to follow the same split by version as the constructor that reads them.
        return ListVersion > 1
            ? Dictionary.Empty.Add(ListVersionKey, ListVersion.Serialize()).Add(QuestsKey, quests).Add(CompletedQuestIdsKey, ids)
            : Dictionary.Empty.Add(LegacyQuestsKey, quests).Add(LegacyCompletedQuestIdsKey, ids);
    }

    /// <summary>Adds the quests of these ids; the caller knows that they are not there yet.</summary>
    public void UpdateList(
        QuestSheet questSheet,
        QuestRewardSheet questRewardSheet,
        QuestItemRewardSheet questItemRewardSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet,
        ICollection<int> newIds) =>
        Append(questSheet, questRewardSheet, questItemRewardSheet, equipmentItemRecipeSheet, newIds.Contains);

    /// <summary>Raises the version and adds the quests that are not there yet.</summary>
    public void UpdateListV1(
        int listVersion,
        QuestSheet questSheet,
        QuestRewardSheet questRewardSheet,
        QuestItemRewardSheet questItemRewardSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet)
    {
        // Versions go up one step at a time: a list at version 3 accepts only 4.
        if (listVersion != ListVersion + 1)
        {
            throw new UpdateListVersionException(ListVersion + 1, listVersion);
        }

        // The sheet must hold more rows than there are quests: with 10 quests it needs at least
        // 11. Only the counts are compared here; which quests are new is decided by id below.
        if (_quests.Count >= questSheet.Count)
        {
            throw new UpdateListQuestsCountException(_quests.Count, questSheet.Count);
        }

        // Set only after both checks, so a refused update leaves the list as it was.
        ListVersion = listVersion;
        // The ids are collected before Append starts to add to _quests, and the set saves a search
        // through the list for every row.
        var ids = _quests.Select(quest => quest.Id).ToHashSet();
        Append(questSheet, questRewardSheet, questItemRewardSheet, equipmentItemRecipeSheet, id => !ids.Contains(id));
    }

    public void UpdateStageQuest(CollectionMap stageMap) => ForEach<WorldQuest>(quest => quest.Update(stageMap));

    public void UpdateMonsterQuest(CollectionMap monsterMap) => ForEach<MonsterQuest>(quest => quest.Update(monsterMap));

    public void UpdateCollectQuest(CollectionMap itemMap) => ForEach<CollectQuest>(quest => quest.Update(itemMap));

    public void UpdateCombinationQuest(ItemUsable itemUsable)
    {
        // CombinationQuest takes a collection, so the single item is wrapped once and shared by
        // the quests.
        List<ItemBase> items = [itemUsable];
        ForEach<CombinationQuest>(quest => quest.Update(items));
    }

    public void UpdateTradeQuest(TradeType type, FungibleAssetValue price)
    {
        // TradeQuest.Check itself adds a trade, so it must be called exactly once for each trade.
        // GoldQuest adds the price instead.
        ForEach<TradeQuest>(quest => quest.Check(), quest => quest.Type == type);
        ForEach<GoldQuest>(quest => quest.Update(price), quest => quest.Type == type);
    }

    public void UpdateItemEnhancementQuest(Equipment equipment) =>
        ForEach<ItemEnhancementQuest>(quest => quest.Update(equipment), quest => quest.Grade == equipment.Grade);

    public void UpdateItemGradeQuest(ItemUsable itemUsable) =>
        ForEach<ItemGradeQuest>(quest => quest.Update(itemUsable), quest => quest.Grade == itemUsable.Grade);

    public void UpdateItemTypeCollectQuest(IEnumerable<ItemBase>? items)
    {
        // The order matters when a quest completes partway. If it lacks one item and 30 and 20
        // arrive, 20 is recorded and completes it, and ForEach then passes over it for 30. Sorting
        // makes the recorded ids independent of the caller's order. Null counts as no items.
        foreach (var item in (items ?? []).OrderBy(item => item.Id))
        {
            ForEach<ItemTypeCollectQuest>(quest => quest.Update(item), quest => quest.ItemType == item.ItemType);
        }
    }

    public void UpdateCombinationEquipmentQuest(int recipeId) =>
        ForEach<CombinationEquipmentQuest>(quest => quest.Update(recipeId));

    public CollectionMap UpdateGeneralQuest(IEnumerable<QuestEventType> types, CollectionMap eventMap)
    {
        // Types are handled in the given order, each with its own pass over the quests. The map
        // comes back as the same object, for the caller to go on with.
        foreach (var type in types)
        {
            ForEach<GeneralQuest>(quest => quest.Update(eventMap), quest => quest.Event == type);
        }

        return eventMap;
    }

    /// <summary>Counts the complete quests as an event of its own.</summary>
    public CollectionMap UpdateCompletedQuest(CollectionMap eventMap)
    {
        // The count is taken before the quests are updated and put into the caller's map. With 9
        // complete quests the map gets 9 under key 4; if that completes a tenth, it shows only at
        // the next call.
        eventMap[(int)QuestEventType.Complete] = _quests.Count(quest => quest.Complete);
        return UpdateGeneralQuest([QuestEventType.Complete], eventMap);
    }

    /// <summary>As it was written, unless a new quest has an id before the last one's.</summary>
    private bool IsInOrder()
    {
        for (var i = 1; i < _quests.Count; i++)
        {
            // Equal ids count as ordered, and a list of none or one never enters the loop.
            if (_quests[i - 1].Id > _quests[i].Id)
            {
                return false;
            }
        }

        return true;
    }

    private void ForEach<T>(Action<T> update, Func<T, bool>? filter = null)
        where T : Quest
    {
        foreach (var quest in _quests)
        {
            // Complete is tested when the quest is reached, not beforehand. A missing filter
            // yields null, which is not false, so the quest passes. The update must not add or
            // remove quests, because the loop runs over _quests itself.
            if (quest is T { Complete: false } open && filter?.Invoke(open) != false)
            {
                update(open);
            }
        }
    }

    private void Append(
        QuestSheet questSheet,
        QuestRewardSheet questRewardSheet,
        QuestItemRewardSheet questItemRewardSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet,
        Func<int, bool>? filter = null)
    {
        foreach (var row in questSheet)
        {
            // Without a filter each row is taken, by the same null comparison as in ForEach.
            if (filter?.Invoke(row.Id) != false)
            {
                var reward = GetQuestReward(row.QuestRewardId, questRewardSheet, questItemRewardSheet);
                if (CreateQuest(row, reward, equipmentItemRecipeSheet) is { } quest)
                {
                    _quests.Add(quest);
                }
            }
        }
    }
}
