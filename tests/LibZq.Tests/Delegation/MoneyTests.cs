/*
 * Plays random but repeatable histories of staking, guild membership, rewards and slashes on a
 * Realm and compares the resulting balances with independent sums. The first test compares the two
 * delegation pools with the records after every block, the second follows the gold of each player,
 * and the third keeps a parallel book of shares and earnings in exact fractions. Each seed fixes
 * one history, so adding or moving a call to random changes everything after it. Actions run
 * through the realm update its World, whereas changes made directly on a repository must be
 * assigned back to it.
 */
namespace Velmora.Tests.Delegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Consensus;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Action.ValidatorDelegation;
using Velmora.Delegation;
using Velmora.Exceptions;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>Whatever players and validators do, nobody's coins come from nowhere and nobody's get lost.</summary>
public class MoneyTests
{
    private static readonly BigInteger Coin = BigInteger.Pow(10, 18);

    /// <summary>After every block each of the two pools holds exactly what its validators' records owe.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_pools_hold_what_the_records_owe(int seed)
    {
        const int blocks = 120;
        var random = new System.Random(seed);
        var realm = new Realm();
        PrivateKey[] validators = [.. Enumerable.Range(1, 3).Select(number => realm.AddValidator(number))];
        // Four guilds over three validators: the first and the last share one, so a move between
        // guilds may or may not change the validator. The masters are agents 11 to 14, who are
        // also among the twelve agents that act at random.
        GuildAddress[] guilds = [.. Enumerable.Range(0, 4).Select(i => realm.AddGuild(Realm.Agent(11 + i), validators[i % 3].Address))];
        AgentAddress[] agents = [.. Enumerable.Range(11, 12).Select(Realm.Agent)];
        var absentUntil = validators.ToDictionary(key => key.Address, _ => 0L);
        var slashed = false;
        var switched = false;

        // The votes in the loop are built from the validator set, so it has to be established
        // before the first block.
        realm.RunPolicy(new UpdateValidators()).RunPolicy(new RecordProposer());
        for (var i = 0; i < blocks; i++)
        {
            realm.Height++;
            var absent = validators[random.Next(3)].Address;
            // One time in eight the drawn validator goes silent, but only while more than two are
            // in the set. Drawn at height 100, it gets 111 and misses the votes of heights 100 to
            // 111; a further draw can prolong this.
            absentUntil[absent] = random.Next(8) == 0 && realm.World.GetValidatorSet().TotalCount > 2
                ? realm.Height + 11
                : absentUntil[absent];
            realm.Mint(Addresses.RewardPool, Realm.Gold * random.Next(1, 50)).Mint(Addresses.RewardPool, Currencies.Zida * 5);
            // Only members of the current set vote, each with its present power, so a validator
            // that has dropped out is missing here until it returns.
            Vote[] votes = [.. realm.World.GetValidatorSet().Validators.Select(validator => Realm.Vote(
                validators.Single(key => key.Address == validator.OperatorAddress),
                validator.Power,
                absentUntil[validator.OperatorAddress] >= realm.Height ? VoteFlag.Null : VoteFlag.PreCommit))];
            realm.RunPolicy(new SlashValidator(), votes).RunPolicy(new AllocateGuildReward(), votes).RunPolicy(new AllocateReward(), votes);

            for (var j = 0; j < 5; j++)
            {
                Try(agents[random.Next(agents.Length)]);
            }

            Attempt(new UnjailValidator(), validators[random.Next(3)].Address);
            // Runs after the actions of the players, so that the set which votes in the next block
            // reflects their delegations.
            realm.RunPolicy(new UpdateValidators()).RunPolicy(new RecordProposer());
            CheckPools();
            // Neither event can be read off a single action, so both are inferred: guild gold in
            // the community pool shows that a slash took place, and a set of fewer than three that
            // a validator left.
            slashed |= realm.Balance(Addresses.CommunityPool, Currencies.GuildGold).Sign > 0;
            switched |= realm.World.GetValidatorSet().TotalCount < 3;
        }

        // Without a slash and a change of pool the checks would hold too easily, so a seed that
        // produces neither fails.
        Assert.True(slashed && switched);

        void Try(AgentAddress agent)
        {
            switch (random.Next(7))
            {
                case 0:
                    // The added 1 keeps the amount positive when a factor is zero. The stake stays
                    // with the agent even if joining is then refused.
                    realm.Stake(agent, 1 + (random.NextInt64() * (BigInteger)random.Next(1000)));
                    Attempt(new JoinGuild(guilds[random.Next(guilds.Length)]), agent);
                    break;
                case 1:
                    DelegateMore(agent, 1 + (BigInteger)random.NextInt64());
                    break;
                case 2:
                    Attempt(new QuitGuild(), agent);
                    break;
                case 3:
                    Attempt(new MoveGuild(guilds[random.Next(guilds.Length)]), agent);
                    break;
                case 4:
                    Attempt(new ClaimReward(), agent);
                    break;
                case 5:
                    Attempt(new ClaimUnbonded(), agent);
                    break;
                default:
                    Attempt(new UndelegateValidator(random.NextInt64()), validators[random.Next(3)].Address);
                    break;
            }
        }

        // A rule may refuse; that there is too little money must never be the reason.
        void Attempt(IAction action, Address signer)
        {
            try
            {
                realm.Run(action, signer);
            }
            catch (Exception e) when (e is InvalidOperationException or FailedLoadStateException)
            {
            }
        }

        void DelegateMore(AgentAddress agent, BigInteger raw)
        {
            // Adds only for members with nothing in unbonding, because this path bypasses the
            // actions and calls Delegate directly.
            if (realm.Guilds.TryGetGuildParticipant(agent, out var participant) && realm.Guilds.GetDelegator(agent).UnbondingRefs.IsEmpty)
            {
                realm.Stake(agent, raw);
                // One repository has to serve both the change and the assignment below: the
                // delegation exists only in its World until that is handed back to the realm.
                var repository = realm.Guilds;
                repository.GetGuildParticipant(agent)
                    .Delegate(repository.GetGuild(participant.GuildAddress), Realm.GuildGold(raw), realm.Height);
                realm.World = repository.World;
            }
        }

        void CheckPools()
        {
            // Both pools start at zero, so that a pool to which no validator belongs at the moment
            // is still checked and must be empty.
            var owed = new Dictionary<Address, BigInteger>
            {
                [ValidatorDelegatee.ActiveDelegationPoolAddress] = 0,
                [ValidatorDelegatee.InactiveDelegationPoolAddress] = 0,
            };
            foreach (var key in validators)
            {
                var validator = realm.Validators.GetDelegatee(key.Address);
                var delegatee = realm.Guilds.GetDelegatee(key.Address);
                // The same delegation is recorded once for validators and once for guilds; the two
                // records must agree on amounts, shares and pool, or the sum below would depend on
                // which one is read.
                Assert.Equal((validator.TotalDelegated, validator.TotalShares), (delegatee.TotalDelegated, delegatee.TotalShares));
                Assert.Equal(validator.DelegationPoolAddress, delegatee.DelegationPoolAddress);

                // Coins in unbonding no longer count as delegated but remain in the pool until
                // they are released. The validator is appended because it can undelegate its own
                // coins as well.
                var locked = agents.Append(new AgentAddress(key.Address))
                    .SelectMany(agent => realm.Guilds.GetUnbondLockIn(delegatee, agent).FlattenedEntries)
                    .Aggregate(BigInteger.Zero, (sum, entry) => sum + entry.UnbondingFAV.RawValue);
                // With 100 delegated and 30 of them leaving, the record says 70 and the lock 30,
                // so the pool owes 100. The total is booked to the pool the validator is in now,
                // which means that a change of status has to move the locked coins along.
                owed[delegatee.DelegationPoolAddress] += delegatee.TotalDelegated.RawValue + locked;

                // A record that kept what is over would grow for ever, and is read in every battle.
                var open = agents.Append(new AgentAddress(key.Address)).Sum(agent =>
                    (realm.Guilds.GetUnbondLockIn(delegatee, agent).IsEmpty ? 0 : 1)
                        + (realm.Guilds.GetRebondGrace(delegatee, agent).IsEmpty ? 0 : 1));
                Assert.Equal(open, delegatee.Metadata.UnbondingRefs.Count);
            }

            Assert.All(owed, pool => Assert.Equal(pool.Value, realm.Balance(pool.Key, Currencies.GuildGold).RawValue));
        }
    }

