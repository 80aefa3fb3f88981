namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;

/// <summary>Where an arena battle is shown.</summary>
public interface IArena
{
    IEnumerator CoSpawnCharacter(ArenaCharacter character);

    IEnumerator CoNormalAttack(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoBlowAttack(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoDoubleAttack(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoDoubleAttackWithCombo(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoAreaAttack(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoBuffRemovalAttack(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoFullBuffRemovalAttack(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoShatterStrike(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoHeal(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoBuff(
        ArenaCharacter caster, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos, IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos);

    IEnumerator CoTickDamage(ArenaCharacter affectedCharacter, IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos);

    IEnumerator CoRemoveBuffs(ArenaCharacter caster);

    IEnumerator CoDead(ArenaCharacter caster);

    IEnumerator CoTurnEnd(int turnNumber);

    IEnumerator CoCustomEvent(ArenaCharacter caster, ArenaEventBase eventBase);
}
