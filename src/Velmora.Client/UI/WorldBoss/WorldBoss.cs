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

    public required WorldBossSeason season { get; init; }

    public required Button backButton { get; init; }

    public required SignButton rewardButton { get; init; }

    public required SignButton informationButton { get; init; }

    public required SignButton runeButton { get; init; }

    public required Button refreshButton { get; init; }

    /// <summary>Lies over the button while the records are read again.</summary>
    public required SceneObject refreshBlocker { get; init; }

    public required PushButton enterButton { get; init; }

    /// <summary>The ticket that a fight takes; hidden for practice, which is free.</summary>
    public required SceneObject ticket { get; init; }

    public required Label titleText { get; init; }

    public required SceneObject offSeasonContainer { get; init; }

    public required SceneObject seasonContainer { get; init; }

    public required Label bossName { get; init; }

    public required Image bossFigure { get; init; }

    public required Cover background { get; init; }

    public required Bar timerSlider { get; init; }

    public required Label timeBlock { get; init; }

    public required Badge notification { get; init; }

    private static long Now => Game.instance.Agent.BlockIndex;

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
        AudioController.instance.PlayMusic(MusicCode.WorldBossTitle);
        base.Show(ignoreShowAnimation);
        Refresh();
    }

    public void TutorialActionClickWorldBossSeasonRewardsButton() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Reward);

    public void TutorialActionClickWorldBossEnterPracticeButton() => Enter();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        backButton.SetAction(GoBack);
        refreshButton.SetAction(Refresh);
        enterButton.SetAction(Enter);
        rewardButton.Button.SetAction(() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Reward));
        informationButton.Button.SetAction(() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Information));
        runeButton.Button.SetAction(() => Find<WorldBossDetail>().Show(WorldBossDetail.ToggleType.Rune));
        FindBeast(out _); // draws the boss before the window opens
        WorldBossStates.HasGradeRewards.AsUnitObservable()
            .Merge(WorldBossStates.RaiderState.AsUnitObservable())
            .Subscribe(_ => notification.Show(WorldBossLook.HasRewards))
            .AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateTime()));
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
        refreshBlocker.SetActive(true);
        try
        {
            await WorldBossStates.SetAsync(Game.instance.Agent.BlockTipStateRootHash, Now);
        }
        finally
        {
            refreshBlocker.SetActive(false);
        }

        if (IsActive())
        {
            UpdateView();
        }
    }

    private bool FindBeast(out bool isAwake)
    {
        isAwake = WorldBossFrontHelper.TryGetCurrentRow(Now, out _row);
        if (!isAwake && !WorldBossFrontHelper.TryGetNextRow(Now, out _row))
        {
            return false;
        }

        (background.Sprite, bossFigure.Sprite) = (WorldBossLook.PlaceOf(_row!.BossId), WorldBossLook.FigureOf(_row.BossId, isAwake));
        (background.Colour, bossFigure.Colour) = isAwake ? (Colour.White, Colour.White) : (AsleepPlace, AsleepFigure);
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
        seasonContainer.SetActive(isAwake);
        offSeasonContainer.SetActive(!isAwake);
        (titleText.Text, bossName.Text) = (L10nManager.Localize("UI_WORLD_BOSS"), L10nManager.LocalizeCharacterName(boss));
        enterButton.Text = L10nManager.Localize(isAwake ? "UI_WORLD_BOSS_FIGHT" : "UI_WORLD_BOSS_PRACTICE");
        ticket.SetActive(isAwake);
        if (isAwake)
        {
            // The known records may belong to the season before.
            season.UpdateBossInformation(boss, WorldBossStates.IsOnSeason ? WorldBossStates.WorldBossState.Value : null);
        }

        ShowTime(isAwake);
        return true;
    }

    /// <summary>A season may begin or end while the player looks on.</summary>
    private void UpdateTime()
    {
        var isAwake = WorldBossFrontHelper.IsItInSeason(Now);
        if (isAwake != seasonContainer.ActiveSelf)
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
            season.UpdateMyInformation(_row!.BossId, WorldBossStates.IsOnSeason ? WorldBossStates.RaiderState.Value : null, Now);
        }

        var last = isAwake ? null : WorldBossFrontHelper.TryGetPreviousRow(Now, out var before) ? before : null;
        var (start, end) = isAwake
            ? (_row!.StartedBlockIndex, _row.EndedBlockIndex)
            : (last?.EndedBlockIndex ?? 0, _row!.StartedBlockIndex);
        timerSlider.Value = 1 - ((float)(Now - start) / (end - start));
        timeBlock.Text = L10nManager.Localize(
            isAwake ? "UI_WORLD_BOSS_ENDS_IN" : "UI_ARENA_STARTS_IN", (end - Now).BlockRangeToTimeSpanString(limitUnit: true));
    }
}
