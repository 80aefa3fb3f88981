namespace Velmora.Dispatch;

using Libzarn.Types.Tx;
using Velmora.State;

/// <summary>What happens to the player when an action fails that he waits for.</summary>
public enum OnFailure
{
    Log,
    Rethrow,
    ToLobby,

    /// <summary>Back to his heroes, and <see cref="Rethrow"/>.</summary>
    ToNest,
    Nothing,
}

/// <summary>What belongs to sending an action besides the action itself.</summary>
public sealed record Sending
{
    /// <summary>For the usage statistics; both addresses of the player are added.</summary>
    public (string Name, (string Name, object? Value)[] Properties)? Event { get; init; }

    /// <summary>Hidden at once, and given back as soon as the chain has spoken or the action is known never to reach it.</summary>
    public IEnumerable<LocalChange> Changes { get; init; } = [];

    /// <summary>Ends with the action's outcome, and also when nothing is heard for too long.</summary>
    public IEnumerable<LocalChange> Marks { get; init; } = [];

    /// <summary>The newest battle is the one that will be shown.</summary>
    public bool IsBattle { get; init; }

    public OnFailure OnFailure { get; init; } = OnFailure.Log;

    /// <summary>May still hold the signed transaction back.</summary>
    public Func<TxId, Task<bool>>? BeforePut { get; init; }
}
