namespace Libzarn.Types;

using Tagvex.Types;

internal static class TagvexExtensions
{
    public static Dictionary AsDictionary(this IValue encoded) => As<Dictionary>(encoded);

    public static List AsList(this IValue encoded) => As<List>(encoded);

    private static T As<T>(IValue encoded)
        where T : class, IValue => encoded as T ?? throw new ArgumentException(
            $"Given {nameof(encoded)} must be of type {typeof(T).FullName}: {encoded?.GetType().FullName}", nameof(encoded));
}
