/*
 * Finds the gift whose block range contains a given block and lists its items. It does not record
 * who has claimed, so the caller must keep track of that.
 */
namespace Velmora.TableData;

using System.Diagnostics.CodeAnalysis;
using static Velmora.TableData.TableExtensions;

/// <summary>Gifts that every character may claim once while their blocks last.</summary>
public class ClaimableGiftsSheet() : Sheet<int, ClaimableGiftsSheet.Row>(nameof(ClaimableGiftsSheet))
{
    public bool TryFindRowByBlockIndex(long blockIndex, [MaybeNullWhen(false)] out Row row)
    {
        // If ranges overlap, the first gift in the order of the list wins and the others stay
        // hidden at that block.
        row = OrderedList!.FirstOrDefault(gift => gift.Validate(blockIndex));
        return row is not null;
    }

    public class Row : IdRow
    {
        private const int MaxItemCount = 5;

        public long StartedBlockIndex { get; private set; }

        public long EndedBlockIndex { get; private set; }

        public List<(int itemId, int quantity, bool tradable)> Items { get; } = [];

        /// <summary>
        /// Both ends are included: a gift from 100 to 200 can still be claimed at block 200.
        /// </summary>
        public bool Validate(long blockIndex) => StartedBlockIndex <= blockIndex && blockIndex <= EndedBlockIndex;

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StartedBlockIndex = ParseLong(fields[1]);
            EndedBlockIndex = ParseLong(fields[2]);
            // Reads up to five groups of three cells from column 3 on and stops before an
            // incomplete group, so shorter rows are fine.
            for (var i = 3; i < 3 + (3 * MaxItemCount) && i + 2 < fields.Count; i += 3)
            {
                // A group without a readable, nonzero id and quantity is skipped, and later groups
                // still count.
                if (TryParseInt(fields[i], out var itemId) && itemId != 0 && TryParseInt(fields[i + 1], out var quantity) && quantity != 0)
                {
                    Items.Add((itemId, quantity, ParseBool(fields[i + 2], true)));
                }
            }
        }
    }
}
