/*
 * Runs a duel, updates the arena records and draws the rewards in a single call. The public
 * Simulate methods differ only in how the fighters spawn, which update changes the score and which
 * draw is used; all of them meet in the private Simulate. Each run updates the records again, so
 * an instance is meant for one fight.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The fights of the first weekly arenas, which count in both records and draw their rewards at once.</summary>
public class RankingSimulatorV1 : RankingDuel
{
    private readonly ArenaInfo _arenaInfo;
    private readonly ArenaInfo _enemyInfo;
    /// <summary>
    /// Set only by the constructor that takes avatar states. UpdateV3 relies on it, so SimulateV1
    /// and SimulateV2 need an instance built that way.
    /// </summary>
    private readonly AvatarState? _avatarState;
    private readonly WeeklyArenaRewardSheet _weeklyArenaRewardSheet;

    public RankingSimulatorV1(
        IRandom random,
        Player player,
        EnemyPlayerDigest enemyPlayerDigest,
        List<Guid> foods,
        RankingSimulatorSheetsV1 rankingSimulatorSheets,
        int stageId,
        ArenaInfo arenaInfo,
        ArenaInfo enemyInfo,
        CostumeStatSheet? costumeStatSheet = null)
        : base(random, player, enemyPlayerDigest, foods, rankingSimulatorSheets, stageId, costumeStatSheet)
    {
        (_arenaInfo, _enemyInfo) = (arenaInfo, enemyInfo);
        _weeklyArenaRewardSheet = rankingSimulatorSheets.WeeklyArenaRewardSheet;
    }

    public RankingSimulatorV1(
        IRandom random,
        AvatarState avatarState,
        AvatarState enemyAvatarState,
        List<Guid> foods,
        RankingSimulatorSheetsV1 rankingSimulatorSheets,
        int stageId,
        ArenaInfo arenaInfo,
        ArenaInfo enemyInfo,
        CostumeStatSheet? costumeStatSheet = null)
        : this(
            random,
            new Player(avatarState, rankingSimulatorSheets),
            new EnemyPlayerDigest(enemyAvatarState),
            foods,
            rankingSimulatorSheets,
            stageId,
            arenaInfo,
            enemyInfo,
            costumeStatSheet) => _avatarState = avatarState;

    public Player Simulate() => Simulate(Spawn, _arenaInfo.UpdateV5);

    /// <summary>
    /// The only variant with the older draw, SetReward. Random is shared by fight and draw, so
    /// exchanging any of these parts can change the results of a replayed battle.
    /// </summary>
    public Player SimulateV1() => Simulate(SpawnV1, UpdateV3, drawsAsAtFirst: true);

    public Player SimulateV2() => Simulate(SpawnV2, UpdateV3);

    public Player SimulateV3() => Simulate(SpawnV2, _arenaInfo.UpdateV4);

    public Player SimulateV4() => Simulate(Spawn, _arenaInfo.UpdateV4);

    private int UpdateV3(ArenaInfo enemyInfo, BattleLog.Result result) => _arenaInfo.UpdateV3(_avatarState!, enemyInfo, result);

    private Player Simulate(System.Action spawn, Func<ArenaInfo, BattleLog.Result, int> update, bool drawsAsAtFirst = false)
    {
        Fight(spawn);
        // Needs the Result of the fight, and comes before GetRewardCount and Score are read, so
        // that both see the updated record.
        var scoreDelta = update(_enemyInfo, Result);
        // Filtered by the level that the player has after the fight.
        var selector = RewardSelector.SelectorOf(Random, _weeklyArenaRewardSheet, Player.Level);
        var count = _arenaInfo.GetRewardCount();
        // The arguments are evaluated in order: the rewards are drawn first, then the score is
        // read.
        Give(
            drawsAsAtFirst
                ? SetReward(selector, count, Random, MaterialItemSheet)
                : SetRewardV2(selector, count, Random, MaterialItemSheet),
            scoreDelta,
            _arenaInfo.Score);
        return Player;
    }
}
