namespace Velmora.Tests.Operators;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class TablePatchTests
{
    private static readonly IWorld World = GameWorld.New()
        .SetLegacyState(Addresses.Admin, new AdminState(GameWorld.Player(1), 100).Serialize());

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void New_settings_hold_at_once(bool compressed)
    {
        var csv = World.GetSheetCsv<GameConfigSheet>().Replace("hourglass_per_block,3", "hourglass_per_block,4", StringComparison.Ordinal);
        var after = World.Run(Patch(nameof(GameConfigSheet), csv, compressed), GameWorld.Player(1));

        Assert.Equal((3, 4), (World.GetGameConfigState()!.HourglassPerBlock, after.GetGameConfigState()!.HourglassPerBlock));
        Assert.Equal((Text)csv, after.GetLegacyState(Addresses.GetSheetAddress(nameof(GameConfigSheet))));
    }

    [Theory]
    [InlineData(nameof(WorldOpenSheet), " \n", "WorldOpenSheet: the CSV must not be empty; it needs at least the header line.")]
    [InlineData(nameof(RestrictionSheet), "id\nnonsense", "")]
    public void Tables_that_would_lock_players_out_are_refused(string table, string csv, string message)
    {
        var refusal = World.RefusalOf(Patch(table, csv, compressed: true), GameWorld.Player(1));
        Assert.StartsWith("SheetRowValidateException: " + message, refusal, StringComparison.Ordinal);
    }

    private static ActionBase Patch(string table, string csv, bool compressed) => compressed
        ? new PatchTableSheetCompressed { TableName = table, CompressedTableCsv = PatchTableSheetCompressed.CompressCsv(csv) }
        : new PatchTableSheet { TableName = table, TableCsv = csv };
}
