namespace Velmora.Model.Skill.Arena;

using Infos = List<Velmora.Model.BattleStatus.Arena.ArenaSkill.ArenaSkillInfo>;

public class ArenaNormalAttack(SkillValues values) : ArenaAttackSkill(values)
{
    protected override bool IsNormalAttack => true;

    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaNormalAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaBlowAttack(SkillValues values) : ArenaAttackSkill(values)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaBlowAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaDoubleAttack(SkillValues values) : ArenaAttackSkill(values)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) => SkillRow.Combo
        ? new BattleStatus.Arena.ArenaDoubleAttackWithCombo(SkillRow.Id, caster, skillInfos, buffInfos)
        : new BattleStatus.Arena.ArenaDoubleAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaAreaAttack(SkillValues values) : ArenaAttackSkill(values)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaAreaAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaBuffRemovalAttack(SkillValues values) : ArenaAttackSkill(values)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaBuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(ArenaCharacter target) => target.RemoveRecentStatBuff();
}

public class ArenaFullBuffRemovalAttack(SkillValues values) : ArenaAttackSkill(values)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaFullBuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(ArenaCharacter target) => target.RemoveAllStatBuffs();
}

public class ArenaShatterStrike(SkillValues values) : ArenaAttackSkill(values)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaShatterStrike(SkillRow.Id, caster, skillInfos, buffInfos);
}
