namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;

/// <summary>Balances, total supplies and the validator set of a world, wherever its version keeps them.</summary>
public static class IWorldExtensions
{
    public static FungibleAssetValue GetBalance(this IWorldState worldState, Address address, Currency currency) =>
        worldState.GetCurrencyAccount(currency).GetBalance(address, currency);

    public static FungibleAssetValue GetTotalSupply(this IWorldState worldState, Currency currency) =>
        worldState.GetCurrencyAccount(currency).GetTotalSupply(currency);

    public static IWorld MintAsset(this IWorld world, IActionContext context, Address recipient, FungibleAssetValue value)
    {
        CheckMinter(context, value.Currency);
        return world.SetCurrencyAccount(world.GetCurrencyAccount(value.Currency).MintAsset(recipient, value));
    }

    public static IWorld BurnAsset(this IWorld world, IActionContext context, Address owner, FungibleAssetValue value)
    {
        CheckMinter(context, value.Currency);
        return world.SetCurrencyAccount(world.GetCurrencyAccount(value.Currency).BurnAsset(owner, value));
    }

    /// <summary>Whether the sender agreed is the calling rule's business.</summary>
    public static IWorld TransferAsset(
        this IWorld world, IActionContext context, Address sender, Address recipient, FungibleAssetValue value)
    {
        var account = world.GetCurrencyAccount(value.Currency);
        return world.SetCurrencyAccount(context.BlockProtocolVersion < BlockMetadata.TransferFixProtocolVersion
            ? account.TransferAssetV0(sender, recipient, value)
            : account.TransferAsset(sender, recipient, value));
    }

    public static ValidatorSet GetValidatorSet(this IWorldState worldState) =>
        worldState.GetValidatorSetAccount().GetValidatorSet();

    public static IWorld SetValidatorSet(this IWorld world, ValidatorSet validatorSet) =>
        world.SetValidatorSetAccount(world.GetValidatorSetAccount().SetValidatorSet(validatorSet));

    internal static CurrencyAccount GetCurrencyAccount(this IWorldState worldState, Currency currency) =>
        new(worldState.GetAccountState(CurrencyAddress(worldState, currency)).Trie, worldState.Version, currency);

    internal static IWorld SetCurrencyAccount(this IWorld world, CurrencyAccount currencyAccount)
    {
        CheckVersion(world, currencyAccount.WorldVersion, nameof(currencyAccount));
        return world.SetAccount(CurrencyAddress(world, currencyAccount.Currency), currencyAccount.AsAccount());
    }

    internal static ValidatorSetAccount GetValidatorSetAccount(this IWorldState worldState) =>
        new(worldState.GetAccountState(ValidatorSetAddress(worldState)).Trie, worldState.Version);

    internal static IWorld SetValidatorSetAccount(this IWorld world, ValidatorSetAccount validatorSetAccount)
    {
        CheckVersion(world, validatorSetAccount.WorldVersion, nameof(validatorSetAccount));
        return world.SetAccount(ValidatorSetAddress(world), validatorSetAccount.AsAccount());
    }

    internal static Address CurrencyAddress(IWorldState worldState, Currency currency) =>
        worldState.Version < BlockMetadata.CurrencyAccountProtocolVersion
            ? ReservedAddresses.LegacyAccount
            : new Address(currency.Hash.ByteArray);

    internal static Address ValidatorSetAddress(IWorldState worldState) =>
        worldState.Version < BlockMetadata.ValidatorSetAccountProtocolVersion
            ? ReservedAddresses.LegacyAccount
            : ReservedAddresses.ValidatorSetAccount;

    private static void CheckVersion(IWorld world, int accountVersion, string parameter)
    {
        if (accountVersion != world.Version)
        {
            throw new ArgumentException(
                $"Given {parameter} must have the same version as the version of the world {world.Version}: {accountVersion}",
                parameter);
        }
    }

    private static void CheckMinter(IActionContext context, Currency currency)
    {
        if (!currency.AllowsToMint(context.Signer))
        {
            throw new CurrencyPermissionException(
                $"Given {nameof(context)}'s signer {context.Signer} does not have the authority to mint or burn currency {currency}.",
                context.Signer,
                currency);
        }
    }
}
