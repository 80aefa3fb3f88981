namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Marks a method that builds a tree: calling it again makes another one, so nothing is ever copied.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>What must be known before the first copy exists, such as the layer of a screen.</summary>
    public object? Kind { get; init; }
}

/// <summary>Everything that can be created by name.</summary>
public static class Templates
{
    private static readonly ConcurrentDictionary<string, Entry> Known = new();
    private static readonly ConcurrentDictionary<Assembly, bool> Searched = new();

    public static IEnumerable<string> Names => Known.Keys.Order(StringComparer.Ordinal);

    /// <summary>Finds the templates of an assembly, once.</summary>
    public static void Register(Assembly assembly)
    {
        if (!Searched.TryAdd(assembly, true))
        {
            return;
        }

        const BindingFlags statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var method in assembly.GetTypes().SelectMany(type => type.GetMethods(statics)))
        {
            foreach (var template in method.GetCustomAttributes<TemplateAttribute>())
            {
                Add(template.Name, method.CreateDelegate<Func<SceneObject>>(), template.Kind);
            }
        }
    }

    public static void Add(string name, Func<SceneObject> make, object? kind = null)
    {
        if (!Known.TryAdd(name, new(make, kind)))
        {
            throw new ArgumentException($"There are two templates {name}.", nameof(name));
        }
    }

    public static bool Contains(string name) => Known.ContainsKey(name);

    public static object? KindOf(string name) => Known.GetValueOrDefault(name)?.Kind;

    /// <summary>Nothing, and a line in the log, for an unknown name.</summary>
    public static SceneObject? Create(string name, Transform? parent = null)
    {
        if (!Known.TryGetValue(name, out var entry))
        {
            Debug.WarnOnce($"There is no template {name}.");
            return null;
        }

        var made = Scene.Place(entry.Make(), parent);
        Layout.Now(made.Transform);
        return made;
    }

    private sealed record Entry(Func<SceneObject> Make, object? Kind);
}
