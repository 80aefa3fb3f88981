namespace Libzarn.Store;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie;

public interface IStateStore : IDisposable
{
    /// <summary>Opens the trie of a root hash; without one the empty trie. Nothing is read before the trie is used.</summary>
    ITrie GetStateRoot(HashDigest<SHA256>? stateRootHash);

    /// <summary>Writes the trie's new nodes and returns the trie over the stored root.</summary>
    ITrie Commit(ITrie trie);

    /// <summary>Writes these tries, puts their root hashes at the keys of another one, and writes that: all at once.</summary>
    ITrie Commit(ITrie trie, IEnumerable<(KeyBytes Key, ITrie Linked)> links);
}
