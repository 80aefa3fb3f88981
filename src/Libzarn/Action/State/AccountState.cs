namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Consensus;
using Tagvex.Types;

public class AccountState(ITrie trie) : IAccountState
{
    public ITrie Trie => trie;

    public IValue? GetState(Address address) => AccountMetrics.Measure(() => trie.Get(KeyConverters.ToStateKey(address)));

    public IReadOnlyList<IValue?> GetStates(IReadOnlyList<Address> addresses) => [.. addresses.Select(GetState)];

    public ValidatorSet GetValidatorSet() =>
        trie.Get(KeyConverters.ValidatorSetKey) is List encoded ? new ValidatorSet(encoded) : new ValidatorSet();
}
