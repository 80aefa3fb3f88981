namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Put on, it may remove debuffs; while it lasts, it may keep new ones away.</summary>
public class Dispel : ActionBuff
{
    public Dispel(ActionBuffSheet.Row row) : base(row)
    {
    }

    public Dispel(SkillCustomField customField, ActionBuffSheet.Row row) : base(customField, row)
    {
    }

    protected Dispel(ActionBuff value) : base(value)
    {
    }

    public override object Clone() => new Dispel(this);
}
