/*
 * Parses the tower's conditions, each a stat change with its targets, and builds the StatModifier
 * that carries the change out. The modifier holds the stat, operation and value; TargetType is not
 * part of it and has to be read from the row.
 */
namespace Velmora.TableData;

using Velmora.Model.Skill;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>The changes of stats that a floor of the tower may bring.</summary>
public class InfiniteTowerConditionSheet() : Sheet<int, InfiniteTowerConditionSheet.Row>(nameof(InfiniteTowerConditionSheet))
{
    public class Row : IdRow
    {
        public StatType StatType { get; private set; }

        public List<SkillTargetType> TargetType { get; private set; } = [];

        public StatModifier.OperationType OperationType { get; private set; }

        public int Value { get; private set; }

        public StatModifier GetStatModifier() => new(StatType, OperationType, Value);

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // This cell and the operation cell hold the enum's number, not its name as the stat
            // cell in EquipmentItemSheet does.
            StatType = (StatType)ParseInt(fields[1]);
            TargetType = ParseSkillTargetTypes(fields[2]);
            OperationType = (StatModifier.OperationType)ParseInt(fields[3]);
            Value = ParseInt(fields[4]);
        }
    }
}
