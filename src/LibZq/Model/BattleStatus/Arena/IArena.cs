/*
 * Lists the operations that an arena display must offer to play a log. Each event calls its
 * operation once when it is played, and yields the returned enumerator as a nested routine for the
 * display to run. A new kind of event needs an operation here or has to go through CoCustomEvent.
 */
namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;
using Infos = IEnumerable<ArenaSkill.ArenaSkillInfo>;

/// <summary>Where an arena battle is shown.</summary>
public interface IArena
{
    IEnumerator CoSpawnCharacter(ArenaCharacter character);

    /// <summary>
    /// Buff effects may be null here and in the other skill operations that take them.
    /// </summary>
    IEnumerator CoNormalAttack(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoBlowAttack(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoDoubleAttack(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoDoubleAttackWithCombo(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoAreaAttack(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoBuffRemovalAttack(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoFullBuffRemovalAttack(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoShatterStrike(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoHeal(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    IEnumerator CoBuff(ArenaCharacter caster, Infos skillInfos, Infos? buffInfos);

    /// <summary>
    /// The character is the one hurt, not the one that caused it.
    /// </summary>
    IEnumerator CoTickDamage(ArenaCharacter affectedCharacter, Infos skillInfos);

    IEnumerator CoRemoveBuffs(ArenaCharacter caster);

    IEnumerator CoDead(ArenaCharacter caster);

    IEnumerator CoTurnEnd(int turnNumber);

    /// <summary>
    /// Receives the event itself; ArenaTick arrives this way.
    /// </summary>
    IEnumerator CoCustomEvent(ArenaCharacter caster, ArenaEventBase eventBase);
}
