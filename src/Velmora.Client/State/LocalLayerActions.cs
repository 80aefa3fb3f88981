namespace Velmora.State;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;

/// <summary>
/// What the player's actions cost, by their ids: it can be paid on the screens before the chain has taken it. The game itself keeps this in
/// <see cref="Dispatch.PendingActions"/>.
/// </summary>
public sealed class LocalLayerActions
{
    /// <summary>After how many blocks nobody waits for an action any more.</summary>
    public const long Lifetime = 1000;

    private static readonly RunLocal<LocalLayerActions> Held = new(() => new());

    private readonly Dictionary<Guid, Info> _infos = [];

    public static LocalLayerActions Instance => Held.Value;

    public void Register(Guid gameActionId, Action<IAgent, States, TableSheets> payCostAction, long createdBlockIndex) =>
        _infos[gameActionId] = new(payCostAction, createdBlockIndex);

    /// <summary>What is rendered has been paid on the chain.</summary>
    public void SetRendered(Guid gameActionId, bool isRendered)
    {
        if (_infos.TryGetValue(gameActionId, out var info))
        {
            info.IsRendered = isRendered;
        }
        else
        {
            QmDebug.LogError($"[LocalLayerActions] There is no registered. {gameActionId}");
        }
    }

    public void PayCost(IAgent agent, States states, TableSheets tableSheets)
    {
        foreach (var info in _infos.Values.Where(info => !info.IsRendered))
        {
            info.PayCostAction(agent, states, tableSheets);
        }
    }

    public void UnregisterCreatedBefore(long blockIndex)
    {
        foreach (var (id, _) in _infos.Where(info => info.Value.CreatedBlockIndex < blockIndex))
        {
            _infos.Remove(id);
        }
    }

    public void UnregisterAll() => _infos.Clear();

    private sealed record Info(Action<IAgent, States, TableSheets> PayCostAction, long CreatedBlockIndex)
    {
        public bool IsRendered { get; set; }
    }
}
