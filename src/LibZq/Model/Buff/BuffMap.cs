namespace Velmora.Model.Buff;

using Libzarn.Action;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// The buffs that a fighter holds, one for each group, and what they do to its stats. Draws and ties follow the order of
/// this map, so it stays a plain dictionary: what is removed leaves its place to what comes next.
/// </summary>
public class BuffMap(CharacterStats stats) : Dictionary<int, Buff>
{
    /// <summary>Copies, for a copy of the fighter.</summary>
    public BuffMap(CharacterStats stats, BuffMap value) : this(stats)
    {
        foreach (var (groupId, buff) in value)
        {
            Add(groupId, (Buff)buff.Clone());
        }
    }

    public IEnumerable<StatBuff> StatBuffs => Values.OfType<StatBuff>();

    public IEnumerable<ActionBuff> ActionBuffs => Values.OfType<ActionBuff>();

    /// <summary>The first buff of a kind.</summary>
    public T? Find<T>()
        where T : ActionBuff
    {
        foreach (var buff in Values)
        {
            if (buff is T found)
            {
                return found;
            }
        }

        return null;
    }

    public bool Holds<T>()
        where T : ActionBuff => Find<T>() is not null;

    /// <summary>The buffs of one kind, ready for effects that change the map.</summary>
    public IEnumerable<T> ById<T>()
        where T : ActionBuff => Holds<T>() ? Values.OfType<T>().OrderBy(buff => buff.BuffInfo.Id) : [];

    /// <summary>
    /// Takes on a copy of the buff, unless its group is held by a buff of a higher id: then the answer is null.
    /// Otherwise it is what a dispel removed.
    /// </summary>
    public List<Buff>? Add(Buff buff, IRandom random, BuffLimitSheet? buffLimitSheet, bool updateImmediate)
    {
        if (TryGetValue(buff.BuffInfo.GroupId, out var held) && held.BuffInfo.Id > buff.BuffInfo.Id)
        {
            return null;
        }

        switch (buff)
        {
            case StatBuff statBuff:
                var copy = (StatBuff)statBuff.Clone();
                if (held is not null)
                {
                    copy.SetStack(((StatBuff)held).Stack + 1);
                }

                this[copy.BuffInfo.GroupId] = copy;
                stats.AddBuff(copy, buffLimitSheet, updateImmediate);
                break;
            case ActionBuff:
                this[buff.BuffInfo.GroupId] = (Buff)buff.Clone();
                return buff is Dispel ? RemoveDebuffs(buff.BuffInfo.Chance, random) : [];
        }

        return [];
    }

    public void Remove(StatBuff buff)
    {
        stats.RemoveBuff(buff);
        Remove(buff.BuffInfo.GroupId);
    }

    public void Remove(ActionBuff buff) => Remove(buff.BuffInfo.GroupId);

    /// <summary>Removes the youngest good buff; among buffs of one age, and against some older ones, the lower id counts.</summary>
    public void RemoveRecentStatBuff()
    {
        StatBuff? recent = null;
        foreach (var buff in StatBuffs.Where(buff => buff.RowData.Value >= 0))
        {
            if (recent is null || (Age(buff) <= Age(recent) && buff.RowData.Id < recent.RowData.Id))
            {
                recent = buff;
            }
        }

        if (recent is not null)
        {
            Remove(recent);
        }

        static int Age(StatBuff buff) => buff.OriginalDuration - buff.RemainedDuration;
    }

    public void RemoveAllStatBuffs() => StatBuffs.Where(buff => buff.RowData.Value > 0).ToList().ForEach(Remove);

    public void ReduceDurations()
    {
        foreach (var buff in Values)
        {
            buff.RemainedDuration--;
        }
    }

    /// <summary>True when buffs had run out.</summary>
    public bool RemoveExpired(BuffLimitSheet? buffLimitSheet)
    {
        var count = Count;
        foreach (var (groupId, buff) in this)
        {
            if (buff.RemainedDuration <= 0)
            {
                Remove(groupId);
            }
        }

        if (count == Count)
        {
            return false;
        }

        stats.SetBuffs(StatBuffs, buffLimitSheet);
        return true;
    }

    private List<Buff> RemoveDebuffs(int chance, IRandom random)
    {
        var removed = Values.Where(buff => buff.IsDebuff() && random.Next(0, 100) < chance).ToList();
        foreach (var buff in removed)
        {
            if (buff is StatBuff statBuff)
            {
                Remove(statBuff);
            }
            else
            {
                Remove(buff.BuffInfo.GroupId);
            }
        }

        return removed;
    }
}
