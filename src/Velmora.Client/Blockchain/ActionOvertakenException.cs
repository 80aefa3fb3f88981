namespace Velmora.Blockchain;

/// <summary>Another program with the player's key has sent something else in the place of the action.</summary>
public sealed class ActionOvertakenException() : Exception("The action's nonce was taken by another program.");
