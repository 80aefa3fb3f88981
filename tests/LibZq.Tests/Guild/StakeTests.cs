/*
 * Checks how much gold an agent is counted as having staked, how guild gold and gold are converted
 * into each other, and how older stakes are moved into guilds. The constructor builds one
 * validator, two guilds on it and an operator; xUnit repeats this for each test, so no test sees
 * another's world. Tests put balances or a hand-built record at the agent's stake address, run
 * actions that change the realm's world, and read the result back from it.
 */
namespace Velmora.Tests.Guild;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Action.Guild.Migration;
using Velmora.Action.Guild.Migration.LegacyModels;
using Velmora.Action.ValidatorDelegation;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Tests.Delegation;
using Velmora.TypedAddress;

/// <summary>What an agent has at stake, and how it got into a guild.</summary>
public class StakeTests
{
    /// <summary>
    /// Belongs to Realm.Key(21), which the agent uses below to promote itself to validator, so both
    /// numbers have to change together.
    /// </summary>
    private static readonly AgentAddress Agent = Realm.Agent(21);
    private static readonly Address StakeAddress = StakeState.DeriveAddress(Agent);
    /// <summary>
    /// One raw unit of gold in raw units of guild gold: gold has two decimals and guild gold 18,
    /// which makes 10^(18 - 2).
    /// </summary>
    private static readonly BigInteger Hundredth = BigInteger.Pow(10, 16);

    private readonly Realm _realm = new();
    private readonly Address _validator;
    private readonly GuildAddress _home;
    private readonly GuildAddress _other;

    /// <summary>
    /// The validator comes first because both guilds are founded on its address. Agent 99 is
    /// written in as the operator, whose signature the migration tests need.
    /// </summary>
    public StakeTests()
    {
        _validator = _realm.AddValidator(1).Address;
        _home = _realm.AddGuild(Realm.GuildOwner, _validator);
        _other = _realm.AddGuild(Realm.Agent(12), _validator);
        _realm.World = _realm.World.SetLegacyState(Addresses.Admin, new AdminState(Realm.Agent(99), 0).Serialize());
    }

    [Fact]
    public void The_staked_amount_follows_the_coins()
    {
        Assert.Equal(Gold(0), Staked());
        // The 9 raw units are less than a Hundredth and are dropped, so 123 is expected. The 777
        // gold at the same address does not count as long as no stake record is there.
        _realm.Mint(StakeAddress, Realm.GuildGold((Hundredth * 123) + 9)).Mint(StakeAddress, Gold(777));
        Assert.Equal(Gold(123), Staked());

        _realm.Run(new JoinGuild(_home), Agent);
        Assert.Equal(Gold(123), Staked());
        // Joining has delegated the earlier coins, so the sum must take in the delegated part and
        // the new Hundredth still lying at the address: 123 + 1 = 124.
        _realm.Mint(StakeAddress, Realm.GuildGold(Hundredth));
        Assert.Equal(Gold(124), Staked());
        Assert.Equal(Gold(124), _realm.Store.CommitWorld(_realm.World).GetStaked(Agent));

        // A version 2 record switches the source: the gold balance is taken instead of the guild
        // gold, hence 777 and not 124 or 901.
        _realm.World = _realm.World.SetLegacyState(StakeAddress, StakeRecord(2));
        Assert.Equal(Gold(777), Staked());

        FungibleAssetValue Staked() => _realm.World.GetStaked(Agent);
    }

    [Fact]
    public void Coins_count_no_more_when_they_are_with_two()
    {
        _realm.Stake(Agent, (Currencies.GuildGold * 5).RawValue).Run(new JoinGuild(_home), Agent);
        // The first 5 coins are delegated through the guild, these 10 go into the agent's own
        // validator. With a delegation on both sides the amount is 0, not 15 and not one of the
        // two parts.
        _realm.Mint(StakeAddress, Currencies.GuildGold * 10)
            .Run(new PromoteValidator(Realm.Key(21).PublicKey, Currencies.GuildGold * 10), Agent);
        Assert.Equal(Gold(0), _realm.World.GetStaked(Agent));
    }

    [Fact]
    public void Amounts_change_currency_without_gain()
    {
        var coins = Currency.Legacy("COINS", 3, null);
        // 1239 raw units with three decimals are 1.239. Gold keeps 1.23, and the 0.009 left over
        // comes back as 9 units of the source currency, so nothing is lost.
        Assert.Equal((Gold(123), Raw(coins, 9)), GuildModule.ConvertCurrency(Raw(coins, 1239), Realm.Gold));
        Assert.Equal((Realm.GuildGold(Hundredth * 5), Realm.GuildGold(0)), GuildModule.ConvertCurrency(Gold(5), Currencies.GuildGold));
        // 10 x 1 / 3 is rounded down to 3. In the next line a total share of zero gives zero
        // instead of a division error.
        Assert.Equal(Raw(coins, 3), GuildModule.FAVFromShare(1, 3, Raw(coins, 10)));
        Assert.Equal(Raw(coins, 0), GuildModule.FAVFromShare(0, 0, Raw(coins, 0)));
    }

