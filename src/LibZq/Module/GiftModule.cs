/*
 * Keeps the claimed gift ids of an avatar as one list; saving replaces it whole, so adding an id
 * means reading, extending and writing back.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;

public static class GiftModule
{
    public static List<int> GetClaimedGifts(this IWorldState worldState, Address avatarAddress) =>
        worldState.GetState(Addresses.ClaimedGiftIds, avatarAddress) is List ids ? [.. ids.Select(id => (int)(Integer)id)] : [];

    public static IWorld SetClaimedGifts(this IWorld world, Address avatarAddress, IEnumerable<int> claimedGiftIds) =>
        world.SetState(Addresses.ClaimedGiftIds, avatarAddress, new List(claimedGiftIds));
}
