namespace Libzarn.Tests.Consensus;

using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;

public class ValidatorSetTests
{
    private static readonly Validator[] Four = [.. Enumerable.Range(1, 4).Select(i => new Validator(Sample.Key(i).PublicKey, 1))];

    [Fact]
    public void Validators_stand_in_the_order_of_their_addresses_and_propose_in_turn()
    {
        var set = new ValidatorSet([.. Four]);

        Assert.Equal(set, new ValidatorSet([.. Four.Reverse()]));
        Assert.Equal(set, new ValidatorSet(set.Encoded));
        Assert.Equal(set.Validators.OrderBy(v => v.OperatorAddress), set.Validators);
        Assert.Equal(set[3], set.GetProposer(5, 2));
        Assert.Equal((2, 2, 1), (set.TwoThirdsCount, (int)set.TwoThirdsPower, (int)set.OneThirdPower));
    }

    [Fact]
    public void Power_decides_who_belongs_to_the_set()
    {
        var set = new ValidatorSet([.. Four]);

        Assert.Equal(3, set.Update(new(Four[0].PublicKey, 0)).TotalCount);
        Assert.Equal(8, set.Update(new(Four[0].PublicKey, 5)).TotalPower);
        Assert.Throws<ArgumentException>(() => new ValidatorSet([new(Four[0].PublicKey, 0)]));
        Assert.Throws<ArgumentException>(() => new ValidatorSet([Four[0], Four[0]]));
    }

    [Fact]
    public void A_commit_must_come_from_exactly_these_validators()
    {
        var key1 = Sample.Key1;
        var key2 = Sample.Key2;
        var set = new ValidatorSet([new(key1.PublicKey, 1), new(key2.PublicKey, 1)]);
        var keys = new[] { key1, key2 }.OrderBy(key => key.Address).ToArray();

        set.ValidateBlockCommitValidators(Sample.CommitOf(Sample.Genesis, keys));
        Assert.Throws<InvalidBlockCommitException>(
            () => set.ValidateBlockCommitValidators(Sample.CommitOf(Sample.Genesis, [.. keys.Reverse()])));
        Assert.Throws<InvalidBlockCommitException>(() => set.ValidateBlockCommitValidators(Sample.CommitOf(Sample.Genesis, key1)));
        Assert.Throws<InvalidBlockCommitException>(
            () => set.Update(new(key1.PublicKey, 2)).ValidateBlockCommitValidators(Sample.CommitOf(Sample.Genesis, keys)));
        Assert.Throws<InvalidBlockCommitException>(() => set.ValidateLegacyBlockCommitValidators(Sample.CommitOf(Sample.Genesis, keys)));
    }

    [Fact]
    public void Votes_are_signed_exactly_when_they_are_votes()
    {
        VoteMetadata Make(VoteFlag flag, BlockHash hash) => new(1, 0, hash, Sample.Time, Sample.Key1.PublicKey, 1, flag);

        Assert.Equal(
            Make(VoteFlag.PreVote, default).Sign(Sample.Key1), new Vote(Make(VoteFlag.PreVote, default).Sign(Sample.Key1).Encoded));
        Assert.Throws<ArgumentException>(() => Make(VoteFlag.Null, default));
        Assert.True(Make(VoteFlag.Null, Sample.Genesis.Hash).Sign(null).Signature.IsEmpty);
        Assert.Throws<ArgumentException>(() => Make(VoteFlag.PreCommit, default).Sign(null));
        Assert.Throws<ArgumentException>(() => Make(VoteFlag.Null, Sample.Genesis.Hash).Sign(Sample.Key1));
        Assert.Throws<ArgumentException>(() => Make(VoteFlag.PreCommit, default).Sign(Sample.Key2));
    }
}
