namespace Velmora.Action;

using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;

/// <summary>Tells the networks apart by their first blocks; these are settings of the program that runs the rules.</summary>
public static class ZarnExtension
{
    public static BlockHash? SarvikGenesisHash { get; set; }

    public static BlockHash? TolmarGenesisHash { get; set; }

    public static BlockHash? YelvaGenesisHash { get; set; }

    public static BlockHash? BraskGenesisHash { get; set; }

    public static Zarn? DetermineZarn(this ITransaction transaction) => transaction.GenesisHash switch
    {
        null => null,
        var hash when hash == SarvikGenesisHash => Zarn.Sarvik,
        var hash when hash == TolmarGenesisHash => Zarn.Tolmar,
        var hash when hash == YelvaGenesisHash => Zarn.Yelva,
        var hash when hash == BraskGenesisHash => Zarn.Brask,
        _ => null,
    };
}
