namespace Libzarn.Tests.Blocks;

using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex;
using Tagvex.Types;

public class BlockCommitTests
{
    private const string Mixed = "Every vote must have the same height as ";
    private const string Forged = "Given signature is invalid.";

    private static readonly Codec Codec = new();
    private static readonly BlockCommit Commit = Sample.CommitOf(Sample.Genesis, Sample.Key1, Sample.Key2);

    /// <summary>What a stranger may change in a commit's bytes, and how it is refused.</summary>
    public static TheoryData<string, Func<Dictionary, Dictionary>, string> Changes => new()
    {
        { "height", commit => commit.SetItem("H"u8.ToArray(), 1), Mixed },
        { "negative height", commit => commit.SetItem("H"u8.ToArray(), -1), "Height must be non-negative: -1" },
        { "round", commit => commit.SetItem("R"u8.ToArray(), 1), Mixed },
        { "negative round", commit => commit.SetItem("R"u8.ToArray(), -1), "Round must be non-negative: -1" },
        { "block", commit => commit.SetItem("h"u8.ToArray(), new byte[32]), Mixed },
        { "no votes", commit => commit.Remove("V"u8.ToArray()), "Empty set of votes is not allowed." },
        { "height of a vote", Vote(vote => vote.SetItem("H"u8.ToArray(), 1)), Forged },
        { "time of a vote", Vote(vote => vote.SetItem("t"u8.ToArray(), "2024-01-02T03:04:05.678902Z")), Forged },
        { "power of a vote", Vote(vote => vote.SetItem("p"u8.ToArray(), 100)), Forged },
        { "voter", Vote(vote => vote.SetItem("P"u8.ToArray(), Sample.Key2.PublicKey.Format(true))), Forged },
        { "signature of a vote", Vote(vote => vote.Remove("S"u8.ToArray())), "If signature is empty, PreCommit should be either" },
        { "vote for another block", Vote(_ => (Dictionary)Sample.Vote(0, default, Sample.Key1).Encoded), Mixed },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_changed_field_is_noticed(string what, Func<Dictionary, Dictionary> change, string refusal)
    {
        var changed = Codec.Decode(Codec.Encode(change((Dictionary)Commit.Encoded)));

        var failure = Record.Exception(() => new BlockCommit(changed));
        Assert.True(failure is ArgumentException && failure.Message.StartsWith(refusal, StringComparison.Ordinal), $"{what}: {failure}");
    }

    [Fact]
    public void Bytes_and_back()
    {
        var read = new BlockCommit(Codec.Decode(Codec.Encode(Commit.Encoded)));

        Assert.Equal(Commit, read);
        Assert.Equal(Commit.ToHash(), read.ToHash());
    }

    [Fact]
    public void A_missing_vote_stands_in_a_commit_unsigned_but_a_vote_of_the_first_phase_does_not()
    {
        BlockCommit CommitWith(VoteFlag flag) => new(0, 0, Commit.BlockHash, [
            new VoteMetadata(0, 0, Commit.BlockHash, Sample.Time, Sample.Key1.PublicKey, 1, flag)
                .Sign(flag == VoteFlag.Null ? null : Sample.Key1)]);

        Assert.Empty(CommitWith(VoteFlag.Null).Votes[0].Signature);
        Assert.StartsWith(Mixed, Assert.Throws<ArgumentException>(() => CommitWith(VoteFlag.PreVote)).Message, StringComparison.Ordinal);
    }

    private static Func<Dictionary, Dictionary> Vote(Func<Dictionary, Dictionary> change) => commit =>
    {
        var votes = (List)commit["V"u8.ToArray()];
        return commit.SetItem("V"u8.ToArray(), votes.SetItem(0, change((Dictionary)votes[0])));
    };
}
