namespace Libzarn.Tests.Store;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Store.Trie.Nodes;
using Tagvex.Types;
using PlatformRandom = System.Random;

public class MerkleTrieTests
{
    [Fact]
    public void Root_hashes()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        var empty = store.GetStateRoot(null);
        var one = store.Commit(empty.Set(Key("01"), Null.Value));
        var two = store.Commit(empty.Set(Key("1234"), (Text)"a").Set(Key("12"), (Text)"b"));

        Assert.Equal("1b16b1df538ba12dc3f97edbb85caa7050d46c148134290feba80f8236c83db9", empty.Hash.ToString());
        Assert.Equal("8f17689cbc4eaae6c7ea1872c6f4c5734e280f36c045d4783067e3cb3ead9f63", one.Hash.ToString());
        Assert.Equal("6c323a00016c6e6e6565", Convert.ToHexStringLower(store.StateKeyValueStore.Get(new KeyBytes(one.Hash.ByteArray))));
        Assert.Equal("0f471c247794f62f13d48d5aa1b766198cf4744b3a1eba1e628893d2a7f62c0a", two.Hash.ToString());
        Assert.Equal(empty.Hash, store.Commit(one.Remove(Key("01"))).Hash);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Behaves_like_a_dictionary(bool onDisk)
    {
        using var directory = new TemporaryFolder();
        for (var seed = 0; seed < 20; seed++)
        {
            var path = Path.Combine(directory.Path, $"{seed}");
            var store = Open();
            var random = new PlatformRandom(seed);
            var expected = new Dictionary<KeyBytes, IValue>();
            var trie = store.GetStateRoot(null);
            for (var step = 0; step < 400; step++)
            {
                var key = RandomKey(random);
                if (random.Next(3) == 0)
                {
                    trie = trie.Remove(key);
                    expected.Remove(key);
                }
                else
                {
                    var value = RandomValue(random);
                    trie = trie.Set(key, value);
                    expected[key] = value;
                }

                if (random.Next(10) == 0)
                {
                    trie = store.Commit(trie);
                }

                if (onDisk && random.Next(100) == 0)
                {
                    var root = store.Commit(trie).Hash;
                    store.Dispose();
                    store = Open();
                    trie = store.GetStateRoot(root);
                }
            }

            trie = store.Commit(trie);
            Assert.Equal(expected, trie.IterateValues().ToDictionary(entry => entry.Path, entry => entry.Value));
            Assert.All(expected, entry => Assert.Equal(entry.Value, trie.Get(entry.Key)));
            KeyValuePair<KeyBytes, IValue>[] shuffled = [.. expected];
            random.Shuffle(shuffled);
            Assert.Equal(trie.Hash, Build(store, shuffled).Hash);

            KeyBytes added = new([0xee, 0xee, 0xee, 0xee]);
            Assert.Equal(trie.Hash, store.Commit(store.Commit(trie.Set(added, (Text)"more")).Remove(added)).Hash);
            store.Dispose();

            IStateStore Open() => new TrieStateStore(onDisk ? new RocksDBKeyValueStore(path) : new MemoryKeyValueStore());
        }
    }

