namespace Velmora.Action;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

public partial class BuyMultiple
{
    public sealed record PurchaseInfo(Guid ProductId, Address SellerAgentAddress, Address SellerAvatarAddress)
        : PurchaseRequest<PurchaseInfo>, IState
    {
        public PurchaseInfo(Dictionary serialized)
            : this(
                serialized["productId"].ToGuid(),
                serialized["sellerAgentAddress"].ToAddress(),
                serialized["sellerAvatarAddress"].ToAddress())
        {
        }

        protected override Guid Key => ProductId;

        public IValue Serialize() => Dictionary.Empty
            .Add("productId", ProductId.Serialize())
            .Add("sellerAgentAddress", SellerAgentAddress.Serialize())
            .Add("sellerAvatarAddress", SellerAvatarAddress.Serialize());
    }
}
