namespace Libzarn.Action.State;

using System.Collections.Immutable;
using Libzarn.Crypto;

/// <summary>The accounts of a world that were set since it was last committed.</summary>
public interface IWorldDelta
{
    IImmutableDictionary<Address, IAccount> Accounts { get; }

    IWorldDelta SetAccount(Address address, IAccount account);
}
