/*
 * Maps each kind of arena skill event to the IArena operation that plays it. The classes hold no
 * state of their own: caster, effects and buffs sit in ArenaSkill. The type of the event alone
 * decides the operation, so whoever logs a skill picks its display by the class it creates. Play
 * runs only when the enumerator from CoExecute is first advanced.
 */
namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;
using Infos = IEnumerable<ArenaSkill.ArenaSkillInfo>;

public class ArenaNormalAttack(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    /// <summary>
    /// SkillId is not passed on; an arena that needs it has to read it from the event.
    /// </summary>
    protected override IEnumerator Play(IArena arena) => arena.CoNormalAttack(Character, SkillInfos, BuffInfos);
}

public class ArenaBlowAttack(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoBlowAttack(Character, SkillInfos, BuffInfos);
}

public class ArenaDoubleAttack(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoDoubleAttack(Character, SkillInfos, BuffInfos);
}

/// <summary>
/// A type of its own beside ArenaDoubleAttack, with the same data, so that the arena can play the
/// combo differently.
/// </summary>
public class ArenaDoubleAttackWithCombo(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoDoubleAttackWithCombo(Character, SkillInfos, BuffInfos);
}

public class ArenaAreaAttack(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoAreaAttack(Character, SkillInfos, BuffInfos);
}

/// <summary>
/// Shares its data shape with ArenaFullBuffRemovalAttack; only the operation called tells the two
/// apart.
/// </summary>
public class ArenaBuffRemovalAttack(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoBuffRemovalAttack(Character, SkillInfos, BuffInfos);
}

public class ArenaFullBuffRemovalAttack(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoFullBuffRemovalAttack(Character, SkillInfos, BuffInfos);
}

public class ArenaShatterStrike(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoShatterStrike(Character, SkillInfos, BuffInfos);
}

public class ArenaHeal(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IArena arena) => arena.CoHeal(Character, SkillInfos, BuffInfos);
}

/// <summary>
/// Takes no buff effects and hands null to the base; what the buff did stands in SkillInfos.
/// </summary>
public class ArenaBuff(int skillId, ArenaCharacter character, Infos skillInfos)
    : ArenaSkill(skillId, character, skillInfos, null)
{
    /// <summary>
    /// BuffInfos is null here, so CoBuff must accept that.
    /// </summary>
    protected override IEnumerator Play(IArena arena) => arena.CoBuff(Character, SkillInfos, BuffInfos);
}

/// <summary>A fighter bleeds, or is hurt by the thorns of the one that it hit.</summary>
public class ArenaTickDamage(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    /// <summary>
    /// Any BuffInfos given to the constructor are left out of the call and stay readable on the
    /// event only. Character is the one that takes the damage.
    /// </summary>
    protected override IEnumerator Play(IArena arena) => arena.CoTickDamage(Character, SkillInfos);
}

/// <summary>A stun, stolen life or a frost bite.</summary>
public class ArenaTick(int skillId, ArenaCharacter character, Infos skillInfos, Infos? buffInfos)
    : ArenaSkill(skillId, character, skillInfos, buffInfos)
{
    /// <summary>
    /// Serves an event without a skill row or listed effects: SkillId is 0 and both sequences are
    /// empty, not null.
    /// </summary>
    public ArenaTick(ArenaCharacter character) : this(0, character, [], [])
    {
    }

    /// <summary>
    /// The whole event is passed, as one operation serves several causes; the arena can tell them
    /// apart by SkillId and the effects.
    /// </summary>
    protected override IEnumerator Play(IArena arena) => arena.CoCustomEvent(Character, this);
}
