namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;

public class ValidatorSetAccount(ITrie trie, int worldVersion)
{
    public static readonly Address ValidatorSetAddress = new("1000000000000000000000000000000000000000");

    public ITrie Trie => trie;

    public int WorldVersion => worldVersion;

    private KeyBytes Key => worldVersion >= BlockMetadata.ValidatorSetAccountProtocolVersion
        ? KeyConverters.ToStateKey(ValidatorSetAddress)
        : KeyConverters.ValidatorSetKey;

    public ValidatorSet GetValidatorSet() => trie.Get(Key) is { } encoded ? new ValidatorSet(encoded) : new ValidatorSet();

    public ValidatorSetAccount SetValidatorSet(ValidatorSet validatorSet) => new(trie.Set(Key, validatorSet.Encoded), worldVersion);

    public IAccount AsAccount() => new Account(new AccountState(trie));
}
