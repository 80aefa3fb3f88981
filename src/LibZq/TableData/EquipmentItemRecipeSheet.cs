/*
 * Reads equipment recipes: the result, the base material, the costs, the stage that unlocks them
 * and up to three sub-recipes. GetAllMaterials joins the base material with those of one
 * sub-recipe from the sheet it is given.
 */
namespace Velmora.TableData;

using Velmora.Model.EnumType;
using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

public class EquipmentItemRecipeSheet() : Sheet<int, EquipmentItemRecipeSheet.Row>(nameof(EquipmentItemRecipeSheet))
{
    public class Row : IdRow
    {
        public int ResultEquipmentId { get; private set; }

        public int MaterialId { get; private set; }

        public int MaterialCount { get; private set; }

        public int RequiredActionPoint { get; private set; }

        public long RequiredGold { get; private set; }

        public long RequiredBlockIndex { get; private set; }

        public int UnlockStage { get; private set; }

        /// <summary>The plain way, the better one, and that of the special world.</summary>
        public List<int> SubRecipeIds { get; } = [];

        public long CRYSTAL { get; private set; }

        public ItemSubType? ItemSubType { get; private set; }

        /// <summary>
        /// Only the third listed id counts, so null, or a recipe with fewer than three sub-recipes,
        /// gives false.
        /// </summary>
        public bool IsVedurUveredSubRecipe(int? subRecipeId) => subRecipeId is { } id && SubRecipeIds.Count > 2 && SubRecipeIds[2] == id;

        /// <summary>The base material and those of one sub-recipe, which is picked by ascending id.</summary>
        public List<EquipmentItemSubRecipeSheet.MaterialInfo> GetAllMaterials(EquipmentItemSubRecipeSheetV2 sheet, CraftType subRecipeType)
        {
            List<EquipmentItemSubRecipeSheet.MaterialInfo> materials = [new(MaterialId, MaterialCount)];
            // A value outside CraftType means a craft without a sub-recipe, which takes the base
            // material alone.
            if (Enum.IsDefined(subRecipeType))
            {
                // The order comes from the sheet, not from SubRecipeIds: with ids 12, 10 and 11,
                // craft type 1 picks 11. A type beyond the number of rows found throws.
                var subRecipes = sheet.OrderedList!.Where(row => SubRecipeIds.Contains(row.Id)).ToList();
                materials.AddRange(subRecipes[(int)subRecipeType].Materials);
            }

            return materials;
        }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            ResultEquipmentId = ParseInt(fields[1]);
            MaterialId = ParseInt(fields[2]);
            MaterialCount = ParseInt(fields[3]);
            RequiredActionPoint = ParseInt(fields[4]);
            RequiredGold = ParseLong(fields[5]);
            RequiredBlockIndex = ParseLong(fields[6]);
            UnlockStage = ParseInt(fields[7]);
            // The first empty cell ends the list, so the position of an id in SubRecipeIds matches
            // its column.
            for (var i = 8; i <= 10 && fields[i].Length > 0; i++)
            {
                SubRecipeIds.Add(ParseInt(fields[i]));
            }

            // Lines may stop after cell 10: a missing or empty price is zero, and a missing
            // subtype is null.
            CRYSTAL = fields.Count > 11 && fields[11].Length > 0 ? ParseLong(fields[11]) : 0;
            ItemSubType = fields.Count > 12 ? Enum.Parse<ItemSubType>(fields[12]) : null;
        }
    }
}
