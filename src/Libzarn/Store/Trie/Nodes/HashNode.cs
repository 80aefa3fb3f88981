namespace Libzarn.Store.Trie.Nodes;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;

/// <summary>Stands for a node that is stored under its own hash.</summary>
public sealed record HashNode(HashDigest<SHA256> HashDigest) : INode
{
    public IValue ToTagvex() => new Binary(HashDigest.ByteArray);

    public override int GetHashCode() => HashDigest.GetHashCode();
}
