namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>Since crystal has its price, players may no longer send it to one another.</summary>
public static class TransferAsset3
{
    /// <summary>The first block in which they may not.</summary>
    public const long CrystalTransferringRestrictionStartIndex = 6_220_000;

    /// <summary>Who still may; a setting of the network.</summary>
    public static IReadOnlyList<Address> AllowedCrystalTransfers { get; set; } = [];

    public static void CheckCrystalSender(Currency currency, long blockIndex, Address sender)
    {
        if (blockIndex >= CrystalTransferringRestrictionStartIndex
            && currency == Currencies.Crystal
            && !AllowedCrystalTransfers.Contains(sender))
        {
            throw new InvalidTransferCurrencyException($"transfer crystal not allowed {sender}");
        }
    }
}
