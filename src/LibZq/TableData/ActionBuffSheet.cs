namespace Velmora.TableData;

using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using static Velmora.TableData.TableExtensions;

public class ActionBuffSheet() : Sheet<int, ActionBuffSheet.Row>(nameof(ActionBuffSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int GroupId { get; private set; }

        public int Chance { get; private set; }

        public int Duration { get; private set; }

        public SkillTargetType TargetType { get; private set; }

        public ActionBuffType ActionBuffType { get; private set; }

        public ElementalType ElementalType { get; private set; }

        public decimal ATKPowerRatio { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            GroupId = ParseInt(fields[1]);
            Chance = ParseInt(fields[2]);
            Duration = ParseInt(fields[3]);
            TargetType = Enum.Parse<SkillTargetType>(fields[4]);
            ActionBuffType = Enum.Parse<ActionBuffType>(fields[5]);
            ElementalType = Enum.Parse<ElementalType>(fields[6]);
            ATKPowerRatio = ParseDecimal(fields[7]);
        }
    }
}
