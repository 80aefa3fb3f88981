namespace Libzarn.RocksDBStore;

using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Blocks;

/// <summary>
/// The chains of a store. A fork keeps only the heights after its branch point and reads the others from its parent, which
/// therefore outlives its own deletion as long as it has forks.
/// </summary>
internal sealed class ChainTable(IOrderedDatabase database) : IDisposable
{
    private const int CachedChains = 64;
    private const int CachedRanges = 1000;

    /// <summary>How many of a chain's newest blocks are kept twice.</summary>
    internal const int Copies = 256;

    private readonly Lock _writing = new();
    private LruCache<Guid, LruCache<(int Offset, int Limit), IReadOnlyList<BlockHash>>> _ranges = new(CachedChains);

    /// <summary>Once it is set, all that was written before is on the disk.</summary>
    public Guid? Canonical
    {
        get => database.Get([Prefix.Canonical]) is { } id ? new Guid(id) : null;
        set => database.Write([([Prefix.Canonical], value!.Value.ToByteArray())], sync: true);
    }

    public IEnumerable<Guid> ListIds() => database.ScanPrefix([Prefix.Chain])
        .Select(record => new Guid(record.Value))
        .Where(id => !IsDeleted(id));

    public long Count(Guid id) => ReadNumber(Key(Prefix.Count, id));

    public BlockHash? GetHash(Guid id, long index)
    {
        index = index < 0 ? checked(index + Count(id)) : index;
        return index < 0 || IsDeleted(id) ? null : ReadHash(OwnerOf(id, index), index);
    }

    public IEnumerable<BlockHash> Iterate(Guid id, int offset, int? limit)
    {
        if (limit is not { } count)
        {
            return IsDeleted(id) ? [] : Walk(id, offset, long.MaxValue).Select(entry => entry.Hash);
        }

        // What is read now goes into the cache of now: a change that is made meanwhile has replaced it.
        if (!_ranges.TryGet(id, out var ranges))
        {
            ranges = new(CachedRanges);
            _ranges.Set(id, ranges);
        }

        if (!ranges.TryGet((offset, count), out var hashes))
        {
            hashes = IsDeleted(id) ? [] : [.. Walk(id, offset, (long)offset + count).Select(entry => entry.Hash)];
            ranges.Set((offset, count), hashes);
        }

        return hashes;
    }

    /// <summary>A copy of the block stays with its place for a while.</summary>
    public long Append(Guid id, BlockHash hash, byte[]? copy = null, bool sync = false)
    {
        lock (_writing)
        {
            var index = Count(id);
            var place = RocksDBStoreBitConverter.GetBytes(index);
            IEnumerable<(byte[] Key, byte[]? Value)> changes = [
                (Key(Prefix.Index, id, place), hash.ToByteArray()),
                (Key(Prefix.Count, id), RocksDBStoreBitConverter.GetBytes(checked(index + 1))),
                Exists(id),
            ];
            database.Write(
                copy is null
                    ? changes
                    :
                    [
                        .. changes, (Key(Prefix.Copy, id, place), copy),
                        (Key(Prefix.Copy, id, RocksDBStoreBitConverter.GetBytes(index - Copies)), null),
                    ],
                sync);
            _ranges.Remove(id);
            return index;
        }
    }

    /// <summary>The copies of a chain's newest blocks, the last one at the end.</summary>
    public IEnumerable<byte[]> GetCopies(Guid id) => database.ScanPrefix(Key(Prefix.Copy, id)).Select(record => record.Value);

    public void Fork(Guid source, Guid destination, BlockHash branchpoint, long height)
    {
        lock (_writing)
        {
            if (height == 0 || !branchpoint.Equals(ReadHash(OwnerOf(source, height), height)))
            {
                return;
            }

            if (source == destination || HasForks(destination))
            {
                throw new InvalidOperationException($"The chain {destination} cannot be replaced: others read from it.");
            }

            var owner = OwnerOf(source, height);
            IEnumerable<(byte[] Key, byte[]? Value)> changes = [
                .. Deletions(Key(Prefix.Index, destination)),
                .. Deletions(Key(Prefix.Copy, destination)),
                (Key(Prefix.Deleted, destination), null),
                (Key(Prefix.Parent, destination), owner.ToByteArray()),
                (Key(Prefix.BranchPoint, destination), RocksDBStoreBitConverter.GetBytes(height)),
                (Key(Prefix.Count, destination), RocksDBStoreBitConverter.GetBytes(height + 1)),
                Exists(destination),
                (Key(Prefix.Fork, owner, destination.ToByteArray()), []),
            ];
            if (GetParent(destination) is { } old && old.Id != owner)
            {
                database.Write(changes.Prepend((Key(Prefix.Fork, old.Id, destination.ToByteArray()), null)));
                RemoveIfUnread(old.Id);
            }
            else
            {
                database.Write(changes);
            }

            ForgetRanges();
        }
    }