    /// <summary>What comes back is money again; what a slash took stays with the community, but for one unit.</summary>
    [Fact]
    public void A_member_who_takes_its_stake_out_gets_its_money_back()
    {
        // Both currencies are minted at the same worth, 10.00 each, because the gold at the stake
        // address is what gets paid out when the guild gold comes back.
        _realm.Mint(StakeAddress, Currencies.GuildGold * 10).Mint(StakeAddress, Gold(1000)).Run(new JoinGuild(_home), Agent);
        // One repository carries both the slash and the undelegation. Its world has to be put back
        // into the realm, or the claims below would run without them.
        var repository = _realm.Guilds;
        repository.GetDelegatee(_validator).Slash(10, 1, 1);
        repository.GetGuildParticipant(Agent).Undelegate(repository.GetGuild(_home), _realm.ShareOf(Agent, _validator), _realm.Height);
        _realm.World = repository.World;

        // One block before the unbonding ends, a claim goes through but pays nothing.
        _realm.Height += Realm.UnbondingPeriod - 1;
        _realm.Run(new ClaimUnbonded(), Agent);
        Assert.Equal(Gold(0), _realm.Balance(Agent, Realm.Gold));

        _realm.Height++;
        _realm.Run(new ClaimUnbonded(), Agent);
        // The slash took a tenth of 1000 raw units: 900 return to the agent, 99 reach the pool and
        // 1 stays at the stake address, which adds up to 1000 again.
        Assert.Equal(Gold(900), _realm.Balance(Agent, Realm.Gold));
        Assert.Equal(Gold(99), _realm.Balance(Addresses.CommunityPool, Realm.Gold));
        Assert.Equal(
            (Gold(1), Realm.GuildGold(0)), (_realm.Balance(StakeAddress, Realm.Gold), _realm.Balance(StakeAddress, Currencies.GuildGold)));
    }

    /// <summary>From what an agent had before there were delegations: an older membership, or a patron who vouches for it.</summary>
    [Theory]
    [InlineData("member of another guild", "other guild, staked 10")]
    [InlineData("vouched for", "home guild, staked 10")]
    [InlineData("member of a guild that is gone, vouched for", "home guild, staked 10")]
    [InlineData("asked for a patron", "Unexpected pledge structure.")]
    [InlineData("vouched for by a stranger", "Unexpected pledge structure.")]
    [InlineData("nothing", "Unexpected pledge structure.")]
    public void Older_players_move_into_guilds(string before, string after)
    {
        _realm.Mint(StakeAddress, Realm.Gold * 10);
        _realm.World = _realm.World.SetLegacyState(StakeAddress, StakeRecord(2));
        // The wording of the case drives the setup: "member" writes an older membership, "gone"
        // points it to an address where no guild was founded, "vouched" or "asked" creates a
        // pledge, and "asked" leaves that pledge unapproved.
        if (before.Contains("member", StringComparison.Ordinal))
        {
            var guild = before.Contains("gone", StringComparison.Ordinal) ? new GuildAddress(Realm.Agent(5)) : _other;
            _realm.World = _realm.World.SetAccount(
                Addresses.GuildParticipant,
                _realm.World.GetAccount(Addresses.GuildParticipant).SetState(Agent, new LegacyGuildParticipant(guild).Encoded));
        }

        if (before.Contains("vouched", StringComparison.Ordinal) || before.Contains("asked", StringComparison.Ordinal))
        {
            Address patron = before.Contains("stranger", StringComparison.Ordinal) ? Realm.Agent(5) : Realm.Patron;
            _realm.Pledge(Agent, patron, isApproved: !before.Contains("asked", StringComparison.Ordinal));
        }

        var migration = new MigrateStakeAndJoinGuild(Agent);
        // Tried first for the refusal message, and run for its effect only if accepted. A result
        // other than _home is reported as "other", so a third guild in the setup would need a
        // finer check.
        var refusal = _realm.RefusalOf(migration, Realm.Agent(99));
        if (refusal == "accepted")
        {
            _realm.Run(migration, Realm.Agent(99));
            refusal =
                $"{(_realm.Guilds.GetJoinedGuild(Agent) == _home ? "home" : "other")} guild, staked {_realm.World.GetStaked(Agent).GetQuantityString()}";
        }

        Assert.Equal(after, refusal);
    }

    [Fact]
    public void Only_the_operator_sets_the_height_and_the_home_validator_is_activated_once()
    {
        Assert.IsType<PermissionDeniedException>(Record.Exception(() => _realm.Run(new MigrateDelegationHeight(5), Agent)));
        // The height may be set more than once, and the later value replaces the earlier one.
        _realm.Run(new MigrateDelegationHeight(5), Realm.Agent(99)).Run(new MigrateDelegationHeight(7), Realm.Agent(99));
        Assert.Equal(7, _realm.World.GetDelegationMigrationHeight());

        // A plain agent may sign this one; what counts is the validator set. The validator must be
        // in it first, and a second activation is refused.
        var migration = new MigrateOrrivaneValidator();
        Assert.Equal("The orrivane validator is not in the validator set.", _realm.RefusalOf(migration, Agent));
        _realm.World = _realm.World.SetValidatorSet(new([new(Realm.Key(1).PublicKey, 1)]));
        _realm.Run(migration, Agent);
        Assert.True(_realm.Validators.GetDelegatee(_validator).IsActive);
        Assert.Equal("The orrivane validator is already active.", _realm.RefusalOf(migration, Agent));
    }

    private static FungibleAssetValue Gold(int raw) => Raw(Realm.Gold, raw);

    private static FungibleAssetValue Raw(Currency currency, int raw) => FungibleAssetValue.FromRawValue(currency, raw);

    /// <summary>
    /// Builds the serialized stake by hand so that a test can pick the version, the second entry.
    /// The order of the entries is the stored format. The staked gold has to be minted separately
    /// at StakeAddress.
    /// </summary>
    private static List StakeRecord(int version) => new(
        new Text("stake_state"),
        new Integer(version),
        new List(
            new Text("stake_contract"),
            new Integer(1),
            new Text("StakeRegularFixedRewardSheet_V1"),
            new Text("StakeRegularRewardSheet_V1"),
            new Integer(50400),
            new Integer(201600)),
        new Integer(1),
        new Integer(0));
}
