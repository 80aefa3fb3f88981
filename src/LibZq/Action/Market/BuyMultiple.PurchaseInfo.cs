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
                serialized[nameof(ProductId)].ToGuid(),
                serialized[nameof(SellerAgentAddress)].ToAddress(),
                serialized[nameof(SellerAvatarAddress)].ToAddress())
        {
        }

        protected override Guid Key => ProductId;

        public IValue Serialize() => Dictionary.Empty
            .Add(nameof(ProductId), ProductId.Serialize())
            .Add(nameof(SellerAgentAddress), SellerAgentAddress.Serialize())
            .Add(nameof(SellerAvatarAddress), SellerAvatarAddress.Serialize());
    }
}
