namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;
using Infos = List<Velmora.Model.BattleStatus.Skill.SkillInfo>;

public class NormalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override bool IsNormalAttack => true;

    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.NormalAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class BlowAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.BlowAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class DoubleAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) => SkillRow.Combo
        ? new BattleStatus.DoubleAttackWithCombo(SkillRow.Id, caster, skillInfos, buffInfos)
        : new BattleStatus.DoubleAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class AreaAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.AreaAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class BuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.BuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(CharacterBase target) => target.RemoveRecentStatBuff();
}

public class FullBuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.FullBuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(CharacterBase target) => target.RemoveAllStatBuffs();
}

public class ShatterStrike(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : AttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Skill ToEvent(CharacterBase? caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.ShatterStrike(SkillRow.Id, caster, skillInfos, buffInfos);
}
