namespace Velmora.Game;

using System.Collections.Immutable;
using System.Reflection;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Multizarnary;
using Velmora.Rpc;
using Velmora.StartUp;
using Velmora.TableData;

/// <summary>
/// Brings the tables of the player's network into the client, which must compute with the chain's own. Tables that came with the game are
/// used as long as they are equal to the chain's.
/// </summary>
public static class TableSheetSync
{
    private const int Attempts = 3;

    /// <summary>The tables that came with the game, by name.</summary>
    public static IReadOnlyDictionary<string, string> GetTableCsvAssets() =>
        Directory.EnumerateFiles(Platform.GetStreamingAssetsPath("TableCSV"), "*.csv")
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText);

    /// <summary>
    /// Only texts that differ from the node's come over the wire: from the bucket if there is one, and else from
    /// the node itself. They are kept for the next time.
    /// </summary>
    public static async Task<TableSheets> SyncTableSheetsAsync(
        IAgent agent, HashDigest<SHA256> root, ZarnId zarnId, string? sheetBucketUrl)
    {
        var texts = new Dictionary<string, string>(await Workers.Run(GetTableCsvAssets));
        var places = texts.Keys.ToDictionary(Addresses.GetSheetAddress);
        var hashes = await agent.GetSheetsHash(root, places.Keys);
        var different = await Workers.Run(() => places.Keys.Where(place => !IsSame(place)).ToArray());
        foreach (var (place, name) in places)
        {
            QmDebug.Log($"[SheetHash] {name} - " + (hashes.GetValueOrDefault(place) is not { } told ? "node has no sheet. Using local data."
                : !different.Contains(place) ? "Using local data (hash match)"
                : $"Hash mismatch. Local: {Convert.ToHexStringLower(SheetDigest.Of(texts[name]))}, Node: {Convert.ToHexStringLower(told.AsSpan())}"));
        }

        if (different is not [])
        {
            foreach (var (name, text) in await LoadSheets(zarnId, different.Select(place => places[place])))
            {
                texts[name] = text;
            }

            different = [.. different.Where(place => !IsSame(place))];
        }

        var fetched = different;
        if (different is not [] && !string.IsNullOrEmpty(sheetBucketUrl))
        {
            foreach (var (name, text) in await DownloadSheet(zarnId, sheetBucketUrl, different.Select(place => places[place])))
            {
                texts[name] = text;
            }

            different = [.. different.Where(place => !IsSame(place))];
        }

        if (different is not [])
        {
            if (!string.IsNullOrEmpty(sheetBucketUrl))
            {
                QmDebug.LogWarning(
                    $"[SheetHash] bucket has no data or a stale copy for {different.Length} sheet(s): {string.Join(", ", different.Select(place => places[place]))}. Falling back to the node.");
            }

            var sent = await agent.GetSheetsAsync(root, different);
            foreach (var place in different)
            {
                var name = places[place];
                if (sent.GetValueOrDefault(place) is Text { Value: { Length: > 0 } text })
                {
                    texts[name] = text;
                    QmDebug.Log($"[SheetHash] {name} - Downloaded from node");
                }
                else
                {
                    QmDebug.LogWarning($"[SheetHash] {name} - no data from node or bucket. Using local data.");
                }
            }
        }

        await Workers.Run(
            () => Keep(zarnId, fetched.Where(IsSame).Select(place => places[place]).ToDictionary(name => name, name => texts[name])));
        if (!hashes.ContainsKey(Addresses.GetSheetAddress<BoostScheduleSheet>()))
        {
            texts.Remove(nameof(BoostScheduleSheet)); // a chain that was never given a schedule has no boosts
        }

        return await MakeTableSheetsAsync(texts).Timed("[SyncTableSheetsAsync] TableSheets Constructor: {0}");

        bool IsSame(Address place) =>
            hashes.GetValueOrDefault(place) is not { } hash || hash.AsSpan().SequenceEqual(SheetDigest.Of(texts[places[place]]));
    }

    /// <summary>The tables as they are at another state of the chain; only those that have changed come over the wire.</summary>
    public static async Task<TableSheets> RefreshAsync(TableSheets known, IAgent agent, HashDigest<SHA256> root)
    {
        var places = typeof(TableSheets).GetProperties().ToDictionary(table => Addresses.GetSheetAddress(table.Name), table => table.Name);
        var changed = (await agent.GetSheetsHash(root, places.Keys))
            .Where(sheet => known.Digests.GetValueOrDefault(places[sheet.Key])?.SequenceEqual(sheet.Value) != true)
            .Select(sheet => sheet.Key)
            .ToArray();
        if (changed is [])
        {
            return known;
        }

        QmDebug.Log($"[SheetHash] Changed: {string.Join(", ", changed.Select(place => places[place]))}");
        var texts = await agent.GetSheetsAsync(root, changed);
        return await Workers.Run(() => texts.Aggregate(known, (tables, sheet) => tables.With(places[sheet.Key], (Text)sheet.Value)));
    }

    /// <summary>The tables that an earlier visit to the network has left on the disk. They may be old.</summary>
    public static Task<IReadOnlyDictionary<string, string>> LoadSheets(ZarnId zarnId, IEnumerable<string> sheetNames)
    {
        var files = sheetNames.ToDictionary(name => name, name => KeptFile(zarnId, name));
        return Workers.Run(() => (IReadOnlyDictionary<string, string>)files.Where(file => File.Exists(file.Value))
            .ToDictionary(file => file.Key, file => Stored.TextOf(PrivateFile.Read(file.Value))));
    }

    /// <summary>The tables that the bucket has. It keeps each network's tables in a folder of its own.</summary>
    public static async Task<IReadOnlyDictionary<string, string>> DownloadSheet(
        ZarnId zarnId, string sheetBucketUrl, IEnumerable<string> sheetNames)
    {
        var folder = $"{sheetBucketUrl}/{FolderOf(zarnId)}";
        QmDebug.Log($"[DownloadSheet] {folder}");
        var found = await Task.WhenAll(sheetNames.Select(async name => (Name: name, Text: await Download(name))));
        return found.Where(sheet => sheet.Text is not null).ToDictionary(sheet => sheet.Name, sheet => sheet.Text!);

        async Task<string?> Download(string name)
        {
            for (var i = 1; ; i++)
            {
                var answer = await EngineHost.Current.Services.Web.Send(new($"{folder}/{name}.csv"));
                if (answer.IsSuccess)
                {
                    return answer.Text;
                }

                QmDebug.LogWarning($"Failed to download sheet {name}.csv (Attempt {i}): {answer.Error}");
                if (i == Attempts)
                {
                    QmDebug.LogWarning($"Failed to download and save sheet {name}.csv after {i} attempts.");
                    return null;
                }

                await Frames.Delay(2);
            }
        }
    }

    /// <summary>Reads the tables without holding up frames.</summary>
    public static Task<TableSheets> MakeTableSheetsAsync(IReadOnlyDictionary<string, string> sheets) =>
        Workers.Run(() => MakeTableSheets(sheets));

    public static TableSheets MakeTableSheets(IReadOnlyDictionary<string, string> sheets)
    {
        var made = new TableSheets { Digests = sheets.ToImmutableDictionary(sheet => sheet.Key, sheet => SheetDigest.Of(sheet.Value)) };
        foreach (var table in typeof(TableSheets).GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (sheets.TryGetValue(table.Name, out var csv))
            {
                ((ISheet)table.GetValue(made)!).Set(csv);
            }
        }

        // Both are made of the tables of their kinds.
        made.ItemSheet = made.GetItemSheet();
        made.QuestSheet = made.GetQuestSheet();
        return made;
    }

    /// <summary>Stores the tables; a full disk is no reason to stop the game.</summary>
    private static void Keep(ZarnId zarnId, IReadOnlyDictionary<string, string> sheets)
    {
        try
        {
            foreach (var (name, text) in sheets)
            {
                var file = KeptFile(zarnId, name);
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.WriteAllText(file, text);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"The tables of the network are not kept: {e.Message}");
        }
    }

    private static string KeptFile(ZarnId zarnId, string name) =>
        EngineHost.Current.Services.Paths.Persistent.Join(Path.Combine(FolderOf(zarnId), $"{name}.csv"));

    private static string FolderOf(ZarnId zarnId) => zarnId.ToHexString().All(char.IsAsciiHexDigit)
        ? $"{zarnId}"
        : throw new ArgumentException("That is no folder of a network.", nameof(zarnId));
}
