namespace Libzarn.Store.Trie;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;
using Tagvex.Types;

/// <summary>An immutable map from byte keys to values, whose root hash names its whole content.</summary>
public interface ITrie
{
    /// <summary>Absent in the empty trie.</summary>
    INode? Root { get; }

    HashDigest<SHA256> Hash { get; }

    /// <summary>Whether the root is in the store.</summary>
    bool Recorded { get; }

    ITrie Set(KeyBytes key, IValue value);

    ITrie Remove(KeyBytes key);

    IValue? Get(KeyBytes key);

    IReadOnlyList<IValue?> Get(IReadOnlyList<KeyBytes> keys);

    /// <summary>The node at exactly this path, which may be a <see cref="HashNode"/>.</summary>
    INode? GetNode(Nibbles nibbles);

    IEnumerable<(KeyBytes Path, IValue Value)> IterateValues();

    IEnumerable<(Nibbles Path, INode Node)> IterateNodes();

    /// <summary>The values of this trie that <paramref name="other"/> lacks or holds differently.</summary>
    IEnumerable<(KeyBytes Path, IValue? TargetValue, IValue SourceValue)> Diff(ITrie other);
}
