namespace Velmora.State;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Dispatch;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.State.Modifiers;

/// <summary>
/// Makes and takes back what the player sees before the chain has confirmed it. A change is shown at once; one that was taken back is seen
/// until the hero's record is read again. Changes for a hero who is not chosen do nothing.
/// </summary>
public static class LocalLayerModifier
{
    /// <summary>Reads the balance anew: money is never changed before the chain has confirmed it.</summary>
    public static async Task ReadAgentGoldAsync(Address agentAddress, FungibleAssetValue gold)
    {
        if (gold.Sign != 0)
        {
            var agent = Game.Instance.Agent;
            States.Instance.SetGoldBalanceState(
                new(agentAddress, await agent.GetBalanceAsync(agent.BlockTipStateRootHash, agentAddress, gold.Currency)));
        }
    }

    /// <inheritdoc cref="ReadAgentGoldAsync"/>
    public static async Task ReadAgentCrystalAsync(Address agentAddress, BigInteger crystal)
    {
        if (!crystal.IsZero)
        {
            var agent = Game.Instance.Agent;
            States.Instance.SetCrystalBalance(
                await agent.GetBalanceAsync(agent.BlockTipStateRootHash, agentAddress, Currencies.Crystal));
        }
    }

    public static void AddNewMail(Address avatarAddress, Guid mailId)
    {
        QmDebug.Log($"[AddNewMail] AddNewMail mailid : {mailId}");
        Make(avatarAddress, new NewMailMark(mailId));
    }

    /// <summary>Marks a letter with a thing as new, and tells from which block on the thing can be taken.</summary>
    public static void AddNewResultAttachmentMail(Address avatarAddress, Guid mailId, long blockIndex)
    {
        Make(avatarAddress, new ResultMailMark(mailId, blockIndex));
        AddNewMail(avatarAddress, mailId);
    }

    public static void RemoveNewMail(Address avatarAddress, Guid mailId)
    {
        QmDebug.Log($"[MailRead] RemoveNewMail mailid : {mailId}");
        TakeBack(avatarAddress, new NewMailMark(mailId));
    }

    public static void AddReceivableQuest(Address avatarAddress, int id) => Make(avatarAddress, new ReceivableQuestMark(id));

    /// <param name="avatarAddress">The hero.</param>
    /// <param name="id">The quest.</param>
    /// <param name="resetState">Reads the hero's record again.</param>
    public static void RemoveReceivableQuest(Address avatarAddress, int id, bool resetState = true)
    {
        TakeBack(avatarAddress, new ReceivableQuestMark(id));
        if (resetState && States.Instance.CurrentAvatarState?.Address == avatarAddress)
        {
            States.Instance.AddOrReplaceAvatarStateAsync(avatarAddress, States.Instance.CurrentAvatarKey).Beside("The hero after a quest");
        }
    }

    /// <summary>Opens a world, if the hero has cleared what it asks for.</summary>
    public static void AddWorld(Address avatarAddress, int worldId) => Make(avatarAddress, new WorldAdder(worldId));

    public static void SetItemEquip(Address avatarAddress, ItemBase item, bool equip, bool resetState = true)
    {
        if (item is INonFungibleItem { NonFungibleId: var id })
        {
            SetItemEquip(avatarAddress, id, equip, resetState);
        }
    }

    /// <param name="avatarAddress">The hero.</param>
    /// <param name="nonFungibleId">The thing.</param>
    /// <param name="equip">Whether he wears it.</param>
    /// <param name="resetState">Tells the screens at once.</param>
    public static void SetItemEquip(Address avatarAddress, Guid nonFungibleId, bool equip, bool resetState = true) =>
        Make(avatarAddress, new EquipMark(nonFungibleId, equip), resetState);

    /// <summary>Marks a quest's reward as taken, also where the hero's record is newer than the one on the screen.</summary>
    public static void ReceiveQuest(int id)
    {
        var hero = States.Instance.CurrentAvatarState!;
        RemoveReceivableQuest(hero.Address, id, resetState: false);
        foreach (var quest in hero.QuestList.Where(quest => quest.Id == id))
        {
            quest.IsReceivable = false;
        }
    }

    internal static void Make(Address avatarAddress, AvatarStateModifier modifier, bool isTold = true)
    {
        if (States.Instance.CurrentAvatarState is { } avatar && avatar.Address == avatarAddress)
        {
            LocalLayer.Instance.Add(modifier);
            modifier.Modify(avatar);
            if (isTold)
            {
                modifier.Publish(avatar);
            }
        }
    }

    internal static void TakeBack(Address avatarAddress, AvatarStateModifier modifier)
    {
        if (States.Instance.CurrentAvatarState?.Address == avatarAddress)
        {
            LocalLayer.Instance.Remove(modifier);
        }
    }
}
