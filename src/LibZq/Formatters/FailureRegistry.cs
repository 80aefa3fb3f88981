namespace Velmora.Formatters;

using System.Collections.Frozen;
using System.Reflection;
using Libzarn.Action;
using Velmora.Action;
using Members = IReadOnlyDictionary<string, object?>;

/// <summary>
/// Every type of failure that can be rebuilt, by its full name. Names come from other machines: one that is not listed here gives a
/// plain failure with the same message, and is never looked up as a type.
/// </summary>
public static class FailureRegistry
{
    private static readonly Type[] OfThePlatform =
    [
        typeof(ArgumentException), typeof(ArgumentNullException), typeof(ArgumentOutOfRangeException), typeof(FormatException),
        typeof(IndexOutOfRangeException), typeof(InvalidCastException), typeof(InvalidOperationException), typeof(KeyNotFoundException),
        typeof(NotSupportedException), typeof(NullReferenceException), typeof(OverflowException),
    ];

    private static readonly FrozenDictionary<string, Func<Members, Exception>> Makers = OfThePlatform
        .Concat(typeof(ActionBase).Assembly.GetTypes())
        .Concat(typeof(IAction).Assembly.GetTypes())
        .Where(type => type.IsAssignableTo(typeof(Exception)) && !type.IsAbstract)
        .Select(type => (type, Maker: MakerOf(type)))
        .Where(pair => pair.Maker is not null)
        .ToFrozenDictionary(pair => pair.type.FullName!, pair => pair.Maker!);

    public static Exception Make(string? typeName, Members members) =>
        typeName is not null && Makers.TryGetValue(typeName, out var maker) ? maker(members) : new(members.MessageOf(), members.InnerOf());

    /// <summary>The failure's own fields.</summary>
    public static IEnumerable<KeyValuePair<string, object?>> MembersOf(Exception failure) =>
        failure is IFailureMembers own ? own.Members : ChainFailures.MembersOf(failure);

    private static Func<Members, Exception>? MakerOf(Type type)
    {
        return ChainFailures.MakerOf(type) is { } known ? known
            : Constructor(typeof(Members)) is { } rebuild ? members => Invoke(rebuild, members)
            : Constructor(typeof(string), typeof(Exception)) is { } full ? members => Invoke(full, members.MessageOf(), members.InnerOf())
            : Constructor(typeof(string)) is { } message ? members => Invoke(message, members.MessageOf())
            : Constructor() is { } plain ? _ => Invoke(plain)
            : null;

        ConstructorInfo? Constructor(params Type[] types) => type.GetConstructor(types) is { } found
            && (types is not [var first, ..] || first != typeof(string) || found.GetParameters()[0].Name is "message")
                ? found
                : null;
    }

    private static Exception Invoke(ConstructorInfo constructor, params object?[] arguments) =>
        (Exception)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
