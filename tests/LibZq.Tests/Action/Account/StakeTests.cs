/*
 * Tests staking gold: changing and ending a stake, claiming its periodic reward, and how it works
 * with guild coins and guild membership. Most tests branch from Born, with 1000 gold, or from
 * Staked, where 500 of it was staked at block 10, and count reward periods from that block. A
 * staked sum is held at StakeAddress, matched there by guild coins until a guild's validator
 * receives them. Tests that need validators, guilds or a slash use a Realm instead. The older
 * Stake2 action and the limits on inputs come last.
 */
namespace Velmora.Tests.Action.Account;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Factory;
using Velmora.Action.Guild;
using Velmora.Exceptions;
using Velmora.GameData;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Tests.Delegation;

public class StakeTests
{
    /// <summary>
    /// Length of a reward period in blocks. With a start at block 10, the first reward is due at
    /// block 6310.
    /// </summary>
    private const long Interval = 6300;

    private static readonly Address Signer = GameWorld.Player(1);
    private static readonly Address Avatar = GameWorld.Avatar(1);
    private static readonly Address StakeAddress = StakeState.DeriveAddress(Signer);
    private static readonly IWorld Born = GameWorld.New().WithAvatar(1).WithGold(1, 1000);
    private static readonly IWorld Staked = Born.Run(new Stake(500), Signer, 10);

    [Fact]
    public void A_stake_grows_shrinks_and_ends()
    {
        // The amount is the new total, not an addition: 800 raises the 500 by 300, 50 gives back
        // 750, and 0 ends the stake.
        var grown = Staked.Run(new Stake(800), Signer, 20);
        var shrunk = grown.Run(new Stake(50), Signer, 30);
        var ended = shrunk.Run(new Stake(0), Signer, 40);

        Assert.Equal([500, 800, 50, 0], new[] { Staked, grown, shrunk, ended }.Select(world => (int)world.GetStaked(Signer).MajorUnit));
        Assert.All(
            [Staked, grown, shrunk, ended],
            world =>
            {
                // Gold only moves between the signer and the stake address, so the two always sum
                // to 1000, and the guild coins follow the staked amount.
                Assert.Equal(
                    GameWorld.Gold * 1000, world.GetBalance(Signer, GameWorld.Gold) + world.GetBalance(StakeAddress, GameWorld.Gold));
                Assert.Equal(world.GetStaked(Signer).MajorUnit, world.GetBalance(StakeAddress, Currencies.GuildGold).MajorUnit);
            });
        Assert.True(shrunk.TryGetStakeState(Signer, out var stake));
        // Each change starts the stake anew, so the start is block 30, that of the last change,
        // and no reward counts as received yet.
        Assert.Equal((30L, 0L), (stake.StartedBlockIndex, stake.ReceivedBlockIndex));
        Assert.Null(ended.GetLegacyState(StakeAddress));
    }

    /// <summary>
    /// Only full periods count: 18899 blocks are one short of three periods and pay two.
    /// </summary>
    [Theory]
    [InlineData(Interval, 1)]
    [InlineData((3 * Interval) - 1, 2)]
    [InlineData(3 * Interval, 3)]
    public void Every_period_pays(long passed, int periods)
    {
        var world = Staked.Run(new ClaimStakeReward(Avatar), Signer, 10 + passed);

        // A stake of 500 earns 100 crystals, one stake rune and 50 of material 400000 per period;
        // the rune and material go to the avatar, the crystals to the signer.
        Assert.Equal(CrystalOf(Born) + (Currencies.Crystal * 100 * periods), CrystalOf(world));
        Assert.Equal(Currencies.StakeRune * periods, world.GetBalance(Avatar, Currencies.StakeRune));
        Assert.Equal(Born.CountOf(Avatar, 400000) + (50 * periods), world.CountOf(Avatar, 400000));
        // Due blocks are counted from the start of the stake, not from the last claim. After the
        // claim at block 18909, which pays two periods, the third is due at 18910, just one block
        // later.
        Assert.Equal("accepted", world.RefusalOf(new ClaimStakeReward(Avatar), Signer, 10 + ((periods + 1) * Interval)));
        Assert.StartsWith(
            nameof(RequiredBlockIndexException),
            world.RefusalOf(new ClaimStakeReward(Avatar), Signer, 9 + ((periods + 1) * Interval)),
            StringComparison.Ordinal);
    }

