/*
 * Fights a weekly arena battle in which the records are updated and the rewards picked after the
 * simulation, and refuses to run once the arena sheet exists, except in blocks 4374127 to 4374161,
 * because the two bounds form a single pattern that is joined to the sheet check.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

[ActionType("ranking_battle12")]
[ActionObsolete(8324909)]
public class RankingBattle : RankingBattleAction
{
    public EnemyPlayerDigest? PreviousEnemyPlayerDigest { get; private set; }

    public ArenaInfo? PreviousArenaInfo { get; private set; }

    public ArenaInfo? PreviousEnemyArenaInfo { get; private set; }

    /// <summary>For a few blocks the two arenas stood side by side.</summary>
    protected override bool IsOver(long blockIndex, bool arenaSheetExists) =>
        arenaSheetExists && blockIndex is <= 4374126 or >= 4374162;

    protected override void Remember(EnemyPlayerDigest enemy, ArenaInfo info, ArenaInfo enemyInfo)
    {
        PreviousEnemyPlayerDigest = enemy;
        PreviousArenaInfo = info;
        PreviousEnemyArenaInfo = enemyInfo;
    }

    private protected override IEnumerable<ItemBase> Play(
        IRandom random, AvatarState avatar, AvatarState enemy, ArenaInfo info, ArenaInfo enemyInfo, Sheets sheets, string addressesHex)
    {
        var simulator = new RankingSimulator(
            random, avatar, enemy, [], sheets.GetRankingSimulatorSheetsV100291(), StageId, sheets.GetSheet<CostumeStatSheet>());
        simulator.Simulate();
        Tell(simulator, addressesHex);
        // Update has to come first: the reward count and the score read below come from the record
        // it changes. The selector also uses the random source the simulator was given, so
        // reordering these steps could change the rewards on replay.
        var scoreDelta = info.Update(enemyInfo, simulator.Result, ArenaScoreHelper.GetScoreV4);
        var rewards = RewardSelector.Select(
            random, sheets.GetSheet<WeeklyArenaRewardSheet>(), sheets.GetSheet<MaterialItemSheet>(),
            simulator.Player.Level, info.GetRewardCount());
        simulator.PostSimulate(rewards, scoreDelta, info.Score);
        return simulator.Reward;
    }
}
