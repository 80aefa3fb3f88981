namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Gives crafted equipment, mostly auras.</summary>
[ActionType("aura_summon")]
public partial class AuraSummon : SummonAction<EquipmentSummonSheet>, IAuraSummonV1
{
    protected override IEnumerable<Type> SheetTypes =>
    [
        typeof(EquipmentItemRecipeSheet), typeof(EquipmentItemSheet), typeof(EquipmentItemSubRecipeSheetV2),
        typeof(EquipmentItemOptionSheet), typeof(SkillSheet),
    ];

    protected override string BoostTarget => BoostScheduleSheet.Targets.EquipmentSummonGuarantee;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("aa", AvatarAddress.Serialize()),
        ("gid", GroupId.Serialize()),
        ("sc", SummonCount.Serialize()));

    /// <summary>The equipment with its recipe, in the order of the draws.</summary>
    public static List<(int RecipeId, Equipment Equipment)> SimulateSummon(
        string addressesHex,
        EquipmentItemRecipeSheet recipeSheet,
        EquipmentItemSheet equipmentItemSheet,
        EquipmentItemSubRecipeSheetV2 equipmentItemSubRecipeSheetV2,
        EquipmentItemOptionSheet optionSheet,
        SkillSheet skillSheet,
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        long blockIndex,
        BoostScheduleSheet.Row? guaranteeBoost = null)
    {
        var recipeIds = SummonHelper.DrawSummon(summonRow, summonCount, random, count => SummonHelper.GetSummonRecipeIdsWithGradeGuarantee(
            summonRow, count, random, equipmentItemSheet, recipeSheet, guaranteeBoost));
        return [.. recipeIds.Select(id => (id, Craft(id)))];

        Equipment Craft(int recipeId)
        {
            var recipe = recipeSheet.Require(recipeId, addressesHex);
            var row = equipmentItemSheet.Require(recipe.ResultEquipmentId, addressesHex, "equipmentItemSheet");
            var subRecipe = recipe.SubRecipeIds is [var first, ..]
                ? equipmentItemSubRecipeSheetV2.Require(first, addressesHex)
                : throw new InvalidRecipeIdException($"Recipe {recipeId} does not have any subRecipe.");
            var equipment = (Equipment)ItemFactory.CreateItemUsable(row, random.GenerateRandomGuid(), blockIndex);
            AddAndUnlockOption(equipment, random, subRecipe, optionSheet, skillSheet);
            return equipment;
        }
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["aa"].ToAddress();
        GroupId = plainValue["gid"].ToInteger();
        SummonCount = plainValue["sc"].ToInteger();
    }

    protected override IWorld Summon(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        Sheets sheets,
        SummonSheet.Row row,
        BoostScheduleSheet.Row? boost,
        string addressesHex)
    {
        var results = SimulateSummon(
            addressesHex,
            sheets.GetSheet<EquipmentItemRecipeSheet>(),
            sheets.GetSheet<EquipmentItemSheet>(),
            sheets.GetSheet<EquipmentItemSubRecipeSheetV2>(),
            sheets.GetSheet<EquipmentItemOptionSheet>(),
            sheets.GetSheet<SkillSheet>(),
            row,
            SummonCount,
            context.GetRandom(),
            context.BlockIndex,
            boost);
        foreach (var (recipeId, equipment) in results)
        {
            avatar.QuestList.UpdateCombinationEquipmentQuest(recipeId);
            avatar.UpdateFromCombination(equipment);
            avatar.UpdateQuestRewards(sheets.GetSheet<MaterialItemSheet>());
        }

        return world;
    }
}
