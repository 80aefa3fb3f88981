namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.TableData;
using static Velmora.LiveAssets.EventRewardPopupData;

/// <summary>The events that run now, each in its own tab.</summary>
public sealed partial class EventRewardPopup : PopupWidget
{
    private const string LastReadingDayKey = "EVENT_REWARD_POPUP_LAST_READING_DAY";

    /// <summary>Subscriptions of the open tab.</summary>
    private readonly CompositeDisposable _followed = [];

    /// <summary>An event is running, and this window has not been opened today.</summary>
    public static bool HasUnread => Events.Count > 0 && !ReadingDay.IsToday(LastReadingDayKey);

    /// <summary>An event other than the gift and the patrol has begun since this window was opened last.</summary>
    public static bool HasNew => Events.Any(IsNew);

    /// <summary>Today's gift, or what the patrol has brought, can be taken.</summary>
    public static bool HasPrize => Events.Any(Offers);

    public required Label TitleText { get; init; }

    public required IReadOnlyList<SideTab> TabToggles { get; init; }

    public required LabelledPart EventPeriodText { get; init; }

    public required SceneObject DescriptionContainer { get; init; }

    public required Label DescriptionText { get; init; }

    public required Cover EventImage { get; init; }

    public required SceneObject EventFrame { get; init; }

    /// <summary>Stands in the picture until the gift is taken.</summary>
    public required SceneObject Parcel { get; init; }

    public required PatrolRewardModule PatrolRewardModule { get; init; }

    /// <summary>Ways to the places where the event happens.</summary>
    public required IReadOnlyList<PushButton> ActionButtons { get; init; }

    public required PushButton ReceiveButton { get; init; }

    public required Spinner ReceiveButtonIndicator { get; init; }

    private static EventRewardPopupData? Data => LiveAssetManager.Instance.EventRewardPopupData;

    private static IReadOnlyList<EventReward> Events => Data is { HasEvent: true, EventRewards: { } events } ? events : [];

