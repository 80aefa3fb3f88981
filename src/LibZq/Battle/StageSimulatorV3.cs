namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The stages with the first runes.</summary>
public class StageSimulatorV3 : StageBattle
{
    public StageSimulatorV3(
        IRandom random,
        AvatarState avatarState,
        List<Guid> foods,
        List<RuneState>? runeStates,
        List<Model.Skill.Skill> skillsOnWaveStart,
        int worldId,
        int stageId,
        StageSheet.Row stageRow,
        StageWaveSheet.Row stageWaveRow,
        bool isCleared,
        int exp,
        SimulatorSheets simulatorSheets,
        EnemySkillSheet enemySkillSheet,
        CostumeStatSheet costumeStatSheet,
        List<ItemBase> waveRewards)
        : base(
            random,
            avatarState,
            foods,
            skillsOnWaveStart,
            worldId,
            stageId,
            stageRow,
            isCleared,
            exp,
            simulatorSheets,
            enemySkillSheet,
            logEvent: true,
            shatterStrikeMaxDamage: 400000)
    {
        WaitingAfterSpecialSkill = Waiting;
        Player.SetCostumeStat(costumeStatSheet);
        if (runeStates is not null)
        {
            Player.SetRuneV1(runeStates, simulatorSheets.RuneOptionSheet, simulatorSheets.SkillSheet);
        }

        WaveRewards = waveRewards;
        SetWaveV1(stageRow, stageWaveRow);
    }

    public static List<ItemBase> GetWaveRewards(
        IRandom random, StageSheet.Row stageRow, MaterialItemSheet materialItemSheet, int playCount = 1) =>
        StageSimulator.GetWaveRewards(random, stageRow, materialItemSheet, playCount);

    public Player Simulate() => Play(Player.Spawn, wave => wave.Spawn(this), GainExp);
}
