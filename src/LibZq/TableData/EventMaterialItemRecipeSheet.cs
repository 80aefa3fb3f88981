/*
 * Parses event recipes whose materials are interchangeable: the line gives a result, one total
 * count and a list of accepted material ids. Set reads the result and the total from cells 1 to 3
 * and the ids from the cells after them.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Event recipes that take a number of materials, picked freely from a list.</summary>
public class EventMaterialItemRecipeSheet() : Sheet<int, EventMaterialItemRecipeSheet.Row>(nameof(EventMaterialItemRecipeSheet))
{
    private const int MaterialCells = 12;

    public class Row : IdRow
    {
        public int ResultMaterialItemId { get; private set; }

        public int ResultMaterialItemCount { get; private set; }

        /// <summary>Over all the listed materials together.</summary>
        public int RequiredMaterialsCount { get; private set; }

        public List<int> RequiredMaterialsId { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ResultMaterialItemId = ParseInt(fields[1]);
            ResultMaterialItemCount = ParseInt(fields[2]);
            RequiredMaterialsCount = ParseInt(fields[3]);
            // Visits cells 4 to 15, so a line needs all sixteen cells even when some are empty.
            // Empty ones are skipped, and the list holds only the ids given.
            for (var i = 4; i < 4 + MaterialCells; i++)
            {
                if (fields[i].Length > 0)
                {
                    RequiredMaterialsId.Add(ParseInt(fields[i]));
                }
            }
        }
    }
}
