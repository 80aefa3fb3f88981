namespace Velmora.Dispatch.Adventure;

using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

/// <summary>Stages: fought, swept and blessed.</summary>
public static class StageSends
{
    public static Observable<ActionEvaluation<HackAndSlash>> HackAndSlash(
        this ActionManager manager,
        List<Guid>? costumes,
        List<Guid>? equipments,
        List<Consumable>? foods,
        List<RuneSlotInfo> runeInfos,
        int worldId,
        int stageId,
        int? stageBuffId = null,
        int playCount = 1,
        int apStoneCount = 0,
        bool trackGuideQuest = false)
    {
        var (itemId, itemCount) = EntryCost(stageId, playCount);
        if (trackGuideQuest)
        {
            Analyzer.Track("Vantor/Click Guided Quest Enter Dungeon", ("StageID", stageId));
        }

        return manager.Send(
            new HackAndSlash
            {
                Costumes = costumes ?? [], Equipments = equipments ?? [],
                Foods = foods?.ConvertAll(food => food.ItemId) ?? [], RuneInfos = runeInfos,
                WorldId = worldId, StageId = stageId, StageBuffId = stageBuffId, AvatarAddress = ActionManager.Hero,
                TotalPlayCount = playCount, ApStoneCount = apStoneCount, EntryCostItemId = itemId, EntryCostItemCount = itemCount,
            },
            new()
            {
                Event = ("Vantor/HackAndSlash", [("WorldId", worldId), ("StageId", stageId), ("PlayCount", playCount)]),
                IsBattle = true,
            });
    }

    /// <summary>Sweeps a stage that was won before, as often as the action points allow.</summary>
    public static Observable<ActionEvaluation<HackAndSlashSweep>> HackAndSlashSweep(
        this ActionManager manager,
        List<Guid> costumes,
        List<Guid> equipments,
        List<RuneSlotInfo> runeInfos,
        int apStoneCount,
        int actionPoint,
        int worldId,
        int stageId,
        int? playCount = null)
    {
        var (itemId, itemCount) = EntryCost(stageId, PlayCountOf(stageId, apStoneCount, actionPoint));
        return manager.Send(
            new HackAndSlashSweep
            {
                Costumes = costumes, Equipments = equipments, RuneInfos = runeInfos, ApStoneCount = apStoneCount, ActionPoint = actionPoint,
                AvatarAddress = ActionManager.Hero, WorldId = worldId, StageId = stageId, EntryCostItemId = itemId,
                EntryCostItemCount = itemCount, AddsUp = true,
            },
            new()
            {
                Event = ("Vantor/HackAndSlashSweep", [("stageId", stageId), ("apStoneCount", apStoneCount), ("playCount", playCount)]),
                Changes = [LocalChange.ApStones(ActionManager.Hero, apStoneCount)], IsSweep = true,
            });
    }

    /// <summary>Draws a blessing for the next fight, for crystal.</summary>
    public static Observable<ActionEvaluation<HackAndSlashRandomBuff>> HackAndSlashRandomBuff(
        this ActionManager manager, bool advanced, long burntCrystal) =>
        manager.Send(
            new HackAndSlashRandomBuff { AvatarAddress = ActionManager.Hero, AdvancedGacha = advanced },
            new()
            {
                Event = ("Vantor/Purchase Crystal Bonus Skill", [("BurntCrystal", burntCrystal), ("isAdvanced", advanced)]),
                Marks = [LocalChange.Busy(LoadingHelper.CrystalPayments), new(() => { }, CloseLots)],
            });

    /// <summary>Closes the screen that waits for the drawn blessings.</summary>
    private static void CloseLots()
    {
        if (Widget.TryFind<BuffBonusLoadingScreen>(out var lots))
        {
            lots.Close();
        }
    }

    private static int PlayCountOf(int stageId, int apStoneCount, int actionPoint)
    {
        TableSheets.Instance.StageSheet.TryGetValue(stageId, out var stage);
        var (paidWithPoints, paidWithPotions) = SweepPopup.GetPlayCount(stage, apStoneCount, actionPoint);
        return paidWithPoints + paidWithPotions;
    }

    /// <summary>The item that some stages take for each play.</summary>
    private static (int ItemId, int Count) EntryCost(int stageId, int playCount) =>
        TableSheets.Instance.StageSheet.TryGetValue(stageId, out var stage) && stage is { EntryCostItemId: > 0, EntryCostItemCount: > 0 }
            ? (stage.EntryCostItemId, checked(playCount * stage.EntryCostItemCount))
            : (0, 0);
}
