/*
 * Runs RewardGold against a world held by Realm and checks the balances and arena records it
 * leaves. The payment test stores a schedule and calls GenesisGoldDistribution directly, while the
 * arena test runs the whole action through RunPolicy at chosen heights, each step building on the
 * world the last one left. xUnit makes a new instance for each case, so balances and records do
 * not pass between cases.
 */
namespace Velmora.Tests.Guild;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Tests.Delegation;

/// <summary>What the end of every block pays, and how it turns the weeks of the older arena.</summary>
public class BlockRewardTests
{
    private const int Week = 56000;

    private static readonly Address Anybody = Realm.Agent(61);
    private static readonly Address Favoured = Realm.Agent(62);

    private readonly Realm _realm = new();

    /// <summary>
    /// Favoured gets the full 1000 of its payment, while Anybody, who is not listed, gets 10 of
    /// 1000. The list is static, so it stays set for other tests in the same process.
    /// </summary>
    static BlockRewardTests() => RewardGold.FullRateRecipients = [Favoured];

    /// <summary>Whether a payment fits is asked with the whole amount, and before the block's other payments.</summary>
    [Theory]
    [InlineData(4, 1500, 0, 0)]
    [InlineData(5, 1500, 10, 1000)]
    [InlineData(8, 1500, 10, 1000)]
    [InlineData(9, 1500, 10, 0)]
    [InlineData(11, 1500, 0, 0)]
    [InlineData(5, 999, 0, 0)]
    public void The_fund_pays_by_its_schedule(long block, int fund, int anybody, int favoured)
    {
        // Both ends of a range count: at block 8 both are paid, at block 9 only Anybody. A fund of
        // 1500 covers either 1000 but not both, yet both are paid; 999 pays nobody, though Anybody
        // would receive just 10.
        var schedule = GoldDistribution.LoadInDescendingEndBlockOrder(
            $"address,amount,start,end\n{Favoured},1000,5,8\n{Anybody},1000,5,10\n");
        Assert.Equal([10, 8], schedule.Select(payment => payment.EndBlock));

        _realm.Mint(GoldCurrencyState.ChainAddress, Realm.Gold * fund);
        _realm.World = _realm.World.SetLegacyState(Addresses.GoldDistribution, new List(schedule.Select(payment => payment.Serialize())));
        _realm.Height = block;
        var paid = RewardGold.GenesisGoldDistribution(_realm.Context(default), _realm.World);

        Assert.Equal(
            (Realm.Gold * anybody, Realm.Gold * favoured), (paid.GetBalance(Anybody, Realm.Gold), paid.GetBalance(Favoured, Realm.Gold)));
    }

    /// <summary>Who takes part moves from the board into a list beside it; later on only those who fought stay in it.</summary>
    [Fact]
    public void Participants_of_the_older_arena_go_on_from_week_to_week()
    {
        var board = new WeeklyArenaState(67);
        board.Update(Stranger(Anybody));
        board.Update(Stranger(Favoured));
        _realm.World = _realm.World
            .SetLegacyState(
                GameConfigState.ChainAddress, new GameConfigState { WeeklyArenaInterval = Week, DailyArenaInterval = 10 }.Serialize())
            .SetLegacyState(board.Address, board.Serialize());
        EndBlock(67, 1);

        EndBlock(68, 0);
        Assert.Equal(("1000 5", "1000 5"), (Standing(68, Anybody), Standing(68, Favoured)));
        Assert.True(_realm.World.GetWeeklyArenaState(67)!.Ended);

        Fight(68, Anybody);
        // With a daily interval of 10, offset 9 leaves the used challenge spent and offset 10
        // brings the count back to 5, while the score stays 1015.
        EndBlock(68, 9);
        Assert.Equal("1015 4", Standing(68, Anybody));
        EndBlock(68, 10);
        Assert.Equal("1015 5", Standing(68, Anybody));

        // Favoured did not fight in week 68 and nobody did in 69, yet both stand in week 70, with
        // scores back at 1000. Only the fight in 70 decides who is left in 71.
        EndBlock(69, 0);
        EndBlock(70, 0);
        Assert.Equal(("1000 5", "1000 5"), (Standing(70, Anybody), Standing(70, Favoured)));
        Fight(70, Favoured);
        EndBlock(71, 0);
        Assert.Equal(("absent", "1000 5"), (Standing(71, Anybody), Standing(71, Favoured)));

        void EndBlock(int week, int later)
        {
            // Week 68 with offset 10 gives height 3,808,010.
            _realm.Height = (week * Week) + later;
            _realm.RunPolicy(new RewardGold());
        }

        void Fight(int week, Address avatar)
        {
            // The avatar's record for that week must already exist, so EndBlock has to open the
            // week first. A win over an opponent who also has 1000 adds 15 and uses one challenge,
            // turning "1000 5" into "1015 4".
            var info = new ArenaInfo((Dictionary)_realm.World.GetLegacyState(Place(week, avatar))!);
            info.UpdateV4(Stranger(avatar), BattleLog.Result.Win);
            _realm.World = _realm.World.SetLegacyState(Place(week, avatar), info.Serialize());
        }

        string Standing(int week, Address avatar) => _realm.World.TryGetLegacyState(Place(week, avatar), out Dictionary? stored)
            ? $"{stored.GetInteger("score")} {stored.GetInteger("dailyChallengeCount")}"
            : "absent";

        // This must match the address RewardGold writes to, or Standing reports "absent".
        static Address Place(int week, Address avatar) => WeeklyArenaState.DeriveAddress(week).Derive(avatar.ToByteArray());

        static ArenaInfo Stranger(Address avatar) => new(new ArenaInfo(Dictionary.Empty
            .Add("avatarAddress", avatar.Serialize()).Add("score", 1000.Serialize()).Add("active", true).Add("receive", false)));
    }
}
