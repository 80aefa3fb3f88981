namespace Velmora.UI.Model;

using Velmora.Battle;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;

/// <summary>A row of the album, and how full it is.</summary>
public sealed class CollectionModel
{
    private const int MostNamed = 3;

    private CollectionModel(CollectionSheet.Row row, ItemType itemType, bool active, ILookup<int, Inventory.Item> held)
    {
        (Row, ItemType, Active) = (row, itemType, active);
        Materials = [.. row.Materials.Select(
            material => new CollectionMaterial(material, TableSheets.Instance.ItemSheet[material.ItemId].Grade, itemType, active))];
        foreach (var material in active ? [] : Materials)
        {
            material.SetCondition(held[material.Row.ItemId]);
        }
    }

    public CollectionSheet.Row Row { get; }

    /// <summary>The type of the row's first thing.</summary>
    public ItemType ItemType { get; }

    /// <summary>Whether the row is full.</summary>
    public bool Active { get; }

    public IReadOnlyList<CollectionMaterial> Materials { get; }

    /// <summary>Whether the row can be filled. A row that is being filled stays so, although its things have left the bag.</summary>
    public bool CanActivate =>
        !Active && (LoadingHelper.ActivateCollection.Value == Row.Id || Materials.All(material => material.Enough));

    /// <summary>
    /// All rows whose things are known, as the hero could fill them now. What lies on the market, or is still on its way, does not count.
    /// </summary>
    public static IReadOnlyList<CollectionModel> GenerateModels()
    {
        var tables = TableSheets.Instance;
        var states = States.Instance;
        var held = FindHeld();
        return
        [
            .. tables.CollectionSheet.OrderedList!
                .Where(row => row.Materials.TrueForAll(material => tables.ItemSheet.ContainsKey(material.ItemId)))
                .Select(row => new CollectionModel(
                    row, tables.ItemSheet[row.Materials[0].ItemId].ItemType, states.CollectionState?.Ids.Contains(row.Id) == true, held)),
        ];
    }

    /// <summary>
    /// One piece for each empty place of the album, as far as the hero has any that he does not wear: the weakest, as the album offers it
    /// first.
    /// </summary>
    /// <param name="leaving">What is about to be used up, and fills no place.</param>
    public static IReadOnlySet<Guid> FindPieces(IReadOnlyCollection<ItemBase> leaving) =>
        FindPieces(
            [.. States.Instance.Worn, .. leaving.OfType<INonFungibleItem>().Select(item => item.NonFungibleId)], new HashSet<Guid>());

    /// <summary>
    /// Names the pieces without which a place of the album stays empty, since the rest of the bag does not fill it: a line to stand above
    /// a question, or nothing.
    /// </summary>
    /// <param name="leaving">What is about to be used up.</param>
    /// <param name="enhanced">A piece that stays, but grows, and then fills no place either.</param>
    public static string NameMissed(IReadOnlyCollection<ItemBase> leaving, Equipment? enhanced = null)
    {
        HashSet<Guid> taken = [.. States.Instance.Worn, .. enhanced is null ? [] : (Guid[])[enhanced.ItemId]];
        var pieces = FindPieces(taken, leaving.OfType<INonFungibleItem>().Select(item => item.NonFungibleId).ToHashSet());
        string[] missed = [.. leaving.Where(item => item is INonFungibleItem piece && pieces.Contains(piece.NonFungibleId))
            .Select(item => item.GetLocalizedNonColoredName(useElementalIcon: false)).Distinct()];
        var names = string.Join(", ", missed.Take(MostNamed)) + (missed.Length > MostNamed ? "…" : string.Empty);
        return missed.Length > 0 ? L10nManager.Localize("UI_ALBUM_STILL_WANTS", names) + "\n" : string.Empty;
    }

    /// <param name="taken">What fills no place.</param>
    /// <param name="last">What fills a place only if nothing else does.</param>
    private static HashSet<Guid> FindPieces(HashSet<Guid> taken, IReadOnlySet<Guid> last)
    {
        var tables = TableSheets.Instance;
        var states = States.Instance;
        var held = FindHeld();
        HashSet<Guid> pieces = [];
        foreach (var place in tables.CollectionSheet.Values.Where(row => states.CollectionState?.Ids.Contains(row.Id) != true)
            .SelectMany(row => row.Materials))
        {
            var piece = held[place.ItemId].Select(entry => entry.ItemBase).Where(item => item is Equipment or Costume)
                .Cast<INonFungibleItem>()
                .Where(item => place.Validate(item) && !taken.Contains(item.NonFungibleId))
                .MinBy(item => (last.Contains(item.NonFungibleId), CPHelper.GetCP(item, tables.CostumeStatSheet)));
            if (piece is not null)
            {
                taken.Add(piece.NonFungibleId);
                pieces.Add(piece.NonFungibleId);
            }
        }

        return pieces;
    }

    /// <summary>Whether the row gives a stat of this group.</summary>
    public bool IsIn(StatType group) => Row.StatModifiers.Exists(gift => group switch
    {
        StatType.NONE => true,
        StatType.CRI =>
            gift.StatType is StatType.CRI or StatType.DRV or StatType.DRR or StatType.CDMG or StatType.ArmorPenetration or StatType.Thorn,
        _ => gift.StatType == group,
    });

    /// <summary>What the hero could give now, by id.</summary>
    private static ILookup<int, Inventory.Item> FindHeld()
    {
        var block = Game.Instance.Agent.BlockIndex;
        return (States.Instance.CurrentAvatarState?.Inventory.Items ?? [])
            .Where(entry => !entry.Locked && entry.ItemBase.ReadyAt() <= block)
            .ToLookup(entry => entry.ItemBase.Id);
    }
}
