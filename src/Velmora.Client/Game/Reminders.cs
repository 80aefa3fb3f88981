namespace Velmora.Game;

using R3;
using Velmora.ApiClient.Arena;
using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>
/// Tells the player while he is away what he would not want to miss. A new reminder comes in the place of the old one of its kind.
/// </summary>
internal static class Reminders
{
    /// <summary>Blocks before tickets are lost at which the player is reminded.</summary>
    private const int Early = 300;

    private static readonly RunLocal<SerialDisposable> Following = new(() => new());

    /// <summary>Reserves anew whenever more is known of the arena's seasons and tickets, or of the hero's raids.</summary>
    public static void Follow() => Following.Value.Disposable = Observable.Merge(
        RxProps.ArenaSeasonResponses.AsUnitObservable(),
        RxProps.ArenaTicketsProgress.Select(tickets => tickets.CurrentTickets > 0).DistinctUntilChanged().AsUnitObservable(),
        WorldBossStates.RaiderState.AsUnitObservable()).Subscribe(_ => Reserve());

    public static void Reserve()
    {
        var now = Game.Instance.Agent.BlockIndex;
        ReserveWorldBoss(now);
        ReserveArena(now);
    }

    private static void ReserveWorldBoss(long now)
    {
        const string ticketKey = "WORLDBOSS_TICKET_PUSH_IDENTIFIER";
        if (WorldBossFrontHelper.TryGetNextRow(now, out var next))
        {
            Remind(
                "WORLDBOSS_SEASON_PUSH_IDENTIFIER", next.StartedBlockIndex - now, PushNotifier.PushType.Worldboss,
                "PUSH_WORLDBOSS_SEASON_START_CONTENT", next.Id);
        }

        var interval = States.Instance.GameConfigState?.DailyWorldBossInterval ?? 0;
        if (interval < 1
            || WorldBossStates.RaiderState.Value is not { } raider
            || !WorldBossFrontHelper.TryGetCurrentRow(now, out var season)
            || WorldBossFrontHelper.GetRemainTicket(raider, now, interval) <= 0)
        {
            PushNotifier.Drop(ticketKey);
        }
        else if (interval - ((now - season.StartedBlockIndex) % interval) is >= Early and var left)
        {
            Remind(ticketKey, left - Early, PushNotifier.PushType.Worldboss, "PUSH_WORLDBOSS_TICKET_CONTENT");
        }
    }

    private static void ReserveArena(long now)
    {
        const string ticketKey = "ARENA_TICKET_PUSH_IDENTIFIER";
        var seasons = RxProps.ArenaSeasonResponses.Value;
        var season = seasons.FirstOrDefault(known => known.StartBlockIndex <= now && now <= known.EndBlockIndex);
        if (season?.Rounds.FirstOrDefault(known => known.StartBlockIndex <= now && now <= known.EndBlockIndex) is not { } round)
        {
            return;
        }

        if (season.ArenaType == ArenaType.OFF_SEASON
            && seasons.Where(known => known.StartBlockIndex >= now).MinBy(known => known.StartBlockIndex) is { } next)
        {
            var kind = L10nManager.Localize(next.ArenaType == ArenaType.SEASON ? "UI_SEASON" : "UI_CHAMPIONSHIP");
            Remind(
                "ARENA_SEASON_PUSH_IDENTIFIER", next.StartBlockIndex - now, PushNotifier.PushType.Arena, "PUSH_ARENA_SEASON_START_CONTENT",
                kind, next.SeasonGroupId);
        }

        if (RxProps.ArenaTicketsProgress is { HasValue: true, Value.CurrentTickets: <= 0 })
        {
            PushNotifier.Drop(ticketKey);
        }
        else if (round.EndBlockIndex - now is >= Early and var left)
        {
            Remind(ticketKey, left - Early, PushNotifier.PushType.Arena, "PUSH_ARENA_TICKET_CONTENT");
        }
    }

    private static void Remind(string key, long blocks, PushNotifier.PushType type, string text, params object[] args) =>
        PushNotifier.Reserve(key, L10nManager.Localize(text, args), blocks.BlockToTimeSpan(), type);
}
