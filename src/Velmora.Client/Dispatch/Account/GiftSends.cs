namespace Velmora.Dispatch.Account;

using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Codes, gifts and what a patrol brings home.</summary>
public static class GiftSends
{
    public static Observable<ActionEvaluation<RedeemCode>> RedeemCode(this ActionManager manager, string code) =>
        manager.Send(new RedeemCode(code, ActionManager.Hero));

    public static Observable<ActionEvaluation<ClaimGifts>> ClaimGifts(this ActionManager manager, Address avatarAddress, int giftId) =>
        manager.Send(
            new ClaimGifts(avatarAddress, giftId),
            new() { Marks = [LocalChange.Busy(LoadingHelper.ClaimGifts, true, false)] });

    public static Observable<ActionEvaluation<ClaimPatrolReward>> ClaimPatrolReward(this ActionManager manager) => manager.Send(
        new ClaimPatrolReward(ActionManager.Hero), new() { Marks = [LocalChange.Busy(PatrolReward.Claiming, true, false)] });
}
