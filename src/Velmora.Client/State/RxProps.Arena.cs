namespace Velmora.State;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.Model.EnumType;

public static partial class RxProps
{
    private const int TicketsPerRound = 5;

    /// <summary>After how many blocks the arena is asked again for the seasons after a championship.</summary>
    private const int SeasonRetry = 20;

    /// <summary>Where the hero stands in the arena. Nothing when its service does not answer.</summary>
    public static AsyncUpdatableRxProp<ArenaInfoResponse> ArenaInfo => Current.Value.ArenaInfo;

    public static ReactiveValue<IReadOnlyList<SeasonResponse>> ArenaSeasonResponses => Current.Value.Seasons;

    public static ReactiveValue<ArenaTicketProgress> ArenaTicketsProgress => Current.Value.ArenaTickets;

    /// <summary>Another round has begun: the list of opponents is no longer valid.</summary>
    public static Observable<RoundResponse> ArenaRoundChanged => Current.Value.RoundChanged;

    /// <summary>The id of the running season; -1 between the seasons.</summary>
    public static int CurrentArenaSeasonId => GetSeasonResponseByBlockIndex(Agent.BlockIndex)?.Id ?? -1;

    /// <summary>The service's number of the battle that was begun last.</summary>
    public static int LastBattleId { get => Current.Value.LastBattleId; set => Current.Value.LastBattleId = value; }

    /// <summary>The block from which a pause between duels counts. It stays 0, since neither the chain nor the arena asks for one.</summary>
    public static ReactiveValue<long> LastArenaBattleBlockIndex => Current.Value.LastArenaBattleBlockIndex;

    /// <summary>How many tickets were bought in the running round, by <see cref="ArenaTicketsProgress"/>.</summary>
    public static Observable<int> PurchasedDuringInterval => ArenaTicketsProgress.Select(progress => progress.PurchasedCountDuringInterval);

    /// <summary>The account to which tickets are paid.</summary>
    public static string? OperationAccountAddress => Current.Value.OperationAccount;

    private static ArenaServiceManager ArenaService => ApiClients.Instance.Arenaservicemanager;

    public static SeasonResponse? GetSeasonResponseByBlockIndex(long blockIndex) =>
        ArenaSeasonResponses.Value.FirstOrDefault(season => season.StartBlockIndex <= blockIndex && blockIndex <= season.EndBlockIndex);

    /// <summary>The first season that begins at this block or later.</summary>
    public static SeasonResponse? GetNextSeasonResponseByBlockIndex(long blockIndex) =>
        ArenaSeasonResponses.Value.Where(season => season.StartBlockIndex >= blockIndex).MinBy(season => season.StartBlockIndex);

    /// <summary>The numbers of the seasons between two championships, without the times between them.</summary>
    public static IReadOnlyList<int> GetSeasonNumbersOfChampionship() =>
        [.. ArenaSeasonResponses.Value.Where(season => season.ArenaType == ApiClient.Arena.ArenaType.SEASON)
            .Select(season => season.SeasonGroupId)];

    /// <summary>Asks for the seasons when none is known, or the last one is over.</summary>
    public static Task UpdateSeasonResponsesAsync(long blockIndex) =>
        ArenaSeasonResponses.Value is [.., var last] && blockIndex < last.EndBlockIndex ? Task.CompletedTask : ReadSeasonsAsync(blockIndex);

    /// <summary>For whoever lays out a gate to the arena: called as a season begins or ends.</summary>
    public static void UpdateArenaInfoToNext()
    {
        // The hero's record belongs to the season that the service names; nothing here has to go on by itself.
    }

    /// <summary>
    /// Called when the operator has changed the arena's table, which only its service reads. Returns whether another round runs now.
    /// </summary>
    internal static async Task<bool> ChangeSeasonsAsync(long blockIndex) =>
        ArenaService.IsInitialized && await TurnChampionshipAsync(blockIndex);

    private static async Task ReadSeasonsAsync(long blockIndex)
    {
        var reply = await ArenaService.Client.GetSeasonsClassifybychampionshipAsync(blockIndex);
        if (reply is { IsSuccess: true, Value: { } answer })
        {
            ArenaSeasonResponses.Value = answer.Seasons;
            Current.Value.OperationAccount = answer.OperationAccountAddress;
            Current.Value.RoundId = RoundAt(blockIndex)?.Id;
            CountArenaTickets(blockIndex);
        }
        else
        {
            QmDebug.LogError($"Error fetching seasons: {reply.Error}");
        }
    }

