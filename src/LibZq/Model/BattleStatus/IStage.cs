/*
 * Lists the operations a stage must offer to play a battle log. Events call them from Play and
 * yield the returned enumerator, so the stage decides how long a step lasts. Unlike IArena, the
 * skill operations also receive the skill number.
 */
namespace Velmora.Model.BattleStatus;

using System.Collections;
using Velmora.Model.Item;
using Velmora.TableData;
using Infos = IEnumerable<Skill.SkillInfo>;

/// <summary>Where a battle is shown. Every event of a log calls one of these operations.</summary>
public interface IStage
{
    /// <summary>
    /// Takes the narrower type; SpawnPlayer casts its character before the call.
    /// </summary>
    IEnumerator CoSpawnPlayer(Player character);

    IEnumerator CoSpawnEnemyPlayer(EnemyPlayer character);

    /// <summary>
    /// Buff effects may be null here and in the other skill operations that take them.
    /// </summary>
    IEnumerator CoNormalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoBlowAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoDoubleAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoDoubleAttackWithCombo(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoAreaAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoBuffRemovalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoFullBuffRemovalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoHeal(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoBuff(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoTickDamage(CharacterBase affectedCharacter, int skillId, Infos skillInfos);

    IEnumerator CoShatterStrike(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoRemoveBuffs(CharacterBase caster);

    IEnumerator CoDropBox(List<ItemBase> items);

    /// <summary>
    /// The second argument holds amounts by ticker, and is empty when GetReward was given none.
    /// </summary>
    IEnumerator CoGetReward(List<ItemBase> rewards, Dictionary<string, int> favRewards);

    /// <summary>
    /// No character is passed, because SpawnWave may have none.
    /// </summary>
    IEnumerator CoSpawnWave(int waveNumber, int waveTurn, List<Enemy> enemies, bool hasBoss);

    IEnumerator CoGetExp(long exp);

    IEnumerator CoWaveTurnEnd(int turnNumber, int waveTurn);

    IEnumerator CoDead(CharacterBase character);

    IEnumerator CoCustomEvent(CharacterBase character, EventBase eventBase);

    /// <summary>
    /// Tells of a floor passed without a fight, so the monsters come as table data and not as Enemy
    /// objects.
    /// </summary>
    IEnumerator CoBreakthrough(CharacterBase character, int floorId, List<StageWaveSheet.MonsterData> monsters);

    /// <summary>
    /// The first argument is the character of the StageBuff event, here the one affected and not a
    /// caster.
    /// </summary>
    IEnumerator CoStageBuff(CharacterBase affected, int skillId, Infos skillInfos, Infos? buffInfos);
}
