namespace Libzarn.Store.Trie;

using Tagvex.Types;

public static class TrieExtensions
{
    public static readonly KeyBytes MetadataKey = new([]);

    public static TrieMetadata? GetMetadata(this ITrie trie) =>
        trie.Get(MetadataKey) is { } encoded ? new TrieMetadata(encoded) : null;

    public static ITrie SetMetadata(this ITrie trie, TrieMetadata metadata) => trie.SetMetadata(metadata.Encoded);

    public static ITrie SetMetadata(this ITrie trie, IValue encoded) => trie.Set(MetadataKey, encoded);
}
