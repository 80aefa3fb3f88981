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
            || !databases.All(database => File.Exists(Path.Combine(database, "CURRENT")) && RocksDBUtils.FindDamage(database) is null))
        {
            return;
        }

        foreach (var database in databases)
        {
            DatabaseFolder.Copy(database, Fresh(database));
            DatabaseFolder.Delete(SpareOf(database));
            Directory.Move(Fresh(database), SpareOf(database));
        }
    }

    public static bool HasSpares(string path) => Directory.Exists(SpareOf(Path.Combine(path, StatesDirectory)));

    /// <summary>Opens the store with its spares. If that fails, too, everything is again what it was.</summary>
    public static T OpenSpares<T>(string path, Func<T> open)
    {
        var databases = IrreplaceableIn(path);
        Array.ForEach(databases, database => DatabaseFolder.Copy(SpareOf(database), Fresh(database)));
        File.WriteAllText(Path.Combine(Fresh(databases[0]), DamageNote), "The chain has grown since the spare was made.");
        return databases.Aggregate(open, (next, database) => () => DatabaseFolder.TryWithout(database, $"{database}.failed", () =>
        {
            Directory.Move(Fresh(database), database);
            return next();
        }))();
    }

    /// <summary>The states last: their spare tells that both are whole.</summary>
    private static string[] IrreplaceableIn(string path) => [Path.Combine(path, ChainDatabase), Path.Combine(path, StatesDirectory)];

    private static string Fresh(string database) => $"{database}.new";

    private static string SpareOf(string database) => $"{database}.spare";
}
