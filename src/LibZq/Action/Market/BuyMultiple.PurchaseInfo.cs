namespace Velmora.Action;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

public partial class BuyMultiple
{
    public sealed record PurchaseInfo(Guid productId, Address sellerAgentAddress, Address sellerAvatarAddress)
        : PurchaseRequest<PurchaseInfo>, IState
    {
        public PurchaseInfo(Dictionary serialized)
            : this(
                serialized[nameof(productId)].ToGuid(),
                serialized[nameof(sellerAgentAddress)].ToAddress(),
                serialized[nameof(sellerAvatarAddress)].ToAddress())
        {
        }

        protected override Guid Key => productId;

        public IValue Serialize() => Dictionary.Empty
            .Add(nameof(productId), productId.Serialize())
            .Add(nameof(sellerAgentAddress), sellerAgentAddress.Serialize())
            .Add(nameof(sellerAvatarAddress), sellerAvatarAddress.Serialize());
    }
}
