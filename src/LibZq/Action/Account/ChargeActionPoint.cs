/*
 * Trades one action point stone from an avatar's inventory for a full set of action points. Run
 * loads the signer's avatar, finds the stone in the material table, takes it out of the inventory
 * and then looks at the points. The world is immutable and returned at the end, so a throw on the
 * way leaves the stored inventory as it was.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Uses up a stone to refill the action points of a character.</summary>
[ActionType("charge_action_point3")]
public class ChargeActionPoint : PlayerAction, IChargeActionPointV1
{
    public Address AvatarAddress;

    Address IChargeActionPointV1.AvatarAddress => AvatarAddress;

    protected override Address Mover => AvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("avatarAddress", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        AvatarAddress = plainValue["avatarAddress"].ToAddress();

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        // First throws when the table holds no stone of this subtype.
        var stone = world.GetSheet<MaterialItemSheet>().Values.First(row => row.ItemSubType is ItemSubType.ApStone);
        if (!avatar.Inventory.RemoveFungibleItem(stone.ItemId, context.BlockIndex))
        {
            throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({stone.Id})");
        }

        // The stone is already gone from the loaded avatar here, but that copy is dropped with the
        // throw. At 120 points the action fails; at 119 it succeeds and stores 120. An avatar with
        // no stored points gets the refill too.
        return world.TryGetActionPoint(AvatarAddress, out var actionPoint) && actionPoint == DailyReward.ActionPointMax
            ? throw new ActionPointExceededException()
            : world
                .SetAvatarState(AvatarAddress, avatar, setAvatar: false, setWorldInformation: false, setQuestList: false)
                .SetActionPoint(AvatarAddress, DailyReward.ActionPointMax);
    }
}
