/*
 * Hands an amount and a target currency to a SwapPool built on the rate sheet of the previous
 * state, and returns the world that the pool gives back. Run itself looks at neither rate nor
 * balance.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Model.Swap;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Changes money at the pool's rate.</summary>
[ActionType("swap")]
public class Swap : PlainAction
{
    public Swap()
    {
    }

    public Swap(FungibleAssetValue from, Currency to) => (From, To) = (from, to);

    public FungibleAssetValue From { get; private set; }

    public Currency To { get; private set; }

    protected override IValue Values => new List(From.Serialize(), To.Serialize());

    protected override void LoadValues(IValue values)
    {
        // The order is fixed: amount first, currency second, as Values writes them. The pattern
        // takes a list of exactly two whose second element is a dictionary.
        var list = values as List ?? throw new ArgumentException("Invalid plain value.");
        (From, To) = list is [var from, Dictionary to]
            ? (from.ToFungibleAssetValue(), to.Deserialize())
            : throw new ArgumentException("Invalid list count.");
    }

    protected override IWorld Run(IActionContext context)
    {
        var world = context.PreviousState;
        return new SwapPool(world.GetSheet<SwapRateSheet>()).Swap(world, context, From, To);
    }
}
