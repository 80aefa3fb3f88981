namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>What the hero wears now, and which of his other equipment he would not miss.</summary>
public sealed class Belongings
{
    private readonly IReadOnlySet<Guid> _worn = States.Instance.Worn;

    /// <summary>The weakest worn piece of each kind.</summary>
    private readonly Dictionary<ItemSubType, Equipment> _weakestWorn;

    /// <summary>The strongest piece of each kind of which nothing is worn.</summary>
    private readonly HashSet<Equipment> _reserve;

    public Belongings()
    {
        var kinds = (States.Instance.CurrentAvatarState?.Inventory.Equipments ?? []).ToLookup(item => item.ItemSubType);
        _weakestWorn = kinds.Where(kind => kind.Any(IsWorn))
            .ToDictionary(kind => kind.Key, kind => kind.Where(IsWorn).MinBy(CPHelper.GetCP)!);
        _reserve = [.. kinds.Where(kind => !_weakestWorn.ContainsKey(kind.Key)).Select(kind => kind.MaxBy(CPHelper.GetCP)!)];
    }

    public bool IsWorn(ItemBase item) => item is Equipment equipment && _worn.Contains(equipment.ItemId);

    /// <summary>
    /// Whether automatic choice may use the piece: it was never enhanced, and is neither stronger nor rarer than what is worn.
    /// </summary>
    /// <param name="item">The piece.</param>
    /// <param name="rival">Stands in while nothing of its kind is worn.</param>
    public bool IsSpare(Equipment item, Equipment? rival = null) => item.Level == 0 && !IsWorn(item) && !_reserve.Contains(item)
        && ((_weakestWorn.GetValueOrDefault(item.ItemSubType) ?? rival) is not { } better
            || (CPHelper.GetCP(item) <= CPHelper.GetCP(better) && item.Grade <= better.Grade));
}
