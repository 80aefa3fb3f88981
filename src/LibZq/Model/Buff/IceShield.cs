/*
 * It does nothing to the attacker itself; ArenaCharacter asks it for a stat buff and puts that on
 * the attacker.
 */
namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>Who hits its holder gets a frost bite.</summary>
public class IceShield : ActionBuff
{
    public IceShield(ActionBuffSheet.Row row) : base(row)
    {
    }

    public IceShield(SkillCustomField customField, ActionBuffSheet.Row row) : base(customField, row)
    {
    }

    protected IceShield(IceShield value) : base(value)
    {
    }

    /// <summary>
    /// Leads from the id of this buff through the link sheet to a stat buff row, so both sheets
    /// need the entry.
    /// </summary>
    public StatBuff FrostBite(StatBuffSheet statBuffSheet, BuffLinkSheet buffLinkSheet) =>
        BuffFactory.GetStatBuff(statBuffSheet[buffLinkSheet[RowData.Id].LinkedBuffId]);

    public override object Clone() => new IceShield(this);
}
