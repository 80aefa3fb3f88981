namespace Libzarn.Mocks;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>A world for tools and tests, into which balances are put directly. Every change is committed at once.</summary>
public class MockWorldState : IWorldState
{
    private readonly IStateStore _stateStore;

    internal MockWorldState(ITrie trie, IStateStore stateStore)
    {
        Trie = trie;
        _stateStore = stateStore;
        Version = trie.GetMetadata()?.Version ?? 0;
    }

    public ITrie Trie { get; }

    public bool Legacy => Version < BlockMetadata.WorldStateProtocolVersion;

    public int Version { get; }

    public static MockWorldState CreateLegacy(IStateStore? stateStore = null)
    {
        stateStore ??= NewStateStore();
        return new MockWorldState(stateStore.GetStateRoot(null), stateStore);
    }

    public static MockWorldState CreateModern(IStateStore? stateStore = null, int version = BlockMetadata.CurrentProtocolVersion)
    {
        stateStore ??= NewStateStore();
        var trie = stateStore.GetStateRoot(null).SetMetadata(new TrieMetadata(version));
        return new MockWorldState(stateStore.Commit(trie), stateStore);
    }

    public IAccountState GetAccountState(Address address)
    {
        if (Legacy && address == ReservedAddresses.LegacyAccount)
        {
            return new AccountState(Trie);
        }

        HashDigest<SHA256>? root = Trie.Get(KeyConverters.ToStateKey(address)) is { } hash ? new HashDigest<SHA256>(hash) : null;
        return new AccountState(_stateStore.GetStateRoot(root));
    }

    public MockWorldState SetAccount(Address address, IAccountState accountState)
    {
        if (Legacy)
        {
            return address == ReservedAddresses.LegacyAccount
                ? Commit(accountState.Trie)
                : throw new ArgumentException($"Cannot set an account to a non legacy address {address} for a legacy world");
        }

        var account = _stateStore.Commit(accountState.Trie);
        return Commit(Trie.Set(KeyConverters.ToStateKey(address), new Binary(account.Hash.ByteArray)));
    }

    public MockWorldState SetBalance(Address address, FungibleAssetValue value) =>
        SetBalance(address, value.Currency, new Integer(value.RawValue));

    /// <summary>Sets the balance, whoever may mint and whatever the maximum supply, and adjusts the total supply.</summary>
    public MockWorldState SetBalance(Address address, Currency currency, Integer rawValue) => SetAccount(
        IWorldExtensions.CurrencyAddress(this, currency),
        this.GetCurrencyAccount(currency).SetBalance(address, rawValue.Value).AsAccount());

    public MockWorldState SetValidatorSet(ValidatorSet validatorSet) => SetAccount(
        IWorldExtensions.ValidatorSetAddress(this),
        this.GetValidatorSetAccount().SetValidatorSet(validatorSet).AsAccount());

    internal static TrieStateStore NewStateStore() => new(new MemoryKeyValueStore());

    private MockWorldState Commit(ITrie trie) => new(_stateStore.Commit(trie), _stateStore);
}
