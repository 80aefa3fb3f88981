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
    private readonly Dictionary<Address, string> _chain = TableSheetSync.GetTableCsvAssets()
        .ToDictionary(table => Addresses.GetSheetAddress(table.Key), table => table.Value.ReplaceLineEndings("\r\n") + "\n");

    public TableSyncTests()
    {
        _chain[Changed] = _chain[Changed].ReplaceLineEndings("\n").Split("\n1,")[0] + "\n1,Elsewhere,1,7";
        _game.Agent.Answer("GetSheetsHash", args => ((IEnumerable<Address>)args[0]!).ToDictionary(
            address => address, address => SHA256.HashData(Encoding.UTF8.GetBytes(_chain[address].ReplaceLineEndings("\n").Trim()))));
        _game.Agent.Answer("GetSheetsAsync", args => ((IEnumerable<Address>)args[0]!).ToDictionary(address => address, address => (IValue)(Text)_chain[address]));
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
            _game.Host.Recorded.Web.Answer($"{Bucket}/0x000000000001/WorldSheet.csv", bucket == "right" ? _chain[Changed] : "id,name,stage_begin,stage_end\n1,Old,1,3");
        }

        TableSheets? tables = null;
        Sync().Forget("The tables");
        _game.Host.Until(() => tables is not null, realTime: true);

        Assert.Equal(7, Assert.Single(tables!.WorldSheet.Values).StageEnd);
        Assert.Equal(fromNode ? [Changed] : [], _game.Agent.Calls("GetSheetsAsync").SelectMany(call => (IEnumerable<Address>)call[0]!));
        Assert.NotEmpty(tables.ItemSheet.Values);

        async Task Sync() => tables = await TableSheetSync.SyncTableSheetsAsync(_game.Agent.Object, ZarnId.Tolmar, bucket is null ? null : Bucket);
    }

    public void Dispose() => _game.Dispose();
}
