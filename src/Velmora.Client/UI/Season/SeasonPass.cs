namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>The season pass: its levels as a row of lanterns, each with the rewards that it gives.</summary>
public sealed partial class SeasonPass : Widget
{
    private const double PopupViewDelay = 1.2, ScrollWaitDuration = 0.3, BetweenCellViewDuration = 0.06;
    private const float ScrollDuration = 1;

    private readonly List<SeasonPassRewardCell> _cells = [];
    private Tween? _scrolling;
    private Routine? _reveal;

    public required Button BackButton { get; init; }

    public required PushButton ReceiveBtn { get; init; }

    public required Label LevelText { get; init; }

    public required Label ExpText { get; init; }

    public required Label RemainingText { get; init; }

    /// <summary>Makes one more lantern on the way.</summary>
    public required Func<SeasonPassRewardCell> RewardCell { get; init; }

    /// <summary>The reward at the end of the way, which repeats.</summary>
    public required SeasonPassRewardCell LastRewardCell { get; init; }

    public required RectTransform LineGroove { get; init; }

    public required Image LineImage { get; init; }

    public required ScrollView RewardScroll { get; init; }

    public required Bar ExpBar { get; init; }

    public required Image PremiumIcon { get; init; }

    public required Image PremiumPlusIcon { get; init; }

    public required PushButton PrevSeasonClaimButton { get; init; }

    public required Label PrevSeasonClaimButtonRemainingText { get; init; }

    public required IReadOnlyList<SeasonPassUiInfoByType> SeasonPassUiInfoByType { get; init; }

    public required Image IconNormalImage { get; init; }

    public required Image IconPremiumImage { get; init; }

    public required Image IconPremiumPlusImage { get; init; }

    /// <summary>What the rows are called; hidden where all of them are the player's, who has nothing to buy then.</summary>
    public required IReadOnlyList<SceneObject> TrackNames { get; init; }

    public required Image BackGroundImage { get; init; }

    public required Image LevelBackGroundImage { get; init; }

    public required Label SeasonPassTypeName { get; init; }

    public required Label SeasonPassDescText { get; init; }

    public required Label LevelNameText { get; init; }

    public required IReadOnlyList<SceneObject> RemainingTimeObject { get; init; }

    /// <summary>A tab for each kind of pass, with a badge.</summary>
    public required TabStrip<PassType> CategoryToggles { get; init; }

    public required Button CourageIcon { get; init; }

    public required IReadOnlyList<SceneObject> ObjectsToDisableWhenNoSeason { get; init; }

    public required IReadOnlyList<SceneObject> ObjectsToEnableWhenNoSeason { get; init; }

    private static SeasonPassServiceManager Passes => ApiClients.Instance.SeasonPassServiceManager;

    /// <summary>Opens the pass of courage.</summary>
    public override void Show(bool ignoreShowAnimation = false) => Show(PassType.CouragePass, ignoreShowAnimation);

    /// <summary>Opens after the service was asked how far the hero has come. Until then, the player stays where he is.</summary>
    public void Show(PassType seasonPassType, bool ignoreShowAnimation = false) =>
        ShowAsync(seasonPassType, ignoreShowAnimation).Forget("The season passes");

    public override void Close(bool ignoreCloseAnimation = false)
    {
        _scrolling?.Kill();
        base.Close(ignoreCloseAnimation);
    }

