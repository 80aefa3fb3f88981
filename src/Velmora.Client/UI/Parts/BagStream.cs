namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>For lists of what the hero can use now.</summary>
public static class BagStream
{
    /// <summary>Told at once, whenever the bag changes, and when something in it becomes ready: the bag itself stays the same then.</summary>
    public static Observable<Unit> Usable => ReactiveAvatarState.Inventory.AsUnitObservable().Merge(Ripe);

    private static Observable<Unit> Ripe
    {
        get
        {
            var agent = Game.Game.instance.Agent;
            return agent.BlockIndexSubject.OnMain().Prepend(agent.BlockIndex).Pairwise()
                .Where(block => States.Instance.CurrentAvatarState?.inventory.Items.Any(entry =>
                    entry.item is ITradableItem item && item.RequiredBlockIndex > block.Previous && item.RequiredBlockIndex <= block.Current) == true)
                .AsUnitObservable();
        }
    }
}
