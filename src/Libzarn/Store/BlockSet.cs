namespace Libzarn.Store;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Libzarn.Types.Blocks;

/// <summary>The blocks of a store as a dictionary.</summary>
public class BlockSet(IStore store, int cacheSize = 4096) : IDictionary<BlockHash, Block>, IReadOnlyDictionary<BlockHash, Block>
{
    private readonly LruCache<BlockHash, Block> _cache = new(cacheSize);

    public ICollection<BlockHash> Keys => [.. store.IterateBlockHashes()];

    public ICollection<Block> Values => [.. store.IterateBlockHashes().Select(Load).OfType<Block>()];

    public int Count => checked((int)store.CountBlocks());

    public bool IsReadOnly => false;

    IEnumerable<BlockHash> IReadOnlyDictionary<BlockHash, Block>.Keys => Keys;

    IEnumerable<Block> IReadOnlyDictionary<BlockHash, Block>.Values => Values;

    public Block this[BlockHash key]
    {
        get
        {
            var block = Load(key) ?? throw new KeyNotFoundException($"The given hash[{key}] was not found in this set.");
            return block.ProtocolVersion < BlockMetadata.PBFTProtocolVersion || block.Hash.Equals(key)
                ? block
                : throw new InvalidBlockHashException($"The given hash[{key}] was not equal to actual[{block.Hash}].");
        }

        set
        {
            if (!value.Hash.Equals(key))
            {
                throw new InvalidBlockHashException($"{value}.hash does not match to {key}");
            }

            value.ValidateTimestamp();
            Put(value);
        }
    }

    public void Add(BlockHash key, Block value) => this[key] = value;

    public void Add(KeyValuePair<BlockHash, Block> item) => this[item.Key] = item.Value;

    public bool ContainsKey(BlockHash key) => store.ContainsBlock(key);

    public bool Contains(KeyValuePair<BlockHash, Block> item) => ContainsKey(item.Key);

    public bool TryGetValue(BlockHash key, [MaybeNullWhen(false)] out Block value)
    {
        try
        {
            value = this[key];
            return true;
        }
        catch (KeyNotFoundException)
        {
            value = null;
            return false;
        }
    }

    public bool Remove(BlockHash key)
    {
        var removed = store.DeleteBlock(key);
        _cache.Remove(key);
        return removed;
    }

    public bool Remove(KeyValuePair<BlockHash, Block> item) => Remove(item.Key);

    public void Clear()
    {
        foreach (var key in Keys)
        {
            Remove(key);
        }
    }

    public void CopyTo(KeyValuePair<BlockHash, Block>[] array, int arrayIndex)
    {
        ArgumentNullException.ThrowIfNull(array);
        ArgumentOutOfRangeException.ThrowIfNegative(arrayIndex);
        if (Count > array.Length - arrayIndex)
        {
            throw new ArgumentException("The blocks do not fit into the given array.", nameof(array));
        }

        foreach (var pair in this)
        {
            array[arrayIndex++] = pair;
        }
    }

    public IEnumerator<KeyValuePair<BlockHash, Block>> GetEnumerator() =>
        Keys.Select(key => KeyValuePair.Create(key, this[key])).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Whoever calls this has looked at the block's time.</summary>
    internal void Put(Block block)
    {
        store.PutBlock(block);
        Keep(block.Hash, block);
    }

    /// <summary>A full block takes as much memory as hundreds of empty ones. Some always have room.</summary>
    private void Keep(BlockHash key, Block block) =>
        _cache.Set(key, block, Math.Clamp(block.Transactions.Count, 1, Math.Max(1, cacheSize / 8)));

    private Block? Load(BlockHash key)
    {
        if (_cache.TryGet(key, out var cached))
        {
            if (store.ContainsBlock(key))
            {
                return cached;
            }

            _cache.Remove(key);
        }

        var block = store.GetBlock(key);
        if (block is not null)
        {
            Keep(key, block);
        }

        return block;
    }
}
