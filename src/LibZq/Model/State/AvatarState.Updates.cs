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
    public void Customize(int hair, int lens, int ear, int tail)
    {
        Hair = hair;
        Lens = lens;
        Ear = ear;
        Tail = tail;
    }

    public int GetArmorId() =>
        Inventory.Equipments.OfType<Armor>().FirstOrDefault(armor => armor.Equipped)?.Id ?? GameConfig.DefaultAvatarArmorId;

    /// <summary>A full costume shows even when it is not worn.</summary>
    public int GetPortraitId() =>
        Inventory.Costumes.FirstOrDefault(costume => costume.ItemSubType is ItemSubType.FullCostume)?.Id ?? GetArmorId();

    /// <summary>The items of these ids that are there and of the wanted kind, in the order of the ids.</summary>
    public List<T> GetNonFungibleItems<T>(List<Guid> itemIds) =>
        [.. itemIds.Select(id => Inventory.TryGetNonFungibleItem(id, out var entry) ? entry.ItemBase : null).OfType<T>()];

    public void Update(IStageSimulator stageSimulator)
    {
        var player = stageSimulator.Player;
        Take(player);
        WorldInformation = player.WorldInformation!;
        MonsterMap.With(player.MonsterMap);
        EventMap.With(player.EventMap);
        if (stageSimulator.Log.IsClear)
        {
            StageMap.Add(stageSimulator.StageId, 1);
        }

        ItemMap.With(stageSimulator.ItemMap);
        UpdateStageQuest(stageSimulator.Reward);
    }

    public void Apply(Player player, long index)
    {
        Take(player);
        UpdatedAt = index;
    }

    public void UpdateStageQuest(IEnumerable<ItemBase> items)
    {
        QuestList.UpdateStageQuest(StageMap);
        QuestList.UpdateMonsterQuest(MonsterMap);
        QuestList.UpdateCollectQuest(ItemMap);
        QuestList.UpdateItemTypeCollectQuest(items);
        UpdateGeneralQuest([QuestEventType.Level, QuestEventType.Die]);
        UpdateCompletedQuest();
    }

    public void UpdateGeneralQuest(IEnumerable<QuestEventType> types) => EventMap = QuestList.UpdateGeneralQuest(types, EventMap);

    public void UpdateCompletedQuest() => EventMap = QuestList.UpdateCompletedQuest(EventMap);

    public void UpdateFromAddItem(ItemUsable itemUsable, bool canceled)
    {
        Obtain(itemUsable, 1);
        if (!canceled)
        {
            QuestList.UpdateCollectQuest(ItemMap);
            QuestList.UpdateItemGradeQuest(itemUsable);
            QuestList.UpdateItemTypeCollectQuest([itemUsable]);
        }

        UpdateCompletedQuest();
    }

    public void UpdateFromAddItem(ItemBase itemUsable, int count, bool canceled)
    {
        Obtain(itemUsable, count);
        if (!canceled)
        {
            QuestList.UpdateCollectQuest(ItemMap);
            QuestList.UpdateItemTypeCollectQuest([itemUsable]);
        }

        UpdateCompletedQuest();
    }

    public void UpdateFromAddCostume(Costume costume) => Obtain(costume, 1);

    public void UpdateFromCombination(ItemUsable itemUsable)
    {
        QuestList.UpdateCombinationQuest(itemUsable);
        Happened(itemUsable.ItemType is ItemType.Equipment ? QuestEventType.Equipment : QuestEventType.Consumable);
        UpdateFromAddItem(itemUsable, false);
    }

    public void UpdateFromItemEnhancement(Equipment equipment)
    {
        QuestList.UpdateItemEnhancementQuest(equipment);
        Happened(QuestEventType.Enhancement);
        UpdateFromAddItem(equipment, false);
    }

    public void UpdateFromRapidCombination(CombinationConsumable5.ResultModel result, long requiredIndex) =>
        FinishEarly(result.Id, result, requiredIndex);

    public void UpdateFromRapidCombinationV2(RapidCombination5.ResultModel result, long requiredIndex) =>
        FinishEarly(result.Id, result, requiredIndex);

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
        QuestList.UpdateCollectQuest(ItemMap);
        QuestList.UpdateItemTypeCollectQuest(items);
        UpdateCompletedQuest();
    }

    /// <summary>Pays the complete quests, but not those that only this payment completes.</summary>
    public void UpdateQuestRewards(MaterialItemSheet materialItemSheet)
    {
        var quests = QuestList.Where(quest => quest is { Complete: true, IsPaidInAction: false }).ToList();
        quests.ForEach(quest => UpdateFromQuestReward(quest, materialItemSheet));
        QuestList.CompletedQuestIds = quests.ConvertAll(quest => quest.Id);
    }

    public void Update(Mail mail)
    {
        MailBox.Add(mail);
        MailBox.CleanUp();
    }

    public void Update2(Mail mail) => MailBox.Add(mail);

    public void Update3(Mail mail)
    {
        MailBox.Add(mail);
        MailBox.CleanUpV1();
    }

    public void UpdateTemp(Mail mail, long currentBlockIndex)
    {
        MailBox.Add(mail);
        MailBox.CleanUpTemp(currentBlockIndex);
    }

    private void Take(Player player)
    {
        CharacterId = player.RowData!.Id;
        Level = player.Level;
        Exp = player.Exp.Current;
        Inventory = player.Inventory;
    }

    private void Obtain(ItemBase item, int count)
    {
        var (id, added) = Inventory.AddItem(item, count);
        ItemMap.Add(id, added);
    }

    private void Happened(QuestEventType type)
    {
        EventMap.Add((int)type, 1);
        UpdateGeneralQuest([type]);
        UpdateCompletedQuest();
    }

    private void FinishEarly(Guid mailId, AttachmentActionResult result, long requiredIndex)
    {
        MailBox.First(mail => mail.Id == mailId).RequiredBlockIndex = requiredIndex;
        Inventory.Items.Select(entry => entry.ItemBase).OfType<ItemUsable>()
            .First(item => item.ItemId == result.ItemUsable!.ItemId)
            .Update(requiredIndex);
    }
}
