/*
 * Parses sub-recipe lines into costs, up to three materials and up to four options with decimal
 * ratios. Set reads cells by fixed position: 1 to 3 are costs, 4 to 9 material pairs, 10 to 17
 * option pairs, and 18 the option limit. MaterialInfo.ReadAll is also used by
 * EquipmentItemSubRecipeSheetV2, so a change to it reaches both tables.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The older sub-recipes, which older code still reads.</summary>
public class EquipmentItemSubRecipeSheet() : Sheet<int, EquipmentItemSubRecipeSheet.Row>(nameof(EquipmentItemSubRecipeSheet))
{
    public readonly record struct MaterialInfo(int Id, int Count)
    {
        /// <summary>Reads pairs of id and count; a pair with a gap is passed over.</summary>
        internal static IEnumerable<MaterialInfo> ReadAll(IReadOnlyList<string> fields, int start, int count)
        {
            // The count is in pairs, not cells: start 4 and count 3 visit i = 4, 6 and 8 and so
            // read cells 4 to 9.
            for (var i = start; i < start + (2 * count); i += 2)
            {
                if (fields[i].Length > 0 && fields[i + 1].Length > 0)
                {
                    yield return new(ParseInt(fields[i]), ParseInt(fields[i + 1]));
                }
            }
        }
    }

    public readonly record struct OptionInfo(int Id, decimal Ratio);

    public class Row : IdRow
    {
        public int RequiredActionPoint { get; private set; }

        public long RequiredGold { get; private set; }

        public long RequiredBlockIndex { get; private set; }

        public List<MaterialInfo> Materials { get; } = [];

        public List<OptionInfo> Options { get; } = [];

        public int MaxOptionLimit { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RequiredActionPoint = ParseInt(fields[1]);
            RequiredGold = ParseLong(fields[2]);
            RequiredBlockIndex = ParseInt(fields[3]);
            Materials.AddRange(MaterialInfo.ReadAll(fields, 4, 3));
            // Visits 10, 12, 14 and 16. A pair with either cell empty is left out, so Options may
            // hold fewer than four entries and its positions need not match the columns.
            for (var i = 10; i < 18; i += 2)
            {
                if (fields[i].Length > 0 && fields[i + 1].Length > 0)
                {
                    Options.Add(new(ParseInt(fields[i]), ParseDecimal(fields[i + 1])));
                }
            }

            MaxOptionLimit = ParseInt(fields[18]);
        }
    }
}
