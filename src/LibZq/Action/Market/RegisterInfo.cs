namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

public class RegisterInfo(List? stored = null) : RegistrationRequest(stored)
{
    public Guid TradableId { get; set; } = stored?[3].ToGuid() ?? default;

    public int ItemCount { get; set; } = stored?[4].ToInteger() ?? default;

    protected override string PriceMessage => "product price must be greater than zero.";

    public override IValue Serialize() => ((List)base.Serialize()).Add(TradableId.Serialize()).Add(ItemCount.Serialize());

    public override void Validate()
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
