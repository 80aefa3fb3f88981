namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Store.Trie;

public interface IWorldState
{
    ITrie Trie { get; }

    /// <summary>Whether everything still lives in the one account at <see cref="ReservedAddresses.LegacyAccount"/>.</summary>
    bool Legacy { get; }

    int Version { get; }

    IAccountState GetAccountState(Address address);
}
