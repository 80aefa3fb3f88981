namespace Velmora.UI;

using Velmora.ApiClient.Arena;
using static ArenaJoinSeasonInfo;

/// <summary>A made-up championship, for those who lay out the arena's gate.</summary>
public sealed record ArenaJoinSO
{
    private const RewardType SeasonRewards = RewardType.Medal | RewardType.QMZ | RewardType.Food;

    public IReadOnlyList<ArenaData> ArenaDataList { get; init; } =
    [
        .. Enumerable.Range(1, 8).Select(round => round switch
        {
            8 => Round(round, ArenaType.CHAMPIONSHIP, 8, 1000, SeasonRewards | RewardType.Costume),
            _ when round % 2 == 0 => Round(round, ArenaType.SEASON, 0, 100, SeasonRewards),
            _ => Round(round, ArenaType.OFF_SEASON, 0, 0, RewardType.Food),
        }),
    ];

    /// <summary>The medals that the championship asks for, and those that the hero has.</summary>
    public (int Required, int Current) Conditions { get; init; } = (100, 0);

    /// <summary>The rounds as the arena itself would tell them.</summary>
    internal IReadOnlyList<SeasonResponse> Seasons =>
    [
        .. ArenaDataList.Select(data => data.RoundDataBridge).Select(round => new SeasonResponse
        {
            Id = round.Round, SeasonGroupId = round.ChampionshipId, ArenaType = (ArenaType)round.ArenaType,
            StartBlockIndex = round.StartBlockIndex, EndBlockIndex = round.EndBlockIndex, RequiredMedalCount = Conditions.Required,
        }),
    ];

    private static ArenaData Round(int round, ArenaType type, int medals, long fee, RewardType rewards)
    {
        var start = round == 1 ? 0 : ((round - 1) * 100) + 1;
        return new(new(1, round, (int)type, start, round * 100, medals, fee, fee / 2, 5, 2, 40, 8), rewards);
    }

    public sealed record ArenaData(RoundDataBridge RoundDataBridge, RewardType RewardType);

    public sealed record RoundDataBridge(
        int ChampionshipId, int Round, int ArenaType, long StartBlockIndex, long EndBlockIndex, int RequiredMedalCount, long EntranceFee,
        long DiscountedEntranceFee, long TicketPrice, long AdditionalTicketPrice, int MaxPurchaseCount, int MaxPurchaseCountWithInterval);
}
