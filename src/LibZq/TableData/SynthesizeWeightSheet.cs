/*
 * Maps an item to its weight in synthesis.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

public class SynthesizeWeightSheet() : Sheet<int, SynthesizeWeightSheet.Row>(nameof(SynthesizeWeightSheet))
{
    /// <summary>The weight of an item without a row.</summary>
    public const int DefaultWeight = 0;

    public class Row : SheetRow<int>
    {
        public override int Key => ItemId;

        public int ItemId { get; private set; }

        public int Weight { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            ItemId = ParseInt(fields[0]);
            // An unreadable weight becomes DefaultWeight, the same as having no row, while an
            // unreadable item id throws.
            Weight = ParseInt(fields[1], DefaultWeight);
        }
    }
}
