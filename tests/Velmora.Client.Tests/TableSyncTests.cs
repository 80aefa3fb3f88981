namespace Velmora.Client.Tests;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Engine;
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
        _game.Agent.Answer("GetSheetsHash", args => ((IEnumerable<Address>)args[0]!).ToDictionary(
            address => address, address => SHA256.HashData(Encoding.UTF8.GetBytes(_chain[address].ReplaceLineEndings("\n").Trim()))));
        _game.Agent.Answer(
            "GetSheetsAsync",
            args => ((IEnumerable<Address>)args[0]!).ToDictionary(address => address, address => (IValue)(Text)_chain[address]));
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

    /// <summary>An answer of the node may come after the news of a later change.</summary>
    [Fact]
    public void An_older_schedule_of_boosts_never_replaces_a_newer_one()
    {
        TableSheets tables = new();
        BoostScheduleSheet[] sheets = [new(), new(), new()];
        tables.ReplaceBoostScheduleSheet(sheets[0], 5);
        tables.ReplaceBoostScheduleSheet(sheets[1], 4);
        Assert.Same(sheets[0], tables.BoostScheduleSheet);
        tables.ReplaceBoostScheduleSheet(sheets[2], 5);
        Assert.Same(sheets[2], tables.BoostScheduleSheet);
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

    private IEnumerable<Address> Fetched => _game.Agent.Calls("GetSheetsAsync").SelectMany(call => (IEnumerable<Address>)call[0]!);

    private TableSheets Sync(string? bucket = null)
    {
        TableSheets? tables = null;
        Run().Forget("The tables");
        _game.Host.Until(() => tables is not null, realTime: true);
        return tables!;

        async Task Run() => tables = await TableSheetSync.SyncTableSheetsAsync(_game.Agent.Object, _network, bucket);
    }
}
