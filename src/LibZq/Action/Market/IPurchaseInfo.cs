namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.Item;

/// <summary>A request of a purchase, whatever its form.</summary>
public interface IPurchaseInfo
{
    Guid? OrderId { get; }

    Address SellerAgentAddress { get; }

    Address SellerAvatarAddress { get; }

    FungibleAssetValue Price { get; }

    ItemSubType ItemSubType { get; }
}
