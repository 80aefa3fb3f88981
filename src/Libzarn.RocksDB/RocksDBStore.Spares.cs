namespace Libzarn.RocksDBStore;

/// <summary>
/// Blocks and transactions that are lost make nothing anew. So the first start or end after such a loss copies the heights and the states,
/// and the blocks since then lead on from these spares when another damage follows.
/// </summary>
public partial class RocksDBStore
{
    /// <summary>Keeps spares in a folder that nobody has open, if blocks or transactions are lost there and it has none yet.</summary>
    public static void KeepSpares(string path)
    {
        var databases = IrreplaceableIn(path);
        if (HasSpares(path)
            || !((string[])["block", "tx"]).Select(part => Path.Combine(path, part))
                .Any(part => Directory.Exists(part) && Directory.GetDirectories(part, "epoch*.damaged") is not [])
            || !databases.All(database => RocksDBUtils.IsDatabase(database) && RocksDBUtils.FindDamage(database) is null))
        {
            return;
        }

        foreach (var database in databases)
        {
            DatabaseFolder.Write(SpareOf(database), spare => DatabaseFolder.Copy(database, spare));
        }
    }

    public static bool HasSpares(string path) => Directory.Exists(SpareOf(Path.Combine(path, StatesDirectory)));

    /// <summary>Opens the store with its spares. If that fails, too, everything is again what it was.</summary>
    public static T OpenSpares<T>(string path, Func<T> open)
    {
        var databases = IrreplaceableIn(path);
        return databases.Aggregate(open, (next, database) => () => DatabaseFolder.TryWithout(database, FailedOf(database), () =>
        {
            DatabaseFolder.Write(database, copy =>
            {
                DatabaseFolder.Copy(SpareOf(database), copy);
                if (database == databases[0])
                {
                    File.WriteAllText(Path.Combine(copy, DamageNote), "The chain has grown since the spare was made.");
                }
            });
            return next();
        }))();
    }

    /// <summary>Takes back what <see cref="OpenSpares"/> was stopped at.</summary>
    public static void TakeBackSpares(string path)
    {
        foreach (var database in IrreplaceableIn(path).Where(database => Directory.Exists(FailedOf(database))))
        {
            DatabaseFolder.Delete(database);
            DatabaseFolder.Fill(database, from: FailedOf(database));
        }
    }

    /// <summary>The states last: their spare tells that both are whole.</summary>
    private static string[] IrreplaceableIn(string path) => [Path.Combine(path, ChainDatabase), Path.Combine(path, StatesDirectory)];

    private static string FailedOf(string database) => $"{database}.failed";

    private static string SpareOf(string database) => $"{database}.spare";
}