    public void ChangePageByType(PassType type)
    {
        var look = SeasonPassUiInfoByType.First(info => info.Type == type);
        var season = Passes.CurrentSeasonPassData.GetValueOrDefault(type);
        var status = Passes.UserSeasonPassDatas.GetValueOrDefault(type);
        Dress(look);
        SetActive(ObjectsToDisableWhenNoSeason, season is not null);
        SetActive(ObjectsToEnableWhenNoSeason, season is null);
        SetActive(RemainingTimeObject, look.HasEnd && season is not null);
        SetActive(TrackNames, status is not { IsPremium: true, IsPremiumPlus: true });
        CourageIcon.SceneObject.SetActive(season is not null && type is PassType.CouragePass);

        var level = status?.Level ?? 0;
        var rewards = season?.RewardList ?? [];
        var (min, max) = Passes.GetExp(type, level);
        var exp = status is null ? 0 : Math.Min(status.Exp, max) - min; // behind the last level it goes on counting
        LevelText.Text = Math.Min(level, rewards.Count).ToString(CultureInfo.InvariantCulture);
        ExpText.Text = L10nManager.Localize($"{look.Key}_EXP", exp.Parted(), (max - min).Parted());
        ExpBar.Value = max > min ? (float)exp / (max - min) : status is null ? 0 : 1;
        ReceiveBtn.Interactable = status is not null && (status.LastNormalClaim < level || status.LastPremiumClaim < level);
        PremiumPlusIcon.SceneObject.SetActive(status is not null);
        PremiumIcon.SceneObject.SetActive(status is null);
        PrevSeasonClaimButton.SceneObject.SetActive(Passes.HasPrevClaimPassType.Contains(type));
        PrevSeasonClaimButton.Interactable = true;
        PrevSeasonClaimButtonRemainingText.Text = Passes.GetPrevRemainingClaim(type);

        var repeats = season?.RepeatLastReward == true && rewards.Count > 0;
        RefreshRewardCells(rewards, status, repeats);
        LineImage.Fill = rewards.Count >= 3 ? (level - 1f) / (rewards.Count - (repeats ? 2 : 1)) : 0;
        _reveal?.Stop();
        _reveal = StartRoutine(ShowCellEffect(Math.Max(level - 1, 0)));
    }

