/*
 * Exchanges money and materials of a character for tokens held by the signer. Run checks that the
 * avatar belongs to the signer, wraps each amount, takes the items out of the inventory while
 * minting their tokens, and finally moves the fee to the garage wallet. Each step works on the
 * world left by the one before, and a throw anywhere leaves nothing changed, because only the last
 * world is returned.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Turns what a character owns into tokens of its player, which can be sent on. It costs a fee.</summary>
[ActionType(ActionTypeText)]
public class IssueToken : PlainAction
{
    private const string ActionTypeText = "issue_token";

    public Address AvatarAddress { get; set; }

    public List<FungibleAssetValue> FungibleAssetValues { get; set; } = [];

    public List<(int id, int count, bool tradable)> Items { get; set; } = [];

    protected override IValue Values => Dictionary.Empty
        .Add("a", AvatarAddress.Serialize())
        .Add("f", new List(FungibleAssetValues.Select(value => value.Serialize())))
        .Add("i", new List(Items.Select(item => new List((Integer)item.id, (Integer)item.count, item.tradable.Serialize()))));

    /// <summary>
    /// Each item is a list of id, count and tradable flag, read by position, so the order must
    /// match Values.
    /// </summary>
    protected override void LoadValues(IValue values)
    {
        AvatarAddress = Field(values, "a").ToAddress();
        FungibleAssetValues = Field(values, "f").ToList(StateExtensions.ToFungibleAssetValue);
        Items = Field(values, "i")
            .ToList(item => ((int)(Integer)((List)item)[0], (int)(Integer)((List)item)[1], ((List)item)[2].ToBoolean()));
    }

    protected override IWorld Run(IActionContext context)
    {
        if (!Addresses.CheckAvatarAddrIsContainedInAgent(context.Signer, AvatarAddress))
        {
            throw new InvalidActionFieldException(
                ActionTypeText,
                GetSignerAndOtherAddressesHex(context, AvatarAddress),
                nameof(AvatarAddress),
                $"Signer({context.Signer}) is not contained in AvatarAddress({AvatarAddress}).");
        }

        // One of the two lists may be empty, but not both.
        if (FungibleAssetValues.Count == 0 && Items.Count == 0)
        {
            throw new InvalidActionFieldException("either FungibleAssetValues or Items must be set.");
        }

        var world = FungibleAssetValues.Aggregate(context.PreviousState, (world, amount) => Wrap(context, world, amount));
        world = Items.Count == 0 ? world : TakeItems(context, world);
        // The fee depends on the whole request and is paid last, so the signer needs to hold it
        // after the wrapping has taken its share.
        var fee = world.GetSheet<LoadIntoMyGaragesCostSheet>().GetGarageCost(FungibleAssetValues, Items);
        return world.TransferAsset(context, context.Signer, Addresses.GarageWallet, fee);
    }

    /// <summary>
    /// Accepts only positive amounts of currencies without minters. PickAddress chooses from the
    /// currency whether the signer or the avatar pays.
    /// </summary>
    private IWorld Wrap(IActionContext context, IWorld world, FungibleAssetValue amount)
    {
        if (amount.Sign <= 0)
        {
            throw new InvalidActionFieldException("FungibleAssetValue.Sign must be greater than 0.");
        }

        return amount.Currency.Minters is null
            ? world.Wrap(context, Currencies.PickAddress(amount.Currency, context.Signer, AvatarAddress), amount)
            : throw new InvalidCurrencyException("only minterless currency is allowed.");
    }

    /// <summary>
    /// All entries draw on one inventory object, so duplicates add up: two entries of 3 for the
    /// same id need 6 in stock. It is written once, after the loop.
    /// </summary>
    private IWorld TakeItems(IActionContext context, IWorld world)
    {
        var inventory = world.GetInventoryV2(AvatarAddress);
        foreach (var (id, count, tradable) in Items)
        {
            if (count <= 0)
            {
                throw new InvalidActionFieldException("item count must be greater than 0.");
            }

            // The flag decides which stock is used, and the token below carries the same flag.
            if (!(tradable
                ? inventory.RemoveTradableMaterial(id, context.BlockIndex, count)
                : inventory.RemoveNonTradableMaterial(id, count)))
            {
                throw new NotEnoughItemException($"not enough {(tradable ? "tradable" : "non-tradable")} material({id})");
            }

            // Tokens go to the signer and not to the avatar, one whole unit for each item.
            world = world.MintAsset(context, context.Signer, Currencies.GetItemCurrency(id, tradable) * count);
        }

        return world.SetInventory(AvatarAddress, inventory);
    }
}
