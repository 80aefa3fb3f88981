namespace Velmora.Engine;

using System.Globalization;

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

    void Save();
}

public class MemoryPreferences : IPreferences
{
    protected Dictionary<string, string> Values { get; } = [];

    protected bool IsChanged { get; set; }

    public bool Has(string key) => Values.ContainsKey(key);

    public int GetInt(string key, int defaultValue = 0) =>
        Values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public float GetFloat(string key, float defaultValue = 0) =>
        Values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public string GetText(string key, string defaultValue = "") => Values.GetValueOrDefault(key, defaultValue);

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        Values[key] = value;
        IsChanged = true;
    }

    public void Delete(string key) => IsChanged |= Values.Remove(key);

    public void DeleteAll()
    {
        Values.Clear();
        IsChanged = true;
    }

    public virtual void Save() => IsChanged = false;
}
