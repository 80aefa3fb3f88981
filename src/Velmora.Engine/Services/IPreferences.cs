namespace Velmora.Engine;

using System.Globalization;
using System.Text.Json;
using Velmora.Files;

/// <summary>Small facts that outlive a run. An empty text is a present key.</summary>
public interface IPreferences
{
    bool Has(string key);

    int GetInt(string key, int defaultValue = 0);

    float GetFloat(string key, float defaultValue = 0);

    string GetText(string key, string defaultValue = "");

    void Set(string key, int value);

    void Set(string key, float value);

    void Set(string key, string value);

    void Delete(string key);

    void DeleteAll();

    /// <summary>Deletes older values that are kept for when the file is damaged: they may hold what is forgotten now.</summary>
    void DeleteOlder();

    /// <summary>Writes what has changed, and reads what other programs have; the engine does so about once a second.</summary>
    void Save();
}

public class MemoryPreferences : IPreferences
{
    private readonly Lock _lock = new();
    private readonly HashSet<string> _changed = [];
    private Dictionary<string, string> _values = [];

    public bool Has(string key) => Find(key) is not null;

    public int GetInt(string key, int defaultValue = 0) =>
        int.TryParse(Find(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public float GetFloat(string key, float defaultValue = 0) =>
        float.TryParse(Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public string GetText(string key, string defaultValue = "") => Find(key) ?? defaultValue;

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        lock (_lock)
        {
            if (_values.GetValueOrDefault(key) != value)
            {
                _values[key] = value;
                _changed.Add(key);
            }
        }
    }

    public void Delete(string key)
    {
        lock (_lock)
        {
            if (_values.Remove(key))
            {
                _changed.Add(key);
            }
        }
    }

    public void DeleteAll()
    {
        lock (_lock)
        {
            _changed.UnionWith(_values.Keys);
            _values.Clear();
        }
    }

    public virtual void DeleteOlder()
    {
    }

    public void Save()
    {
        lock (_lock)
        {
            Write(_changed.ToDictionary(key => key, _values.GetValueOrDefault));
            _changed.Clear();
        }
    }

    /// <param name="changes">The new value of each key that has changed, or nothing where it is gone.</param>
    protected virtual void Write(IReadOnlyDictionary<string, string?> changes)
    {
    }

    /// <summary>A copy of all values.</summary>
    protected Dictionary<string, string> List() => new(_values);

    protected void Fill(Dictionary<string, string> values) => _values = values;

    private string? Find(string key)
    {
        lock (_lock)
        {
            return _values.GetValueOrDefault(key);
        }
    }
}

/// <summary>
/// Keeps them in a file that is always whole: the new one is written beside the old one and then takes its place. Several programs may
/// share it: each writes only what it has changed itself, and soon sees what the others have.
/// </summary>
public sealed class FilePreferences : MemoryPreferences
{
    private readonly string _file;
    private DateTime _known;

    /// <summary>The file holds what is forgotten now, and so does not stay as the last version.</summary>
    private bool _forgets;

    public FilePreferences(string file)
    {
        _file = file;
        _known = File.GetLastWriteTimeUtc(file);
        Fill(Stored.ReadFile(file, Parse, Tell) ?? Stored.ReadOlder(file, Parse) ?? []);
    }

    public override void DeleteOlder()
    {
        PrivateFile.Delete(PrivateFile.BrokenOf(_file));
        PrivateFile.Delete(PrivateFile.OlderOf(_file));
        _forgets = true;
    }

    protected override void Write(IReadOnlyDictionary<string, string?> changes)
    {
        if (changes.Count == 0 && File.GetLastWriteTimeUtc(_file) == _known)
        {
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
        using var turn = PrivateFile.TakeTurn(_file + ".lock");
        _known = File.GetLastWriteTimeUtc(_file);
        var read = Stored.ReadFile(_file, Parse, Tell);
        var values = read ?? List(); // a file that was lost meanwhile is written anew, with all that this program knows
        foreach (var (key, value) in changes)
        {
            values.Remove(key);
            if (value is not null)
            {
                values.Add(key, value);
            }
        }

        if (changes.Count > 0 || read is null)
        {
            PrivateFile.Write(_file, stream => JsonSerializer.Serialize(stream, values), keepsOlder: !_forgets);
            _forgets = false;
            _known = File.GetLastWriteTimeUtc(_file);
        }

        Fill(values);
    }

    private static Dictionary<string, string>? Parse(byte[] content) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(Stored.TextOf(content));

    private static void Tell() => Debug.Warning("The preferences are damaged. Their last version counts; they were kept beside them.");
}
