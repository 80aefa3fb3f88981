namespace Velmora.State;

using Libzarn.Types.Assets;
using Velmora.Game;
using Velmora.Model.State;

/// <summary>The player's unconfirmed changes, laid over whatever is read from the chain.</summary>
public sealed class LocalLayer
{
    public static LocalLayer Instance => Game.instance.LocalLayer;

    public GoldBalanceState Modify(GoldBalanceState state) => state;

    public AvatarState Modify(AvatarState state) => state;

    public FungibleAssetValue ModifyCrystal(FungibleAssetValue value) => value;
}
