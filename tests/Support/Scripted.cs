namespace Velmora.Tests;

using System.Reflection;

/// <summary>
/// Stands in for any interface. It answers as a test has told it to; else its properties give what was set last, be it by a
/// method such as SetName or UpdateNameAsync, and all other answers are empty.
/// </summary>
public class Scripted<T> : DispatchProxy
    where T : class
{
    private readonly Dictionary<string, Func<object?[], object?>> _answers = [];
    private readonly Dictionary<string, object?> _values = [];
    private readonly List<(string Method, object?[] Arguments)> _calls = [];

    public T Object => (T)(object)this;

    public static Scripted<T> Make() => (Scripted<T>)(object)Create<T, Scripted<T>>();

    /// <summary>What the method was given, call by call.</summary>
    public IReadOnlyList<object?[]> Calls(string method)
    {
        lock (_calls)
        {
            return [.. _calls.Where(call => call.Method == method).Select(call => call.Arguments)];
        }
    }

    /// <summary>How often anything was asked.</summary>
    public int Count
    {
        get
        {
            lock (_calls)
            {
                return _calls.Count(call => !call.Method.StartsWith("get_", StringComparison.Ordinal));
            }
        }
    }

    /// <summary>Stands before the answer that a method gives now.</summary>
    public void Wrap(string method, Func<Func<object?>, object?> wrap)
    {
        var answer = _answers[method];
        _answers[method] = arguments => wrap(() => answer(arguments));
    }

    /// <summary>An answer may be a task, where the method gives one, or what comes out of it.</summary>
    public Scripted<T> Answer(string method, Func<object?[], object?> answer)
    {
        _answers[method] = answer;
        return this;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var name = targetMethod!.Name;
        var arguments = args ?? [];
        lock (_calls)
        {
            _calls.Add((name, arguments));
            if (arguments is [var value])
            {
                _values[NameOf(name)] = value;
            }
        }

        foreach (var parameter in targetMethod.GetParameters().Where(parameter => parameter.IsOut))
        {
            arguments[parameter.Position] = Empty(parameter.ParameterType.GetElementType()!);
        }

        return Give(targetMethod.ReturnType, () =>
            _answers.TryGetValue(name, out var answer) ? answer(arguments)
                : name.StartsWith("get_", StringComparison.Ordinal) ? _values.GetValueOrDefault(NameOf(name))
                : null);
    }

    private static string NameOf(string method) => new[] { "get_", "set_", "Set", "Update" }
        .Where(start => method.StartsWith(start, StringComparison.Ordinal))
        .Select(start => method[start.Length..])
        .FirstOrDefault(method)
        .Replace("Async", string.Empty, StringComparison.Ordinal);

    private static object? Give(Type type, Func<object?> answer)
    {
        if (!type.IsAssignableTo(typeof(Task)))
        {
            return type == typeof(void) ? null : answer() ?? Empty(type);
        }

        var result = type.IsGenericType ? type.GenericTypeArguments[0] : typeof(bool);
        return typeof(Scripted<T>)
            .GetMethod(nameof(Later), BindingFlags.NonPublic | BindingFlags.Static)!
            .MakeGenericMethod(result)
            .Invoke(null, [answer]);
    }

    private static async Task<TResult> Later<TResult>(Func<object?> answer) => answer() switch
    {
        Task<TResult> task => await task,
        null => (TResult)Empty(typeof(TResult))!,
        var result => (TResult)result,
    };

    private static object? Empty(Type type) =>
        type.IsValueType ? Activator.CreateInstance(type)
        : type.IsGenericType && type.IsAssignableTo(typeof(System.Collections.IEnumerable)) && type.IsInterface
            ? Array.CreateInstance(type.GenericTypeArguments[^1], 0)
        : null;
}