    /// <summary>
    /// Whatever players do with their stakes, their money stays theirs, and in the end they have all of it in their hands.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Players_keep_what_they_stake(int seed)
    {
        const int Wealth = 1000;
        var random = new System.Random(seed);
        var realm = new Realm();
        // The sheets must be in place before anyone stakes. The lockup equals the unbonding
        // period, so waiting that long clears both, and the lowest level requires 50 gold, which
        // is also the smallest stake drawn below.
        realm.World = realm.World
            .SetLegacyState(
                Addresses.GetSheetAddress<StakePolicySheet>(),
                (Text)$"attr_name,value\nStakeRegularFixedRewardSheet,StakeRegularFixedRewardSheet_V1\nStakeRegularRewardSheet,StakeRegularRewardSheet_V1\nRewardInterval,100000\nLockupInterval,{Realm.UnbondingPeriod}")
            .SetLegacyState(
                Addresses.GetSheetAddress("StakeRegularRewardSheet_V1"),
                (Text)"Level,RequiredGold,ItemId,Rate,RewardType,CurrencyTicker,CurrencyDecimalPlaces,DecimalRate,Tradable\n1,50,500000,800,Item,,,800,False");
        GuildAddress[] guilds =
            [.. Enumerable.Range(0, 4).Select(i => realm.AddGuild(Realm.Agent(11 + i), realm.AddValidator(1 + i).Address))];
        AgentAddress[] agents = [.. Enumerable.Range(21, 8).Select(Realm.Agent)];
        Assert.All(agents, agent => realm.Mint(agent, Realm.Gold * Wealth));
        var refusals = 0;

        for (var i = 0; i < 600; i++)
        {
            // Moves on by zero to three blocks, so several actions can fall into the same block.
            realm.Height += random.Next(4);
            var agent = agents[random.Next(agents.Length)];
            // Two of the six numbers lead to a stake, and one stake in four is a full withdrawal
            // with amount 0; the others range from 50 to 999.
            Try(agent, random.Next(6) switch
            {
                0 => new JoinGuild(guilds[random.Next(4)]),
                1 => new MoveGuild(guilds[random.Next(4)]),
                2 => new QuitGuild(),
                3 => new ClaimUnbonded(),
                _ => new Stake(random.Next(4) == 0 ? 0 : random.Next(50, Wealth)),
            });
            // Checked after refused actions too: a refusal must not leave gold halfway between the
            // player and the stake address.
            Assert.Equal(
                Realm.Gold * Wealth, realm.Balance(agent, Realm.Gold) + realm.Balance(StakeState.DeriveAddress(agent), Realm.Gold));
        }

        // Of the 600 attempts at least one must be refused and at least 200 must succeed;
        // otherwise the history would exercise only one side of the rules.
        Assert.InRange(refusals, 1, 400);
        foreach (var agent in agents)
        {
            // The order is the way out: release what is already unbonding, leave the guild,
            // release what leaving has put into unbonding, then withdraw the stake. Players
            // without a guild are refused at some steps, which is harmless, since only the final
            // balance counts.
            IAction[] way = [new ClaimUnbonded(), new QuitGuild(), new ClaimUnbonded(), new Stake(0)];
            foreach (var action in way)
            {
                // Waiting a whole unbonding period before each step lets whatever the previous one
                // locked run out.
                realm.Height += Realm.UnbondingPeriod;
                Try(agent, action);
            }

            Assert.Equal(Realm.Gold * Wealth, realm.Balance(agent, Realm.Gold));
        }

        void Try(AgentAddress agent, IAction action)
        {
            try
            {
                realm.Run(action, agent);
            }
            catch (Exception e) when (e is InvalidOperationException or FailedLoadStateException or StateNullException
                or NotEnoughFungibleAssetValueException)
            {
                refusals++;
            }
        }
    }

