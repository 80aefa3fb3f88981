namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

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

        foreach (var method in MethodsWithTemplates(assembly))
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

    /// <summary>
    /// Read from the tables in the assembly's file: to be asked for its methods, every type would have to be loaded, and would stay.
    /// </summary>
    private static unsafe HashSet<MethodInfo> MethodsWithTemplates(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length))
        {
            throw new ArgumentException($"{assembly} was not read from a file.", nameof(assembly));
        }

        MetadataReader tables = new(start, length);
        return
        [
            .. tables.CustomAttributes.Select(tables.GetCustomAttribute)
                .Where(attribute => attribute.Parent.Kind == HandleKind.MethodDefinition
                    && NameOf(attribute.Constructor) == nameof(TemplateAttribute))
                .Select(attribute => (MethodInfo)assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(attribute.Parent))!),
        ];

        string? NameOf(EntityHandle constructor) => constructor.Kind == HandleKind.MemberReference
            && tables.GetMemberReference((MemberReferenceHandle)constructor).Parent is { Kind: HandleKind.TypeReference } type
                ? tables.GetString(tables.GetTypeReference((TypeReferenceHandle)type).Name)
                : null;
    }
}
