namespace Velmora.Engine;

using System.Collections.Concurrent;

/// <summary>Everything that is found by a key: pictures, sounds, figures, effects, texts. Each key gives one object.</summary>
public static class Assets
{
    private static readonly ConcurrentDictionary<Type, ConcurrentBag<Func<string, object?>>> Sources = new();
    private static readonly ConcurrentDictionary<string, Func<IEnumerable<string>>> Labels = new();
    private static readonly RunLocal<ConcurrentDictionary<(Type, string Key), object?>> Loaded = new(() => new());

    /// <summary>Released assets. They are found again for as long as somebody uses them.</summary>
    private static readonly RunLocal<ConcurrentDictionary<(Type, string), WeakReference>> LetGo = new(() => new());

    /// <summary>Adds a place where things of a type are looked for. It answers only for what really exists.</summary>
    public static void AddSource<T>(Func<string, T?> find)
        where T : class => Sources.GetOrAdd(typeof(T), _ => []).Add(find);

    /// <summary>Names a group of keys.</summary>
    public static void AddLabel(string name, Func<IEnumerable<string>> keys) => Labels[name] = keys;

    /// <summary>Null when the asset is missing or has another type. The log says so once.</summary>
    public static T? Load<T>(string key)
        where T : class
    {
        var found = (T?)Loaded.Value.GetOrAdd((typeof(T), key), known => LetGo.Value.GetValueOrDefault(known)?.Target
            ?? Sources.GetValueOrDefault(typeof(T))?.Select(source => source(key)).FirstOrDefault(item => item is not null));
        if (found is null)
        {
            Debug.WarnOnce($"There is no {typeof(T).Name} {key}.");
        }

        return found;
    }

    public static Task<T?> LoadAsync<T>(string key)
        where T : class => Workers.Run(() => Load<T>(key));

    public static IReadOnlyList<string> Label(string name) =>
        Labels.TryGetValue(name, out var keys) ? [.. keys().Order(StringComparer.Ordinal)] : [];

    /// <summary>Loads all assets of a group, one after another, and tells the key of each.</summary>
    public static async Task LoadAllAsync<T>(string label, Action<string>? loaded = null)
        where T : class
    {
        foreach (var key in Label(label))
        {
            await LoadAsync<T>(key);
            loaded?.Invoke(key);
        }
    }

    public static void ReleaseAll() => Release(Loaded.Value.Keys);

    public static void Release(string key) => Release(Loaded.Value.Keys.Where(loaded => loaded.Key == key));

    private static void Release(IEnumerable<(Type, string)> keys)
    {
        foreach (var key in keys)
        {
            if (Loaded.Value.TryRemove(key, out var item) && item is not null)
            {
                LetGo.Value[key] = new(item);
            }
        }
    }
}
