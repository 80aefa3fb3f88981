/*
 * Turns the contents of the signer's garages into tokens for the signer. Run goes through the
 * specs in order and passes the world along: money is wrapped from the garage balance address, and
 * items are unloaded from their garage and minted as tokens. A Spec may hold money, an item or
 * both, and each half is handled on its own.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Turns what lies in the signer's garages into tokens.</summary>
[ActionType("issue_tokens_from_garage")]
public class IssueTokensFromGarage : PlainAction
{
    public IssueTokensFromGarage()
    {
    }

    public IssueTokensFromGarage(IEnumerable<Spec> specs) => Specs = [.. specs];

    /// <summary>
    /// Null is stored as a null value and makes Run throw, while an empty list leaves the world as
    /// it is.
    /// </summary>
    public List<Spec>? Specs { get; private set; }

    protected override IValue Values => Specs is null ? Null.Value : new List(Specs.Select(spec => spec.Serialize()));

    protected override void LoadValues(IValue values) =>
        Specs = values is List specs ? [.. specs.Select(spec => new Spec((List)spec))] : null;

    protected override IWorld Run(IActionContext context) =>
        (Specs ?? throw new InvalidOperationException()).Aggregate(context.PreviousState, (world, spec) =>
        {
            world = spec.Assets is { } assets ? world.Wrap(context, Addresses.GetGarageBalanceAddress(context.Signer), assets) : world;
            return spec.Items is { } items ? TakeItems(context, world, items) : world;
        });

    private static IWorld TakeItems(IActionContext context, IWorld world, FungibleItemValue items)
    {
        // One pair goes in, and Single insists on one garage coming out. It is read from the
        // current world, so a second spec for the same item sees what the first one left.
        var (_, count, address, garage) = GarageUtils.WithGarageTuples(context.Signer, world, [(items.Id, items.Count)]).Single();
        // A garage that holds something other than a material is left untouched, and no token is
        // minted.
        if (garage.Item is not Material material)
        {
            return world;
        }

        // Has to come before Serialize below, which stores the reduced count.
        garage.Unload(count);
        // The tokens are of the non-tradable kind, one whole unit for each item unloaded.
        return world
            .SetLegacyState(address, garage.Serialize())
            .MintAsset(context, context.Signer, Currencies.GetItemCurrency(material.Id, tradable: false) * count);
    }

    public readonly record struct Spec(FungibleAssetValue? Assets, FungibleItemValue? Items)
    {
        /// <summary>
        /// Undoes Serialize: a half that is not a list, such as the null value written for a
        /// missing one, becomes null.
        /// </summary>
        public Spec(List serialized)
            : this(
                serialized[0] is List assets ? assets.ToFungibleAssetValue() : null,
                serialized[1] is List items ? new FungibleItemValue(items) : null)
        {
        }

        public static Spec FromFungibleAssetValue(FungibleAssetValue assets) => new(assets, null);

        public static Spec FromFungibleItemValue(FungibleItemValue items) => new(null, items);

        public IValue Serialize() => new List(Assets?.Serialize() ?? Null.Value, Items?.Serialize() ?? Null.Value);
    }
}
