namespace Velmora.Action;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>What a trade in the older shop told both sides by mail.</summary>
public abstract class ShopItemResult : AttachmentActionResult
{
    public ShopItem? shopItem;

    /// <summary>The id of the mail, too.</summary>
    public Guid id;

    protected ShopItemResult()
    {
    }

    protected ShopItemResult(Dictionary serialized) : base(serialized)
    {
        shopItem = new ShopItem((Dictionary)serialized["shopItem"]);
        id = serialized["id"].ToGuid();
    }

    protected override Dictionary Fields() => base.Fields().Add("shopItem", shopItem!.Serialize()).Add("id", id.Serialize());
}

public partial class Buy7
{
    public class BuyerResult : ShopItemResult
    {
        public BuyerResult()
        {
        }

        public BuyerResult(Dictionary serialized) : base(serialized)
        {
        }

        protected override string TypeId => "buy.buyerResult";
    }

    public class SellerResult : ShopItemResult
    {
        public FungibleAssetValue gold;

        public SellerResult()
        {
        }

        public SellerResult(Dictionary serialized) : base(serialized) => gold = serialized["gold"].ToFungibleAssetValue();

        protected override string TypeId => "buy.sellerResult";

        protected override Dictionary Fields() => base.Fields().Add("gold", gold.Serialize());
    }
}

public partial class SellCancellation
{
    public class Result : ShopItemResult
    {
        public Result()
        {
        }

        public Result(Dictionary serialized) : base(serialized)
        {
        }

        protected override string TypeId => "sellCancellation.result";
    }
}
