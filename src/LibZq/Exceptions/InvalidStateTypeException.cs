/*
 * Carries the caller's message unchanged; its namespace starts with LibZq, not Velmora.
 */
namespace LibZq.Exceptions;

public class InvalidStateTypeException(string message) : Exception(message);
