namespace Velmora.Model.Skill;

using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>What the skills of stage battles and of the arena have in common.</summary>
public interface ISkill
{
    SkillSheet.Row SkillRow { get; }

    long Power { get; }

    /// <summary>How likely the battle is to pick the skill, in percent.</summary>
    int Chance { get; }

    /// <summary>The share of <see cref="ReferencedStatType"/> that adds to the power, in ten-thousandths.</summary>
    int StatPowerRatio { get; }

    StatType ReferencedStatType { get; }

    SkillCustomField? CustomField { get; }

    void Update(int chance, long power, int statPowerRatio);

    bool IsBuff();

    bool IsDebuff();
}