    public void Delete(Guid id)
    {
        lock (_writing)
        {
            if (HasForks(id))
            {
                database.Write([(Key(Prefix.Deleted, id), []), .. Deletions(Key(Prefix.Nonce, id))]);
            }
            else
            {
                Remove(id);
            }

            ForgetRanges();
        }
    }

    /// <summary>
    /// Gives the canonical chain all of its heights, then cuts it off its ancestors, then deletes all else. Stopped at any
    /// point, the chain reads the same as before.
    /// </summary>
    public void Prune(Guid canonical)
    {
        lock (_writing)
        {
            database.WriteInBatches(Walk(canonical, 0, long.MaxValue)
                .Select(entry =>
                    (Key(Prefix.Index, canonical, RocksDBStoreBitConverter.GetBytes(entry.Height)), (byte[]?)entry.Hash.ToByteArray())));
            database.Write([
                (Key(Prefix.Parent, canonical), null),
                (Key(Prefix.BranchPoint, canonical), null),
                (Key(Prefix.Deleted, canonical), null),
                .. Deletions(Key(Prefix.Fork, canonical)),
                .. database.ScanPrefix([Prefix.Chain])
                    .Where(record => new Guid(record.Value) != canonical)
                    .Select(record => (record.Key, (byte[]?)null)),
            ]);
            var id = canonical.ToByteArray();
            database.WriteInBatches(database.Scan([])
                .Where(record => record.Key[0] != Prefix.Canonical && !record.Key.AsSpan(1).StartsWith(id))
                .Select(record => (record.Key, (byte[]?)null)));
            ForgetRanges();
        }
    }

    public IEnumerable<(Address Address, long Nonce)> ListNonces(Guid id)
    {
        var prefix = Key(Prefix.Nonce, id);
        return database.ScanPrefix(prefix)
            .Select(record => (new Address(record.Key[prefix.Length..]), RocksDBStoreBitConverter.ToInt64(record.Value)));
    }

    public long GetNonce(Guid id, Address address) => ReadNumber(Key(Prefix.Nonce, id, address.ToByteArray()));

    public void IncreaseNonce(Guid id, Address address, long delta)
    {
        lock (_writing)
        {
            var nonce = checked(GetNonce(id, address) + delta);
            database.Write([
                (Key(Prefix.Nonce, id, address.ToByteArray()), RocksDBStoreBitConverter.GetBytes(nonce)),
                Exists(id),
            ]);
        }
    }

    public void ForkNonces(Guid source, Guid destination)
    {
        lock (_writing)
        {
            database.WriteInBatches(ListNonces(source).Select(entry => (
                Key(Prefix.Nonce, destination, entry.Address.ToByteArray()),
                (byte[]?)RocksDBStoreBitConverter.GetBytes(entry.Nonce))));
        }
    }

    public byte[]? GetCommit(Guid id) => database.Get(Key(Prefix.Commit, id));

    public void PutCommit(Guid id, byte[] commit) => database.Write([(Key(Prefix.Commit, id), commit), Exists(id)]);

    public void Dispose() => database.Dispose();

    private static byte[] OwnRecords => [Prefix.Deleted, Prefix.Parent, Prefix.BranchPoint, Prefix.Count, Prefix.Chain];

    internal static byte[] Key(byte prefix, Guid id, byte[]? rest = null) => [prefix, .. id.ToByteArray(), .. rest ?? []];

    private static (byte[] Key, byte[]? Value) Exists(Guid id) => (Key(Prefix.Chain, id), id.ToByteArray());

