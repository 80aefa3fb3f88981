namespace Velmora.L10n;

using Velmora.TableData;

public static class EventDungeonTexts
{
    /// <summary>An event that comes again goes by its name of the first time, like its stages.</summary>
    public static string GetLocalizedName(this EventDungeonSheet.Row row) => L10nManager.Localize($"EVENT_DUNGEON_NAME_{row.StageBegin}");

    public static List<StageSheet.Row> GetStagesContainsReward(this IEnumerable<StageSheet.Row> rows, int itemId) =>
        [.. rows.Where(row => row.Rewards.Any(reward => reward.ItemId == itemId))];
}
