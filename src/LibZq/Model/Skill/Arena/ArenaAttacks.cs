namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Stat;
using Velmora.TableData;
using Infos = List<Velmora.Model.BattleStatus.Arena.ArenaSkill.ArenaSkillInfo>;

public class ArenaNormalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override bool IsNormalAttack => true;

    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaNormalAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaBlowAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaBlowAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaDoubleAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) => SkillRow.Combo
        ? new BattleStatus.Arena.ArenaDoubleAttackWithCombo(SkillRow.Id, caster, skillInfos, buffInfos)
        : new BattleStatus.Arena.ArenaDoubleAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaAreaAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaAreaAttack(SkillRow.Id, caster, skillInfos, buffInfos);
}

public class ArenaBuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaBuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(ArenaCharacter target) => target.RemoveRecentStatBuff();
}

public class ArenaFullBuffRemovalAttack(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaFullBuffRemovalAttack(SkillRow.Id, caster, skillInfos, buffInfos);

    protected override void RemoveBuffs(ArenaCharacter target) => target.RemoveAllStatBuffs();
}

public class ArenaShatterStrike(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : ArenaAttackSkill(skillRow, power, chance, statPowerRatio, referencedStatType)
{
    protected override BattleStatus.Arena.ArenaSkill ToEvent(ArenaCharacter caster, Infos skillInfos, Infos buffInfos) =>
        new BattleStatus.Arena.ArenaShatterStrike(SkillRow.Id, caster, skillInfos, buffInfos);
}
