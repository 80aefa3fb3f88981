namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

public class RegisterInfo : IRegisterInfo
{
    public RegisterInfo()
    {
    }

    public RegisterInfo(List serialized)
    {
        AvatarAddress = serialized[0].ToAddress();
        Price = serialized[1].ToFungibleAssetValue();
        Type = serialized[2].ToEnum<ProductType>();
        TradableId = serialized[3].ToGuid();
        ItemCount = serialized[4].ToInteger();
    }

    public Address AvatarAddress { get; set; }

    public FungibleAssetValue Price { get; set; }

    public Guid TradableId { get; set; }

    public int ItemCount { get; set; }

    public ProductType Type { get; set; }

    public IValue Serialize() =>
        new List(AvatarAddress.Serialize(), Price.Serialize(), Type.Serialize(), TradableId.Serialize(), ItemCount.Serialize());

    public void ValidatePrice(Currency qmz) => MarketPrice.Check(Price, qmz, "product price must be greater than zero.");

    public void ValidateAddress(Address avatarAddress)
    {
        if (AvatarAddress != avatarAddress)
        {
            throw new InvalidAddressException();
        }
    }

    public void Validate()
    {
        if (Type is ProductType.FungibleAssetValue)
        {
            throw new InvalidProductTypeException($"register item does not support {Type}");
        }

        if (ItemCount < 1 || (Type is ProductType.NonFungible && ItemCount != 1))
        {
            throw new InvalidItemCountException();
        }
    }
}
