namespace Velmora.LocalNet;

using System.Collections.Immutable;
using System.Text;
using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Serilog;
using Tagvex;
using Tagvex.Types;
using Velmora.Files;
using Velmora.Network;
using Velmora.Rpc;

/// <summary>A network's keys and chain; on disk, unless it lives in memory only.</summary>
internal sealed class DataFolder : IDisposable
{
    /// <summary>Of how many blocks the states stay when the old ones go.</summary>
    private const int KeptStates = 100;

    /// <summary>Each start begins new ones, in a dozen databases.</summary>
    private const int KeptLogs = 2;

    private const string AddressFile = "addresses.json";
    private const string GenesisFile = "genesis-block";

    /// <summary>Says how the last start has failed, if nobody had thought of it.</summary>
    private const string FailureNote = "failure.txt";

    private const string Chain = "chain", States = "states";

    private static readonly Codec Codec = new();

    private readonly FolderClaim? _claim;

    private DataFolder(FolderClaim? claim) => _claim = claim;

    public RoleKeys Keys { get; private set; } = null!;

    public IStore Store { get; private set; } = null!;

    public IStateStore StateStore { get; private set; } = null!;

    /// <summary>The chain's first block, once there is a chain.</summary>
    public Block? Genesis { get; private set; }

    /// <summary>
    /// Opens what is there and begins with it. Whatever goes wrong, the data stays where it is: a full disk passes, a lost chain does
    /// not. Only who asks for a reset gets a new chain, and even then the old one is kept beside it.
    /// </summary>
    public static T Open<T>(LocalNetOptions options, Func<DataFolder, T> begin)
    {
        if (options.Data == LocalNetOptions.InMemory)
        {
            using var sign = GrowingSign.Put(options);
            return begin(new(null)
            {
                Keys = RoleKeys.Make(), Store = new MemoryStore(), StateStore = new TrieStateStore(new MemoryKeyValueStore()),
            });
        }

        var claim = FolderClaim.Take(options.Data);
        try
        {
            using var sign = GrowingSign.Put(options); // where another program has the place, no world is put aside
            if (options.Reset)
            {
                claim.MoveContentAside();
            }

            return Open(claim, options, begin);
        }
        catch
        {
            claim.Dispose();
            throw;
        }
    }

    /// <summary>Tells damage from troubles that pass.</summary>
    private static T Open<T>(FolderClaim claim, LocalNetOptions options, Func<DataFolder, T> begin)
    {
        var chain = Path.Combine(claim.Folder, Chain);
        var note = Path.Combine(claim.Folder, FailureNote);
        DiskAwayException.ThrowIfAway(chain);
        try
        {
            if (File.Exists(note)) // what a disk refuses once, it may give back the next time
            {
                DatabaseFolder.LeaveUnreadable(chain);
            }

            var begun = StartOrMend(chain, () => Start(claim, options.MostStateBytes, begin));
            PrivateFile.Delete(note);
            return begun;
        }
        catch (Exception e)
        {
            if (FindDamage(claim.Folder, e) is { } damage)
            {
                throw new DamagedDataException(options.Data, damage);
            }

            throw;
        }
    }

    /// <summary>What a world is given up for when it does not open; null where that may pass.</summary>
    private static Exception? FindDamage(string folder, Exception e)
    {
        if (DamagedDataException.IsPassing(e))
        {
            return null;
        }

        if (DamagedDataException.IsDamage(e))
        {
            return e;
        }

        // A failure may name none of the damage behind it: what cannot be read counts as absent. States can be made anew.
        if (!DamagedDataException.IsRefusal(e) && RocksDBUtils.FindDamage(Path.Combine(folder, Chain), except: States) is { } damage)
        {
            return damage;
        }

        return HasFailedSo(folder, e) ? e : null;
    }

