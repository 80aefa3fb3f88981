namespace Velmora.UI.Model;

using Libzarn.Types.Assets;
using R3;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>A thing whose number the player chooses, within limits.</summary>
public sealed class CountEditableItem : CountableItem
{
    public CountEditableItem(ItemBase item, int count, int minCount, int maxCount)
        : base(item, count) => Limit(minCount, maxCount);

    public CountEditableItem(FungibleAssetValue fav, int count, int minCount, int maxCount)
        : base(fav, count, enableCount: false) => Limit(minCount, maxCount);

    public ReactiveValue<int> MinCount { get; } = new();

    public ReactiveValue<int> MaxCount { get; } = new();

    private void Limit(int minCount, int maxCount)
    {
        MinCount.Value = minCount;
        MaxCount.Value = maxCount;
        MinCount.Subscribe(least => Count.Value = Math.Max(Count.Value, least));
        MaxCount.Subscribe(most => Count.Value = Math.Min(Count.Value, most));
    }
}