    /// <summary>Makes the hero known to the arena, as strong as he is now.</summary>
    public static async Task<string?> PostUserAsync() => States.Instance is { CurrentAvatarState: { } avatar } states
        ? await ArenaService.PostUsersAsync(
            avatar.Address.ToHex(), avatar.NameWithHash, states.GetPortraitId(BattleType.Arena),
            states.TotalCP(BattleType.Arena), avatar.Level)
        : null;

    /// <summary>
    /// Reads the hero's arena; does nothing on a network without one. Its seasons may have changed while there was no connection.
    /// </summary>
    private static async Task EnterArenaAsync()
    {
        if (ArenaService.IsInitialized)
        {
            await ReadSeasonsAsync(Agent.BlockIndex);
            await PostUserAsync();
            await ArenaInfo.UpdateAsync(Agent.BlockTipStateRootHash);
        }
    }

    private static void FollowArena(long blockIndex)
    {
        if (ArenaSeasonResponses.Value is [.., { EndBlockIndex: var end }] && blockIndex > end && (blockIndex - end) % SeasonRetry == 1)
        {
            TurnChampionshipAsync(blockIndex).Forget("The seasons after a championship");
        }

        if (RoundAt(blockIndex) is { } round && round.Id != Current.Value.RoundId)
        {
            Current.Value.RoundId = round.Id;
            Current.Value.RoundChanged.OnNext(round);
            ArenaInfo.UpdateAsync(Agent.BlockTipStateRootHash).Forget("The hero in the arena's new round");
        }

        CountArenaTickets(blockIndex);
    }

    /// <summary>
    /// The arena tells only the seasons up to a championship's end. Its open windows hear of a new round. Returns whether there is one.
    /// </summary>
    private static async Task<bool> TurnChampionshipAsync(long blockIndex)
    {
        var known = Current.Value.RoundId;
        await ReadSeasonsAsync(blockIndex);
        if (RoundAt(blockIndex) is not { } round)
        {
            return false;
        }

        var isNew = round.Id != known;
        if (isNew)
        {
            Current.Value.RoundChanged.OnNext(round);
        }

        await ArenaInfo.UpdateAsync(Agent.BlockTipStateRootHash);
        return isNew;
    }

    internal static RoundResponse? RoundAt(long blockIndex) => GetSeasonResponseByBlockIndex(blockIndex)?.GetCurrentRound(blockIndex);

    private static void CountArenaTickets(long blockIndex)
    {
        if (GetSeasonResponseByBlockIndex(blockIndex) is not { } season)
        {
            ArenaTicketsProgress.Value = new(TicketsPerRound, TicketsPerRound); // the next season begins with all tickets
            return;
        }

        var max = season.BattleTicketPolicy?.DefaultTicketsPerRound ?? 0;
        var status = ArenaInfo.Value?.BattleTicketStatus;
        ArenaTicketsProgress.Value = new(
            status?.RemainingTicketsPerRound ?? max,
            max,
            (int)((blockIndex - season.StartBlockIndex) % Math.Max(1, season.RoundInterval)),
            season.RoundInterval,
            status?.TicketsPurchasedPerRound ?? 0);
    }

    private static async Task<ArenaInfoResponse?> ReadArenaInfoAsync() =>
        States.Instance.CurrentAvatarState is { Address: var avatar } && ArenaService.IsInitialized
            ? await ArenaService.GetArenaInfoAsync(avatar.ToHex())
            : null;

    public sealed record ArenaTicketProgress(
        int CurrentTickets = 0, int MaxTickets = 0, int ProgressedBlockRange = 0, int TotalBlockRange = 0,
        int PurchasedCountDuringInterval = 0)
        : TicketProgress(CurrentTickets, MaxTickets, ProgressedBlockRange, TotalBlockRange);

    private sealed partial class Properties
    {
        public AsyncUpdatableRxProp<ArenaInfoResponse> ArenaInfo { get; } = new(_ => ReadArenaInfoAsync());

        public ReactiveValue<IReadOnlyList<SeasonResponse>> Seasons { get; } = new([]);

        public ReactiveValue<ArenaTicketProgress> ArenaTickets { get; } = new(new());

        public Subject<RoundResponse> RoundChanged { get; } = new();

        public string? OperationAccount { get; set; }

        public int LastBattleId { get; set; }

        public ReactiveValue<long> LastArenaBattleBlockIndex { get; } = new(0);

        public int? RoundId { get; set; }
    }
}
