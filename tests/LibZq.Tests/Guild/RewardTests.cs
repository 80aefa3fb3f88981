/*
 * Follows reward money from the pools to validators, guilds and members in small raw amounts, so
 * that each rounding shows. Some tests run the policy actions AllocateReward and
 * AllocateGuildReward on a Realm with made-up votes. Others call delegatees and delegators
 * directly through a repository, whose world has to be put back into the realm if the realm is to
 * see the result. The last two check how a slash changes the price of shares, and that reads and
 * empty writes leave the state root as it was.
 */
namespace Velmora.Tests.Guild;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Consensus;
using Velmora.Action.ValidatorDelegation;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.Tests.Delegation;
using Velmora.TypedAddress;

public class RewardTests
{
    private readonly Realm _realm = new();

    [Fact]
    public void Main_money_goes_to_validators_then_to_those_behind_them_then_to_members()
    {
        // The powers 1, 1 and 2 split 1000 into 250, 250 and 500. Of 250 the validator gets a
        // tenth, 25; a tenth of the remaining 225, cut to 22, goes to those behind it, and 202 go
        // to the guild side. That makes 249, so one unit is left over for each of the first two.
        PrivateKey[] keys = [.. Enumerable.Range(1, 3).Select(number => _realm.AddValidator(number))];
        _realm.Mint(Addresses.RewardPool, Raw(Realm.Gold, 1000))
            .RunPolicy(new AllocateReward(), [.. keys.Zip([1, 1, 2], (key, power) => Realm.Vote(key, power))]);

        Assert.Equal([25, 25, 50], keys.Select(key => Held(key.Address, Realm.Gold)));
        Assert.Equal(
            [22, 22, 45], keys.Select(key => Held(_realm.Validators.GetDelegatee(key.Address).DistributionPoolAddress(), Realm.Gold)));
        Assert.Equal(
            [202, 202, 405], keys.Select(key => Held(_realm.Guilds.GetDelegatee(key.Address).DistributionPoolAddress(), Realm.Gold)));
        // The two units lost to rounding end up in the community pool, so that the reward pool is
        // emptied completely.
        Assert.Equal((2, 0), (Held(Addresses.CommunityPool, Realm.Gold), Held(Addresses.RewardPool, Realm.Gold)));
    }

    /// <summary>The proposer's bonus grows with the votes; an absent validator's part is nobody's.</summary>
    [Theory]
    [InlineData(true, true, 50, 95)]
    [InlineData(false, true, 30, 48)]
    [InlineData(true, false, 0, 100)]
    public void Fees_go_to_the_proposer_and_with_a_commission_to_all_who_voted(
        bool bothVote, bool isNextBlock, int proposerGets, int commissions)
    {
        PrivateKey[] keys = [_realm.AddValidator(1), _realm.AddValidator(2)];
        // Notes Agent 9 as proposer at the current height. The bonus is paid only if the fees are
        // handed out one block later; after two blocks the record is too old and the bonus is 0.
        _realm.World = new RecordProposer().Execute(_realm.Context(default, miner: Realm.Agent(9)));
        _realm.Height += isNextBlock ? 1 : 2;
        _realm.Mint(Addresses.RewardPool, Raw(Currencies.Zida, 1000)).RunPolicy(
            new AllocateGuildReward(), Realm.Vote(keys[0], 1), Realm.Vote(keys[1], 1, bothVote ? VoteFlag.PreCommit : VoteFlag.Null));

        Assert.Equal(proposerGets, Held(Realm.Agent(9), Currencies.Zida));
        // With both votes 50 of 1000 go to the proposer and a tenth of the other 950 is
        // commission, 95. Split over two validators it may lose one unit, hence the range. With
        // one vote, 970 remain, half of that is 485, and its tenth is 48.
        Assert.InRange(keys.Sum(key => Held(key.Address, Currencies.Zida)), commissions - 1, commissions);
        Assert.Equal(0, Held(Addresses.RewardPool, Currencies.Zida));
    }

    [Fact]
    public void A_validator_keeps_its_commission()
    {
        var validator = _realm.AddValidator(1).Address;
        var source = Realm.Agent(9);
        var repository = _realm.Mint(source, Raw(Currencies.Zida, 1000)).Validators;
        // One third of 1000 is 333. A tenth of it, 33, is the commission, the other 300 go to the
        // distribution pool, and 667 stay at the source.
        repository.GetDelegatee(validator).AllocateReward(Raw(Currencies.Zida, 1000), 1, 3, source, 1);
        // The repository works on its own world, so without this line the balances below would be
        // the old ones.
        _realm.World = repository.World;

        Assert.Equal((33, 667), (Held(validator, Currencies.Zida), Held(source, Currencies.Zida)));
        Assert.Equal(300, Held(_realm.Validators.GetDelegatee(validator).DistributionPoolAddress(), Currencies.Zida));
    }

    /// <summary>The last one left, but the votes for the last block still name the validator.</summary>
    [Fact]
    public void Rewards_wait_while_nobody_holds_a_share()
    {
        var key = _realm.AddValidator(1);
        // Gives back the validator's whole share, so that nobody is left to receive the 900 that
        // follow the commission of 100.
        _realm.Run(new UndelegateValidator(_realm.ShareOf(key.Address, key.Address)), key.Address)
            .Mint(Addresses.RewardPool, Raw(Realm.Gold, 1000))
            .RunPolicy(new AllocateReward(), Realm.Vote(key, 1));
        // The guild side's 810 stay in the reward pool, as there is no share to spread them over;
        // the other 90 wait on the validator's side.
        Assert.Equal(810, Held(_realm.Guilds.GetDelegatee(key.Address).RewardPoolAddress, Realm.Gold));

        _realm.Stake(key.Address, 1000).Run(new DelegateValidator(Realm.GuildGold(1000)), key.Address)
            .RunPolicy(new AllocateReward(), Realm.Vote(key, 1));
        // Read after the first commission has been paid, so the sum below counts 100 only once,
        // but 90 and 810 twice: for the round that waited and for the new one.
        var before = Held(key.Address, Realm.Gold);
        _realm.Mint(Addresses.RewardPool, Raw(Realm.Gold, 1000)).RunPolicy(new AllocateReward(), Realm.Vote(key, 1));
        _realm.Run(new ClaimValidatorRewardSelf(), key.Address);
        Assert.Equal(before + 100 + 90 + 90 + 810 + 810, Held(key.Address, Realm.Gold));
    }

