/*
 * Keeps boss levels in an ordered dictionary from level to a claimed flag and passes the
 * dictionary members on to it. One constructor fills it from a list of level and flag pairs, and
 * Serialize writes such pairs back sorted by level. Enumeration follows insertion, so levels added
 * as 3, 1 come back as 1, 3 after a round trip.
 */
namespace Velmora.Model.State;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Tagvex.Types;

/// <summary>
/// The boss levels that a character saw fall, and whether it claimed their rewards. Rewards are drawn in this order.
/// </summary>
public class WorldBossKillRewardRecord : IDictionary<int, bool>, IState
{
    private readonly OrderedDictionary<int, bool> _levels = [];

    public WorldBossKillRewardRecord()
    {
    }

    public WorldBossKillRewardRecord(List serialized)
    {
        foreach (var pair in serialized.Cast<List>())
        {
            // The indexer lets a repeated level overwrite the earlier flag, where Add would throw.
            _levels[pair[0].ToInteger()] = pair[1].ToBoolean();
        }
    }

    public ICollection<int> Keys => _levels.Keys;

    public ICollection<bool> Values => _levels.Values;

    public int Count => _levels.Count;

    public bool IsReadOnly => false;

    public bool this[int key]
    {
        get => _levels[key];
        set => _levels[key] = value;
    }

    /// <summary>
    /// The given level itself is left out: with only level 2 unclaimed, 2 gives false and 3 gives
    /// true.
    /// </summary>
    public bool IsClaimable(int level) => _levels.Any(pair => pair.Key < level && !pair.Value);

    public void Add(int key, bool value) => _levels.Add(key, value);

    public void Add(KeyValuePair<int, bool> item) => Add(item.Key, item.Value);

    public bool ContainsKey(int key) => _levels.ContainsKey(key);

    public bool Contains(KeyValuePair<int, bool> item) => Pairs.Contains(item);

    public bool TryGetValue(int key, [MaybeNullWhen(false)] out bool value) => _levels.TryGetValue(key, out value);

    public bool Remove(int key) => _levels.Remove(key);

    public bool Remove(KeyValuePair<int, bool> item) => Pairs.Remove(item);

    public void Clear() => _levels.Clear();

    public void CopyTo(KeyValuePair<int, bool>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);

    public IEnumerator<KeyValuePair<int, bool>> GetEnumerator() => _levels.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Sorting makes the stored form independent of the order of insertion.
    /// </summary>
    public IValue Serialize() => new List(
        _levels.OrderBy(pair => pair.Key).Select(pair => new List(pair.Key.Serialize(), pair.Value.Serialize())));

    /// <summary>
    /// OrderedDictionary implements the pair-based members explicitly, so they are reached through
    /// this view.
    /// </summary>
    private ICollection<KeyValuePair<int, bool>> Pairs => _levels;
}
