/*
 * Checks the life of a validator: promotion, commission, jail and release, slashing for missed or
 * double votes, and the choice of who makes blocks. Tests sign actions as a validator through Run
 * or RefusalOf, and use RunPolicy for the steps the chain takes itself, SlashValidator and
 * UpdateValidators. A validator is kept in two repositories, Validators and Guilds, and a slash
 * has to show in both. By default AddValidator stakes 100 coins at 10 percent commission. Jail and
 * waiting times depend on the block height, so tests move _realm.Height by hand.
 */
namespace Velmora.Tests.Guild;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Velmora.Action.Guild;
using Velmora.Action.ValidatorDelegation;
using Velmora.Tests.Delegation;
using Velmora.ValidatorDelegation;

public class ValidatorTests
{
    private readonly Realm _realm = new();

    /// <summary>
    /// Read anew from the current world on each access. A jailed validator is missing from it until
    /// it is released.
    /// </summary>
    private PublicKey[] Listed => [.. _realm.Validators.GetValidatorList().Validators.Select(validator => validator.PublicKey)];

    /// <summary>
    /// The commission starts at 10, and the promotion counts as the last change, so 99 blocks later
    /// is still too early. A request for 21 is also more than one step away, yet the message names
    /// the range, which shows that the bounds are checked before the step.
    /// </summary>
    [Theory]
    [InlineData(99, 11, "The commission percentage can be updated only once in 100 blocks.")]
    [InlineData(100, 11, "accepted")]
    [InlineData(100, 9, "accepted")]
    [InlineData(100, 10, "The commission percentage is already set to the requested value.")]
    [InlineData(100, 12, "The commission percentage can be changed by at most 1. (Parameter 'percentage')")]
    [InlineData(100, 21, "The commission percentage must be between 0 and 20. (Parameter 'percentage')")]
    public void A_commission_moves_in_small_steps(int blocksLater, int commission, string outcome)
    {
        var validator = _realm.AddValidator(1).Address;
        _realm.Height += blocksLater;
        Assert.Equal(outcome, _realm.RefusalOf(new SetValidatorCommission(commission), validator));
    }

    [Fact]
    public void A_validator_is_promoted_once_by_its_own_key_with_a_commission_in_bounds()
    {
        var key = _realm.AddValidator(1, coins: 20);
        var validator = _realm.Validators.GetDelegatee(key.Address);

        // Power is the stake in raw units, 20 coins of 10^18 each. Promotion alone does not
        // activate: the coins wait in the inactive pool, although the validator is already listed.
        Assert.Equal((10, 20 * BigInteger.Pow(10, 18), false), (validator.CommissionPercentage, validator.Power, validator.IsActive));
        Assert.Equal(Currencies.GuildGold * 20, _realm.Balance(ValidatorDelegatee.InactiveDelegationPoolAddress, Currencies.GuildGold));
        Assert.Equal([key.PublicKey], Listed);

        var stake = Currencies.GuildGold * 20;
        Assert.Equal(
            "The public key already has a validator delegatee.", _realm.RefusalOf(new PromoteValidator(key.PublicKey, stake), key.Address));
        // This key has been promoted already, too, so the message shows that the signer is
        // compared before the existing record is looked up.
        Assert.Equal(
            "The public key does not match the signer.", _realm.RefusalOf(new PromoteValidator(key.PublicKey, stake), Realm.Agent(2)));
        // The second agent needs coins of its own for the promotion. A commission of 20 is the
        // upper bound and still accepted.
        _realm.Stake(Realm.Agent(2), stake.RawValue);
        Assert.Equal("accepted", _realm.RefusalOf(new PromoteValidator(Realm.Key(2).PublicKey, stake, 20), Realm.Agent(2)));
        // Only the start is compared, because the exception adds text of its own after the
        // sentence.
        Assert.StartsWith(
            "The commission percentage must be between 0 and 20.",
            _realm.RefusalOf(new PromoteValidator(Realm.Key(2).PublicKey, stake, 21), Realm.Agent(2)),
            StringComparison.Ordinal);
    }

