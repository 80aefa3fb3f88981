/*
 * Reads enhancement costs with experience and a block count in place of outcome ratios, followed
 * by the growth block in cells 7 to 14.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>What an enhancement costs. Errors name the older table, as they always have.</summary>
public class EnhancementCostSheetV3() : Sheet<int, EnhancementCostSheetV3.Row>(nameof(EnhancementCostSheetV2))
{
    /// <summary>
    /// Looks the hammer up by row id, so the id must be one of this table's keys.
    /// </summary>
    public long GetHammerExp(int hammerId) => this[hammerId].Exp;

    public class Row : EnhancementGrowthRow
    {
        public long Exp { get; private set; }

        public int RequiredBlockIndex { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            Exp = ParseLong(fields[5], 0);
            RequiredBlockIndex = ParseInt(fields[6], 0);
            SetGrowth(fields, 7);
        }
    }
}
