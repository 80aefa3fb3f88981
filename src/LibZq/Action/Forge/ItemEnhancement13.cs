/*
 * Keeps two older enhancement actions running on the shared experience logic, with equipment as
 * their material. The abstract class checks the avatar's action points, reads and writes a single
 * slot at its own address, and limits the number of materials. Its subclasses differ in the list
 * they offer through Chosen, which decides how repeated ids count.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>The versions before hammers. They kept the record of each slot by itself.</summary>
public abstract class EarlierExperienceEnhancement : ExperienceEnhancement
{
    protected override AvatarState ReadAvatar(IWorldState world, Address signer, string addressesHex)
    {
        world.RequireAgent(signer, addressesHex);
        var avatar = world.RequireAvatar(signer, AvatarAddress, addressesHex);
        CheckActionPoint(avatar, $"{addressesHex} ");
        return avatar;
    }

    protected override (CombinationSlotState Slot, Func<IWorld, IWorld> Save) TakeSlot(
        IWorldState world, AvatarState avatar, long blockIndex, string addressesHex)
    {
        var slot = FreeLegacySlot(world, avatar, blockIndex, $"{addressesHex} ");
        // The slot is serialized when the function runs, not when it is created, and only this
        // slot's address is written.
        return (slot, world => world.SetLegacyState(CombinationSlotState.DeriveAddress(AvatarAddress, SlotIndex), slot.Serialize()));
    }

    /// <summary>
    /// An empty list is refused as well as one over the limit.
    /// </summary>
    protected override List<Guid> CountMaterials(Equipment equipment) =>
        Chosen is { Count: >= 1 and <= MaterialCountLimit } ids ? ids : throw new InvalidItemCountException();

    protected abstract List<Guid> Chosen { get; }
}

[ActionType("item_enhancement13")]
[ActionObsolete(8324909)]
public partial class ItemEnhancement13 : EarlierExperienceEnhancement
{
    /// <summary>
    /// Naming A, A and B gives two materials.
    /// </summary>
    protected override List<Guid> Chosen => [.. MaterialIds.Distinct()];
}

/// <summary>Counts a material as often as it is named.</summary>
[ActionType("item_enhancement12")]
[ActionObsolete(7718878)]
public partial class ItemEnhancement12 : EarlierExperienceEnhancement
{
    /// <summary>
    /// Naming A, A and B gives three, so repeats use up the limit.
    /// </summary>
    protected override List<Guid> Chosen => [.. MaterialIds];

    /// <summary>
    /// Reports success with an explicit crystal amount of zero.
    /// </summary>
    protected override ItemEnhancementResult CreateResult(Equipment preItem) => new ResultModel
    {
        EnhancementResult = EnhancementResult.Success,
        PreItemUsable = preItem,
        CRYSTAL = Currencies.Crystal * 0,
    };
}
