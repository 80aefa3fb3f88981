namespace Libzarn.Store.Trie;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Store.Trie.Nodes;
using Tagvex.Types;

public partial class MerkleTrie
{
    /// <summary>Whether <paramref name="proof"/> shows that the trie of this root hash holds the value at the key.</summary>
    public static bool ValidateProof(HashDigest<SHA256> stateRootHash, IReadOnlyList<INode> proof, KeyBytes key, IValue value)
    {
        var expected = stateRootHash;
        var cursor = new PathCursor(key);
        for (var i = 0; i < proof.Count; i++)
        {
            if (proof[i] is HashNode)
            {
                return false;
            }

            var encoded = Codec.Encode(proof[i].ToTagvex());
            var wouldBeEmbedded = i > 0 && encoded.Length <= HashDigest<SHA256>.Size;
            if (wouldBeEmbedded || !HashDigest<SHA256>.DeriveFrom(encoded).Equals(expected))
            {
                return false;
            }

            var last = i == proof.Count - 1;
            switch (ResolveToNextCandidateNode(proof[i], cursor))
            {
                case (HashNode next, var rest) when !last:
                    expected = next.HashDigest;
                    cursor = rest;
                    break;
                case (ValueNode found, var rest):
                    return last && !rest.RemainingAnyNibbles && found.Value.Equals(value);
                default:
                    return false;
            }
        }

        return false;
    }

    /// <summary>The stored nodes on the way to a value, the root first.</summary>
    public IImmutableList<INode> GenerateProof(KeyBytes key, IValue value)
    {
        if (!Recorded)
        {
            throw new InvalidOperationException($"A proof can only be retrieved from a recorded {nameof(ITrie)}");
        }

        if (Root is null)
        {
            throw new InvalidOperationException($"A proof can only be retrieved from a non-null {nameof(Root)}");
        }

        if (Root is not HashNode)
        {
            throw new InvalidOperationException($"Encountered an unexpected node type {Root.GetType()}");
        }

        ImmutableList<INode> proof = [];
        (INode? Node, PathCursor Cursor)? candidate = (Root, new PathCursor(key));
        while (candidate is (HashNode hashNode, var cursor))
        {
            var node = ReadNode(hashNode);
            proof = proof.Add(node);
            candidate = ResolveToNextCandidateNode(node, cursor)
                ?? throw new ArgumentException($"Given key {key} could not be properly resolved.", nameof(key));
        }

        if (candidate is not (ValueNode found, var rest))
        {
            throw new ArgumentException("Failed to get a proof.");
        }

        if (rest.RemainingAnyNibbles)
        {
            throw new ArgumentException(
                $"Given key {key} could not be fully resolved due to prematurely encountering a {nameof(ValueNode)}", nameof(key));
        }

        return found.Value.Equals(value)
            ? proof
            : throw new ArgumentException(
                $"Given value {value} does not match the actual value {found.Value} at key {key}.", nameof(value));
    }

    private static (INode Node, PathCursor Cursor)? ResolveToNextCandidateNode(INode? node, PathCursor cursor) => node switch
    {
        null => null,
        HashNode or ValueNode => (node, cursor),
        ShortNode shortNode => cursor.RemainingNibblesStartWith(shortNode.Key)
            ? ResolveToNextCandidateNode(shortNode.Value, cursor.Next(shortNode.Key.Length))
            : null,
        FullNode fullNode when cursor.RemainingAnyNibbles =>
            ResolveToNextCandidateNode(fullNode.Children[cursor.NextNibble], cursor.Next(1)),
        FullNode { Value: { } value } => (value, cursor),
        FullNode => null,
        _ => throw new ArgumentException($"Encountered an unexpected node type {node.GetType()}", nameof(node)),
    };
}
