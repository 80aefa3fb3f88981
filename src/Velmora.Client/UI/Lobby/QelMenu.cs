namespace Velmora.UI;

using R3;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>The sign that leads to the companions. Its badge shows when one of them could grow.</summary>
public sealed class QelMenu : MainMenu
{
    protected override IEnumerable<Observable<Unit>> Changes => [AgentStateSubject.Gold.AsUnitObservable()];

    /// <summary>The first line speaks of a companion who could be called, the others of those who are there.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        SpeechBubble?.IsTrue = line => TableSheets.Instance.PetSheet.Keys.Any(pet =>
            States.Instance.PetStates.TryGetPetState(pet, out _) ? line > 0 : line == 0 && PetFrontHelper.HasNotification(pet));
    }

    protected override void ShowState() =>
        Notification.Show(IsUnlocked && TableSheets.Instance.PetSheet.Keys.Any(PetFrontHelper.HasNotification));
}
