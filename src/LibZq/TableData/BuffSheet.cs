namespace Velmora.TableData;

using Velmora.Model.Skill;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>The single buff table of the oldest battles.</summary>
public class BuffSheet() : Sheet<int, BuffSheet.Row>(nameof(StatBuffSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int GroupId { get; private set; }

        public int Chance { get; private set; }

        public int Duration { get; private set; }

        public SkillTargetType TargetType { get; private set; }

        public StatModifier StatModifier { get; private set; } = new(StatType.NONE, StatModifier.OperationType.Add, 0);

        public string IconResource { get; private set; } = string.Empty;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            GroupId = ParseInt(fields[1]);
            Chance = ParseInt(fields[2]);
            Duration = ParseInt(fields[3]);
            TargetType = Enum.Parse<SkillTargetType>(fields[4]);
            StatModifier = new(
                Enum.Parse<StatType>(fields[5]), Enum.Parse<StatModifier.OperationType>(fields[6]), ParseInt(fields[7]));
            IconResource = fields[8];
        }
    }
}