    /// <summary>
    /// Each repair follows a start that has failed in spite of those before it. The whole way, also through the databases, is told in
    /// docs/repairs.md.
    /// </summary>
    private static T StartOrMend<T>(string chain, Func<T> start)
    {
        var states = Path.Combine(chain, States);
        var damaged = $"{states}.damaged";
        (string Name, Func<Exception, bool> Helps, Func<Func<T>, T> Mend)[] repairs =
        [
            (
                "The chain's heights are damaged, and the blocks bring them back",
                _ => RocksDBStore.HasUnreadableChain(chain),
                again => again()),
            (
                "The states are damaged, and the blocks make them anew",
                e => (e is MissingTrieNodeException && Directory.Exists(states))
                    || RocksDBKeyValueStore.IsKnownAsDamaged(states)
                    || RocksDBUtils.FindDamage(states) is not null,
                again => DatabaseFolder.TryWithout(states, damaged, again)),
            (
                "The chain does not open, and its spares take its place",
                _ => RocksDBStore.HasSpares(chain),
                again => RocksDBStore.OpenSpares(chain, again)),
        ];
        RocksDBStore.TakeBackSpares(chain);
        KeepSpares(chain);
        var begun = repairs.Aggregate(() => StartTwice(start), (start, repair) => () =>
        {
            try
            {
                return start();
            }
            catch (Exception e) when (!DamagedDataException.IsPassing(e) && !DamagedDataException.IsRefusal(e) && repair.Helps(e))
            {
                Log.Error(e, "{Repair}", repair.Name);
                return repair.Mend(start);
            }
        })();
        DatabaseFolder.Delete(damaged); // an earlier start was stopped while it made them anew
        return begun;
    }

    /// <summary>What a disk has refused once, it may do the next time. That is no damage.</summary>
    private static T StartTwice<T>(Func<T> start)
    {
        try
        {
            return start();
        }
        catch (Exception e) when (DamagedDataException.IsRefusal(e))
        {
            Log.Error(e, "The disk has refused something, and the start is tried once more");
            return start();
        }
    }

    private static T Start<T>(FolderClaim claim, long mostStateBytes, Func<DataFolder, T> begin)
    {
        DataFolder folder = new(claim);
        try
        {
            folder.Read(mostStateBytes);
            return begin(folder);
        }
        catch (Exception e)
        {
            folder.Close();
            if (folder.Store is RocksDBStore { Refusal: { } refusal })
            {
                throw new IOException(e.Message, refusal); // what looks lost to whoever has failed may be there
            }

            throw;
        }
    }

