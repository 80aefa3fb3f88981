namespace Velmora.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.Market;
using Velmora.Model.State;

/// <summary>The listing that an action means, as its sender knows it.</summary>
public interface IProductInfo : IState
{
    Guid ProductId { get; set; }

    FungibleAssetValue Price { get; set; }

    Address AgentAddress { get; set; }

    Address AvatarAddress { get; set; }

    ProductType Type { get; set; }

    void ValidateType();
}
