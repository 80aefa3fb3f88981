namespace Velmora.LocalNet.Services;

using System.Text.Json;
using System.Text.Json.Serialization;
using Serilog;
using Velmora.Files;

/// <summary>
/// Keeps the arena's books in a file that grows by a line for each new entry, so that thousands of fights make no answer slower. The last
/// line for a place holds; each start leaves out the others.
/// </summary>
internal sealed class ArenaArchive
{
    private static readonly JsonSerializerOptions Short = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    private readonly Lock _lock = new();
    private readonly ArenaBooks _books;

    /// <summary>The books as the file has them.</summary>
    private readonly ArenaBooks _written = new();

    private readonly string? _file;
    private readonly string _chain;

    /// <summary>Up to here the file is whole. A full disk may leave half a line behind it.</summary>
    private long _length;

    /// <param name="file">Nothing is kept without one.</param>
    /// <param name="chain">The first block's hash.</param>
    /// <param name="memory">Has the books of older networks.</param>
    public ArenaArchive(string? file, string chain, ServiceMemory memory)
    {
        (_file, _chain) = (file, chain);
        _books = Restore() ?? memory.Read((ArenaBooks books) => books);
        _books.LastId = _books.Fights.Select(fight => fight.Id).Concat(_books.Purchases.Select(purchase => purchase.Id))
            .Append(_books.LastId).Max();
        if (_books.Users.Count > 0)
        {
            Write();
        }

        memory.Forget<ArenaBooks>();
    }

    /// <summary>Runs alone with the books, and keeps what came of it, whenever the program ends.</summary>
    public TResult Use<TResult>(Func<ArenaBooks, TResult> use)
    {
        lock (_lock)
        {
            var result = use(_books);
            Write();
            return result;
        }
    }

    /// <summary>Runs alone with the books, and leaves to the next change what should be written.</summary>
    public TResult Read<TResult>(Func<ArenaBooks, TResult> read)
    {
        lock (_lock)
        {
            return read(_books);
        }
    }

    private void Write()
    {
        if (_file is null)
        {
            return;
        }

        var isAnew = _length == 0
            || !File.Exists(_file)
            || _books.Users.Count < _written.Users.Count
            || _books.Draws.Count < _written.Draws.Count
            || _books.Fights.Count < _written.Fights.Count
            || _books.Purchases.Count < _written.Purchases.Count;
        var known = isAnew ? new() : _written;
        Line[] lines =
        [
            .. isAnew ? [new Line(0) { Chain = _chain, LastId = _books.LastId }] : Array.Empty<Line>(),
            .. Changes(_books.Users, known.Users).Select(change => new Line(change.Place) { User = change.Entry }),
            .. Changes(_books.Draws, known.Draws).Select(change => new Line(change.Place) { Draw = change.Entry }),
            .. Changes(_books.Fights, known.Fights).Select(change => new Line(change.Place) { Fight = change.Entry }),
            .. Changes(_books.Purchases, known.Purchases).Select(change => new Line(change.Place) { Purchase = change.Entry }),
        ];
        if (lines.Length == 0)
        {
            return;
        }

        using MemoryStream text = new();
        foreach (var line in lines)
        {
            JsonSerializer.Serialize(text, line, Short);
            text.WriteByte((byte)'\n');
        }

        if (isAnew)
        {
            PrivateFile.Write(_file, text.WriteTo, keepsOlder: true, Patience.ForWorlds);
            _length = text.Length;
        }
        else
        {
            using var file = Patience.Try(Patience.ForWorlds, () => new FileStream(_file, FileMode.Open, FileAccess.Write));
            file.SetLength(_length);
            file.Position = _length;
            text.WriteTo(file);
            file.Flush();
            _length += text.Length;
        }

        Copy(_books.Users, _written.Users);
        Copy(_books.Draws, _written.Draws);
        Copy(_books.Fights, _written.Fights);
        Copy(_books.Purchases, _written.Purchases);
    }

    private static IEnumerable<(int Place, T Entry)> Changes<T>(List<T> now, List<T> written)
        where T : class
    {
        for (var i = 0; i < now.Count; i++)
        {
            if (i >= written.Count || !ReferenceEquals(now[i], written[i]))
            {
                yield return (i, now[i]);
            }
        }
    }

    private static void Copy<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
    }

    /// <summary>
    /// Half a line at the end was never answered for. Where a line cannot be read, the others hold; where none can, or the file names
    /// another chain, those of its last version. What is damaged is kept beside it.
    /// </summary>
    private ArenaBooks? Restore()
    {
        if (_file is null)
        {
            return null;
        }

        var read = ReadLines(_file);
        if (File.Exists(_file) && (read is [] || read.Contains(null)))
        {
            Log.Error("The arena's books are damaged; {File}.broken keeps them", _file);
            PrivateFile.KeepBroken(_file);
        }

        Line[] lines = [.. read.OfType<Line>()];
        if (lines is [])
        {
            lines = [.. ReadLines(PrivateFile.OlderOf(_file)).OfType<Line>()];
        }

        return lines is []
            ? null
            : new()
            {
                LastId = lines.Max(line => line.LastId ?? 0),
                Users = Collect(line => line.User), Draws = Collect(line => line.Draw), Fights = Collect(line => line.Fight),
                Purchases = Collect(line => line.Purchase),
            };

        List<T> Collect<T>(Func<Line, T?> read)
            where T : class =>
            [.. lines.Where(line => read(line) is not null).GroupBy(line => line.Place).OrderBy(place => place.Key)
                .Select(place => read(place.Last())!)];
    }

    /// <summary>The lines of a file, null for each that cannot be read; none of a file that names another chain.</summary>
    private List<Line?> ReadLines(string file)
    {
        List<Line?> lines = [];
        try
        {
            lines.AddRange((File.Exists(file) ? File.ReadLines(file) : []).Select(text => Stored.Read(text, Line.Parse)));
        }
        catch (IOException e) when (!DamagedDataException.IsPassing(e))
        {
            lines.Add(null); // the disk does not give back the rest
        }

        return lines.Exists(line => line?.Chain is { } chain && chain != _chain) ? [] : lines;
    }

    /// <summary>One entry and its place among its like; the first line names the chain.</summary>
    private sealed record Line(int Place)
    {
        public string? Chain { get; init; }

        public int? LastId { get; init; }

        public ArenaBooks.User? User { get; init; }

        public ArenaBooks.Draw? Draw { get; init; }

        public ArenaBooks.Fight? Fight { get; init; }

        public ArenaBooks.Purchase? Purchase { get; init; }

        /// <summary>Null when something is missing without which nobody can reckon the scores.</summary>
        public static Line? Parse(string text) =>
            JsonSerializer.Deserialize<Line>(text) is { Fight: null or { Offer: not null }, Draw: null or { Offers: not null } } line
                ? line
                : null;
    }
}
