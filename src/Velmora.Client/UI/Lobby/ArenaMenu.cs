namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using ArenaType = Velmora.ApiClient.Arena.ArenaType;

/// <summary>The sign that leads to the arena, with the running season and the fights that are left.</summary>
public sealed class ArenaMenu : MainMenu
{
    public required SceneObject TicketContainer { get; init; }

    /// <summary>How many fights are left today.</summary>
    public required Label TicketCount { get; init; }

    public required SceneObject ResetTimeContainer { get; init; }

    public required Label TicketResetTime { get; init; }

    public required Label SeasonText { get; init; }

    public required SceneObject SeasonObject { get; init; }

    public required SceneObject ChampionshipObject { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [
            Game.Instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(), RxProps.ArenaTicketsProgress.AsUnitObservable(),
            RxProps.ArenaInfo.AsUnitObservable(),
        ];

    protected override void ShowState()
    {
        var season = IsUnlocked ? RxProps.GetSeasonResponseByBlockIndex(Game.Instance.Agent.BlockIndex) : null;
        SeasonObject.SetActive(season?.ArenaType == ArenaType.SEASON);
        ChampionshipObject.SetActive(season?.ArenaType == ArenaType.CHAMPIONSHIP);
        SeasonText.Text = $"{L10nManager.Localize("UI_SEASON")} {season?.SeasonGroupId}";
        var tickets = RxProps.ArenaTicketsProgress.Value;
        var left = tickets.TotalBlockRange - tickets.ProgressedBlockRange;
        var isSilent = RxProps.ArenaInfo.Value is null && ApiClients.Instance.Arenaservicemanager.IsInitialized;
        TicketCount.Text = isSilent ? "!" : $"{tickets.CurrentTickets}";
        TicketContainer.SetActive(IsUnlocked && (isSilent || (season is not null && tickets.CurrentTickets > 0)));
        ResetTimeContainer.SetActive(season is not null && left > 0);
        TicketResetTime.Text = ((long)left).BlockRangeToCountdown(limitUnit: true);
        Notification.Show(false);
    }
}
