namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

// What became of each request. Mails hold them, too, and read them back without the last two fields.

public partial class Buy7
{
    public class PurchaseResult : BuyerResult
    {
        public int errorCode;
        public Guid productId;

        public PurchaseResult(Guid shopProductId) => productId = shopProductId;

        public PurchaseResult(Dictionary serialized) : base(serialized) =>
            (errorCode, productId) = (serialized["ec"].ToInteger(), serialized["pi"].ToGuid());

        internal void Fill(ShopItem listing)
        {
            shopItem = listing;
            itemUsable = listing.ItemUsable;
            costume = listing.Costume;
            tradableFungibleItem = listing.TradableFungibleItem;
            tradableFungibleItemCount = listing.TradableFungibleItemCount;
        }

        protected override Dictionary Fields() => base.Fields().Add("ec", errorCode.Serialize()).Add("pi", productId.Serialize());
    }

    public class BuyerMultipleResult(Dictionary? stored = null) : IState
    {
        public List<PurchaseResult> purchaseResults = stored?["prs"].ToList(StateExtensions.ToPurchaseResult) ?? [];

        public IValue Serialize() => Dictionary.Empty.Add("prs", new List(purchaseResults.Select(result => result.Serialize())));
    }

    public class SellerMultipleResult(Dictionary? stored = null) : IState
    {
        public List<SellerResult> sellerResults = stored?["srs"].ToList(StateExtensions.ToSellerResult) ?? [];

        public IValue Serialize() => Dictionary.Empty.Add("srs", new List(sellerResults.Select(result => result.Serialize())));
    }
}

public partial class BuyMultiple
{
    public class PurchaseResult : Buy7.BuyerResult
    {
        public int errorCode;
        public Guid productId;

        public PurchaseResult(Guid shopProductId) => productId = shopProductId;

        public PurchaseResult(Dictionary serialized) : base(serialized) =>
            (errorCode, productId) = (serialized[nameof(errorCode)].ToInteger(), serialized[nameof(productId)].ToGuid());

        protected override Dictionary Fields() =>
            base.Fields().Add(nameof(errorCode), errorCode.Serialize()).Add(nameof(productId), productId.Serialize());
    }

    public class BuyerResult(Dictionary? stored = null) : IState
    {
        public List<PurchaseResult> purchaseResults = stored?[nameof(purchaseResults)].ToList(StateExtensions.ToPurchaseResultLegacy) ?? [];

        public IValue Serialize() =>
            Dictionary.Empty.Add(nameof(purchaseResults), new List(purchaseResults.Select(result => result.Serialize())));
    }

    public class SellerResult(Dictionary? stored = null) : IState
    {
        public List<Buy7.SellerResult> sellerResults = stored?[nameof(sellerResults)].ToList(StateExtensions.ToSellerResult) ?? [];

        public IValue Serialize() =>
            Dictionary.Empty.Add(nameof(sellerResults), new List(sellerResults.Select(result => result.Serialize())));
    }
}
