namespace Velmora.Model.BattleStatus;

using System.Collections;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Where a battle is shown. Every event of a log calls one of these operations.</summary>
public interface IStage
{
    IEnumerator CoSpawnPlayer(Player character);

    IEnumerator CoSpawnEnemyPlayer(EnemyPlayer character);

    IEnumerator CoNormalAttack(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoBlowAttack(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoDoubleAttack(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoDoubleAttackWithCombo(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoAreaAttack(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoBuffRemovalAttack(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoFullBuffRemovalAttack(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoHeal(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoBuff(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoTickDamage(CharacterBase affectedCharacter, int skillId, IEnumerable<Skill.SkillInfo> skillInfos);

    IEnumerator CoShatterStrike(
        CharacterBase caster, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);

    IEnumerator CoRemoveBuffs(CharacterBase caster);

    IEnumerator CoDropBox(List<ItemBase> items);

    IEnumerator CoGetReward(List<ItemBase> rewards, Dictionary<string, int> favRewards);

    IEnumerator CoSpawnWave(int waveNumber, int waveTurn, List<Enemy> enemies, bool hasBoss);

    IEnumerator CoGetExp(long exp);

    IEnumerator CoWaveTurnEnd(int turnNumber, int waveTurn);

    IEnumerator CoDead(CharacterBase character);

    IEnumerator CoCustomEvent(CharacterBase character, EventBase eventBase);

    IEnumerator CoBreakthrough(CharacterBase character, int floorId, List<StageWaveSheet.MonsterData> monsters);

    IEnumerator CoStageBuff(
        CharacterBase affected, int skillId, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos);
}
