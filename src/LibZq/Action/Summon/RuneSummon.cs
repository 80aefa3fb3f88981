namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Gives rune stones.</summary>
[ActionType("rune_summon")]
public class RuneSummon : SummonAction<RuneSummonSheet>, IRuneSummonV1
{
    /// <summary>Stones of one draw.</summary>
    public const int RuneQuantity = 10;

    protected override IEnumerable<Type> SheetTypes => [typeof(RuneSheet), typeof(RuneListSheet)];

    protected override string BoostTarget => BoostScheduleSheet.Targets.RuneSummonGuarantee;

    /// <summary>The stones of each rune, in the order in which the runes were first drawn.</summary>
    public static OrderedDictionary<Currency, int> SimulateSummon(
        RuneSheet runeSheet,
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        RuneListSheet runeListSheet,
        BoostScheduleSheet.Row? guaranteeBoost = null)
    {
        var ids = SummonHelper.DrawSummon(summonRow, summonCount, random, count => GetRuneSummonRecipeIdsWithGradeGuarantee(
            summonRow, count, random, runeSheet, runeListSheet, guaranteeBoost));
        var result = new OrderedDictionary<Currency, int>();
        foreach (var id in ids)
        {
            var currency = runeSheet.TryGetValue(id, out var row)
                ? Currencies.GetRune(row.Ticker)
                : throw new SheetRowNotFoundException(runeSheet.Name, id);
            result[currency] = result.GetValueOrDefault(currency) + RuneQuantity;
        }

        return result;
    }

    public static IWorld Summon(
        IActionContext context,
        Address avatarAddress,
        RuneSheet runeSheet,
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        IWorld world,
        RuneListSheet runeListSheet,
        BoostScheduleSheet.Row? guaranteeBoost = null) =>
        SimulateSummon(runeSheet, summonRow, summonCount, random, runeListSheet, guaranteeBoost).Aggregate(
            world, (world, stones) => world.MintAsset(context, avatarAddress, stones.Key * stones.Value));

    public static List<int> GetRuneSummonRecipeIdsWithGradeGuarantee(
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        RuneSheet runeSheet,
        RuneListSheet runeListSheet,
        BoostScheduleSheet.Row? guaranteeBoost = null) => SummonHelper.DrawAll(
            summonRow,
            summonCount,
            random,
            guaranteeBoost,
            grade => GetGuaranteedRuneGradeRecipeId(summonRow, random, runeSheet, grade, runeListSheet));

    public static int GetGuaranteedRuneGradeRecipeId(
        SummonSheet.Row summonRow, IRandom random, RuneSheet runeSheet, int minimumGrade, RuneListSheet runeListSheet) =>
        SummonHelper.DrawGuaranteed(
            summonRow,
            random,
            minimumGrade,
            id => runeSheet.ContainsKey(id) && runeListSheet.TryGetValue(id, out var row) ? row.Grade : null,
            ("rune", "rune list"));

    protected override AgentState? ReadAgent(IWorldState world, Address signer, string prefix) => null;

    protected override IWorld Summon(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        Sheets sheets,
        SummonSheet.Row row,
        BoostScheduleSheet.Row? boost,
        string addressesHex) => Summon(
            context,
            AvatarAddress,
            sheets.GetSheet<RuneSheet>(),
            row,
            SummonCount,
            context.GetRandom(),
            world,
            sheets.GetSheet<RuneListSheet>(),
            boost);
}
