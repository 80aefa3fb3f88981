namespace Velmora.Lookup;

using System.Diagnostics.CodeAnalysis;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>Which stage lies where, and what is found there.</summary>
public static class WorldSheetExtensions
{
    public static bool TryGetByStageId(this WorldSheet sheet, int stageId, [NotNullWhen(true)] out WorldSheet.Row? row) =>
        (row = sheet.OrderedList?.FirstOrDefault(world => world.ContainsStageId(stageId))) is not null;

    public static bool TryGetByName(this WorldSheet sheet, string name, [NotNullWhen(true)] out WorldSheet.Row? row) =>
        (row = sheet.OrderedList?.FirstOrDefault(world => world.Name == name)) is not null;

    /// <summary>The stage's place in its land, from 1 on.</summary>
    public static bool TryGetStageNumber(this WorldSheet.Row row, int stageId, out int stageNumber)
    {
        stageNumber = row.ContainsStageId(stageId) ? stageId - row.StageBegin + 1 : 0;
        return stageNumber > 0;
    }

    /// <summary>How many lands a hero has seen who has come to this stage.</summary>
    public static int GetCountOfCanUnlockWorld(this WorldSheet sheet, int stageId)
    {
        var count = 0;
        for (; stageId > 0; stageId -= sheet.GetStageGap(stageId))
        {
            count++;
        }

        return count;
    }

    /// <summary>The number of stages in the land of this one; that of most lands when it lies in none.</summary>
    public static int GetStageGap(this WorldSheet sheet, int stageId) =>
        sheet.TryGetByStageId(stageId, out var row) ? row.StageEnd - row.StageBegin + 1 : 50;

    public static string GetLocalizedName(this WorldSheet.Row row) => L10nManager.LocalizeWorldName(row.Id);

    public static string GetLocalizedDescription(this StageWaveSheet.Row row) => $"{row.Key}: Description";

    public static bool ContainsStageId(this WorldSheet.Row row, int stageId) => row.StageBegin <= stageId && stageId <= row.StageEnd;

    public static List<MaterialItemSheet.Row> GetRewardItemRows(this StageSheet.Row row) =>
        [.. row.Rewards.Select(reward => reward.ItemId)
            .Distinct()
            .Where(TableSheets.Instance.MaterialItemSheet.ContainsKey)
            .Select(id => TableSheets.Instance.MaterialItemSheet[id])];

    public static List<StageSheet.Row> GetStagesContainsReward(this StageSheet sheet, int itemId) =>
        [.. sheet.Values.Where(row => row.Rewards.Any(reward => reward.ItemId == itemId))];
}
