namespace Libzarn.Store.Trie;

using System.Security.Cryptography;
using Libzarn.Common;

/// <summary>A trie names a node that its store does not have.</summary>
public class MissingTrieNodeException(HashDigest<SHA256> hash, Exception? innerException = null)
    : KeyNotFoundException($"The trie node {hash} is missing from the store.", innerException)
{
    public HashDigest<SHA256> Hash => hash;
}
