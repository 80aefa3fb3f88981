namespace Velmora.Dispatch.AdventureBoss;

using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Bounties for the adventure boss, the way up to it, and its rewards.</summary>
public static class AdventureBossSends
{
    public static Observable<ActionEvaluation<Wanted>> Wanted(this ActionManager manager, long season, FungibleAssetValue amount) =>
        manager.Send(
            new Wanted { AvatarAddress = ActionManager.Hero, Bounty = amount, Season = (int)season },
            new() { Marks = [LocalChange.Busy(LoadingHelper.Wanted, true, false)] });

    public static Observable<ActionEvaluation<ExploreAdventureBoss>> ExploreAdventureBoss(
        this ActionManager manager, List<Guid> costume, List<Guid> equipments, List<Guid> food, List<RuneSlotInfo> runeInfo,
        int seasonId) => manager.Send(
            new ExploreAdventureBoss
            {
                AvatarAddress = ActionManager.Hero, Season = seasonId, Costumes = costume, Equipments = equipments,
                Foods = food, RuneInfos = runeInfo,
            },
            new() { IsBattle = true });

    /// <summary>Sweeps all floors that were won before.</summary>
    public static Observable<ActionEvaluation<SweepAdventureBoss>> SweepAdventureBoss(
        this ActionManager manager, List<Guid> costume, List<Guid> equipments, List<RuneSlotInfo> runeInfo, int seasonId) => manager.Send(
            new SweepAdventureBoss
            {
                AvatarAddress = ActionManager.Hero, Season = seasonId, Costumes = costume, Equipments = equipments, RuneInfos = runeInfo,
            },
            new() { IsBattle = true });

    public static Observable<ActionEvaluation<UnlockFloor>> UnlockFloor(this ActionManager manager, bool useQMZ, int seasonId) =>
        manager.Send(
            new UnlockFloor { AvatarAddress = ActionManager.Hero, Season = seasonId, UseQmz = useQMZ },
            new() { Marks = [LocalChange.Busy(LoadingHelper.UnlockFloor, true, false)] });

    /// <summary>Claims the rewards of all ended seasons.</summary>
    public static Observable<ActionEvaluation<ClaimAdventureBossReward>> ClaimAdventureBossReward(this ActionManager manager) =>
        manager.Send(
            new ClaimAdventureBossReward { AvatarAddress = ActionManager.Hero },
            new() { Marks = [LocalChange.Busy(LoadingHelper.ClaimAdventureBossReward, true, false)] });
}
