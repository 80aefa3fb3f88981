namespace Libzarn.Tests.Blocks;

using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex;
using Tagvex.Types;

public class BlockTests
{
    private static readonly Codec Codec = new();
    private static readonly Block Block = Sample.Next(Sample.Genesis);

    /// <summary>What a stranger may change in a block's bytes, and how it is refused.</summary>
    public static TheoryData<string, Func<Dictionary, Dictionary>, Type> Changes
    {
        get
        {
            static Func<Dictionary, Dictionary> Header(string key, Func<IValue, IValue?> change) => block =>
            {
                var name = (Binary)Latin(key);
                var header = (Dictionary)block["H"u8.ToArray()];
                return block.SetItem(
                    "H"u8.ToArray(), change(header[name]) is { } value ? header.SetItem(name, value) : header.Remove(name));
            };
            static IValue? Gone(IValue value) => null;
            static IValue Flipped(IValue value) =>
                new Binary([(byte)(((Binary)value).ByteArray[0] ^ 1), .. ((Binary)value).ByteArray.Skip(1)]);
            static Func<Dictionary, Dictionary> Items(string key, Func<List, List> change) =>
                block => block.SetItem(Latin(key), change((List)block[(Binary)Latin(key)]));

            return new()
            {
                { "index", Header("i", _ => (Integer)2), typeof(InvalidBlockLastCommitException) },
                { "time", Header("t", _ => (Text)"2024-01-02T03:04:05.000000Z"), typeof(InvalidBlockPreEvaluationHashException) },
                { "short time", Header("t", _ => (Text)"2024-01-02T03:04:05.00000Z"), typeof(FormatException) },
                { "version", Header("\0", _ => (Integer)8), typeof(InvalidBlockPreEvaluationHashException) },
                { "future version", Header("\0", _ => (Integer)10), typeof(InvalidBlockProtocolVersionException) },
                { "previous hash", Header("p", Flipped), typeof(InvalidBlockLastCommitException) },
                { "no previous hash", Header("p", Gone), typeof(InvalidBlockPreviousHashException) },
                { "transactions hash", Header("x", Flipped), typeof(InvalidBlockPreEvaluationHashException) },
                { "evidence hash", Header("v", Gone), typeof(InvalidBlockPreEvaluationHashException) },
                { "last commit", Header("C", Gone), typeof(InvalidBlockPreEvaluationHashException) },
                {
                    "proposer", Header("P", _ => new Binary(Sample.Key2.PublicKey.Format(true))),
                    typeof(InvalidBlockPreEvaluationHashException)
                }, { "pre-evaluation hash", Header("c", Flipped), typeof(InvalidBlockPreEvaluationHashException) },
                { "state root", Header("s", Flipped), typeof(InvalidBlockSignatureException) },
                { "signature", Header("S", Flipped), typeof(InvalidBlockSignatureException) },
                { "no signature", Header("S", Gone), typeof(InvalidBlockSignatureException) },
                { "hash", Header("h", Flipped), typeof(InvalidBlockHashException) },
                {
                    "vote in the last commit", Header("C", commit => ((Dictionary)commit).SetItem("R"u8.ToArray(), 1)),
                    typeof(ArgumentException)
                },
                {
                    "transaction changed", Items("T", txs => txs.SetItem(0, Changed(txs[0], (Binary)Latin("n"), (Integer)1))),
                    typeof(InvalidTxSignatureException)
                },
                {
                    "evidence changed", Items("V", evidence => evidence.SetItem(0, Changed(evidence[0], (Text)"type", (Text)"x"))),
                    typeof(InvalidBlockEvidenceHashException)
                }, { "transaction left out", Items("T", txs => txs.RemoveAt(0)), typeof(InvalidBlockTxHashException) },
                { "transactions swapped", Items("T", txs => new List(txs[1], txs[0])), typeof(ArgumentException) },
                { "evidence left out", block => block.Remove("V"u8.ToArray()), typeof(InvalidBlockEvidenceHashException) },
            };
        }
    }

    [Fact]
    public void Bytes_and_back()
    {
        var bytes = Codec.Encode(Block.MarshalBlock());
        var read = BlockMarshaler.UnmarshalBlock((Dictionary)Codec.Decode(bytes));

        Assert.Equal(Block, read);
        Assert.Equal(bytes, Codec.Encode(read.MarshalBlock()));
        Assert.StartsWith("Block { ProtocolVersion = 9, Index = 1, Hash = ", read.ToExcerptString(), StringComparison.Ordinal);
    }

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_changed_field_is_noticed(string what, Func<Dictionary, Dictionary> change, Type failure)
    {
        var changed = (Dictionary)Codec.Decode(Codec.Encode(change(Block.MarshalBlock())));

        var refusal = Record.Exception(() => BlockMarshaler.UnmarshalBlock(changed));
        Assert.True(refusal?.GetType() == failure, $"{what}: {refusal}");
    }

    [Fact]
    public void Blocks_of_the_first_versions_are_taken_as_they_are()
    {
        var metadata = new BlockMetadata(0, 0, Sample.Time, Sample.Key1.Address, null, null, null, null, null);
        var block = new Block(new PreEvaluationBlock(new BlockContent(metadata), default), (default, null, default));

        Assert.Equal(
            ["index", "nonce", "reward_beneficiary", "timestamp"], metadata.MakeCandidateData().Keys.Select(key => ((Text)key).Value));
        Assert.Equal(block, BlockMarshaler.UnmarshalBlock(block.MarshalBlock()));
    }

    [Fact]
    public void A_proposers_clock_may_run_fifteen_seconds_ahead()
    {
        Block.ValidateTimestamp(Block.Timestamp.AddSeconds(-15));
        Assert.Throws<InvalidBlockTimestampException>(() => Block.ValidateTimestamp(Block.Timestamp.AddSeconds(-15).AddTicks(-1)));
    }

    private static Binary Changed(IValue bytes, IKey key, IValue value) =>
        new(Codec.Encode(((Dictionary)Codec.Decode(((Binary)bytes).ToByteArray())).SetItem(key, value)));

    private static byte[] Latin(string key) => [.. key.Select(letter => (byte)letter)];
}
