namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;

/// <summary>Where the great beast lies. All heroes together wear it down; each is told what he has done.</summary>
public sealed partial class WorldBoss : Widget
{
    private static readonly Colour AsleepFigure = new(0.74f, 0.66f, 0.86f), AsleepPlace = new(0.5f, 0.46f, 0.72f);

    /// <summary>The season whose boss is shown.</summary>
    private WorldBossListSheet.Row? _row;

    public required WorldBossSeason SeasonView { get; init; }

    public required Button BackButton { get; init; }

    public required SignButton RewardButton { get; init; }

    public required SignButton InformationButton { get; init; }

    public required SignButton RuneButton { get; init; }

    public required Button RefreshButton { get; init; }

    /// <summary>Lies over the button while the records are read again.</summary>
    public required SceneObject RefreshBlocker { get; init; }

    public required PushButton EnterButton { get; init; }

    /// <summary>The ticket that a fight takes; hidden for practice, which is free.</summary>
    public required SceneObject Ticket { get; init; }

    public required Label TicketText { get; init; }

    public required Label TitleText { get; init; }

    public required SceneObject OffSeasonContainer { get; init; }

    public required SceneObject SeasonContainer { get; init; }

    public required Label BossName { get; init; }

    public required Puppet BossFigure { get; init; }

    public required Cover Background { get; init; }

    public required Bar TimerSlider { get; init; }

    public required Label TimeBlock { get; init; }

    /// <summary>The blocks and the days of the season that runs, or of the next one.</summary>
    public required BlocksAndDatesPeriod Period { get; init; }

    public required Badge Notification { get; init; }

    private static long Now => Game.Instance.Agent.BlockIndex;

    /// <summary>Tickets are of use only while the beast is awake.</summary>
    internal static void ShowHeader() =>
        Find<HeaderMenuStatic>()
            .Show(WorldBossFrontHelper.IsItInSeason(Now) ? AssetVisibleState.WorldBoss : AssetVisibleState.CurrencyOnly);

    /// <summary>Shows the records that are known already, then reads them again.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        if (!UpdateView())
        {
            return;
        }

