/*
 * Covers stakes from the first stored form to the current one: reading and refusing stored data,
 * counting reward periods, migrating between versions, and working out rewards. Periods are 50400
 * blocks long and are counted from the block the stake began, not from the last claim. Most tests
 * read a stake from a text form or create an old one and compare block numbers; the guild coin
 * test also needs a world with a currency and a balance.
 */
namespace Velmora.Tests.Model;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class StakeTests
{
    /// <summary>
    /// VERSION and RECEIVED are replaced before parsing. The last two numbers of the contract are
    /// the reward period and the lock-up, and the stake began at block 1000.
    /// </summary>
    private const string Form = "[\"stake_state\" VERSION [\"stake_contract\" 1 \"odd\" \"names\" 50400 201600] 1000 RECEIVED]";

    private static readonly Address Agent = new("0000000000000000000000000000000000000001");

    [Theory]
    [InlineData(0, 1000, 51400)]
    [InlineData(51399, 1000, 51400)]
    [InlineData(60000, 51400, 101800)]
    public void Claims_follow_the_periods_since_the_beginning(long received, long claimed, long claimable)
    {
        var stake = Read(3, received);
        // A claim counts as made at the start of the period it fell in. For 60000, (60000 - 1000)
        // / 50400 is 1 whole period, so it counts from 51400 and the next is due at 101800.
        // Cancelling depends only on the beginning: 1000 + 201600 = 202600.
        Assert.Equal((claimed, claimable, 202600), (stake.ClaimedBlockIndex, stake.ClaimableBlockIndex, stake.CancellableBlockIndex));
        Trees.Writes(Form.Replace("VERSION", "3").Replace("RECEIVED", $"{received}"), stake);
    }

    [Fact]
    public void What_is_no_stake_is_refused()
    {
        // Versions just outside the accepted 2 and 3, a list that is empty or too short, and a
        // wrong name all fail on the same header check.
        foreach (var form in new[]
            { Form.Replace("VERSION", "1"), Form.Replace("VERSION", "4"), "[]", "[\"stake_state\"]", "[\"other\" 3]" })
        {
            Assert.Contains(
                "serialized doesn't have valid header.",
                Assert.Throws<ArgumentException>(() => new StakeState(Tree.Of(form.Replace("RECEIVED", "0")))).Message);
        }

        // The current form is a list, so a dictionary is refused outright. The older records are
        // dictionaries, and there a missing key is what fails.
        Assert.Throws<ArgumentException>(() => new StakeState(Dictionary.Empty));
        Assert.Throws<KeyNotFoundException>(() => new LegacyStakeState((Dictionary)Tree.Of($"{{ \"a\": {Forms.One} }}")));
        Assert.Throws<KeyNotFoundException>(() => new MonsterCollectionState((Dictionary)Tree.Of($"{{ \"a\": {Forms.One} }}")));
    }

    [Theory]
    [InlineData(99, "V1", "V1")]
    [InlineData(100, "V2", "V1")]
    [InlineData(300, "V2", "V3")]
    [InlineData(500, "V2", "V5")]
    public void The_first_stakes_get_the_terms_of_their_time(long started, string fixedSheet, string regularSheet)
    {
        // Each sheet version applies from its start block on, including that block. A stake from
        // block 100 therefore gets the second fixed sheet but still the first regular one, which
        // changes at 200.
        var config = new GameConfigState
        {
            StakeRegularFixedRewardSheet_V2_StartBlockIndex = 100,
            StakeRegularRewardSheet_V2_StartBlockIndex = 200,
            StakeRegularRewardSheet_V3_StartBlockIndex = 300,
            StakeRegularRewardSheet_V4_StartBlockIndex = 400,
            StakeRegularRewardSheet_V5_StartBlockIndex = 500,
        };
        var legacy = new LegacyStakeState(Agent, started).Serialize();

        Assert.True(StakeStateUtils.TryMigrateV1ToV2(legacy, config, out var stake));
        // The migrated stake keeps its starting block, has received nothing, and is of version 2.
        // Its contract names the sheets in force when it began, so later tables don't change its
        // terms.
        Assert.Equal(
            new StakeState(
                new Contract($"StakeRegularFixedRewardSheet_{fixedSheet}", $"StakeRegularRewardSheet_{regularSheet}", 50400, 201600),
                started, 0, 2),
            stake);
        // Missing settings or a missing stake give false, not an exception.
        Assert.False(StakeStateUtils.TryMigrateV1ToV2(legacy, null, out _));
        Assert.False(StakeStateUtils.TryMigrateV1ToV2(Null.Value, config, out _));
    }

    /// <summary>Began at 1000; the step of <see cref="LegacyStakeState.GetRewardStep"/> for a block and a start of rewards.</summary>
    [Theory]
    [InlineData(0, 51399, null, 0)]
    [InlineData(0, 51400, null, 1)]
    [InlineData(0, 101800, null, 2)]
    [InlineData(60000, 101799, null, 0)]
    [InlineData(60000, 101800, null, 1)]
    [InlineData(0, 152200, 101800L, 1)]
    [InlineData(0, 152200, 101801L, 0)]
    [InlineData(0, 202600, 101801L, 1)]
    public void Steps_of_the_first_stakes(long received, long block, long? rewardStart, int step)
    {
        var stake = new LegacyStakeState(Agent, 1000);
        stake.Claim(received);
        // Steps are whole periods since the beginning, less those already claimed. A start of
        // rewards that falls inside a period counts from the next one: with 101801 the first step
        // is complete at 202600, not at 152200.
        Assert.Equal(step, stake.GetRewardStep(block, rewardStart));
    }

