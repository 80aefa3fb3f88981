/*
 * Parses the V2 sub-recipe lines, whose options take three cells each: id, ratio and block delay.
 * Cells 1 to 9 have the same layout as in EquipmentItemSubRecipeSheet, and its
 * MaterialInfo.ReadAll reads the materials. Two further columns are optional and leave their
 * properties null when the line ends before them.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>A way to make a recipe's equipment: more materials and the options that may come out.</summary>
public class EquipmentItemSubRecipeSheetV2() : Sheet<int, EquipmentItemSubRecipeSheetV2.Row>(nameof(EquipmentItemSubRecipeSheetV2))
{
    /// <summary>The ratio is in ten-thousandths; the blocks delay the item when the option comes.</summary>
    public readonly record struct OptionInfo(int Id, int Ratio, int RequiredBlockIndex);

    public class Row : IdRow
    {
        public int RequiredActionPoint { get; private set; }

        public long RequiredGold { get; private set; }

        public long RequiredBlockIndex { get; private set; }

        public List<EquipmentItemSubRecipeSheet.MaterialInfo> Materials { get; } = [];

        public List<OptionInfo> Options { get; } = [];

        /// <summary>
        /// Null means that the line had no such column, which differs from an explicit false.
        /// </summary>
        public bool? IsVeduruveredSubRecipe { get; private set; }

        public int? RewardHammerPoint { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RequiredActionPoint = ParseInt(fields[1]);
            RequiredGold = ParseLong(fields[2]);
            RequiredBlockIndex = ParseInt(fields[3]);
            Materials.AddRange(EquipmentItemSubRecipeSheet.MaterialInfo.ReadAll(fields, 4, 3));
            // Visits 10, 13, 16 and 19, so the four options fill cells 10 to 21. One empty cell of
            // the three drops the whole option.
            for (var i = 10; i < 22; i += 3)
            {
                if (fields[i].Length > 0 && fields[i + 1].Length > 0 && fields[i + 2].Length > 0)
                {
                    Options.Add(new(ParseInt(fields[i]), ParseInt(fields[i + 1]), ParseInt(fields[i + 2])));
                }
            }

            // Cells 22 and 23 come as a pair: a line with a cell 22 is also read at 23.
            if (fields.Count > 22)
            {
                IsVeduruveredSubRecipe = bool.Parse(fields[22]);
                RewardHammerPoint = ParseInt(fields[23]);
            }
        }
    }
}
