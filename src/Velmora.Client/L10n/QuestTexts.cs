namespace Velmora.L10n;

using Velmora.Model.Quest;

/// <summary>What is asked, in the language of the player.</summary>
public static class QuestTexts
{
    public static string GetContent(this Quest quest) => quest.GetTitle();

    public static string GetTitle(this Quest quest) => L10nManager.Localize(quest switch
    {
        CollectQuest or CombinationQuest or ItemEnhancementQuest or CombinationEquipmentQuest => "QUEST_TITLE_CRAFT",
        ItemGradeQuest or ItemTypeCollectQuest or MonsterQuest or WorldQuest => "QUEST_TITLE_ADVENTURE",
        GoldQuest or TradeQuest => "QUEST_TITLE_TRADE",
        GeneralQuest { Event: QuestEventType.Create or QuestEventType.Level or QuestEventType.Die or QuestEventType.Complete } => "QUEST_TITLE_ADVENTURE",
        GeneralQuest => "QUEST_TITLE_CRAFT",
        _ => throw new NotSupportedException($"Given quest[{quest}] doesn't support {nameof(GetTitle)}() method."),
    });
}
