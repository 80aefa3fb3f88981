namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;

public static partial class LegacyModule
{
    /// <summary>The main currency of this world.</summary>
    public static Currency GetGoldCurrency(this IWorldState world) =>
        world.TryGetLegacyState(Addresses.GoldCurrency, out Dictionary? stored)
            ? ((Dictionary)stored["currency"]).Deserialize()
            : throw new InvalidOperationException("The states doesn't contain gold currency.\nCheck the genesis block.");
}
