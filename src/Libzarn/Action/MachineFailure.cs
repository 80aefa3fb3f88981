namespace Libzarn.Action;

using Libzarn.Store.Trie;

/// <summary>
/// Failures of this machine, not of an action: out of memory, or a record of the state that cannot be read. All other machines come
/// to a result, so this one must stop. Whoever catches failures of any kind lets these pass.
/// </summary>
public static class MachineFailure
{
    public static bool Is(Exception failure) =>
        failure is OutOfMemoryException or MissingTrieNodeException or InvalidTrieNodeException
        || (failure.InnerException is { } cause && Is(cause));
}
