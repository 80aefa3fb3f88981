namespace Velmora.Policy;

public class BlockPolicySource
{
    public const int DefaultMaxTransactionsPerBlock = 200;

    public static int MaxTransactionsPerBlock { get; private set; } = DefaultMaxTransactionsPerBlock;
}
