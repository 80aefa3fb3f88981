namespace Velmora.Model.Skill;

public enum SkillType
{
    Attack = 0,
    Heal = 1,
    Buff = 2,
    Debuff = 3,
}

public enum SkillTargetType
{
    Enemy = 0,
    Enemies = 1,
    Self = 2,
    Ally = 3,
}

public enum SkillCategory
{
    NormalAttack = 0,
    BlowAttack = 1,
    DoubleAttack = 2,
    AreaAttack = 3,
    BuffRemovalAttack = 4,
    ShatterStrike = 5,

    Heal = 6,

    HPBuff = 7,
    AttackBuff = 8,
    DefenseBuff = 9,
    CriticalBuff = 10,
    HitBuff = 11,
    SpeedBuff = 12,
    DamageReductionBuff = 13,
    CriticalDamageBuff = 14,
    Buff = 15,
    Debuff = 16,
    TickDamage = 17,
    Focus = 18,
    Dispel = 19,

    FullBuffRemovalAttack = 20,
}

/// <summary>What a rune puts in place of the duration and value of the buffs that its skill makes.</summary>
public struct SkillCustomField
{
    public int BuffDuration;
    public long BuffValue;
}

public class UnexpectedOperationException(string message) : Exception(message);
