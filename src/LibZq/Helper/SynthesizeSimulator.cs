/*
 * Runs a synthesis from the cost of a batch to the finished items. Simulate reads the required
 * count and success rate, splits the materials into batches and makes one item per batch. For each
 * batch it draws the luck, then GetSynthesizedItem takes the costume or the equipment path, and
 * both choose their row through Draw. All random numbers come from the one RandomObject of the
 * input, so an added, dropped or moved draw can change every result after it.
 */
namespace Velmora.Helper;

using Libzarn.Action;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>
/// Turns costumes or equipment of one grade and kind into new ones of the same kind, with luck of the next grade. The order and the
/// bounds of the draws are part of the rule.
/// </summary>
public static partial class SynthesizeSimulator
{
    public readonly record struct InputData
    {
        public required int Grade { get; init; }

        public required ItemSubType ItemSubType { get; init; }

        /// <summary>
        /// Has to be a whole multiple, at least one, of the required count after the boost;
        /// otherwise Simulate throws.
        /// </summary>
        public required int MaterialCount { get; init; }

        public required SynthesizeSheet SynthesizeSheet { get; init; }

        public required SynthesizeWeightSheet SynthesizeWeightSheet { get; init; }

        public required CostumeItemSheet CostumeItemSheet { get; init; }

        public required EquipmentItemSheet EquipmentItemSheet { get; init; }

        public required EquipmentItemRecipeSheet EquipmentItemRecipeSheet { get; init; }

        public required EquipmentItemSubRecipeSheetV2 EquipmentItemSubRecipeSheetV2 { get; init; }

        public required EquipmentItemOptionSheet EquipmentItemOptionSheet { get; init; }

        public required SkillSheet SkillSheet { get; init; }

        /// <summary>New equipment can be used from this block on.</summary>
        public required long BlockIndex { get; init; }

        /// <summary>
        /// Shared by the whole run: each batch goes on from where the batch before it left the
        /// sequence.
        /// </summary>
        public required IRandom RandomObject { get; init; }

        /// <summary>
        /// Null leaves the required count as the sheet has it.
        /// </summary>
        public BoostScheduleSheet.Row? RequiredCountBoost { get; init; }
    }

    /// <summary>The recipe that new equipment was made by.</summary>
    public readonly record struct EquipmentData(int RecipeId, int SubRecipeId);

    public static List<SynthesizeResult> Simulate(InputData inputData)
    {
        var grade = inputData.Grade;
        var subType = inputData.ItemSubType;
        if (!inputData.SynthesizeSheet.TryGetValue(grade, out var row))
        {
            throw new SheetRowNotFoundException(
                $"Aborted as the synthesize row for grade ({grade}) was failed to load in {nameof(SynthesizeSheet)}", grade);
        }

        var (tableCount, succeedRate) = row.RequiredCountDict[subType];
        var required = GetRequiredCount(tableCount, inputData.RequiredCountBoost);
        // A required count of 0 gives no batches instead of a division by zero, and so ends in the
        // exception below.
        var count = required == 0 ? 0 : inputData.MaterialCount / required;
        // Leftovers are refused, not ignored: at 10 per batch, 20 materials make two items, while
        // 25 give a count of 2 and throw because 2 * 10 is not 25.
        if (count < 1 || inputData.MaterialCount != count * required)
        {
            throw new NotEnoughMaterialException(
                $"Aborted as the number of materials for grade {grade} and subtype {subType} is not enough.");
        }

        List<SynthesizeResult> results = [];
        for (var i = 0; i < count; i++)
        {
            // The draw runs from 0 to SucceedRateMax - 1, so a rate of 0 never succeeds and a rate
            // of SucceedRateMax always does. It is made in either case, which keeps the later
            // draws in place.
            var success = inputData.RandomObject.Next(SynthesizeSheet.SucceedRateMax) < succeedRate;
            var (item, made) = GetSynthesizedItem(inputData, success);
            // A lucky draw can still fall back to the old grade when the next one has no items, so
            // the grade of the item is compared as well.
            results.Add(new(item, success && item.Grade != grade, made.RecipeId, made.SubRecipeId));
        }

        return results;
    }

    /// <summary>
    /// A count below 1 skips the boost and comes back unchanged, while a boosted count is held at 1
    /// or more, so a boost cannot make a batch free.
    /// </summary>
    public static int GetRequiredCount(int requiredCount, BoostScheduleSheet.Row? requiredCountBoost) =>
        requiredCount >= 1 && requiredCountBoost is not null ? Math.Max(1, requiredCountBoost.Apply(requiredCount)) : requiredCount;

