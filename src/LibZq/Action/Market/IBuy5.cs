namespace Velmora.Action;

using Libzarn.Crypto;

public interface IBuy5
{
    Address BuyerAvatarAddress { get; }

    IEnumerable<IPurchaseInfo> PurchaseInfos { get; }
}
