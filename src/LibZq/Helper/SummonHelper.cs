/*
 * Picks recipe ids for a summon by weighted chance. DrawSummon adds the bonus results to the paid
 * count, then either hands that count to the caller's guaranteed draw or draws ids lazily. The
 * methods that return lists go through DrawAll, which reads the guarantee settings and splits the
 * results into plain draws and guaranteed ones; both kinds end in Draw. They share the caller's
 * IRandom, so the number and order of draws decide the results and must stay the same wherever a
 * summon is to be reproduced.
 */
namespace Velmora.Helper;

using Libzarn.Action;
using Velmora.TableData;

/// <summary>How many results a summon gives, and which: by ratio, the last ones perhaps of a minimum grade.</summary>
public static class SummonHelper
{
    /// <summary>
    /// Counts before the bonus; CalculateSummonCount makes them 1, 11 and 110.
    /// </summary>
    public static readonly IReadOnlyList<int> AllowedSummonCount = [1, 10, 100];

    public static bool CheckSummonCountIsValid(int count) => AllowedSummonCount.Contains(count);

    /// <summary>Every ten summons bring one more.</summary>
    public static int CalculateSummonCount(int count) => count + (count / 10);

    /// <summary>
    /// Draw gives null when the ratios don't use up the number drawn, and that is an error here.
    /// </summary>
    public static int GetSummonRecipeIdByRandom(SummonSheet.Row summonRow, IRandom random) => Draw(summonRow.Recipes, random)
        ?? throw new InvalidOperationException(
            $"Failed to select recipe for summon group {summonRow.GroupId}. " +
            "This indicates a data consistency issue with recipe ratios.");

    public static (bool UseGradeGuarantee, int MinimumGrade, int GuaranteeCount) GetGuaranteeSettings(
        SummonSheet.Row summonRow, int summonCount, BoostScheduleSheet.Row? guaranteeBoost = null)
    {
        var (use, grade, count) = GetBaseGuaranteeSettings(summonRow, summonCount);
        // A boost can only raise an existing guarantee's count, not switch a guarantee on. If
        // Apply turned 1 into 20 for 11 results, the cap of 11 - 1 would make it 10.
        return (use, grade, use && guaranteeBoost is not null ? ApplyGuaranteeBoost(guaranteeBoost, count, summonCount) : count);
    }

    /// <summary>
    /// Expects the count with the bonus included, which is why the limits are 11 and 110 rather
    /// than 10 and 100. Table columns left empty count as 0.
    /// </summary>
    public static (bool UseGradeGuarantee, int MinimumGrade, int GuaranteeCount) GetBaseGuaranteeSettings(
        SummonSheet.Row summonRow, int summonCount) => summonCount switch
    {
        >= 110 => (summonRow.UseGradeGuarantee(summonCount), summonRow.MinimumGrade110 ?? 0, summonRow.GuaranteeCount110 ?? 0),
        >= 11 => (summonRow.UseGradeGuarantee(summonCount), summonRow.MinimumGrade11 ?? 0, summonRow.GuaranteeCount11 ?? 0),
        _ => (false, 0, 0),
    };

    /// <summary>Leaves at least one result to chance, unless the table leaves none.</summary>
    public static int ApplyGuaranteeBoost(BoostScheduleSheet.Row guaranteeBoost, int guaranteeCount, int summonCount) => guaranteeCount < 1
        ? guaranteeCount
        : Math.Min(guaranteeBoost.Apply(guaranteeCount), Math.Max(guaranteeCount, summonCount - 1));

    public static List<int> GetSummonRecipeIdsWithGradeGuarantee(
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        EquipmentItemSheet equipmentItemSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet,
        BoostScheduleSheet.Row? guaranteeBoost = null) => DrawAll(
            summonRow,
            summonCount,
            random,
            guaranteeBoost,
            grade => GetGuaranteedGradeRecipeId(summonRow, random, equipmentItemSheet, equipmentItemRecipeSheet, grade));

    /// <summary>For costumes, whose recipe ids are their own ids; the recipe sheet is there for the same shape of both forms.</summary>
    public static List<int> GetSummonRecipeIdsWithGradeGuarantee(
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        CostumeItemSheet costumeItemSheet,
        EquipmentItemRecipeSheet? equipmentItemRecipeSheet = null,
        BoostScheduleSheet.Row? guaranteeBoost = null) => DrawAll(
            summonRow,
            summonCount,
            random,
            guaranteeBoost,
            grade => GetGuaranteedGradeRecipeIdForCostume(summonRow, random, costumeItemSheet, grade));

    /// <summary>
    /// A recipe leads to its equipment and that to a grade; if either row is missing, the grade is
    /// null and the recipe is left out of the draw.
    /// </summary>
    public static int GetGuaranteedGradeRecipeId(
        SummonSheet.Row summonRow,
        IRandom random,
        EquipmentItemSheet equipmentItemSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet,
        int minimumGrade) => DrawGuaranteed(
            summonRow,
            random,
            minimumGrade,
            id => TryGetItemGradeFromRecipeId(id, equipmentItemSheet, equipmentItemRecipeSheet, out var grade) ? grade : null,
            ("equipment", "equipment item"));

