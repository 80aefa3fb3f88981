namespace Velmora.Module;

using Libzarn.Action.State;
using Velmora.TableData;

/// <summary>The sets of tables that actions load together.</summary>
public static partial class LegacyModule
{
    private static readonly Type[] ItemSheets =
        [typeof(ConsumableItemSheet), typeof(CostumeItemSheet), typeof(EquipmentItemSheet), typeof(MaterialItemSheet)];

    private static readonly Type[] QuestSheets =
    [
        typeof(WorldQuestSheet), typeof(CollectQuestSheet), typeof(CombinationQuestSheet), typeof(TradeQuestSheet),
        typeof(MonsterQuestSheet), typeof(ItemEnhancementQuestSheet), typeof(GeneralQuestSheet), typeof(ItemGradeQuestSheet),
        typeof(ItemTypeCollectQuestSheet), typeof(GoldQuestSheet), typeof(CombinationEquipmentQuestSheet),
    ];

    private static readonly Type[] SheetsOfAvatar =
    [
        typeof(WorldSheet), typeof(QuestRewardSheet), typeof(QuestItemRewardSheet), typeof(EquipmentItemRecipeSheet),
        typeof(EquipmentItemSubRecipeSheet),
    ];

    private static readonly Type[] CoreOfFights =
    [
        typeof(MaterialItemSheet), typeof(SkillSheet), typeof(SkillBuffSheet), typeof(StatBuffSheet), typeof(SkillActionBuffSheet),
        typeof(ActionBuffSheet), typeof(CharacterSheet), typeof(CharacterLevelSheet), typeof(EquipmentItemSetEffectSheet),
    ];

    private static readonly Type[] ItemRequirementSheets =
    [
        typeof(ItemRequirementSheet), typeof(EquipmentItemRecipeSheet), typeof(EquipmentItemSubRecipeSheetV2),
        typeof(EquipmentItemOptionSheet),
    ];

    /// <summary>
    /// Loads the wanted sets and tables. Fights need more runes' tables than their sets hold: the action names them in
    /// <paramref name="sheetTypes"/>.
    /// </summary>
    public static Sheets GetSheets(
        this IWorldState world,
        bool containAvatarSheets = false,
        bool containItemSheet = false,
        bool containQuestSheet = false,
        bool containSimulatorSheets = false,
        bool containStageSimulatorSheets = false,
        bool containRankingSimulatorSheets = false,
        bool containArenaSimulatorSheets = false,
        bool containValidateItemRequirementSheets = false,
        bool containRaidSimulatorSheets = false,
        IEnumerable<Type>? sheetTypes = null) => world.GetUnion(sheetTypes, SheetsOf(
            containAvatarSheets, containItemSheet, containQuestSheet, containSimulatorSheets, containStageSimulatorSheets,
            containRankingSimulatorSheets, containArenaSimulatorSheets, containValidateItemRequirementSheets, containRaidSimulatorSheets));

    /// <summary>The sets of the time before runes.</summary>
    public static Sheets GetSheetsV1(
        this IWorldState world,
        bool containAvatarSheets = false,
        bool containItemSheet = false,
        bool containQuestSheet = false,
        bool containSimulatorSheets = false,
        bool containStageSimulatorSheets = false,
        bool containRankingSimulatorSheets = false,
        bool containArenaSimulatorSheets = false,
        bool containValidateItemRequirementSheets = false,
        bool containRaidSimulatorSheets = false,
        IEnumerable<Type>? sheetTypes = null) => world.GetUnion(sheetTypes, SheetsOf(
            containAvatarSheets, containItemSheet, containQuestSheet, containSimulatorSheets, containStageSimulatorSheets,
            containRankingSimulatorSheets, containArenaSimulatorSheets, containValidateItemRequirementSheets, containRaidSimulatorSheets)
            .Where(type => type != typeof(RuneOptionSheet)));

