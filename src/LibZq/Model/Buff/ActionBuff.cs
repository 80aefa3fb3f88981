namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Changes how a fighter acts or is acted upon.</summary>
public abstract class ActionBuff : Buff
{
    protected ActionBuff(ActionBuffSheet.Row row) : this(row, row.Duration)
    {
    }

    protected ActionBuff(SkillCustomField customField, ActionBuffSheet.Row row) : this(row, customField.BuffDuration)
    {
    }

    protected ActionBuff(ActionBuff value) : base(value) => RowData = value.RowData;

    private ActionBuff(ActionBuffSheet.Row row, int duration)
        : base(new BuffInfo(row.Id, row.GroupId, row.Chance, duration, row.TargetType)) => RowData = row;

    public ActionBuffSheet.Row RowData { get; }

    public override bool IsBuff() => !IsDebuff();

    public override bool IsDebuff() => RowData.ActionBuffType is ActionBuffType.Bleed or ActionBuffType.Stun;
}
