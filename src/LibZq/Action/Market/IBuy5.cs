namespace Velmora.Action;

using Libzarn.Crypto;

public interface IBuy5
{
    Address buyerAvatarAddress { get; }

    IEnumerable<IPurchaseInfo> purchaseInfos { get; }
}
