namespace Libzarn.Crypto;

public class GenerateKeyParamTriesExceedException(string? message = null, Exception? innerException = null) : Exception(
    message, innerException);

public class InvalidCiphertextException(string? message = null, Exception? innerException = null) : Exception(message, innerException);
