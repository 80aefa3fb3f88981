/*
 * Checks how a failure becomes what the player reads: a key for the text, an error code and a
 * message. The first four tests hand exceptions to ErrorCode.GetErrorCodeAsync, some by way of
 * Told, and compare the answer; the last one raises popups and looks for their shared title. The
 * test game supplies the tables, the fake node and the clock, and is new for each test case
 * because xUnit builds the class again for it. Where the answer depends on the node or on time,
 * the call is started first and the game runs until it has ended.
 */
namespace Velmora.Client.Tests;

using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.ApiClient.Arena;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Arena;
using Velmora.TableData;
using Xunit;

public sealed class ErrorCodeTests : IDisposable
{
    private readonly TestGame _game = new();

    public ErrorCodeTests() => _game.Host.ExpectError("ode: ");

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task Tells_each_failure_with_its_number()
    {
        L10nManager.Initialize();

        Assert.Equal(("ERROR_NO_CONTINUOUS_BATTLES", "46"), await Told(new RequiredBlockIntervalException("soon")));
        Assert.Equal(("ERROR_UNKNOWN", "11"), await Told(new SheetRowNotFoundException("sheet", "row")));
        Assert.Equal(("ERROR_UNKNOWN", "99"), await Told(new InvalidOperationException("odd")));
        Assert.Equal(("ERROR_UNKNOWN", "99"), await Told(null));
        Assert.Equal(("ERROR_NOT_ENOUGH_FUNGIBLE_ASSET_VALUE", "19"), await Told(new NotEnoughMaterialException("not enough ap stone.")));
        Assert.Equal(("ERROR_NETWORK", "99"), await Told(new NodeUnreachableException("GetTip", null)));
        // Neither id is given here, so the code stays 99; the Guid in the next line is enough to
        // turn it into 27.
        Assert.Equal(("ERROR_NETWORK", "99"), await Told(new ActionTimeoutException("late", null, null)));
        Assert.Equal(("ERROR_NETWORK", "27"), await Told(new ActionTimeoutException("late", null, Guid.NewGuid())));
        Assert.Equal(("ERROR_NETWORK", "1068"), await Told(new ArenaServiceException("ERROR_NETWORK")));
        WorldBossStateNotFoundException gone = new();
        // Compared without Told, which drops the message: here the text must be the exception's
        // own.
        Assert.Equal(("ERROR_UNKNOWN", "1067", gone.Message), await ErrorCode.GetErrorCodeAsync(gone));
    }

    [Theory]
    [InlineData("yes", "26")]
    [InlineData("no", "27")]
    [InlineData("gone", "99")]
    [InlineData("silent", "99")]
    public async Task Looks_whether_a_late_action_still_waits(string node, string code)
    {
        var id = default(TxId);
        // The four nodes are one that holds the action, one that does not, one whose call fails,
        // and one whose task never ends. The last two must both lead to 99, so a lookup without a
        // result may neither throw nor hang.
        _game.Agent.Answer("IsTxStagedAsync", _ => node switch
        {
            "gone" => Task.FromException<bool>(new IOException("The node is gone.")),
            "silent" => new TaskCompletionSource<bool>().Task,
            _ => Task.FromResult(node == "yes"),
        });

        var telling = ErrorCode.GetErrorCodeAsync(new ActionTimeoutException("late", id, null));
        // Awaiting at once would hang on the silent node: the lookup can give up only while the
        // host's clock moves, and this call moves it.
        _game.Host.Until(() => telling.IsCompleted);
        var told = await telling;

        Assert.Equal(("ERROR_NETWORK", code), (told.Key, told.Code));
        Assert.DoesNotContain($"{id}", told.Message); // that is for the log
        Assert.Contains($"{id}", Assert.Single(_game.Host.Errors));
    }

    /// <summary>Nobody has to look after his router then.</summary>
    [Fact]
    public async Task A_late_action_on_a_full_disk_is_told_so()
    {
        _game.Game.IsDiskFull = () => true;
        var telling = ErrorCode.GetErrorCodeAsync(new ActionTimeoutException("late", null, null));
        _game.Host.Until(() => telling.IsCompleted);
        Assert.StartsWith("The disk is full.", (await telling).Message, StringComparison.Ordinal);
    }

    /// <summary>The chain refuses a fight after its season, and each mode in other words.</summary>
    [Fact]
    public async Task A_fight_after_its_season_hears_that_the_season_is_over()
    {
        L10nManager.Initialize();
        _game.ChooseHero();
        var tables = TableSheets.Instance;
        var boss = tables.WorldBossListSheet.OrderedList![0];
        var tower = tables.InfiniteTowerScheduleSheet.OrderedList![0];
        var feast = tables.EventScheduleSheet.OrderedList![0];
        // The 1900 expected below for the adventure boss is 100 + 1800 of these numbers.
        _game.Game.AdventureBossData.SeasonInfo.Value = new(3, 100, 1800, 900);
        (ActionBase Fight, long End)[] fights =
        [
            (new Raid(), boss.EndedBlockIndex),
            (new InfiniteTowerBattle { InfiniteTowerId = tower.InfiniteTowerId }, tower.EndBlockIndex),
            (new EventDungeonBattle { EventScheduleId = feast.Id }, feast.DungeonEndBlockIndex),
            (new ExploreAdventureBoss { Season = 3 }, 1900),
        ];

        // The end block still belongs to the season. At 1900 the refusal of the adventure boss
        // remains an unknown error, and at 1901 the same refusal is read as the end of the season.
        foreach (var (fight, end) in fights)
        {
            Assert.Equal("ERROR_UNKNOWN", (await Told(Refusal(fight, end))).Key);
            Assert.Equal("ERROR_SEASON_OVER", (await Told(Refusal(fight, end + 1))).Key);
        }

        // The exception inside is the same odd one for each mode, so the reason can come only from
        // the fight and the block it was refused in.
        static Exception Refusal(ActionBase fight, long block) => SeasonOverException.ReasonOf<ActionBase>(
            new(fight, default, block, default, default, new InvalidOperationException("odd"), default, 0, null));
    }

    [Fact]
    public void Whatever_has_failed_is_told_under_one_title()
    {
        Exception[] failures =
        [
            new SeasonOverException(new InvalidOperationException("odd")), new NotEnoughMaterialException("no dust"),
            new NotEnoughActionPointException("tired"), new NotEnoughTicketException("no tickets"),
            new NotEnoughClearedStageLevelException("far", 1, 2), new NotEnoughRankException(), new NotEnoughMedalException("no medals"),
            new CoolDownBlockException("soon"), new InvalidOperationException("odd"), new NodeUnreachableException("GetTip", null),
            new ArenaServiceException("UI_ARENA_BATTLETOKEN_RECIVE_FAIL"),
        ];
        Assert.All(failures, failure =>
        {
            Game.PopupError(failure);
            // The popup gets a second of game time to appear before its texts are read.
            _game.Host.Advance(1);
            Assert.Contains("That did not work", _game.Host.Texts());
        });
    }

    private static async Task<(string Key, string Code)> Told(Exception? failure)
    {
        var (key, code, message) = await ErrorCode.GetErrorCodeAsync(failure);
        // The player has to find the number in the text as well, so this is checked for whatever
        // passes through here.
        Assert.Contains(code, message);
        return (key, code);
    }
}
