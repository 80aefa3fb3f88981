namespace Velmora.Action;

using System.Collections.Concurrent;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>Tells the networks apart by their first blocks. Which those are is a setting of the program that runs the rules.</summary>
public static class ZarnExtension
{
    private static readonly ConcurrentDictionary<BlockHash, Zarn> Networks = new();

    /// <summary>A network may have several chains: each local one has its own.</summary>
    public static void Register(Zarn zarn, BlockHash genesisHash) => Networks[genesisHash] = zarn;

    public static Zarn? DetermineZarn(this ITransaction transaction) =>
        transaction.GenesisHash is { } hash && Networks.TryGetValue(hash, out var zarn) ? zarn : null;
}
