/*
 * Checks how LegacyModule reads states and sheets from a world, above all its store of parsed
 * sheets. With writes a CSV text at the address of GameConfigSheet, and GetSheet parses that text
 * or hands back the instance it already made from the same text. The store outlives a single
 * world: Empty builds a new world at each call, yet equal texts give the same object. The tests
 * therefore tell their sheets apart by the text alone.
 */
namespace Velmora.Tests.Modules;

using System.Globalization;
using Libzarn.Action.State;
using Libzarn.Mocks;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Alone, because parsed sheets are forgotten when other tests bring many of their own.</summary>
[Collection("Parsed sheets")]
[CollectionDefinition("Parsed sheets", DisableParallelization = true)]
public class LegacyModuleTests
{
    [Fact]
    public void A_sheet_is_parsed_once_per_content()
    {
        var world = With(Empty, "key,value\na,1");
        var first = world.GetSheet<GameConfigSheet>();

        Assert.Same(first, world.GetSheet<GameConfigSheet>());
        Assert.Same(first, world.GetSheets(typeof(GameConfigSheet))[typeof(GameConfigSheet)].Sheet);
        Assert.Equal("2", With(world, "key,value\na,2").GetSheet<GameConfigSheet>()["a"].Value);
        Assert.Same(first, world.GetSheet<GameConfigSheet>());
    }

    /// <summary>Numbers and texts are structures, which are never null.</summary>
    [Fact]
    public void A_number_that_is_not_there_is_not_found()
    {
        // Zero equals the default of Integer, so the value alone cannot tell a stored number from
        // a missing one; the returned bool must.
        var world = Empty.SetLegacyState(Addresses.Shop, (Integer)0);
        Assert.True(world.TryGetLegacyState(Addresses.Shop, out Integer _));
        Assert.False(world.TryGetLegacyState(Addresses.Shop, out Text _));
        Assert.False(world.TryGetLegacyState(Addresses.Admin, out Integer _));
    }

    [Fact]
    public void The_sheet_that_was_not_used_for_longest_is_forgotten()
    {
        GameConfigSheet Load(int i) =>
            With(Empty, string.Create(CultureInfo.InvariantCulture, $"key,value\nnumber,{i}")).GetSheet<GameConfigSheet>();
        var kept = Load(-1);
        var dropped = Load(-2);
        // With a cache of N sheets, kept, dropped and the N - 1 sheets of this loop make N + 1
        // texts, one too many. Asking for kept before each new sheet keeps it recent, so dropped
        // is the oldest when room runs out.
        for (var i = 0; i < LegacyModule.SheetsCacheSize - 1; i++)
        {
            Assert.Same(kept, Load(-1));
            Load(i);
        }

        Assert.Same(kept, Load(-1));
        Assert.NotSame(dropped, Load(-2));
    }

    [Fact]
    public void Threads_share_the_parsed_sheets()
    {
        IWorld[] worlds =
            [.. Enumerable.Range(0, 10).Select(i => With(Empty, string.Create(CultureInfo.InvariantCulture, $"key,value\nshared,{i}")))];
        GameConfigSheet[] kept = [.. worlds.Select(world => world.GetSheet<GameConfigSheet>())];

        Parallel.For(0, 2000, i =>
        {
            // The ten shared sheets must stay the same objects while 2000 other texts are parsed
            // beside them.
            Assert.Same(kept[i % 10], worlds[i % 10].GetSheet<GameConfigSheet>());
            Assert.Equal(i, int.Parse(
                With(Empty, string.Create(CultureInfo.InvariantCulture, $"key,value\nown,{i}")).GetSheet<GameConfigSheet>()["own"].Value,
                null));
        });
    }

    [Fact]
    public void A_missing_sheet_is_named()
    {
        var failure = Assert.Throws<FailedLoadStateException>(() => Empty.GetSheets(typeof(GameConfigSheet)));

        Assert.Equal(
            $"address: {Addresses.GetSheetAddress<GameConfigSheet>().ToHex()}, state type: Velmora.TableData.GameConfigSheet",
            failure.Message);
        Assert.False(Empty.TryGetSheet<GameConfigSheet>(out _));
        // A stored Null counts as a missing sheet, not as a broken one.
        Assert.False(
            Empty.SetLegacyState(Addresses.GetSheetAddress<GameConfigSheet>(), Null.Value).TryGetPatchedSheet<GameConfigSheet>(out _));
    }

    private static IWorld Empty => new World(MockWorldState.CreateModern());

    private static IWorld With(IWorld world, string csv) => world.SetLegacyState(Addresses.GetSheetAddress<GameConfigSheet>(), (Text)csv);
}
