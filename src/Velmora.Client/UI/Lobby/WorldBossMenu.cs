namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>Awake while a season runs.</summary>
public sealed class WorldBossMenu : MainMenu
{
    /// <summary>So many blocks after a season its prizes have been handed out.</summary>
    private const int SettleSeasonRewardInterval = 7200;

    public required SceneObject onSeason { get; init; }

    public required SceneObject offSeason { get; init; }

    public required SceneObject ticketContainer { get; init; }

    public required SceneObject timeContainer { get; init; }

    public required Image seasonRewardIcon { get; init; }

    public required Badge ticketText { get; init; }

    public required Label timeBlock { get; init; }

    public required RectTransform onSeasonOutlineRect { get; init; }

    public required RectTransform offSeasonOutlineRect { get; init; }

    protected override void OnActivated()
    {
        base.OnActivated();
        UpdateBlockIndex(Game.instance.Agent.BlockIndex);
        OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Subscribe(UpdateBlockIndex));
    }

    private void UpdateBlockIndex(long blockIndex)
    {
        var seasons = TableSheets.Instance.WorldBossListSheet.Values;
        var season = seasons.FirstOrDefault(row => row.StartedBlockIndex <= blockIndex && blockIndex <= row.EndedBlockIndex);
        var last = seasons.Where(row => row.EndedBlockIndex < blockIndex).MaxBy(row => row.EndedBlockIndex);
        onSeason.SetActive(season is not null);
        offSeason.SetActive(season is null);
        timeContainer.SetActive(IsUnlocked && season is not null);
        timeBlock.Text = ((season?.EndedBlockIndex ?? blockIndex) - blockIndex).BlockRangeToTimeSpanString(limitUnit: true);
        ticketContainer.SetActive(false);
        seasonRewardIcon.SceneObject.SetActive(IsUnlocked && season is null && last?.EndedBlockIndex + SettleSeasonRewardInterval >= blockIndex);
        TutorialController.Instance.SetTutorialTarget(new(TutorialTargetType.WorldBossButton, button));
    }
}
