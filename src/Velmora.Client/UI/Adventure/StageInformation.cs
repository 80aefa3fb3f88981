namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.ApiClient.SeasonPass;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Model;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>The road through one land, and what waits at the chosen stone.</summary>
public sealed partial class StageInformation : Widget
{
    private WorldMap.ViewModel _sharedViewModel = new();
    private StageType _stageType;
    private IDisposable? _selection;

    /// <summary>Updates the road, of which more may be open now.</summary>
    private System.Action _openRoad = () => { };

    public required Button CloseButton { get; init; }

    /// <summary>The land's name.</summary>
    public required Label CloseButtonText { get; init; }

    public required WorldMapWorld WorldView { get; init; }

    public required Label TitleText { get; init; }

    public required IReadOnlyList<Image> MonsterCharacterViews { get; init; }

    public required IReadOnlyList<SceneObject> MonsterFrames { get; init; }

    public required RewardRow Rewards { get; init; }

    public required Label ExpText { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required Badge SubmitBadge { get; init; }

    public required Button StageHelpButton { get; init; }

    public required IReadOnlyList<SceneObject> SeasonPassObjs { get; init; }

    public required Label SeasonPassCourageAmount { get; init; }

    /// <summary>The ids of hard stages begin after this number; players see them counted from one.</summary>
    internal const int HardStages = 10_000_000;

    /// <summary>The number of a stage as players know it.</summary>
    public static string GetStageIdString(StageType stageType, int stageId, bool isTitle = false) => stageType switch
    {
        StageType.Veduruvered => $"<sprite name=icon_Element_1>{(isTitle ? string.Empty : "\n")}{stageId % HardStages}",
        StageType.EventDungeon => $"{stageId.ToEventDungeonStageNumber()}",
        _ => $"{stageId}",
    };

    public void Show(WorldMap.ViewModel viewModel, WorldSheet.Row worldRow, StageType stageType)
    {
        _sharedViewModel = viewModel;
        _stageType = stageType;
        var information = viewModel.WorldInformation;
        CloseButtonText.Text = worldRow.GetLocalizedName();
        WorldView.Set(worldRow, stageType);
        _openRoad = () =>
        {
            var (opened, won) = information?.TryGetWorld(worldRow.Id, out var known) == true && known.IsUnlocked
                ? (OpenedStage(known, worldRow), known.StageClearedId)
                : (-1, -1);
            WorldView.Set(opened, won);
            SubmitButton.Conditional().Interactable = IsOpen(viewModel.SelectedStageId.Value);
        };
        _openRoad();
        WorldOpenFront.RefreshAsync().Forget("What is open");
        Open(Find<WorldMap>().StageIdToNotify);
    }

    public void Show(WorldMap.ViewModel viewModel, EventDungeonSheet.Row eventDungeonRow, int openedStageId, int nextStageId)
    {
        _sharedViewModel = viewModel;
        _stageType = StageType.EventDungeon;
        CloseButtonText.Text = eventDungeonRow.GetLocalizedName();
        WorldView.Set(eventDungeonRow);
        _openRoad = () => WorldView.Set(openedStageId, RxProps.EventDungeonInfo.Value?.ClearedStageId ?? -1);
        _openRoad();
        Open(nextStageId);
    }

    /// <summary>Draws a land before the window opens, while the player still looks at the map.</summary>
    public void DrawAhead(WorldSheet.Row worldRow, int stageId)
    {
        if (!IsActive())
        {
            if (worldRow is EventDungeonSheet.Row dungeon)
            {
                WorldView.Set(dungeon);
            }
            else
            {
                WorldView.Set(worldRow, StageType.HackAndSlash);
            }

            WorldView.ShowByStageId(stageId, -1);
            Canvas.Prepare(SceneObject);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () =>
        {
            if (_stageType == StageType.Veduruvered)
            {
                Lobby.Enter(true);
            }

            Close(ignoreCloseAnimation: true);
        };
        CloseButton.SetAction(() => CloseWidget());
        SubmitButton.Conditional().OnSubmitSubject.Subscribe(_ => GoToPreparation()).AddTo(this);
        SubmitButton.Conditional().OnClickDisabledSubject.Subscribe(_ => TellWhyLocked()).AddTo(this);
        SubmitWidget = SubmitButton.Press;
        StageHelpButton.SetAction(() => HelpTooltip.HelpMe(1));
        WorldView.OnClickStage.Subscribe(id => _sharedViewModel.SelectedStageId.Value = id).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(WorldOpenFront.Changed.Subscribe(_ => _openRoad()));
        OwnWhileActive(RxProps.EventScheduleRowForDungeon.Skip(1)
            .Where(_ => _stageType == StageType.EventDungeon && !Find<BattlePreparation>().IsActive())
            .Subscribe(_ => WorldMap.EndEvent(this)));
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        if (TryFind<WorldMap>(out var map) && map.IsActive())
        {
            map.UpdateAssets(isEvent: false);
        }
    }

    /// <summary>The table may have grown since the hero's record was written.</summary>
    private static int OpenedStage(WorldInformation.World known, WorldSheet.Row row)
    {
        var next = known.GetNextStageIdForPlay();
        var hasGrown = next == known.StageEnd && known.StageEnd < row.StageEnd && known.StageEnd == known.StageClearedId;
        return Math.Min(hasGrown ? next + 1 : next, WorldOpenFront.GetOpenedStageEnd(row.Id));
    }

    private void Open(int stageIdToNotify)
    {
        Show(ignoreShowAnimation: true);
        StageHelpButton.SceneObject.SetActive(_sharedViewModel.SelectedStageId.Value == 1);
        _selection?.Dispose();
        OwnWhileActive(_selection = _sharedViewModel.SelectedStageId.Subscribe(id =>
        {
            WorldView.ShowByStageId(id, stageIdToNotify);
            UpdateStageInformation(id);
            Find<BattlePreparation>().DrawAhead(_stageType, id);
        }));
    }

    private void UpdateStageInformation(int stageId)
    {
        var tables = TableSheets.Instance;
        TitleText.Text = L10nManager.Localize("UI_STAGE_FORMAT", GetStageIdString(_stageType, stageId, isTitle: true));
        SubmitButton.Conditional().Interactable = IsOpen(stageId);
        SubmitBadge.Show(_stageType != StageType.EventDungeon && stageId == Find<WorldMap>().StageIdToNotify);
        if (_stageType == StageType.EventDungeon)
        {
            ShowMonsters(tables.EventDungeonStageWaveSheet[stageId].TotalMonsterIds);
            ShowRewards(tables.EventDungeonStageSheet[stageId].GetRewardItemRows(), []);
            ExpText.Text = $"+{(RxProps.EventScheduleRowForDungeon.Value?.GetStageExp(stageId.ToEventDungeonStageNumber()) ?? 0).Parted()}";
        }
        else
        {
            ShowMonsters(tables.StageWaveSheet[stageId].TotalMonsterIds);
            ShowRewards(tables.StageSheet[stageId].GetRewardItemRows(), tables.StageSheet[stageId].FavRewards);
            ExpText.Text = $"+{StageRewardExpHelper.GetExp(States.Instance.CurrentAvatarState?.Level ?? 1, stageId).Parted()}";
        }

        Courage.Show(
            SeasonPassObjs, SeasonPassCourageAmount,
            _stageType == StageType.EventDungeon ? ActionType.event_dungeon : ActionType.hack_and_slash, 1);
    }

    private void ShowMonsters(List<int> ids)
    {
        for (var i = 0; i < MonsterCharacterViews.Count; i++)
        {
            MonsterFrames[i].SetActive(i < ids.Count);
            MonsterCharacterViews[i].Sprite = i < ids.Count ? SpriteHelper.GetCharacterIcon(ids[i]) : null;
        }
    }

    private void ShowRewards(List<MaterialItemSheet.Row> items, List<StageSheet.FavRewardData> assets)
    {
        var cells = Rewards.Take(items.Count + assets.Count);
        for (var i = 0; i < items.Count; i++)
        {
            cells[i].ShowItem(items[i].Id, 0);
        }

        for (var i = 0; i < assets.Count; i++)
        {
            var ticker = assets[i].Ticker;
            var cell = cells[items.Count + i];
            cell.ShowCurrency(ticker, 0);
            cell.Count.Text = string.Empty;
            cell.SetAction(() => Find<FungibleAssetTooltip>().Show(ticker, HeldOf(ticker).ToCurrencyNotation(), null));
        }
    }

    internal static decimal HeldOf(string ticker) => ticker == Currencies.Crystal.Ticker ? (decimal)States.Instance.CrystalBalance.MajorUnit
        : States.Instance.CurrentAvatarBalances.TryGetValue(ticker, out var balance) ? (decimal)balance.MajorUnit : 0;

    /// <summary>The chosen stage's number, counted from one in hard lands and events.</summary>
    private int Number => _stageType switch
    {
        StageType.EventDungeon => _sharedViewModel.SelectedStageId.Value.ToEventDungeonStageNumber(),
        StageType.Veduruvered => _sharedViewModel.SelectedStageId.Value % HardStages,
        _ => _sharedViewModel.SelectedStageId.Value,
    };

    private bool IsOpen(int stageId)
    {
        if (_stageType == StageType.EventDungeon)
        {
            return RxProps.EventDungeonRow is { } dungeon
                && stageId <= (RxProps.EventDungeonInfo.Value is { ClearedStageId: > 0 and var won }
                    ? Math.Min(won + 1, dungeon.StageEnd)
                    : dungeon.StageBegin);
        }

        return TableSheets.Instance.WorldSheet.TryGetByStageId(stageId, out var row)
            && _sharedViewModel.WorldInformation?.TryGetWorld(row.Id, out var known) == true
            && known.IsUnlocked
            && stageId <= OpenedStage(known, row);
    }

    /// <summary>A land sleeps for everybody, or for those who have not come so far.</summary>
    private void TellWhyLocked()
    {
        var sleeps = _stageType != StageType.EventDungeon && !WorldOpenFront.IsStageOpen(_sharedViewModel.SelectedStageId.Value);
        if (sleeps || Number < 2)
        {
            NotificationSystem.Tell("UI_WORLD_OPEN_LOCKED");
        }
        else
        {
            OneLineSystem.Demand("UI_REQUIRE_CLEAR_STAGE", Number - 1);
        }
    }

    private void GoToPreparation()
    {
        Find<BattlePreparation>().Show(
            _stageType, _sharedViewModel.SelectedWorldId.Value, _sharedViewModel.SelectedStageId.Value,
            string.Create(CultureInfo.InvariantCulture, $"{CloseButtonText.Text} {Number}"));
        Find<HeaderMenuStatic>().Show(
            _stageType == StageType.EventDungeon ? AssetVisibleState.EventDungeon : AssetVisibleState.Battle, ignoreShowAnimation: true);
    }
}
