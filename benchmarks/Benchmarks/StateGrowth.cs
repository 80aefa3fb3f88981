namespace Velmora.Benchmarks;

using System.Security.Cryptography;
using BenchmarkDotNet.Attributes;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Tagvex.Types;

/// <summary>Ten times more keys should cost little more than ten times as much.</summary>
[WarmupCount(1)]
[IterationCount(5)]
[IterationTime(100)]
public class StateGrowth
{
    private KeyBytes[] _keys = [];

    [Params(1_000, 10_000, 100_000)]
    public int Keys { get; set; }

    [GlobalSetup]
    public void Setup() => _keys = [.. Enumerable.Range(0, Keys).Select(i => new KeyBytes(SHA1.HashData(BitConverter.GetBytes(i))))];

    [Benchmark]
    public ITrie SetAndCommit()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        return store.Commit(_keys.Aggregate(store.GetStateRoot(null), (trie, key) => trie.Set(key, (Text)"a value")));
    }
}
