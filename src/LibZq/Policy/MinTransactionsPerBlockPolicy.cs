namespace Velmora.Policy;

/// <summary>The fewest transactions of a block.</summary>
public sealed class MinTransactionsPerBlockPolicy(int defaultValue) : VariableSubPolicy<int>(defaultValue)
{
    public static IVariableSubPolicy<int> Default => new MinTransactionsPerBlockPolicy(0);

    public static IVariableSubPolicy<int> Sarvik => Default
        .Add(new(2173701, 1))
        .Add(new(3924700, 0));

    public static IVariableSubPolicy<int> Tolmar => Default;

    public static IVariableSubPolicy<int> Brask => Default;
}
