namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using ArenaType = GeneratedApiNamespace.ArenaServiceClient.ArenaType;

/// <summary>Which season runs, and how many fights are left.</summary>
public sealed class ArenaMenu : MainMenu
{
    public required SceneObject ticketContainer { get; init; }

    /// <summary>How many fights are left today.</summary>
    public required Label _ticketCount { get; init; }

    public required SceneObject resetTimeContainer { get; init; }

    public required Label _ticketResetTime { get; init; }

    public required Label _seasonText { get; init; }

    public required SceneObject seasonObject { get; init; }

    public required SceneObject championshipObject { get; init; }

    protected override IEnumerable<Observable<Unit>> Changes =>
        [
            Game.instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable(), RxProps.ArenaTicketsProgress.AsUnitObservable(),
            RxProps.ArenaInfo.AsUnitObservable(),
        ];

    protected override void ShowState()
    {
        var season = IsUnlocked ? RxProps.GetSeasonResponseByBlockIndex(Game.instance.Agent.BlockIndex) : null;
        seasonObject.SetActive(season?.ArenaType == ArenaType.SEASON);
        championshipObject.SetActive(season?.ArenaType == ArenaType.CHAMPIONSHIP);
        _seasonText.Text = $"{L10nManager.Localize("UI_SEASON")} {season?.SeasonGroupId}";
        var tickets = RxProps.ArenaTicketsProgress.Value;
        var left = tickets.totalBlockRange - tickets.progressedBlockRange;
        var isSilent = RxProps.ArenaInfo.Value is null && ApiClients.Instance.Arenaservicemanager.IsInitialized;
        _ticketCount.Text = isSilent ? "!" : $"{tickets.currentTickets}";
        ticketContainer.SetActive(IsUnlocked && (isSilent || (season is not null && tickets.currentTickets > 0)));
        resetTimeContainer.SetActive(season is not null && left > 0);
        _ticketResetTime.Text = ((long)left).BlockRangeToTimeSpanString(limitUnit: true);
        notification.Show(false);
    }
}
