namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Extensions;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>A seller's move on the market. It costs the same however many listings it touches.</summary>
public abstract class SellerAction : GameAction
{
    public const int CostAp = 5;
    public const int Capacity = 100;

    public Address AvatarAddress;

    /// <summary>Whoever has too few action points uses up a stone.</summary>
    public bool ChargeAp;

    protected abstract string RequestsKey { get; }

    /// <summary>What the action asks for, one form for each listing.</summary>
    protected abstract List Requests { get; set; }

    protected sealed override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        (RequestsKey, Requests),
        ("c", ChargeAp.Serialize()));

    protected sealed override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        Requests = (List)plainValue[RequestsKey];
        ChargeAp = plainValue["c"].ToBoolean();
    }

    /// <param name="count">The number of requests.</param>
    /// <param name="name">What messages call them.</param>
    protected static void CheckCount(int count, string name, string ifEmpty)
    {
        if (count == 0)
        {
            throw new ListEmptyException(ifEmpty);
        }

        if (count > Capacity)
        {
            throw new ArgumentOutOfRangeException($"{name} must be less than or equal {Capacity}.");
        }
    }

    /// <summary>A seller only takes back its own listings.</summary>
    protected void CheckOwn(IProductInfo info, IActionContext context)
    {
        info.ValidateType();
        if (info.AvatarAddress != AvatarAddress || info.AgentAddress != context.Signer)
        {
            throw new InvalidAddressException();
        }
    }

    protected AvatarState GetSeller(IActionContext context, string ifMissing) =>
        context.PreviousState.FindAvatar(context.Signer, AvatarAddress) ?? throw new FailedLoadStateException(ifMissing);

    /// <summary>The action points that are left.</summary>
    protected long PayActionPoint(IActionContext context, AvatarState avatar)
    {
        var world = context.PreviousState;
        return avatar.Inventory.UseActionPoint(
            world.GetActionPoint(avatar), CostAp, ChargeAp, world.GetSheet<MaterialItemSheet>(), context.BlockIndex);
    }

    /// <summary>The listings of the character. Whoever comes for the first time is entered in the market's list of sellers.</summary>
    protected ProductsState GetProducts(ref IWorld world)
    {
        if (world.TryGetLegacyState(ProductsState.DeriveAddress(AvatarAddress), out List? products))
        {
            return new(products);
        }

        var sellers = world.TryGetLegacyState(Addresses.Market, out List? stored) ? stored : List.Empty;
        world = world.SetLegacyState(Addresses.Market, sellers.Add(AvatarAddress.Serialize()));
        return new();
    }

    protected IWorld SetSeller(IWorld world, AvatarState avatar, long actionPoint, ProductsState products) => world
        .SetAvatarState(AvatarAddress, avatar)
        .SetActionPoint(AvatarAddress, actionPoint)
        .SetLegacyState(ProductsState.DeriveAddress(AvatarAddress), products.Serialize());
}
