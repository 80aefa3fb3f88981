namespace Velmora.Dispatch;

/// <summary>
/// The chain has done the player's action, and a fault keeps the client from showing it. Whoever tried again would pay again.
/// </summary>
public sealed class UnshownActionException(Exception fault) : Exception(fault.Message, fault);
