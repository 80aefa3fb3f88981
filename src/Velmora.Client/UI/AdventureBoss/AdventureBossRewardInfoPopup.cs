namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>What a season has to give: for points, for floors, and for those who pay.</summary>
public sealed partial class AdventureBossRewardInfoPopup : PopupWidget
{
    public required RadioGroup toggleGroup { get; init; }

    public required ToggleControl toggleScore { get; init; }

    public required ToggleControl toggleFloor { get; init; }

    public required ToggleControl toggleOperational { get; init; }

    public required SceneObject contentsScore { get; init; }

    public required SceneObject contentsFloor { get; init; }

    public required SceneObject contentsOperational { get; init; }

    public required Label remainingBlockTime { get; init; }

    public required Label totalScore { get; init; }

    public required Label myScore { get; init; }

    public required Label scoreSubDesc { get; init; }

    public required RewardRow baseItemViews { get; init; }

    /// <summary>The highest floor first.</summary>
    public required IReadOnlyList<FloorRewardCell> floorRewardCells { get; init; }

    public required ScrollBar floorRewardScrollbar { get; init; }

    public required RectTransform bossImgRoot { get; init; }

    public required Label currentSeasonBossName { get; init; }

    public required RewardRow currentSeasonBossRewardViews { get; init; }

    public required IReadOnlyList<BossRewardCell> bossRewardCells { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        Open(toggleScore, contentsScore);
        Open(toggleFloor, contentsFloor);
        Open(toggleOperational, contentsOperational);
    }

    private void Open(ToggleControl tab, SceneObject contents)
    {
        contents.SetActive(tab.IsOn);
        tab.Changed.Subscribe(contents.SetActive).AddTo(this);
    }
}