    [Fact]
    public void Steps_split_where_new_rewards_began()
    {
        var stake = new LegacyStakeState(Agent, 6_600_000);
        // Two periods have passed, 100800 / 50400, and they are divided between the two reward
        // tables. The parts must add up to the returned total.
        Assert.Equal(2, stake.CalculateStep(6_700_800, 6_600_000, out var v1, out var v2));
        Assert.Equal((1, 1), (v1, v2));

        const long Later = 6_600_000 + (25 * 50400);
        // Item rewards have their own split over three tables, and again the parts make up the
        // whole: 2 + 19 + 4 = 25.
        Assert.Equal(25, stake.CalculateAccumulatedItemRewards(Later, out v1, out v2, out var v3));
        Assert.Equal((2, 19, 4), (v1, v2, v3));
        // The lock-up ends at 6600000 + 201600 = 6801600, and that block already allows
        // cancelling.
        Assert.Equal((false, true), (stake.IsCancellable(6_801_599), stake.IsCancellable(6_801_600)));
    }

    [Fact]
    public void Rewards_grow_with_the_stake_in_whole_units()
    {
        var qmz = Currency.Legacy("QMZ", 2, null);
        var items = new ItemSheet();
        // Rewards name items by id alone, so materials and equipment are put into one table.
        items.Set(Rows.Material, false);
        items.Set(Rows.Equipment);
        var sheet = Rows.Sheet<StakeRegularRewardSheet>(
            "1,50,30200,0,Item,,,100,true",
            "1,50,30200,0,Item,,,400,true",
            "1,50,30200,0,Item,,,,true",
            "1,50,0,0,Rune,,,500,true",
            "1,50,0,0,Currency,CRYSTAL,,0.5,true",
            "1,50,0,0,Currency,NEW,3,1000,true");
        var (given, paid) = StakeRewardCalculator.CalculateRewards(
            qmz, FungibleAssetValue.Parse(qmz, "999.99"), 1, 3, sheet, items, new ScriptedRandom());

        // Each row is rounded down by itself and then multiplied by the 3 steps: 999.99 / 100
        // gives 9 and 999.99 / 400 gives 2. The row without a rate adds nothing, and both results
        // end up under one item.
        Assert.Equal([("TradableMaterial", 30200, (9 + 2) * 3)], given.Select(pair => (pair.Key.GetType().Name, pair.Key.Id, pair.Value)));
        // The fraction counts until after the division: 999.99 / 0.5 is 1999, where 999 / 0.5
        // would be 1998. A row that comes to 0, such as 999.99 / 1000, is left out of the list.
        Assert.Equal([Currencies.StakeRune * 3, Currencies.Crystal * (1999 * 3)], paid);

        var random = new ScriptedRandom();
        var fixedItems = StakeRewardCalculator.CalculateFixedRewards(
            1, random, Rows.Sheet<StakeRegularFixedRewardSheet>("1,50,30200,2,false", "1,50,30200,1,true", "1,50,10100,1"), items, 3);
        Assert.Equal(
            [("Material", 6), ("TradableMaterial", 3), ("Weapon", 3)], fixedItems.Select(pair => (pair.Key.GetType().Name, pair.Value)));
        // The weapon is made once and paired with the count 3, so a single id of 16 bytes is
        // drawn. Materials need no draw.
        Assert.Equal(["16 bytes"], random.Drawn);
    }

    [Fact]
    public void Guild_coins_come_to_a_stake()
    {
        var qmz = Currency.Legacy("QMZ", 2, null);
        var address = StakeState.DeriveAddress(Agent);
        IWorld world = new World(MockWorldState.CreateModern());
        var context = new ActionContext(Agent, null, Agent, 1, 9, null, world, 0, false);
        // The currency is stored and the stake's address funded first, because the migration
        // matches the guild coins to the balance it finds there.
        world = world.SetLegacyState(Addresses.GoldCurrency, new GoldCurrencyState(qmz).Serialize())
            .MintAsset(context, address, FungibleAssetValue.Parse(qmz, "12.5"));

        // A stake that already has version 3 is turned down, so the coins can't be issued twice.
        // For version 2 the coins come on top of the 12.5 QMZ, which stay, and the received block
        // 7 is kept.
        Assert.False(StakeStateUtils.TryMigrateV2ToV3(context, world, address, Read(3, 0), out _));
        Assert.True(StakeStateUtils.TryMigrateV2ToV3(context, world, address, Read(2, 7), out var result));
        Assert.Equal("12.5 GUILD_GOLD", $"{result.World.GetBalance(address, Currencies.GuildGold)}");
        Assert.Equal("12.5 QMZ", $"{result.World.GetBalance(address, qmz)}");
        Assert.True(result.World.TryGetStakeState(Agent, out var stake));
        Assert.Equal(Read(3, 7), stake);
    }

    [Fact]
    public void Addresses_of_records()
    {
        var owner = new Address("0123456789abcdef0123456789abcdef01234567");
        // Written out as literals and not derived again, so that any change to the derivation
        // shows up here. With other addresses, records already stored could no longer be found.
        Assert.Equal(new Address("97c0ecfdba5a23842269cecf76e27463178f0381"), StakeState.DeriveAddress(owner));
        Assert.Equal(new Address("440adfa2d0f881f09df051f39c6567e659002edc"), CombinationSlotState.DeriveAddress(owner, 0));
    }

    private static StakeState Read(int version, long received) =>
        new(Tree.Of(Form.Replace("VERSION", $"{version}").Replace("RECEIVED", $"{received}")));
}
