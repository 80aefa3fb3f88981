namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Extensions;
using Velmora.Model;
using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>
/// The fights against monsters and bosses, from the draw of their rewards to their end. Whoever knows the state before an action
/// and its random seed fights the same fights again, with everything to show:
/// <code>
/// var tables = TableSheets.Instance;
/// var challenger = Challenger.Again(avatarBefore, itemSlots, runes, runeSlots, collections, tables) with { Foods = action.Foods };
/// var fights = new Fights(tables, new Random(evaluation.RandomSeed), evaluation.BlockIndex, config.ShatterStrikeMaxDamage)
/// {
///     Boosts = boostsOfThatBlock, LogEvents = true,
/// };
/// foreach (var play in fights.Stage(challenger, action.WorldId, action.StageId, action.TotalPlayCount, buffs)) { … play.Log … }
/// </code>
/// </summary>
public sealed partial class Fights(ITables tables, IRandom random, long blockIndex, long shatterStrikeMaxDamage)
{
    /// <summary>Before this block, fights also count kills by the older rule.</summary>
    private const long FirstBlockOfPresentCounts = 5217577;

    private const int TurnLimitOfTower = 150;

    public BoostScheduleSheet? Boosts { get; init; }

    /// <summary>Stands before the failures of a broken table.</summary>
    public string AddressesHex { get; init; } = string.Empty;

    /// <summary>Whether events are written to the log. The fight itself is the same without them.</summary>
    public bool LogEvents { get; init; }

    /// <summary>
    /// Plays a stage several times, each play when it is asked for. It begins with what the plays before left of the character, and
    /// ends with the character's experience, drops, kills and quests. Only the first play has food and buffs.
    /// </summary>
    public IEnumerable<StageSimulator> Stage(Challenger challenger, int worldId, int stageId, int playCount = 1, List<Skill>? buffs = null)
    {
        var avatar = challenger.Avatar;
        var stage = tables.Get<StageSheet>()[stageId];
        for (var i = 0; i < playCount; i++)
        {
            var play = FightStage(
                i == 0 ? challenger : challenger with { Foods = [] },
                worldId,
                stage,
                tables.Get<StageWaveSheet>()[stageId],
                avatar.WorldInformation.IsStageCleared(stageId),
                StageRewardExpHelper.GetExp(avatar.Level, stageId),
                i == 0 ? buffs ?? [] : [],
                BoostOf(BoostScheduleSheet.Targets.StageItemReward, stageId),
                BoostOf(BoostScheduleSheet.Targets.StageFavReward, stageId));
            if (play.Log.IsClear)
            {
                avatar.WorldInformation.ClearStage(worldId, stageId, blockIndex, tables.Get<WorldSheet>(), tables.Get<WorldUnlockSheet>());
            }

            if (blockIndex < FirstBlockOfPresentCounts)
            {
                CountOlderKills(play.Player);
            }

            avatar.Update(play);
            yield return play;
        }
    }

    public StageSimulator EventStage(Challenger challenger, EventScheduleSheet.Row schedule, int dungeonId, int stageId, bool isCleared) =>
        FightStage(
            challenger,
            dungeonId,
            tables.Get<EventDungeonStageSheet>()[stageId],
            tables.Get<EventDungeonStageWaveSheet>()[stageId],
            isCleared,
            schedule.GetStageExp(stageId.ToEventDungeonStageNumber(), 1),
            buffs: []);

    /// <summary>Draws the conditions of the floor first.</summary>
    public InfiniteTowerSimulator TowerFloor(Challenger challenger, int towerId, int floorId, bool isCleared)
    {
        var floor = tables.Get<InfiniteTowerFloorSheet>()[floorId];
        var simulator = new InfiniteTowerSimulator(
            random,
            challenger,
            tables,
            towerId,
            floor,
            isCleared,
            floor.DrawConditions(tables.Get<InfiniteTowerConditionSheet>(), random, AddressesHex),
            TurnLimitOfTower,
            LogEvents);
        simulator.Simulate();
        return simulator;
    }

    public RaidSimulator Raid(Challenger challenger, int bossId)
    {
        var simulator = new RaidSimulator(
            bossId, random, challenger, tables, shatterStrikeMaxDamage, BoostOf(BoostScheduleSheet.Targets.WorldBossBattleReward, bossId));
        simulator.Simulate();
        return simulator;
    }

    private static void CountOlderKills(Player player)
    {
        Move(player.MonsterMapForBeforeV100310, player.MonsterMap);
        Move(player.EventMapForBeforeV100310, player.EventMap);

        static void Move(CollectionMap older, CollectionMap counts)
        {
            foreach (var pair in older)
            {
                counts.Add(pair);
            }

            older.Clear();
        }
    }

    private StageSimulator FightStage(
        Challenger challenger,
        int worldId,
        StageSheet.Row stage,
        StageWaveSheet.Row waves,
        bool isCleared,
        int exp,
        List<Skill> buffs,
        BoostScheduleSheet.Row? itemBoost = null,
        BoostScheduleSheet.Row? favBoost = null)
    {
        var rewards = StageSimulator.GetWaveRewards(random, stage, tables.Get<MaterialItemSheet>(), itemRewardBoost: itemBoost);
        var simulator = new StageSimulator(
            random, challenger, tables, buffs, worldId, stage, waves, isCleared, exp, rewards, LogEvents, shatterStrikeMaxDamage)
        {
            FavRewardBoost = favBoost,
        };
        simulator.Simulate();
        return simulator;
    }

    private BoostScheduleSheet.Row? BoostOf(string target, int id) => Boosts?.FindActive(target, id, blockIndex);
}
