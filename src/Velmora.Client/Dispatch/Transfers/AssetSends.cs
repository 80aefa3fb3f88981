namespace Velmora.Dispatch.Transfers;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Renderers;

/// <summary>Money and tickets from one purse to another, for a window between players that does not exist yet.</summary>
public static class AssetSends
{
    public static Observable<ActionEvaluation<TransferAsset>> TransferAsset(
        this ActionManager manager, Address sender, Address recipient, FungibleAssetValue amount) =>
        manager.Send(new TransferAsset(sender, recipient, amount));

    public static Observable<ActionEvaluation<TransferAssets>> TransferAssets(
        this ActionManager manager, Address sender, (Address Recipient, FungibleAssetValue Amount)[] recipients) =>
        manager.Send(new TransferAssets(sender, [.. recipients]));
}
