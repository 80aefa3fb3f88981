namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>The smith's fire, and around it the ways to everything that the workshop can do.</summary>
public sealed partial class CombinationMain : Widget
{
    public required Button SummonButton { get; init; }

    public required Button CombineButton { get; init; }

    public required Button UpgradeButton { get; init; }

    public required Button GrindButton { get; init; }

    public required Button RuneButton { get; init; }

    public required Button CustomCraftButton { get; init; }

    public required Button SynthesisButton { get; init; }

    public required Button CloseButton { get; init; }

    public required Badge CraftNotificationImage { get; init; }

    public required Badge RuneNotificationImage { get; init; }

    public required Badge SummonNotificationImage { get; init; }

    public required Badge CustomCraftNotificationImage { get; init; }

    public required SpeechBubble SpeechBubble { get; init; }

    public required IReadOnlyList<LockObject> LockObjects { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        OpenTo(States.Instance.LastClearedStage);
        CraftNotificationImage.Show(Craft.SharedModel.HasNotification);
        RuneNotificationImage.Show(
            LockOf(RuneButton) is null && TableSheets.Instance.RuneListSheet.Values.Any(rune => RuneFrontHelper.HasNotification(rune.Id)));
        SummonNotificationImage.Show(Summon.HasNotification);
        CustomCraftNotificationImage.Show(LockOf(CustomCraftButton) is null && CustomCraft.HasNotification);
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);

        if (AudioController.Instance.CurrentPlayingMusicName != MusicCode.Workshop)
        {
            AudioController.Instance.PlayMusic(MusicCode.Workshop);
        }

        SpeechBubble.ShowText(instant: true);
    }

    /// <summary>Locks the doors that ask for a later stage.</summary>
    public void OpenTo(int lastClearedStage)
    {
        foreach (var (cover, stage, _) in LockObjects)
        {
            cover.Get<LockCover>()!.Opens = L10nManager.Localize("UI_STAGE") + stage;
            cover.SetActive(lastClearedStage < stage);
        }
    }

    public void TutorialActionClickSummonEnteringButton()
    {
        SummonButton.Press();
        Find<Summon>().SetCostUIForTutorial();
    }

    public void TutorialActionClickCombinationUpgradeButton() => UpgradeButton.Press();

    public void TutorialActionClickCombinationGrindButton() => GrindButton.Press();

    public void TutorialActionClickCombinationRuneButton() => RuneButton.Press();

    public void TutorialActionSynthesisShow()
    {
        SynthesisButton.Press();
        Find<Synthesis>().CheckTutorial();
    }

    public void TutorialActionCustomCraftShow() => CustomCraftButton.Press();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        LeadTo(SummonButton, () => Find<Summon>().Show());
        LeadTo(CombineButton, () => Find<Craft>().Show());
        LeadTo(UpgradeButton, () => Find<Enhancement>().Show());
        LeadTo(GrindButton, () => Find<Grind>().Show());
        LeadTo(RuneButton, () => Find<Rune>().Show(ignoreShowAnimation: true));
        LeadTo(CustomCraftButton, () => Find<CustomCraft>().Show());
        LeadTo(SynthesisButton, () => Find<Synthesis>().Show());
    }

    protected override void OnCompleteOfShowAnimationInternal()
    {
        base.OnCompleteOfShowAnimationInternal();
        StartRoutine(DrawAhead.Neighbours(GetRooms()));
    }

    /// <summary>The open rooms of the workshop, the most visited first.</summary>
    private IEnumerable<Func<Widget>> GetRooms()
    {
        (Button Door, Func<Widget> Find)[] rooms =
        [
            (UpgradeButton, Find<Enhancement>), (SummonButton, Find<Summon>), (RuneButton, Find<Rune>), (GrindButton, Find<Grind>),
            (SynthesisButton, Find<Synthesis>),
            (CustomCraftButton, Find<CustomCraft>),
        ];
        return rooms.Where(room => LockOf(room.Door) is null).Select(room => room.Find);
    }

    /// <summary>While the room is locked, a press tells which stage opens it.</summary>
    private void LeadTo(Button button, System.Action show) => button.SetAction(() =>
    {
        if (LockOf(button) is { } closed)
        {
            StageLocks.Tell(closed.RequiredStageId);
            return;
        }

        Close(true);
        show();
    });

    /// <summary>Null when the door is open.</summary>
    private LockObject? LockOf(Button door) => LockObjects.FirstOrDefault(entry => entry.LockedButton == door && entry.Sign.ActiveSelf);

    private void GoBack()
    {
        Close(true);
        Lobby.Enter(true);
    }

    /// <summary>A door that stays closed until a stage is won.</summary>
    public sealed record LockObject(SceneObject Sign, int RequiredStageId, Button LockedButton);
}
