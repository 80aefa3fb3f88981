namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

// What became of each request. Mails hold them, too, and read them back without the last two fields.

public partial class Buy7
{
    public class PurchaseResult : BuyerResult
    {
        public int ErrorCode;
        public Guid ProductId;

        public PurchaseResult(Guid shopProductId) => ProductId = shopProductId;

        public PurchaseResult(Dictionary serialized) : base(serialized) =>
            (ErrorCode, ProductId) = (serialized["ec"].ToInteger(), serialized["pi"].ToGuid());

        internal void Fill(ShopItem listing)
        {
            ShopItem = listing;
            ItemUsable = listing.ItemUsable;
            Costume = listing.Costume;
            TradableFungibleItem = listing.TradableFungibleItem;
            TradableFungibleItemCount = listing.TradableFungibleItemCount;
        }

        protected override Dictionary Fields() => base.Fields().Add("ec", ErrorCode.Serialize()).Add("pi", ProductId.Serialize());
    }

    public class BuyerMultipleResult(Dictionary? stored = null) : IState
    {
        public List<PurchaseResult> PurchaseResults = stored?["prs"].ToList(StateExtensions.ToPurchaseResult) ?? [];

        public IValue Serialize() => Dictionary.Empty.Add("prs", new List(PurchaseResults.Select(result => result.Serialize())));
    }

    public class SellerMultipleResult(Dictionary? stored = null) : IState
    {
        public List<SellerResult> SellerResults = stored?["srs"].ToList(StateExtensions.ToSellerResult) ?? [];

        public IValue Serialize() => Dictionary.Empty.Add("srs", new List(SellerResults.Select(result => result.Serialize())));
    }
}

public partial class BuyMultiple
{
    public class PurchaseResult : Buy7.BuyerResult
    {
        public int ErrorCode;
        public Guid ProductId;

        public PurchaseResult(Guid shopProductId) => ProductId = shopProductId;

        public PurchaseResult(Dictionary serialized) : base(serialized) =>
            (ErrorCode, ProductId) = (serialized["errorCode"].ToInteger(), serialized["productId"].ToGuid());

        protected override Dictionary Fields() =>
            base.Fields().Add("errorCode", ErrorCode.Serialize()).Add("productId", ProductId.Serialize());
    }

    public class BuyerResult(Dictionary? stored = null) : IState
    {
        public List<PurchaseResult> PurchaseResults = stored?["purchaseResults"].ToList(StateExtensions.ToPurchaseResultLegacy) ?? [];

        public IValue Serialize() =>
            Dictionary.Empty.Add("purchaseResults", new List(PurchaseResults.Select(result => result.Serialize())));
    }

    public class SellerResult(Dictionary? stored = null) : IState
    {
        public List<Buy7.SellerResult> SellerResults = stored?["sellerResults"].ToList(StateExtensions.ToSellerResult) ?? [];

        public IValue Serialize() =>
            Dictionary.Empty.Add("sellerResults", new List(SellerResults.Select(result => result.Serialize())));
    }
}
