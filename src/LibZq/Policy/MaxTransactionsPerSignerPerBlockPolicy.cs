namespace Velmora.Policy;

/// <summary>The most transactions of one signer in a block.</summary>
public sealed class MaxTransactionsPerSignerPerBlockPolicy : VariableSubPolicy<int>
{
    private MaxTransactionsPerSignerPerBlockPolicy(int defaultValue)
        : base(defaultValue)
    {
    }

    private MaxTransactionsPerSignerPerBlockPolicy(MaxTransactionsPerSignerPerBlockPolicy policy, SpannedSubPolicy<int> spannedSubPolicy)
        : base(policy, spannedSubPolicy)
    {
    }

    public static IVariableSubPolicy<int> Default => new MaxTransactionsPerSignerPerBlockPolicy(int.MaxValue);

    public static IVariableSubPolicy<int> Sarvik => Default;

    public static IVariableSubPolicy<int> Tolmar => Default;

    public static IVariableSubPolicy<int> Brask => Default;

    public static IVariableSubPolicy<int> SarvikInternal => Default;

    public static IVariableSubPolicy<int> TolmarInternal => Default;

    public static IVariableSubPolicy<int> BraskInternal => Default;

    public override IVariableSubPolicy<int> Add(SpannedSubPolicy<int> spannedSubPolicy) => new MaxTransactionsPerSignerPerBlockPolicy(this, spannedSubPolicy);
}
