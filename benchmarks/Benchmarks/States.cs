namespace Velmora.Benchmarks;

using System.Buffers.Binary;
using BenchmarkDotNet.Attributes;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Store.Trie.Nodes;
using Tagvex;
using Tagvex.Types;

/// <summary>
/// What an action costs the state: one of 10,000 accounts of a world changes and the world is committed. The steps of
/// that commit are measured one by one beside it.
/// </summary>
[WarmupCount(1)]
[IterationCount(5)]
[IterationTime(100)]
public class States
{
    private const int Accounts = 10_000;

    private readonly Codec _codec = new();
    private readonly Address[] _addresses = [.. Enumerable.Range(0, Accounts).Select(AddressOf)];
    private string _directory = string.Empty;
    private ListeningStore _records = null!;
    private TrieStateStore _store = null!;
    private IWorld _world = null!;
    private Dictionary<KeyBytes, byte[]> _written = [];
    private INode[] _nodes = [];
    private int _next;

    [Params("memory", "RocksDB")]
    public string Store { get; set; } = string.Empty;

    [GlobalSetup]
    public void Setup()
    {
        _directory = Directory.CreateTempSubdirectory("velmora-states-").FullName;
        _records = new ListeningStore(Store == "memory" ? new MemoryKeyValueStore() : new RocksDBKeyValueStore(_directory));
        _store = new TrieStateStore(_records);
        _world = _store.MigrateWorld(_store.GetWorld(null), 9);
        foreach (var address in _addresses)
        {
            _world = Change(_world, address, 0);
        }

        _world = _store.CommitWorld(_world);
        _records.Listening = true;
        _store.CommitWorld(Change(_world, _addresses[0], 1));
        _records.Listening = false;
        _written = _records.Written;
        _nodes = [.. _written.Values.Select(record => NodeDecoder.Decode(_codec.Decode(record), NodeDecoder.AnyNodeType)!)];
    }

    [GlobalCleanup]
    public void Cleanup()
    {
        _store.Dispose();
        Directory.Delete(_directory, recursive: true);
    }

    [Benchmark(Baseline = true)]
    public IWorld ChangeAndCommit() => _world = _store.CommitWorld(Change(_world, NextAddress(), _next));

    [Benchmark]
    public IWorld ChangeOnly() => Change(_world, NextAddress(), _next);

    [Benchmark]
    public int EncodeAndHashItsNodes() => _nodes.Count(node => node.Hash() != MerkleTrie.EmptyRootHash);

    /// <summary>Under new keys each time, as each new state has them.</summary>
    [Benchmark]
    public void WriteItsRecords()
    {
        _next++;
        _records.Set(_written.ToDictionary(record => Rename(record.Key), record => record.Value));
    }

    private static Address AddressOf(int i)
    {
        var bytes = System.Security.Cryptography.SHA1.HashData(BitConverter.GetBytes(i));
        return new Address(bytes);
    }

    private static IWorld Change(IWorld world, Address address, int value) => world.SetAccount(
        address,
        world.GetAccount(address).SetState(address, new List(new Integer(value), (Text)"the state of an avatar, or a part of it")));

    private KeyBytes Rename(KeyBytes key)
    {
        var bytes = key.ToByteArray();
        BinaryPrimitives.WriteInt32LittleEndian(bytes, BinaryPrimitives.ReadInt32LittleEndian(bytes) ^ (_next * 7919));
        return new(bytes);
    }

    private Address NextAddress() => _addresses[(_next = (_next + 7919) & int.MaxValue) % Accounts];

    private sealed class ListeningStore(IKeyValueStore inner) : IKeyValueStore
    {
        public Dictionary<KeyBytes, byte[]> Written { get; } = [];

        public bool Listening { get; set; }

        public byte[] Get(KeyBytes key) => inner.Get(key);

        public void Set(KeyBytes key, byte[] value) => inner.Set(key, value);

        public void Set(IDictionary<KeyBytes, byte[]> values)
        {
            if (Listening)
            {
                foreach ((var key, var value) in values)
                {
                    Written[key] = value;
                }
            }

            inner.Set(values);
        }

        public void Delete(KeyBytes key) => inner.Delete(key);

        public void Delete(IEnumerable<KeyBytes> keys) => inner.Delete(keys);

        public bool Exists(KeyBytes key) => inner.Exists(key);

        public IEnumerable<KeyBytes> ListKeys() => inner.ListKeys();

        public void Dispose() => inner.Dispose();
    }
}
