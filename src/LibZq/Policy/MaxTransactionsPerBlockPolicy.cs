namespace Velmora.Policy;

/// <summary>The most transactions of a block: as many as the program allows that runs the node.</summary>
public sealed class MaxTransactionsPerBlockPolicy(int defaultValue) : VariableSubPolicy<int>(defaultValue)
{
    public static IVariableSubPolicy<int> Default => new MaxTransactionsPerBlockPolicy(int.MaxValue);

    public static IVariableSubPolicy<int> Sarvik => Default.Add(new(0, BlockPolicySource.MaxTransactionsPerBlock));

    public static IVariableSubPolicy<int> Tolmar => Default.Add(new(0, BlockPolicySource.MaxTransactionsPerBlock));

    public static IVariableSubPolicy<int> Brask => Default.Add(new(0, BlockPolicySource.MaxTransactionsPerBlock));
}
