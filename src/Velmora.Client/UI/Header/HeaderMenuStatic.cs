namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.State;

/// <summary>The header bar over most screens: what the player has, his letters, and the menu.</summary>
public sealed partial class HeaderMenuStatic : StaticWidget
{
    public enum ToggleType
    {
        Quest,
        AvatarInfo,
        CombinationSlots,
        Mail,
        Rank,
        Chat,
        Settings,
        Quit,
        PortalReward,
        Notice,
        InviteFriend,
    }

    public required IReadOnlyList<ToggleInfo> Toggles { get; init; }

    /// <summary>Opens the menu.</summary>
    public required ToggleControl MenuToggleDropdown { get; init; }

    /// <summary>Covers everything beside the open menu; a press on it closes the menu.</summary>
    public required UIBackground BesideMenu { get; init; }

    public required IReadOnlyList<Badge> MenuToggleNotifications { get; init; }

    /// <summary>Flash when something arrives in the bag or in the workshop.</summary>
    public required Image InventoryVFX { get; init; }

    public required Image WorkshopVFX { get; init; }

    public override CloseKeyType CloseKeyType => CloseKeyType.Escape;

    /// <summary>Whether the bar answers the back key, which only the open menu does.</summary>
    public override bool CanHandleInputEvent => MenuToggleDropdown.IsOn;

    /// <summary>One entry of the menu with its name; its lock tells what opens it.</summary>
    public sealed record ToggleInfo(ToggleType Type, SceneObject Whole, ToggleControl Toggle, Badge Notification, LockCover? Lock);

    /// <summary>Shows the bar with the counters that the screen below asks for.</summary>
    public void Show(AssetVisibleState state, bool ignoreShowAnimation = false)
    {
        UpdateAssets(state, nameof(Show));
        MenuToggleDropdown.IsOn = false; // the menu may still be open from another screen
        Show(ignoreShowAnimation);
    }

    /// <summary>Whether a window that was opened from the bar is still there.</summary>
    public bool IsWindowOpen => Toggles.Any(info => info.Toggle.IsOn);