    public static int GetGuaranteedGradeRecipeIdForCostume(
        SummonSheet.Row summonRow, IRandom random, CostumeItemSheet costumeItemSheet, int minimumGrade) => DrawGuaranteed(
            summonRow,
            random,
            minimumGrade,
            id => TryGetCostumeGradeFromRecipeId(id, costumeItemSheet, out var grade) ? grade : null,
            ("costume", "costume item"));

    /// <summary>
    /// True only if both the recipe and the equipment it makes are found; otherwise grade is 0, so
    /// check the result before using it.
    /// </summary>
    public static bool TryGetItemGradeFromRecipeId(
        int recipeId, EquipmentItemSheet equipmentItemSheet, EquipmentItemRecipeSheet equipmentItemRecipeSheet, out int grade)
    {
        EquipmentItemSheet.Row? item = null;
        var found = equipmentItemRecipeSheet.TryGetValue(recipeId, out var recipe)
            && equipmentItemSheet.TryGetValue(recipe.ResultEquipmentId, out item);
        grade = item?.Grade ?? 0;
        return found;
    }

    public static bool TryGetCostumeGradeFromRecipeId(int recipeId, CostumeItemSheet costumeItemSheet, out int grade)
    {
        var found = costumeItemSheet.TryGetValue(recipeId, out var costume);
        grade = costume?.Grade ?? 0;
        return found;
    }

    /// <summary>
    /// What a summon gives. With a guarantee all is drawn at once, else each id when it is asked for: whatever is made of
    /// one then draws before the next.
    /// </summary>
    internal static IEnumerable<int> DrawSummon(
        SummonSheet.Row summonRow, int summonCount, IRandom random, Func<int, List<int>> drawWithGuarantee)
    {
        var count = CalculateSummonCount(summonCount);
        // The guarantee is looked up with the bonus included, and the caller's function gets that
        // same count, so it must not add the bonus again. The other branch is lazy: enumerating it
        // twice draws twice and gives different ids.
        return summonRow.UseGradeGuarantee(count)
            ? drawWithGuarantee(count)
            : Enumerable.Range(0, count).Select(_ => GetSummonRecipeIdByRandom(summonRow, random));
    }

    /// <summary>The guaranteed draws are the last ones, whatever the draws before them gave.</summary>
    internal static List<int> DrawAll(
        SummonSheet.Row summonRow, int summonCount, IRandom random, BoostScheduleSheet.Row? guaranteeBoost, Func<int, int> drawGuaranteed)
    {
        var (use, minimumGrade, guaranteed) = GetGuaranteeSettings(summonRow, summonCount, guaranteeBoost);
        // With 11 results and 1 guaranteed, indexes 0 to 9 are plain and 10 is guaranteed. If the
        // guarantee covers the whole count or more, plain is 0 or less and every draw is
        // guaranteed.
        var plain = use ? summonCount - guaranteed : summonCount;
        // The spread runs the draws at once and in index order, so the plain ones use the random
        // source first.
        return [.. Enumerable.Range(0, summonCount).Select(
            i => i < plain ? GetSummonRecipeIdByRandom(summonRow, random) : drawGuaranteed(minimumGrade))];
    }

    /// <summary>Draws among the recipes of at least the grade; what has no grade is none of them.</summary>
    internal static int DrawGuaranteed(
        SummonSheet.Row summonRow, IRandom random, int minimumGrade, Func<int, int?> gradeOf, (string Kind, string Sheet) names)
    {
        // Comparing a null grade with >= is false, which drops recipes without one.
        var candidates = summonRow.Recipes.FindAll(recipe => gradeOf(recipe.RecipeId) >= minimumGrade);
        // If the candidates' ratios select nothing, the first candidate is taken, unlike the plain
        // draw, which throws. No candidates at all is an error of the tables.
        return candidates is [var first, ..]
            ? Draw(candidates, random) ?? first.RecipeId
            : throw new InvalidOperationException(
                $"No {names.Kind} recipes found with grade >= {minimumGrade} for summon group {summonRow.GroupId}. " +
                $"Please check the {names.Sheet} sheet and summon configuration.");
    }

    /// <summary>
    /// Chooses an id with a chance of its ratio over the sum, using one random number per call.
    /// With ratios 10, 30 and 60 the number lies in 1 to 100; 25 leaves 15 after the first and -15
    /// after the second, so the second is chosen. The order of the list thus decides which id a
    /// number selects.
    /// </summary>
    private static int? Draw(List<(int RecipeId, int Ratio)> recipes, IRandom random)
    {
        // Starting at 1 keeps a leading recipe with ratio 0 from being chosen, and the + 1 makes
        // the full sum reachable.
        var left = random.Next(1, recipes.Sum(recipe => recipe.Ratio) + 1);
        foreach (var (recipeId, ratio) in recipes)
        {
            left -= ratio;
            if (left <= 0)
            {
                return recipeId;
            }
        }

        return null;
    }
}
