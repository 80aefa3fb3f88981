namespace Velmora.Module;

using Libzarn.Action.State;
using Velmora.TableData;

/// <summary>How far each world is open, for all players alike.</summary>
public static class WorldOpenGate
{
    private const int LastAlwaysOpenStage = 520;

    /// <summary>The one world that is never closed.</summary>
    private const int UnrestrictedWorld = 10001;

    public static bool IsStageOpen(IWorldState state, WorldSheet.Row worldRow, int stageId, long blockIndex) =>
        stageId <= LastAlwaysOpenStage
        || worldRow.Id == UnrestrictedWorld
        || AppliedStageEnd(state, worldRow, blockIndex) >= stageId;

    public static int AppliedStageEnd(IWorldState state, WorldSheet.Row worldRow, long block) =>
        state.TryGetPatchedSheet(out WorldOpenSheet? sheet)
            ? sheet.ByWorld(worldRow.Id)
                .Where(open => state.IsApplied(sheet, open, block))
                .Select(open => open.StageEnd)
                .DefaultIfEmpty(int.MinValue)
                .Max()
            : int.MinValue;

    public static int GetOpenedStageEnd(IWorldState state, WorldSheet.Row worldRow, long blockIndex)
    {
        if (worldRow.Id == UnrestrictedWorld)
        {
            return worldRow.StageEnd;
        }

        var alwaysOpen = Math.Max(worldRow.StageBegin - 1, Math.Min(worldRow.StageEnd, LastAlwaysOpenStage));
        return Math.Min(worldRow.StageEnd, Math.Max(alwaysOpen, AppliedStageEnd(state, worldRow, blockIndex)));
    }
}
