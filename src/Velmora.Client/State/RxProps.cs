namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Model.State;

/// <summary>What follows the chosen hero and the chain's height: the arena, events and the tower.</summary>
public static partial class RxProps
{
    /// <summary>Chooses the hero of the slot, and reads all that belongs to him.</summary>
    public static async Task SelectAvatarAsync(int avatarIndexToSelect, HashDigest<SHA256> stateRootHash, bool forceNewSelection = false) =>
        await SelectAvatarAsync(avatarIndexToSelect, stateRootHash, States.Instance.AvatarStates[avatarIndexToSelect], forceNewSelection);

    public static async Task SelectAvatarAsync(
        int avatarIndexToSelect, HashDigest<SHA256> stateRootHash, AvatarState avatarState, bool forceNewSelection = false)
    {
        await States.Instance.SelectAvatarAsync(avatarIndexToSelect, stateRootHash, avatarState, forceNewSelection);
        await States.Instance.InitAvatarBalancesAsync(stateRootHash);
    }
}