    /// <summary>Closes the windows that were opened from the bar, too, and whatever was opened over them.</summary>
    public override void Close(bool ignoreCloseAnimation = false)
    {
        var opened = Toggles.Where(info => info.Toggle.IsOn).Select(info => WindowOf(info.Type)).OfType<PopupWidget>().ToArray();
        if (opened.Length > 0)
        {
            NewVerticalTooltipWidget.CloseAll();
            var lowest = opened.Min(window => window.Transform.SiblingIndex);
            foreach (var window in FindWidgets().OfType<PopupWidget>().Where(
                window => window.IsActive() && window.Transform.SiblingIndex > lowest))
            {
                window.Close(ignoreCloseAnimation: true);
            }
        }

        foreach (var info in Toggles)
        {
            info.Toggle.IsOn = false;
        }

        MenuToggleDropdown.IsOn = false;
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Flashes where something has arrived.</summary>
    public void PlayVFX(ItemMoveAnimation.EndPoint endPoint)
    {
        if (endPoint is ItemMoveAnimation.EndPoint.None)
        {
            return;
        }

        var flash = endPoint is ItemMoveAnimation.EndPoint.Inventory ? InventoryVFX : WorkshopVFX;
        Tween.KillAll(flash);
        flash.Enabled = true;
        flash.Colour = Colour.White;
        flash.Fade(0, 0.8f).OnComplete(() => flash.Enabled = false);
    }

    /// <summary>The toggle to which received things fly.</summary>
    public Transform? GetToggle(ToggleType type) => Find(type)?.Toggle.Transform;

    public void SetActiveAvatarInfo(bool isActive) => Find(ToggleType.AvatarInfo)!.Whole.SetActive(isActive);

    public void TutorialActionClickBottomMenuWorkShopButton() => Find(ToggleType.CombinationSlots)?.Toggle.IsOn = true;

    public void TutorialActionClickBottomMenuMailButton() => Find(ToggleType.Mail)?.Toggle.IsOn = true;

    public void TutorialActionClickBottomMenuCharacterButton() => Find(ToggleType.AvatarInfo)?.Toggle.IsOn = true;

    public void TutorialActionClickMenuButton() => MenuToggleDropdown.IsOn = true;

    public void TutorialActionClickPortalRewardButton()
    {
        Game.Instance.PortalConnect.OpenPortalRewardUrl();
        MenuToggleDropdown.IsOn = false;
        UpdatePortalReward(false);
    }

    public void TutorialActionActionPointHeaderMenu() => ActionPoint.ShowMaterialNavigationPopup();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        FollowAssets();
        FollowBadges();
        foreach (var info in Toggles)
        {
            info.Toggle.Changed.Subscribe(on => (on ? (Action<ToggleInfo>)Open : Shut)(info)).AddTo(this);
        }

        BesideMenu.OnClick = () => MenuToggleDropdown.IsOn = false;
        MenuToggleDropdown.Changed.Subscribe(BesideMenu.SceneObject.SetActive).AddTo(this);
        MenuToggleDropdown.Changed.Subscribe(on => (on ? (System.Action)OpenMenu : ShutMenu)()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        FollowBadgesWhileActive();
    }

    /// <summary>The stage that must be won before it opens; 0 when it is always open.</summary>
    private static int StageOf(ToggleType type) => type switch
    {
        ToggleType.CombinationSlots or ToggleType.PortalReward or ToggleType.Notice or ToggleType.InviteFriend => 0,
        _ => 1,
    };

    private static bool IsLocked(ToggleType type) =>
        StageOf(type) is > 0 and var stage && States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(stage) != true;

    private static Widget WindowOf(ToggleType type) => type switch
    {
        ToggleType.Quest => Find<QuestPopup>(),
        ToggleType.AvatarInfo => Find<AvatarInfoPopup>(),
        ToggleType.CombinationSlots => Find<CombinationSlotsPopup>(),
        ToggleType.Mail => Find<MailPopup>(),
        ToggleType.Rank => Find<RankPopup>(),
        ToggleType.Chat => Find<ChatPopup>(),
        ToggleType.Settings => Find<SettingPopup>(),
        ToggleType.Notice => Find<EventReleaseNotePopup>(),
        ToggleType.InviteFriend => Find<InviteFriendsPopup>(),
        _ => Find<TitleOneButtonSystem>(),
    };

    private void Open(ToggleInfo info)
    {
        if (IsLocked(info.Type))
        {
            StageLocks.Tell(StageOf(info.Type));
            info.Toggle.IsOn = false;
            return;
        }

        if (BattleRenderer.Instance.IsOnBattle.Value && Stage.Instance.SelectedPlayer is { IsAlive: false })
        {
            info.Toggle.IsOn = false;
            return;
        }

        if (info.Type is ToggleType.Quit)
        {
            Ask("UI_INFORMATION_CHARACTER_SELECT", "UI_DESCRIPTION_CHARACTER_SELECT", "UI_QUIT_CHARACTER_SELECT", Game.BackToNest);
        }
        else if (info.Type is ToggleType.PortalReward)
        {
            Ask(
                "UI_INFORMATION_PORTAL_REWARD", "UI_DESCRIPTION_PORTAL_REWARD", "UI_GO_THERE",
                Game.Instance.PortalConnect.OpenPortalRewardUrl);
            UpdatePortalReward(false);
        }

        WindowOf(info.Type).Show(() => info.Toggle.SetSilently(false));
    }

    private static void Shut(ToggleInfo info)
    {
        if (WindowOf(info.Type) is var window && window.IsActive())
        {
            window.Close(ignoreCloseAnimation: true);
        }
    }

    private static void Ask(string title, string content, string yes, System.Action submit)
    {
        var question = Find<TitleOneButtonSystem>();
        question.Set(title, content, hasCloseBtn: true, yes);
        question.SubmitCallback = () =>
        {
            question.Close(ignoreCloseAnimation: true);
            submit();
        };
    }

    private void OpenMenu()
    {
        CloseWidget = () => MenuToggleDropdown.IsOn = false;
        BackStack.Push(this, (int)WidgetType);
        var board = (RectTransform)MenuToggleDropdown.OnObject!.Transform;
        board.LocalScale = new(0.9f, 0.9f, 1);
        board.Scale(1, 0.2f).Ease(Ease.OutBack);

        // In the village the way to the hero is the first of the signs.
        Toggles.Last(info => info.Type == ToggleType.AvatarInfo).Whole.SetActive(!Find(ToggleType.AvatarInfo)!.Whole.ActiveSelf);

        // A network of one's own has no page where players meet.
        Find(ToggleType.Chat)!.Whole.SetActive(Game.Instance.CommandLineOptions.CommunityUrl is { Length: > 0 });
        Find(ToggleType.PortalReward)!.Whole.SetActive(HasGiftPage);
        board.SizeDelta = board.SizeDelta with
        {
            Y = HeightFor(Toggles.Count(info => info.Whole.ActiveSelf && info.Whole.IsBelow(board.SceneObject))),
        };
    }

    private void ShowLocks()
    {
        foreach (var info in Toggles.Where(info => info.Lock is not null))
        {
            info.Lock!.SceneObject.SetActive(IsLocked(info.Type));
            info.Lock.Opens = L10nManager.Localize("UI_STAGE") + StageOf(info.Type);
        }
    }

    private void ShutMenu()
    {
        CloseWidget = null;
        BackStack.Remove(this);
    }

    private ToggleInfo? Find(ToggleType type) => Toggles.FirstOrDefault(toggle => toggle.Type == type);
}
