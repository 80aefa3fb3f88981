namespace Velmora.UI;

using System.Globalization;
using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.State;
using Velmora.TableData;

/// <summary>A tower without end: one floor after the other, each with rules of its own.</summary>
public sealed partial class InfiniteTower : Widget
{
    private const int FloorsBelow = 5;

    private InfiniteTowerFloorSheet.Row? _floor, _shown;

    /// <summary>The part of the screen through which the tower is seen.</summary>
    public required RectTransform TowerWindow { get; init; }

    /// <summary>Holds the floors and is moved to climb.</summary>
    public required RectTransform TowerContent { get; init; }

    public Ease TowerMoveEase { get; init; } = Ease.OutCirc;

    /// <summary>The hero, who stands before the door of the next floor.</summary>
    public required HeroStand HeroStand { get; init; }

    /// <summary>The floors, the lowest one first.</summary>
    public required IReadOnlyList<InfiniteTowerFloorView> FloorViews { get; init; }

    public required Label RemainingTimeText { get; init; }

    public required Bar TimeSlider { get; init; }

    public required Label ChallengeInfoTitle { get; init; }

    public required Label FloorRewardTitle { get; init; }

    public required Label ClearInfoText { get; init; }

    public required Label ClearTitle { get; init; }

    public required Label ClearCountText { get; init; }

    public required RewardRow RewardItemViews { get; init; }

    public required PushButton EnterButton { get; init; }

    /// <summary>Lies over the button once all floors are won.</summary>
    public required SceneObject DoneNote { get; init; }

    public required InfiniteTowerConditionView BattleConditionView { get; init; }

    public required TowerEffects BuffConditionView { get; init; }

    public required Button CloseButton { get; init; }

    private static InfiniteTowerScheduleSheet.Row? Schedule => RxProps.InfiniteTowerScheduleRow.Value;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.InfiniteTower);
        States.Instance.DressFor(BattleType.InfiniteTower);
        UpdateView();
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Main, nameof(Close));
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Straight to the floor that was just lost.</summary>
    public void ShowPreparationForFloor(int floorId)
    {
        if (TableSheets.Instance.InfiniteTowerFloorSheet.TryGetValue(floorId, out var row))
        {
            _floor = row;
            Enter();
        }
    }

    /// <param name="schedule">This tower.</param>
    /// <param name="cleared">How far the hero has come.</param>
    internal void ShowTower(InfiniteTowerScheduleSheet.Row schedule, int cleared)
    {
        ShowFloors(schedule, cleared);
        _floor = InfiniteTowerFloorHelper.FindFloorRow(schedule, cleared + 1);
        _shown = _floor ?? InfiniteTowerFloorHelper.FindFloorRow(schedule, cleared);
        EnterButton.Interactable = _floor is not null;
        DoneNote.SetActive(_floor is null);
        if (_shown is { } floor)
        {
            ShowFloor(floor);
        }
    }

    private void UpdateView()
    {
        if (Schedule is { } schedule)
        {
            ShowTower(schedule, InfiniteTowerFloorHelper.GetClearedFloorNumber(schedule, RxProps.InfiniteTowerInfo.Value));
            LoadClearCountAsync(schedule).Forget("How many came over this floor");
        }
        else
        {
            QmDebug.LogWarning("[InfiniteTower] No active schedule found");
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => CloseWidget!());
        EnterButton.SetAction(Enter);
        SubmitWidget = EnterButton.Press;
        FloorRewardTitle.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_REWARD");
        ClearTitle.Text = L10nManager.Localize("UI_INFINITETOWER_CLEAR_TITLE");
        ClearInfoText.Text = L10nManager.Localize("UI_INFINITETOWER_CLEAR_INFO");
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(Game.Instance.Agent.BlockIndex).Subscribe(ShowTime));
        OwnWhileActive(RxProps.InfiniteTowerInfo.Skip(1).OnMain().Subscribe(_ => UpdateView()));
    }

    /// <summary>Floors show what they give, where there is room for it.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        foreach (var floor in FloorViews)
        {
            floor.RewardIconsContainer.SetActive(Rect.Size.X >= Roomy);
        }
    }

    private void ShowTime(long now)
    {
        if (Schedule is { } schedule)
        {
            RemainingTimeText.Text = (schedule.EndBlockIndex - now).BlockRangeToCountdown(limitUnit: true);
            TimeSlider.Value = (float)(now - schedule.StartBlockIndex) / Math.Max(1, schedule.EndBlockIndex - schedule.StartBlockIndex);
        }
    }

    /// <summary>The next floor stands in the middle of the picture, with some of those below.</summary>
    private void ShowFloors(InfiniteTowerScheduleSheet.Row schedule, int cleared)
    {
        var lowest = Math.Max(1, cleared + 1 - FloorsBelow);
        for (var i = 0; i < FloorViews.Count; i++)
        {
            var row = InfiniteTowerFloorHelper.FindFloorRow(schedule, lowest + i);
            FloorViews[i].SceneObject.SetActive(row is not null);
            if (row is not null)
            {
                FloorViews[i].Show(lowest + i, cleared, row);
            }
        }

        HeroStand.Rect.AnchoredPosition = new(-78, ((cleared + 1 - lowest) * FloorHeight) + 2);
        HeroStand.Follow(BattleType.InfiniteTower);
        var middle = TowerWindow.Size.Y / 2;
        var height = Math.Min(FloorHeight / 2, middle - ((cleared + 1 - lowest + 0.5f) * FloorHeight));
        TowerContent.MoveAnchoredY(height, 0.35f).Ease(TowerMoveEase);
    }

    private void ShowFloor(InfiniteTowerFloorSheet.Row floor)
    {
        ChallengeInfoTitle.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", floor.Floor);
        var items = floor.GetItemRewards();
        var assets = floor.GetFungibleAssetRewards();
        var cells = RewardItemViews.Take(items.Count + assets.Count, room: 3);
        for (var i = 0; i < items.Count; i++)
        {
            cells[i].ShowItem(items[i].ItemId, items[i].Count);
        }

        for (var i = 0; i < assets.Count; i++)
        {
            cells[items.Count + i].ShowCurrency(assets[i].Ticker, assets[i].Amount);
        }

        BattleConditionView.ShowRules(floor);
        BuffConditionView.ShowChances(floor);
    }

    private async Task LoadClearCountAsync(InfiniteTowerScheduleSheet.Row schedule)
    {
        ClearCountText.Text = "0";
        var agent = Game.Instance.Agent;
        var floor = _shown;
        Address place = new(schedule.InfiniteTowerId.ToString("x40", CultureInfo.InvariantCulture));
        if (await agent.GetStateAsync(agent.BlockTipStateRootHash, Addresses.InfiniteTowerBoard, place) is List list
            && floor is not null
            && _shown == floor)
        {
            ClearCountText.Text =
                new InfiniteTowerBoardState(list).GetFloorClearCount(floor.Id).Parted();
        }
    }

    private void Enter()
    {
        if (Schedule is not { } schedule)
        {
            // The season has ended while the window was open.
            NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS");
        }
        else if (_floor is not null)
        {
            Find<InfiniteTowerPreparation>().Show(_floor, schedule.InfiniteTowerId);
        }
    }
}
