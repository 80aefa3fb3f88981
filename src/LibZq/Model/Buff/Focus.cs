/*
 * It holds no numbers and no effect of its own; code that honours it has to look for the type, for
 * instance through BuffMap.Holds.
 */
namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>The attacks of its holder always hit.</summary>
public class Focus : ActionBuff
{
    public Focus(ActionBuffSheet.Row row) : base(row)
    {
    }

    public Focus(SkillCustomField customField, ActionBuffSheet.Row row) : base(customField, row)
    {
    }

    protected Focus(ActionBuff value) : base(value)
    {
    }

    public override object Clone() => new Focus(this);
}
