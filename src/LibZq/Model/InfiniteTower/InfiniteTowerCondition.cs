/*
 * Copies a drawn condition out of its sheet row and offers it as a stat modifier.
 */
namespace Velmora.Model.InfiniteTower;

using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A change of stats that a floor has drawn.</summary>
public class InfiniteTowerCondition(InfiniteTowerConditionSheet.Row row)
{
    public int Id { get; } = row.Id;

    public StatType StatType { get; } = row.StatType;

    /// <summary>Whom it concerns.</summary>
    public List<SkillTargetType> TargetType { get; } = row.TargetType;

    public StatModifier.OperationType OperationType { get; } = row.OperationType;

    public int Value { get; } = row.Value;

    public int GetValue() => Value;

    /// <summary>
    /// True for whatever equipment is passed; the argument is not looked at.
    /// </summary>
    public bool IsApplicableToEquipment(Equipment equipment) => true;

    public bool IsApplicableToRune(RuneState runeState) => true;

    /// <summary>
    /// Builds a new modifier on each call from the three copied values, with Value passed on
    /// unscaled.
    /// </summary>
    public StatModifier GetStatModifier() => new(StatType, OperationType, Value);
}
