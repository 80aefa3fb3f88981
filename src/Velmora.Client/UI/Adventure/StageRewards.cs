namespace Velmora.UI;

using Velmora.UI.Model;

internal static class StageRewards
{
    /// <summary>Shows what a fight has brought, each reward in a cell of its own.</summary>
    /// <param name="row">Where.</param>
    /// <param name="rewards">Things and money.</param>
    /// <param name="room">When there are more than that, all of them shrink.</param>
    public static void Show(this RewardRow row, IReadOnlyList<CountableItem> rewards, int room = int.MaxValue)
    {
        var cells = row.Take(rewards.Count, room);
        for (var i = 0; i < rewards.Count; i++)
        {
            var count = rewards[i].Count.Value;
            if (rewards[i].ItemBase.Value is { } item)
            {
                cells[i].ShowItem(item.Id, count);
            }
            else
            {
                cells[i].ShowCurrency(rewards[i].FungibleAssetValue.Value.Currency.Ticker, count);
            }
        }
    }
}