    private IEnumerable<(byte[] Key, byte[]? Value)> Deletions(byte[] prefix) =>
        database.ScanPrefix(prefix).Select(record => (record.Key, (byte[]?)null));

    private void Remove(Guid id)
    {
        IEnumerable<(byte[] Key, byte[]? Value)> changes = [
            .. Deletions(Key(Prefix.Index, id)),
            .. Deletions(Key(Prefix.Copy, id)),
            .. Deletions(Key(Prefix.Nonce, id)),
            .. OwnRecords.Select(prefix => (Key(prefix, id), (byte[]?)null)),
        ];
        if (GetParent(id) is { } parent)
        {
            database.Write(changes.Append((Key(Prefix.Fork, parent.Id, id.ToByteArray()), null)));
            RemoveIfUnread(parent.Id);
        }
        else
        {
            database.Write(changes);
        }
    }

    /// <summary>A deleted chain goes with the last of its forks.</summary>
    private void RemoveIfUnread(Guid id)
    {
        if (IsDeleted(id) && !HasForks(id))
        {
            Remove(id);
        }
    }

    private bool HasForks(Guid id) => database.ScanPrefix(Key(Prefix.Fork, id)).Any();

    private bool IsDeleted(Guid id) => database.Contains(Key(Prefix.Deleted, id));

    private (Guid Id, long BranchPoint)? GetParent(Guid id) =>
        database.Get(Key(Prefix.Parent, id)) is { } parent && database.Get(Key(Prefix.BranchPoint, id)) is { } branchPoint
            ? (new Guid(parent), RocksDBStoreBitConverter.ToInt64(branchPoint))
            : null;

    private long ReadNumber(byte[] key) => database.Get(key) is { } number ? RocksDBStoreBitConverter.ToInt64(number) : 0;

    private BlockHash? ReadHash(Guid owner, long index) =>
        database.Get(Key(Prefix.Index, owner, RocksDBStoreBitConverter.GetBytes(index))) is { } hash ? new BlockHash(hash) : null;

    /// <summary>The chain that holds this height of the chain.</summary>
    private Guid OwnerOf(Guid id, long index)
    {
        while (GetParent(id) is { } parent && index <= parent.BranchPoint)
        {
            id = parent.Id;
        }

        return id;
    }

    /// <summary>The hashes from height <paramref name="from"/> to below <paramref name="to"/>, each from the chain that holds it.</summary>
    private IEnumerable<(long Height, BlockHash Hash)> Walk(Guid id, long from, long to)
    {
        to = Math.Min(to, Count(id));
        var parts = new Stack<(Guid Owner, long From, long To)>();
        while (from < to)
        {
            var parent = GetParent(id);
            var start = Math.Max(from, parent?.BranchPoint + 1 ?? 0);
            if (start < to)
            {
                parts.Push((id, start, to));
            }

            if (parent is null)
            {
                break;
            }

            id = parent.Value.Id;
            to = Math.Min(to, parent.Value.BranchPoint + 1);
        }

        foreach ((var owner, var start, var end) in parts)
        {
            var prefix = Key(Prefix.Index, owner);
            foreach ((var key, var hash) in database.Scan([.. prefix, .. RocksDBStoreBitConverter.GetBytes(start)]))
            {
                if (!key.AsSpan().StartsWith(prefix)
                    || RocksDBStoreBitConverter.ToInt64(key[prefix.Length..]) is var height && height >= end)
                {
                    break;
                }

                yield return (height, new BlockHash(hash));
            }
        }
    }

    private void ForgetRanges() => _ranges = new(CachedChains);

    /// <summary>The first byte of each kind of record; the chain's id follows.</summary>
    internal static class Prefix
    {
        public const byte Canonical = (byte)'C';
        public const byte Index = (byte)'I';
        public const byte Count = (byte)'c';
        public const byte Chain = (byte)'h';
        public const byte Nonce = (byte)'N';
        public const byte Parent = (byte)'P';
        public const byte BranchPoint = (byte)'p';
        public const byte Fork = (byte)'f';
        public const byte Deleted = (byte)'d';
        public const byte Commit = (byte)'M';
        public const byte Copy = (byte)'B';
    }
}
