/*
 * Sets an avatar's action points to the maximum and mints it a rune, provided enough blocks have
 * passed since the last time. Run checks ownership first, then the wait, and returns a world with
 * the rune, the new reward block and the points. The block of the last reward is the only thing
 * that holds back a repeat.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Refills the action points of a character and gives it a rune, once a day.</summary>
[ActionType("daily_reward7")]
public class DailyReward : PlayerAction, IDailyRewardV1
{
    public const string AvatarAddressKey = "a";
    /// <summary>
    /// Counted in blocks, not in hours.
    /// </summary>
    public const long DailyRewardInterval = 2550;
    public const int DailyRuneRewardAmount = 1;
    /// <summary>
    /// ChargeActionPoint and CreateAvatar refill to this same value.
    /// </summary>
    public const int ActionPointMax = 120;

    public Address AvatarAddress;

    Address IDailyRewardV1.AvatarAddress => AvatarAddress;

    protected override Address Mover => AvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields((AvatarAddressKey, AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        AvatarAddress = plainValue[AvatarAddressKey].ToAddress();

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        if (!Addresses.CheckAvatarAddrIsContainedInAgent(context.Signer, AvatarAddress))
        {
            throw new InvalidAddressException();
        }

        var world = context.PreviousState;
        world.TryGetDailyRewardReceivedBlockIndex(AvatarAddress, out var received);
        // With a last reward at block 10000 the next is due at 12550: block 12549 is refused and
        // 12550 passes.
        var next = received + DailyRewardInterval;
        // The current block is stored, not the due one, so a late claim pushes back the next and
        // missed rewards do not pile up. Points are set to 120, not added to what is left.
        return context.BlockIndex < next
            ? throw new RequiredBlockIndexException(
                $"{addressesHex}Not enough block index to receive daily rewards. Expected: Equals or greater than ({next})."
                + $" Actual: ({context.BlockIndex})")
            : world
                .MintAsset(context, AvatarAddress, RuneHelper.DailyRewardRune * DailyRuneRewardAmount)
                .SetDailyRewardReceivedBlockIndex(AvatarAddress, context.BlockIndex)
                .SetActionPoint(AvatarAddress, ActionPointMax);
    }
}