    /// <summary>Members come, add, claim and go while rewards arrive and slashes hit; the books are kept with exact fractions.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Everybody_is_paid_a_fair_share_of_every_reward(int seed)
    {
        var random = new System.Random(seed);
        var realm = new Realm();
        var validator = realm.AddValidator(1).Address;
        var guild = realm.AddGuild(Realm.Agent(11), validator);
        // The book starts with the validator's own 100 coins at one share per raw unit, matching
        // what the realm has delegated for it. Payments counts how often an agent was paid,
        // because each payout rounds down and widens the tolerance at the end.
        var book = new Dictionary<AgentAddress, (Fraction Shares, Fraction Earned, int Payments)> { [new(validator)] = (Coin * 100, 0, 0) };
        Fraction delegated = Coin * 100;
        var rewards = 0;

        // Runs until agents 21 to 59 have all joined, so its length depends on the draws. The
        // height grows with every turn, including those that only pay a reward.
        for (var next = 21; next < 60; realm.Height++)
        {
            var agent = book.Keys.ElementAt(random.Next(book.Count));
            var raw = 1 + (random.NextInt64() * (BigInteger)random.Next(1, 100));
            // A case whose condition fails falls through to the default, so a draw that does not
            // suit the agent becomes a reward instead of an idle turn.
            switch (random.Next(6))
            {
                case 0:
                    agent = Realm.Agent(next++);
                    // The entry has to exist before Bought reads it.
                    book[agent] = (0, 0, 0);
                    realm.Stake(agent, raw).Run(new JoinGuild(guild), agent);
                    Bought(agent, raw);
                    break;
                case 1 when agent != validator && realm.Guilds.TryGetGuildParticipant(agent, out _):
                    realm.Stake(agent, raw);
                    var repository = realm.Guilds;
                    repository.GetGuildParticipant(agent).Delegate(repository.GetGuild(guild), Realm.GuildGold(raw), realm.Height);
                    realm.World = repository.World;
                    Bought(agent, raw);
                    break;
                case 2 when agent != validator && realm.Guilds.TryGetGuildParticipant(agent, out _):
                    realm.Run(new QuitGuild(), agent);
                    // Taken off before the shares are cleared, since both the agent's share and
                    // the total are still needed. With 10 of 100 shares and 90 delegated, 9 leave.
                    delegated -= delegated * book[agent].Shares / Total();
                    book[agent] = (0, book[agent].Earned, book[agent].Payments + 1);
                    break;
                case 3 when realm.Guilds.TryGetGuildParticipant(agent, out _):
                    realm.Run(new ClaimReward(), agent);
                    book[agent] = book[agent] with { Payments = book[agent].Payments + 1 };
                    break;
                case 4 when random.Next(4) == 0:
                    var slashing = realm.Guilds;
                    // A slash by 10 takes a tenth of the delegated amount and leaves the shares
                    // alone. Guild and validator records are both slashed, and the second
                    // repository is built from the first so that its World contains both changes.
                    slashing.GetDelegatee(validator).Slash(10, realm.Height, realm.Height);
                    var slashingValidators = new ValidatorRepository(slashing);
                    slashingValidators.GetDelegatee(validator).Slash(10, realm.Height, realm.Height);
                    realm.World = slashingValidators.World;
                    delegated *= new Fraction(9, 10);
                    break;
                default:
                    Reward(random.Next(1, 100_000));
                    break;
            }
        }

        foreach (var (agent, (_, earned, payments)) in book.Where(entry => entry.Key != validator))
        {
            // Whoever has quit was paid on leaving and has nothing more to claim; members collect
            // what is still outstanding.
            if (realm.Guilds.TryGetGuildParticipant(agent, out _))
            {
                realm.Run(new ClaimReward(), agent);
            }

            // Each payment drops less than a unit, each reward less than a tenth of one.
            var paid = realm.Balance(agent, Realm.Gold).RawValue;
            // The range allows for rounding in both directions: after 4 payments and 20 rewards,
            // the exact earnings may lie from 5 units below to 7 units above what was paid.
            Assert.InRange((double)(earned - paid), -1 - payments, 1 + payments + (rewards / 10.0));
        }

        Fraction Total() => book.Values.Aggregate((Fraction)0, (sum, entry) => sum + entry.Shares);

        void Bought(AgentAddress agent, BigInteger raw)
        {
            var (shares, earned, payments) = book[agent];
            // Shares are bought at the price before the purchase, so the total and the delegated
            // amount must still be the old ones. With 100 shares for 90 coins after a slash, 9
            // coins buy 10 shares. The validator never quits in this test, so the divisor stays
            // above zero.
            book[agent] = (shares + (Total() * raw / delegated), earned, payments + 1);
            delegated += raw;
        }

        void Reward(int raw)
        {
            // The reward has to lie in the validator's reward pool before CollectRewards can take
            // it in; only then is it divided in the book.
            var repository = realm.Mint(
                DelegationAddress.RewardPoolAddress(validator, Addresses.GuildDelegateeMetadata),
                FungibleAssetValue.FromRawValue(Realm.Gold, raw)).Guilds;
            repository.GetDelegatee(validator).CollectRewards(realm.Height);
            realm.World = repository.World;
            rewards++;
            var total = Total();
            // Walks over a copy because the entries are replaced on the way. Shares do not change
            // here, so one total serves all, and agents who have quit hold 0 shares and earn
            // nothing.
            foreach (var (agent, (shares, earned, payments)) in book.ToArray())
            {
                book[agent] = (shares, earned + (shares * raw / total), payments);
            }
        }
    }
}
