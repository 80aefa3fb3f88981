namespace Velmora.Action;

/// <summary>Reads a failure's record. The record comes from another machine: what is missing or of another type reads as absent.</summary>
internal static class FailureMembers
{
    public static string? MessageOf(this IReadOnlyDictionary<string, object?> members) => members.Get<string>("Message");

    public static Exception? InnerOf(this IReadOnlyDictionary<string, object?> members) =>
        members.Get<Exception>(nameof(Exception.InnerException));

    public static T? Get<T>(this IReadOnlyDictionary<string, object?> members, string name) =>
        members.TryGetValue(name, out var value) && value is T typed ? typed : default;
}