    [Fact]
    public void A_new_stake_pays_first_what_is_due()
    {
        // One period is due at this block, so changing the stake claims it first. That needs an
        // avatar to receive the items, and without one the change is refused.
        var world = Staked.Run(new Stake(600, Avatar), Signer, 10 + Interval);

        Assert.Equal(CrystalOf(Born) + (Currencies.Crystal * 100), CrystalOf(world));
        Assert.Equal(
            "InvalidOperationException: For non-validators, AvatarAddress is required.",
            Staked.RefusalOf(new Stake(600), Signer, 10 + Interval));
    }

    /// <summary>There is no reward for so little, and so none to claim first.</summary>
    [Fact]
    public void What_a_slash_made_too_small_can_still_be_taken_out_or_raised()
    {
        var realm = new Realm { World = Born.Run(new Stake(50), Signer, 10) };
        // Burning one guild coin leaves 49, below the minimum stake of 50. Ending the stake then
        // returns 49 of the 50 gold, which makes 950 + 49 = 999.
        var slashed = realm.World.BurnAsset(realm.Context(Signer), StakeAddress, Currencies.GuildGold * 1);

        Assert.Equal(GameWorld.Gold * 999, slashed.Run(new Stake(0, Avatar), Signer, 10 + Interval).GetBalance(Signer, GameWorld.Gold));
        Assert.Equal(GameWorld.Gold * 60, slashed.Run(new Stake(60, Avatar), Signer, 10 + Interval).GetStaked(Signer));
        Assert.StartsWith(
            nameof(InsufficientBalanceException), slashed.RefusalOf(new ClaimStakeReward(Avatar), Signer, 10 + Interval),
            StringComparison.Ordinal);
    }

    /// <summary>Guild coins join a stake from before them, also when the same action claims its reward first.</summary>
    [Fact]
    public void An_older_stake_gets_its_guild_coins()
    {
        // The old stake is built by hand: gold is moved to the stake address and a state starting
        // at block 10 is written, but no guild coins are created.
        var contract = new Contract("StakeRegularFixedRewardSheet_V2", "StakeRegularRewardSheet_V5", Interval, 4 * Interval);
        var old = Born
            .Run(new TransferAsset(Signer, StakeAddress, GameWorld.Gold * 500), Signer)
            .SetLegacyState(StakeAddress, new StakeState(contract, 10, 0, 2).Serialize());

        // Both ways must create the 500 guild coins and pay one period. Staking the same 500 again
        // claims the reward as part of the same action.
        Assert.All(
            [old.Run(new ClaimStakeReward(Avatar), Signer, 10 + Interval), old.Run(new Stake(500, Avatar), Signer, 10 + Interval)],
            world =>
            {
                Assert.Equal(Currencies.GuildGold * 500, world.GetBalance(StakeAddress, Currencies.GuildGold));
                Assert.Equal(CrystalOf(Born) + (Currencies.Crystal * 100), CrystalOf(world));
                Assert.Equal(GameWorld.Gold * 500, world.GetStaked(Signer));
            });
    }

    [Fact]
    public void The_stake_of_a_member_works_for_its_guild()
    {
        var folder = GameDataFolder.Find();
        var realm = new Realm();
        // The first regular reward sheet is copied from the game data into the realm before any
        // stake is made.
        realm.World = realm.World.SetLegacyState(
            Addresses.GetSheetAddress("StakeRegularRewardSheet_V1"),
            (Text)File.ReadAllText(folder.TableFile("StakeRegularRewardSheet_V1")));
        var validator = realm.AddValidator(1).Address;
        var member = Realm.Agent(21);
        var stakeAddress = StakeState.DeriveAddress(Realm.Agent(21));
        // The member joins the guild before staking, so the guild coins go on to the validator and
        // none stay at the stake address.
        realm.Run(new JoinGuild(realm.AddGuild(Realm.Agent(11), validator)), member).Mint(member, Realm.Gold * 100);

        realm.Run(new Stake(100), member);
        Assert.Equal((Currencies.GuildGold * 100).RawValue, realm.ShareOf(member, validator));
        Assert.Equal(Currencies.GuildGold * 0, realm.Balance(stakeAddress, Currencies.GuildGold));

        // The validator's share drops to 60 at once, but the 40 gold stays at the stake address
        // until the unbonding period has passed.
        realm.Run(new Stake(60), member);
        Assert.Equal((Currencies.GuildGold * 60).RawValue, realm.ShareOf(member, validator));
        Assert.Equal((Realm.Gold * 0, Realm.Gold * 100), (realm.Balance(member, Realm.Gold), realm.Balance(stakeAddress, Realm.Gold)));

        // The reward that is due waits until the coins are back.
        realm.Height += Realm.UnbondingPeriod;
        // Claiming the unbonded coins comes before leaving the guild. By then a reward is due, so
        // ending the stake without an avatar is refused for that reason.
        realm.Run(new ClaimUnbonded(), member).Run(new QuitGuild(), member);
        Assert.Equal("For non-validators, AvatarAddress is required.", realm.RefusalOf(new Stake(0), member));
    }

