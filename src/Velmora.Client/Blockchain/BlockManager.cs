namespace Velmora.Blockchain;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The first block of the network. The client does not ask its node for it: every transaction names it.</summary>
public static class BlockManager
{
    public const string GenesisBlockName = "genesis-block";

    /// <summary>The block has a megabyte, and some lines are slow.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    private static readonly Codec Codec = new();

    public static string GenesisBlockPath() => BlockPath(GenesisBlockName);

    public static string BlockPath(string filename) => Platform.GetStreamingAssetsPath(filename);

    public static void ExportBlock(Block block, string path) => File.WriteAllBytes(path, Codec.Encode(block.MarshalBlock()));

    /// <summary>Reads the file that is shipped.</summary>
    public static Block ImportBlock() => Read(File.ReadAllBytes(GenesisBlockPath()));

    /// <summary>Makes the first block of a chain for developers, with the client's own tables.</summary>
    /// <param name="proposer">The only validator; without one, nobody can go on with the chain.</param>
    /// <param name="operatorAddress">Who may change the tables.</param>
    public static Block ProposeGenesisBlock(PrivateKey? proposer, Address operatorAddress) => BlockHelper.ProposeGenesisBlock(
        proposer is null ? new() : new([new(proposer.PublicKey, BigInteger.Pow(10, 19))]),
        TableSheetSync.GetTableCsvAssets().ToImmutableDictionary().SetItem(nameof(RedeemCodeListSheet), "id,reward_id,public_key"),
        GoldDistribution.LoadInDescendingEndBlockOrder(File.ReadAllText(Platform.GetStreamingAssetsPath("GoldDistribution.csv"))),
        new AdminState(operatorAddress, 1_500_000),
        minerPrivateKey: proposer,
        signerPrivateKey: proposer,
        initialSupply: 1_000_000_000);

    /// <summary>Reads a file or a web address; some addresses stand for files that are shipped.</summary>
    public static async Task<Block> ImportBlockAsync(string? path)
    {
        if (string.IsNullOrEmpty(path))
        {
            path = GenesisBlockPath();
        }

        var file = Find(path);
        QmDebug.Log($"[BlockManager] localPath: {file}");
        if (File.Exists(file))
        {
            try
            {
                return Read(await File.ReadAllBytesAsync(file).ConfigureAwait(false));
            }
            catch (Exception e) when (WebAddress.TryParse(path, out _))
            {
                QmDebug.LogError($"[BlockManager] The genesis block in {file} cannot be read: {e}");
            }
        }

        QmDebug.Log($"[BlockManager] Load genesis block from remote path via WebClient. {path}");
        var answer = await EngineHost.Current.Services.Web.Send(new(path) { TimeOut = Patience }).ConfigureAwait(false);
        return answer.Result switch
        {
            WebResult.Success => Read(answer.Body),
            WebResult.ConnectionError when WebAddress.TryParse(path, out _) => throw new NodeUnreachableException(path, null),
            _ => throw new IOException($"The genesis block cannot be loaded from {path}: {answer.Error}"),
        };
    }

    private static string? Find(string path)
    {
        if (!WebAddress.TryParse(path, out var uri))
        {
            return Uri.TryCreate(path, UriKind.Absolute, out var local) && local.IsFile ? local.LocalPath : path;
        }

        try
        {
            return uri.AbsolutePath switch
            {
                "/genesis-block-Zq-main" => BlockPath("zarns/0x000000000000/genesis"),
                var mapped when mapped.StartsWith("/zarns/0x", StringComparison.Ordinal) => BlockPath(uri.LocalPath.TrimStart('/')),
                _ => null,
            };
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    private static Block Read(byte[] bytes) => BlockMarshaler.UnmarshalBlock((Dictionary)Codec.Decode(bytes));
}
