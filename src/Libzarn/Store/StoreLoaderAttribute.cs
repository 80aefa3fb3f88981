namespace Libzarn.Store;

using System.Reflection;

/// <summary>
/// Marks the function that opens a store from a URI of the given scheme, together with its state store.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class StoreLoaderAttribute(string uriScheme) : Attribute
{
    private const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Lazy<(string UriScheme, StoreLoader Loader)[]> Loaders = new(() => [.. FindLoaders()]);

    public delegate (IStore Store, IStateStore StateStore) StoreLoader(Uri storeUri);

    public string UriScheme { get; } = uriScheme.ToLowerInvariant();

    /// <summary>Answers nothing when no loader knows the scheme.</summary>
    public static (IStore Store, IStateStore StateStore)? LoadStore(Uri storeUri) =>
        Loaders.Value.Where(entry => entry.UriScheme == storeUri.Scheme).Select(entry => entry.Loader).FirstOrDefault()?.Invoke(storeUri);

    public static IEnumerable<(string UriScheme, Type DeclaringType)> ListStoreLoaders() =>
        Loaders.Value.Select(entry => (entry.UriScheme, entry.Loader.Method.DeclaringType!));

    private static IEnumerable<(string UriScheme, StoreLoader Loader)> FindLoaders() =>
        from assembly in FindAssemblies()
        from type in TypesOf(assembly)
        from method in type.GetMethods(AnyStatic)
        from mark in method.GetCustomAttributes<StoreLoaderAttribute>()
        let loader = Delegate.CreateDelegate(typeof(StoreLoader), method, throwOnBindFailure: false) as StoreLoader
        where loader is not null
        select (mark.UriScheme, loader);

    /// <summary>This library, those that are named after it (loaded or not), and all loaded ones that use it.</summary>
    private static IEnumerable<Assembly> FindAssemblies()
    {
        var own = typeof(StoreLoaderAttribute).Assembly;
        var name = own.GetName().Name!;
        var named = (AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") as string ?? string.Empty)
            .Split(Path.PathSeparator, StringSplitOptions.RemoveEmptyEntries)
            .Select(path => Path.GetFileNameWithoutExtension(path)!)
            .Where(file => file.StartsWith(name + ".", StringComparison.Ordinal))
            .Select(Assembly.Load);
        var users = AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly.GetReferencedAssemblies().Any(reference => reference.Name == name));
        return named.Concat(users).Prepend(own).Distinct();
    }

    private static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (Exception e) when (e is ReflectionTypeLoadException or TypeLoadException or FileNotFoundException)
        {
            return [];
        }
    }
}
