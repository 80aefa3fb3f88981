namespace Velmora.Dispatch;

using Libzarn.Types.Tx;
using Velmora.State;

/// <summary>What belongs to sending an action besides the action itself.</summary>
public sealed record Sending
{
    /// <summary>For the usage statistics; both addresses of the player are added.</summary>
    public (string Name, (string Name, object? Value)[] Properties)? Event { get; init; }

    /// <summary>Hidden at once, and given back as soon as the chain has spoken or the action is known never to reach it.</summary>
    public IEnumerable<LocalChange> Changes { get; init; } = [];

    /// <summary>Ends with the action's outcome, and also when nothing is heard for too long.</summary>
    public IEnumerable<LocalChange> Marks { get; init; } = [];

    /// <summary>The newest battle is the one that will be shown. When it does not come, the player is brought home.</summary>
    public bool IsBattle { get; init; }

    /// <summary>The player waits for nothing else, and is brought home when it does not come.</summary>
    public bool IsSweep { get; init; }

    /// <summary>Whoever sends it tells the player himself when it does not come.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>May still hold the signed transaction back, and says why.</summary>
    public Func<TxId, Task<Exception?>>? BeforePut { get; init; }
}
