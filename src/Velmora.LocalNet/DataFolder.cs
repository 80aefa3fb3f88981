namespace Velmora.LocalNet;

using System.Collections.Immutable;
using System.Text;
using System.Text.Json;
using Libzarn.Common;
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
    /// <summary>The states of so many blocks stay when the old ones go.</summary>
    private const int KeptStates = 100;

    /// <summary>Each start begins new ones, in a dozen databases.</summary>
    private const int KeptLogs = 2;

    private const string AddressFile = "addresses.json";
    private const string GenesisFile = "genesis-block";

    /// <summary>Nothing can make the keys anew, so they are kept twice.</summary>
    private static readonly string[] KeyFiles = ["keys.json", "keys-copy.json"];

    /// <summary>Says how the last start has failed, if nobody had thought of it.</summary>
    private const string FailureNote = "failure.txt";

    private const string States = "states";

    private static readonly Codec Codec = new();

    private readonly FolderClaim? _claim;

    private DataFolder(FolderClaim? claim, RoleKeys keys, IStore store, IStateStore stateStore) =>
        (_claim, Keys, Store, StateStore) = (claim, keys, store, stateStore);

    public RoleKeys Keys { get; }

    public IStore Store { get; }

    public IStateStore StateStore { get; }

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
            return begin(new(null, RoleKeys.Make(), new MemoryStore(), new TrieStateStore(new MemoryKeyValueStore())));
        }

        var claim = FolderClaim.Take(options.Data);
        try
        {
            if (options.Reset)
            {
                claim.MoveContentAside();
            }

            var begun = BeginWithSpares(claim, options.MostStateBytes, begin);
            PrivateFile.Delete(Path.Combine(claim.Folder, FailureNote));
            return begun;
        }
        catch (Exception e)
        {
            using (claim)
            {
                if (DamagedDataException.IsOfProgram(e))
                {
                    throw;
                }

                var damage = DamagedDataException.IsDamage(e) ? e : FindDamage(options.Data);
                if (damage is null && !HasFailedSo(options.Data, e))
                {
                    throw;
                }

                throw new DamagedDataException(options.Data, damage ?? e);
            }
        }
    }

    /// <summary>Where blocks were lost before, the others cannot mend every damage.</summary>
    private static T BeginWithSpares<T>(FolderClaim claim, long mostStateBytes, Func<DataFolder, T> begin)
    {
        var chain = Path.Combine(claim.Folder, "chain");
        KeepSpares(chain);
        try
        {
            return Begin(claim, mostStateBytes, begin);
        }
        catch (Exception e) when (RocksDBStore.HasSpares(chain) && !DamagedDataException.IsPassing(e))
        {
            Log.Error(e, "The chain does not open, and its spares take its place");
            return RocksDBStore.OpenSpares(chain, () => Begin(claim, mostStateBytes, begin));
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

    /// <summary>Where the states cannot be read, the blocks make them anew. The damaged ones come back if that fails.</summary>
    private static T Begin<T>(FolderClaim claim, long mostStateBytes, Func<DataFolder, T> begin)
    {
        var chain = Path.Combine(claim.Folder, "chain");
        var states = Path.Combine(chain, States);
        var damaged = $"{states}.damaged";
        T begun;
        try
        {
            begun = TryWithHeights();
        }
        catch (Exception e) when (AreDamaged(e))
        {
            Log.Error(e, "The states are damaged, and the blocks make them anew");
            RocksDBUtils.DeleteFolder(damaged);
            Directory.Move(states, damaged);
            try
            {
                begun = TryWithHeights();
            }
            catch
            {
                RocksDBUtils.DeleteFolder(states);
                Directory.Move(damaged, states);
                throw;
            }
        }

        RocksDBUtils.DeleteFolder(damaged); // also when an earlier start was stopped while it made them anew
        return begun;

        bool AreDamaged(Exception e) => Directory.Exists(states)
            && (e is MissingTrieNodeException
                || RocksDBKeyValueStore.IsKnownAsDamaged(states)
                || RocksDBUtils.FindDamage(states) is not null);

        T TryWithHeights()
        {
            try
            {
                return Try();
            }
            catch (Exception e) when (RocksDBStore.HasUnreadableChain(chain))
            {
                Log.Error(e, "The chain's heights are damaged, and the blocks bring them back");
                return Try();
            }
        }

        T Try()
        {
            var folder = Read(claim, mostStateBytes);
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

    /// <summary>Clients of this folder read the first block from a file. Beside it stands whom the rules mean by the house.</summary>
    public void Begin(Block genesis)
    {
        Genesis = genesis;
        if (_claim is not null)
        {
            PrivateFile.Write(Path.Combine(_claim.Folder, AddressFile), JsonSerializer.SerializeToUtf8Bytes(Keys.Addresses));
            PrivateFile.Write(Path.Combine(_claim.Folder, GenesisFile), Codec.Encode(genesis.MarshalBlock()));
        }
    }

    /// <summary>Lets a power cut take nothing of what the chain is now.</summary>
    public void FlushToDisk()
    {
        if (_claim is not null)
        {
            FlushToDisk(Path.Combine(_claim.Folder, "chain"));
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
            KeepSpares(Path.Combine(_claim.Folder, "chain"));
            _claim.Dispose();
        }
    }

    private void Close()
    {
        Store.Dispose();
        StateStore.Dispose();
    }

    /// <summary>
    /// What the store cannot read counts as absent there, so that a failure may name none of the damage behind it. The states were looked
    /// through before, and can be made anew.
    /// </summary>
    private static RocksDbException? FindDamage(string folder) => Path.Combine(folder, "chain") is var chain && Directory.Exists(chain)
        ? Directory.GetDirectories(chain)
            .Where(part => Path.GetFileName(part) != States)
            .Select(RocksDBUtils.FindDamage)
            .FirstOrDefault(damage => damage is not null)
        : null;

    /// <summary>
    /// Whether the start before this one has failed in the same way, and not for a trouble that passes. Once may be chance; later the
    /// player is asked, since nobody knows what else would help.
    /// </summary>
    private static bool HasFailedSo(string folder, Exception e)
    {
        if (DamagedDataException.IsPassing(e))
        {
            return false;
        }

        var note = Path.Combine(folder, FailureNote);
        var way = e.GetBaseException().GetType().Name;
        var isKnown = File.Exists(note) && File.ReadAllText(note) == way;
        PrivateFile.Write(note, Encoding.UTF8.GetBytes(way));
        return isKnown;
    }

    private static DataFolder Read(FolderClaim claim, long mostStateBytes)
    {
        var chain = Path.Combine(claim.Folder, "chain");
        var copies = ReadOrMakeKeys(claim.Folder, isNew: !Directory.Exists(chain));
        var store = new RocksDBStore(chain, keepLogFileNum: KeptLogs);
        IStateStore? states = null;
        try
        {
            states = OpenStates(Path.Combine(chain, States), store, mostStateBytes);
            var keys = copies[0];
            Block? genesis = null;
            if (store.GetCanonicalChainId() is { } id)
            {
                genesis = GetGenesis(store, store.IndexBlockHash(id, 0)!.Value, Path.Combine(claim.Folder, GenesisFile));
                var addresses = ReadAddresses(Path.Combine(claim.Folder, AddressFile));
                keys = copies.Find(copy =>
                        (genesis.Miner, genesis.Transactions[0].Signer) == (copy[Role.Node].Address, copy[Role.Operator].Address)
                        && addresses.All(known => copy[known.Key].Address == known.Value))
                    ?? throw new InvalidDataException("keys.json holds other keys than the chain began with.");
            }
            else if (store.IterateBlockHashes().Any(hash => store.GetBlockIndex(hash) > 0))
            {
                throw new InvalidDataException("There are blocks, but nothing tells of what chain.");
            }

            if (copies is not [var first, var second] || !Serialize(first).AsSpan().SequenceEqual(Serialize(second)))
            {
                WriteKeys(claim.Folder, keys);
            }

            var folder = new DataFolder(claim, keys, store, states);
            if (genesis is not null)
            {
                folder.Begin(genesis);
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
    private static TrieStateStore OpenStates(string path, RocksDBStore store, long mostBytes)
    {
        var old = path + ".old";
        var fresh = path + ".new";
        if (Directory.Exists(old) && !Directory.Exists(path))
        {
            Directory.Move(old, path); // an earlier start was stopped between its two moves
        }

        if (RocksDBKeyValueStore.IsKnownAsDamaged(path))
        {
            throw new InvalidDataException("Some states could not be read when the network ran last.");
        }

        // Nobody changes them yet.
        var bytes = Directory.Exists(path) ? new DirectoryInfo(path).EnumerateFiles().Sum(file => file.Length) : 0;
        var states = StatesAt(path);
        if (store.GetCanonicalChainId() is not { } id
            || bytes <= mostBytes
            || store.IndexBlockHash(id, -1) is not { } tip
            || !states.GetStateRoot(store.GetStateRootHash(tip)).Recorded) // a stopped start was making them anew
        {
            return states;
        }

        Log.Information("The states of old blocks are left behind");
        RocksDBUtils.DeleteFolder(fresh);
        try
        {
            CopyNewest(states, store, id, fresh);
        }
        catch (Exception e) when (!DamagedDataException.IsDamage(e))
        {
            Log.Error(e, "They stay: the newer ones cannot be copied");
            RocksDBUtils.DeleteFolder(fresh);
            return states;
        }
        catch
        {
            states.Dispose();
            throw;
        }

        states.Dispose();
        RocksDBUtils.DeleteFolder(old);
        Directory.Move(path, old);
        Directory.Move(fresh, path);
        RocksDBUtils.DeleteFolder(old);
        return StatesAt(path);
    }

    private static TrieStateStore StatesAt(string path) => new(new RocksDBKeyValueStore(path));

    private static void CopyNewest(TrieStateStore states, RocksDBStore store, Guid chain, string path)
    {
        using (var target = StatesAt(path))
        {
            states.CopyStates(
                store.IterateIndexes(chain, (int)Math.Max(0, store.CountIndex(chain) - KeptStates))
                    .Select(hash => store.GetBlock(hash)!.StateRootHash)
                    .Where(root => states.GetStateRoot(root).Recorded)
                    .ToImmutableHashSet(),
                target);
        }

        FlushToDisk(path); // the old states go now
    }

    /// <summary>
    /// Brings the journals of all databases below a folder to the disk, also of open ones: a power cut takes what is not there yet. RocksDB
    /// does so itself with its tables.
    /// </summary>
    private static void FlushToDisk(string path)
    {
        foreach (var journal in Directory.GetFiles(path, "*.log", SearchOption.AllDirectories))
        {
            try
            {
                using var handle = File.OpenHandle(
                    journal, access: FileAccess.ReadWrite, share: FileShare.ReadWrite | FileShare.Delete);
                RandomAccess.FlushToDisk(handle);
            }
            catch (FileNotFoundException)
            {
                Log.Debug("{Journal} has just become a table", journal);
            }
        }
    }

    /// <summary>Whose keys the chain was last opened with. Nothing where that cannot be read: each start writes it anew.</summary>
    private static Dictionary<Role, Address> ReadAddresses(string path)
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<Role, Address>>(File.ReadAllText(path))! : [];
        }
        catch (Exception e) when (DamagedDataException.IsUnreadable(e))
        {
            Log.Information(e, "{File} cannot be read", path);
            return [];
        }
    }

    /// <summary>Made at the first run. Else what each of the files holds that can be read.</summary>
    private static List<RoleKeys> ReadOrMakeKeys(string folder, bool isNew)
    {
        string[] paths = [.. KeyFiles.Select(name => Path.Combine(folder, name))];
        if (isNew && !paths.Any(File.Exists))
        {
            var keys = RoleKeys.Make();
            WriteKeys(folder, keys);
            return [keys, keys];
        }

        List<RoleKeys> copies = [];
        Exception? trouble = null;
        foreach (var path in paths)
        {
            try
            {
                copies.Add(ReadKeys(path));
            }
            catch (Exception e) when (e is IOException or InvalidDataException)
            {
                Log.Warning("{File} is missing or cannot be read", path);
                trouble ??= e;
            }
        }

        return copies is [] ? throw trouble! : copies;
    }

    private static RoleKeys ReadKeys(string path)
    {
        if (!File.Exists(path))
        {
            throw new InvalidDataException($"{path} is missing, and without its keys nobody can go on with the chain.");
        }

        try
        {
            var texts = JsonSerializer.Deserialize<Dictionary<Role, string>>(File.ReadAllText(path))!;
            return new(Enum.GetValues<Role>().ToDictionary(role => role, role => PrivateKey.FromString(texts[role])));
        }
        catch (Exception e) when (e is JsonException or ArgumentException or FormatException or KeyNotFoundException)
        {
            throw new InvalidDataException($"{path} cannot be read.", e);
        }
    }

    /// <summary>Readable by their owner only.</summary>
    private static void WriteKeys(string folder, RoleKeys keys) =>
        Array.ForEach(KeyFiles, name => PrivateFile.Write(Path.Combine(folder, name), Serialize(keys)));

    /// <summary>A key that begins with zeros is written with them: without them it could not be read again.</summary>
    private static byte[] Serialize(RoleKeys keys) => JsonSerializer.SerializeToUtf8Bytes(
        keys.All.ToDictionary(pair => pair.Key, pair => ByteUtil.Hex(pair.Value.ByteArray).PadLeft(2 * PrivateKey.KeyByteSize, '0')));
}
