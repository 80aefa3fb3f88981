namespace Velmora.Dispatch.Staking;

using System.Numerics;
using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Renderers;
using Velmora.State;

/// <summary>What is put at stake, and what it earns.</summary>
public static class StakingSends
{
    /// <summary>Sets the stake to an amount in whole units.</summary>
    public static Observable<ActionEvaluation<Stake>> Stake(this ActionManager manager, BigInteger amount, Address avatarAddress) =>
        manager.Send(new Stake(amount, avatarAddress), new() { Marks = [LocalChange.Busy(LoadingHelper.Stake, amount, null)] });

    public static Observable<ActionEvaluation<ClaimStakeReward>> ClaimStakeReward(this ActionManager manager, Address avatarAddress) =>
        manager.Send(
            new ClaimStakeReward(avatarAddress),
            new() { Marks = [LocalChange.Busy(LoadingHelper.ClaimStakeReward, true, false)] });

    /// <summary>Claims the money that the stake has earned.</summary>
    public static Observable<ActionEvaluation<ClaimReward>> ClaimReward(this ActionManager manager) => manager.Send(
        new ClaimReward(), new() { Marks = [LocalChange.Busy(LoadingHelper.ClaimReward, true, false)] });

    /// <summary>Claims what was taken from the stake, after its waiting time.</summary>
    public static Observable<ActionEvaluation<ClaimUnbonded>> ClaimUnbonded(this ActionManager manager) =>
        manager.Send(new ClaimUnbonded());
}
