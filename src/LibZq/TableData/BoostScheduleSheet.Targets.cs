/*
 * Names the numbers that a boost row can change and describes each one for the people who write
 * the rows. The constants are the texts to pass to FindActive, which compares them exactly, case
 * included, with the target of a row. Infos pairs each constant with its description, and Applied
 * is derived from Infos. Nothing here changes a number: Row.Apply only floors and keeps the result
 * between 0 and the greatest value of the type, so any narrower limit in these texts has to be
 * kept by the rule that calls it.
 */
namespace Velmora.TableData;

public partial class BoostScheduleSheet
{
    /// <summary>What can be boosted. The texts are for operators; the rules read only the names.</summary>
    public static class Targets
    {
        /// <summary>
        /// The sample row adds 1, so a guarantee of 2 becomes 3. Row.Apply does not know the number
        /// of draws, so the limit of draws minus one lies with the caller.
        /// </summary>
        public const string EquipmentSummonGuarantee = "EQUIPMENT_SUMMON_GUARANTEE";
        /// <summary>
        /// Each kind of summon has a target of its own, so a row with * here covers every rune
        /// summon group and no equipment or costume group.
        /// </summary>
        public const string RuneSummonGuarantee = "RUNE_SUMMON_GUARANTEE";
        /// <summary>
        /// ADD also takes a negative value: a guarantee of 1 with ADD -2 comes to -1, which
        /// Row.Apply raises to 0.
        /// </summary>
        public const string CostumeSummonGuarantee = "COSTUME_SUMMON_GUARANTEE";
        /// <summary>
        /// The target id is a grade, and 1~4 includes both ends, so grade 5 keeps its number. With
        /// MUL 0.5, 5 materials become 2.5 and then 2. A single material would become 0 in
        /// Row.Apply, so the minimum of 1 needs a step of its own.
        /// </summary>
        public const string SynthesizeRequiredCount = "SYNTHESIZE_REQUIRED_COUNT";
        /// <summary>
        /// The target id is the level that the try reaches, not the level before it: a try from 50
        /// to 51 lies outside 1~50. With MUL 0.7, a cost of 15 becomes 10.5 and then 10.
        /// </summary>
        public const string SummonRuneEnhancementCrystalCost = "SUMMON_RUNE_ENHANCEMENT_CRYSTAL_COST";
        /// <summary>
        /// Separate from the crystal cost although both belong to the same try, so a discount on
        /// both takes two rows with different ids.
        /// </summary>
        public const string SummonRuneEnhancementRuneStoneCost = "SUMMON_RUNE_ENHANCEMENT_RUNE_STONE_COST";
        /// <summary>
        /// The target id is a boss, so one row can cover several seasons of it. MUL 1.5 turns a
        /// drawn 7 into 10.5 and then 10.
        /// </summary>
        public const string WorldBossBattleReward = "WORLD_BOSS_BATTLE_REWARD";
        /// <summary>
        /// What counts is the block of the grant or claim, not of the fight: with an end_block of
        /// 200, a claim at block 200 gets the plain reward.
        /// </summary>
        public const string WorldBossKillReward = "WORLD_BOSS_KILL_REWARD";
        /// <summary>
        /// Flooring can swallow a small boost: MUL 1.5 on an amount of 1 gives 1.5 and then 1
        /// again.
        /// </summary>
        public const string WorldBossRankReward = "WORLD_BOSS_RANK_REWARD";
        /// <summary>
        /// Matched by floor number, so 1~30 means the floors 1 to 30 whatever ids their rows have
        /// in the floor sheet.
        /// </summary>
        public const string AdventureBossFloorReward = "ADVENTURE_BOSS_FLOOR_REWARD";
        /// <summary>
        /// Takes the same floor numbers as the floor reward but is looked up under its own name, so
        /// boosting both takes two rows.
        /// </summary>
        public const string AdventureBossFirstClearReward = "ADVENTURE_BOSS_FIRST_CLEAR_REWARD";
        /// <summary>
        /// MUL 2 or more is advised because the boost works on each item: 1 item times 1.5 is
        /// floored back to 1, while times 2 it gives 2.
        /// </summary>
        public const string StageItemReward = "STAGE_ITEM_REWARD";
        /// <summary>
        /// Amounts are floored one by one, not as a sum: two draws of 3 with MUL 1.5 give 4 and 4,
        /// so 8 and not 9.
        /// </summary>
        public const string StageFavReward = "STAGE_FAV_REWARD";
        /// <summary>
        /// The target id is the item id of a hammer, so the range in the sample covers the four
        /// consecutive ids from 600301 to 600304.
        /// </summary>
        public const string EnhancementHammerExp = "ENHANCEMENT_HAMMER_EXP";