    /// <summary>
    /// Throws below 1, and at int.MaxValue, where adding 1 would overflow.
    /// </summary>
    public static int GetTargetGrade(int gradeId) => gradeId is >= 1 and < int.MaxValue
        ? gradeId + 1
        : throw new ArgumentOutOfRangeException(nameof(gradeId), gradeId, null);

    /// <summary>
    /// Costumes get the default EquipmentData, which puts 0 in both recipe ids of the result.
    /// </summary>
    private static (ItemBase Item, EquipmentData Made) GetSynthesizedItem(InputData input, bool success) => input.ItemSubType switch
    {
        ItemSubType.FullCostume or ItemSubType.Title => (GetRandomCostume(input, success), default),
        ItemSubType.Aura or ItemSubType.Grimoire => GetRandomEquipment(input, success),
        _ => throw new ArgumentOutOfRangeException(nameof(input), input.ItemSubType, null),
    };

    /// <summary>
    /// Draw is an argument and so runs first: the row is drawn before CreateItem gets the random
    /// source.
    /// </summary>
    private static ItemBase GetRandomCostume(InputData input, bool success) =>
        ItemFactory.CreateItem(Draw(input, success, input.CostumeItemSheet.Values), input.RandomObject);

    private static (ItemBase Item, EquipmentData Made) GetRandomEquipment(InputData input, bool success)
    {
        var row = Draw(input, success, input.EquipmentItemSheet.Values);
        // When several recipes make the same equipment, the first in sheet order is taken, so the
        // order of the rows matters.
        var recipe = input.EquipmentItemRecipeSheet.Values.FirstOrDefault(recipe => recipe.ResultEquipmentId == row.Id)
            ?? throw new SheetRowNotFoundException(
                $"Aborted as the recipe row for equipment ({row.Id}) was failed to load in {nameof(EquipmentItemRecipeSheet)}", row.Id);
        // Takes the first sub recipe and ignores the others; an empty list does not match and
        // throws.
        if (recipe.SubRecipeIds is not [var subRecipeId, ..])
        {
            throw new InvalidRecipeIdException($"Recipe of item id({row.Id}) does not have any subRecipe.");
        }

        if (!input.EquipmentItemSubRecipeSheetV2.TryGetValue(subRecipeId, out var subRecipe))
        {
            throw new SheetRowNotFoundException(nameof(EquipmentItemSubRecipeSheetV2), subRecipeId);
        }

        // The id is generated before the options are added. Both use the same random source, so
        // swapping the two steps would change the id and the options.
        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, input.RandomObject.GenerateRandomGuid(), input.BlockIndex);
        AuraSummon.AddAndUnlockOption(equipment, input.RandomObject, subRecipe, input.EquipmentItemOptionSheet, input.SkillSheet);
        return (equipment, new(recipe.Id, subRecipeId));
    }

    /// <summary>Draws by weight from the next grade or, without luck or without such items, from the same one.</summary>
    private static TRow Draw<TRow>(InputData input, bool success, ICollection<TRow> rows)
        where TRow : ItemSheet.Row
    {
        // Without luck the pool starts empty, and the next line fills it from the input's own
        // grade. That line also serves as the fallback for luck without items.
        var pool = success ? PoolOf(GetTargetGrade(input.Grade)) : [];
        pool = pool is [] ? PoolOf(input.Grade) : pool;
        if (pool is [])
        {
            throw new InvalidOperationException(
                $"No available items to synthesize for grade {(Grade)input.Grade} and subtype {input.ItemSubType}");
        }

        var total = pool.Sum(WeightOf);
        // Weights that add up to 0 leave no range to draw from, even though the pool has items.
        if (total <= 0)
        {
            throw new InvalidOperationException(
                $"The pool of {pool.Count} item(s) adds up to a weight of {total}, so there is nothing to draw from it.");
        }

        // Each row's weight is taken off until the number falls below 0. With weights 3, 5 and 2,
        // a draw of 0 to 2 takes the first row, 3 to 7 the second, 8 or 9 the third. A row of
        // weight 0 is never taken.
        var left = input.RandomObject.Next(total);
        return pool.First(row => (left -= WeightOf(row)) < 0);

        // Keeps the order of the sheet, which decides which row a drawn number falls on.
        List<TRow> PoolOf(int grade) => [.. rows.Where(row => row.ItemSubType == input.ItemSubType && row.Grade == grade)];

        // An item without a weight row is still in the draw, at the default weight.
        int WeightOf(TRow row) =>
            input.SynthesizeWeightSheet.TryGetValue(row.Id, out var weight) ? weight.Weight : SynthesizeWeightSheet.DefaultWeight;
    }
}
