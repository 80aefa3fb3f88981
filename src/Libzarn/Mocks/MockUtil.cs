namespace Libzarn.Mocks;

using Libzarn.Action.State;
using Libzarn.Store;
using Libzarn.Store.Trie;

/// <summary>Empty states over one store that lives as long as the program.</summary>
public static class MockUtil
{
    private static readonly TrieStateStore StateStore = MockWorldState.NewStateStore();

    public static ITrie MockTrie => StateStore.GetStateRoot(null);

    public static IAccountState MockAccountState => new AccountState(MockTrie);

    public static MockWorldState MockLegacyWorldState => MockWorldState.CreateLegacy(StateStore);

    public static MockWorldState MockModernWorldState => MockWorldState.CreateModern(StateStore);
}
