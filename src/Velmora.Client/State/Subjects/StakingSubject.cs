namespace Velmora.State.Subjects;

using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;
using Velmora.Model.Stake;
using Velmora.TableData;

/// <summary>What the account has at stake.</summary>
public static class StakingSubject
{
    private static readonly RunLocal<Subject<States>> Changed = new(() => new());

    /// <summary>The stake; null while there is none.</summary>
    public static Observable<StakeState?> StakeStateV2 => Changed.Value.Select(states => states.StakeStateV2).OnMain();

    public static Observable<int> Level => Changed.Value.Select(states => states.StakingLevel).OnMain();

    public static Observable<FungibleAssetValue> StakedQMZ => Changed.Value.Select(states => states.StakedBalance).OnMain();

    public static Observable<StakeRegularFixedRewardSheet?> StakeRegularFixedRewardSheet =>
        Changed.Value.Select(states => states.StakeRegularFixedRewardSheet).OnMain();

    public static Observable<StakeRegularRewardSheet?> StakeRegularRewardSheet =>
        Changed.Value.Select(states => states.StakeRegularRewardSheet).OnMain();

    internal static void OnNext(States states) => Changed.Value.OnNext(states);
}
