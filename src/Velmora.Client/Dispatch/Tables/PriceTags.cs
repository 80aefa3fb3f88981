namespace Velmora.Dispatch.Tables;

using Velmora.Engine;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.UI;

/// <summary>Which windows show the prices of which tables.</summary>
internal static class PriceTags
{
    /// <summary>Each window is listed with those that open from it; a part that stands in several stands for all of them.</summary>
    private static readonly (string[] Tables, Type[] Windows)[] All =
    [
        ([nameof(GameConfigSheet)], [typeof(Widget)]), // it has prices of all kinds
        (
            [nameof(StageSheet), nameof(EventDungeonStageSheet), nameof(EventScheduleSheet), nameof(StakeActionPointCoefficientSheet)],
            [typeof(StageInformation), typeof(StagePreparation), typeof(SweepPopup), typeof(BoosterPopup), typeof(BattleResultPopup)]),
        ([nameof(CrystalStageBuffGachaSheet)], [typeof(StagePreparation), typeof(BuffBonusPopup), typeof(BuffBonusResultPopup)]),
        ([nameof(WorldUnlockSheet)], [typeof(WorldMap)]),
        ([nameof(InfiniteTowerFloorSheet), nameof(InfiniteTowerScheduleSheet)], [typeof(InfiniteTower), typeof(InfiniteTowerPreparation)]),
        ([nameof(ArenaSheet)], [typeof(ArenaBoard), typeof(ArenaTicketPopup)]),
        ([nameof(WorldBossListSheet)], [typeof(WorldBoss), typeof(RaidPreparation)]),
        (
            [nameof(AdventureBossSheet), nameof(AdventureBossFloorSheet), nameof(AdventureBossUnlockFloorCostSheet)],
            [typeof(AdventureBoss), typeof(AdventureBossPreparation)]),
        (
            [
                nameof(EquipmentItemRecipeSheet), nameof(EquipmentItemSubRecipeSheetV2), nameof(ConsumableItemRecipeSheet),
                nameof(EventConsumableItemRecipeSheet), nameof(EventMaterialItemRecipeSheet), nameof(CrystalMaterialCostSheet),
                nameof(CrystalHammerPointSheet),
            ],
            [typeof(Craft), typeof(SuperCraftPopup)]),
        ([nameof(CustomEquipmentCraftRecipeSheet), nameof(CustomEquipmentCraftRelationshipSheet)], [typeof(CustomCraft)]),
        ([nameof(UnlockCombinationSlotCostSheet)], [typeof(CombinationSlotsPopup)]),
        (
            [nameof(PetOptionSheet)],
            [typeof(Craft), typeof(CombinationSlotsPopup), typeof(CombinationSlotPopup), typeof(CombinationSlotAllPopup)]),
        ([nameof(EnhancementCostSheetV3)], [typeof(Enhancement)]),
        ([nameof(CrystalEquipmentGrindingSheet), nameof(CrystalMonsterCollectionMultiplierSheet)], [typeof(GrindModule)]),
        ([nameof(SynthesizeSheet)], [typeof(Synthesis)]),
        ([nameof(EquipmentSummonSheet), nameof(CostumeSummonSheet), nameof(RuneSummonSheet)], [typeof(Summon), typeof(SummonResultPopup)]),
        ([nameof(RuneCostSheet)], [typeof(UI.Rune)]),
        ([nameof(PetCostSheet)], [typeof(PetEnhancementPopup)]),
        ([nameof(CollectionSheet)], [typeof(UI.Collection)]),
    ];

    /// <summary>Whether the player sees prices of this table now.</summary>
    public static bool AreSeen(string table) => All.Any(tag => tag.Tables.Contains(table)
        && Widget.FindWidgets().Where(window => window.IsActive())
            .SelectMany(window => window.SceneObject.GetAllInChildren<Component>())
            .Any(part => tag.Windows.Any(kind => kind.IsInstanceOfType(part))));
}