    /// <summary>Shows the page anew after a reward was taken.</summary>
    public void RefreshCurrentPage()
    {
        ChangePageByType(CategoryToggles.Kind);
        RefreshRedDotObj();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => GoBack(() => Lobby.Enter());
        BackButton.SetAction(CloseWidget);
        CategoryToggles.Chosen.Subscribe(ChangePageByType).AddTo(this);
        ReceiveBtn.SetAction(ReceiveAll);
        SubmitWidget = ReceiveBtn.Press;
        LastRewardCell.ReceiveBtn.SetAction(ReceiveAll);
        PrevSeasonClaimButton.SetAction(() => ClaimAsync(PrevSeasonClaimButton, Passes.PrevClaim).Forget("What the last season has left"));
        CourageIcon.SetAction(() => Find<SeasonPassCouragePopup>().Show());
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Passes.RemainingDateTime.Subscribe(left =>
            RemainingText.Text = left.Length > 0 ? L10nManager.Localize("UI_ARENA_ENDS_IN", left) : string.Empty));
        OwnWhileActive(Passes.SeasonEndDate.Skip(1)
            .SelectMany(_ => Passes.UpdatedUserDatas.Take(1))
            .Subscribe(_ => RefreshCurrentPage()));
    }

    internal void Dress(SeasonPassUiInfoByType look)
    {
        foreach (var (image, picture) in ((Image, string)[])[
            (BackGroundImage, look.BackGroundSprite), (LevelBackGroundImage, look.LevelBackGroundSprite),
            (IconNormalImage, look.IconNormalSprite), (IconPremiumImage, look.IconPremiumSprite),
            (IconPremiumPlusImage, look.IconPremiumPlusSprite)])
        {
            image.Sprite = Assets.Load<Sprite>(picture);
        }

        LevelNameText.Colour = look.LevelTextColor;
        SeasonPassTypeName.Text = L10nManager.Localize(look.Key);
        SeasonPassDescText.Text = L10nManager.Localize($"{look.Key}_DESC");
    }

    private static void SetActive(IEnumerable<SceneObject> parts, bool isActive)
    {
        foreach (var part in parts)
        {
            part.SetActive(isActive);
        }
    }

    private async Task ShowAsync(PassType type, bool ignoreShowAnimation)
    {
        var cover = Find<LoadingScreen>();
        cover.Show(LoadingScreen.LoadingType.JustModule, L10nManager.Localize("UI_LOADING_WAY"));
        var way = Lobby.HoldWindows();
        try
        {
            await Passes.AvatarStateRefreshAsync();
            CloseWithOtherWidgets();
        }
        finally
        {
            way.Dispose();
            cover.Close();
        }

        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.CurrencyOnly);
        RefreshRedDotObj();
        CategoryToggles.Choose(type);
        StartRoutine(AnnounceNewSeason());
    }

    /// <summary>Announces each season of courage once for each hero; the guide's lesson counts as such.</summary>
    private Co AnnounceNewSeason()
    {
        if (Passes.CurrentSeasonPassData.ContainsKey(PassType.CouragePass) && !HeroMemory.Has(Passes.GetSeasonPassPopupViewKey()))
        {
            var news = Find<SeasonPassNewPopup>();
            Canvas.Prepare(news.SceneObject);
            yield return Wait.Seconds(PopupViewDelay);
            yield return Wait.Until(() => Canvas.Prepare(news.SceneObject), 5, "the picture of the season");
            news.Show();
        }
    }

    private void RefreshRedDotObj()
    {
        foreach (var look in SeasonPassUiInfoByType)
        {
            ((SideTab)CategoryToggles[look.Type]).Badge!
                .Show(Passes.HasClaimPassType.Contains(look.Type) || Passes.HasPrevClaimPassType.Contains(look.Type));
        }
    }

    /// <summary>A reward that repeats has a cell of its own at the end.</summary>
    private void RefreshRewardCells(IReadOnlyList<RewardSchema> rewards, UserSeasonPassSchema? status, bool repeats)
    {
        _cells.Fill(RewardCell, rewards.Take(rewards.Count - (repeats ? 1 : 0)), (cell, reward) =>
        {
            cell.SetData(reward, status);
            cell.ReceiveBtn.SetAction(ReceiveAll);
        });
        LastRewardCell.SceneObject.SetActive(repeats);
        LastRewardCell.Transform.SiblingIndex = int.MaxValue;
        if (repeats)
        {
            LastRewardCell.SetData(rewards[^1], status);
        }

        LayLine(repeats);
    }

    /// <summary>Scrolls to a lantern; from there the lanterns light up one after another.</summary>
    private Co ShowCellEffect(int cellIndex)
    {
        _scrolling?.Kill();
        RewardScroll.Position = default;
        var cells = _cells.Append(LastRewardCell).Where(cell => cell.SceneObject.ActiveSelf).ToArray();
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].SetTweeningStarting(isVisible: i < cellIndex);
        }

        yield return null; // the strip is laid out with the next frame
        var place = Math.Min(PlaceOf(cellIndex), RewardScroll.Range.X);
        _scrolling = Tween.To(() => RewardScroll.Position.X, x => RewardScroll.Position = new(x, 0), place, ScrollDuration)
            .Ease(Ease.OutQuart)
            .On(this);
        yield return Wait.Seconds(ScrollWaitDuration);
        foreach (var cell in cells.Skip(cellIndex))
        {
            cell.ShowTweening();
            yield return Wait.Seconds(BetweenCellViewDuration);
        }
    }

    private void ReceiveAll() => ClaimAsync(ReceiveBtn, Passes.ReceiveAll).Forget("What the season has earned");

    /// <summary>Asks the service for rewards, which a letter brings. The page is then read anew, also after a failure.</summary>
    private async Task ClaimAsync(PushButton button, Func<PassType, Task<Reply<ClaimResultSchema>>> claim)
    {
        if (!button.Interactable)
        {
            return; // a press on any lantern claims all of them
        }

        button.Interactable = false;
        var reply = await claim(CategoryToggles.Kind);
        OneLineSystem.Announce(
            reply.IsSuccess ? "NOTIFICATION_SEASONPASS_REWARD_CLAIMED_AND_WAIT_PLEASE" : "NOTIFICATION_SEASONPASS_REWARD_CLAIMED_FAIL");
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
