namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.State.Modifiers;
using Velmora.State.Subjects;

/// <summary>What the player is shown before the chain has confirmed it, and how that is taken back.</summary>
public sealed record LocalChange(System.Action Make, System.Action TakeBack)
{
    /// <summary>Hides things that lie in piles.</summary>
    public static LocalChange Items(Address avatar, HashDigest<SHA256> fungibleId, int count) =>
        Of(avatar, new FungibleItemRemover(fungibleId, count));

    /// <summary>Hides things that are offered to others.</summary>
    public static LocalChange TradableItems(Address avatar, Guid tradableId, int count) =>
        Of(avatar, new TradableItemRemover(tradableId, count));

    /// <summary>Hides runes and soul stones that are offered to others.</summary>
    public static LocalChange Balance(Address avatar, FungibleAssetValue amount) => new(
        () =>
        {
            States.Instance.Spend(avatar, amount);
            ReactiveAvatarState.UpdateInventory(States.Instance.CurrentAvatarState?.Inventory); // the bag shows balances, too
        },
        () => States.Instance.TakeBackSpent(avatar, amount));

    /// <summary>Hides a thing with an id of its own.</summary>
    public static LocalChange Item(Address avatar, Guid itemId) => Of(avatar, new NonFungibleItemRemover(itemId));

    /// <summary>A thing can be used only from this block on.</summary>
    public static LocalChange RequiredIndex(Address avatar, Guid tradableId, long blockIndex) =>
        Of(avatar, new RequiredIndexMark(tradableId, blockIndex));

    /// <summary>The work in a slot of the workshop is ready at this block.</summary>
    public static LocalChange SlotBlock(Address avatar, int index, long blockIndex) => Slot(avatar, index, slot => slot.Update(blockIndex));

    /// <summary>A slot of the workshop has a new result.</summary>
    public static LocalChange SlotResult(
        Address avatar, int index, AttachmentActionResult? result, long blockIndex, long workCompleteBlockIndex) =>
        Slot(avatar, index, slot => slot.Update(result, blockIndex, workCompleteBlockIndex));

    /// <summary>Hides stones that refill action points.</summary>
    public static LocalChange ApStones(Address avatar, int count) =>
        Items(avatar, TableSheets.Instance.MaterialItemSheet.ApStone.ItemId, count);

    /// <summary>Hides other players' offers.</summary>
    public static LocalChange Offers(IReadOnlyCollection<Guid> products) =>
        new(() => ReactiveShopState.Take(products), () => ReactiveShopState.GiveBack(products));

    /// <summary>Marks the points of a recipe as used up.</summary>
    public static LocalChange HammerPoints(int recipeId) => States.Instance.HammerPointStates.TryGetValue(recipeId, out var before)
        ? new(
            () => States.Instance.UpdateHammerPointStates(recipeId, new(before.Address, recipeId)),
            () => States.Instance.UpdateHammerPointStates(recipeId, before))
        : None;

    /// <summary>Something is under way: buttons and loading marks follow the value.</summary>
    public static LocalChange Busy<T>(ReactiveValue<T> mark, T busy, T idle) => new(() => mark.Value = busy, () => mark.Value = idle);

    /// <summary>One more is under way.</summary>
    public static LocalChange Busy(ReactiveValue<int> count) => new(() => count.Value++, () => count.Value--);

    public static LocalChange Busy<T>(ReactiveList<T> all, T one) => new(() => all.Add(one), () => all.Remove(one));

    public static LocalChange BusyPet(int petId) => new(
        () => States.Instance.PetStates.LockPetTemporarily(petId), () => States.Instance.PetStates.UnlockPet(petId));

    /// <summary>Marks that the hero's action points are being refilled, until the last of the actions that do so has ended.</summary>
    public static LocalChange Charging(Address avatar)
    {
        return new(() => Count(1), () => Count(-1));

        void Count(int more)
        {
            var marks = GameConfigStateSubject.ActionPointState;
            if (marks.GetValueOrDefault(avatar) + more is > 0 and var count)
            {
                marks[avatar] = count;
            }
            else
            {
                marks.Remove(avatar);
            }
        }
    }

    private static LocalChange None => new(() => { }, () => { });

    public LocalChange When(bool condition) => condition ? this : None;

    private static LocalChange Slot(Address avatar, int index, Action<CombinationSlotState> update)
    {
        var before = States.Instance.AllCombinationSlotState!.GetSlot(index);
        return new(
            () =>
            {
                CombinationSlotState changed = new((Dictionary)before.Serialize());
                update(changed);
                States.Instance.UpdateCombinationSlotState(avatar, index, changed);
            },
            () => States.Instance.UpdateCombinationSlotState(avatar, index, before));
    }

    private static LocalChange Of(Address avatar, AvatarStateModifier modifier) => new(
        () => LocalLayerModifier.Make(avatar, modifier), () => LocalLayerModifier.TakeBack(avatar, modifier));
}
