namespace Velmora.Benchmarks;

using System.Globalization;
using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Types.Blocks;
using Velmora.Blockchain;
using Velmora.Network;

/// <summary>
/// Another machine computes the chain that a <see cref="Crowd"/> or a local network has left, and must come to the same states: each block
/// carries the root of those before it. Whoever makes the rules faster lets it run over a chain that the older program has made.
/// </summary>
internal static class Replay
{
    public static void Run(string folder)
    {
        var path = Path.Combine(folder, "chain");
        if (!Directory.Exists(path)) // to open a store would make one
        {
            throw new ReplayException($"There is no chain in {Path.GetFullPath(folder)}.");
        }

        NativeCrypto.Install();
        var addresses = Path.Combine(folder, "addresses.json");
        RoleKeys.Install(File.Exists(addresses)
            ? JsonSerializer.Deserialize<Dictionary<Role, Address>>(File.ReadAllText(addresses))!
            : Crowd.House.Addresses);
        using RocksDBStore store = new(path);
        var id = store.GetCanonicalChainId() ?? throw new ReplayException($"The chain in {Path.GetFullPath(folder)} has no blocks.");
        var blocks = store.IterateIndexes(id)
            .Select(hash => store.GetBlock(hash) ?? throw new ReplayException($"The chain lacks its block {hash}."))
            .ToList();
        var copy = Directory.CreateTempSubdirectory("velmora-replay-").FullName;
        try
        {
            using TrieStateStore states = new(new RocksDBKeyValueStore(copy));
            Evaluate(blocks, store.GetChainBlockCommit(id), states);
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static void Evaluate(List<Block> blocks, BlockCommit? lastCommit, TrieStateStore states)
    {
        var chain = LocalChain.Open(new MemoryStore(), states, blocks[0]);
        var start = Environment.CpuUsage.TotalTime;
        var pauses = GC.GetTotalPauseDuration(); // other programs change them least
        var bytes = GC.GetTotalAllocatedBytes();
        for (var i = 1; i < blocks.Count; i++)
        {
            if (chain.GetNextWorldState()!.Trie.Hash != blocks[i].StateRootHash)
            {
                throw new ReplayException(
                    $"The moves of block {i - 1} come to other states than those that block {i} names: a rule that they use has changed.");
            }

            chain.Append(blocks[i], i + 1 < blocks.Count ? blocks[i + 1].LastCommit : lastCommit);
        }

        var moves = blocks.Skip(1).Sum(block => block.Transactions.Count);
        var work = (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / moves;
        var pause = (GC.GetTotalPauseDuration() - pauses).TotalMilliseconds / moves;
        var memory = (GC.GetTotalAllocatedBytes() - bytes) / moves >> 10;
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{blocks.Count} blocks with {moves} moves come to the same states. "
                + $"A move takes {work:f2} ms of work and {memory} KiB, and the garbage collector stops it for {pause:f2} ms."));
    }
}

/// <summary>The chain cannot be computed anew, or comes to other states.</summary>
internal sealed class ReplayException(string message) : Exception(message);
