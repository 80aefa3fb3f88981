namespace Velmora.Model.Skill;

using Infos = List<Velmora.Model.BattleStatus.Skill.SkillInfo>;

public class NormalAttack(SkillValues values) : AttackSkill(values)
{
    protected override bool IsNormalAttack => true;

    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.NormalAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class BlowAttack(SkillValues values) : AttackSkill(values)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.BlowAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class DoubleAttack(SkillValues values) : AttackSkill(values)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) => SkillRow.Combo
        ? new BattleStatus.DoubleAttackWithCombo(SkillRow.Id, caster, skillInfos, buffInfos)
        : new BattleStatus.DoubleAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class AreaAttack(SkillValues values) : AttackSkill(values)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.AreaAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class BuffRemovalAttack(SkillValues values) : AttackSkill(values)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.BuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(CharacterBase target) => target.RemoveRecentStatBuff();
}

public class FullBuffRemovalAttack(SkillValues values) : AttackSkill(values)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.FullBuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(CharacterBase target) => target.RemoveAllStatBuffs();
}

public class ShatterStrike(SkillValues values) : AttackSkill(values)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.ShatterStrike(SkillRow.Id, caster, skillInfos, buffInfos);
}
