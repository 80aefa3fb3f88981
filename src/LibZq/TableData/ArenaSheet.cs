/*
 * Finds the arena round that is open at a given block. Each line is read into a row with a single
 * round, and lines of the same championship are then joined into one row. Lookups go by block
 * through the whole sheet, or by round number or type within a row.
 */
namespace Velmora.TableData;

using System.Diagnostics.CodeAnalysis;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using static Velmora.TableData.TableExtensions;

/// <summary>The rounds of each arena championship, in the order of their lines.</summary>
public class ArenaSheet() : Sheet<int, ArenaSheet.Row>(nameof(ArenaSheet))
{
    /// <summary>Of rounds that overlap, the one of the lower championship counts, then the earlier line.</summary>
    public RoundData GetRoundByBlockIndex(long blockIndex)
    {
        // Flattens the rows on each call, keeping their order, so that Find meets the round with
        // precedence first.
        var rounds = OrderedList!.SelectMany(row => row.Round).ToList();
        // The two exceptions tell the cases apart: a table without any rounds, and a block that
        // falls in a gap between rounds or outside them all.
        return rounds.Count == 0
            ? throw new SheetRowNotFoundException(nameof(ArenaSheet), $"BlockIndex : {blockIndex}")
            : rounds.Find(round => round.IsTheRoundOpened(blockIndex))
                ?? throw new RoundNotFoundException($"[{nameof(ArenaSheet)}] BlockIndex({blockIndex})");
    }

    /// <summary>
    /// When no round is open, First throws InvalidOperationException, not the exceptions of
    /// GetRoundByBlockIndex.
    /// </summary>
    public Row GetRowByBlockIndex(long blockIndex) =>
        OrderedList!.First(row => row.Round.Exists(round => round.IsTheRoundOpened(blockIndex)));

    /// <summary>
    /// For a championship already in the sheet, the new line's round goes to the end of the
    /// existing row's list. Without this, the second line of a championship would clash with the
    /// key of the first.
    /// </summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Round.AddRange(value.Round));

    public class RoundData(
        int championshipId,
        int round,
        ArenaType arenaType,
        long startBlockIndex,
        long endBlockIndex,
        int requiredMedalCount,
        long entranceFee,
        long ticketPrice,
        long additionalTicketPrice,
        int maxPurchaseCount,
        int maxPurchaseCountWithInterval,
        int medalId = 0)
    {
        public int ChampionshipId { get; } = championshipId;

        public int Round { get; } = round;

        public ArenaType ArenaType { get; } = arenaType;

        public long StartBlockIndex { get; } = startBlockIndex;

        public long EndBlockIndex { get; } = endBlockIndex;

        public int RequiredMedalCount { get; } = requiredMedalCount;

        public long EntranceFee { get; } = entranceFee;

        public long TicketPrice { get; } = ticketPrice;

        public long AdditionalTicketPrice { get; } = additionalTicketPrice;

        public int MaxPurchaseCount { get; } = maxPurchaseCount;

        public int MaxPurchaseCountWithInterval { get; } = maxPurchaseCountWithInterval;

        public int MedalId { get; } = medalId;

        /// <summary>
        /// Both ends count. With rounds of 1 to 100 and 101 to 200, block 100 is in the first and
        /// block 101 in the second.
        /// </summary>
        public bool IsTheRoundOpened(long blockIndex) => StartBlockIndex <= blockIndex && blockIndex <= EndBlockIndex;
    }

    public class Row : SheetRow<int>
    {
        public override int Key => ChampionshipId;

        public int ChampionshipId { get; private set; }

        public List<RoundData> Round { get; } = [];

        public bool TryGetRound(int round, [MaybeNullWhen(false)] out RoundData roundData)
        {
            // Matches the round's number, not its place in the list; with duplicates the earlier
            // line wins.
            roundData = Round.Find(data => data.Round == round);
            return roundData is not null;
        }

        public bool TryGetChampionshipRound([MaybeNullWhen(false)] out RoundData roundData)
        {
            // Takes the first round of the championship type and ignores any later one.
            roundData = Round.Find(data => data.ArenaType is ArenaType.Championship);
            return roundData is not null;
        }

        public override void Set(IReadOnlyList<string> fields)
        {
            ChampionshipId = ParseInt(fields[0]);
            // The last columns are optional. A line of 9 leaves both purchase limits and the medal
            // at 0, one of 11 sets the limits, and a twelfth column adds the medal.
            Round.Add(new(
                ChampionshipId,
                ParseInt(fields[1]),
                Enum.Parse<ArenaType>(fields[2]),
                ParseLong(fields[3]),
                ParseLong(fields[4]),
                ParseInt(fields[5]),
                ParseLong(fields[6]),
                ParseLong(fields[7]),
                ParseLong(fields[8]),
                fields.Count > 9 ? ParseInt(fields[9]) : 0,
                fields.Count > 9 ? ParseInt(fields[10]) : 0,
                fields.Count > 11 ? ParseInt(fields[11]) : 0));
        }
    }
}
