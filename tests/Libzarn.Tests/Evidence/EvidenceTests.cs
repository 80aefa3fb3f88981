namespace Libzarn.Tests.Evidence;

using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Tagvex.Types;

public class EvidenceTests
{
    private static readonly BlockHash Other = BlockHash.DeriveFrom("other"u8);
    private static readonly ValidatorSet Validators = new([new(Sample.Key1.PublicKey, 3), new(Sample.Key2.PublicKey, 4)]);
    private static readonly DuplicateVoteEvidence Evidence = Make(Vote(default), Vote(Other));

    /// <summary>Received evidence that would punish an honest validator, or the wrong one.</summary>
    public static TheoryData<string, Func<Dictionary, Dictionary>> Lies => new()
    {
        { "another target", data => data.SetItem("ta"u8.ToArray(), Sample.Key2.Address.Encoded) },
        { "votes of two heights", data => data.SetItem("V"u8.ToArray(), Sample.Vote(2, Other, Sample.Key1).Encoded) },
        { "one vote twice", data => data.SetItem("V"u8.ToArray(), data["v"u8.ToArray()]) },
        { "votes of two validators", data => data.SetItem("V"u8.ToArray(), Sample.Vote(1, Other, Sample.Key2).Encoded) },
        { "another power", data => data.SetItem("p"u8.ToArray(), 2) },
        { "another total power", data => data.SetItem("P"u8.ToArray(), 8) },
    };

    [Fact]
    public void The_order_of_the_votes_does_not_matter()
    {
        Assert.Equal(Evidence.Id, Make(Vote(Other), Vote(default)).Id);
        Assert.Equal(Evidence, EvidenceBase.Deserialize(Evidence.Serialize()));
        Evidence.Verify(new EvidenceContext(Validators));
    }

    [Theory]
    [MemberData(nameof(Lies))]
    public void Received_evidence_is_judged_like_our_own(string lie, Func<Dictionary, Dictionary> change)
    {
        var received = new DuplicateVoteEvidence(change((Dictionary)Evidence.Encoded));

        var refusal = Record.Exception(() => received.Verify(new EvidenceContext(Validators)));
        Assert.True(refusal is InvalidEvidenceException, $"{lie}: {refusal}");
    }

    [Fact]
    public void Evidence_of_an_unknown_kind_stays_as_it_is()
    {
        var data = ((Dictionary)Evidence.Encoded).Add("new", "field");

        var read = EvidenceBase.Decode(Dictionary.Empty.Add("type", "Some.New, Kind").Add("data", data));

        Assert.IsType<UnknownEvidence>(read);
        Assert.Equal(data, read.Encoded);
    }

    private static Vote Vote(BlockHash hash) => Sample.Vote(1, hash, Sample.Key1);

    private static DuplicateVoteEvidence Make(Vote one, Vote two) => new(one, two, Validators, Sample.Time);
}
