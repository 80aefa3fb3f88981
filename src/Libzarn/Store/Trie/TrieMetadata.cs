namespace Libzarn.Store.Trie;

using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;

/// <summary>What a world trie says of itself under the empty key.</summary>
public class TrieMetadata : ITagvexable
{
    public TrieMetadata(int version)
    {
        if (version is < BlockMetadata.WorldStateProtocolVersion or > BlockMetadata.CurrentProtocolVersion)
        {
            throw new ArgumentException(
                $"Given version cannot be less than {BlockMetadata.WorldStateProtocolVersion} or greater than "
                + $"{BlockMetadata.CurrentProtocolVersion}: {version}",
                nameof(version));
        }

        Version = version;
    }

    public TrieMetadata(IValue encoded)
        : this(encoded is List list
            ? (int)(Integer)list[0]
            : throw new ArgumentException($"Given {nameof(encoded)} must be a list: {encoded.GetType()}", nameof(encoded)))
    {
    }

    public int Version { get; }

    public IValue Encoded => new List((IValue)new Integer(Version));
}
