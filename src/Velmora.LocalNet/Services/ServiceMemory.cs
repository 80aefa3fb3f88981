namespace Velmora.LocalNet.Services;

using System.Text.Json;
using System.Text.Json.Nodes;
using Serilog;
using Velmora.Files;

/// <summary>
/// What the services know beyond the chain, each under the name of its type. It outlives a restart, but not the chain that it belongs to.
/// </summary>
public sealed class ServiceMemory
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, object> _parts = [];
    private readonly JsonObject _stored;
    private readonly string? _file;

    /// <summary>The last version of the file when the program began, for parts that are damaged in the newest.</summary>
    private readonly JsonObject? _older;

    private bool _isDamageKept;

    /// <summary>Something has changed since the file was written. After a write that failed, the next use writes again.</summary>
    private bool _mustWrite;

    /// <param name="file">Nothing is kept without one.</param>
    /// <param name="chain">The first block's hash.</param>
    public ServiceMemory(string? file, string chain)
    {
        _file = file;
        _older = Stored.ReadOlder(file, Parse);
        _stored = Stored.ReadFile(file, Parse, () => Log.Error("What the services knew is damaged; {File}.broken keeps it", file))
            ?? (JsonObject?)_older?.DeepClone()
            ?? new() { ["chain"] = chain };

        // A file with the name of another chain has been damaged, too: a new chain begins in an empty folder.
        JsonObject? Parse(byte[] content) =>
            JsonNode.Parse(Stored.TextOf(content)) is JsonObject stored && (string?)stored["chain"] == chain ? stored : null;
    }

    /// <summary>
    /// Runs alone with the service's part, and keeps what came of it. When services use their parts within each other, all is kept at once.
    /// </summary>
    public TResult Use<T, TResult>(Func<T, TResult> use)
        where T : class, new()
    {
        var isInner = _lock.IsHeldByCurrentThread;
        lock (_lock)
        {
            var name = typeof(T).Name;
            var part = PartOf<T>(name);
            var result = use(part);
            if (_file is not null && JsonSerializer.SerializeToNode(part, typeof(T)) is var now && !JsonNode.DeepEquals(_stored[name], now))
            {
                _stored[name] = now;
                _mustWrite = true;
            }

            if (_mustWrite && !isInner)
            {
                Write();
                _mustWrite = false;
            }

            return result;
        }
    }

    /// <summary>Runs alone with the service's part, and writes nothing: all of a part becomes text before it is written.</summary>
    public TResult Read<T, TResult>(Func<T, TResult> read)
        where T : class, new()
    {
        lock (_lock)
        {
            return read(PartOf<T>(typeof(T).Name));
        }
    }

    /// <summary>Gives away a part that has got a file of its own.</summary>
    public void Forget<T>()
    {
        lock (_lock)
        {
            _parts.Remove(typeof(T).Name);
            if (_stored.Remove(typeof(T).Name) && _file is not null)
            {
                Write();
            }
        }
    }

    private void Write() =>
        PrivateFile.Write(_file!, stream => JsonSerializer.Serialize(stream, _stored), keepsOlder: true, Patience.ForWorlds);

    private T PartOf<T>(string name)
        where T : class, new()
    {
        if (!_parts.TryGetValue(name, out var part))
        {
            _parts[name] = part = Restore<T>(name);
        }

        return (T)part;
    }

    /// <summary>One wrong value costs the service what has changed last in its part, and not every request from now on.</summary>
    private T Restore<T>(string name)
        where T : class, new()
    {
        if (_stored[name] is not { } kept)
        {
            return new();
        }

        if (Read(kept) is { } part)
        {
            return part;
        }

        Log.Error("{Part} is damaged, and goes back to its last version; {File}.broken keeps what it was", name, _file);
        if (!_isDamageKept)
        {
            PrivateFile.Write(PrivateFile.BrokenOf(_file!), JsonSerializer.SerializeToUtf8Bytes(_stored));
            _isDamageKept = true; // with all other parts, of which a second one may be damaged
        }

        return Read(_older?[name]) ?? new();

        static T? Read(JsonNode? kept) => Stored.Read(kept, kept => kept.Deserialize<T>());
    }
}