        Find<Status>().Close(ignoreCloseAnimation: true);
        ShowHeader();
        AudioController.Instance.PlayMusic(MusicCode.WorldBossTitle);
        base.Show(ignoreShowAnimation);
        Refresh();
    }

    public void TutorialActionClickWorldBossSeasonRewardsButton() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Reward);

    public void TutorialActionClickWorldBossEnterPracticeButton() => Enter();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        BackButton.SetAction(GoBack);
        RefreshButton.SetAction(Refresh);
        EnterButton.SetAction(Enter);
        SubmitWidget = EnterButton.Press;
        RewardButton.Button.SetAction(() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Reward));
        InformationButton.Button.SetAction(() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Information));
        RuneButton.Button.SetAction(() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Rune));
        if (FindBeast(out _))
        {
            Canvas.Prepare(BossFigure.SceneObject); // the boss is drawn before the window opens
        }

        WorldBossStates.HasGradeRewards.AsUnitObservable()
            .Merge(WorldBossStates.RaiderState.AsUnitObservable())
            .Subscribe(_ => Notification.Show(WorldBossLook.HasRewards))
            .AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateTime()));
    }

    private void GoBack()
    {
        Close(ignoreCloseAnimation: true);
        Lobby.Enter(showScreen: true);
    }

    private void Enter()
    {
        Close(ignoreCloseAnimation: true);
        Find<RaidPreparation>().Show(_row!.BossId);
    }

    private void Refresh() => RefreshAsync().Forget("The records of the world boss");

    private async Task RefreshAsync()
    {
        RefreshBlocker.SetActive(true);
        SeasonView.PrepareRefresh();
        try
        {
            await WorldBossStates.SetAsync(Game.Instance.Agent.BlockTipStateRootHash, Now);
        }
        finally
        {
            RefreshBlocker.SetActive(false);
        }

        if (IsActive())
        {
            UpdateView();
        }
    }

    /// <summary>Shows a boss in its place. It breathes, awake or asleep, and goes on with that when it is shown again.</summary>
    private void ShowBeast(int boss, bool isAwake)
    {
        Background.Sprite = WorldBossLook.PlaceOf(boss);
        (Background.Colour, BossFigure.Colour) = isAwake ? (Colour.White, Colour.White) : (AsleepPlace, AsleepFigure);
        if (BossFigure.Data.Name != $"{boss}")
        {
            BossFigure.Tracks.Clear(0);
            BossFigure.Data = Assets.Load<PuppetData>($"{boss}") ?? throw new FailedToLoadResourceException<PuppetData>($"{boss}");
        }

        var clip = isAwake ? "Idle" : "Standing";
        if (BossFigure.Tracks.Current(0)?.Name != clip)
        {
            BossFigure.Tracks.Set(0, clip, loop: true);
        }
    }

    private bool FindBeast(out bool isAwake)
    {
        isAwake = WorldBossFrontHelper.TryGetCurrentRow(Now, out _row);
        if (!isAwake && !WorldBossFrontHelper.TryGetNextRow(Now, out _row))
        {
            return false;
        }

        ShowBeast(_row!.BossId, isAwake);
        return true;
    }

    /// <summary>Shows the boss of the present season, or the sleeping one of the next. Leaves the window when none is to come.</summary>
    private bool UpdateView()
    {
        if (!FindBeast(out var isAwake))
        {
            GoBack();
            return false;
        }

        var boss = _row!.BossId;
        SeasonContainer.SetActive(isAwake);
        OffSeasonContainer.SetActive(!isAwake);
        TitleText.Text = L10nManager.Localize("UI_WORLD_BOSS");
        BossName.Text = L10nManager.LocalizeCharacterName(boss);
        EnterButton.Text = L10nManager.Localize(isAwake ? "UI_WORLD_BOSS_FIGHT" : "UI_PRACTICE");
        Ticket.SetActive(isAwake);
        TicketText.Colour = RaidPreparation.TicketColour;
        if (isAwake)
        {
            // The known records may belong to the season before.
            SeasonView.UpdateBossInformation(boss, WorldBossStates.IsOnSeason ? WorldBossStates.WorldBossState.Value : null);
        }

        ShowTime(isAwake);
        return true;
    }

    /// <summary>A season may begin or end while the player looks on.</summary>
    private void UpdateTime()
    {
        var isAwake = WorldBossFrontHelper.IsItInSeason(Now);
        if (isAwake != SeasonContainer.ActiveSelf)
        {
            Find<WorldBossDetail>().Close();
            ShowHeader();
            Refresh();
        }
        else
        {
            ShowTime(isAwake);
        }
    }

    private void ShowTime(bool isAwake)
    {
        if (isAwake)
        {
            SeasonView.UpdateMyInformation(_row!.BossId, WorldBossStates.IsOnSeason ? WorldBossStates.RaiderState.Value : null, Now);
        }

        var last = isAwake ? null : WorldBossFrontHelper.TryGetPreviousRow(Now, out var before) ? before : null;
        var (start, end) = isAwake
            ? (_row!.StartedBlockIndex, _row.EndedBlockIndex)
            : (last?.EndedBlockIndex ?? 0, _row!.StartedBlockIndex);
        Period.Show(start, end, Now, BlockIndexExtensions.BlockInterval, DateTime.Now);
        TimerSlider.Value = 1 - ((float)(Now - start) / (end - start));
        TimeBlock.Text = L10nManager.Localize(
            isAwake ? "UI_WORLD_BOSS_ENDS_IN" : "UI_ARENA_STARTS_IN", (end - Now).BlockRangeToCountdown(limitUnit: true));
    }
}
