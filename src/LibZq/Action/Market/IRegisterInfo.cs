namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.Market;
using Velmora.Model.State;

/// <summary>What a character puts on the market, and for how much.</summary>
public interface IRegisterInfo : IState
{
    Address AvatarAddress { get; set; }

    FungibleAssetValue Price { get; set; }

    ProductType Type { get; set; }

    void ValidatePrice(Currency qmz);

    void ValidateAddress(Address avatarAddress);

    void Validate();
}
