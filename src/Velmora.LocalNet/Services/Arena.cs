namespace Velmora.LocalNet.Services;

using Libzarn.Types.Tx;
using Velmora.Model.EnumType;
using Velmora.Network;

/// <summary>The seasons of the arena, who stands where, and leave to fight. Who won, the chain has decided.</summary>
internal sealed class Arena : IWebService
{
    /// <summary>A block that may come one day: the seasons before it are counted.</summary>
    private const string Block = "{block:int:min(0)}";

    public static IEnumerable<object> GetParticipants(LocalNetHost net) => net.ArenaArchive.Read(books =>
    {
        var season = new ArenaCalendar(net.Now()).GetSeason(net.Chain.Tip.Index);
        var block = net.Chain.Tip.Index;
        ArenaTable table = new(books, season, season.RoundAt(block));
        return table.Order.Select((user, i) => new
        {
            avatarAddr = user.Hero,
            rank = i + 1,
            score = table.ScoreOf(user.Hero) + table.ChangeOf(user.Hero),
            winScore = 0,
            loseScore = 0,
            user.Level,
            user.Cp,
            user.NameWithHash,
            user.PortraitId,
        }).ToArray();
    });

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        var arena = web.MapGroup("/arena");
        arena.MapGet($"/seasons/by-block/{Block}", (long block) => Show(new ArenaCalendar(net.Now()).GetSeason(block), block));
        arena.MapGet($"/seasons/classify-by-championship/{Block}", (long block) => new
        {
            seasons = new ArenaCalendar(net.Now()).GetChampionship(block).Select(season => Show(season, season.Start)),
            operationAccountAddress = net.Keys[Role.Arena].Address.ToString(),
        });
        arena.MapGet("/leaderboard/count", (int seasonId, int roundId) => net.ArenaArchive.Read(books => books.Users.Count));

        arena.MapPost("/users", (HttpRequest request, ArenaBooks.User user) => For(request, visit => visit.Register(user)));
        arena.MapGet("/users/{address}", (HttpRequest request, string address) => For(request, visit => visit.ShowUser(new(address))));
        arena.MapGet(
            $"/users/classify-by-championship/medals/{Block}",
            (HttpRequest request, long block) => For(request, visit => visit.ShowMedals(block)));
        arena.MapGet("/info", (HttpRequest request) => For(request, visit => visit.ShowInfo()));
        arena.MapGet(
            "/clans/leaderboard",
            (HttpRequest request) => For(request, _ => Results.Ok(new { leaderboard = Array.Empty<object>(), myClan = (object?)null })));

        arena.MapGet("/available-opponents", (HttpRequest request) => For(request, visit => visit.ShowOpponents()));
        arena.MapPost("/available-opponents/refresh", (HttpRequest request) => For(request, visit => visit.FindOpponents()));
        arena.MapPost(
            "/battle/token",
            (HttpRequest request, string opponentAvatarAddress) => For(request, visit => visit.BeginFight(new(opponentAvatarAddress))));
        arena.MapPost(
            "/battle/{id:int}/request",
            (HttpRequest request, int id, Payment body) => For(request, visit => visit.FollowFight(id, body.TxId)));
        arena.MapGet("/battle/{id:int}", (HttpRequest request, int id) => For(request, visit => visit.ShowFight(id)));

        foreach (var kind in new[] { ArenaVisit.BattleTickets, ArenaVisit.RefreshTickets })
        {
            arena.MapGet($"/tickets/{kind}", (HttpRequest request) => For(request, visit => visit.ShowTickets(kind)));
            arena.MapPost(
                $"/tickets/{kind}/purchase",
                (HttpRequest request, Payment body) =>
                    For(request, visit => visit.Buy(kind, body.TicketCount, body.PurchasePrice, body.TxId)));
            arena.MapGet(
                $"/tickets/{kind}/purchase-logs/{{id:int}}",
                (HttpRequest request, int id) => For(request, visit => visit.ShowPurchase(id)));
        }

        // What is settled during a look follows from the chain, and need not be written down.
        IResult For(HttpRequest request, Func<ArenaVisit, IResult> answer)
        {
            if (request.FindHero(net) is not { } hero)
            {
                return Results.Text("Nobody knows who asks.", statusCode: 401);
            }

            var visit = (ArenaBooks books) => answer(new(net, books, hero));
            return HttpMethods.IsGet(request.Method) ? net.ArenaArchive.Read(visit) : net.ArenaArchive.Use(visit);
        }
    }

    internal static object Show(ArenaSeason season, long block) => new
    {
        id = season.Id,
        seasonGroupId = season.Number,
        arenaType = season.Table.ArenaType switch
        {
            ArenaType.OffSeason => "OFF_SEASON",
            ArenaType.Season => "SEASON",
            _ => "CHAMPIONSHIP",
        },
        startBlockIndex = season.Start,
        endBlockIndex = season.End,
        roundInterval = season.RoundInterval,
        requiredMedalCount = season.Table.RequiredMedalCount,
        battleTicketPolicy = ArenaVisit.PolicyOf(season, ArenaVisit.BattleTickets),
        refreshTicketPolicy = ArenaVisit.PolicyOf(season, ArenaVisit.RefreshTickets),
        totalPrize = 0,
        prizeDetailSiteURL = string.Empty,
        rounds = season.Rounds,
        round = season.RoundAt(block),
    };

    private sealed record Payment(TxId TxId, int TicketCount = 0, decimal PurchasePrice = 0);
}
