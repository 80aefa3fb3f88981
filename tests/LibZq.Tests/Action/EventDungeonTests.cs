/*
 * Tests the order of stages and the use of tickets in an event dungeon, by fights and by sweeps.
 * Fight and Sweep build the two actions for the same schedule and dungeon, and Info reads the
 * stored progress. Moves are chained on one Game, so later expectations build on the tickets, gold
 * and stages that earlier moves left.
 */
namespace Velmora.Tests.Action;

using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model.Event;
using Velmora.TableData;

public class EventDungeonTests
{
    private const int Dungeon = 10010001;
    private const int FirstStage = 10010001;

    private static readonly EventScheduleSheet.Row Schedule = Game.Tables.Get<EventScheduleSheet>()[1001];

    private readonly Game _game = new Game(clearedStage: 3).AtLevel(300).Give(GameWorld.Gold * 100);

    [Fact]
    public void Stages_open_one_after_the_other()
    {
        Assert.StartsWith("StageNotClearedException", _game.RefusalOf(Fight(FirstStage + 1)));
        Assert.StartsWith("StageNotClearedException", _game.RefusalOf(Sweep(FirstStage + 1, 1)));
        var exp = _game.State.Exp;
        _game.Do(Fight(FirstStage)).Do(Fight(FirstStage + 1)).Do(Sweep(FirstStage + 2, 2));
        // Two fights and a sweep of two plays use 4 tickets and leave 1. The sweep could enter the
        // third stage because the second was cleared, but it does not count as clearing it.
        Assert.Equal((FirstStage + 1, 1), (Info().ClearedStageId, Info().RemainingTickets));
        Assert.Equal(exp + Schedule.GetStageExp(1) + Schedule.GetStageExp(2) + Schedule.GetStageExp(3, 2), _game.State.Exp);
    }

    /// <summary>A bought ticket is used at once, and the next one is dearer, also in the next interval.</summary>
    [Fact]
    public void Tickets_come_back_or_are_bought()
    {
        _game.Do(Sweep(FirstStage, Schedule.DungeonTicketsMax));
        Assert.StartsWith("NotEnoughEventDungeonTicketsException", _game.RefusalOf(Fight(FirstStage)));
        Assert.StartsWith("NotEnoughEventDungeonTicketsException", _game.RefusalOf(Sweep(FirstStage, 1)));
        _game.Do(Fight(FirstStage, buy: true)).Do(Fight(FirstStage, buy: true));
        // The two purchases cost 1.2 together, and no ticket is left over because each was used by
        // its own fight.
        Assert.Equal(("98.8 QMZ", 0), (_game.Balance(GameWorld.Gold).ToString(), Info().RemainingTickets));

        // Reaching the end of the interval brings the tickets back, so a full sweep is possible
        // again.
        _game.Height = Schedule.DungeonTicketsResetIntervalBlockRange;
        _game.Do(Sweep(FirstStage, Schedule.DungeonTicketsMax)).Do(Fight(FirstStage, buy: true));
        // The third purchase costs 98.8 - 97.9 = 0.9, more than the average of 0.6 for the first
        // two, so the new interval did not reset the price.
        Assert.Equal("97.9 QMZ", _game.Balance(GameWorld.Gold).ToString());
        _game.Height = Schedule.DungeonEndBlockIndex + 1;
        Assert.StartsWith("InvalidActionFieldException", _game.RefusalOf(Fight(FirstStage)));
    }

    /// <summary>
    /// Works after the first accepted fight or sweep, when the dungeon state has been written.
    /// </summary>
    private EventDungeonInfo Info() => new((Tagvex.Types.List)Velmora.Module.LegacyModule.GetLegacyState(
        _game.World, EventDungeonInfo.DeriveAddress(_game.Avatar, Dungeon))!);

    private EventDungeonBattle Fight(int stage, bool buy = false) => new()
    {
        AvatarAddress = _game.Avatar,
        EventScheduleId = Schedule.Id,
        EventDungeonId = Dungeon,
        EventDungeonStageId = stage,
        BuyTicketIfNeeded = buy,
    };

    private EventDungeonBattleSweep Sweep(int stage, int count) => new()
    {
        AvatarAddress = _game.Avatar,
        EventScheduleId = Schedule.Id,
        EventDungeonId = Dungeon,
        EventDungeonStageId = stage,
        PlayCount = count,
    };
}