    /// <summary>Jail for too small a stake holds on one side of the books only, and must open all the same.</summary>
    [Fact]
    public void A_validator_with_too_little_at_stake_goes_to_jail_and_comes_back()
    {
        var key = _realm.AddValidator(1);
        // Of 100 coins 90.01 are withdrawn and 9.99 stay, just under the minimum of 10. Jail
        // follows at once.
        _realm.Run(new UndelegateValidator(BigInteger.Pow(10, 16) * 9001), key.Address);
        Assert.True(_realm.Validators.GetDelegatee(key.Address).Jailed);
        Assert.Empty(Listed);
        Assert.Equal("The self-delegation is still below the minimum.", _realm.RefusalOf(new UnjailValidator(), key.Address));

        // One hundredth more brings the stake back to exactly 10, which is enough. Release is now
        // refused for the height alone, since the block in which the jail began still counts as
        // part of it.
        _realm.Stake(key.Address, BigInteger.Pow(10, 16)).Run(new DelegateValidator(Realm.GuildGold(BigInteger.Pow(10, 16))), key.Address);
        Assert.Equal("Cannot unjail before jailed until.", _realm.RefusalOf(new UnjailValidator(), key.Address));

        _realm.Height++;
        _realm.Run(new UnjailValidator(), key.Address);
        Assert.Equal([key.PublicKey], Listed);
        Assert.Equal("Cannot unjail non-jailed delegatee.", _realm.RefusalOf(new UnjailValidator(), key.Address));
    }

    [Fact]
    public void Ten_missed_blocks_cost_a_tenth_and_ten_blocks_in_jail()
    {
        var lazy = _realm.AddValidator(1);
        var busy = _realm.AddValidator(2);
        // The same two votes serve for the whole run; the Null flag is what marks lazy as absent.
        Vote[] votes = [Realm.Vote(lazy, 1, VoteFlag.Null), Realm.Vote(busy, 1)];
        // Misses below height 10 go unpunished. The run after the loop, at height 10, is the one
        // that slashes.
        for (; _realm.Height < 10; _realm.Height++)
        {
            _realm.RunPolicy(new SlashValidator(), votes);
            Assert.False(_realm.Validators.GetDelegatee(lazy.Address).Jailed);
        }

        _realm.RunPolicy(new SlashValidator(), votes);
        // A tenth of 100 coins is taken. The loss must appear in both repositories, and the 10
        // coins move to the community pool instead of vanishing.
        Assert.Equal(Currencies.GuildGold * 90, _realm.Validators.GetDelegatee(lazy.Address).TotalDelegated);
        Assert.Equal(Currencies.GuildGold * 90, _realm.Guilds.GetDelegatee(lazy.Address).TotalDelegated);
        Assert.Equal(Currencies.GuildGold * 10, _realm.Balance(Addresses.CommunityPool, Currencies.GuildGold));
        Assert.Equal([busy.PublicKey], Listed);

        // Jailed at height 10 for ten blocks: 20 is the last height at which release is refused,
        // 21 the first at which it works.
        _realm.Height = 20;
        Assert.Equal("Cannot unjail before jailed until.", _realm.RefusalOf(new UnjailValidator(), lazy.Address));
        _realm.Height = 21;
        _realm.Run(new UnjailValidator(), lazy.Address);
        Assert.False(_realm.Guilds.GetDelegatee(lazy.Address).Jailed);
    }

    [Fact]
    public void Missed_blocks_are_forgotten_after_a_while()
    {
        var key = Realm.Key(1).PublicKey;
        var history = new AbstainHistory();
        history.FindToSlashAndAdd([key], 100);
        // A miss is kept for ten blocks: at 110 the one from 100 is still there, at 111 it is
        // gone.
        history.FindToSlashAndAdd([key], 110);
        Assert.Equal([100, 110], history.History[key]);

        // An empty list adds nobody but still clears old entries. At 121 the miss from 110 is 11
        // blocks old, and the key leaves the history together with its last entry.
        history.FindToSlashAndAdd([], 111);
        Assert.Equal([110], history.History[key]);
        history.FindToSlashAndAdd([], 121);
        Assert.Empty(history.History);
    }