        /// <summary>
        /// Must stand above Applied, because static initializers run in the order of the text and
        /// Applied reads this list. The texts are plain strings that nothing compares with the
        /// rules, so a changed limit has to be changed here too. The samples have different ids and
        /// can go into one sheet together, but &lt;start&gt; and &lt;end&gt; must first be replaced
        /// by block numbers, as they do not parse.
        /// </summary>
        public static readonly IReadOnlyList<TargetInfo> Infos =
        [
            new(
                EquipmentSummonGuarantee,
                "guaranteed results of the minimum grade in one equipment summon",
                "summon group id",
                "EquipmentSummonSheet",
                "ADD",
                "Floored. One row adjusts the guarantees of the 11-summon and of the 110-summon; at most the number of draws minus one unless the table already has more. A group without a guarantee stays without.",
                "Clients that do not know the boost show the guarantee of the table.",
                "1,EQUIPMENT_SUMMON_GUARANTEE,*,ADD,1,<start>,<end>"),
            new(
                RuneSummonGuarantee,
                "guaranteed results of the minimum grade in one rune summon",
                "summon group id",
                "RuneSummonSheet",
                "ADD",
                "As for equipment summons.",
                "Clients that do not know the boost show the guarantee of the table.",
                "2,RUNE_SUMMON_GUARANTEE,*,ADD,1,<start>,<end>"),
            new(
                CostumeSummonGuarantee,
                "guaranteed results of the minimum grade in one costume summon",
                "summon group id",
                "CostumeSummonSheet",
                "ADD",
                "As for equipment summons.",
                "Clients that do not know the boost show the guarantee of the table.",
                "3,COSTUME_SUMMON_GUARANTEE,*,ADD,1,<start>,<end>"),
            new(
                SynthesizeRequiredCount,
                "materials that one synthesis consumes",
                "grade of the materials, for every kind of item",
                "SynthesizeSheet",
                "MUL below 1 (cheaper) or a negative ADD",
                "Floored, never below 1.",
                "Clients that do not know the boost ask for the full number and refuse to send less.",
                "4,SYNTHESIZE_REQUIRED_COUNT,1~4,MUL,0.5,<start>,<end>"),
            new(
                SummonRuneEnhancementCrystalCost,
                "crystals for one enhancement try of a rune that a summon can give",
                "the level that the try reaches",
                "RuneCostSheet",
                "MUL below 1",
                "Floored, between 1 and the cost of the table: only a discount.",
                "The cost in the main currency cannot be adjusted.",
                "5,SUMMON_RUNE_ENHANCEMENT_CRYSTAL_COST,1~50,MUL,0.7,<start>,<end>"),
            new(
                SummonRuneEnhancementRuneStoneCost,
                "rune stones for the same try",
                "the level that the try reaches",
                "RuneCostSheet",
                "MUL below 1",
                "Floored, between 1 and the cost of the table: only a discount.",
                "The cost in the main currency cannot be adjusted.",
                "6,SUMMON_RUNE_ENHANCEMENT_RUNE_STONE_COST,1~50,MUL,0.7,<start>,<end>"),
            new(
                WorldBossBattleReward,
                "every amount of a raid's reward",
                "boss id, not raid id: every season of the boss in the block range",
                "WorldBossListSheet",
                "MUL above 1",
                "Scaled after the draw, floored, at most 5 times the drawn amount, also for ADD.",
                "Clients that do not know the boost preview the plain reward.",
                "7,WORLD_BOSS_BATTLE_REWARD,*,MUL,1.5,<start>,<end>"),
            new(
                WorldBossKillReward,
                "every amount of each reward for bringing the boss down",
                "boss id",
                "WorldBossListSheet",
                "MUL above 1",
                "Scaled after the draw, floored, at most 5 times the drawn amount. The block of the grant or claim decides.",
                "The contribution reward of a season cannot be adjusted.",
                "8,WORLD_BOSS_KILL_REWARD,*,MUL,1.5,<start>,<end>"),
            new(
                WorldBossRankReward,
                "every amount of each rank reward of a season",
                "boss id",
                "WorldBossListSheet",
                "MUL above 1",
                "Scaled after the draw, floored, at most 5 times the drawn amount. The block of the claim decides.",
                "The contribution reward of a season cannot be adjusted.",
                "9,WORLD_BOSS_RANK_REWARD,*,MUL,1.5,<start>,<end>"),
            new(
                AdventureBossFloorReward,
                "the reward that a floor drops each time it is cleared or swept",
                "floor number, not row id",
                "AdventureBossFloorSheet",
                "MUL above 1",
                "Scaled after the draw, floored, between 1 and 5 times the drawn amount.",
                "Rewards for bounties and exploration shares cannot be adjusted.",
                "10,ADVENTURE_BOSS_FLOOR_REWARD,1~30,MUL,2,<start>,<end>"),
            new(
                AdventureBossFirstClearReward,
                "each reward for clearing a floor the first time",
                "floor number, not row id",
                "AdventureBossFloorFirstRewardSheet",
                "MUL above 1",
                "Floored, between 1 and 5 times the amount of the table.",
                "Clients that do not know the boost show the plain amounts.",
                "11,ADVENTURE_BOSS_FIRST_CLEAR_REWARD,1~30,MUL,2,<start>,<end>"),
            new(
                StageItemReward,
                "materials from clearing and sweeping a stage of the worlds",
                "stage id",
                "StageSheet",
                "MUL 2 or more, or ADD",
                "For each item of a clear, after the draw, floored, at most 10 times the drawn number.",
                "Stages of event dungeons cannot be adjusted.",
                "12,STAGE_ITEM_REWARD,1~300,MUL,2,<start>,<end>"),
            new(
                StageFavReward,
                "crystals and rune stones from clearing a stage",
                "stage id",
                "StageSheet",
                "MUL above 1",
                "Each drawn amount is scaled after the draw and floored.",
                "Stages of event dungeons cannot be adjusted.",
                "13,STAGE_FAV_REWARD,1~300,MUL,1.5,<start>,<end>"),
            new(
                EnhancementHammerExp,
                "experience that one enhancement hammer gives a piece of equipment",
                "item id of the hammer",
                "EnhancementCostSheetV3",
                "MUL above 1",
                "Floored, between the experience of the table and 3 times it: only a raise.",
                "Clients that do not know the boost preview the plain experience.",
                "14,ENHANCEMENT_HAMMER_EXP,600301~600304,MUL,2,<start>,<end>"),
        ];

