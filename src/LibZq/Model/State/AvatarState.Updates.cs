namespace Velmora.Model.State;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.TableData;

/// <summary>How battles, crafts, rewards and mails change a character and advance its quests.</summary>
public partial class AvatarState
{
    public void Customize(int hair, int lens, int ear, int tail) => (this.hair, this.lens, this.ear, this.tail) = (hair, lens, ear, tail);

    public int GetArmorId() =>
        inventory.Equipments.OfType<Armor>().FirstOrDefault(armor => armor.equipped)?.Id ?? GameConfig.DefaultAvatarArmorId;

    /// <summary>A full costume shows even when it is not worn.</summary>
    public int GetPortraitId() =>
        inventory.Costumes.FirstOrDefault(costume => costume.ItemSubType is ItemSubType.FullCostume)?.Id ?? GetArmorId();

    /// <summary>The items of these ids that are there and of the wanted kind, in the order of the ids.</summary>
    public List<T> GetNonFungibleItems<T>(List<Guid> itemIds) =>
        [.. itemIds.Select(id => inventory.TryGetNonFungibleItem(id, out var entry) ? entry.item : null).OfType<T>()];

    public void Update(IStageSimulator stageSimulator)
    {
        var player = stageSimulator.Player;
        Take(player);
        worldInformation = player.worldInformation!;
        Add(monsterMap, player.monsterMap);
        Add(eventMap, player.eventMap);
        if (stageSimulator.Log.IsClear)
        {
            stageMap.Add(stageSimulator.StageId, 1);
        }

        Add(itemMap, stageSimulator.ItemMap);
        UpdateStageQuest(stageSimulator.Reward);
    }

    public void Apply(Player player, long index)
    {
        Take(player);
        updatedAt = index;
    }

    public void UpdateStageQuest(IEnumerable<ItemBase> items)
    {
        questList.UpdateStageQuest(stageMap);
        questList.UpdateMonsterQuest(monsterMap);
        questList.UpdateCollectQuest(itemMap);
        questList.UpdateItemTypeCollectQuest(items);
        UpdateGeneralQuest([QuestEventType.Level, QuestEventType.Die]);
        UpdateCompletedQuest();
    }

    public void UpdateGeneralQuest(IEnumerable<QuestEventType> types) => eventMap = questList.UpdateGeneralQuest(types, eventMap);

    public void UpdateCompletedQuest() => eventMap = questList.UpdateCompletedQuest(eventMap);

    public void UpdateFromAddItem(ItemUsable itemUsable, bool canceled)
    {
        Obtain(itemUsable, 1);
        if (!canceled)
        {
            questList.UpdateCollectQuest(itemMap);
            questList.UpdateItemGradeQuest(itemUsable);
            questList.UpdateItemTypeCollectQuest([itemUsable]);
        }

        UpdateCompletedQuest();
    }

    public void UpdateFromAddItem(ItemBase itemUsable, int count, bool canceled)
    {
        Obtain(itemUsable, count);
        if (!canceled)
        {
            questList.UpdateCollectQuest(itemMap);
            questList.UpdateItemTypeCollectQuest([itemUsable]);
        }

        UpdateCompletedQuest();
    }

    public void UpdateFromAddCostume(Costume costume) => Obtain(costume, 1);

    public void UpdateFromCombination(ItemUsable itemUsable)
    {
        questList.UpdateCombinationQuest(itemUsable);
        Happened(itemUsable.ItemType is ItemType.Equipment ? QuestEventType.Equipment : QuestEventType.Consumable);
        UpdateFromAddItem(itemUsable, false);
    }

    public void UpdateFromItemEnhancement(Equipment equipment)
    {
        questList.UpdateItemEnhancementQuest(equipment);
        Happened(QuestEventType.Enhancement);
        UpdateFromAddItem(equipment, false);
    }

    public void UpdateFromRapidCombination(CombinationConsumable5.ResultModel result, long requiredIndex) =>
        FinishEarly(result.id, result, requiredIndex);

    public void UpdateFromRapidCombinationV2(RapidCombination5.ResultModel result, long requiredIndex) =>
        FinishEarly(result.id, result, requiredIndex);

    public void UpdateFromQuestReward(Quest quest, MaterialItemSheet materialItemSheet)
    {
        List<Material> items = [];
        foreach (var (itemId, count) in quest.Reward.ItemMap.OrderBy(reward => reward.ItemId))
        {
            var item = ItemFactory.CreateMaterial(materialItemSheet[itemId]);
            Obtain(item, count);
            items.Add(item);
        }

        quest.IsPaidInAction = true;
        questList.UpdateCollectQuest(itemMap);
        questList.UpdateItemTypeCollectQuest(items);
        UpdateCompletedQuest();
    }

    /// <summary>Pays the complete quests, but not those that only this payment completes.</summary>
    public void UpdateQuestRewards(MaterialItemSheet materialItemSheet)
    {
        var quests = questList.Where(quest => quest is { Complete: true, IsPaidInAction: false }).ToList();
        quests.ForEach(quest => UpdateFromQuestReward(quest, materialItemSheet));
        questList.completedQuestIds = quests.ConvertAll(quest => quest.Id);
    }

    public void Update(Mail mail)
    {
        mailBox.Add(mail);
        mailBox.CleanUp();
    }

    public void Update2(Mail mail) => mailBox.Add(mail);

    public void Update3(Mail mail)
    {
        mailBox.Add(mail);
        mailBox.CleanUpV1();
    }

    public void UpdateTemp(Mail mail, long currentBlockIndex)
    {
        mailBox.Add(mail);
        mailBox.CleanUpTemp(currentBlockIndex);
    }

    private static void Add(CollectionMap counts, CollectionMap more)
    {
        foreach (var pair in more)
        {
            counts.Add(pair);
        }
    }

    private void Take(Player player) =>
        (characterId, level, exp, inventory) = (player.RowData!.Id, player.Level, player.Exp.Current, player.Inventory);

    private void Obtain(ItemBase item, int count)
    {
        var (id, added) = inventory.AddItem(item, count);
        itemMap.Add(id, added);
    }

    private void Happened(QuestEventType type)
    {
        eventMap.Add((int)type, 1);
        UpdateGeneralQuest([type]);
        UpdateCompletedQuest();
    }

    private void FinishEarly(Guid mailId, AttachmentActionResult result, long requiredIndex)
    {
        mailBox.First(mail => mail.id == mailId).requiredBlockIndex = requiredIndex;
        inventory.Items.Select(entry => entry.item).OfType<ItemUsable>()
            .First(item => item.ItemId == result.itemUsable!.ItemId)
            .Update(requiredIndex);
    }
}
