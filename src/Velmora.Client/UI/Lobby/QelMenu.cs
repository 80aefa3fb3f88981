namespace Velmora.UI;

using R3;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State.Subjects;

/// <summary>The sign that leads to the companions. Its badge shows when one of them could grow.</summary>
public sealed class QelMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes => [AgentStateSubject.Gold.AsUnitObservable()];

    protected override void ShowState() =>
        Notification.Show(IsUnlocked && TableSheets.Instance.PetSheet.Keys.Any(PetFrontHelper.HasNotification));
}
