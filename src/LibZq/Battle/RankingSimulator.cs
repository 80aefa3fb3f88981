/*
 * Runs a duel and leaves everything after it to the caller. Simulate returns the player, from
 * which and from the log the caller can work out rewards and score; PostSimulate then takes them
 * back in. Reward is empty until that second call.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The fights of the last weekly arenas; scores and rewards are the action's business.</summary>
public class RankingSimulator : RankingDuel
{
    public RankingSimulator(
        IRandom random,
        Player player,
        EnemyPlayerDigest enemyPlayerDigest,
        List<Guid> foods,
        RankingSimulatorSheetsV1 rankingSimulatorSheets,
        int stageId,
        CostumeStatSheet? costumeStatSheet = null)
        : base(random, player, enemyPlayerDigest, foods, rankingSimulatorSheets, stageId, costumeStatSheet)
    {
    }

    /// <summary>
    /// Builds both fighters from avatar states and hands them to the other constructor.
    /// </summary>
    public RankingSimulator(
        IRandom random,
        AvatarState avatarState,
        AvatarState enemyAvatarState,
        List<Guid> foods,
        RankingSimulatorSheetsV1 rankingSimulatorSheets,
        int stageId,
        CostumeStatSheet? costumeStatSheet = null)
        : this(
            random,
            new Player(avatarState, rankingSimulatorSheets),
            new EnemyPlayerDigest(enemyAvatarState),
            foods,
            rankingSimulatorSheets,
            stageId,
            costumeStatSheet)
    {
    }

    public Player Simulate() => Fight(Spawn);

    /// <summary>
    /// Call it after Simulate, or the reward event stands in the log before the fight. A second
    /// call replaces Reward but adds another event.
    /// </summary>
    public void PostSimulate(List<ItemBase> rewards, int challengerScoreDelta, int challengerScore) =>
        Give(rewards, challengerScoreDelta, challengerScore);
}