    /// <summary>Blocks may bring the same evidence again, and the first block has no votes to judge.</summary>
    [Fact]
    public void Who_votes_twice_is_punished_once_and_for_good()
    {
        var key = _realm.AddValidator(1);
        // Needed at the end, where a guild founded on this validator tries to move to the punished
        // one.
        _realm.AddValidator(2);
        var set = new ValidatorSet([new(key.PublicKey, 1)]);
        // Both votes come from the same key and differ only in the block hash, which is what makes
        // them a double vote.
        var evidence = new DuplicateVoteEvidence(
            Realm.Vote(key, 1), Realm.Vote(key, 1, block: new(Enumerable.Repeat((byte)9, 32).ToArray())), set, DateTimeOffset.UnixEpoch);
        // The same evidence is handed in at two heights. A second slash would leave 81 coins, so
        // 90 in both rounds means that the repeat had no effect.
        for (var i = 0; i < 2; i++)
        {
            _realm.World = new SlashValidator().Execute(_realm.Context(default, evidence: [evidence]));
            Assert.Equal(Currencies.GuildGold * 90, _realm.Validators.GetDelegatee(key.Address).TotalDelegated);
            _realm.Height++;
        }

        // No height can pass long.MaxValue, so the jail has no end. The refusal below names the
        // tombstone and not the jail time, so the tombstone is checked first.
        Assert.Equal(
            (true, long.MaxValue),
            (_realm.Guilds.GetDelegatee(key.Address).Tombstoned, _realm.Guilds.GetDelegatee(key.Address).JailedUntil));
        Assert.Equal("Cannot unjail tombstoned delegatee.", _realm.RefusalOf(new UnjailValidator(), key.Address));
        Assert.Equal("Delegatee is tombstoned.", _realm.RefusalOf(new DelegateValidator(Realm.GuildGold(1)), key.Address));
        var guild = _realm.AddGuild(Realm.Agent(11), key.Address);
        _realm.AddGuild(Realm.Agent(12), Realm.Agent(2));
        Assert.Equal("The validator of the guild to move to has been tombstoned.", _realm.RefusalOf(new MoveGuild(guild), Realm.Agent(12)));
    }

    /// <summary>The first validators of a chain were never activated; one who leaves must not stop all later changes.</summary>
    [Fact]
    public void There_is_always_somebody_to_make_blocks()
    {
        var first = _realm.AddValidator(1);
        var second = _realm.AddValidator(2);
        // Only the first validator is put into the set, by hand; the second has merely been
        // promoted.
        _realm.World = _realm.World.SetValidatorSet(new([new(first.PublicKey, 1)]));

        _realm.RunPolicy(new UpdateValidators());
        // The second is activated because it newly enters the set. The first was in it already and
        // stays inactive, and its departure below has to work in just that state.
        Assert.Equal([false, true], new[] { first, second }.Select(key => _realm.Validators.GetDelegatee(key.Address).IsActive));
        Leave(first);
        Assert.Equal([second.PublicKey], _realm.World.GetValidatorSet().PublicKeys);
        // Nobody is left to take over, so the set keeps the second validator although its stake is
        // withdrawn. An empty set would leave the chain without anyone to make blocks.
        Leave(second);
        Assert.Equal([second.PublicKey], _realm.World.GetValidatorSet().PublicKeys);

        // Withdraws the whole self-delegation, read at the moment of the call, and then applies
        // the change to the set.
        void Leave(PrivateKey key) =>
            _realm.Run(new UndelegateValidator(_realm.ShareOf(key.Address, key.Address)), key.Address).RunPolicy(new UpdateValidators());
    }

    /// <summary>
    /// The operator may put anybody into the set. Without a stake he is out again with the next change, and holds up nobody.
    /// </summary>
    [Fact]
    public void A_validator_without_a_record_holds_up_nobody()
    {
        var known = _realm.AddValidator(1);
        var stranger = Realm.Key(9);
        _realm.World = _realm.World.SetValidatorSet(new([new(known.PublicKey, 1), new(stranger.PublicKey, 1)]));
        // Goes on past height 10, where a validator with a record would be slashed for its missing
        // votes. Here the policy has to pass over a key that has no delegatee.
        for (; _realm.Height < 15; _realm.Height++)
        {
            _realm.RunPolicy(new SlashValidator(), Realm.Vote(known, 1), Realm.Vote(stranger, 1, VoteFlag.Null));
        }

        _realm.RunPolicy(new UpdateValidators());
        Assert.Equal([known.PublicKey], _realm.World.GetValidatorSet().PublicKeys);
    }

    [Fact]
    public void The_strongest_hundred_make_blocks()
    {
        // Integer division gives neighbours the same power, 1 for both 2 and 3, so ties have to be
        // settled by address, highest first. Number 1 has power 0 and is still kept in the list.
        var validators = Enumerable.Range(1, 102).Select(number => new Validator(Realm.Key(number).PublicKey, number / 2)).ToArray();
        var list = validators.Aggregate(new ValidatorList(), (list, validator) => list.SetValidator(validator));

        Assert.Equal(validators.OrderByDescending(v => v.Power).ThenByDescending(v => v.OperatorAddress), list.Validators);
        Assert.Equal((100, 2), (list.ActiveSet().Count, list.InActiveSet().Count));
        // Setting a known key replaces its entry: the weakest validator moves to the front while
        // the count stays at 102.
        var risen = list.SetValidator(new(validators[0].PublicKey, 1000));
        Assert.Equal((validators[0].PublicKey, 102), (risen.Validators[0].PublicKey, risen.Validators.Count));
    }
}
