namespace Libzarn.Tests.Consensus;

using Libzarn.Consensus;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex;
using Tagvex.Types;

public class ConsensusMessageTests
{
    private static readonly DateTimeOffset Time = Sample.Time.ToOffset(TimeSpan.FromHours(9));
    private static readonly byte[] MarshaledBlock = new Codec().Encode(Sample.Genesis.MarshalBlock());

    public static TheoryData<string> Kinds => ["Maj23", "VoteSetBits", "Proposal", "ProposalClaim"];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Signed_messages_travel_and_no_byte_of_them_may_change(string kind)
    {
        var (message, read) = Make(kind);
        var bytes = new Codec().Encode(message);
        Assert.Equal(message, read(bytes));
        Assert.Equal((Text)"2024-01-02T03:04:05.678901Z", ((Dictionary)message)[new Binary("t"u8.ToArray())]);
        for (var i = 0; i < bytes.Length; i++)
        {
            byte[] changed = [.. bytes];
            changed[i] ^= 1;
            Assert.ThrowsAny<Exception>(() => read(changed));
        }
    }

    [Fact]
    public void Heights_and_rounds_are_checked_in_order()
    {
        Assert.Equal("height", Assert.Throws<ArgumentOutOfRangeException>(
            () => new ProposalClaimMetadata(-1, -1, default, Time, Sample.Key1.PublicKey)).ParamName);
        Assert.Equal("validRound", Assert.Throws<ArgumentOutOfRangeException>(
            () => new ProposalMetadata(0, 0, Time, Sample.Key1.PublicKey, MarshaledBlock, -2)).ParamName);
        Assert.Throws<ArgumentException>(() => new Maj23Metadata(0, 0, default, Time, Sample.Key1.PublicKey, VoteFlag.Null));
    }

    [Fact]
    public void What_is_missing_is_told_before_what_is_wrong()
    {
        var votes = new VoteSetBitsMetadata(3, 1, default, Time, Sample.Key1.PublicKey, VoteFlag.PreVote, []).Encoded;
        var wrong = votes.SetItem(new Binary("H"u8.ToArray()), -1);
        Assert.Throws<ArgumentOutOfRangeException>(() => new VoteSetBitsMetadata(wrong));
        Assert.Throws<KeyNotFoundException>(() => new VoteSetBitsMetadata(wrong.Remove(new Binary("V"u8.ToArray()))));
    }

    [Fact]
    public void A_proposal_keeps_its_block_whatever_becomes_of_the_bytes_it_was_made_of()
    {
        byte[] bytes = [.. MarshaledBlock];
        var proposal = new ProposalMetadata(3, 1, Time, Sample.Key1.PublicKey, bytes, -1).Sign(Sample.Key1);
        Array.Clear(bytes);
        Assert.True(proposal.Verify());
    }

    private static (IValue Message, Func<byte[], IValue> Read) Make(string kind)
    {
        var key = Sample.Key1.PublicKey;
        var hash = Sample.Genesis.Hash;
        return kind switch
        {
            "Maj23" => (
                new Maj23Metadata(3, 1, hash, Time, key, VoteFlag.PreCommit).Sign(Sample.Key1).Encoded,
                bytes => new Maj23(bytes).Encoded),
            "VoteSetBits" => (
                new VoteSetBitsMetadata(3, 1, hash, Time, key, VoteFlag.PreVote, [true, false]).Sign(Sample.Key1).Encoded,
                bytes => new VoteSetBits(bytes).Encoded),
            "Proposal" => (
                new ProposalMetadata(3, 1, Time, key, MarshaledBlock, -1).Sign(Sample.Key1).Encoded,
                bytes => new Proposal(bytes).Encoded),
            _ => (
                new ProposalClaimMetadata(3, 1, hash, Time, key).Sign(Sample.Key1).Encoded,
                bytes => new ProposalClaim(bytes).Encoded),
        };
    }
}
