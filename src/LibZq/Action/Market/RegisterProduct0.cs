namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// The first registration: for those who have come far enough, without restrictions, and paid from the character's own record.
/// </summary>
[ActionType("register_product")]
[ActionObsolete(8324909)]
public class RegisterProduct0 : RegistrationAction
{
    public static IWorld Register(
        IActionContext context, IRegisterInfo info, AvatarState avatarState, ProductsState productsState, IWorld states, IRandom random) =>
        states.Open(context, info.ToProduct(context, avatarState, random), productsState);

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        Check(context);
        var world = context.PreviousState;
        var avatar = GetSeller(context, "failed to load avatar state.");
        avatar.RequireShopStage(AvatarAddress.ToHex());
        PayOwnActionPoint(context, avatar);
        var products = GetProducts(ref world);
        var random = context.GetRandom();
        foreach (var info in InOrder)
        {
            world = Register(context, info, avatar, products, world, random);
        }

        return world
            .SetAvatarState(AvatarAddress, avatar)
            .SetLegacyState(ProductsState.DeriveAddress(AvatarAddress), products.Serialize());
    }

    private void PayOwnActionPoint(IActionContext context, AvatarState avatar)
    {
        if (avatar.ActionPoint < CostAp)
        {
            if (!ChargeAp)
            {
                throw new NotEnoughActionPointException(string.Empty);
            }

            var world = context.PreviousState;
            var stone = world.GetSheet<MaterialItemSheet>().ApStone;
            if (!avatar.Inventory.RemoveFungibleItem(stone.ItemId, context.BlockIndex))
            {
                throw new NotEnoughMaterialException("not enough ap stone.");
            }

            avatar.ActionPoint = world.GetGameConfigState()!.ActionPointMax;
        }

        avatar.ActionPoint -= CostAp;
    }
}
