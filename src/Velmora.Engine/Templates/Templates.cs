namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Marks a method that builds a tree: calling it again makes another one, so nothing is ever copied.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Everything that can be created by name.</summary>
public static class Templates
{
    private static readonly ConcurrentDictionary<string, Func<SceneObject>> Known = new();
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
                Add(template.Name, method.CreateDelegate<Func<SceneObject>>());
            }
        }
    }

    public static void Add(string name, Func<SceneObject> make)
    {
        if (!Known.TryAdd(name, make))
        {
            throw new ArgumentException($"There are two templates {name}.", nameof(name));
        }
    }

    public static bool Contains(string name) => Known.ContainsKey(name);

    /// <summary>Nothing, and a line in the log, for an unknown name.</summary>
    public static SceneObject? Create(string name, Transform? parent = null)
    {
        if (!Known.TryGetValue(name, out var make))
        {
            Debug.WarnOnce($"There is no template {name}.");
            return null;
        }

        var made = Scene.Place(make(), parent);
        Layout.Now(made.Transform);
        return made;
    }
}
