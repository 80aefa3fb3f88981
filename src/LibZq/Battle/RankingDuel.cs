/*
 * Sets up a duel between a player and an opponent rebuilt from a digest, and records its outcome.
 * Derived classes first call Fight, which plays the duel and writes the result to the log, and
 * then Give, which stores the rewards and adds them and the score to the same log.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>A fight of the weekly arena.</summary>
public abstract class RankingDuel : DuelSimulator
{
    private readonly int _stageId;
    private List<ItemBase> _rewards = [];

    protected RankingDuel(
        IRandom random,
        Player player,
        EnemyPlayerDigest enemyPlayerDigest,
        List<Guid> foods,
        RankingSimulatorSheetsV1 rankingSimulatorSheets,
        int stageId,
        CostumeStatSheet? costumeStatSheet)
        : base(random, player, EnemyOf(enemyPlayerDigest, rankingSimulatorSheets), foods, rankingSimulatorSheets)
    {
        _stageId = stageId;
        EnemyPlayer.ResetCurrentHP();
        // Either both sides get their costume stats or neither does.
        if (costumeStatSheet is not null)
        {
            Player.SetCostumeStat(costumeStatSheet);
            EnemyPlayer.SetCostumeStat(costumeStatSheet);
        }
    }

    public override IEnumerable<ItemBase> Reward => _rewards;

    /// <summary>
    /// Hides the method of the base class to frame it with the stage and the outcome.
    /// </summary>
    protected new Player Fight(System.Action spawn)
    {
        Log.StageId = _stageId;
        base.Fight(spawn);
        Log.Outcome = Result;
        return Player;
    }

    protected void Give(List<ItemBase> rewards, int scoreDelta, int score)
    {
        _rewards = rewards;
        Log.Add(new GetReward(null, rewards));
        Log.DiffScore = scoreDelta;
        Log.Score = score;
    }

    /// <summary>
    /// Static because it runs for the base constructor's arguments, before the instance can be
    /// used.
    /// </summary>
    private static EnemyPlayer EnemyOf(EnemyPlayerDigest digest, SimulatorSheetsV1 sheets) =>
        new(digest, sheets.CharacterSheet, sheets.CharacterLevelSheet, sheets.EquipmentItemSetEffectSheet);
}
