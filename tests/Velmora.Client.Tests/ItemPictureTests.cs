/*
 * Checks the pictures of items and companions against the game's own tables, so that a new row
 * without a fitting picture makes a test fail. The first two tests only ask whether a picture or
 * figure exists. The other two first hand all item rows to ItemPictures.Add, then draw by name
 * through a PictureCache and look at the pixels.
 */
namespace Velmora.Client.Tests;

using System.Globalization;
using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.TableData;

public class ItemPictureTests
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    /// <summary>
    /// The ids of the rows without a picture are collected, so a failure names them.
    /// </summary>
    [Fact]
    public void Every_item_of_the_tables_has_a_picture_of_its_own() =>
        Assert.Empty(Tables.Items.Values.Where(row => !ItemPictures.IsDrawn(row)).Select(row => row.Id));

    /// <summary>
    /// This looks one way only: a figure without a row in the tables is no failure.
    /// </summary>
    [Fact]
    public void Every_companion_of_the_tables_has_a_figure_of_its_own() =>
        Assert.Empty(Tables.Get<PetSheet>().Keys.Except(Companions.Ids));

    [Fact]
    public void Crafted_pieces_of_another_kind_grade_or_element_look_different()
    {
        ItemPictures.Add(Tables.Items.Values);
        PictureCache cache = new();
        var pieces = Tables.Get<EquipmentItemSheet>().Values
            .Where(row => row.Id % 1000 == 0
                && row.ItemSubType is >= ItemSubType.Weapon and <= ItemSubType.Ring
                && row.Id < 13_000_000
                && row.SetId != 0)
            .ToArray();
        // With too narrow a filter, the comparison below would pass on few pieces or none.
        Assert.True(pieces.Length >= 150);
        // Equal pixels give equal hashes, so two pieces that look the same lower the distinct
        // count. One differing pixel is enough to pass.
        var looks = pieces.AsParallel().Select(row =>
        {
            using var pixels = cache.Get(Pictures.Find(NameOf(row.Id))!, 0.5f)!.PeekPixels();
            return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(pixels.GetPixelSpan()));
        });
        Assert.Equal(pieces.Length, looks.Distinct().Count());
    }

    [Fact]
    public void No_items_picture_is_cut_off_at_an_edge()
    {
        ItemPictures.Add(Tables.Items.Values);
        PictureCache cache = new();
        Assert.Empty(Tables.Items.Values.Select(row => row.Id).AsParallel().Where(id =>
        {
            using var image = cache.Get(Pictures.Find(NameOf(id))!, 1)!.PeekPixels();
            // The outermost rows and columns are searched. An alpha of 64 out of 255 still passes
            // as light, 65 counts as the thing itself.
            return Enumerable.Range(0, image.Width).Any(x => IsSolid(x, 0) || IsSolid(x, image.Height - 1))
                || Enumerable.Range(0, image.Height).Any(y => IsSolid(0, y) || IsSolid(image.Width - 1, y));

            // A soft light may reach further than its thing.
            bool IsSolid(int x, int y) => image.GetPixelColor(x, y).Alpha > 64;
        }));
    }

    private static string NameOf(int id) => "UI/Icons/Item/" + id.ToString(CultureInfo.InvariantCulture);
}
