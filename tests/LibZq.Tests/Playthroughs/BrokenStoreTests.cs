namespace Velmora.Tests.Playthroughs;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Velmora.Action;

/// <summary>A machine whose store fails must not come to a result of its own.</summary>
public class BrokenStoreTests
{
    /// <summary>Every single record that a move reads is lost, damaged or unreadable once. No rule may take that for an answer.</summary>
    [Fact]
    public void Whatever_record_cannot_be_read_the_move_ends_there()
    {
        var records = ((MerkleTrie)Estate.Rich.Trie).KeyValueStore;
        var root = new TrieStateStore(records).CommitWorld(Estate.Rich).Trie.Hash;
        var store = new FragileStore(records);
        IAction[] moves =
        [
            new HackAndSlash { AvatarAddress = Estate.Avatar, WorldId = 1, StageId = 1 },
            new Stake(6000, Estate.Avatar),
            new Raid { AvatarAddress = Estate.Avatar },
            new CombinationEquipment { AvatarAddress = Estate.Avatar, RecipeId = 1, SubRecipeId = 11, SlotIndex = 1 },
        ];
        foreach (var move in moves)
        {
            store.Fault = null;
            store.Read.Clear();
            Run(move);
            Assert.True(store.Read.Count > 50);
            foreach (var (i, record) in store.Read.ToList().Index())
            {
                store.Fault = (record, i % 3);
                var failure = Record.Exception(() => Run(move));
                Assert.True(
                    failure is not null && MachineFailure.Is(failure),
                    $"{move.GetType().Name}, record {i}: {failure?.ToString() ?? "a result"}");
            }
        }

        // Each run opens the world anew: nothing is remembered.
        void Run(IAction move) => new World(new WorldBaseState(new TrieStateStore(store).GetStateRoot(root), new TrieStateStore(store)))
            .Run(move, Estate.Owner, Estate.Height + 100, seed: 5);
    }

    private sealed class FragileStore(IKeyValueStore records) : IKeyValueStore
    {
        public HashSet<KeyBytes> Read { get; } = [];

        public (KeyBytes Record, int Kind)? Fault { get; set; }

        public byte[] Get(KeyBytes key)
        {
            lock (Read)
            {
                Read.Add(key);
            }

            return Fault is not { } fault || !fault.Record.Equals(key) ? records.Get(key) : fault.Kind switch
            {
                0 => throw new KeyNotFoundException(),
                1 => throw new IOException("The disk is gone."),
                _ => records.Get(key)[..^1],
            };
        }

        public void Set(KeyBytes key, byte[] value) => records.Set(key, value);

        public void Set(IDictionary<KeyBytes, byte[]> values) => records.Set(values);

        public void Delete(KeyBytes key) => records.Delete(key);

        public void Delete(IEnumerable<KeyBytes> keys) => records.Delete(keys);

        public bool Exists(KeyBytes key) => records.Exists(key);

        public IEnumerable<KeyBytes> ListKeys() => records.ListKeys();

        public void Dispose()
        {
        }
    }
}
