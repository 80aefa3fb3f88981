/*
 * Decides which table classes are loaded together and hands them to GetSheets. Callers either
 * combine flags, which SheetsOf turns into types, or ask for a ready bundle such as
 * GetAvatarSheets. GetSheets keys its tables by type and throws on a repeated one, so the flag
 * path removes repeats with Union, while the bundles rely on lists that do not overlap. It also
 * throws when a table is not stored, so a type added to a list becomes required wherever that list
 * is used.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Velmora.TableData;

/// <summary>The sets of tables that actions load together.</summary>
public static partial class LegacyModule
{
    private static readonly Type[] ItemSheets =
        [typeof(ConsumableItemSheet), typeof(CostumeItemSheet), typeof(EquipmentItemSheet), typeof(MaterialItemSheet)];

    /// <summary>
    /// Used by GetQuestSheet, by GetAvatarSheets and by the Avatar and Quest flags, so a change
    /// here reaches all of them.
    /// </summary>
    private static readonly Type[] QuestSheets =
    [
        typeof(WorldQuestSheet), typeof(CollectQuestSheet), typeof(CombinationQuestSheet), typeof(TradeQuestSheet),
        typeof(MonsterQuestSheet), typeof(ItemEnhancementQuestSheet), typeof(GeneralQuestSheet), typeof(ItemGradeQuestSheet),
        typeof(ItemTypeCollectQuestSheet), typeof(GoldQuestSheet), typeof(CombinationEquipmentQuestSheet),
    ];

    /// <summary>
    /// Must share no type with QuestSheets, because GetAvatarSheets joins the two without removing
    /// repeats.
    /// </summary>
    private static readonly Type[] SheetsOfAvatar =
    [
        typeof(WorldSheet), typeof(QuestRewardSheet), typeof(QuestItemRewardSheet), typeof(EquipmentItemRecipeSheet),
        typeof(EquipmentItemSubRecipeSheet),
    ];

    /// <summary>
    /// The part common to the fight bundles and the simulator flags. The rune tables are kept out,
    /// so that the V1 bundles can go without them.
    /// </summary>
    private static readonly Type[] CoreOfFights =
    [
        typeof(MaterialItemSheet), typeof(SkillSheet), typeof(SkillBuffSheet), typeof(StatBuffSheet), typeof(SkillActionBuffSheet),
        typeof(ActionBuffSheet), typeof(CharacterSheet), typeof(CharacterLevelSheet), typeof(EquipmentItemSetEffectSheet),
    ];

    /// <summary>
    /// Names the V2 class of the sub-recipes where SheetsOfAvatar names the other one. They are
    /// different types, so loading both sets reads both tables.
    /// </summary>
    private static readonly Type[] ItemRequirementSheets =
    [
        typeof(ItemRequirementSheet), typeof(EquipmentItemRecipeSheet), typeof(EquipmentItemSubRecipeSheetV2),
        typeof(EquipmentItemOptionSheet),
    ];

    /// <summary>Loads the wanted sets and tables.</summary>
    public static Sheets GetSheets(this IWorldState world, SheetSets sets, params IEnumerable<Type> own) =>
        world.GetSheets([.. own.Union(SheetsOf(sets))]);

    /// <summary>The sets of the time before runes.</summary>
    public static Sheets GetSheetsV1(this IWorldState world, SheetSets sets, params IEnumerable<Type> own) =>
        world.GetSheets([.. own.Union(SheetsOf(sets).Where(type => type != typeof(RuneOptionSheet)))]);

    /// <summary>The sets of the time when one table held all buffs.</summary>
    public static Sheets GetSheetsV100291(this IWorldState world, SheetSets sets, params IEnumerable<Type> own) =>
        world.GetSheets([.. own.Union(SheetsOf(sets)
            .Where(type => type != typeof(RuneOptionSheet) && type != typeof(SkillActionBuffSheet) && type != typeof(ActionBuffSheet))
            .Select(type => type == typeof(StatBuffSheet) ? typeof(BuffSheet) : type))]);

    public static ItemSheet GetItemSheet(this IWorldState world) => world.GetSheets(ItemSheets).GetItemSheet();

    public static QuestSheet GetQuestSheet(this IWorldState world) => world.GetSheets(QuestSheets).GetQuestSheet();

    public static AvatarSheets GetAvatarSheets(this IWorldState world) =>
        world.GetSheets([.. SheetsOfAvatar, .. QuestSheets]).GetAvatarSheets();

    public static StageSimulatorSheets GetStageSimulatorSheets(this IWorldState world) =>
        world.GetFightSheets(runes: true, typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet)).GetStageSimulatorSheets();

    /// <summary>
    /// Loads 12 tables, 9 of the core and 3 of its own; the method above adds 3 rune tables and
    /// comes to 15.
    /// </summary>
    public static StageSimulatorSheetsV1 GetStageSimulatorSheetsV1(this IWorldState world) =>
        world.GetFightSheets(runes: false, typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet)).GetStageSimulatorSheetsV1();

    public static RankingSimulatorSheets GetRankingSimulatorSheets(this IWorldState world) =>
        world.GetFightSheets(runes: true, typeof(WeeklyArenaRewardSheet)).GetRankingSimulatorSheets();

    public static RankingSimulatorSheetsV1 GetRankingSimulatorSheetsV1(this IWorldState world) =>
        world.GetFightSheets(runes: false, typeof(WeeklyArenaRewardSheet)).GetRankingSimulatorSheetsV1();

    /// <summary>
    /// Joins the lists as they are: a type in own that the core or the added rune tables already
    /// hold would make GetSheets throw for the repeated key.
    /// </summary>
    private static Sheets GetFightSheets(this IWorldState world, bool runes, params Type[] own) =>
        world.GetSheets(
        [
            .. CoreOfFights,
            .. own,
            .. runes ? [typeof(RuneOptionSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet)] : Type.EmptyTypes,
        ]);

    /// <summary>
    /// May give a type more than once, as Item with Simulator does for MaterialItemSheet. The
    /// callers' Union drops the repeats and puts the caller's own types first.
    /// </summary>
    private static IEnumerable<Type> SheetsOf(SheetSets wanted)
    {
        (SheetSets Sets, Type[] Types)[] sets =
        [
            (SheetSets.Avatar, SheetsOfAvatar),
            (SheetSets.Item, ItemSheets),
            (SheetSets.Avatar | SheetSets.Quest, QuestSheets),
            (SheetSets.Simulator, [.. CoreOfFights, typeof(RuneOptionSheet)]),
            (SheetSets.StageSimulator,
                [.. CoreOfFights, typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet), typeof(RuneOptionSheet)]),
            (SheetSets.RankingSimulator, [.. CoreOfFights, typeof(WeeklyArenaRewardSheet), typeof(RuneOptionSheet)]),
            (SheetSets.ArenaSimulator,
                [.. CoreOfFights, typeof(WeeklyArenaRewardSheet), typeof(CostumeStatSheet), typeof(RuneOptionSheet)]),
            (SheetSets.ItemRequirement, ItemRequirementSheets),
            (SheetSets.RaidSimulator,
            [
                .. CoreOfFights, typeof(WorldBossCharacterSheet), typeof(EnemySkillSheet), typeof(WorldBossBattleRewardSheet),
                typeof(RuneWeightSheet), typeof(RuneSheet), typeof(RuneOptionSheet),
            ]),
        ];
        // One shared bit is enough to pick a row. Avatar alone matches its own row and the one
        // marked Avatar or Quest, which makes 5 and 11 types; Quest alone gives the 11. None
        // matches no row, so just the caller's own types are loaded.
        return sets.Where(set => (set.Sets & wanted) != 0).SelectMany(set => set.Types);
    }
}
