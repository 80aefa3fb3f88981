namespace Velmora.Dispatch.Adventure;

using R3;
using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;

public static class WorldSends
{
    /// <summary>Opens worlds early, for crystal.</summary>
    public static Observable<ActionEvaluation<UnlockWorld>> UnlockWorld(this ActionManager manager, List<int> worldIds, int cost) =>
        manager.Send(
            new UnlockWorld { WorldIds = worldIds, AvatarAddress = States.Instance.CurrentAvatarState!.Address },
            new() { Event = ("Vantor/UnlockWorld", [("BurntCrystal", cost)]) });
}
