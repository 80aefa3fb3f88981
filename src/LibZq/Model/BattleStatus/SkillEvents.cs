namespace Velmora.Model.BattleStatus;

using System.Collections;

public class NormalAttack(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoNormalAttack(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class BlowAttack(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoBlowAttack(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class DoubleAttack(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoDoubleAttack(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class DoubleAttackWithCombo(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoDoubleAttackWithCombo(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class AreaAttack(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoAreaAttack(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class BuffRemovalAttack(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoBuffRemovalAttack(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class FullBuffRemovalAttack(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoFullBuffRemovalAttack(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class ShatterStrike(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoShatterStrike(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class HealSkill(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoHeal(Character, SkillId, SkillInfos, BuffInfos);
    }
}

public class Buff(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos) : Skill(skillId, character, skillInfos, null)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoBuff(Character, SkillId, SkillInfos, BuffInfos);
    }
}

/// <summary>A fighter bleeds, or is hurt by the thorns of the one that it hit.</summary>
public class TickDamage(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoTickDamage(Character, SkillId, SkillInfos);
    }
}

/// <summary>A stun, stolen life or a frost bite.</summary>
public class Tick(int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    public Tick(CharacterBase character) : this(0, character, [], [])
    {
    }

    public override IEnumerator CoExecute(IStage stage)
    {
        yield return stage.CoCustomEvent(Character, this);
    }
}
