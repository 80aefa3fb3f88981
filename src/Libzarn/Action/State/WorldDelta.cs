namespace Libzarn.Action.State;

using System.Collections.Immutable;
using Libzarn.Crypto;

public class WorldDelta : IWorldDelta
{
    public WorldDelta()
        : this(ImmutableDictionary<Address, IAccount>.Empty)
    {
    }

    private WorldDelta(IImmutableDictionary<Address, IAccount> accounts) => Accounts = accounts;

    public IImmutableDictionary<Address, IAccount> Accounts { get; }

    public IWorldDelta SetAccount(Address address, IAccount account) => new WorldDelta(Accounts.SetItem(address, account));
}
