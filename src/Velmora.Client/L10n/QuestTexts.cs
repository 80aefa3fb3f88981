namespace Velmora.L10n;

using Velmora.Extensions;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Quest;

/// <summary>What quests ask for, in the language of the player.</summary>
public static class QuestTexts
{
    public static string GetTitle(this Quest quest) => L10nManager.Localize(quest switch
    {
        CollectQuest or CombinationQuest or ItemEnhancementQuest or CombinationEquipmentQuest => "QUEST_TITLE_CRAFT",
        ItemGradeQuest or ItemTypeCollectQuest or MonsterQuest or WorldQuest => "QUEST_TITLE_ADVENTURE",
        GoldQuest or TradeQuest => "QUEST_TITLE_TRADE",
        GeneralQuest { Event: QuestEventType.Create or QuestEventType.Level or QuestEventType.Die or QuestEventType.Complete } =>
            "QUEST_TITLE_ADVENTURE",
        GeneralQuest => "QUEST_TITLE_CRAFT",
        _ => throw new NotSupportedException($"Given quest[{quest}] doesn't support {nameof(GetTitle)}() method."),
    });

    public static string GetContent(this Quest quest) => quest switch
    {
        CollectQuest collect => L10nManager.Localize("QUEST_COLLECT_CURRENT_INFO_FORMAT", L10nManager.LocalizeItemName(collect.ItemId)),
        CombinationQuest craft =>
            L10nManager.Localize("QUEST_COMBINATION_CURRENT_INFO_FORMAT", craft.ItemSubType.GetLocalizedString(), quest.Goal),
        GeneralQuest general => L10nManager.Localize($"QUEST_GENERAL_{general.Event}_FORMAT", quest.Goal),
        GoldQuest gold => L10nManager.Localize($"QUEST_GOLD_{gold.Type}_FORMAT", quest.Goal),
        ItemEnhancementQuest enhance => L10nManager.Localize(
            "QUEST_ITEM_ENHANCEMENT_FORMAT", LocalizationExtensions.GradeText(enhance.Grade), quest.Goal, enhance.Count),
        ItemGradeQuest grade => L10nManager.Localize("QUEST_ITEM_GRADE_FORMAT", LocalizationExtensions.GradeText(grade.Grade), quest.Goal),
        ItemTypeCollectQuest type => L10nManager.Localize("QUEST_ITEM_TYPE_FORMAT", type.ItemType.GetLocalizedString(), quest.Goal),
        MonsterQuest monster => L10nManager.Localize("QUEST_MONSTER_FORMAT", L10nManager.LocalizeCharacterName(monster.MonsterId)),
        TradeQuest trade => L10nManager.Localize("QUEST_TRADE_CURRENT_INFO_FORMAT", trade.Type.GetLocalizedString(), quest.Goal),
        WorldQuest => StageContent(quest.Goal),
        CombinationEquipmentQuest craft => RecipeContent(craft.RecipeId),
        _ => throw new NotSupportedException($"Given quest[{quest}] doesn't support {nameof(GetContent)}() method."),
    };

    /// <summary>The text for a stage; the first one of a land stands for the whole land.</summary>
    private static string StageContent(int stageId)
    {
        var tables = TableSheets.Instance;
        return tables.WorldSheet.TryGetByStageId(stageId, out var world)
            ? stageId == world.StageBegin
                ? L10nManager.Localize("QUEST_WORLD_FORMAT", world.GetLocalizedName())
                : Text(world.GetLocalizedName(), stageId)
            : tables.EventDungeonSheet.TryGetRowByEventDungeonStageId(stageId, out var dungeon)
                ? Text(dungeon.GetLocalizedName(), stageId.ToEventDungeonStageNumber())
                : string.Empty;

        // No line breaks between "stage" and its number.
        static string Text(string place, int stage) =>
            L10nManager.Localize("QUEST_CLEAR_STAGE_FORMAT", place, stage).Replace($" {stage}", $"\u00A0{stage}");
    }

    /// <summary>An event offers its goods for as long as it lasts: they are no task that could ever be done.</summary>
    private static string RecipeContent(int recipeId)
    {
        var tables = TableSheets.Instance;
        return tables.EquipmentItemRecipeSheet.TryGetValue(recipeId, out var recipe)
            ? L10nManager.Localize(
                "QUEST_COMBINATION_EQUIPMENT_FORMAT", recipe.GetResultEquipmentItemRow().GetLocalizedName(hasColor: false))
            : tables.EventScheduleSheet.ContainsKey(recipeId) ? L10nManager.Localize("UI_EVENT_ITEM")
            : string.Empty;
    }
}
