namespace Velmora.UI;

using System.Globalization;
using Libzarn.Action;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Crafts everything many times over and tells how many options came out, beside what the tables promise.</summary>
public sealed partial class CombinationSimulator : DeveloperWindow
{
    private const int MostOptions = 4;

    private readonly Cheat.DebugRandom _random = new();
    private bool _isBusy;

    public required TextField InputField { get; init; }

    public required Button CombinationButton { get; init; }

    public required Button EnhancementButton { get; init; }

    public void OnClickCombinationSimulate() => CombinationSimulateAsync().Forget("The measurement of crafts");

    /// <summary>Does nothing yet.</summary>
    public void OnClickEnhancementSimulate()
    {
        QmDebug.Log($"-------------S T A R T (Enhancement) [COUNT] : {int.Parse(InputField.Text, CultureInfo.InvariantCulture)}----------");
        QmDebug.Log("-------------F I N I S H (Enhancement)----------");
    }

    /// <summary>The chances of exactly none, one, two and so on of these options, each of which is drawn by itself.</summary>
    /// <param name="ratios">In ten-thousandths.</param>
    internal static IReadOnlyList<decimal> ExpectedOf(IEnumerable<int> ratios)
    {
        List<decimal> chances = [1];
        foreach (var chance in ratios.Select(ratio => Math.Min(1, ratio / 10000m)))
        {
            chances = [.. chances.Append(0).Zip(chances.Prepend(0), (without, with) => (without * (1 - chance)) + (with * chance))];
        }

        return chances;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        InputField.Text = "1";
        CombinationButton.SetAction(OnClickCombinationSimulate);
        EnhancementButton.SetAction(OnClickEnhancementSimulate);
    }

    private async Task CombinationSimulateAsync()
    {
        var count = int.Parse(InputField.Text, CultureInfo.InvariantCulture);
        if (_isBusy || count < 1)
        {
            return;
        }

        _isBusy = true;
        try
        {
            QmDebug.Log($"-------------S T A R T (Combination) [COUNT] : {count}----------");
            var tables = TableSheets.Instance;
            await Workers.Run(() => Craft(tables, count));
            QmDebug.Log("-------------F I N I S H (Combination)----------");
        }
        finally
        {
            _isBusy = false;
        }
    }

    private void Craft(TableSheets tables, int count)
    {
        foreach (var recipe in tables.EquipmentItemRecipeSheet.OrderedList!.Where(
            recipe => tables.EquipmentItemSheet.ContainsKey(recipe.ResultEquipmentId)))
        {
            foreach (var subRecipe in recipe.SubRecipeIds.Where(id => tables.EquipmentItemSubRecipeSheetV2.ContainsKey(id))
                .Select(id => tables.EquipmentItemSubRecipeSheetV2[id]))
            {
                var item = tables.EquipmentItemSheet[recipe.ResultEquipmentId];
                var results = Enumerable.Range(0, count).CountBy(_ => CountOptions(tables, item, subRecipe)).ToDictionary();
                QmDebug.Log(Report(item.Id, subRecipe, results, count));
            }
        }
    }

    private int CountOptions(TableSheets tables, EquipmentItemSheet.Row item, EquipmentItemSubRecipeSheetV2.Row subRecipe)
    {
        Cheat.DebugRandom random = new(_random.Next(1, 999999999));
        var equipment = (Equipment)ItemFactory.CreateItemUsable(item, random.GenerateRandomGuid(), 0);
        AuraSummon.AddAndUnlockOption(equipment, random, subRecipe, tables.EquipmentItemOptionSheet, tables.SkillSheet);
        return equipment.OptionCountFromCombination;
    }

    private static string Report(int itemId, EquipmentItemSubRecipeSheetV2.Row subRecipe, Dictionary<int, int> results, int count)
    {
        var expected = ExpectedOf(subRecipe.Options.Select(option => option.Ratio));
        return $"[CS] [{L10nManager.LocalizeItemName(itemId)}] {itemId} / [subRecipeId] {subRecipe.Id} / "
            + string.Join(" / ", Enumerable.Range(1, MostOptions).Select(options =>
            {
                var (first, second) = options % 2 == 1 ? ("0078FF", "00A4FF") : ("FF1800", "F16558");
                var promised = expected.ElementAtOrDefault(options);
                var seen = (float)results.GetValueOrDefault(options) / count;
                return string.Create(
                    CultureInfo.InvariantCulture,
                    $"<color=#5FD900>[{options}]</color><color=#{first}>{promised:P2}</color> <color=#{second}> --> {seen:P2}</color>");
            }));
    }
}
