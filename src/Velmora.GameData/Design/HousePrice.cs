namespace Velmora.GameData.Design;

using System.Numerics;

/// <summary>For how many coins the heroes of the house buy and sell a thing.</summary>
public static class HousePrice
{
    /// <summary>
    /// With every help the simplest sword takes three crystals for each coin that the house gives for it, so what the house sells must not
    /// bring as many.
    /// </summary>
    private const int CrystalsOfCoin = 2;

    /// <param name="cp">The thing's combat power.</param>
    public static BigInteger Paid(long cp) => 10 + (cp / 50);

    /// <param name="cp">The thing's combat power.</param>
    /// <param name="crystals">What the mill pays for it with the highest bonus.</param>
    public static BigInteger Asked(long cp, BigInteger crystals) => BigInteger.Max(Paid(cp), crystals / CrystalsOfCoin);
}
