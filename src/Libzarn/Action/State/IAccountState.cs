namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Tagvex.Types;

public interface IAccountState
{
    ITrie Trie { get; }

    IValue? GetState(Address address);

    IReadOnlyList<IValue?> GetStates(IReadOnlyList<Address> addresses);
}
