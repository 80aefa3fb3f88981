namespace Velmora.State.Modifiers;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>
/// Something that the player has done and the chain has not confirmed yet. It is laid over every record of his hero that comes from the chain,
/// and taken back as the same value.
/// </summary>
internal abstract record AvatarStateModifier
{
    public abstract void Modify(AvatarState avatar);

    /// <summary>Tells the screens what has changed.</summary>
    public abstract void Publish(AvatarState avatar);
}

internal abstract record InventoryModifier : AvatarStateModifier
{
    public sealed override void Modify(AvatarState avatar) => Modify(avatar.inventory);

    public sealed override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateInventory(avatar.inventory);

    protected abstract void Modify(Inventory inventory);
}

internal sealed record FungibleItemRemover(HashDigest<SHA256> FungibleId, int Count) : InventoryModifier
{
    protected override void Modify(Inventory inventory) => inventory.RemoveFungibleItem(FungibleId, Game.instance.Agent.BlockIndex, Count);
}

internal sealed record TradableItemRemover(Guid TradableId, long RequiredBlockIndex, int Count) : InventoryModifier
{
    protected override void Modify(Inventory inventory) => inventory.RemoveTradableItem(TradableId, RequiredBlockIndex, Count);
}

internal sealed record NonFungibleItemRemover(Guid ItemId) : InventoryModifier
{
    protected override void Modify(Inventory inventory) => inventory.RemoveNonFungibleItem(ItemId);
}

internal sealed record ItemEquippedModifier(Guid ItemId, bool IsEquipped) : InventoryModifier
{
    protected override void Modify(Inventory inventory)
    {
        if (inventory.Items.Select(entry => entry.item).OfType<INonFungibleItem>().FirstOrDefault(item => item.NonFungibleId == ItemId) is IEquippableItem item)
        {
            (IsEquipped ? (System.Action)item.Equip : item.Unequip)();
        }
    }
}

/// <summary>A mark that the chain does not keep.</summary>
internal sealed record NewMailMark(Guid MailId) : AvatarStateModifier
{
    public override void Modify(AvatarState avatar)
    {
        foreach (var mail in avatar.mailBox.Where(mail => mail.id == MailId))
        {
            mail.New = true;
        }
    }

    public override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateMailBox(avatar.mailBox);
}

/// <inheritdoc cref="NewMailMark"/>
internal sealed record ReceivableQuestMark(int QuestId) : AvatarStateModifier
{
    public override void Modify(AvatarState avatar)
    {
        foreach (var quest in avatar.questList.Where(quest => quest.Id == QuestId))
        {
            quest.isReceivable = true;
        }
    }

    public override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateQuestList(avatar.questList);
}
