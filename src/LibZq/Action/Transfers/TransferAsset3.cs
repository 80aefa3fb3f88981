namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>Since crystal has its price, players may no longer send it to one another.</summary>
public static class TransferAsset3
{
    public const long CrystalTransferringRestrictionStartIndex = 6_220_000;

    /// <summary>The first block in which they may not; a setting of the network, as is who still may.</summary>
    public static long RestrictionStartIndex { get; set; } = CrystalTransferringRestrictionStartIndex;

    public static IReadOnlyList<Address> AllowedCrystalTransfers { get; set; } = [];

    public static void CheckCrystalSender(Currency currency, long blockIndex, Address sender)
    {
        if (blockIndex >= RestrictionStartIndex
            && currency == Currencies.Crystal
            && !AllowedCrystalTransfers.Contains(sender))
        {
            throw new InvalidTransferCurrencyException($"transfer crystal not allowed {sender}");
        }
    }
}
