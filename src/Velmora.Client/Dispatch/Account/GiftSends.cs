namespace Velmora.Dispatch.Account;

using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Codes, gifts and what a patrol brings home.</summary>
public static class GiftSends
{
    public static Observable<ActionEvaluation<RedeemCode>> RedeemCode(this ActionManager manager, string code) =>
        manager.Send(new RedeemCode(code, States.Instance.CurrentAvatarState!.address));
}
