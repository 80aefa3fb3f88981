namespace Velmora.UI;

using R3;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.State;

/// <summary>The badges of the header bar, which show where something waits for the player.</summary>
public sealed partial class HeaderMenuStatic
{
    private const string
        PortalRewardKey = "PORTAL_REWARD_NOTIFICATION", PortalRewardDailyKey = "PORTAL_REWARD_NOTIFICATION_DAILY_ACTION";

    /// <summary>The levels at which a gift waits on the portal.</summary>
    private static readonly int[] PortalRewardLevels = [10, 20, 30, 40, 50, 75, 100, 150, 200, 250, 300];

    private readonly HashSet<ToggleType> _badged = [];

    /// <summary>Whether a page outside lists the player's gifts.</summary>
    internal static bool HasGiftPage => !GameConfig.IsKoreanBuild;

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    public void UpdateInventoryNotification(bool hasNotification) => SetBadge(ToggleType.AvatarInfo, hasNotification);

    public void UpdateMailNotification(bool hasNotification) => SetBadge(ToggleType.Mail, hasNotification);

    /// <summary>Shows whether hourglasses can finish a work now.</summary>
    public void UpdateWorkNotification() => SetBadge(ToggleType.CombinationSlots, CanFinishWork());

    public void UpdatePortalReward(bool hasNotification)
    {
        SetBadge(ToggleType.PortalReward, hasNotification);
        Preferences.Set(PortalRewardKey, hasNotification ? 1 : 0);
    }

    public void UpdatePortalRewardByLevel(int level)
    {
        if (PortalRewardLevels.Contains(level))
        {
            UpdatePortalReward(true);
        }
    }

    /// <summary>Sets the badge at the first of the events that are counted under the key.</summary>
    public void UpdatePortalRewardOnce(string key)
    {
        var count = Preferences.GetInt(key);
        if (count == 0)
        {
            UpdatePortalReward(true);
        }

        Preferences.Set(key, count + 1);
    }

    /// <summary>Sets the badge once a day.</summary>
    public void UpdatePortalRewardDaily()
    {
        if (!ReadingDay.IsToday(PortalRewardDailyKey))
        {
            UpdatePortalReward(true);
            ReadingDay.Remember(PortalRewardDailyKey);
        }
    }

    private static bool HasNewMail(MailBox? mailBox) =>
        mailBox?.Any(mail => mail.New && mail.RequiredBlockIndex <= Game.Instance.Agent.BlockIndex) == true;

    private static bool HasReceivableQuest(QuestList? quests) =>
        quests?.Any(quest => quest is { IsPaidInAction: true, IsReceivable: true }) == true;

    private static bool CanFinishWork() => States.Instance is { CurrentAvatarState: not null, GameConfigState: not null } states
        && states.GetUsedCombinationSlotState().Values
            .Any(slot => slot.Result is not null && Game.Instance.Agent.BlockIndex >= slot.WorkStartBlockIndex && slot.CanFinishAtOnce()
                && !(TryFind<CombinationSlotsPopup>(out var board) && board.IsUnderWay(slot.Index)));

    private void FollowBadges()
    {
        Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ =>
        {
            UpdateWorkNotification();
            UpdateMailNotification(HasNewMail(LocalMailHelper.Instance.MailBox));
        }).AddTo(this);
        LiveAssetManager.Instance.ObservableHasUnread.Prepend(LiveAssetManager.Instance.HasUnread)
            .Subscribe(unread => SetBadge(ToggleType.Notice, unread))
            .AddTo(this);
        SetBadge(ToggleType.PortalReward, Preferences.GetInt(PortalRewardKey) != 0);
        ShowBadges();
    }

    private void FollowBadgesWhileActive()
    {
        OwnWhileActive(ReactiveAvatarState.WorldInformation.AsUnitObservable().Prepend(Unit.Default).Subscribe(_ => ShowLocks()));
        OwnWhileActive(ReactiveAvatarState.ObservableQuestList.Subscribe(quests => SetBadge(ToggleType.Quest, HasReceivableQuest(quests))));
        OwnWhileActive(BagStream.Usable.Merge(Event.OnUpdateRuneState).Merge(Event.OnDressedAnew).Subscribe(_ =>
        {
            UpdateInventoryNotification(Inventory.HasNotification(States.Instance.CurrentAvatarState?.Inventory));
            UpdateWorkNotification();
        }));
        OwnWhileActive(LocalMailHelper.Instance.ObservableMailBox.Subscribe(mailBox => UpdateMailNotification(HasNewMail(mailBox))));
    }

    /// <summary>Sets the badge of an entry; the knob of the menu has one for news, gifts and the ranking.</summary>
    private void SetBadge(ToggleType type, bool isOn)
    {
        if (isOn ? _badged.Add(type) : _badged.Remove(type))
        {
            ShowBadges();
        }
    }

    private void ShowBadges()
    {
        foreach (var info in Toggles)
        {
            info.Notification.Show(_badged.Contains(info.Type));
        }

        foreach (var badge in MenuToggleNotifications)
        {
            badge.Show(_badged.Any(type =>
                type is ToggleType.Notice or ToggleType.Rank || (type is ToggleType.PortalReward && HasGiftPage)));
        }
    }
}
