/*
 * Wraps an immutable dictionary from item id to quantity as a value type with equality by content,
 * a stable hash order and a serialized form. Reads go through the private Rewards property, which
 * replaces a missing dictionary with an empty one. Methods that change the contents leave this set
 * alone and return a plain immutable dictionary, which must be passed to a constructor to become a
 * RewardSet again. The nested Comparer ranks sets, relying on Ordered to line up their items.
 */
namespace Velmora.Model.Coupons;

using System.Collections;
using System.Collections.Immutable;
using System.Globalization;
using Tagvex.Types;

/// <summary>Items by row id, and how many of each.</summary>
public readonly struct RewardSet : IImmutableDictionary<int, uint>, IEquatable<RewardSet>
{
    /// <summary>
    /// Null in a default struct, for which no constructor ran; read it through Rewards, or such a
    /// value would throw.
    /// </summary>
    private readonly ImmutableDictionary<int, uint>? _rewards;

    /// <summary>
    /// A repeated item id is accepted only with the same quantity: (1, 5) twice gives one entry,
    /// while (1, 5) and (1, 6) throw an ArgumentException. Quantities are not summed.
    /// </summary>
    public RewardSet(params IEnumerable<(int ItemId, uint Quantity)> rewards) =>
        _rewards = ImmutableDictionary.CreateRange(rewards.Select(reward => KeyValuePair.Create(reward.ItemId, reward.Quantity)));

    public RewardSet(ImmutableDictionary<int, uint> rewards) => _rewards = rewards;

    /// <summary>
    /// Keys are stored as text and parsed with the invariant culture, matching Serialize, so the
    /// result does not depend on the machine's settings.
    /// </summary>
    public RewardSet(Dictionary serialized) => _rewards = serialized.ToImmutableDictionary(
        pair => int.Parse((Text)pair.Key, CultureInfo.InvariantCulture),
        pair => (uint)(Integer)pair.Value);

    public IEnumerable<int> Keys => Rewards.Keys;

    public IEnumerable<uint> Values => Rewards.Values;

    public int Count => Rewards.Count;

    /// <summary>
    /// The immutable dictionary promises no order, so hashing and comparing go through this sorted
    /// view.
    /// </summary>
    internal IEnumerable<KeyValuePair<int, uint>> Ordered => Rewards.OrderBy(reward => reward.Key);

    private ImmutableDictionary<int, uint> Rewards => _rewards ?? ImmutableDictionary<int, uint>.Empty;

    public uint this[int key] => Rewards[key];

    public static bool operator ==(RewardSet left, RewardSet right) => left.Equals(right);

    public static bool operator !=(RewardSet left, RewardSet right) => !left.Equals(right);

    public Dictionary Serialize() => new(Rewards.Select(reward =>
        KeyValuePair.Create<IKey, IValue>(new Text(reward.Key.ToString(CultureInfo.InvariantCulture)), (Integer)reward.Value)));

    public bool ContainsKey(int key) => Rewards.ContainsKey(key);

    public bool Contains(KeyValuePair<int, uint> pair) => Rewards.Contains(pair);

    public bool TryGetValue(int key, out uint value) => Rewards.TryGetValue(key, out value);

    public bool TryGetKey(int equalKey, out int actualKey) => Rewards.TryGetKey(equalKey, out actualKey);

    /// <summary>
    /// Throws if the key is present with another quantity, whereas SetItem overwrites it.
    /// </summary>
    public IImmutableDictionary<int, uint> Add(int key, uint value) => Rewards.Add(key, value);

    public IImmutableDictionary<int, uint> AddRange(IEnumerable<KeyValuePair<int, uint>> pairs) => Rewards.AddRange(pairs);

    public IImmutableDictionary<int, uint> SetItem(int key, uint value) => Rewards.SetItem(key, value);

    public IImmutableDictionary<int, uint> SetItems(IEnumerable<KeyValuePair<int, uint>> items) => Rewards.SetItems(items);

    public IImmutableDictionary<int, uint> Remove(int key) => Rewards.Remove(key);

    public IImmutableDictionary<int, uint> RemoveRange(IEnumerable<int> keys) => Rewards.RemoveRange(keys);

    public IImmutableDictionary<int, uint> Clear() => Rewards.Clear();

    /// <summary>
    /// With equal counts and unique keys, finding each pair of this set in the other is enough; no
    /// check in the other direction is needed.
    /// </summary>
    public bool Equals(RewardSet other) => Count == other.Count && Rewards.All(other.Contains);

    public override bool Equals(object? obj) => obj is RewardSet other && Equals(other);

    /// <summary>
    /// The hash depends on order, so it must run over Ordered for equal sets to agree. For one
    /// entry of item 3 with quantity 2 it is (1 * 31 + 3) * 31 + 2 = 1056.
    /// </summary>
    public override int GetHashCode() =>
        Ordered.Aggregate(Count, (hash, reward) => unchecked((((hash * 31) + reward.Key) * 31) + (int)reward.Value));

    public IEnumerator<KeyValuePair<int, uint>> GetEnumerator() => Rewards.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => Ordered.GetEnumerator();

    /// <summary>
    /// Fewer rewards first. Of equally many, the first difference by item id decides: the set with the smaller id, or with
    /// more of the same item, comes after.
    /// </summary>
    public sealed class Comparer : IComparer<RewardSet>
    {
        public int Compare(RewardSet x, RewardSet y)
        {
            if (x.Count != y.Count)
            {
                return x.Count.CompareTo(y.Count);
            }

            // The counts are equal here, so Zip leaves no item out.
            foreach (var (ofX, ofY) in x.Ordered.Zip(y.Ordered))
            {
                if (ofX.Key != ofY.Key)
                {
                    // Reversed on purpose: item 1 against item 2 gives 1, so the set with item 1
                    // sorts later.
                    return ofX.Key < ofY.Key ? 1 : -1;
                }

                if (ofX.Value != ofY.Value)
                {
                    return ofX.Value.CompareTo(ofY.Value);
                }
            }

            return 0;
        }
    }
}