    /// <summary>The sets of the time when one table held all buffs.</summary>
    public static Sheets GetSheetsV100291(
        this IWorldState world,
        bool containAvatarSheets = false,
        bool containItemSheet = false,
        bool containQuestSheet = false,
        bool containSimulatorSheets = false,
        bool containStageSimulatorSheets = false,
        bool containRankingSimulatorSheets = false,
        bool containArenaSimulatorSheets = false,
        bool containValidateItemRequirementSheets = false,
        IEnumerable<Type>? sheetTypes = null) => world.GetUnion(sheetTypes, SheetsOf(
            containAvatarSheets, containItemSheet, containQuestSheet, containSimulatorSheets, containStageSimulatorSheets,
            containRankingSimulatorSheets, containArenaSimulatorSheets, containValidateItemRequirementSheets, raid: false)
            .Where(type => type != typeof(RuneOptionSheet) && type != typeof(SkillActionBuffSheet) && type != typeof(ActionBuffSheet))
            .Select(type => type == typeof(StatBuffSheet) ? typeof(BuffSheet) : type));

    public static ItemSheet GetItemSheet(this IWorldState world) => world.GetSheets(ItemSheets).GetItemSheet();

    public static QuestSheet GetQuestSheet(this IWorldState world) => world.GetSheets(QuestSheets).GetQuestSheet();

    public static AvatarSheets GetAvatarSheets(this IWorldState world) =>
        world.GetSheets([.. SheetsOfAvatar, .. QuestSheets]).GetAvatarSheets();

    public static StageSimulatorSheets GetStageSimulatorSheets(this IWorldState world) =>
        world.GetFightSheets(runes: true, typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet)).GetStageSimulatorSheets();

    public static StageSimulatorSheetsV1 GetStageSimulatorSheetsV1(this IWorldState world) =>
        world.GetFightSheets(runes: false, typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet)).GetStageSimulatorSheetsV1();

    public static RankingSimulatorSheets GetRankingSimulatorSheets(this IWorldState world) =>
        world.GetFightSheets(runes: true, typeof(WeeklyArenaRewardSheet)).GetRankingSimulatorSheets();

    public static RankingSimulatorSheetsV1 GetRankingSimulatorSheetsV1(this IWorldState world) =>
        world.GetFightSheets(runes: false, typeof(WeeklyArenaRewardSheet)).GetRankingSimulatorSheetsV1();

    private static Sheets GetUnion(this IWorldState world, IEnumerable<Type>? own, IEnumerable<Type> sets) =>
        world.GetSheets([.. (own ?? []).Union(sets)]);

    private static Sheets GetFightSheets(this IWorldState world, bool runes, params Type[] own) =>
        world.GetSheets(
        [
            .. CoreOfFights,
            .. own,
            .. runes ? [typeof(RuneOptionSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet)] : Type.EmptyTypes,
        ]);

    private static IEnumerable<Type> SheetsOf(
        bool avatar, bool item, bool quest, bool simulator, bool stage, bool ranking, bool arena, bool requirement, bool raid)
    {
        (bool Wanted, Type[] Types)[] sets =
        [
            (avatar, SheetsOfAvatar),
            (item, ItemSheets),
            (avatar || quest, QuestSheets),
            (simulator, [.. CoreOfFights, typeof(RuneOptionSheet)]),
            (stage, [.. CoreOfFights, typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet), typeof(RuneOptionSheet)]),
            (ranking, [.. CoreOfFights, typeof(WeeklyArenaRewardSheet), typeof(RuneOptionSheet)]),
            (arena, [.. CoreOfFights, typeof(WeeklyArenaRewardSheet), typeof(CostumeStatSheet), typeof(RuneOptionSheet)]),
            (requirement, ItemRequirementSheets),
            (raid,
            [
                .. CoreOfFights, typeof(WorldBossCharacterSheet), typeof(EnemySkillSheet), typeof(WorldBossBattleRewardSheet),
                typeof(RuneWeightSheet), typeof(RuneSheet), typeof(RuneOptionSheet),
            ]),
        ];
        return sets.Where(set => set.Wanted).SelectMany(set => set.Types);
    }
}
