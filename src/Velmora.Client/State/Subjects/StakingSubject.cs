namespace Velmora.State.Subjects;

using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;
using Velmora.Model.Stake;

/// <summary>What the account has at stake.</summary>
public static class StakingSubject
{
    private static readonly RunLocal<Subject<States>> Changed = new(() => new());

    /// <summary>The stake; null while there is none.</summary>
    public static Observable<StakeState?> StakeStateV2 => Changed.Value.Select(states => states.StakeStateV2).OnMain();

    public static Observable<int> Level => Changed.Value.Select(states => states.StakingLevel).OnMain();

    internal static void OnNext(States states) => Changed.Value.OnNext(states);
}