    /// <summary>No chain needs them yet, so a full disk stops nothing.</summary>
    private static void KeepSpares(string chain)
    {
        try
        {
            RocksDBStore.KeepSpares(chain);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e, "There are no spares of {Path}", chain);
        }
    }

    /// <summary>
    /// Clients of this folder read the first block from a file, which also tells that there is a chain. Beside it stands whom the rules
    /// mean by the house.
    /// </summary>
    public void Begin(Block genesis)
    {
        Genesis = genesis;
        if (_claim is not null)
        {
            PrivateFile.Renew(Path.Combine(_claim.Folder, AddressFile), JsonSerializer.SerializeToUtf8Bytes(Keys.Addresses));
            PrivateFile.Renew(Path.Combine(_claim.Folder, GenesisFile), Codec.Encode(genesis.MarshalBlock()));
        }
    }

    /// <summary>Lets a power cut take nothing of what the chain is now.</summary>
    public void FlushToDisk()
    {
        if (_claim is not null)
        {
            DatabaseFolder.FlushToDisk(Path.Combine(_claim.Folder, Chain), "*.log");
        }
    }

    /// <summary>Tells whoever else wants to use this folder where the network is.</summary>
    public void Tell(NetworkGreeting greeting) => _claim?.Tell(greeting);

    public bool HasTold(NetworkGreeting greeting) => _claim?.HasTold(greeting) ?? true;

    public void Dispose()
    {
        Close();
        if (_claim is not null)
        {
            KeepSpares(Path.Combine(_claim.Folder, Chain));
            _claim.Dispose();
        }
    }

    private void Close()
    {
        Store?.Dispose();
        StateStore?.Dispose();
    }

    /// <summary>
    /// Whether the start before this one has failed in the same way, and not for a trouble that passes. Once may be chance; later the
    /// player is asked, since nobody knows what else would help.
    /// </summary>
    private static bool HasFailedSo(string folder, Exception e)
    {
        var note = Path.Combine(folder, FailureNote);
        var way = Encoding.UTF8.GetBytes(e.GetBaseException().GetType().Name);
        var isKnown = PrivateFile.Read(note)?.AsSpan().SequenceEqual(way) == true;
        PrivateFile.Write(note, way);
        return isKnown;
    }

    private void Read(long mostStateBytes)
    {
        var folder = _claim!.Folder;
        var chain = Path.Combine(folder, Chain);
        var copies = KeyFiles.ReadOrMake(folder, isNew: !Directory.Exists(chain));
        RocksDBStore store = new(chain, keepLogFileNum: KeptLogs);
        Store = store;
        OpenStates(Path.Combine(chain, States), store, mostStateBytes);
        Keys = copies[0];
        if (store.GetCanonicalChainId() is { } id)
        {
            var genesis = GetGenesis(store, store.IndexBlockHash(id, 0)!.Value, Path.Combine(folder, GenesisFile));
            var addresses = ReadAddresses(Path.Combine(folder, AddressFile));
            Keys = copies.Find(copy =>
                    (genesis.Miner, genesis.Transactions[0].Signer) == (copy[Role.Node].Address, copy[Role.Operator].Address)
                    && addresses.All(known => copy[known.Key].Address == known.Value))
                ?? throw new InvalidDataException("keys.json holds other keys than the chain began with.");
            Begin(genesis);
        }
        else if (PrivateFile.Exists(Path.Combine(folder, GenesisFile))
            || store.IterateBlockHashes().Any(hash => store.GetBlockIndex(hash) > 0))
        {
            throw new InvalidDataException("There was a chain, but nothing tells of it any more.");
        }

        KeyFiles.Write(folder, Keys);
    }

    /// <summary>What the store has lost of the first block stands in its file, too.</summary>
    private static Block GetGenesis(RocksDBStore store, BlockHash hash, string file)
    {
        try
        {
            return store.GetBlock(hash) ?? throw new InvalidDataException("The chain has lost its first block.");
        }
        catch (Exception e) when (e is InvalidDataException or IncompleteBlockException && File.Exists(file))
        {
            Log.Error(e, "{File} gives the chain its first block back", file);
            var copy = BlockMarshaler.UnmarshalBlock((Dictionary)Codec.Decode(File.ReadAllBytes(file)));
            if (copy.Hash != hash)
            {
                throw;
            }

            store.PutBlock(copy);
            return copy;
        }
    }

    /// <summary>States are only ever added. When they have become too many, those of the newest blocks move into a new store.</summary>
    private void OpenStates(string path, RocksDBStore store, long mostBytes)
    {
        if (RocksDBKeyValueStore.IsKnownAsDamaged(path))
        {
            throw new InvalidDataException("Some states could not be read when the network ran last.");
        }

        // Nobody changes them yet.
        var bytes = Directory.Exists(path) ? new DirectoryInfo(path).EnumerateFiles().Sum(file => file.Length) : 0;
        var states = StatesAt(path);
        StateStore = states;
        if (store.GetCanonicalChainId() is not { } id
            || bytes <= mostBytes
            || store.IndexBlockHash(id, -1) is not { } tip
            || !states.GetStateRoot(store.GetStateRootHash(tip)).Recorded) // a stopped start was making them anew
        {
            return;
        }

        Log.Information("The states of old blocks are left behind");
        try
        {
            DatabaseFolder.Write(DatabaseFolder.Fresh(path), fresh => CopyNewest(states, store, id, fresh));
        }
        catch (Exception e) when (!DamagedDataException.IsDamage(e))
        {
            Log.Error(e, "They stay: the newer ones cannot be copied");
            return;
        }

        states.Dispose();
        DatabaseFolder.Delete(path);
        DatabaseFolder.Fill(path, from: DatabaseFolder.Fresh(path));
        StateStore = StatesAt(path);
    }

    private static TrieStateStore StatesAt(string path) => new(new RocksDBKeyValueStore(path));

    private static void CopyNewest(TrieStateStore states, RocksDBStore store, Guid chain, string path)
    {
        using var target = StatesAt(path);
        states.CopyStates(
            store.IterateIndexes(chain, (int)Math.Max(0, store.CountIndex(chain) - KeptStates))
                .Select(hash => store.GetBlock(hash)!.StateRootHash)
                .Where(root => states.GetStateRoot(root).Recorded)
                .ToImmutableHashSet(),
            target);
    }

    /// <summary>Whose keys the chain was last opened with. Nothing where that cannot be read: each start writes it anew.</summary>
    private static Dictionary<Role, Address> ReadAddresses(string path) =>
        Stored.Read(
            path,
            file => PrivateFile.Exists(file) ? JsonSerializer.Deserialize<Dictionary<Role, Address>>(File.ReadAllBytes(file)) : null) ?? [];
}
