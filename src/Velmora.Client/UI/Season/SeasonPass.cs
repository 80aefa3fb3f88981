namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Mail;

/// <summary>The way up through a season: at each lantern something waits.</summary>
public sealed partial class SeasonPass : Widget
{
    private const double PopupViewDelay = 1.2, ScrollWaitDuration = 0.3, BetweenCellViewDuration = 0.06;
    private const float ScrollDuration = 1;

    private readonly List<SeasonPassRewardCell> _cells = [];
    private Tween? _scrolling;
    private Routine? _reveal;

    public required Button backButton { get; init; }

    public required PushButton receiveBtn { get; init; }

    public required Label levelText { get; init; }

    public required Label expText { get; init; }

    public required Label remainingText { get; init; }

    /// <summary>Makes one more lantern on the way.</summary>
    public required Func<SeasonPassRewardCell> rewardCell { get; init; }

    /// <summary>The reward at the end of the way, which repeats.</summary>
    public required SeasonPassRewardCell lastRewardCell { get; init; }

    public required RectTransform lineGroove { get; init; }

    public required Image lineImage { get; init; }

    public required ScrollView rewardScroll { get; init; }

    public required Bar expBar { get; init; }

    public required Image premiumIcon { get; init; }

    public required Image premiumPlusIcon { get; init; }

    public required PushButton prevSeasonClaimButton { get; init; }

    public required Label prevSeasonClaimButtonRemainingText { get; init; }

    public required IReadOnlyList<SeasonPassUiInfoByType> seasonPassUiInfoByType { get; init; }

    public required Image iconNormalImage { get; init; }

    public required Image iconPremiumImage { get; init; }

    public required Image iconPremiumPlusImage { get; init; }

    public required Image backGroundImage { get; init; }

    public required Image levelBackGroundImage { get; init; }

    public required Label seasonPassTypeName { get; init; }

    public required Label seasonPassDescText { get; init; }

    public required Label levelNameText { get; init; }

    public required IReadOnlyList<SceneObject> remainingTimeObject { get; init; }

    /// <summary>A tab for each kind of pass, with a badge.</summary>
    public required TabStrip<PassType> categoryToggles { get; init; }

    public required Button courageIcon { get; init; }

    public required IReadOnlyList<SceneObject> objectsToDisableWhenNoSeason { get; init; }

    public required IReadOnlyList<SceneObject> objectsToEnableWhenNoSeason { get; init; }

    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    /// <summary>Opens the track on which something waits.</summary>
    public override void Show(bool ignoreShowAnimation = false) =>
        ShowAsync(null, ignoreShowAnimation).Forget("The season passes");

    /// <summary>Opens after the service was asked how far the hero has come.</summary>
    public void Show(PassType seasonPassType, bool ignoreShowAnimation = false) =>
        ShowAsync(seasonPassType, ignoreShowAnimation).Forget("The season passes");

    public override void Close(bool ignoreCloseAnimation = false)
    {
        _scrolling?.Kill();
        base.Close(ignoreCloseAnimation);
    }

    public void ChangePageByType(PassType type)
    {
        var look = seasonPassUiInfoByType.First(info => info.Type == type);
        var (season, status) = (Passes.CurrentSeasonPassData.GetValueOrDefault(type), Passes.UserSeasonPassDatas.GetValueOrDefault(type));
        Dress(look);
        SetActive(objectsToDisableWhenNoSeason, season is not null);
        SetActive(objectsToEnableWhenNoSeason, season is null);
        SetActive(remainingTimeObject, look.HasEnd);
        courageIcon.SceneObject.SetActive(season is not null && type is PassType.CouragePass);

        var (level, rewards) = (status?.Level ?? 0, season?.RewardList ?? []);
        var (min, max) = Passes.GetExp(type, level);
        var exp = status is null ? 0 : status.Exp - min;
        levelText.Text = Math.Min(level, rewards.Count).ToString(CultureInfo.InvariantCulture);
        expText.Text = L10nManager.Localize($"{look.Key}_EXP", exp, max - min);
        expBar.Value = max > min ? (float)exp / (max - min) : status is null ? 0 : 1;
        receiveBtn.Interactable = status is not null && (status.LastNormalClaim < level || status.LastPremiumClaim < level);
        premiumPlusIcon.SceneObject.SetActive(status is not null);
        premiumIcon.SceneObject.SetActive(status is null);
        prevSeasonClaimButton.SceneObject.SetActive(Passes.HasPrevClaimPassType.Contains(type));
        prevSeasonClaimButton.Interactable = true;
        prevSeasonClaimButtonRemainingText.Text = Passes.GetPrevRemainingClaim(type);

        var repeats = season?.RepeatLastReward == true && rewards.Count > 0;
        RefreshRewardCells(rewards, status, repeats);
        lineImage.Fill = rewards.Count >= 3 ? (level - 1f) / (rewards.Count - (repeats ? 2 : 1)) : 0;
        _reveal?.Stop();
        _reveal = StartRoutine(ShowCellEffect(Math.Max(level - 1, 0)));
    }

