/*
 * Identity and remaining time that all buffs share. BuffMap keys them by group id, counts
 * RemainedDuration down and drops those at zero or below.
 */
namespace Velmora.Model.Buff;

using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>An effect that stays on a fighter for a number of its turns.</summary>
public abstract class Buff : ICloneable
{
    protected Buff(BuffRow row, int duration)
    {
        // The duration is the argument, not the one of the row, because a custom field may replace
        // it.
        BuffInfo = new(row.Id, row.GroupId, row.Chance, duration, row.TargetType);
        OriginalDuration = RemainedDuration = duration;
    }

    /// <summary>
    /// The remaining turns are copied too, so a clone goes on counting instead of starting afresh.
    /// </summary>
    protected Buff(Buff value) =>
        (BuffInfo, OriginalDuration, RemainedDuration) = (value.BuffInfo, value.OriginalDuration, value.RemainedDuration);

    public BuffInfo BuffInfo { get; }

    public int OriginalDuration { get; }

    public int RemainedDuration { get; set; }

    public virtual IEnumerable<CharacterBase> GetTarget(CharacterBase caster) => BuffInfo.SkillTargetType.GetTarget(caster);

    public abstract bool IsBuff();

    public abstract bool IsDebuff();

    public abstract object Clone();
}
