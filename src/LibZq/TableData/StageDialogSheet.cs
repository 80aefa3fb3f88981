/*
 * Ties a stage to a dialog, one pair for each row, under an id of its own.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The dialogs that open a stage.</summary>
public class StageDialogSheet() : Sheet<int, StageDialogSheet.Row>(nameof(StageDialogSheet))
{
    public class Row : IdRow
    {
        public int StageId { get; private set; }

        public int DialogId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            // Field 0 is left to the base class, which is why the fields below start at 1.
            base.Set(fields);
            StageId = ParseInt(fields[1]);
            DialogId = ParseInt(fields[2]);
        }
    }
}
