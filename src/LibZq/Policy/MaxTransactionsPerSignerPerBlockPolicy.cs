namespace Velmora.Policy;

/// <summary>The most transactions of one signer in a block.</summary>
public sealed class MaxTransactionsPerSignerPerBlockPolicy(int defaultValue) : VariableSubPolicy<int>(defaultValue)
{
    public static IVariableSubPolicy<int> Default => new MaxTransactionsPerSignerPerBlockPolicy(int.MaxValue);

    public static IVariableSubPolicy<int> Sarvik => Default;

    public static IVariableSubPolicy<int> Tolmar => Default;

    public static IVariableSubPolicy<int> Brask => Default;

    public static IVariableSubPolicy<int> SarvikInternal => Default;

    public static IVariableSubPolicy<int> TolmarInternal => Default;

    public static IVariableSubPolicy<int> BraskInternal => Default;
}
