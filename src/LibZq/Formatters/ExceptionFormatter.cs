/*
 * Writes a failure as named, typed members and builds it again from them. Serialize joins the
 * common members with those FailureRegistry adds for the failure's type, and FailureMemberKind
 * picks how each value is written. Deserialize collects the members into a dictionary, then
 * Rebuild has FailureRegistry make the failure and sets its code, source and stack trace. Both
 * sides must use the same T, since its name is written and compared.
 */
namespace Velmora.Formatters;

using System.Runtime.ExceptionServices;
using MessagePack;
using MessagePack.Formatters;
using Velmora.Action;

/// <summary>
/// A failure travels as a map of its members. The map counts entries, but each member is three items: name, type and value. Its first
/// entry names the formatter's type; the failure's own type is a member.
/// </summary>
public sealed class ExceptionFormatter<T> : IMessagePackFormatter<T?>
    where T : Exception
{
    private const string TypeKey = "ExceptionType";
    private const string ClassName = "ClassName";
    private const string StackTrace = "StackTraceString";
    /// <summary>
    /// The code .NET gives a plain Exception; the literal is above int.MaxValue, hence unchecked.
    /// </summary>
    private const int GeneralFailure = unchecked((int)0x80131500);

    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }

        KeyValuePair<string, object?>[] members = [.. MembersOf(value), .. FailureRegistry.MembersOf(value)];
        // One more than the members, for the type entry. That entry has two items and a member
        // three, so a reader that expects plain name and value pairs would lose its place.
        writer.WriteMapHeader(members.Length + 1);
        writer.Write(TypeKey);
        writer.Write(typeof(T).FullName);
        foreach (var (name, member) in members)
        {
            var kind = FailureMemberKind.Of(member);
            writer.Write(name);
            writer.Write(kind.Name);
            kind.Write(ref writer, member, options);
        }
    }

    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
        {
            return null;
        }

        // A failure can hold an inner failure, so nesting is counted and bounded.
        options.Security.DepthStep(ref reader);
        try
        {
            return (T)Rebuild(ReadMembers(ref reader, options));
        }
        finally
        {
            reader.Depth--;
        }
    }

    private static Dictionary<string, object?> ReadMembers(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        var members = new Dictionary<string, object?>();
        string? typeName = null;
        for (var left = reader.ReadMapHeader(); left > 0; left--)
        {
            var name = reader.ReadString();
            if (string.IsNullOrWhiteSpace(name))
            {
                throw new MessagePackSerializationException("Exception Name is missing.");
            }

            // Must come before the kind is read, because this entry has none: its second item is
            // already the value.
            if (name is TypeKey)
            {
                typeName = reader.ReadString();
                continue;
            }

            var kind = reader.ReadString();
            // The kind is looked up in a fixed table, so no type is loaded by a name from the
            // wire. An unknown kind throws, and a repeated member name keeps the last value.
            members[name] = string.IsNullOrWhiteSpace(kind)
                ? throw new MessagePackSerializationException("Exception type information is missing.")
                : FailureMemberKind.Find(kind) is { } known
                    ? known.Read(ref reader, options)
                    : throw new MessagePackSerializationException($"Exception type cannot be found for '{kind}'.");
        }

        // Checked after the loop, so the type entry may stand anywhere in the map. The name is
        // only compared as text, never resolved.
        return string.IsNullOrWhiteSpace(typeName) ? throw new MessagePackSerializationException(
            "Exception exception type name is missing.")
            : typeName == typeof(T).FullName ? members
            : throw new MessagePackSerializationException($"Exception exception type cannot be found for '{typeName}'.");
    }

    private static Exception Rebuild(Dictionary<string, object?> members)
    {
        var failure = FailureRegistry.Make(members.Get<string>(ClassName), members);
        // A code of 0 would mean success, so it is replaced by the general one.
        failure.HResult = members.Get<int>(nameof(Exception.HResult)) is var code and not 0 ? code : GeneralFailure;
        failure.Source = members.Get<string>(nameof(Exception.Source));
        // The runtime accepts a remote trace only on an exception that has not been thrown and has
        // no trace yet, so the registry must hand over a fresh one. An empty trace is skipped.
        return members.Get<string>(StackTrace) is { Length: > 0 } trace
            ? ExceptionDispatchInfo.SetRemoteStackTrace(failure, trace)
            : failure;
    }

    /// <summary>What every failure has. Its free data stays at home: nobody knows what lies in it.</summary>
    private static KeyValuePair<string, object?>[] MembersOf(T failure) =>
    [
        new(ClassName, failure.GetType().FullName),
        new(nameof(Exception.Message), failure.Message),
        new(nameof(Exception.Data), null),
        new(nameof(Exception.InnerException), failure.InnerException),
        new("HelpURL", failure.HelpLink),
        new(StackTrace, failure.StackTrace),
        new("RemoteStackTraceString", null),
        new("RemoteStackIndex", 0),
        new("ExceptionMethod", null),
        new(nameof(Exception.HResult), failure.HResult),
        new(nameof(Exception.Source), failure.Source),
    ];
}
