/*
 * Works by its mere presence among the holder's buffs; a row of type Stun counts as a debuff, so a
 * dispel may remove it.
 */
namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>A stunned fighter uses no skill.</summary>
public class Stun : ActionBuff
{
    public Stun(ActionBuffSheet.Row row) : base(row)
    {
    }

    public Stun(SkillCustomField customField, ActionBuffSheet.Row row) : base(customField, row)
    {
    }

    protected Stun(ActionBuff value) : base(value)
    {
    }

    public override object Clone() => new Stun(this);
}
