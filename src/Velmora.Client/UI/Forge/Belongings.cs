namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>What the hero wears now, and which of his other equipment he would not miss.</summary>
public sealed class Belongings
{
    private readonly IReadOnlySet<Guid> _worn = States.Instance.Worn;

    /// <summary>The weakest worn piece of each kind.</summary>
    private readonly Dictionary<ItemSubType, Equipment> _weakestWorn;

    /// <summary>The strongest piece of each kind of which nothing is worn.</summary>
    private readonly HashSet<Guid> _reserve;

    /// <summary>What the album still lacks.</summary>
    private readonly IReadOnlySet<Guid> _forAlbum;

    /// <param name="leaving">What is chosen already, and will not be there for the album.</param>
    public Belongings(IReadOnlyCollection<ItemBase> leaving)
    {
        var kinds = (States.Instance.CurrentAvatarState?.Inventory.Equipments ?? []).ToLookup(item => item.ItemSubType);
        _weakestWorn = kinds.Where(kind => kind.Any(IsWorn))
            .ToDictionary(kind => kind.Key, kind => kind.Where(IsWorn).MinBy(CPHelper.GetCP)!);
        _reserve = [.. kinds.Where(kind => !_weakestWorn.ContainsKey(kind.Key)).Select(kind => kind.MaxBy(CPHelper.GetCP)!.ItemId)];
        _forAlbum = CollectionModel.FindPieces(leaving);
    }

    /// <summary>
    /// Whether automatic choice may use the piece: it was never enhanced, the album can do without it, and it is neither stronger nor
    /// rarer than what is worn.
    /// </summary>
    /// <param name="item">The piece.</param>
    /// <param name="rival">Stands in while nothing of its kind is worn.</param>
    public bool IsSpare(Equipment item, Equipment? rival = null) =>
        !_forAlbum.Contains(item.ItemId) && IsIdle(item) && !IsBetter(item, rival);

    /// <summary>The text that says why none of these pieces is spare; null when there is nothing to say about them.</summary>
    /// <inheritdoc cref="IsSpare"/>
    public string? WhyNoneIsSpare(IReadOnlyCollection<Equipment> items, Equipment? rival = null) =>
        items.Any(item => IsIdle(item) && IsBetter(item, rival)) ? "UI_REST_IS_BETTER"
        : items.Any(IsIdle) ? "UI_ALBUM_WANTS_REST"
        : null;

    private bool IsIdle(Equipment item) => item.Level == 0 && !IsWorn(item) && !_reserve.Contains(item.ItemId);

    private bool IsBetter(Equipment item, Equipment? rival) =>
        (_weakestWorn.GetValueOrDefault(item.ItemSubType) ?? rival) is { } worn
        && (CPHelper.GetCP(item) > CPHelper.GetCP(worn) || item.Grade > worn.Grade);

    private bool IsWorn(Equipment item) => _worn.Contains(item.ItemId);
}
