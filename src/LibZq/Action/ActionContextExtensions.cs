namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Crypto;
using Velmora.Module;

public static class ActionContextExtensions
{
    /// <summary>The minter of the main network's money; a setting of the program that runs the rules.</summary>
    public static Address? MainNetMinter { get; set; }

    public static bool IsMainNet(this IActionContext context) =>
        context.PreviousState.GetGoldCurrency() is { Ticker: "QMZ", DecimalPlaces: 2, Minters: { } minters }
        && MainNetMinter is { } minter
        && minters.Contains(minter);

    public static bool Since(this IActionContext context, long blockIndex) => context.BlockIndex >= blockIndex;
}
