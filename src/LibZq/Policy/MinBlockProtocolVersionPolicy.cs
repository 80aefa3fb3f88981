namespace Velmora.Policy;

/// <summary>The oldest form that a new block may have.</summary>
public sealed class MinBlockProtocolVersionPolicy : VariableSubPolicy<int>
{
    private MinBlockProtocolVersionPolicy(int defaultValue)
        : base(defaultValue)
    {
    }

    private MinBlockProtocolVersionPolicy(MinBlockProtocolVersionPolicy policy, SpannedSubPolicy<int> spannedSubPolicy)
        : base(policy, spannedSubPolicy)
    {
    }

    public static IVariableSubPolicy<int> Default => new MinBlockProtocolVersionPolicy(0);

    public static IVariableSubPolicy<int> Mainnet => Default.Add(new(6880000, 4));

    public static IVariableSubPolicy<int> Internal => Default.Add(new(6384500, 4));

    public override IVariableSubPolicy<int> Add(SpannedSubPolicy<int> spannedSubPolicy) => new MinBlockProtocolVersionPolicy(this, spannedSubPolicy);
}
