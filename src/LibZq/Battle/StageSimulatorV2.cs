/*
 * Plays a stage whose rows, experience and item rewards the caller has already worked out, where
 * StageSimulatorV1 looks them up itself. The constructor readies the player and the waves, and
 * Simulate then runs the fight through Play.
 */
namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The stages before runes.</summary>
public class StageSimulatorV2 : StageBattle
{
    public StageSimulatorV2(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        StageSheet.Row stageRow,
        StageWaveSheet.Row stageWaveRow,
        bool isCleared,
        int exp,
        ITables tables,
        List<ItemBase> waveRewards,
        long shatterStrikeMaxDamage = 0)
        : base(
            random,
            avatarState,
            foods,
            skillsOnWaveStart,
            worldId,
            stageRow,
            isCleared,
            exp,
            tables.GetSimulatorSheetsV1(),
            tables.Get<EnemySkillSheet>(),
            logEvent: true,
            shatterStrikeMaxDamage)
    {
        WaitingAfterSpecialSkill = Waiting;
        Player.SetCostumeStat(tables.Get<CostumeStatSheet>());
        WaveRewards = waveRewards;
        // Expects each monster of the wave to have a row in the character sheet, as the lookup is
        // told to throw.
        SetWaveV1(stageRow, stageWaveRow);
    }

    /// <summary>
    /// Passes no boost, so the items come back exactly as drawn.
    /// </summary>
    public static List<ItemBase> GetWaveRewards(
        IRandom random, StageSheet.Row stageRow, MaterialItemSheet materialItemSheet, int playCount = 1) =>
        StageSimulator.GetWaveRewards(random, stageRow, materialItemSheet, playCount);

    /// <summary>
    /// GainExp does nothing when the experience is 0, so unlike in StageSimulatorV1 no experience
    /// call reaches the player then.
    /// </summary>
    public Player Simulate() => Play(Player.Spawn, wave => wave.Spawn(this), GainExp);
}
