namespace Velmora.Client.Tests.Rpc;

using System.IO.Compression;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Renderers;
using Velmora.Rpc;

/// <summary>Every byte between client and node, as other programs write and read it.</summary>
public class WireTests
{
    public static TheoryData<string, byte[]> Messages => new()
    {
        { "c0", Body.Write() },
        { "05", Body.Write(5L) },
        { "cd012c", Body.Write(300L) },
        { "c403010203", Body.Write(new byte[] { 1, 2, 3 }) },
        { "9301d2d4492763d928" + string.Concat(Enumerable.Repeat("30", 40)), HubFrame.Call(1, "JoinAsync", new string('0', 40)) },
        { "9301d2d4492763c0", HubFrame.Answer(1, HubFrame.IdOf("JoinAsync")) },
        { "940109a178a0", HubFrame.Failure(1, 9, "x", string.Empty) },
        { "92ce41257580c401aa", HubFrame.Push("OnRender", new byte[] { 0xaa }) },
        { "92d2b5dee11192c400c401aa", HubFrame.Push("OnRenderBlock", Array.Empty<byte>(), new byte[] { 0xaa }) },
        { "92ce455eca419203a178", HubFrame.Push("OnException", 3, "x") },
        { "92ce723a20aac0", HubFrame.Push("OnPreloadEnd") },
        { "cb0300", StatePayload.Compress(Null.Value) },
        {
            $"99c0c007c420{new string('0', 64)}c0c420{new string('0', 64)}ffc0c0",
            StatePayload.Inflate(QMActionEvaluationFormatter.Pack(new(null, default, 7, default, null, default, -1, null, null)))
        },
        {
            $"99c0c414{new string('1', 40)}cf0000010000000000c420{new string('0', 64)}c0c420{new string('0', 64)}cd012c"
                + $"82a161c40475313a62a163c4016ec420{new string('2', 64)}",
            StatePayload.Inflate(QMActionEvaluationFormatter.Pack(new(
                null, new(new string('1', 40)), 1L << 40, default, null, default, 300,
                new() { ["a"] = (Text)"b", ["c"] = Null.Value }, new TxId(Convert.FromHexString(new string('2', 64))))))
        },
    };

    [Theory]
    [MemberData(nameof(Messages))]
    public void Messages_have_their_bytes(string expected, byte[] written) => Assert.Equal(expected, Convert.ToHexStringLower(written));

    [Theory]
    [InlineData("LeaveAsync", 0x518f8c84)]
    [InlineData("BroadcastRenderAsync", 0xeea67608)]
    [InlineData("ReportReorgEndAsync", 0x2991502f)]
    [InlineData("OnReorged", 0x73b099dc)]
    [InlineData("OnPreloadStart", 0xb01227df)]
    public void Methods_of_the_hub_have_their_ids(string name, uint id) => Assert.Equal(unchecked((int)id), HubFrame.IdOf(name));

    [Fact]
    public void Answers_and_failures_are_told_apart()
    {
        Assert.Equal(new AnswerFrame(1), HubFrame.ReadFromNode(Convert.FromHexString("9301d2d4492763c0")));
        Assert.Equal(new FailureFrame(1, 9, "x", string.Empty), HubFrame.ReadFromNode(Convert.FromHexString("940109a178a0")));
    }

    /// <summary>Some write ids with a sign and some without; newer nodes tell more than older clients know.</summary>
    [Theory]
    [InlineData("92d2b5dee11192c400c401aa")]
    [InlineData("92ceb5dee11192c400c401aa")]
    [InlineData("92d2b5dee11193c400c401aa05")]
    public void Pushes_find_their_methods(string message)
    {
        var push = Assert.IsType<PushFrame>(HubFrame.ReadFromNode(Convert.FromHexString(message)));
        var method = HubFrame.MethodsOf(typeof(IActionEvaluationHubReceiver))[push.MethodId];
        Assert.Equal("OnRenderBlock", method.Name);
        Assert.Equal([Array.Empty<byte>(), new byte[] { 0xaa }], Body.ReadArguments(method, push.Body));
    }

    [Fact]
    public void A_cut_or_foreign_payload_is_refused()
    {
        var payload = StatePayload.Compress(new List(Enumerable.Range(0, 100).Select(i => (IValue)(Integer)i)));
        for (var length = 0; length < payload.Length; length++)
        {
            Assert.ThrowsAny<InvalidDataException>(() => StatePayload.Decompress(payload[..length]));
        }

        var zlib = new MemoryStream();
        using (var stream = new ZLibStream(zlib, CompressionLevel.Optimal))
        {
            stream.Write("n"u8);
        }

        Assert.ThrowsAny<Exception>(() => StatePayload.Decompress(zlib.ToArray()));
        Assert.ThrowsAny<Exception>(() => StatePayload.Decompress(StatePayload.Deflate("nn"u8.ToArray())));
        Assert.Throws<InvalidDataException>(() => StatePayload.Inflate(StatePayload.Deflate(new byte[1001]), 1000));
    }

    [Fact]
    public void An_evaluation_travels_whole()
    {
        var failure = new FormatException("outer", new InvalidAddressException("inner"));
        var sent = new QMActionEvaluation(
            new ClaimReward(), new("00000000000000000000000000000000000000aa"), 1L << 40, default, failure, default, -5,
            new() { ["a"] = (Text)"b" }, new TxId(new byte[32]));
        var bytes = StatePayload.Inflate(QMActionEvaluationFormatter.Pack(sent));

        var read = QMActionEvaluationFormatter.Read(bytes);

        Assert.IsType<ClaimReward>(read.Action);
        Assert.Equal(
            (sent.Signer, sent.BlockIndex, sent.RandomSeed, sent.TxId), (read.Signer, read.BlockIndex, read.RandomSeed, read.TxId));
        Assert.Equal("inner", Assert.IsType<InvalidAddressException>(read.Exception?.InnerException).Message);
        Assert.Equal((Text)"b", read.Extra!["a"]);
        bytes[0]--;
        Assert.Null(QMActionEvaluationFormatter.Read(bytes).TxId);
        Assert.ThrowsAny<Exception>(() => QMActionEvaluationFormatter.Read([0xc0]));
    }
}
