namespace Velmora.TableData;

using Velmora.Model.Skill;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

public class StatBuffSheet() : Sheet<int, StatBuffSheet.Row>(nameof(StatBuffSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        /// <summary>A fighter holds one buff of a group at most.</summary>
        public int GroupId { get; private set; }

        public int Chance { get; private set; }

        public int Duration { get; private set; }

        public SkillTargetType TargetType { get; private set; }

        public StatType StatType { get; private set; }

        public StatModifier.OperationType OperationType { get; private set; }

        public long Value { get; private set; }

        public bool IsEnhanceable { get; private set; }

        public int MaxStack { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            GroupId = ParseInt(fields[1]);
            Chance = ParseInt(fields[2]);
            Duration = ParseInt(fields[3]);
            TargetType = Enum.Parse<SkillTargetType>(fields[4]);
            StatType = Enum.Parse<StatType>(fields[5]);
            OperationType = Enum.Parse<StatModifier.OperationType>(fields[6]);
            Value = ParseLong(fields[7]);
            IsEnhanceable = fields.Count < 9 || ParseBool(fields[8], true);
            MaxStack = fields.Count < 10 ? 0 : ParseInt(fields[9], 0);
        }
    }
}
