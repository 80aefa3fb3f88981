namespace Velmora.LocalNet;

using System.Globalization;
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

/// <summary>Where a network keeps its chain and its keys; or nothing, when it lives in memory only.</summary>
internal sealed class DataFolder : IDisposable
{
    private static readonly Codec Codec = new();

    private readonly string? _path;

    private DataFolder(string? path)
    {
        _path = path;
        Keys = path is null ? RoleKeys.Make() : ReadOrMakeKeys(Path.Combine(path, "keys.json"));
        Store = path is null ? new MemoryStore() : new RocksDBStore(Path.Combine(path, "chain"));
        StateStore = new TrieStateStore(path is null
            ? new MemoryKeyValueStore()
            : new RocksDBKeyValueStore(Path.Combine(path, "chain", "states")));
        if (path is not null && Store.GetCanonicalChainId() is not null)
        {
            Genesis = BlockMarshaler.UnmarshalBlock((Dictionary)Codec.Decode(File.ReadAllBytes(GenesisPath)));
        }
    }

    public RoleKeys Keys { get; }

    public IStore Store { get; }

    public IStateStore StateStore { get; }

    /// <summary>The chain's first block, once there is a chain.</summary>
    public Block? Genesis { get; private set; }

    private string GenesisPath => Path.Combine(_path!, "genesis-block");

    /// <summary>Opens what is there. What cannot be opened is moved aside, never deleted.</summary>
    public static DataFolder Open(string data, bool reset)
    {
        if (data == LocalNetOptions.InMemory)
        {
            return new(null);
        }

        if (reset)
        {
            MoveAside(data);
        }

        Directory.CreateDirectory(data);
        try
        {
            return new(data);
        }
        catch (Exception e) when (e is not UnauthorizedAccessException)
        {
            Log.Warning(e, "The data in {Folder} cannot be opened; it is moved aside and a new chain begins", data);
            MoveAside(data);
            Directory.CreateDirectory(data);
            return new(data);
        }
    }

    /// <summary>Keeps the first block where the next start finds it, before the chain knows of it.</summary>
    public void Begin(Block genesis)
    {
        Genesis = genesis;
        if (_path is not null)
        {
            OwnFile.Write(GenesisPath, Codec.Encode(genesis.MarshalBlock()));
        }
    }

    public void Dispose()
    {
        Store.Dispose();
        StateStore.Dispose();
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

    private static void MoveAside(string path)
    {
        if (Directory.Exists(path))
        {
            string stamp = DateTime.UtcNow.ToString("yyyyMMdd_HHmmss_fff", CultureInfo.InvariantCulture);
            Directory.Move(path, $"{Path.TrimEndingDirectorySeparator(path)}_{stamp}");
        }
    }
}
