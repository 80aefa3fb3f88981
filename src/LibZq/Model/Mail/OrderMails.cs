/*
 * Groups the mails that point to a shop order by its id alone. OrderMail stores and reads that id
 * and sets the category; the four concrete classes add no data and differ only in their class.
 * That class decides two things: the type id in the stored form, and the IMail overload that a
 * reader gets.
 */
namespace Velmora.Model.Mail;

using LibZq;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>About an order of the shop.</summary>
public abstract class OrderMail : Mail
{
    /// <summary>
    /// Only the id is kept, so a reader that wants the price or the item must look up the order
    /// itself.
    /// </summary>
    public readonly Guid OrderId;

    protected OrderMail(long blockIndex, Guid id, long requiredBlockIndex, Guid orderId) : base(blockIndex, id, requiredBlockIndex) =>
        OrderId = orderId;

    /// <summary>
    /// The same key constant serves here and in Fields, which keeps reading and writing in step.
    /// </summary>
    protected OrderMail(Dictionary serialized) : base(serialized) => OrderId = serialized[SerializeKeys.OrderIdKey].ToGuid();

    public override MailType MailType => MailType.Auction;

    protected override Dictionary Fields() => base.Fields().Add(SerializeKeys.OrderIdKey, OrderId.Serialize());
}

public class OrderExpirationMail : OrderMail
{
    public OrderExpirationMail(long blockIndex, Guid id, long requiredBlockIndex, Guid orderId)
        : base(blockIndex, id, requiredBlockIndex, orderId)
    {
    }

    public OrderExpirationMail(Dictionary serialized) : base(serialized)
    {
    }

    /// <summary>
    /// This cannot move up to OrderMail: there, "this" would have the type OrderMail, for which
    /// IMail has no overload. The same holds for the other classes here.
    /// </summary>
    public override void Read(IMail mail) => mail.Read(this);
}

public class CancelOrderMail : OrderMail
{
    public CancelOrderMail(long blockIndex, Guid id, long requiredBlockIndex, Guid orderId)
        : base(blockIndex, id, requiredBlockIndex, orderId)
    {
    }

    public CancelOrderMail(Dictionary serialized) : base(serialized)
    {
    }

    public override void Read(IMail mail) => mail.Read(this);
}

public class OrderBuyerMail : OrderMail
{
    public OrderBuyerMail(long blockIndex, Guid id, long requiredBlockIndex, Guid orderId)
        : base(blockIndex, id, requiredBlockIndex, orderId)
    {
    }

    public OrderBuyerMail(Dictionary serialized) : base(serialized)
    {
    }

    public override void Read(IMail mail) => mail.Read(this);
}

public class OrderSellerMail : OrderMail
{
    public OrderSellerMail(long blockIndex, Guid id, long requiredBlockIndex, Guid orderId)
        : base(blockIndex, id, requiredBlockIndex, orderId)
    {
    }

    public OrderSellerMail(Dictionary serialized) : base(serialized)
    {
    }

    public override void Read(IMail mail) => mail.Read(this);
}
