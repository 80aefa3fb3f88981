namespace Velmora.Policy;

/// <summary>The largest encoded size of a block.</summary>
public sealed class MaxTransactionsBytesPolicy(long defaultValue) : VariableSubPolicy<long>(defaultValue)
{
    private const long Kibibyte = 1024;
    private const long Mebibyte = 1024 * Kibibyte;

    public static IVariableSubPolicy<long> Default => new MaxTransactionsBytesPolicy(long.MaxValue);

    private static IVariableSubPolicy<long> SarvikBeginning => Default
        .Add(new(0, 15 * Mebibyte))
        .Add(new(2000001, 10 * Mebibyte))
        .Add(new(2800001, 100 * Kibibyte))
        .Add(new(2876001, 10 * Mebibyte))
        .Add(new(2926001, 100 * Kibibyte))
        .Add(new(3150001, 500 * Kibibyte));

    public static IVariableSubPolicy<long> Sarvik => SarvikBeginning.Add(new(11620001, Mebibyte));

    public static IVariableSubPolicy<long> SarvikInternal => SarvikBeginning.Add(new(11556001, Mebibyte));

    public static IVariableSubPolicy<long> Tolmar => Default
        .Add(new(0, 5 * Mebibyte))
        .Add(new(1, 500 * Kibibyte))
        .Add(new(3031001, Mebibyte));

    public static IVariableSubPolicy<long> Brask => Default
        .Add(new(0, 5 * Mebibyte))
        .Add(new(1, Mebibyte));
}