        /// <summary>
        /// BoostScheduleSheet.ValidateCsv checks the form of the cells, the range of the values,
        /// the order of the blocks and that ids are unique. It cannot tell whether a target is
        /// known to the rules, whether the blocks suit the network or whether a row was left out of
        /// a patch, so those rules depend on the person who sends it.
        /// </summary>
        public static readonly IReadOnlyList<string> RowRules =
        [
            "The columns are id,target,target_id,op,value,start_block,end_block; memo columns beginning with \"_\" may follow.",
            "An id is positive and unique. Of several rows that match, the lowest id counts; rows never add up.",
            "target_id is one id, a range such as 1~50, or * for every id.",
            "MUL takes a value above 0, ADD a whole number, also a negative one; neither goes beyond 2147483647.",
            "A row holds from start_block up to, but not including, end_block. Block numbers differ between networks.",
            "A patch replaces the whole sheet: send every row that shall stay.",
            "Results are rounded down and never fall below 0.",
            "Patch a row only when every node runs rules that know its target.",
        ];

        /// <summary>
        /// Built once from Infos, so a target without an entry there is missing here even if it has
        /// a constant. ValidateCsv does not consult it: a row with an unlisted target can be valid
        /// and simply matches no lookup by a listed name.
        /// </summary>
        public static IReadOnlyCollection<string> Applied { get; } = [.. Infos.Select(info => info.Target)];
    }

    /// <summary>One target in words, with a sample line.</summary>
    public record TargetInfo(
        string Target, string Adjusts, string TargetIdMeaning, string TargetIdSheet, string UsualOp, string ValueRule,
        string Notes, string Example);
}
