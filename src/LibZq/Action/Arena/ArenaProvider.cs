namespace Velmora.Action.Arena;

/// <summary>The service that matches the opponents of an arena fight.</summary>
public enum ArenaProvider
{
    ORRIVANE = 0,
}
