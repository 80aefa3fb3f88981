/*
 * Reads for each stage up to five elements, one per cell after the id.
 */
namespace Velmora.TableData;

using Velmora.Model.Elemental;

/// <summary>The elements that each stage of the special world admits.</summary>
public class VeduruveredSheet() : Sheet<int, VeduruveredSheet.Row>(nameof(VeduruveredSheet))
{
    public class Row : IdRow
    {
        public List<ElementalType> ElementalTypes { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            // All five cells must be there, but empty ones are skipped, so the list holds just the
            // named elements in column order.
            for (var i = 1; i <= 5; i++)
            {
                if (fields[i].Length > 0)
                {
                    ElementalTypes.Add(Enum.Parse<ElementalType>(fields[i]));
                }
            }
        }
    }
}