    [Fact]
    public void The_older_action_locks_a_stake_until_it_grows()
    {
        // Under Stake2 an equal or larger amount is accepted while the stake is locked, but a
        // smaller one is refused. Once a reward can be claimed, even raising is refused until it
        // has been.
        var world = Born.Run(new Stake2(500), Signer, 10);

        Assert.Equal(GameWorld.Gold * 500, world.GetBalance(StakeAddress, GameWorld.Gold));
        Assert.Equal("accepted", world.RefusalOf(new Stake2(600), Signer, 20));
        Assert.Equal("accepted", world.RefusalOf(new Stake2(500), Signer, 20));
        Assert.StartsWith(nameof(RequiredBlockIndexException), world.RefusalOf(new Stake2(400), Signer, 20), StringComparison.Ordinal);
        Assert.StartsWith(
            nameof(StakeExistingClaimableException), world.RefusalOf(new Stake2(600), Signer, 10 + LegacyStakeState.RewardInterval),
            StringComparison.Ordinal);
        // Block 7983896 is where Stake2 becomes obsolete and also the first for which the factory
        // creates a ClaimStakeReward; one block earlier it throws.
        Assert.StartsWith(nameof(ActionObsoletedException), world.RefusalOf(new Stake2(600), Signer, 7983896), StringComparison.Ordinal);
        Assert.IsType<ClaimStakeReward>(ClaimStakeRewardFactory.CreateByBlockIndex(7983896, Avatar));
        Assert.Throws<ArgumentOutOfRangeException>(() => ClaimStakeRewardFactory.CreateByBlockIndex(7983895, Avatar));
    }

    [Fact]
    public void Stakes_have_limits()
    {
        // An empty dictionary is enough, since the mere presence of a state at this address blocks
        // staking.
        var collecting = Born.SetLegacyState(MonsterCollectionState.DeriveAddress(Signer, 0), Dictionary.Empty);
        (IWorld World, IAction Action, Address Signer, string Refusal)[] cases =
        [
            (Born, new Stake(50), Signer, "accepted"),
            (Born, new Stake(49), Signer, nameof(ArgumentOutOfRangeException)),
            (Born, new Stake(1000), Signer, "accepted"),
            (Born, new Stake(1001), Signer, nameof(NotEnoughFungibleAssetValueException)),
            (Born, new Stake(0), Signer, nameof(StateNullException)),
            (Staked, new Stake(1001), Signer, nameof(NotEnoughFungibleAssetValueException)),
            (collecting, new Stake(50), Signer, nameof(MonsterCollectionExistingException)),
            (Born, new ClaimStakeReward(Avatar), Signer, nameof(FailedLoadStateException)),
            (Staked, new ClaimStakeReward(GameWorld.Avatar(2)), Signer, nameof(RequiredBlockIndexException)),
        ];

        // At block 20 no reward of Staked is due, so a claim fails on the block before the foreign
        // avatar matters. The 1001 case on Staked shows that the 500 already staked counts towards
        // what can be staked: 500 + 500 is still one short.
        Assert.Equal(cases.Select(c => c.Refusal), cases.Select(c => c.World.RefusalOf(c.Action, c.Signer, 20).Split(':')[0]));
        // With a reward due, the same claim gets past the block check and fails on the avatar,
        // which is not the signer's.
        Assert.StartsWith(
            nameof(FailedLoadStateException),
            Staked.RefusalOf(new ClaimStakeReward(GameWorld.Avatar(2)), Signer, 10 + Interval),
            StringComparison.Ordinal);
    }

    private static FungibleAssetValue CrystalOf(IWorld world) => world.GetBalance(Signer, Currencies.Crystal);
}
