namespace Velmora.Dispatch.Transfers;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Renderers;

/// <summary>Things that were granted or kept elsewhere. No window hands out any yet.</summary>
public static class ClaimSends
{
    public static Observable<ActionEvaluation<ClaimItems>> ClaimItems(
        this ActionManager manager, (Address Avatar, IReadOnlyList<FungibleAssetValue> Tokens)[] claimData) =>
            manager.Send(new ClaimItems(claimData));
}
