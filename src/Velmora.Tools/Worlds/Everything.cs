namespace Velmora.Tools.Worlds;

using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.UI;
using static Velmora.UI.Widget;

/// <summary>Each window, and all that can stand in those which show a thing, a recipe, a rune, a stage or a floor.</summary>
internal static class Everything
{
    public static IEnumerable<Widget> EachWindow() => typeof(Widget).Assembly
        .GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Widget)) && !type.IsSubclassOf(typeof(DeveloperWindow)) && !type.IsAbstract)
        .Select(Window);

    /// <summary>The window of a type that is known only while the program runs.</summary>
    public static Widget Window(Type type) =>
        (Widget)typeof(Widget).GetMethod(nameof(Widget.Find))!.MakeGenericMethod(type).Invoke(null, null)!;

    /// <summary>Whoever takes the window closes it before the next one.</summary>
    public static IEnumerable<Widget> ShowEach()
    {
        var tables = TableSheets.Instance;
        foreach (var row in tables.ItemSheet.Values)
        {
            var window = ItemTooltip.Find(row.ItemType);
            window.Show(ItemFactory.CreateItem(row, new Libzarn.Action.Random(0)), string.Empty, false, null);
            yield return window;
        }

        foreach (var recipe in tables.EquipmentItemRecipeSheet.Values)
        {
            Find<Craft>().ShowWithEquipmentRecipeId(recipe.Id);
            yield return Find<Craft>();
        }

        foreach (var rune in tables.RuneSheet.Values)
        {
            Find<Rune>().Show(rune.Id);
            yield return Find<Rune>();
        }

        foreach (var land in tables.WorldSheet.Values.Where(land => land.Id != GameConfig.VeduruveredWorldId))
        {
            Find<WorldMap>().Show(land.Id, land.StageEnd);
            yield return Find<StageInformation>();
            Find<BattlePreparation>().Show(
                StageType.HackAndSlash, land.Id, land.StageEnd, $"{L10nManager.LocalizeWorldName(land.Id)} {land.StageEnd}");
            yield return Find<BattlePreparation>();
        }

        foreach (var floor in tables.InfiniteTowerFloorSheet.Values)
        {
            Find<InfiniteTowerPreparation>().Show(floor, infiniteTowerId: 1);
            yield return Find<InfiniteTowerPreparation>();
        }
    }
}
