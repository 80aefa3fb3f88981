namespace LibZq.Model.Order;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The rules of the time before locks, when an order found its item again by the item's own id and block.</summary>
public abstract partial class Order
{
    public abstract ITradableItem Sell2(AvatarState avatarState);

    public abstract ITradableItem Sell3(AvatarState avatarState);

    public ITradableItem Sell4(AvatarState avatarState) => Sell3(avatarState);

    public OrderDigest Digest2(AvatarState avatarState, CostumeStatSheet costumeStatSheet) =>
        DigestOf(Found(avatarState), costumeStatSheet);

    public abstract OrderReceipt Transfer2(AvatarState seller, AvatarState buyer, long blockIndex);

    public OrderReceipt Transfer3(AvatarState seller, AvatarState buyer, long blockIndex) => Transfer(seller, buyer, blockIndex);

    public int ValidateTransfer2(AvatarState avatarState, Guid tradableId, FungibleAssetValue price, long blockIndex) =>
        FaultOf(avatarState, tradableId, price, blockIndex) is var fault and not 0 ? fault
        : Candidates(avatarState) is not { } items ? Buy.ErrorCodeItemDoesNotExist
        : items.Any(item => item.ItemSubType != ItemSubType) ? Buy.ErrorCodeInvalidItemType
        : 0;

    public void ValidateCancelOrder2(AvatarState avatarState, Guid tradableId)
    {
        CheckRequest(avatarState, tradableId);
        foreach (var item in Candidates(avatarState) ?? throw NotInBag())
        {
            CheckSubType(item);
        }
    }

    public abstract ITradableItem Cancel2(AvatarState avatarState, long blockIndex);

    /// <summary>The item by its own id.</summary>
    protected abstract ItemBase Found(AvatarState avatarState, string whose = "avatar");

    /// <summary>The items from which the order can be served; none when they are too few.</summary>
    protected abstract IEnumerable<IItem>? Candidates(AvatarState avatarState);
}
