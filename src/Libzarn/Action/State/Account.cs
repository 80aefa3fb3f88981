namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Tagvex.Types;

public class Account(IAccountState state) : IAccount
{
    public ITrie Trie => state.Trie;

    public IValue? GetState(Address address) => state.GetState(address);

    public IReadOnlyList<IValue?> GetStates(IReadOnlyList<Address> addresses) => state.GetStates(addresses);

    public IAccount SetState(Address address, IValue? state)
    {
        var key = KeyConverters.ToStateKey(address);
        return new Account(new AccountState(state is null ? Trie.Remove(key) : Trie.Set(key, state)));
    }

    public IAccount RemoveState(Address address) => SetState(address, null);
}
