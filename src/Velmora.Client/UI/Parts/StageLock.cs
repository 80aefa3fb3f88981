namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>Covers a button until the hero has won a stage, and names that stage. A press still reaches the button.</summary>
public sealed class StageLock : Component
{
    public required LockCover Cover { get; init; }

    /// <summary>The stage that must be won; 0 when the way is always open.</summary>
    public int Stage
    {
        get;
        set
        {
            field = value;
            if (IsActive)
            {
                Show();
            }
        }
    }

    public bool IsLocked => Stage > 0 && States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(Stage) != true;

    protected override void OnActivated() =>
        OwnWhileActive(ReactiveAvatarState.WorldInformation.AsUnitObservable().Prepend(Unit.Default).Subscribe(_ => Show()));

    private void Show()
    {
        Cover.SceneObject.SetActive(IsLocked);
        Cover.Opens = L10nManager.Localize("UI_STAGE") + Stage;
    }
}

public static class StageLocks
{
    /// <summary>Lays a lock over a button or its name; the flag hangs from the lower edge, so that the name can still be read.</summary>
    public static StageLock Lock(this Box box, int stage = 0) =>
        box.SceneObject.Add(new StageLock { Cover = box.LockCover(foot: -13), Stage = stage });

    public static StageLock Lock(this Button button, int stage = 0) => new Box(button.SceneObject).Lock(stage);

    /// <summary>Answers a press on something that opens after a stage.</summary>
    public static void Tell(int stage) => OneLineSystem.Demand("UI_STAGE_LOCK_FORMAT", stage);
}
