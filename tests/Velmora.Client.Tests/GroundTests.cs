/*
 * Checks that each background named by the stage table, and three more named by hand, has its
 * layers and that their pictures can be found.
 */
namespace Velmora.Client.Tests;

using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.TableData;

public class GroundTests
{
    [Fact]
    public void Every_background_of_the_tables_has_its_layers()
    {
        ArtCatalogue.Tell();
        GameTables tables = new(GameDataFolder.Find());
        var backgrounds = tables.Get<StageSheet>().Values
            .Select(row => row.Background)
            .Concat(["EventDungeon_04_03", "AdventureBoss_03", "InfiniteTower_02"])
            .Distinct()
            .ToArray();
        // Assert.All passes on an empty list, so this count keeps a table without rows from
        // looking like success.
        Assert.True(backgrounds.Length > 30);
        Assert.All(backgrounds, name =>
        {
            var layers = Grounds.LayersOf(name);
            Assert.Equal([false, false, false, true], layers.Select(layer => layer.IsBefore));
            Assert.All(layers, layer => Assert.NotNull(Pictures.Find(layer.Picture)));
        });
        Assert.Empty(Grounds.LayersOf("nowhere"));
    }
}
