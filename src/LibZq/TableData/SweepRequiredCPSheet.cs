/*
 * Maps a stage to the combat power needed to sweep it; both cells are parsed strictly, so an empty
 * or unreadable one refuses the line.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The combat power that sweeping a stage asks for.</summary>
public class SweepRequiredCPSheet() : Sheet<int, SweepRequiredCPSheet.Row>(nameof(SweepRequiredCPSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => StageId;

        public int StageId { get; private set; }

        public long RequiredCP { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            StageId = ParseInt(fields[0]);
            RequiredCP = ParseLong(fields[1]);
        }
    }
}
