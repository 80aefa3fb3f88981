namespace Libzarn.Store.Trie.Nodes;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;

/// <summary>Stands for a node that is stored under its own hash.</summary>
public sealed class HashNode : INode, IEquatable<HashNode>
{
    // Most of a trie are hashes that pass unchanged from one version to the next: they share this value.
    private readonly IValue _encoded;

    public HashNode(HashDigest<SHA256> hashDigest)
        : this(hashDigest, hashDigest.Encoded)
    {
    }

    internal HashNode(IValue encoded)
        : this(new HashDigest<SHA256>(encoded), encoded)
    {
    }

    private HashNode(HashDigest<SHA256> hashDigest, IValue encoded)
    {
        HashDigest = hashDigest;
        _encoded = encoded;
    }

    public HashDigest<SHA256> HashDigest { get; }

    public static bool operator ==(HashNode? left, HashNode? right) => Equals(left, right);

    public static bool operator !=(HashNode? left, HashNode? right) => !Equals(left, right);

    public IValue ToTagvex() => _encoded;

    public bool Equals(HashNode? other) => other is not null && HashDigest.Equals(other.HashDigest);

    public override bool Equals(object? obj) => Equals(obj as HashNode);

    public override int GetHashCode() => HashDigest.GetHashCode();
}
