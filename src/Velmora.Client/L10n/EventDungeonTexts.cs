namespace Velmora.L10n;

using Velmora.TableData;

public static class EventDungeonTexts
{
    public static string GetLocalizedName(this EventDungeonSheet.Row row) => L10nManager.Localize($"EVENT_DUNGEON_NAME_{row.Id}");

    public static List<StageSheet.Row> GetStagesContainsReward(this IEnumerable<StageSheet.Row> rows, int itemId) =>
        [.. rows.Where(row => row.Rewards.Any(reward => reward.ItemId == itemId))];
}
