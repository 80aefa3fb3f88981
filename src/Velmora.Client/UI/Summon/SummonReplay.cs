namespace Velmora.UI;

using Libzarn.Action;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>Repeats the chain's draw with its random seed. The best result comes last.</summary>
internal sealed class SummonReplay(int summonCount, IRandom random, long blockIndex, BoostScheduleSheet boosts)
{
    private const int StonesInACell = 10;

    private static TableSheets Tables => TableSheets.Instance;

    private static string Hero => $"[{States.Instance.CurrentAvatarState?.Address.ToHex()}]";

    public IReadOnlyList<Equipment> SimulateEquipment(SummonSheet.Row row) =>
    [
        .. AuraSummon.SimulateSummon(
            Hero, Tables.EquipmentItemRecipeSheet, Tables.EquipmentItemSheet, Tables.EquipmentItemSubRecipeSheetV2,
            Tables.EquipmentItemOptionSheet, Tables.SkillSheet,
            row, summonCount, random, blockIndex, BoostOf(row)).Select(made => made.Equipment).OrderBy(item => item.Grade),
    ];

    public IReadOnlyList<Costume> SimulateCostume(SummonSheet.Row row) =>
        [.. CostumeSummon.SimulateSummon(Hero, Tables.CostumeItemSheet, row, summonCount, random, BoostOf(row))
            .OrderBy(item => item.Grade)];

    /// <summary>The drawn stones, in heaps of at most ten.</summary>
    public IReadOnlyList<FungibleAssetValue> SimulateRune(SummonSheet.Row row) =>
    [
        .. RuneSummon.SimulateSummon(Tables.RuneSheet, row, summonCount, random, Tables.RuneListSheet, BoostOf(row))
            .SelectMany(stones => Heaps(stones.Value).Select(count => stones.Key * count))
            .OrderBy(heap => Tickers.GetTickerGrade(heap.Currency.Ticker))
            .ThenBy(heap => RuneFrontHelper.TryGetRuneData(heap.Currency.Ticker, out var rune) ? rune.Id : 0),
    ];

    private static IEnumerable<int> Heaps(int count)
    {
        for (; count > StonesInACell; count -= StonesInACell)
        {
            yield return StonesInACell;
        }

        yield return count;
    }

    private BoostScheduleSheet.Row? BoostOf(SummonSheet.Row row) => SummonFrontHelper.FindGuaranteeBoost(row, blockIndex, boosts);
}
