namespace Velmora.TableData;

using Velmora.Model.Skill;
using static Velmora.TableData.TableExtensions;

/// <summary>What the tables of buffs have in common.</summary>
public abstract class BuffRow : IdRow
{
    /// <summary>A fighter holds one buff of a group at most.</summary>
    public int GroupId { get; private set; }

    public int Chance { get; private set; }

    public int Duration { get; private set; }

    public SkillTargetType TargetType { get; private set; }

    public override void Set(IReadOnlyList<string> fields)
    {
        base.Set(fields);
        GroupId = ParseInt(fields[1]);
        Chance = ParseInt(fields[2]);
        Duration = ParseInt(fields[3]);
        TargetType = Enum.Parse<SkillTargetType>(fields[4]);
    }
}
