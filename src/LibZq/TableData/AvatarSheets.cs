namespace Velmora.TableData;

/// <summary>What a new character is made from.</summary>
public record AvatarSheets(
    WorldSheet WorldSheet,
    QuestSheet QuestSheet,
    QuestRewardSheet QuestRewardSheet,
    QuestItemRewardSheet QuestItemRewardSheet,
    EquipmentItemRecipeSheet EquipmentItemRecipeSheet,
    EquipmentItemSubRecipeSheet EquipmentItemSubRecipeSheet);
