namespace Velmora.Client.Tests;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Game;
using Velmora.Multizarnary;
using Velmora.TableData;

public sealed class TableSyncTests : IDisposable
{
    private const string Bucket = "http://tables.example";

    private static readonly Address Changed = Addresses.GetSheetAddress<WorldSheet>();

    private readonly TestGame _game = new();
    private readonly ZarnId _network = new($"{Guid.NewGuid():N}"[..12]);
    private readonly Dictionary<Address, string> _chain = TableSheetSync.GetTableCsvAssets()
        .ToDictionary(table => Addresses.GetSheetAddress(table.Key), table => table.Value.ReplaceLineEndings("\r\n") + "\n");

    public TableSyncTests()
    {
        _chain[Changed] = _chain[Changed].ReplaceLineEndings("\n").Split("\n1,")[0] + "\n1,Elsewhere,1,7";
        _game.Agent.Answer("GetSheetsHash", args => ((IEnumerable<Address>)args[1]!).Where(_chain.ContainsKey).ToDictionary(
            address => address, address => SHA256.HashData(Encoding.UTF8.GetBytes(_chain[address].ReplaceLineEndings("\n").Trim()))));
        _game.Agent.Answer(
            "GetSheetsAsync",
            args => ((IEnumerable<Address>)args[1]!).ToDictionary(address => address, address => (IValue)(Text)_chain[address]));
    }

    /// <summary>Ends of lines are no difference. A bucket saves the node the work, but only with the right text.</summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("right", false)]
    [InlineData("old", true)]
    [InlineData("none", true)]
    public void Only_a_table_that_differs_is_fetched(string? bucket, bool fromNode)
    {
        if (bucket is "right" or "old")
        {
            _game.Host.Recorded.Web.Answer(
                $"{Bucket}/{_network}/WorldSheet.csv", bucket == "right" ? _chain[Changed] : "id,name,stage_begin,stage_end\n1,Old,1,3");
        }

        var tables = Sync(bucket is null ? null : Bucket);

        Assert.Equal(7, Assert.Single(tables.WorldSheet.Values).StageEnd);
        Assert.Equal(fromNode ? [Changed] : [], Fetched);
        Assert.NotEmpty(tables.ItemSheet.Values);
    }

    [Fact]
    public void What_was_fetched_once_is_fetched_again_only_when_it_has_changed()
    {
        Sync();
        Assert.Equal(7, Assert.Single(Sync().WorldSheet.Values).StageEnd);
        Assert.Equal([Changed], Fetched);

        _chain[Changed] = _chain[Changed].Replace(",7", ",8", StringComparison.Ordinal);
        Assert.Equal(8, Assert.Single(Sync().WorldSheet.Values).StageEnd);
        Assert.Equal([Changed, Changed], Fetched);
    }

    /// <summary>What was told of a change meanwhile is not fetched again, and a table may go back to what it was.</summary>
    [Fact]
    public void Of_later_tables_only_those_that_have_changed_are_fetched()
    {
        var before = _chain[Changed];
        var after = _chain[Changed].Replace(",7", ",9", StringComparison.Ordinal);
        var known = Sync();
        Assert.Same(known, Refresh(known));
        _chain[Changed] = after;
        var changed = Refresh(known);
        Assert.Equal((7, 9), (known.WorldSheet.First!.StageEnd, changed.WorldSheet.First!.StageEnd));
        var told = known.With(nameof(WorldSheet), after);
        Assert.Same(told, Refresh(told));
        _chain[Changed] = before;
        Assert.Equal(7, Refresh(changed).WorldSheet.First!.StageEnd);
        Assert.Equal([Changed, Changed, Changed], Fetched);
    }

    public void Dispose()
    {
        var kept = _game.Host.Engine.Services.Paths.Persistent.Join($"{_network}");
        if (Directory.Exists(kept))
        {
            Directory.Delete(kept, recursive: true);
        }

        _game.Dispose();
    }

    private IEnumerable<Address> Fetched => _game.Agent.Calls("GetSheetsAsync").SelectMany(call => (IEnumerable<Address>)call[1]!);

    private TableSheets Sync(string? bucket = null) =>
        Wait(TableSheetSync.SyncTableSheetsAsync(_game.Agent.Object, default, _network, bucket));

    private TableSheets Refresh(TableSheets known) => Wait(TableSheetSync.RefreshAsync(known, _game.Agent.Object, default));

    private TableSheets Wait(Task<TableSheets> reading)
    {
        _game.Host.Until(() => reading.IsCompleted, realTime: true);
        return reading.GetAwaiter().GetResult();
    }
}
