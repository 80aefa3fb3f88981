namespace Velmora.Action;

/// <summary>A failure with fields of its own; they travel to the client beside its message, under these names.</summary>
public interface IFailureMembers
{
    IEnumerable<KeyValuePair<string, object?>> Members { get; }
}
