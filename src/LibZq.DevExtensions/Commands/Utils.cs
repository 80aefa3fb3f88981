namespace Velmora.Commands;

using System.Globalization;
using System.Text.Json;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Serilog;
using Serilog.Core;
using Serilog.Events;
using Serilog.Formatting.Display;
using Tagvex;
using Velmora.GameData;
using Velmora.Model.State;
using Velmora.Network;

/// <summary>What programs for developers need: a chain from its store, and whatever somebody types on a command line.</summary>
public static class Utils
{
    private static readonly JsonSerializerOptions Json = new()
    {
        AllowTrailingCommas = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectRequiredConstructorParameters = true,
    };

    public static Logger ConfigureLogger(bool verbose)
    {
        var configuration = new LoggerConfiguration();
        return (verbose ? configuration.MinimumLevel.Verbose().WriteTo.Sink(new ConsoleSink()) : configuration).CreateLogger();
    }

    /// <summary>The caller closes the stores.</summary>
    public static (BlockChain Chain, IStore Store, IKeyValueStore StateKeyValueStore, IStateStore StateStore) GetBlockChain(
        string storePath, Guid? chainId = null, IKeyValueStore? stateKeyValueStore = null)
    {
        var store = new RocksDBStore(storePath);
        IKeyValueStore? opened = null;
        try
        {
            var id = chainId ?? store.GetCanonicalChainId() ?? throw Exit($"No canonical chain ID.  Available chain IDs:\n    {ListIds()}");
            var genesis = store.IndexBlockHash(id, 0)
                ?? throw Exit($"The chain {id} seems empty; try with another chain ID:\n    {ListIds()}");
            stateKeyValueStore ??= opened = new RocksDBKeyValueStore(Path.Combine(storePath, "states"));
            var states = new TrieStateStore(stateKeyValueStore);
            return (LocalChain.Open(store, states, store.GetBlock(genesis)!), store, stateKeyValueStore, states);
        }
        catch
        {
            opened?.Dispose();
            store.Dispose();
            throw;
        }

        string ListIds() => string.Join("\n    ", store.ListChainIds());
    }

    public static Address ParseAddress(string address)
    {
        var digits = address.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? address[2..] : address;
        return Parse(digits, text => new Address(text));
    }

    public static BlockHash ParseBlockHash(string blockHash) => Parse(blockHash, BlockHash.FromString);

    /// <summary>A height, with or without "#", or a hash.</summary>
    public static Block ParseBlockOffset(BlockChain chain, string? blockHashOrIndex, long defaultIndex = -1)
    {
        if (blockHashOrIndex is null)
        {
            return chain[defaultIndex];
        }

        var number = blockHashOrIndex.StartsWith('#') ? blockHashOrIndex[1..] : blockHashOrIndex;
        if (!long.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var index))
        {
            return chain[ParseBlockHash(blockHashOrIndex)];
        }

        try
        {
            return chain[index];
        }
        catch (ArgumentOutOfRangeException)
        {
            throw Exit($"No such block index: {index}.");
        }
    }

    /// <summary>The text of each table below a folder, by its name; without a folder the game's own ones.</summary>
    public static Dictionary<string, string> ImportSheets(string? folder = null)
    {
        Dictionary<string, string> sheets = [];
        foreach (var file in Directory.EnumerateFiles(folder ?? GameDataFolder.Find().Tables, "*.csv", SearchOption.AllDirectories))
        {
            sheets[Path.GetFileName(file).Replace(".csv", "", StringComparison.Ordinal)] = File.ReadAllText(file);
        }

        return sheets;
    }

    public static AuthorizedMinersState GetAuthorizedMinersState(string configPath)
    {
        var config = ReadConfig<AuthorizedMinersStateConfig>(configPath);
        return new(config.Miners.Select(miner => new Address(miner)), config.Interval, config.ValidUntil);
    }

    public static AdminState GetAdminState(string configPath)
    {
        var config = ReadConfig<AdminStateConfig>(configPath);
        return new(new Address(config.AdminAddress), config.ValidUntil);
    }

    public static void ExportBlock(Block block, string path) => File.WriteAllBytes(path, new Codec().Encode(block.MarshalBlock()));

    private static T ReadConfig<T>(string path) =>
        JsonSerializer.Deserialize<T>(File.ReadAllText(path), Json) ?? throw new JsonException($"{path} is empty.");

    private static T Parse<T>(string text, Func<string, T> parse)
    {
        try
        {
            return parse(text);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            throw Exit($"{text}: {e.Message}");
        }
    }

    private static CommandExitedException Exit(string message) => new(message, 1);

    public sealed record AuthorizedMinersStateConfig(long Interval, List<string> Miners, long ValidUntil);

    public sealed record AdminStateConfig(string AdminAddress, long ValidUntil);

    private sealed class ConsoleSink : ILogEventSink
    {
        private static readonly MessageTemplateTextFormatter Formatter =
            new("[{Timestamp:HH:mm:ss} {Level:u3}] {Message:lj}{NewLine}{Exception}", CultureInfo.InvariantCulture);

        public void Emit(LogEvent logEvent) => Formatter.Format(logEvent, Console.Out);
    }
}
