namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

internal static class CraftSamples
{
    private const int Sword = 10141000;

    public static IEnumerable<Page> All =>
    [
        new("workshop-recipes", () => Stage.Draw(Recommend)),
    ];

    private static EquipmentItemRecipeSheet Recipes => SampleTables.All.Get<EquipmentItemRecipeSheet>();

    /// <summary>Recipes that stand alone: open and asked for, just reached, waiting for a key, closed, far away, and a meal.</summary>
    private static void Recommend(Box page)
    {
        SampleTables.FillIn(Velmora.Game.Game.Open().TableSheets);
        SamplePlayer.Tell(level: 60, clearedStage: 25, gold: 500, crystal: 400);
        var swords = Recipes.Values.Where(row => row.ResultEquipmentId / 10000 == 1011 || row.ResultEquipmentId / 10000 == 1012).ToArray();
        States.Instance.UnlockedRecipeIds.Set(swords.Take(2).Select(row => row.Id));
        foreach (var (i, recipe) in swords.Take(5).Index())
        {
            page.RecipeCard(At.TopLeft(40 + (i % 3 * 290), 50 + (i / 3 * 130))).Set(recipe, hasNotification: i == 0, isFirstOpen: i == 1);
        }

        page.RecipeCard(At.TopLeft(620, 180)).Set(SampleTables.All.Get<ConsumableItemRecipeSheet>().Values.First());
        page.RecipeRow(At.TopLeft(40, 340), 5).Show(1, [.. swords.Take(5)]);
    }
}
