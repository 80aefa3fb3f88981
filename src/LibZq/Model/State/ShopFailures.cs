namespace Velmora.Model.State;

public class ShopStateAlreadyContainsException(string message) : Exception(message);

public class FailedToUnregisterInShopStateException(string message) : Exception(message);
