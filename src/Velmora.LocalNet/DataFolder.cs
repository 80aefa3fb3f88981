namespace Velmora.LocalNet;

using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text.Json;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Serilog;
using Tagvex;
using Velmora.Network;
using Dictionary = Tagvex.Types.Dictionary;

/// <summary>A network's keys and chain; on disk, unless it lives in memory only.</summary>
internal sealed class DataFolder : IDisposable
{
    /// <summary>The states of so many blocks stay when the old ones go.</summary>
    private const int KeptStates = 100;

    private static readonly Codec Codec = new();

    private readonly FolderClaim? _claim;

    private DataFolder(FolderClaim? claim, RoleKeys keys, IStore store, IStateStore stateStore) =>
        (_claim, Keys, Store, StateStore) = (claim, keys, store, stateStore);

    public RoleKeys Keys { get; }

    public IStore Store { get; }

    public IStateStore StateStore { get; }

    /// <summary>The chain's first block, once there is a chain.</summary>
    public Block? Genesis { get; private set; }

    /// <summary>Opens what is there and begins with it. What nobody can begin with is moved aside, never deleted.</summary>
    public static T Open<T>(LocalNetOptions options, Func<DataFolder, T> begin)
    {
        if (options.Data == LocalNetOptions.InMemory)
        {
            return begin(new(null, RoleKeys.Make(), new MemoryStore(), new TrieStateStore(new MemoryKeyValueStore())));
        }

        var claim = FolderClaim.Take(options.Data);
        try
        {
            if (options.Reset)
            {
                claim.MoveContentAside();
            }

            var isOld = claim.Content.Any();
            try
            {
                return Begin();
            }
            catch (Exception e) when (isOld && e is not UnauthorizedAccessException)
            {
                Log.Error(e, "The data in {Folder} cannot be opened; it is moved aside and a new chain begins", options.Data);
                claim.MoveContentAside();
                return Begin();
            }
        }
        catch
        {
            claim.Dispose();
            throw;
        }

        T Begin()
        {
            var folder = Read(claim, options.MostStateBytes);
            try
            {
                return begin(folder);
            }
            catch
            {
                folder.Close();
                throw;
            }
        }
    }

    /// <summary>Keeps the first block where the next start finds it, before the chain knows of it.</summary>
    public void Begin(Block genesis)
    {
        Genesis = genesis;
        if (_claim is not null)
        {
            OwnFile.Write(GenesisPath(_claim.Folder), Codec.Encode(genesis.MarshalBlock()));
        }
    }

    /// <summary>Tells whoever else wants to use this folder where the network is.</summary>
    public void Tell(string greeting) => _claim?.Tell(greeting);

    public void Dispose()
    {
        Close();
        _claim?.Dispose();
    }

    private void Close()
    {
        Store.Dispose();
        StateStore.Dispose();
    }

    private static string GenesisPath(string path) => Path.Combine(path, "genesis-block");

    private static DataFolder Read(FolderClaim claim, long mostStateBytes)
    {
        var keys = ReadOrMakeKeys(Path.Combine(claim.Folder, "keys.json"));
        var chain = Path.Combine(claim.Folder, "chain");
        var store = new RocksDBStore(chain);
        IStateStore? states = null;
        try
        {
            states = OpenStates(Path.Combine(chain, "states"), store, mostStateBytes);
            var folder = new DataFolder(claim, keys, store, states);
            if (store.GetCanonicalChainId() is not null)
            {
                folder.Genesis = BlockMarshaler.UnmarshalBlock((Dictionary)Codec.Decode(File.ReadAllBytes(GenesisPath(claim.Folder))));
            }

            return folder;
        }
        catch
        {
            states?.Dispose();
            store.Dispose();
            throw;
        }
    }

    /// <summary>States are only ever added. When they have become too many, those of the newest blocks move into a new store.</summary>
    private static TrieStateStore OpenStates(string path, RocksDBStore store, long mostBytes)
    {
        var (old, fresh) = (path + ".old", path + ".new");
        if (Directory.Exists(old) && !Directory.Exists(path))
        {
            Directory.Move(old, path); // an earlier start was stopped between its two moves
        }

        var states = new TrieStateStore(new RocksDBKeyValueStore(path));
        if (store.GetCanonicalChainId() is not { } id || new DirectoryInfo(path).EnumerateFiles().Sum(file => file.Length) <= mostBytes)
        {
            return states;
        }

        Log.Information("The states of old blocks are left behind");
        DeleteFolder(fresh);
        using (states)
        using (var target = new TrieStateStore(new RocksDBKeyValueStore(fresh)))
        {
            var blocks = store.IterateIndexes(id, (int)Math.Max(0, store.CountIndex(id) - KeptStates)).ToList();
            states.CopyStates(
                blocks.Select(hash => (HashDigest<SHA256>?)store.GetBlock(hash)!.StateRootHash)
                    .Append(store.GetNextStateRootHash(blocks[^1]))
                    .OfType<HashDigest<SHA256>>()
                    .Where(root => states.GetStateRoot(root).Recorded)
                    .ToImmutableHashSet(),
                target);
        }

        DeleteFolder(old);
        Directory.Move(path, old);
        Directory.Move(fresh, path);
        DeleteFolder(old);
        return new(new RocksDBKeyValueStore(path));
    }

    private static void DeleteFolder(string path)
    {
        if (Directory.Exists(path))
        {
            Directory.Delete(path, recursive: true);
        }
    }

    /// <summary>Made at the first run, and readable by their owner only.</summary>
    private static RoleKeys ReadOrMakeKeys(string path)
    {
        if (File.Exists(path))
        {
            var texts = JsonSerializer.Deserialize<Dictionary<Role, string>>(File.ReadAllText(path))!;
            return new(texts.ToDictionary(pair => pair.Key, pair => PrivateKey.FromString(pair.Value)));
        }

        var keys = RoleKeys.Make();
        OwnFile.Write(
            path, JsonSerializer.SerializeToUtf8Bytes(keys.All.ToDictionary(pair => pair.Key, pair => ByteUtil.Hex(pair.Value.ByteArray))));
        return keys;
    }
}
