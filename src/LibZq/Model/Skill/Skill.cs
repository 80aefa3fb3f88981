namespace Velmora.Model.Skill;

using Tagvex.Types;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>What a fighter of a stage-type battle does on its turn.</summary>
public abstract class Skill(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    : SkillBase(skillRow, power, chance, statPowerRatio, referencedStatType), IState
{
    public IValue Serialize()
    {
        var serialized = new List(SkillRow.Serialize(), Power.Serialize(), Chance.Serialize());
        return StatPowerRatio == 0 || ReferencedStatType is StatType.NONE
            ? serialized
            : serialized.Add(StatPowerRatio.Serialize()).Add(ReferencedStatType.Serialize());
    }
}
