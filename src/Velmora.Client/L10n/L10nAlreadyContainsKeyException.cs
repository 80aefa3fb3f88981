namespace Velmora.L10n;

public sealed class L10nAlreadyContainsKeyException(string message) : Exception(message);
