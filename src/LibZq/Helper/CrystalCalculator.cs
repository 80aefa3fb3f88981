namespace Velmora.Helper;

using System.Numerics;
using Libzarn.Types.Assets;

/// <summary>What the game charges and gives in crystals.</summary>
public static partial class CrystalCalculator
{
    public static readonly Currency CRYSTAL = Currencies.Crystal;

    public static FungibleAssetValue CalculateEntranceFee(int level, BigInteger entranceFee) => CRYSTAL * (entranceFee * level * level);
}
