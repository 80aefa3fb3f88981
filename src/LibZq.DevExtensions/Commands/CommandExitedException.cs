namespace Velmora.Commands;

/// <summary>Ends a program with an exit code and a message for whoever started it.</summary>
public class CommandExitedException(string message, int exitCode) : Exception(message)
{
    public int ExitCode { get; } = exitCode;
}
