namespace Velmora.Action;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>What a trade in the older shop told both sides by mail.</summary>
public abstract class ShopItemResult(Dictionary? stored) : AttachmentActionResult(stored)
{
    public ShopItem? ShopItem = stored is null ? null : new((Dictionary)stored["shopItem"]);

    /// <summary>Also the id of the mail that tells of the result.</summary>
    public Guid Id = stored?["id"].ToGuid() ?? default;

    protected override Dictionary Fields() => base.Fields().Add("shopItem", ShopItem!.Serialize()).Add("id", Id.Serialize());
}

public partial class Buy7
{
    public class BuyerResult(Dictionary? stored = null) : ShopItemResult(stored)
    {
        public override string TypeId => "buy.buyerResult";
    }

    public class SellerResult(Dictionary? stored = null) : ShopItemResult(stored)
    {
        public FungibleAssetValue Gold = stored?["gold"].ToFungibleAssetValue() ?? default;

        public override string TypeId => "buy.sellerResult";

        protected override Dictionary Fields() => base.Fields().Add("gold", Gold.Serialize());
    }
}

public partial class SellCancellation
{
    public class Result(Dictionary? stored = null) : ShopItemResult(stored)
    {
        public override string TypeId => "sellCancellation.result";
    }
}
