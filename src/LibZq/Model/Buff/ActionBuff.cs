namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Changes how a fighter acts or is acted upon.</summary>
public abstract class ActionBuff : Buff
{
    protected ActionBuff(ActionBuffSheet.Row row) : base(row, row.Duration) => RowData = row;

    protected ActionBuff(SkillCustomField customField, ActionBuffSheet.Row row) : base(row, customField.BuffDuration) => RowData = row;

    protected ActionBuff(ActionBuff value) : base(value) => RowData = value.RowData;

    public ActionBuffSheet.Row RowData { get; }

    public override bool IsBuff() => !IsDebuff();

    public override bool IsDebuff() => RowData.ActionBuffType is ActionBuffType.Bleed or ActionBuffType.Stun;
}
