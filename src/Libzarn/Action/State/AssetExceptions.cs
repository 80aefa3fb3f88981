namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

public class CurrencyPermissionException(string? message, Address transactionSigner, Currency currency) : Exception(message)
{
    public Address TransactionSigner => transactionSigner;

    public Currency Currency => currency;
}

public class InsufficientBalanceException(string message, Address address, FungibleAssetValue balance) : Exception(message)
{
    public Address Address => address;

    public FungibleAssetValue Balance => balance;
}

public class SupplyOverflowException(string message, FungibleAssetValue amount) : Exception(message)
{
    public FungibleAssetValue Amount => amount;
}
