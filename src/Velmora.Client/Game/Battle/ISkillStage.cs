/*
 * Turns ten skill callbacks of the battle log into calls of one method, Queue. Each default body
 * passes on caster, skill id, hits and buffs as they came, and adds a selector that picks the
 * coroutine which acts the skill out. The stage that implements Queue therefore settles who the
 * fighter is and when he acts, while the kind of motion is chosen here.
 */
namespace Velmora.Game.Battle;

using System.Collections;
using Velmora.Game.Character;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Infos = System.Collections.Generic.IEnumerable<Velmora.Model.BattleStatus.Skill.SkillInfo>;

/// <summary>A stage on which each skill is queued for the fighter who uses it.</summary>
internal interface ISkillStage : IStage
{
    /// <summary>Queues a skill for the fighter, who acts it out in turn.</summary>
    IEnumerator Queue(CharacterBase caster, int skillId, Infos infos, Infos? buffs, Func<Combatant, Func<IReadOnlyList<Blow>, Co>> deed);

    /// <summary>
    /// The lambda gives back the method itself and not its result, so nothing of the attack runs
    /// until the delegate is called with the blows.
    /// </summary>
    IEnumerator IStage.CoNormalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoNormalAttack);

    IEnumerator IStage.CoBlowAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoBlowAttack);

    IEnumerator IStage.CoDoubleAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoDoubleAttack);

    IEnumerator IStage.CoDoubleAttackWithCombo(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoDoubleAttackWithCombo);

    IEnumerator IStage.CoAreaAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoAreaAttack);

    /// <summary>
    /// Acted out with the motion of a blow attack; only the skill id and the infos still tell the
    /// two apart.
    /// </summary>
    IEnumerator IStage.CoBuffRemovalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoBlowAttack);

    /// <summary>
    /// Shares CoBlowAttack too, so a change to that method shows in three kinds of skill.
    /// </summary>
    IEnumerator IStage.CoFullBuffRemovalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoBlowAttack);

    IEnumerator IStage.CoShatterStrike(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoShatterStrike);

    IEnumerator IStage.CoHeal(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoHeal);

    IEnumerator IStage.CoBuff(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) =>
        Queue(caster, skillId, skillInfos, buffInfos, fighter => fighter.CoBuff);
}
