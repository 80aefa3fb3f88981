namespace Velmora.Dispatch.WorldBoss;

using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Raids on the world boss, and their rewards.</summary>
public static class WorldBossSends
{
    public static Observable<ActionEvaluation<Raid>> Raid(
        this ActionManager manager, List<Guid> costumes, List<Guid> equipments, List<Guid> foods, List<RuneSlotInfo> runeInfos,
        bool payQmz) => manager.Send(
            new Raid
            {
                AvatarAddress = ActionManager.Hero, CostumeIds = costumes, EquipmentIds = equipments, FoodIds = foods,
                RuneInfos = runeInfos, PayQmz = payQmz,
            },
            new() { IsBattle = true });

    /// <summary>Claims the reward for a new rank.</summary>
    public static Observable<ActionEvaluation<ClaimRaidReward>> ClaimRaidReward(this ActionManager manager) =>
        manager.Send(
            new ClaimRaidReward { AvatarAddress = ActionManager.Hero },
            new() { Marks = [LocalChange.Busy(LoadingHelper.ReceivingGradeRewards, true, false)] });

    /// <summary>Claims the reward for the hero's part in the last season.</summary>
    public static Observable<ActionEvaluation<ClaimWorldBossReward>> ClaimWorldBossReward(this ActionManager manager) =>
        manager.Send(
            new ClaimWorldBossReward { AvatarAddress = ActionManager.Hero },
            new() { Marks = [LocalChange.Busy(LoadingHelper.ClaimWorldBossReward, true, false)] });
}
