namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Store.Trie;

public class World : IWorld
{
    private readonly IWorldState _baseState;

    public World(IWorldState baseState)
        : this(baseState, new WorldDelta())
    {
    }

    private World(IWorldState baseState, IWorldDelta delta)
    {
        _baseState = baseState;
        Delta = delta;
    }

    public IWorldDelta Delta { get; }

    /// <summary>What was committed last; the delta does not show in it.</summary>
    public ITrie Trie => _baseState.Trie;

    public bool Legacy => _baseState.Legacy;

    public int Version => _baseState.Version;

    public IAccount GetAccount(Address address) => Delta.Accounts.TryGetValue(address, out var account)
        ? account
        : new Account(_baseState.GetAccountState(address));

    public IAccountState GetAccountState(Address address) => GetAccount(address);

    public IWorld SetAccount(Address address, IAccount account) => Legacy && address != ReservedAddresses.LegacyAccount
        ? throw new ArgumentException($"Cannot set a non-legacy account ({address}) to a legacy {nameof(IWorld)}.", nameof(address))
        : new World(_baseState, Delta.SetAccount(address, account));
}
