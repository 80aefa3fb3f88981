namespace Velmora.Dispatch;

using Libzarn.Types.Tx;
using Velmora.State;

/// <summary>What belongs to sending an action besides the action itself.</summary>
public sealed record Sending
{
    /// <summary>For the usage statistics; both addresses of the player are added.</summary>
    public (string Name, (string Name, object? Value)[] Properties)? Event { get; init; }

    /// <summary>Shown at once, and taken back when the chain has answered, or when the action is known never to reach it.</summary>
    public IEnumerable<LocalChange> Changes { get; init; } = [];

    /// <summary>Marks of waiting; they end with the action's outcome, or when there is none for too long.</summary>
    public IEnumerable<LocalChange> Marks { get; init; } = [];

    /// <summary>
    /// Whether the action is a battle to be shown. Only the newest one is; when it does not come, the player is led home.
    /// </summary>
    public bool IsBattle { get; init; }

    /// <summary>Whether the action is a sweep; when it does not come, the player is led home.</summary>
    public bool IsSweep { get; init; }

    /// <summary>Whether the sender itself tells the player of a failure.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Whether the start sends it, also for an account that has come to nothing yet.</summary>
    public bool IsForAnyAccount { get; init; }

    /// <summary>
    /// For an action that makes a hero: looks for him when nobody has told how it has ended. Until then whoever has sent it waits.
    /// </summary>
    public Func<Task>? LookForHero { get; init; }

    /// <summary>What follows when the chain has done it and nobody has told.</summary>
    public System.Action? DoneUnheard { get; init; }

    /// <summary>Asked before the signed transaction is sent; a returned exception holds it back.</summary>
    public Func<TxId, Task<Exception?>>? BeforePut { get; init; }
}
