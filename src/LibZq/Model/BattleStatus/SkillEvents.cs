/*
 * Records of what happened in a battle, each able to play itself back by handing its data to the
 * matching coroutine of an IStage. The records add no state to the base Skill and override Play,
 * so the type of a record is what decides which stage method runs. The outcome is settled before a
 * record exists: Bleed and Vampiric, for instance, change the fighter first and then return a
 * TickDamage or a Tick with the state before and the effect.
 */
namespace Velmora.Model.BattleStatus;

using System.Collections;
using Infos = IEnumerable<Skill.SkillInfo>;

public class NormalAttack(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    /// <summary>
    /// Play only picks the stage method and returns its enumerator; the caller has to step through
    /// it for the playback to advance.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoNormalAttack(Character, SkillId, SkillInfos, BuffInfos);
}

public class BlowAttack(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoBlowAttack(Character, SkillId, SkillInfos, BuffInfos);
}

public class DoubleAttack(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoDoubleAttack(Character, SkillId, SkillInfos, BuffInfos);
}

public class DoubleAttackWithCombo(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoDoubleAttackWithCombo(Character, SkillId, SkillInfos, BuffInfos);
}

public class AreaAttack(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoAreaAttack(Character, SkillId, SkillInfos, BuffInfos);
}

public class BuffRemovalAttack(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoBuffRemovalAttack(Character, SkillId, SkillInfos, BuffInfos);
}

public class FullBuffRemovalAttack(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoFullBuffRemovalAttack(Character, SkillId, SkillInfos, BuffInfos);
}

public class ShatterStrike(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoShatterStrike(Character, SkillId, SkillInfos, BuffInfos);
}

public class HealSkill(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoHeal(Character, SkillId, SkillInfos, BuffInfos);
}

/// <summary>
/// Not the Buff of Velmora.Model.Buff, which is the lasting effect itself; this is the event of a
/// skill that puts one on. It takes no buff infos and gives the base null for them.
/// </summary>
public class Buff(int skillId, CharacterBase? character, Infos skillInfos) : Skill(skillId, character, skillInfos, null)
{
    protected override IEnumerator Play(IStage stage) => stage.CoBuff(Character, SkillId, SkillInfos, BuffInfos);
}

/// <summary>A fighter bleeds, or is hurt by the thorns of the one that it hit.</summary>
public class TickDamage(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    /// <summary>
    /// The stage method takes no buff infos here, so what the constructor received for them does
    /// not reach the stage by this call. Bleed passes null.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoTickDamage(Character, SkillId, SkillInfos);
}

/// <summary>A stun, stolen life or a frost bite.</summary>
public class Tick(int skillId, CharacterBase? character, Infos skillInfos, Infos? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    /// <summary>
    /// An event without a skill: the id is 0 and both lists are empty rather than null, so code
    /// that goes over them simply finds nothing.
    /// </summary>
    public Tick(CharacterBase character) : this(0, character, [], [])
    {
    }

    /// <summary>
    /// The stage gets the whole record instead of its parts and has to tell the cases apart itself.
    /// The id is 0 with the short constructor, while Vampiric puts the id of its buff row there.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoCustomEvent(Character, this);
}
