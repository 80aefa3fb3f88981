/*
 * Pictures the collection album: its list, the details of a material, the registration window and
 * the result screen. The setups form a chain in which Register completes a row and turns to its
 * tab, Read turns to a tab and clicks a material, and Turn merely opens the album at an item type.
 * Clicks are sent straight into the scroll's context. Anything that alters the bag or the
 * collection state happens before the album is shown, as the rows are read from its scroll
 * afterwards.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tools.Worlds;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.Widget;
using Album = Velmora.UI.Collection;

internal static class CollectionViews
{
    /// <summary>The rows come one after another.</summary>
    private const double Seconds = 3;

    public static IEnumerable<View> All =>
    [
        new("magic-album", Hero.Played, _ => ShowBegun(), Seconds: Seconds),
        new("magic-album-narrow", Hero.Played, _ => ShowBegun(), Seconds: Seconds) { Size = View.Narrow },
        new("magic-album-materials", Hero.Played, _ => Turn(ItemType.Material), Seconds: Seconds),
        new("magic-album-detail", Hero.Played, _ => Read(ItemType.Equipment), Seconds: Seconds),
        new("magic-album-detail-costume", Hero.Played, _ => Read(ItemType.Costume), Seconds: Seconds),
        new("magic-album-register", Hero.Played, _ => Register(ItemType.Equipment), Seconds: Seconds),
        new("magic-album-register-heaps", Hero.Played, _ => Register(ItemType.Material), Seconds: Seconds),
        new("magic-album-register-sheet", Hero.Played, _ =>
        {
            Register(ItemType.Equipment);
            var offers = Find<CollectionRegistrationPopup>().CollectionInventory;
            // Clicks the first offer of the first line, so at least one fitting thing must be in
            // the bag. Register has seen to that.
            offers.Context.OnClick.OnNext(offers.ItemsSource[0][0]);
        }) { Size = View.Narrow },
        new("magic-album-result", Hero.Played, _ =>
        {
            var rows = TableSheets.Instance.CollectionSheet.OrderedList!;
            // The power is that of the hero's present outfit and serves as the value after the
            // gain. The value before is set 240 lower, so the difference stays the same whoever
            // the hero is.
            var power = Outfit.Of(BattleType.Adventure).GetPower();
            Find<CollectionResultScreen>().Show(rows[15], (13, rows.Count), (power - 240, power));
        }, Seconds: 6),
    ];

    /// <summary>
    /// Read anew from the album at each use, so it follows the tab chosen last.
    /// </summary>
    private static IEnumerable<CollectionModel> Rows => Find<Album>().CollectionScroll.ItemsSource;

    /// <summary>Every fourth row is full.</summary>
    private static void ShowBegun()
    {
        CollectionState album = new();
        // Rows whose id divides by four count as done: 8 is in, 9 is not. The state is replaced
        // before the album opens, which then shows both sorts.
        album.Ids.UnionWith(TableSheets.Instance.CollectionSheet.Values.Where(row => row.Id % 4 == 0).Select(row => row.Id));
        States.Instance.SetCollectionState(album);
        Find<Album>().Show();
    }

    private static void Turn(ItemType type)
    {
        Find<Album>().Show();
        Find<Album>().ItemTypes.Choose(type);
    }

    private static void Read(ItemType type)
    {
        Turn(type);
        // Takes the first material of the first row not yet active on this tab. First throws if
        // all its rows are active.
        Find<Album>().CollectionScroll.Context.OnClickMaterial.OnNext(Rows.First(row => !row.Active).Materials[0]);
    }

    private static void Register(ItemType type)
    {
        // The bag must be filled before Turn shows the album, or no row might be ready to activate
        // when the next line looks for one.
        Complete(type);
        Turn(type);
        Find<Album>().CollectionScroll.Context.OnClickActiveButton.OnNext(Rows.First(row => row.CanActivate));
    }

    /// <summary>Fills a row as far as the hero can, since he gives things away as soon as a row is full.</summary>
    internal static void Complete(ItemType type)
    {
        var rows = CollectionModel.GenerateModels().Where(row => row.ItemType == type && !row.Active).ToArray();
        // Nothing is added if some row of this type can already be activated.
        if (!Array.Exists(rows, row => row.CanActivate))
        {
            // Rows with a part that asks for a skill are passed over, because the things made here
            // get none. A material comes as one heap of the count asked for, any other part as a
            // single piece at the level asked for. The cast to ItemBase gives both arms one tuple
            // type.
            BagViews.Carry(rows.First(row => row.Materials.All(part => !part.Row.SkillContains)).Materials.Select(part =>
                TableSheets.Instance.ItemSheet[part.Row.ItemId] switch
                {
                    MaterialItemSheet.Row heap => ((ItemBase)ItemFactory.CreateMaterial(heap), part.Row.Count),
                    var thing => (ItemFactory.CreateItemUsable(thing, Guid.NewGuid(), 0, part.Row.Level), 1),
                }));
        }
    }
}