    /// <summary>Opens at the gift of the day until it is taken, then at the first other event.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        var hasGift = ClaimableGift is not null;
        ShowFirst(reward => reward.ContentPresetType is ContentPresetType.ClaimGift == hasGift);
    }

    public void ShowAsBraskChain() => ShowFirst(reward => reward.ContentPresetType is ContentPresetType.BraskChain);

    public void ShowAsPatrolReward() => ShowFirst(reward => reward.ContentPresetType is ContentPresetType.PatrolReward);

    /// <summary>Opens at one of the events that run now.</summary>
    public void ShowAsTab(int index, bool ignoreShowAnimation = false)
    {
        if (index < 0 || index >= Math.Min(TabToggles.Count, Events.Count))
        {
            QmDebug.LogError($"Invalid index: {index}");
            return;
        }

        base.Show(ignoreShowAnimation);
        TitleText.Text = L10nManager.Localize(Data!.TitleL10NKey);
        TabToggles.Show(Events, (tab, page) => tab.Label.Text = L10nManager.Localize(page.ToggleL10NKey));
        TabToggles[index].SetSilently(true);
        TabToggles[index].RaiseChanged();
        ReadingDay.Remember(LastReadingDayKey);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        _followed.Clear();
    }

    public void TutorialActionClickClaimPatrolRewardButtonInEvent()
    {
        ReceiveButton.Press();
        Close();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = ReceiveButton.Press;
        for (var i = 0; i < TabToggles.Count; i++)
        {
            var index = i;
            TabToggles[i].Changed.Where(on => on).Subscribe(_ => Open(Events.ElementAtOrDefault(index))).AddTo(this);
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Observable.Merge(
            PatrolReward.PatrolTime.AsUnitObservable(), PatrolReward.Claiming.AsUnitObservable(),
            States.Instance.ClaimedGiftIds.CountChanged.AsUnitObservable())
            .Subscribe(_ =>
            {
                foreach (var (tab, reward) in TabToggles.Zip(Events))
                {
                    tab.Badge!.Show(Offers(reward));
                }
            }));
    }

    /// <summary>The gift and the patrol are worth a look only when they have something to give.</summary>
    private static bool IsNew(EventReward reward) =>
        reward.ContentPresetType is not (ContentPresetType.ClaimGift or ContentPresetType.PatrolReward)
        && Period.BeginsAfter(ReadingDay.Of(LastReadingDayKey), reward.BeginDateTime);

    private static bool Offers(EventReward reward) => reward.ContentPresetType switch
    {
        ContentPresetType.ClaimGift => ClaimableGift is not null,
        ContentPresetType.PatrolReward => PatrolReward.CanClaim,
        _ => false,
    };

    private static ClaimableGiftsSheet.Row? ClaimableGift => TableSheets.Instance.ClaimableGiftsSheet.Values.FirstOrDefault(gift =>
        gift.Validate(Game.Instance.Agent.BlockIndex) && !States.Instance.ClaimedGiftIds.Contains(gift.Id));

    /// <summary>Null when no gift is to come.</summary>
    private static long? BlocksUntilGift => TableSheets.Instance.ClaimableGiftsSheet.Values
        .Where(gift => gift.StartedBlockIndex > Game.Instance.Agent.BlockIndex)
        .Min(gift => (long?)gift.StartedBlockIndex) - Game.Instance.Agent.BlockIndex;

    private void ShowFirst(Predicate<EventReward> wanted)
    {
        if (Events.Count == 0)
        {
            QmDebug.LogWarning("No event rewards.");
            return;
        }

        ShowAsTab(Math.Max(0, Events.Take(TabToggles.Count).ToList().FindIndex(wanted)));
    }

    /// <summary>Closes the window without an event: another network may have none.</summary>
    private void Open(EventReward? reward)
    {
        _followed.Clear();
        if (reward is null)
        {
            Close();
            return;
        }

        EventPeriodText.Whole.SetActive(!Period.LastsForYears(reward.BeginDateTime, reward.EndDateTime));
        EventPeriodText.Text =
            $"{L10nManager.Localize("UI_EVENT_PERIOD")} : {Period.DayOf(reward.BeginDateTime)} - {Period.DayOf(reward.EndDateTime)}";
        DescriptionText.Text = L10nManager.Localize(reward.DescriptionL10NKey);
        var isPatrol = reward.ContentPresetType is ContentPresetType.PatrolReward;
        EventFrame.SetActive(!isPatrol);
        (isPatrol ? BelowPatrol : BelowPicture).Place((RectTransform)DescriptionContainer.Transform);
        PatrolRewardModule.SceneObject.SetActive(isPatrol);
        ReceiveButton.SceneObject.SetActive(isPatrol || reward.ContentPresetType is ContentPresetType.ClaimGift);
        Parcel.SetActive(false);
        ShowPlaces([]);
        EventImage.Sprite = reward.Content?.Image;
        switch (reward.ContentPresetType)
        {
            case ContentPresetType.ClaimGift:
                OfferGift(DescriptionText.Text);
                break;
            case ContentPresetType.PatrolReward:
                OfferPatrol();
                break;
            case ContentPresetType.BraskChain:
                ShowBrask();
                break;
            default:
                ShowPlaces(reward.Content?.ShortcutTypes ?? []);
                break;
        }
    }

    private void ShowPlaces(IEnumerable<ShortcutHelper.PlaceType> types)
    {
        AcquisitionPlace[] places = [.. types.Select(type => ShortcutHelper.GetAcquisitionPlace(this, type)).OfType<AcquisitionPlace>()];
        ActionButtons.Show(places, (button, place) =>
        {
            button.Text = place.GuideText;
            button.Interactable = ShortcutHelper.CheckConditionOfShortcut(place.Type);
            button.SetAction(place.OnClick);
        });
    }

    /// <param name="words">Stand beside a gift that can be taken.</param>
    private void OfferGift(string words)
    {
        // After a break of the connection, only the hero who is read anew tells that the gift was taken.
        Observable.Merge(
            LoadingHelper.ClaimGifts.AsUnitObservable(), States.Instance.ClaimedGiftIds.CountChanged.AsUnitObservable(),
            Game.Instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable())
            .Subscribe(_ =>
            {
                var claiming = LoadingHelper.ClaimGifts.Value;
                Offer(claiming, ClaimableGift is not null, "UI_GET_REWARD");
                Parcel.SetActive(ClaimableGift is not null);
                if (!claiming)
                {
                    DescriptionText.Text = ClaimableGift is not null ? words
                        : BlocksUntilGift is { } blocks ? L10nManager.Localize("UI_CLAIM_GIFTS_NEXT", blocks.BlockRangeToCountdown())
                        : L10nManager.Localize("UI_CLAIM_GIFTS_EMPTY");
                }
            }).AddTo(_followed);
        ReceiveButton.SetAction(() =>
        {
            if (ClaimableGift is { } gift)
            {
                ActionManager.Instance.ClaimGifts(States.Instance.CurrentAvatarState!.Address, gift.Id);
            }
        });
    }

    private void OfferPatrol()
    {
        Observable.Merge(
            PatrolReward.PatrolTime.AsUnitObservable(), PatrolReward.Policy.AsUnitObservable(), PatrolReward.Claiming.AsUnitObservable())
            .Subscribe(_ =>
            {
                var left = Math.Max(0, (PatrolReward.Policy.Value?.Interval ?? 0) - PatrolReward.PatrolTime.Value);
                Offer(
                    PatrolReward.Claiming.Value, PatrolReward.CanClaim, left > 0 ? "UI_REMAINING_TIME" : "UI_GET_REWARD",
                    left.BlockRangeToCountdown());
            }).AddTo(_followed);
        ReceiveButton.SetAction(() =>
        {
            Analyzer.Track("Vantor/PatrolReward/Request Claim Reward");
            PatrolReward.ClaimReward();
        });
    }

    private void Offer(bool isUnderWay, bool canTake, string key, params object[] arguments)
    {
        ReceiveButtonIndicator.SceneObject.SetActive(isUnderWay);
        ReceiveButton.Text = isUnderWay ? string.Empty : L10nManager.Localize(key, arguments);
        ReceiveButton.Interactable = !isUnderWay && canTake;
    }

    /// <summary>For the event of the third network, which a player on another network has to leave first.</summary>
    private void ShowBrask()
    {
        var isOpen = LiveAssetManager.Instance.BraskSchedule?.IsOpened == true;
        var content = isOpen ? Data!.EnabledBraskChainContent : Data!.DisabledBraskChainContent;
        EventImage.Sprite = content?.Image;
        if (isOpen && Game.Instance.CurrentZarnId?.IsBrask == true)
        {
            ShowPlaces(content?.ShortcutTypes ?? []);
        }
        else if (isOpen)
        {
            ActionButtons[0].SceneObject.SetActive(true);
            ActionButtons[0].Text = L10nManager.Localize("UI_PARTICIPATE");
            ActionButtons[0].Interactable = true;
            ActionButtons[0].SetAction(() =>
            {
                var question = Find<IconAndButtonSystem>();
                question.ShowWithTwoButton(
                    "UI_CONFIRM", "UI_QUIT_FOR_BRASK_CHAIN_CONFIRM", "UI_QUIT", type: IconAndButtonSystem.SystemType.Information);
                question.SetConfirmCallbackToExit();
            });
        }
    }
}
