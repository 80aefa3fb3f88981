namespace Libzarn.Blockchain;

using System.Collections.Immutable;
using Libzarn.Types.Blocks;

/// <summary>Blocks that follow one another, with their commits.</summary>
public sealed class Branch
{
    public Branch(IEnumerable<(Block Block, BlockCommit Commit)> blocks)
    {
        Blocks = [.. blocks.OrderBy(pair => pair.Block.Index)];
        if (Blocks.IsEmpty)
        {
            throw new ArgumentException("Given blocks must not be empty.", nameof(blocks));
        }

        if (!Blocks.Zip(Blocks.Skip(1)).All(pair => Follows(pair.First.Block, pair.Second.Block)))
        {
            throw new ArgumentException("Given blocks must be consecutive.", nameof(blocks));
        }
    }

    public ImmutableArray<(Block Block, BlockCommit Commit)> Blocks { get; }

    private static bool Follows(Block block, Block next) => next.Index == block.Index + 1 && next.PreviousHash == block.Hash;
}
