/*
 * Maps each world to its name and its run of stages. Row.Set reads four cells by position, and
 * StagesCount is worked out from the two ends on each read.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class WorldSheet() : Sheet<int, WorldSheet.Row>(nameof(WorldSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public string Name { get; private set; } = string.Empty;

        public int StageBegin { get; private set; }

        public int StageEnd { get; private set; }

        /// <summary>
        /// Both ends count, hence the + 1: stages 51 to 100 are 50 stages, not 49.
        /// </summary>
        public int StagesCount => StageEnd - StageBegin + 1;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            Name = fields[1];
            StageBegin = ParseInt(fields[2], 0);
            StageEnd = ParseInt(fields[3], 0);
        }
    }
}
