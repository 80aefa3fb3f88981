namespace Velmora.Blockchain;

using Libzarn.Types.Blocks;

/// <summary>The hashes of the newest blocks. The first one that is stored for an index stays.</summary>
public class BlockHashCache(int maxCapacity)
{
    private readonly Lock _lock = new();
    private readonly OrderedDictionary<long, BlockHash> _hashes = new(maxCapacity);

    public int MaxCapacity => maxCapacity;

    public void Add(long blockIndex, BlockHash blockHash)
    {
        lock (_lock)
        {
            if (_hashes.ContainsKey(blockIndex))
            {
                return;
            }

            if (_hashes.Count >= maxCapacity)
            {
                _hashes.RemoveAt(0);
            }

            _hashes.Add(blockIndex, blockHash);
        }
    }

    public bool TryGetBlockHash(long blockIndex, out BlockHash blockHash)
    {
        lock (_lock)
        {
            return _hashes.TryGetValue(blockIndex, out blockHash);
        }
    }

    public bool Remove(long blockIndex)
    {
        lock (_lock)
        {
            return _hashes.Remove(blockIndex);
        }
    }

    public void Clear()
    {
        lock (_lock)
        {
            _hashes.Clear();
        }
    }
}
