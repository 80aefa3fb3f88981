namespace Velmora.ApiClient.Arena;

using System.Text.Json;
using System.Text.Json.Serialization;

[JsonConverter(typeof(ServiceEnumConverter<ArenaType>))]
public enum ArenaType
{
    OFF_SEASON,
    SEASON,
    CHAMPIONSHIP,
}

[JsonConverter(typeof(ServiceEnumConverter<BattleStatus>))]
public enum BattleStatus
{
    TOKEN_ISSUED,
    TRACKING,
    NOT_FOUND_BATTLE_ACTION,
    INVALID_BATTLE,
    DUPLICATE_TRANSACTION,
    TX_FAILED,
    SUCCESS,
    NO_REMAINING_TICKET,
    EXPIRED,
}

[JsonConverter(typeof(ServiceEnumConverter<PurchaseStatus>))]
public enum PurchaseStatus
{
    PENDING,
    TRACKING,
    NOT_FOUND_TRANSFER_ASSETS_ACTION,
    INSUFFICIENT_PAYMENT,
    INVALID_RECIPIENT,
    DUPLICATE_TRANSACTION,
    TX_FAILED,
    SUCCESS,
    NO_REMAINING_PURCHASE_COUNT,
}

[JsonConverter(typeof(ServiceEnumConverter<TxStatus>))]
public enum TxStatus
{
    INVALID,
    STAGING,
    SUCCESS,
    FAILURE,
    INCLUDED,
}

/// <param name="TxId">The transaction that carries the battle.</param>
public sealed record BattleRequest(string TxId);

public sealed record PurchaseTicketRequest(int TicketCount, decimal PurchasePrice, string TxId);

public sealed record UserRegisterRequest(string NameWithHash, int PortraitId, long Cp, int Level);

public sealed record UserResponse(string AvatarAddress, string NameWithHash, int PortraitId, long Cp, int Level);

public sealed record ClanResponse(string ImageURL, string Name, int Rank, int Score);

public sealed record ClanLeaderboardResponse(IReadOnlyList<ClanResponse> Leaderboard, ClanResponse? MyClan);

/// <summary>The hero's standing, with the changes of the running round apart.</summary>
public sealed record ArenaInfoResponse
{
    public UserResponse? User { get; init; }

    public ClanResponse? ClanInfo { get; init; }

    public int SeasonId { get; init; }

    public int RoundId { get; init; }

    public int Score { get; init; }

    public int Rank { get; init; }

    public int CurrentRoundScoreChange { get; init; }

    public int CurrentRoundRankChange { get; init; }

    public int TotalWin { get; init; }

    public int TotalLose { get; init; }

    public int CurrentRoundWinChange { get; init; }

    public int CurrentRoundLoseChange { get; init; }

    public BattleTicketStatusResponse? BattleTicketStatus { get; init; }

    public TicketStatusResponse? RefreshTicketStatus { get; init; }

    /// <summary>Whether a new list can only bring opponents of earlier lists of this round. Not every network tells.</summary>
    public bool HasMetAll { get; init; }
}

public record TicketStatusResponse
{
    public int TicketsPurchasedPerRound { get; init; }

    public int TicketsUsedPerRound { get; init; }

    public int RemainingTicketsPerRound { get; init; }

    public int RemainingPurchasableTicketsPerRound { get; init; }

    public bool IsUnused { get; init; }

    /// <summary>One price for each ticket that can still be bought, the next one first.</summary>
    public IReadOnlyList<decimal> NextQMZCosts { get; init; } = [];
}

public sealed record BattleTicketStatusResponse : TicketStatusResponse
{
    public int TicketsPurchasedPerSeason { get; init; }

    public int TicketsUsedPerSeason { get; init; }

    public int RemainingPurchasableTicketsPerSeason { get; init; }
}

public sealed record AvailableOpponentResponse
{
    public string AvatarAddress { get; init; } = string.Empty;

    public string NameWithHash { get; init; } = string.Empty;

    public int PortraitId { get; init; }

    public long Cp { get; init; }

    public int Level { get; init; }

    public int SeasonId { get; init; }

    public int Score { get; init; }

    public int Rank { get; init; }

    public int GroupId { get; init; }

    public bool IsAttacked { get; init; }

    public int ScoreGainOnWin { get; init; }

    public int ScoreLossOnLose { get; init; }

    /// <summary>Null before the fight.</summary>
    public bool? IsVictory { get; init; }

    public ClanResponse? ClanInfo { get; init; }
}

/// <param name="Token">The battle's action carries it as its memo.</param>
public sealed record BattleTokenResponse(string Token, int BattleId);

public sealed record BattleResponse
{
    public int Id { get; init; }

    public int SeasonId { get; init; }

    public string MyAvatarAddress { get; init; } = string.Empty;

    public string OpponentAvatarAddress { get; init; } = string.Empty;

    public BattleStatus BattleStatus { get; init; }

    public JsonElement? TxId { get; init; }

    public TxStatus TxStatus { get; init; }

    /// <summary>Null, like the scores, until the battle is decided.</summary>
    public bool? IsVictory { get; init; }

    public int? MyScore { get; init; }

    public int? MyScoreChange { get; init; }

    public int? OpponentScoreChange { get; init; }
}

public sealed record MedalResponse(int SeasonId, int MedalCount);

public sealed record ClassifyByBlockMedalsResponse(IReadOnlyList<MedalResponse> Medals, int TotalMedalCountForThisChampionship);

/// <summary>A round, from its first to its last block inclusive.</summary>
public sealed record RoundResponse(int Id, long StartBlockIndex, long EndBlockIndex);

public sealed record TicketPolicyResponse(
    int DefaultTicketsPerRound, int MaxPurchasableTicketsPerRound, IReadOnlyList<decimal> PurchasePrices);

public abstract record SeasonFacts
{
    public int Id { get; init; }

    /// <summary>The championship that the season leads to.</summary>
    public int SeasonGroupId { get; init; }

    public ArenaType ArenaType { get; init; }

    public long StartBlockIndex { get; init; }

    public long EndBlockIndex { get; init; }

    public int RoundInterval { get; init; }

    public int RequiredMedalCount { get; init; }

    public int TotalPrize { get; init; }

    public string PrizeDetailSiteURL { get; init; } = string.Empty;
}

public sealed record SeasonResponse : SeasonFacts
{
    public TicketPolicyResponse? BattleTicketPolicy { get; init; }

    public TicketPolicyResponse? RefreshTicketPolicy { get; init; }

    public IReadOnlyList<RoundResponse> Rounds { get; init; } = [];
}

public sealed record SeasonAndRoundResponse : SeasonFacts
{
    public RoundResponse? Round { get; init; }
}

/// <param name="OperationAccountAddress">Payments go there.</param>
public sealed record SeasonsResponse(IReadOnlyList<SeasonResponse> Seasons, string OperationAccountAddress);

public sealed record TicketPurchaseLogResponse(
    int SeasonId, int RoundId, decimal? AmountPaid, int PurchaseCount, PurchaseStatus PurchaseStatus, string TxId, TxStatus TxStatus);
