namespace Velmora.Model.State;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>
/// The board of a week of the older arena. Its entries decode one by one, and all of them only when somebody asks for the
/// ranking.
/// </summary>
public class WeeklyArenaState : State, IDictionary<Address, ArenaInfo>
{
    /// <summary>Weeks that were opened in these blocks carry the scores of the week before.</summary>
    private const long ScoresCarriedFrom = 2968000;
    private const long ScoresCarriedUntil = 3024000;

    private readonly OrderedDictionary<Address, LazyState<ArenaInfo, Dictionary>> _map = [];
    private List<ArenaInfo>? _ranking;

    public WeeklyArenaState(int index) : this(DeriveAddress(index))
    {
    }

    public WeeklyArenaState(Address address) : base(address)
    {
    }

    public WeeklyArenaState(IValue serialized) : base((Dictionary)serialized)
    {
        var dictionary = (Dictionary)serialized;
        ResetIndex = dictionary.GetLong("resetIndex");
        Ended = dictionary["ended"].ToBoolean();
        foreach (var (avatarAddress, info) in (Dictionary)dictionary["map"])
        {
            _map.Add(avatarAddress.ToAddress(), new((Dictionary)info, form => new ArenaInfo(form)));
        }
    }

    /// <summary>The block in which the challenges were filled up last.</summary>
    public long ResetIndex { get; set; }

    public bool Ended { get; private set; }

    public IReadOnlyDictionary<Address, LazyState<ArenaInfo, Dictionary>> Map => _map;

    /// <summary>The highest scores first; of equal ones the lowest combat power.</summary>
    public IReadOnlyList<ArenaInfo> OrderedArenaInfos => _ranking ??=
        [.. _map.Values.Select(info => info.State).OrderByDescending(info => info.Score).ThenBy(info => info.CombatPoint)];

    public ICollection<Address> Keys => [.. _map.Keys.OrderBy(avatarAddress => avatarAddress.GetHashCode())];

    public ICollection<ArenaInfo> Values => [.. Keys.Select(avatarAddress => _map[avatarAddress].State)];

    public int Count => _map.Count;

    public bool IsReadOnly => false;

    public ArenaInfo this[Address key]
    {
        get => _map[key].State;
        set => Add(key, value);
    }

    public static Address DeriveAddress(int index) => Addresses.WeeklyArena.Derive($"weekly_arena_{index}");

    public override IValue Serialize() => SerializeBase()
        .Add("resetIndex", ResetIndex.Serialize())
        .Add("ended", Ended)
        .Add("map", _map.SerializeMap(StateExtensions.Serialize, info => info.Serialize()));

    public void Update(AvatarState avatarState, CharacterSheet characterSheet, bool active = false) =>
        Add(avatarState.Address, new ArenaInfo(avatarState, characterSheet, active));

    public void UpdateV2(AvatarState avatarState, CharacterSheet characterSheet, CostumeStatSheet costumeStatSheet, bool active = false) =>
        Add(avatarState.Address, new ArenaInfo(avatarState, characterSheet, costumeStatSheet, active));

    public void Update(ArenaInfo info) => Add(info.AvatarAddress, info);

    public void Set(AvatarState avatarState, CharacterSheet characterSheet) => Update(avatarState, characterSheet);

    public void SetV2(AvatarState avatarState, CharacterSheet characterSheet, CostumeStatSheet costumeStatSheet) =>
        UpdateV2(avatarState, characterSheet, costumeStatSheet);

    /// <summary>Opens the week with those who were active in the week before.</summary>
    public void Update(WeeklyArenaState prevState, long index)
    {
        foreach (var (avatarAddress, info) in prevState._map)
        {
            var isActive = info.GetStateOrSerializedEncoding(out var state, out var serialized)
                ? state!.Active
                : ArenaInfo.IsActive(serialized!);
            if (isActive)
            {
                _map[avatarAddress] = index is >= ScoresCarriedFrom and < ScoresCarriedUntil ? info : new(new ArenaInfo(info.State));
            }
        }

        _ranking = null;
        ResetIndex = index;
    }

    public void ResetCount(long ctxBlockIndex)
    {
        foreach (var info in _map.Values)
        {
            info.State.ResetCount();
        }

        ResetIndex = ctxBlockIndex;
    }

    public void End() => Ended = true;

    public void SetReceive(Address avatarAddress) => this[avatarAddress].Receive = true;

    /// <summary>Ranks and who holds them; ranks begin at 1.</summary>
    public List<(int rank, ArenaInfo arenaInfo)> GetArenaInfos(int firstRank = 1, int? count = null)
    {
        var total = OrderedArenaInfos.Count;
        if (total == 0)
        {
            return [];
        }

        if (firstRank < 1 || firstRank > total)
        {
            throw new ArgumentOutOfRangeException($"{nameof(firstRank)}({firstRank}) out of range({total})");
        }

        return [.. OrderedArenaInfos.Skip(firstRank - 1).Take(count ?? total).Select((info, i) => (firstRank + i, info))];
    }

    /// <summary>The neighbours of a character, and itself.</summary>
    public List<(int rank, ArenaInfo arenaInfo)> GetArenaInfos(Address avatarAddress, int upperRange = 10, int lowerRange = 10)
    {
        var rank = 1 + OrderedArenaInfos.TakeWhile(info => info.AvatarAddress != avatarAddress).Count();
        if (rank > OrderedArenaInfos.Count)
        {
            return [];
        }

        var first = Math.Max(1, rank - upperRange);
        return GetArenaInfos(first, Math.Min(rank + lowerRange, OrderedArenaInfos.Count) - first + 1);
    }

    public ArenaInfo? GetArenaInfo(Address avatarAddress) => OrderedArenaInfos.FirstOrDefault(info => info.AvatarAddress == avatarAddress);

    public void Add(Address key, ArenaInfo value)
    {
        _map[key] = new(value);
        _ranking = null;
    }

    public void Add(KeyValuePair<Address, ArenaInfo> item) => Add(item.Key, item.Value);

    public bool ContainsKey(Address key) => _map.ContainsKey(key);

    public bool Contains(KeyValuePair<Address, ArenaInfo> item) => TryGetValue(item.Key, out var info) && ReferenceEquals(info, item.Value);

    public bool TryGetValue(Address key, [MaybeNullWhen(false)] out ArenaInfo value)
    {
        value = _map.TryGetValue(key, out var info) ? info.State : null;
        return value is not null;
    }

    public bool Remove(Address key)
    {
        _ranking = null;
        return _map.Remove(key);
    }

    public bool Remove(KeyValuePair<Address, ArenaInfo> item) => Remove(item.Key);

    public void Clear()
    {
        _map.Clear();
        _ranking = null;
    }

    public void CopyTo(KeyValuePair<Address, ArenaInfo>[] array, int arrayIndex) => throw new NotImplementedException();

    public IEnumerator<KeyValuePair<Address, ArenaInfo>> GetEnumerator() =>
        Keys.Select(avatarAddress => KeyValuePair.Create(avatarAddress, _map[avatarAddress].State)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
