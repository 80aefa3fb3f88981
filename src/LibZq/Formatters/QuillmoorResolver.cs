namespace Velmora.Formatters;

using System.Reflection;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using MessagePack;
using MessagePack.Formatters;
using Tagvex.Types;
using Velmora.Action;

/// <summary>Finds the formatters of the rules' own values.</summary>
public sealed class QuillmoorResolver : IFormatterResolver
{
    public static readonly QuillmoorResolver Instance = new();

    private QuillmoorResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => Cache<T>.Formatter;

    private static class Cache<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter =
            (IMessagePackFormatter<T>?)QuillmoorResolverGetFormatterHelper.GetFormatter(typeof(T));
    }
}

internal static class QuillmoorResolverGetFormatterHelper
{
    /// <summary>Exact types only: a derived class finds nothing.</summary>
    private static readonly OrderedDictionary<Type, object> Formatters = new()
    {
        [typeof(Address)] = new AddressFormatter(),
        [typeof(Exception)] = new ExceptionFormatter<Exception>(),
        [typeof(FungibleAssetValue)] = new FungibleAssetValueFormatter(),
        [typeof(PublicKey)] = new PublicKeyFormatter(),
        [typeof(Dictionary)] = new TagvexFormatter<Dictionary>(),
        [typeof(IValue)] = new TagvexFormatter<IValue>(),
        [typeof(ActionBase)] = new QMActionFormatter(),
        [typeof(Currency)] = new CurrencyFormatter(),
    };

    private static readonly Lazy<IReadOnlyList<Module>> Modules = new(() => [.. Formatters.Keys.Select(type => type.Module).Distinct()]);

    public static object? GetFormatter(Type type)
    {
        if (Formatters.TryGetValue(type, out var formatter))
        {
            return formatter;
        }

        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ValueTuple<,>)
            ? Activator.CreateInstance(typeof(ValueTupleFormatter<,>).MakeGenericType(type.GetGenericArguments()))
            : null;
    }

    public static IReadOnlyList<Module> GetAssemblies() => Modules.Value;
}
