namespace Velmora.Action;

public class ProductNotFoundException(string message) : InvalidOperationException(message);

public class ShopItemExpiredException(string message = DefaultMessages.InvalidOperation) : InvalidOperationException(message);
