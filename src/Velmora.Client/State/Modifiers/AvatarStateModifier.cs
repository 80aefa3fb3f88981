namespace Velmora.State.Modifiers;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using NotificationSystem = Velmora.UI.NotificationSystem;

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

internal sealed record EquipMark(Guid ItemId, bool IsEquipped) : InventoryModifier
{
    protected override void Modify(Inventory inventory)
    {
        foreach (var item in inventory.Items.Select(entry => entry.ItemBase).OfType<IEquippableItem>()
            .Where(item => item is INonFungibleItem { NonFungibleId: var id } && id == ItemId))
        {
            if (IsEquipped)
            {
                item.Equip();
            }
            else
            {
                item.Unequip();
            }
        }
    }
}

internal sealed record RequiredIndexMark(Guid TradableId, long BlockIndex) : InventoryModifier
{
    protected override void Modify(Inventory inventory)
    {
        if (inventory.Items.Select(entry => entry.ItemBase).OfType<ITradableItem>()
            .FirstOrDefault(item => item.TradableId == TradableId) is { } item)
        {
            item.RequiredBlockIndex = BlockIndex;
        }
    }
}

internal sealed record WorldAdder(int WorldId) : AvatarStateModifier
{
    public override void Modify(AvatarState avatar)
    {
        var worlds = avatar.WorldInformation;
        var tables = TableSheets.Instance;
        if (worlds.TryGetWorld(WorldId, out _))
        {
            return;
        }

        if (!tables.WorldSheet.TryGetValue(WorldId, out var row))
        {
            NotificationSystem.Tell("ERROR_WORLD_DOES_NOT_EXIST");
            return;
        }

        if (worlds.TryAddWorld(row, out _)
            && tables.WorldUnlockSheet.Values.FirstOrDefault(unlock => unlock.WorldIdToUnlock == WorldId) is { } condition
            && worlds.IsWorldUnlocked(condition.WorldId)
            && worlds.IsStageCleared(condition.StageId))
        {
            worlds.UnlockWorld(WorldId, Game.Instance.Agent.BlockIndex, tables.WorldSheet);
        }
    }

    public override void Publish(AvatarState avatar)
    {
    }
}

internal sealed record ResultMailMark(Guid MailId, long BlockIndex) : AvatarStateModifier
{
    public override void Modify(AvatarState avatar)
    {
        foreach (var mail in avatar.MailBox.OfType<AttachmentMail>().Where(mail => mail.Id == MailId))
        {
            mail.RequiredBlockIndex = BlockIndex;
        }
    }

    public override void Publish(AvatarState avatar) => ReactiveAvatarState.UpdateMailBox(avatar.MailBox);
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
