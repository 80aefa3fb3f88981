namespace Velmora.UI;

using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.UI.Model;

/// <summary>
/// What can be finished comes first, then what has begun, at last what is full. Among these the player's wish
/// decides, and then the newer one.
/// </summary>
internal sealed class CollectionOrder(Collection.SortType type, bool isDescending) : IComparer<CollectionModel>
{
    public int Compare(CollectionModel? a, CollectionModel? b)
    {
        var order = Keys(b!).CompareTo(Keys(a!));
        order = order == 0 ? Wish(a!, b!) * (isDescending ? 1 : -1) : order;
        return order == 0 ? b!.Row.Id.CompareTo(a!.Row.Id) : order;
    }

    private static (bool, bool, bool) Keys(CollectionModel row) =>
        (row.CanActivate, row.Materials.Any(material => material is { HasItem: true, Active: false }), !row.Active);

    /// <summary>What the row gives, to be compared: percentages count more than any number.</summary>
    private static (bool HasShare, long Share, long Sum) Gifts(CollectionModel row)
    {
        var gifts = row.Row.StatModifiers.ToLookup(gift => gift.Operation == StatModifier.OperationType.Percentage, gift => gift.Value);
        return (gifts[true].Any(), gifts[true].Sum(), gifts[false].Sum());
    }

    private int Wish(CollectionModel a, CollectionModel b) => type switch
    {
        Collection.SortType.StatOperationType => Gifts(b).CompareTo(Gifts(a)),
        Collection.SortType.Id => b.Row.Id.CompareTo(a.Row.Id),
        Collection.SortType.Grade => b.Materials.Max(material => material.Grade).CompareTo(a.Materials.Max(material => material.Grade)),
        _ => a.ItemType switch
        {
            ItemType.Equipment =>
                b.Row.Materials.Max(material => material.Level).CompareTo(a.Row.Materials.Max(material => material.Level)),
            ItemType.Consumable or ItemType.Material =>
                b.Row.Materials.Max(material => material.Count).CompareTo(a.Row.Materials.Max(material => material.Count)),
            _ => 0,
        },
    };
}