    /// <summary>Shows the page anew after a reward was taken.</summary>
    public void RefreshCurrentPage()
    {
        ChangePageByType(categoryToggles.Kind);
        RefreshRedDotObj();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        backButton.SetAction(GoBack);
        categoryToggles.Chosen.Subscribe(ChangePageByType).AddTo(this);
        receiveBtn.SetAction(ReceiveAll);
        lastRewardCell.ReceiveBtn.SetAction(ReceiveAll);
        prevSeasonClaimButton.SetAction(() => ClaimAsync(prevSeasonClaimButton, Passes.PrevClaim).Forget("What the last season has left"));
        courageIcon.SetAction(() => Find<SeasonPassCouragePopup>().Show());
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Passes.RemainingDateTime.Subscribe(left => remainingText.Text = left));
        OwnWhileActive(Passes.SeasonEndDate.Skip(1)
            .SelectMany(_ => Passes.UpdatedUserDatas.Take(1))
            .Subscribe(_ => RefreshCurrentPage()));
    }

    private static void SetActive(IEnumerable<SceneObject> parts, bool isActive)
    {
        foreach (var part in parts)
        {
            part.SetActive(isActive);
        }
    }

    private async Task ShowAsync(PassType? type, bool ignoreShowAnimation)
    {
        var cover = Find<LoadingScreen>();
        cover.Show(LoadingScreen.LoadingType.JustModule);
        try
        {
            await Passes.AvatarStateRefreshAsync();
        }
        finally
        {
            cover.Close();
        }

        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.CurrencyOnly);
        RefreshRedDotObj();
        categoryToggles.Choose(type ?? Enum.GetValues<PassType>().FirstOrDefault(Passes.HasClaimPassType.Contains, PassType.CouragePass));
        StartRoutine(AnnounceNewSeason());
    }

    private void GoBack()
    {
        Close(ignoreCloseAnimation: true);
        Lobby.Enter();
    }

    /// <summary>Announces each season of courage once for each hero; the guide's lesson counts as such.</summary>
    private Co AnnounceNewSeason()
    {
        var preferences = EngineHost.Current.Services.Preferences;
        if (SeasonPassNewPopup.HasUnread
            && Passes.CurrentSeasonPassData.ContainsKey(PassType.CouragePass)
            && Passes.GetSeasonPassPopupViewKey() is var key
            && preferences.GetInt(key) == 0)
        {
            yield return Wait.Seconds(PopupViewDelay);
            Find<SeasonPassNewPopup>().Show();
            preferences.Set(key, 1);
        }
    }

    private void Dress(SeasonPassUiInfoByType look)
    {
        foreach (var (image, picture) in ((Image, string)[])[
            (backGroundImage, look.BackGroundSprite), (levelBackGroundImage, look.levelBackGroundSprite),
            (iconNormalImage, look.IconNormalSprite), (iconPremiumImage, look.IconPremiumSprite),
            (iconPremiumPlusImage, look.IconPremiumPlusSprite)])
        {
            image.Sprite = Assets.Load<Sprite>(picture);
        }

        levelNameText.Colour = look.LevelTextColor;
        (seasonPassTypeName.Text, seasonPassDescText.Text) = (L10nManager.Localize(look.Key), L10nManager.Localize($"{look.Key}_DESC"));
    }

    private void RefreshRedDotObj()
    {
        foreach (var look in seasonPassUiInfoByType)
        {
            ((SideTab)categoryToggles[look.Type]).Badge!
                .Show(Passes.HasClaimPassType.Contains(look.Type) || Passes.HasPrevClaimPassType.Contains(look.Type));
        }
    }

    /// <summary>A reward that repeats has a cell of its own at the end.</summary>
    private void RefreshRewardCells(IReadOnlyList<RewardSchema> rewards, UserSeasonPassSchema? status, bool repeats)
    {
        _cells.Fill(rewardCell, rewards.Take(rewards.Count - (repeats ? 1 : 0)), (cell, reward) =>
        {
            cell.SetData(reward, status);
            cell.ReceiveBtn.SetAction(ReceiveAll);
        });
        lastRewardCell.SceneObject.SetActive(repeats);
        lastRewardCell.Transform.SiblingIndex = int.MaxValue;
        if (repeats)
        {
            lastRewardCell.SetData(rewards[^1], status);
        }

        LayLine(repeats);
    }

    /// <summary>Scrolls to a lantern; from there the lanterns light up one after another.</summary>
    private Co ShowCellEffect(int cellIndex)
    {
        _scrolling?.Kill();
        rewardScroll.Position = default;
        var cells = _cells.Append(lastRewardCell).Where(cell => cell.SceneObject.ActiveSelf).ToArray();
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].SetTweeningStarting(isVisible: i < cellIndex);
        }

        yield return null; // the strip is laid out with the next frame
        var place = Math.Min(PlaceOf(cellIndex), rewardScroll.Range.X);
        _scrolling = Tween.To(() => rewardScroll.Position.X, x => rewardScroll.Position = new(x, 0), place, ScrollDuration)
            .Ease(Ease.OutQuart)
            .On(this);
        yield return Wait.Seconds(ScrollWaitDuration);
        foreach (var cell in cells.Skip(cellIndex))
        {
            cell.ShowTweening();
            yield return Wait.Seconds(BetweenCellViewDuration);
        }
    }

    private void ReceiveAll() => ClaimAsync(receiveBtn, Passes.ReceiveAll).Forget("What the season has earned");

    /// <summary>Asks the service for rewards, which a letter brings. The page is then read anew, also after a failure.</summary>
    private async Task ClaimAsync(PushButton button, Func<PassType, Task<Reply<ClaimResultSchema>>> claim)
    {
        if (!button.Interactable)
        {
            return; // a press on any lantern claims all of them
        }

        button.Interactable = false;
        var reply = await claim(categoryToggles.Kind);
        OneLineSystem.Push(
            MailType.System,
            L10nManager.Localize(
                reply.IsSuccess ? "NOTIFICATION_SEASONPASS_REWARD_CLAIMED_AND_WAIT_PLEASE" : "NOTIFICATION_SEASONPASS_REWARD_CLAIMED_FAIL"),
            NotificationCell.NotificationType.Notification);
        if (reply.IsSuccess)
        {
            await Passes.AvatarStateRefreshAsync();
        }

        if (IsActive())
        {
            RefreshCurrentPage();
        }
    }
}
