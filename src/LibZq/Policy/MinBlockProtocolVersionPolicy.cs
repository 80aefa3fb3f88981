namespace Velmora.Policy;

/// <summary>The oldest form that a new block may have.</summary>
public sealed class MinBlockProtocolVersionPolicy(int defaultValue) : VariableSubPolicy<int>(defaultValue)
{
    public static IVariableSubPolicy<int> Default => new MinBlockProtocolVersionPolicy(0);

    public static IVariableSubPolicy<int> Mainnet => Default.Add(new(6880000, 4));

    public static IVariableSubPolicy<int> Internal => Default.Add(new(6384500, 4));
}
