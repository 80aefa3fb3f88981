namespace Velmora.Policy;

public class InvalidSignatureException(string message) : Exception(message);
