namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.State;

/// <summary>Tells when lists of usable things have to be read again.</summary>
public static class BagStream
{
    /// <summary>
    /// Told at once, whenever the bag changes, and when something in it becomes ready: the bag itself stays the same then.
    /// </summary>
    public static Observable<Unit> Usable => ReactiveAvatarState.Inventory.AsUnitObservable().Merge(Ripe);

    private static Observable<Unit> Ripe
    {
        get
        {
            var agent = Game.Game.Instance.Agent;
            return agent.BlockIndexSubject.OnMain().Prepend(agent.BlockIndex).Pairwise()
                .Where(block => States.Instance.CurrentAvatarState?.Inventory.Items.Any(entry =>
                    entry.ItemBase.ReadyAt() is var ready && ready > block.Previous && ready <= block.Current)
                    == true)
                .AsUnitObservable();
        }
    }
}
