namespace Libzarn.Blockchain;

using Libzarn.Types.Blocks;

/// <summary>Tells of a block that was made.</summary>
public class MineBlockEventArgs(Block block) : EventArgs
{
    public Block Block => block;
}
