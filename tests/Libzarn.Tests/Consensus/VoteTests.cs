namespace Libzarn.Tests.Consensus;

using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex;
using Tagvex.Types;

public class VoteTests
{
    private static readonly Codec Codec = new();

    /// <summary>What a stranger may change in a vote's bytes, and how it is refused.</summary>
    public static TheoryData<string, IValue?, string> Changes => new()
    {
        { "H", (Integer)1, "signature is invalid" },
        { "H", (Integer)(-1), "height cannot be negative" },
        { "R", (Integer)1, "signature is invalid" },
        { "t", (Text)"2024-01-02T03:04:05.678902Z", "signature is invalid" },
        { "h", BlockHash.DeriveFrom("other"u8).Encoded, "signature is invalid" },
        { "P", new Binary(Sample.Key2.PublicKey.Format(true)), "signature is invalid" },
        { "p", (Integer)2, "signature is invalid" },
        { "p", (Integer)0, "cannot be negative or equal to zero" },
        { "p", null, "signature is invalid" },
        { "F", (Integer)1, "signature is invalid" },
        { "F", (Integer)7, "7 should be either PreVote or PreCommit" },
        { "S", new Binary(Sample.Key1.Sign("else"u8.ToArray())), "signature is invalid" },
        { "S", null, "PreCommit should be either Null or Unknown" },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_changed_vote_is_refused(string key, IValue? value, string message)
    {
        var name = new Binary([(byte)key[0]]);
        var form = (Dictionary)Sample.Vote(0, Sample.Genesis.Hash, Sample.Key1).Encoded;
        var changed = value is null ? form.Remove(name) : form.SetItem(name, value);

        var refusal = Assert.ThrowsAny<ArgumentException>(() => new Vote(Codec.Decode(Codec.Encode(changed))));
        Assert.Contains(message, refusal.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Votes_are_equal_when_their_written_times_are()
    {
        VoteMetadata At(long ticks) => new(1, 0, default, Sample.Time.AddTicks(ticks), Sample.Key1.PublicKey, null, VoteFlag.PreVote);

        Assert.Equal(At(0), At(1));
        Assert.NotEqual(At(0), At(10));
        Assert.Null(new VoteMetadata(At(0).Encoded).ValidatorPower);
    }
}
