namespace Velmora.Rpc;

using MessagePack;
using MessagePack.Formatters;
using Tagvex.Types;
using Velmora.Renderers;

/// <summary>Finds the formatters of evaluations and of their extra values.</summary>
public sealed class GeneratedResolver : IFormatterResolver
{
    public static readonly GeneratedResolver Instance = new();

    private GeneratedResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => Cache<T>.Formatter;

    private static class Cache<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter =
            (IMessagePackFormatter<T>?)GeneratedResolverGetFormatterHelper.GetFormatter(typeof(T));
    }
}

internal static class GeneratedResolverGetFormatterHelper
{
    private static readonly Dictionary<Type, Func<object>> Formatters = new()
    {
        [typeof(Dictionary<string, IValue>)] = () => new DictionaryFormatter<string, IValue>(),
        [typeof(QMActionEvaluation)] = () => new QMActionEvaluationFormatter(),
    };

    public static object? GetFormatter(Type type) => Formatters.GetValueOrDefault(type)?.Invoke();
}
