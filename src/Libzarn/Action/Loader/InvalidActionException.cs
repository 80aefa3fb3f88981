namespace Libzarn.Action.Loader;

using Tagvex.Types;

/// <summary>A plain value that could not be turned into an action.</summary>
public class InvalidActionException(string message, IValue plainValue, Exception? innerException) : Exception(message, innerException)
{
    public IValue PlainValue => plainValue;
}
