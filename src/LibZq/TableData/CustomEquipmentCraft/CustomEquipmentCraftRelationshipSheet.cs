/*
 * Reads, for each relationship value, the cost multipliers, the combat power ranges, the resulting
 * item ids and the extra payments of a custom craft. Set walks a wide line with fixed blocks of
 * cells: ranges first, then five item ids, gold and materials. Afterwards GetItemId picks the
 * result for a subtype, and SelectCp draws a number from a chosen range.
 */
namespace Velmora.TableData.CustomEquipmentCraft;

using System.ComponentModel;
using System.Numerics;
using Libzarn.Action;
using Velmora.Extensions;
using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

/// <summary>What a custom craft costs and yields from each relationship on.</summary>
public class CustomEquipmentCraftRelationshipSheet()
    : Sheet<int, CustomEquipmentCraftRelationshipSheet.Row>(nameof(CustomEquipmentCraftRelationshipSheet))
{
    /// <summary>A range of combat power, drawn by weight and then evenly within.</summary>
    public readonly record struct CpGroup(int Ratio, long MinCp, long MaxCp)
    {
        /// <summary>
        /// The upper bound is exclusive, so the + 1 lets MaxCp itself be drawn: a range of 100 to
        /// 200 can give both 100 and 200.
        /// </summary>
        public long SelectCp(IRandom random) => random.NextLong(MinCp, MaxCp + 1);
    }

    /// <summary>Paid by the craft that reaches the relationship.</summary>
    public readonly record struct MaterialCost(int ItemId, int Amount);

    public class Row : SheetRow<int>
    {
        /// <summary>
        /// Cells 3 to 32 hold ten groups of three cells, and the item ids begin right after them.
        /// Moving either constant changes how many groups are read.
        /// </summary>
        private const int CpStart = 3;
        private const int ItemStart = 33;

        public override int Key => Relationship;

        public int Relationship { get; private set; }

        /// <summary>This and the next in ten-thousandths.</summary>
        public long CostMultiplier { get; private set; }

        public long RequiredBlockMultiplier { get; private set; }

        public List<CpGroup> CpGroups { get; } = [];

        public int WeaponItemId { get; private set; }

        public int ArmorItemId { get; private set; }

        public int BeltItemId { get; private set; }

        public int NecklaceItemId { get; private set; }

        public int RingItemId { get; private set; }

        public BigInteger GoldAmount { get; private set; }

        public List<MaterialCost> MaterialCosts { get; } = [];

        /// <summary>
        /// Covers the five subtypes that have a column in the table; anything else throws, so a new
        /// craftable subtype needs both a column and a case here.
        /// </summary>
        public int GetItemId(ItemSubType itemSubType) => itemSubType switch
        {
            ItemSubType.Weapon => WeaponItemId,
            ItemSubType.Armor => ArmorItemId,
            ItemSubType.Belt => BeltItemId,
            ItemSubType.Necklace => NecklaceItemId,
            ItemSubType.Ring => RingItemId,
            _ => throw new InvalidEnumArgumentException($"{itemSubType} it not valid ItemSubType."),
        };

        public override void Set(IReadOnlyList<string> fields)
        {
            Relationship = ParseInt(fields[0]);
            CostMultiplier = ParseLong(fields[1]);
            RequiredBlockMultiplier = ParseLong(fields[2]);
            for (var i = CpStart; i < ItemStart; i += 3)
            {
                // A group without a readable minimum is skipped and later groups are still read.
                // Once the minimum is there, the other two cells are parsed as well.
                if (TryParseLong(fields[i], out var minCp))
                {
                    // The line gives minimum, maximum and ratio, while CpGroup takes the ratio
                    // first, hence the swapped indexes.
                    CpGroups.Add(new(ParseInt(fields[i + 2]), minCp, ParseLong(fields[i + 1])));
                }
            }

            WeaponItemId = ParseInt(fields[ItemStart]);
            ArmorItemId = ParseInt(fields[ItemStart + 1]);
            BeltItemId = ParseInt(fields[ItemStart + 2]);
            NecklaceItemId = ParseInt(fields[ItemStart + 3]);
            RingItemId = ParseInt(fields[ItemStart + 4]);
            // Cell 38 follows the last item id, at ItemStart + 4 = 37. Without a readable amount,
            // no gold is due.
            GoldAmount = TryParseBigInteger(fields[38], out var gold) ? gold : BigInteger.Zero;
            // Two pairs of item id and amount, at cells 39 and 41; a pair without a readable id is
            // left out.
            for (var i = 39; i < 43; i += 2)
            {
                if (TryParseInt(fields[i], out var itemId))
                {
                    MaterialCosts.Add(new(itemId, ParseInt(fields[i + 1])));
                }
            }
        }
    }
}
