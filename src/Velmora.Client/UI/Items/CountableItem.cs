namespace Velmora.UI.Model;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Model.Item;

public class CountableItem : Item
{
    public CountableItem(ItemBase item, int count)
        : base(item) => (Count.Value, CountEnabledFunc) = (count, null);

    public CountableItem(FungibleAssetValue fav, int count, bool enableCount = true)
        : base(fav) => (Count.Value, CountEnabled.Value) = (count, enableCount);

    public ReactiveValue<int> Count { get; } = new(0);

    public ReactiveValue<bool> CountEnabled { get; } = new(true);

    /// <summary>Decides whether the count of a thing is shown; null stands for materials alone.</summary>
    public Func<CountableItem, bool>? CountEnabledFunc
    {
        get;
        set
        {
            field = value;
            CountEnabled.Value = value?.Invoke(this) ?? ItemBase.Value?.ItemType == ItemType.Material;
        }
    }
}