    /// <summary>Rounding can owe two members the one unit that is there; both must be able to go.</summary>
    [Fact]
    public void Nobody_is_kept_by_a_unit_that_rounding_promised()
    {
        // The first agent holds all shares when the first unit comes and gets it. The second unit
        // falls to two agents with one share each, half a unit to either; the one who leaves first
        // gets it, and the other must still be able to leave with nothing.
        var delegatee = Realm.Agent(1);
        var height = 1L;
        var repository = _realm.Guilds;
        // Sets up a delegatee in the books directly, without a validator or guild actions, so that
        // the test controls each step.
        repository.SetDelegatee(new GuildDelegatee(delegatee, [Realm.Gold], repository));
        AgentAddress[] agents = [.. Enumerable.Range(11, 3).Select(Realm.Agent)];
        Join(agents[0], 2);
        Reward();
        Leave(agents[0]);
        Join(agents[1], 1);
        Join(agents[2], 1);
        Reward();
        Leave(agents[1]);
        Leave(agents[2]);

        Assert.Equal([1, 1, 0], agents.Select(agent => (int)repository.GetBalance(agent, Realm.Gold).RawValue));

        void Join(AgentAddress agent, int coins)
        {
            // Delegate takes the coins from the delegator's pool address, so they are minted there
            // first. The delegator is read anew afterwards, so that it sees the new world.
            repository.UpdateWorld(repository.World.MintAsset(
                repository.ActionContext, repository.GetDelegator(agent).DelegationPoolAddress, Realm.GuildGold(coins)));
            repository.GetDelegator(agent).Delegate(repository.GetDelegatee(delegatee), Realm.GuildGold(coins), ++height);
        }

        // Undelegates the whole share of the bond, which also pays out the reward that is due.
        void Leave(AgentAddress agent) => repository.GetDelegator(agent).Undelegate(
            repository.GetDelegatee(delegatee), repository.GetBond(repository.GetDelegatee(delegatee), agent).Share, ++height);

        void Reward()
        {
            repository.UpdateWorld(repository.World.MintAsset(
                repository.ActionContext, repository.GetDelegatee(delegatee).RewardPoolAddress, Raw(Realm.Gold, 1)));
            // The unit minted into the reward pool can be claimed only after it has been collected
            // for the current holders, so this must happen before the next one joins or leaves.
            repository.GetDelegatee(delegatee).CollectRewards(++height);
        }
    }

    [Fact]
    public void A_slash_makes_shares_cheaper()
    {
        var delegatee = Realm.Agent(1);
        var agent = Realm.Agent(11);
        var repository = _realm.Stake(agent, 1001).Guilds;
        repository.SetDelegatee(new GuildDelegatee(delegatee, [Realm.Gold], repository));
        repository.GetDelegator(agent).Delegate(repository.GetDelegatee(delegatee), Realm.GuildGold(1001), 1);
        // Takes a tenth of 1001, rounded up to 101, so 900 are left behind an unchanged 1001
        // shares.
        repository.GetDelegatee(delegatee).Slash(10, 1, 1);

        var slashed = repository.GetDelegatee(delegatee);
        Assert.Equal((Realm.GuildGold(900), 1001), (slashed.TotalDelegated, slashed.TotalShares));
        // Both directions round down, so nobody gains by going back and forth: 90 buy 100.1
        // shares, cut to 100, and those are worth 89.9, cut to 89. Only all the shares together
        // give back the full 900.
        Assert.Equal(100, slashed.ShareFromFAV(Realm.GuildGold(90)));
        Assert.Equal(Realm.GuildGold(89), slashed.FAVFromShare(100));
        Assert.Equal(Realm.GuildGold(900), slashed.FAVFromShare(1001));
    }

    /// <summary>Reading through the books, or removing what is not there, must not change what all nodes agree on.</summary>
    [Fact]
    public void Reading_changes_no_state_root()
    {
        // The root hash covers all records, so a single stored blank would change it. An empty
        // bond and an empty lock-in must therefore leave no record, and removing a ban list that
        // is not there must do nothing.
        var empty = _realm.Store.CommitWorld(_realm.World);
        var repository = new GuildRepository(empty, _realm.Context(default));
        repository.SetBond(new Bond(default));
        repository.SetUnbondLockIn(new UnbondLockIn(default, 1, default, default, null));
        repository.RemoveBanList(new(Realm.Agent(1)));
        Assert.False(repository.TryGetDelegatee(Realm.Agent(1), out _));
        Assert.Equal(0, repository.World.GetStaked(Realm.Agent(1)).RawValue);

        Assert.Equal(empty.Trie.Hash, _realm.Store.CommitWorld(repository.World).Trie.Hash);
    }

    private static FungibleAssetValue Raw(Currency currency, int raw) => FungibleAssetValue.FromRawValue(currency, raw);

    private int Held(Address address, Currency currency) => (int)_realm.Balance(address, currency).RawValue;
}
