namespace Libzarn.Store.Trie;

/// <summary>A malformed or unexpected node.</summary>
public class InvalidTrieNodeException(string message, Exception? innerException = null) : Exception(message, innerException);
