namespace Velmora.LocalNet.Services;

using Libzarn.Action.State;
using Velmora.Model.EnumType;
using Velmora.Module;
using Velmora.TableData;

/// <summary>A stretch of the arena in which scores are counted; they begin anew with the next one.</summary>
/// <param name="Number">By which players know it: seasons are counted, and so are championships.</param>
/// <param name="Table">What the chain's table says of it.</param>
internal sealed record ArenaSeason(int Id, int Number, long Start, long End, int RoundInterval, ArenaSheet.RoundData Table)
{
    public IEnumerable<ArenaRound> Rounds
    {
        get
        {
            for (var start = Start; start <= End; start += RoundInterval)
            {
                yield return new((int)start + 1, start, Math.Min(start + RoundInterval - 1, End));
            }
        }
    }

    public ArenaRound RoundAt(long block) => Rounds.First(round => block <= round.EndBlockIndex);
}

/// <summary>Tickets come with each round. It is called by its first block.</summary>
internal sealed record ArenaRound(int Id, long StartBlockIndex, long EndBlockIndex);

/// <summary>The seasons of the chain's table. Its last championship comes again and again.</summary>
internal sealed class ArenaCalendar(IWorldState world)
{
    /// <summary>The table's last season has no end, so that the chain always finds one. Here it lasts as long as others.</summary>
    private const long Endless = 1_000_000_000;

    private readonly ArenaSheet _sheet = world.GetSheet<ArenaSheet>();
    private readonly int _roundInterval = world.GetGameConfigState()!.DailyArenaInterval;

    /// <summary>All seasons of the championship in which the block lies.</summary>
    public IReadOnlyList<ArenaSeason> GetChampionship(long block)
    {
        var last = _sheet.OrderedList![^1];
        var start = last.Round[0].StartBlockIndex;
        var end = EndOf(last, last.Round[^1]);
        var again = block <= end ? 0 : ((block - end - 1) / (end - start + 1)) + 1;
        var shift = again * (end - start + 1);
        var row = again > 0 ? last : _sheet.GetRowByBlockIndex(block);
        ArenaSheet.RoundData[] before =
        [
            .. _sheet.OrderedList!.TakeWhile(earlier => earlier != row)
                .Concat(Enumerable.Repeat(last, (int)again))
                .SelectMany(earlier => earlier.Round),
        ];
        return
        [
            .. row.Round.Select((season, i) => new ArenaSeason(
                before.Length + i + 1,
                season.ArenaType is ArenaType.Season
                    ? before.Concat(row.Round.Take(i + 1)).Count(earlier => earlier.ArenaType is ArenaType.Season)
                    : row.ChampionshipId + (int)again,
                season.StartBlockIndex + shift,
                EndOf(row, season) + shift,
                _roundInterval,
                season)),
        ];
    }

    private static long EndOf(ArenaSheet.Row row, ArenaSheet.RoundData season) => season.EndBlockIndex < Endless
        ? season.EndBlockIndex
        : season.StartBlockIndex + row.Round[0].EndBlockIndex - row.Round[0].StartBlockIndex;

    public ArenaSeason GetSeason(long block) => GetChampionship(block).First(season => season.Start <= block && block <= season.End);
}
