namespace Velmora.Benchmarks;

using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using MessagePack;
using Tagvex;
using Tagvex.Types;

/// <summary>A list of 3,000 small dictionaries, written and read beside MessagePack on the same tree.</summary>
[ShortRunJob]
[MemoryDiagnoser]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
public class Values
{
    private const int Entries = 3000;

    private readonly Codec _codec = new();
    private readonly object[] _tree = [.. Enumerable.Range(0, Entries).Select(i => new Dictionary<object, object>
    {
        ["id"] = 1000 + i,
        ["name"] = $"item number {i}",
        ["count"] = i % 10,
        ["equipped"] = i % 3 == 0,
        ["address"] = new byte[20],
    })];

    private byte[] _bytes = [];
    private byte[] _messagePack = [];

    [GlobalSetup]
    public void Encode()
    {
        _bytes = BuildAndEncode();
        _messagePack = EncodeMessagePack();
    }

    /// <summary>The values are built anew each time, as records do: a value that is kept knows its length.</summary>
    [Benchmark]
    [BenchmarkCategory("encode")]
    public byte[] BuildAndEncode() => _codec.Encode(new List(_tree.Select(entry => Dictionary.Create((Dictionary<object, object>)entry))));

    [Benchmark(Baseline = true)]
    [BenchmarkCategory("encode")]
    public byte[] EncodeMessagePack() => MessagePackSerializer.Serialize(_tree);

    [Benchmark]
    [BenchmarkCategory("decode")]
    public IValue Decode() => _codec.Decode(_bytes);

    [Benchmark(Baseline = true)]
    [BenchmarkCategory("decode")]
    public object DecodeMessagePack() => MessagePackSerializer.Deserialize<object>(_messagePack);
}
