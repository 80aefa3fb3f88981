namespace Libzarn.Store.Trie.Nodes;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex;

public static class INodeExtensions
{
    private static readonly Codec Codec = new();

    public static HashDigest<SHA256> Hash(this INode node) => node is HashNode hashNode
        ? hashNode.HashDigest
        : HashDigest<SHA256>.DeriveFrom(Codec.Encode(node.ToTagvex()));
}
