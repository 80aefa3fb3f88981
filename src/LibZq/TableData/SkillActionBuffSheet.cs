/*
 * Maps a skill to its action buffs; lines are parsed and sorted as in SkillBuffSheet, whose row it
 * inherits.
 */
namespace Velmora.TableData;

public class SkillActionBuffSheet() : Sheet<int, SkillActionBuffSheet.Row>(nameof(SkillActionBuffSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.BuffIds.AddRange(value.BuffIds));

    public class Row : SkillBuffSheet.Row;
}
