/*
 * Tests the helpers for the chain's store on disk and the extra data of a protocol version. The
 * store tests work on real files in a temporary folder and compare the names left in it. The
 * version test sends a value through its serialized form and back.
 */
namespace Velmora.Tests.Blockchain;

using Tagvex.Types;
using Velmora.Helper;

public class ChainUtilityTests
{
    [Theory]
    [InlineData("chain", false)]
    [InlineData("chain/", false)]
    [InlineData("chain.db", true)]
    public void Only_backups_of_the_store_are_cleared(string store, bool isFile)
    {
        using var folder = new TemporaryFolder();
        // Each name misses the pattern of a backup in one way: no date, no time, another store, or
        // something after the time.
        string[] others = ["chain_settings", "chain_20260101", "chain2_20260101_120000", "chain_20260101_120000_kept"];
        Array.ForEach(others, name => Directory.CreateDirectory(folder[name]));
        if (isFile)
        {
            File.WriteAllText(folder[store], "blocks");
        }
        else
        {
            Directory.CreateDirectory(folder["chain/chain_20260101_120000"]);
        }

        StoreUtils.ResetStore(folder[store]);
        StoreUtils.ResetStore(folder[store]); // nothing is there any more
        // The four others and a single backup: the first reset moved the store away, and the
        // second found nothing to move.
        Assert.Equal(others.Length + 1, folder.Names.Count());

        // This folder looks like a backup but lies inside "chain", so it shows that clearing does
        // not search deeper.
        Directory.CreateDirectory(folder["chain/chain_20260101_120000"]);
        StoreUtils.ClearBackupStores(folder[store]);

        Assert.Equal([.. others.Append("chain").Order(StringComparer.Ordinal)], folder.Names);
        Assert.True(Directory.Exists(folder["chain/chain_20260101_120000"]));
    }

    [Fact]
    public void Without_a_path_nothing_is_touched()
    {
        Assert.Equal("storePath", Assert.Throws<ArgumentNullException>(() => StoreUtils.ResetStore(null!)).ParamName);
        // Throws accepts only the exact type, so an ArgumentNullException would not pass here.
        Assert.StartsWith("The path is empty.", Assert.Throws<ArgumentException>(() => StoreUtils.ClearBackupStores(string.Empty)).Message);
    }

    [Fact]
    public void The_notes_of_a_version_come_back()
    {
        // An offset other than zero shows that the time is written as given and not turned into
        // UTC.
        var extra = new AppProtocolVersionExtra("https://a", "https://b", new(2026, 1, 2, 3, 4, 5, TimeSpan.FromHours(9)));

        var form = (Dictionary)extra.Serialize();

        Assert.Equal((Text)"2026-01-02T03:04:05.0000000+09:00", form["timestamp"]);
        Assert.Equal(extra, new AppProtocolVersionExtra(form));
    }
}
