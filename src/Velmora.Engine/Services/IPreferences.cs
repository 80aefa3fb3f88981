namespace Velmora.Engine;

using System.Globalization;
using System.Text.Json;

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

    /// <summary>Writes what has changed; the engine does so about once a second.</summary>
    void Save();
}

public class MemoryPreferences : IPreferences
{
    private readonly Lock _lock = new();
    private Dictionary<string, string> _values = [];
    private bool _changed;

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
            _changed |= _values.GetValueOrDefault(key) != value;
            _values[key] = value;
        }
    }

    public void Delete(string key)
    {
        lock (_lock)
        {
            _changed |= _values.Remove(key);
        }
    }

    public void DeleteAll()
    {
        lock (_lock)
        {
            _changed |= _values.Count > 0;
            _values.Clear();
        }
    }

    public void Save()
    {
        lock (_lock)
        {
            if (_changed)
            {
                Write(_values);
                _changed = false;
            }
        }
    }

    protected virtual void Write(IReadOnlyDictionary<string, string> values)
    {
    }

    protected void Fill(Dictionary<string, string> values) => _values = values;

    private string? Find(string key)
    {
        lock (_lock)
        {
            return _values.GetValueOrDefault(key);
        }
    }
}

/// <summary>Keeps them in a file that is always whole: the new one is written beside the old one and then takes its place.</summary>
public sealed class FilePreferences : MemoryPreferences
{
    private readonly string _file;

    public FilePreferences(string file)
    {
        _file = file;
        if (!File.Exists(file))
        {
            return;
        }

        try
        {
            Fill(JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? []);
        }
        catch (JsonException)
        {
            File.Move(file, file + ".broken", overwrite: true);
            Debug.Warning("The preferences could not be read. They begin anew; the old file was kept beside them.");
        }
    }

    protected override void Write(IReadOnlyDictionary<string, string> values)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        using (var stream = new FileStream(_file + ".new", options))
        {
            JsonSerializer.Serialize(stream, values);
            stream.Flush(flushToDisk: true);
        }

        File.Move(_file + ".new", _file, overwrite: true);
    }
}
