/*
 * Groups the mails about a market product. ProductMail keeps the product's id and, if there is
 * one, the whole product; the three concrete classes add no data and serve to choose the type id
 * and the IMail overload. Reading hands the stored product to ProductFactory, which picks its
 * class, so a product of either class survives the round trip.
 */
namespace Velmora.Model.Mail;

using Tagvex.Types;
using Velmora.Model.Market;
using Velmora.Model.State;

/// <summary>About a product of the market; the first of these mails did not carry the product itself.</summary>
public abstract class ProductMail : Mail
{
    /// <summary>
    /// Both the reading constructor and Fields use this key, and its absence is what stands for "no
    /// product".
    /// </summary>
    public const string ProductKey = "p";

    public readonly Guid ProductId;
    /// <summary>
    /// Null when the mail was made without a product or its form has none, so readers must check
    /// it; ProductId is set from the form in either case.
    /// </summary>
    public readonly Product? Product;

    protected ProductMail(long blockIndex, Guid id, long requiredBlockIndex, Guid productId, Product? product)
        : base(blockIndex, id, requiredBlockIndex) => (ProductId, Product) = (productId, product);

    protected ProductMail(Dictionary serialized) : base(serialized)
    {
        ProductId = serialized["pi"].ToGuid();
        // The factory looks at the type in position 1 of the list: FungibleAssetValue gives a
        // FavProduct, and the other types give an ItemProduct.
        Product = serialized.TryGetValue(ProductKey, out var product) ? ProductFactory.DeserializeProduct((List)product) : null;
    }

    public override MailType MailType => MailType.Auction;

    protected override Dictionary Fields()
    {
        var fields = base.Fields().Add("pi", ProductId.Serialize());
        // A null product leaves the key out rather than storing a null, so a form read without "p"
        // is written again without it.
        return Product is null ? fields : fields.Add(ProductKey, Product.Serialize());
    }
}

public class ProductBuyerMail : ProductMail
{
    public ProductBuyerMail(long blockIndex, Guid id, long requiredBlockIndex, Guid productId, Product? product)
        : base(blockIndex, id, requiredBlockIndex, productId, product)
    {
    }

    public ProductBuyerMail(Dictionary serialized) : base(serialized)
    {
    }

    public override void Read(IMail mail) => mail.Read(this);
}

public class ProductSellerMail : ProductMail
{
    public ProductSellerMail(long blockIndex, Guid id, long requiredBlockIndex, Guid productId, Product? product)
        : base(blockIndex, id, requiredBlockIndex, productId, product)
    {
    }

    public ProductSellerMail(Dictionary serialized) : base(serialized)
    {
    }

    public override void Read(IMail mail) => mail.Read(this);
}

public class ProductCancelMail : ProductMail
{
    public ProductCancelMail(long blockIndex, Guid id, long requiredBlockIndex, Guid productId, Product? product)
        : base(blockIndex, id, requiredBlockIndex, productId, product)
    {
    }

    public ProductCancelMail(Dictionary serialized) : base(serialized)
    {
    }

    public override void Read(IMail mail) => mail.Read(this);
}
