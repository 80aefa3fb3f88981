/*
 * Reads enhancement costs with separate ratios and block counts for success, great success and
 * failure. The base row takes cells 0 to 4, this row cells 5 to 10, and SetGrowth the rest.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class EnhancementCostSheetV2() : Sheet<int, EnhancementCostSheetV2.Row>(nameof(EnhancementCostSheetV2))
{
    public class Row : EnhancementGrowthRow
    {
        public int SuccessRatio { get; private set; }

        public int GreatSuccessRatio { get; private set; }

        public int FailRatio { get; private set; }

        public int SuccessRequiredBlockIndex { get; private set; }

        public int GreatSuccessRequiredBlockIndex { get; private set; }

        public int FailRequiredBlockIndex { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            SuccessRatio = ParseInt(fields[5], 0);
            GreatSuccessRatio = ParseInt(fields[6], 0);
            FailRatio = ParseInt(fields[7], 0);
            SuccessRequiredBlockIndex = ParseInt(fields[8], 0);
            GreatSuccessRequiredBlockIndex = ParseInt(fields[9], 0);
            FailRequiredBlockIndex = ParseInt(fields[10], 0);
            // Growth follows the six cells above, so a column added before it must move this start
            // too; the block ends at cell 18.
            SetGrowth(fields, 11);
        }
    }
}
