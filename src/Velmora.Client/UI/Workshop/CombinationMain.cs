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
    public required Button summonButton { get; init; }

    public required Button combineButton { get; init; }

    public required Button upgradeButton { get; init; }

    public required Button grindButton { get; init; }

    public required Button runeButton { get; init; }

    public required Button customCraftButton { get; init; }

    public required Button synthesisButton { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>The button at the anvil: how many slots are taken; opens them.</summary>
    public required PushButton Works { get; init; }

    public required Badge craftNotificationImage { get; init; }

    public required Badge runeNotificationImage { get; init; }

    public required Badge summonNotificationImage { get; init; }

    public required Badge customCraftNotificationImage { get; init; }

    public required SpeechBubble speechBubble { get; init; }

    public required IReadOnlyList<LockObject> lockObjects { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        OpenTo(States.Instance.CurrentAvatarState?.worldInformation.TryGetLastClearedStageId(out var stage) == true ? stage : 0);
        craftNotificationImage.Show(Craft.SharedModel.HasNotification);
        runeNotificationImage.Show(
            runeButton.Interactable && TableSheets.Instance.RuneListSheet.Values.Any(rune => RuneFrontHelper.HasNotification(rune.Id)));
        summonNotificationImage.Show(Summon.HasNotification);
        customCraftNotificationImage.Show(customCraftButton.Interactable && CustomCraft.HasNotification);
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);

        if (AudioController.instance.CurrentPlayingMusicName != "bgm_workshop")
        {
            AudioController.instance.PlayMusic("bgm_workshop");
        }

        speechBubble.ShowText(instant: true);
    }

    /// <summary>Locks the doors that ask for a later stage.</summary>
    public void OpenTo(int lastClearedStage)
    {
        foreach (var (cover, stage, button, unlocked) in lockObjects)
        {
            var isLocked = lastClearedStage < stage;
            cover.Get<LockCover>()!.Opens = L10nManager.Localize("UI_STAGE") + stage;
            cover.SetActive(isLocked);
            button.Interactable = !isLocked;
            foreach (var part in unlocked)
            {
                part.SetActive(!isLocked);
            }
        }
    }

    public void TutorialActionClickSummonEnteringButton()
    {
        summonButton.Press();
        Find<Summon>().SetCostUIForTutorial();
    }

    public void TutorialActionClickCombinationUpgradeButton() => upgradeButton.Press();

    public void TutorialActionClickCombinationGrindButton() => grindButton.Press();

    public void TutorialActionClickCombinationRuneButton() => runeButton.Press();

    public void TutorialActionSynthesisShow()
    {
        synthesisButton.Press();
        Find<Synthesis>().CheckTutorial();
    }

    public void TutorialActionCustomCraftShow() => customCraftButton.Press();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        closeButton.SetAction(GoBack);
        Works.SetAction(() => Find<CombinationSlotsPopup>().Show());
        LeadTo(summonButton, () => Find<Summon>().Show());
        LeadTo(combineButton, () => Find<Craft>().Show());
        LeadTo(upgradeButton, () => Find<Enhancement>().Show());
        LeadTo(grindButton, () => Find<Grind>().Show());
        LeadTo(runeButton, () => Find<Rune>().Show(ignoreShowAnimation: true));
        LeadTo(customCraftButton, () => Find<CustomCraft>().Show());
        LeadTo(synthesisButton, () => Find<Synthesis>().Show());
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Prepend(0).Subscribe(_ => CountWorks()));
    }

    private void CountWorks()
    {
        var bench = Find<CombinationSlotsPopup>();
        bench.UpdateSlots();
        var open = bench.slots.Where(slot => slot.UIState is not CombinationSlot.SlotUIState.Locked).ToArray();
        Works.Text =
            $"{L10nManager.Localize("UI_CRAFTING_SLOTS")} {open.Count(slot => slot.UIState is not CombinationSlot.SlotUIState.Empty)}/{open.Length}";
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
            (upgradeButton, Find<Enhancement>), (summonButton, Find<Summon>), (runeButton, Find<Rune>), (grindButton, Find<Grind>),
            (synthesisButton, Find<Synthesis>),
            (customCraftButton, Find<CustomCraft>),
        ];
        return rooms.Where(room => room.Door.Interactable).Select(room => room.Find);
    }

    private void LeadTo(Button button, System.Action show) => button.SetAction(() =>
    {
        Close(true);
        show();
    });

    private void GoBack()
    {
        Close(true);
        Lobby.Enter(true);
    }

    /// <summary>A door that stays closed until a stage is won.</summary>
    public sealed record LockObject(
        SceneObject lockObject, int requiredStageId, Button lockedButton, IReadOnlyList<SceneObject> unlockObjects);
}
