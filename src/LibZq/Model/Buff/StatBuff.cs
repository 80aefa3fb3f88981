namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>Changes one stat; taken on again while it lasts, it grows by one layer.</summary>
public class StatBuff : Buff
{
    public StatBuff(StatBuffSheet.Row row) : base(row, row.Duration) => RowData = row;

    /// <summary>A buff whose duration and value come from its skill.</summary>
    public StatBuff(SkillCustomField customField, StatBuffSheet.Row row) : base(row, customField.BuffDuration) =>
        (RowData, CustomField) = (row, customField);

    protected StatBuff(StatBuff value) : base(value) =>
        (RowData, CustomField, Stack) = (value.RowData, value.CustomField, value.Stack);

    public StatBuffSheet.Row RowData { get; }

    public SkillCustomField? CustomField { get; }

    public int Stack { get; private set; }

    public StatModifier GetModifier() =>
        new(RowData.StatType, RowData.OperationType, unchecked((CustomField?.BuffValue ?? RowData.Value) * (Stack + 1)));

    public void SetStack(int stack) => Stack = Math.Min(stack, RowData.MaxStack);

    public override bool IsBuff() => !IsDebuff();

    public override bool IsDebuff() => RowData.Value < 0 || CustomField?.BuffValue < 0;

    public override object Clone() => new StatBuff(this);
}