    [Fact]
    public void Differences_are_those_of_the_dictionaries()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        for (var seed = 0; seed < 50; seed++)
        {
            var random = new PlatformRandom(seed);
            var target = RandomContent(random, 60);
            var source = new Dictionary<KeyBytes, IValue>(target);
            foreach ((var key, var value) in RandomContent(random, 10))
            {
                source[key] = value;
            }

            foreach (var key in source.Keys.Where(_ => random.Next(8) == 0).ToArray())
            {
                source.Remove(key);
            }

            var differences = Build(store, source).Diff(Build(store, target));

            Assert.Equal(
                source.Where(entry => !entry.Value.Equals(target.GetValueOrDefault(entry.Key)))
                    .Select(entry => (entry.Key, target.GetValueOrDefault(entry.Key), entry.Value))
                    .ToHashSet(),
                differences.ToHashSet());
        }
    }

    [Fact]
    public void A_proof_holds_for_one_value_only()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        var content = RandomContent(new PlatformRandom(1), 200);
        content[new KeyBytes([])] = (Text)"at the root";
        var trie = (MerkleTrie)Build(store, content);
        var other = store.Commit(trie.Set(Key("00"), (Text)"other"));
        foreach ((var key, var value) in content)
        {
            var proof = trie.GenerateProof(key, value);

            Assert.True(MerkleTrie.ValidateProof(trie.Hash, proof, key, value));
            Assert.False(MerkleTrie.ValidateProof(trie.Hash, proof, key, (Text)"forged"));
            Assert.False(MerkleTrie.ValidateProof(trie.Hash, [.. proof.SkipLast(1)], key, value));
            Assert.False(MerkleTrie.ValidateProof(other.Hash, proof, key, value));
            Assert.False(MerkleTrie.ValidateProof(trie.Hash, [.. proof.SkipLast(1), Flip(proof[^1])], key, value));
            Assert.Throws<ArgumentException>("value", () => trie.GenerateProof(key, (Text)"forged"));
        }

        Assert.Throws<ArgumentException>(() => trie.GenerateProof(new KeyBytes("absent"), Null.Value));
    }

    [Fact]
    public void A_lost_or_damaged_node_is_named()
    {
        using var records = new MemoryKeyValueStore();
        var root = Build(new TrieStateStore(records), RandomContent(new PlatformRandom(3), 50)).Hash;
        var key = new KeyBytes(root.ByteArray);

        records.Set(key, [(byte)'l']);
        var damaged = Assert.Throws<InvalidTrieNodeException>(() => new MerkleTrie(records, root).Get(Key("01")));
        Assert.Contains(root.ToString(), damaged.Message, StringComparison.Ordinal);

        records.Set(key, [(byte)'t']);
        Assert.Throws<InvalidTrieNodeException>(() => new MerkleTrie(records, root).Get(Key("01")));

        records.Delete(key);
        var missing = Assert.Throws<MissingTrieNodeException>(() => new MerkleTrie(records, root).Get(Key("01")));
        Assert.Equal(root, missing.Hash);
        Assert.Throws<MissingTrieNodeException>(() => new MerkleTrie(records, root).Get([.. Enumerable.Repeat(Key("01"), 9)]));
    }

    [Fact]
    public void A_commit_writes_only_what_changed()
    {
        using var records = new CountingStore();
        using var store = new TrieStateStore(records);
        byte[][] keys = [.. Enumerable.Range(0, 10_000).Select(i => SHA256.HashData(BitConverter.GetBytes(i)))];
        var trie = Build(store, keys.Select(key => KeyValuePair.Create(new KeyBytes(key), (IValue)new Binary(key))));
        Assert.All(records.Batches.SkipLast(1), count => Assert.Equal(4096, count));
        records.Batches.Clear();

        var changed = store.Commit(trie.Set(new KeyBytes(keys[0]), (Text)"a value that is too long to stay in its parent"));

        var path = ((MerkleTrie)changed).GenerateProof(new KeyBytes(keys[0]), changed.Get(new KeyBytes(keys[0]))!);
        Assert.Equal([path.Count], records.Batches);
        Assert.InRange(path.Count, 4, 7);
        Assert.Equal(changed.Hash, store.Commit(changed).Hash);
        Assert.Equal([path.Count], records.Batches);
    }

    [Fact]
    public void Copies_a_world_with_its_accounts()
    {
        using var store = new TrieStateStore(new MemoryKeyValueStore());
        using var copy = new TrieStateStore(new MemoryKeyValueStore());
        var account = Build(store, RandomContent(new PlatformRandom(5), 100));
        var world = store.Commit(store.GetStateRoot(null)
            .SetMetadata(new TrieMetadata(9))
            .Set(Key("aa"), new Binary(account.Hash.ByteArray)));

        store.CopyStates([world.Hash], copy);

        Assert.Equal(world.IterateValues(), copy.GetStateRoot(world.Hash).IterateValues());
        Assert.Equal(account.IterateValues(), copy.GetStateRoot(account.Hash).IterateValues());
        Assert.Throws<ArgumentException>(() => store.CopyStates([default], copy));
    }

    private static KeyBytes Key(string hex) => KeyBytes.FromHex(hex);

    private static ITrie Build(IStateStore store, IEnumerable<KeyValuePair<KeyBytes, IValue>> content) =>
        store.Commit(content.Aggregate(store.GetStateRoot(null), (trie, entry) => trie.Set(entry.Key, entry.Value)));

    private static Dictionary<KeyBytes, IValue> RandomContent(PlatformRandom random, int count) =>
        Enumerable.Range(0, count).Select(_ => RandomKey(random)).Distinct().ToDictionary(key => key, _ => RandomValue(random));

    /// <summary>Short keys of few different bytes: many are the beginning of others.</summary>
    private static KeyBytes RandomKey(PlatformRandom random) =>
        new([.. Enumerable.Range(0, random.Next(5)).Select(_ => (byte)(random.Next(3) * 0x0f + random.Next(2)))]);

    private static IValue RandomValue(PlatformRandom random) => random.Next(4) switch
    {
        0 => Null.Value,
        1 => new Integer(random.Next()),
        2 => new Text(new string('x', random.Next(60))),
        _ => new List(new Integer(random.Next(5)), new Binary(new byte[random.Next(40)])),
    };

    private static INode Flip(INode node)
    {
        var bytes = new Tagvex.Codec().Encode(node.ToTagvex());
        for (var i = bytes.Length - 1; ; i--)
        {
            bytes[i] ^= 1;
            try
            {
                return NodeDecoder.Decode(new Tagvex.Codec().Decode(bytes), NodeDecoder.HashEmbeddedNodeType)!;
            }
            catch (Exception e) when (e is Tagvex.DecodingException or InvalidTrieNodeException or ArgumentException)
            {
                bytes[i] ^= 1;
            }
        }
    }
}
