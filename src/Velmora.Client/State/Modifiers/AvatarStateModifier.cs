namespace Velmora.State.Modifiers;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>
/// A change that the player has made and the chain has not confirmed yet. It is applied to every record of the hero that comes from the
/// chain, and taken back by an equal value.
/// </summary>
internal abstract record AvatarStateModifier
{
    public abstract void Modify(AvatarState avatar);

    /// <summary>Tells the screens what has changed.</summary>
    public abstract void Publish(AvatarState avatar);
}

internal abstract record InventoryModifier : AvatarStateModifier
{
    public sealed override void Modify(AvatarState avatar) => Modify(avatar.Inventory);

    public sealed override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateInventory(avatar.Inventory);

    protected abstract void Modify(Inventory inventory);
}

internal sealed record FungibleItemRemover(HashDigest<SHA256> FungibleId, int Count) : InventoryModifier
{
    protected override void Modify(Inventory inventory) => inventory.RemoveFungibleItem(FungibleId, Game.Instance.Agent.BlockIndex, Count);
}

/// <summary>Removes things from the piles that may be sold by now.</summary>
internal sealed record TradableItemRemover(Guid TradableId, int Count) : InventoryModifier
{
    protected override void Modify(Inventory inventory)
    {
        if (inventory.TryGetTradableItems(TradableId, Game.Instance.Agent.BlockIndex, Count, out var piles))
        {
            var left = Count;
            foreach (var pile in piles.TakeWhile(_ => left > 0))
            {
                var taken = Math.Min(left, pile.Count);
                left -= taken;
                inventory.RemoveTradableItem(TradableId, ((ITradableItem)pile.ItemBase).RequiredBlockIndex, taken);
            }
        }
    }
}

internal sealed record NonFungibleItemRemover(Guid ItemId) : InventoryModifier
{
    protected override void Modify(Inventory inventory) => inventory.RemoveNonFungibleItem(ItemId);
}

/// <summary>A mark that the chain does not keep.</summary>
internal sealed record NewMailMark(Guid MailId) : AvatarStateModifier
{
    public override void Modify(AvatarState avatar)
    {
        foreach (var mail in avatar.MailBox.Where(mail => mail.Id == MailId))
        {
            mail.New = true;
        }
    }

    public override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateMailBox(avatar.MailBox);
}

/// <inheritdoc cref="NewMailMark"/>
internal sealed record ReceivableQuestMark(int QuestId) : AvatarStateModifier
{
    public override void Modify(AvatarState avatar)
    {
        foreach (var quest in avatar.QuestList.Where(quest => quest.Id == QuestId))
        {
            quest.IsReceivable = true;
        }
    }

    public override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateQuestList(avatar.QuestList);
}
