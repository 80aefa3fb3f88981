/*
 * Holds the buffs that work through actions. Row lets BuffRow read its part of the line first,
 * then takes columns 5 to 7 for itself.
 */
namespace Velmora.TableData;

using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using static Velmora.TableData.TableExtensions;

public class ActionBuffSheet() : Sheet<int, ActionBuffSheet.Row>(nameof(ActionBuffSheet))
{
    public class Row : BuffRow
    {
        public ActionBuffType ActionBuffType { get; private set; }

        public ElementalType ElementalType { get; private set; }

        public decimal ATKPowerRatio { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // Enum.Parse minds upper and lower case and throws on an unknown name, so a misspelled
            // cell fails the load.
            ActionBuffType = Enum.Parse<ActionBuffType>(fields[5]);
            ElementalType = Enum.Parse<ElementalType>(fields[6]);
            ATKPowerRatio = ParseDecimal(fields[7]);
        }
    }
}
