/*
 * Holds the groups of a summon with cost, optional grade guarantees and weighted recipes. Row.Set
 * reads the four fixed cells, lets SetGuarantee find the column where the recipes begin, and reads
 * recipe and ratio pairs from there. The ratio methods then work on the recipes in the order of
 * the line.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>What a summon costs, what it may give, and which grade it guarantees.</summary>
public class SummonSheet() : Sheet<int, SummonSheet.Row>(nameof(SummonSheet))
{
    public class Row : SheetRow<int>
    {
        public const int MaxRecipeCount = 100;
        private const string Guarantee = "GUARANTEE";

        public override int Key => GroupId;

        public int GroupId { get; private set; }

        public int CostMaterial { get; private set; }

        public int CostMaterialCount { get; private set; }

        public int CostQmz { get; private set; }

        public int? MinimumGrade11 { get; private set; }

        public int? GuaranteeCount11 { get; private set; }

        public int? MinimumGrade110 { get; private set; }

        public int? GuaranteeCount110 { get; private set; }

        public List<(int RecipeId, int Ratio)> Recipes { get; } = [];

        /// <summary>
        /// The larger bound is tested first, and the cases do not fall back: 110 summons with only
        /// the pair for 11 set give false, while 109 give true.
        /// </summary>
        public bool UseGradeGuarantee(int summonCount) => summonCount switch
        {
            >= 110 => MinimumGrade110 is not null && GuaranteeCount110 is not null,
            >= 11 => MinimumGrade11 is not null && GuaranteeCount11 is not null,
            _ => false,
        };

        /// <summary>
        /// Ratios 50, 30 and 20 give 100 here, and CumulativeRatio(2) gives 80.
        /// </summary>
        public int TotalRatio() => Recipes.Sum(recipe => recipe.Ratio);

        /// <summary>The ratios of the first recipes together, of all when there are fewer.</summary>
        public int CumulativeRatio(int index) => index is >= 1 and <= MaxRecipeCount
            ? Recipes.Take(index).Sum(recipe => recipe.Ratio)
            : throw new IndexOutOfRangeException($"{index} is not valid index. Use between 1 and {MaxRecipeCount}.");

        public override void Set(IReadOnlyList<string> fields)
        {
            GroupId = ParseInt(fields[0]);
            CostMaterial = ParseInt(fields[1]);
            CostMaterialCount = ParseInt(fields[2]);
            CostQmz = ParseInt(fields[3]);
            var start = SetGuarantee(fields);

            // Two recipes are the least; the following ones end with the first gap.
            Recipes.Add((ParseInt(fields[start]), ParseInt(fields[start + 1])));
            // Both pairs are parsed strictly, so a gap here refuses the row, where a later one
            // only ends the list.
            Recipes.Add((ParseInt(fields[start + 2]), ParseInt(fields[start + 3])));
            // Counts cells, not recipes, so empty trailing cells count too: with start 4, up to
            // 204 cells pass.
            if (fields.Count > start + (2 * MaxRecipeCount))
            {
                throw new IndexOutOfRangeException($"Provided recipe count {(fields.Count - start) / 2} exceeds {MaxRecipeCount}.");
            }

            // Begins after the two pairs already read; a last cell without a partner is ignored.
            for (var i = start + 4; i + 1 < fields.Count; i += 2)
            {
                if (!TryParseInt(fields[i], out var recipeId) || !TryParseInt(fields[i + 1], out var ratio))
                {
                    break;
                }

                Recipes.Add((recipeId, ratio));
            }
        }

        /// <summary>Reads the guarantee, if there is one, and returns where the recipes begin.</summary>
        private int SetGuarantee(IReadOnlyList<string> fields)
        {
            // Without the marker word in the fifth cell, that cell is already the first recipe.
            if (fields.Count <= 4 || fields[4] != Guarantee)
            {
                return 4;
            }

            MinimumGrade11 = Optional(fields[5]);
            GuaranteeCount11 = Optional(fields[6]);
            if (fields.Count <= 8)
            {
                return 7;
            }

            // These two cells belong to the guarantee even when empty, so a line without the
            // second guarantee must keep them blank, or its first recipe would be read as one.
            MinimumGrade110 = Optional(fields[7]);
            GuaranteeCount110 = Optional(fields[8]);
            return 9;
        }

        /// <summary>
        /// Only an empty cell means no value; other text that is no number throws.
        /// </summary>
        private static int? Optional(string cell) => cell.Length == 0 ? null : ParseInt(cell);
    }
}

public class EquipmentSummonSheet : SummonSheet;

public class RuneSummonSheet : SummonSheet;

public class CostumeSummonSheet : SummonSheet;
