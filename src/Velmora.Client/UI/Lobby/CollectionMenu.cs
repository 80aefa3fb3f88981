namespace Velmora.UI;

using R3;
using Velmora.State;

/// <summary>To the album. It calls when a row of it can be finished.</summary>
public sealed class CollectionMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> News => [ReactiveAvatarState.Inventory.AsUnitObservable()];

    protected override void ShowNews() => notification.Call(IsUnlocked && Collection.HasNotification);
}
