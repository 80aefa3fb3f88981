namespace Velmora.LocalNet.Services;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using static Velmora.LocalNet.Services.ArenaBooks;

/// <summary>A hero at the arena's desk.</summary>
internal sealed class ArenaVisit
{
    public const string BattleTickets = "battle", RefreshTickets = "refresh";

    private const int MostOpponents = 8;
    private const int FreeRefreshes = 2;

    private readonly LocalNetHost _net;
    private readonly IWorldState _world;
    private readonly ArenaBooks _books;
    private readonly AvatarState _hero;
    private readonly ArenaSeason _season;
    private readonly ArenaRound _round;
    private readonly ArenaTable _table;

    public ArenaVisit(LocalNetHost net, ArenaBooks books, AvatarState hero)
    {
        _net = net;
        _world = net.Now();
        _books = books;
        _hero = hero;
        ArenaCalendar calendar = new(_world);
        _season = calendar.GetSeason(net.Chain.Tip.Index);
        _round = _season.RoundAt(net.Chain.Tip.Index);
        books.Forget(beforeSeason: calendar.GetChampionship(Math.Max(0, net.Chain.Tip.Index - ArenaJudge.Patience))[0].Id);
        new ArenaJudge(net).Settle(books, _season.Id, _round.Id);
        _table = new(books, _season, _round);
    }

    private Address Me => _hero.Address;

    private List<Draw> Draws => _books.Draws.FindAll(draw => draw.Hero == Me && draw.Round == _round.Id);

    /// <summary>Whether everybody else has stood in a list of this round.</summary>
    private bool HasMetAll => Draws is var draws
        && _books.Users.TrueForAll(user => user.Hero == Me || draws.Exists(draw => draw.Shows(user.Hero)));

    /// <summary>The hero's own in this season.</summary>
    private IReadOnlyList<Fight> Fights => field ??= _books.Fights.FindAll(fight => fight.Season == _season.Id && fight.Hero == Me);

    public static object PolicyOf(ArenaSeason season, string kind) => new
    {
        defaultTicketsPerRound = FreeTickets(kind),
        maxPurchasableTicketsPerRound = season.Table.MaxPurchaseCountWithInterval,
        purchasePrices = Enumerable.Range(0, season.Table.MaxPurchaseCountWithInterval).Select(i => PriceOf(season, i)),
    };

    public IResult Register(User user)
    {
        _books.Register(user with { Hero = Me });
        return Results.Text("registered", statusCode: 201);
    }

    public IResult ShowInfo()
    {
        if (_books.Find(Me) is not { } user)
        {
            return Results.NotFound();
        }

        var inRound = Fights.Where(fight => fight.Round == _round.Id).ToList();
        return Results.Ok(new
        {
            user = Show(user),
            seasonId = _season.Id,
            roundId = _round.Id,
            score = _table.ScoreOf(Me),
            rank = _table.RankOf(Me),
            currentRoundScoreChange = _table.ChangeOf(Me),
            currentRoundRankChange = 0,
            totalWin = Fights.Count(fight => fight.IsVictory == true),
            totalLose = Fights.Count(fight => fight.IsVictory == false),
            currentRoundWinChange = inRound.Count(fight => fight.IsVictory == true),
            currentRoundLoseChange = inRound.Count(fight => fight.IsVictory == false),
            battleTicketStatus = TicketsOf(BattleTickets),
            refreshTicketStatus = TicketsOf(RefreshTickets),
            hasMetAll = HasMetAll,
        });
    }

    public IResult ShowUser(Address hero) => _books.Find(hero) is { } user ? Results.Ok(Show(user)) : Results.NotFound();

    /// <summary>A medal for each fight won in a season.</summary>
    public IResult ShowMedals(long block)
    {
        var medals = new ArenaCalendar(_world)
            .GetChampionship(block)
            .Where(season => season.Table.ArenaType is ArenaType.Season)
            .Select(season => new
            {
                seasonId = season.Id,
                medalCount = _books.Fights.Count(fight => fight.Hero == Me && fight.Season == season.Id && fight.IsVictory == true),
            }).ToArray();
        return Results.Ok(new { medals, totalMedalCountForThisChampionship = medals.Sum(medal => medal.medalCount) });
    }

    public IResult ShowTickets(string kind) => Results.Ok(TicketsOf(kind));

    /// <summary>The best stand first.</summary>
    public IResult ShowOpponents()
    {
        if (Draws is not [.., var draw])
        {
            return Results.NotFound();
        }

        var heroes = _world.GetHeroes(draw.Offers.Select(offer => offer.Opponent)).ToDictionary(hero => hero.Address);
        var offers = draw.Offers.Where(offer => heroes.ContainsKey(offer.Opponent)).OrderBy(offer => _table.RankOf(offer.Opponent));
        return Results.Ok(offers.Select((offer, i) =>
        {
            var opponent = heroes[offer.Opponent];
            var fight = FindFight(offer.Opponent);
            return new
            {
                avatarAddress = offer.Opponent.ToString(),
                nameWithHash = opponent.NameWithHash,
                portraitId = opponent.GetPortraitId(),
                cp = _world.RateInArena(opponent),
                level = opponent.Level,
                seasonId = _season.Id,
                score = _table.ScoreOf(offer.Opponent) + _table.ChangeOf(offer.Opponent),
                rank = _table.RankOf(offer.Opponent),
                groupId = i + 1,
                isAttacked = fight is not null,
                scoreGainOnWin = offer.GainOnWin,
                scoreLossOnLose = offer.LossOnLose,
                isVictory = fight?.IsVictory,
                clanInfo = (object?)null,
            };
        }).ToArray());
    }

    /// <summary>
    /// Those who are nearest in strength: first whoever has stood in no list of this round, then whoever was shown longest ago. No list
    /// holds more than half of all, so that the next one is worth its price. To win against the stronger counts more.
    /// </summary>
    public IResult FindOpponents()
    {
        if (TicketsOf(RefreshTickets).remainingTicketsPerRound <= 0)
        {
            return Results.BadRequest("No refresh is left.");
        }

        var mine = Math.Max(1, CpOf(Me));
        var draws = Draws;
        var nearest = (
            from user in _books.Users
            where user.Hero != Me
            let cp = Math.Max(1, CpOf(user.Hero))
            orderby draws.FindLastIndex(draw => draw.Shows(user.Hero)), Math.Abs(Math.Log((double)cp / mine)), user.Hero
            select new Offer(user.Hero, (int)Math.Clamp(20 * cp / mine, 10, 40), -(int)Math.Clamp(10 * mine / cp, 5, 20)))
            .Take(Math.Min(_books.Users.Count / 2, MostOpponents))
            .ToList();
        if (nearest.Count == 0)
        {
            return Results.Text("Nobody is there yet.", statusCode: 503);
        }

        _books.Draws.Add(new(Me, _season.Id, _round.Id, nearest));
        return ShowOpponents();
    }

    /// <summary>
    /// Leave to fight one of those who were offered. Whoever has not heard of it asks for it again. A refusal says by its number why.
    /// </summary>
    public IResult BeginFight(Address opponent)
    {
        if (Fights.LastOrDefault(fight => fight.IsOpen) is { } open)
        {
            return open.Status is BattleStatus.TOKEN_ISSUED && open.Offer.Opponent == opponent ? Allowed(open) : Locked(open.Status);
        }

        if (TicketsOf(BattleTickets).remainingTicketsPerRound <= 0)
        {
            return Locked(BattleStatus.NO_REMAINING_TICKET);
        }

        if (Draws is not [.., var draw] || draw.Offers.FirstOrDefault(offer => offer.Opponent == opponent) is not { } offer
            || FindFight(opponent) is not null)
        {
            return Locked(BattleStatus.INVALID_BATTLE);
        }

        Fight fight = new(
            _books.NextId(), Me, _season.Id, _round.Id, Draws.Count, offer,
            RandomNumberGenerator.GetHexString(32, lowercase: true), _net.Chain.Tip.Index);
        _books.Fights.Add(fight);
        return Allowed(fight);

        static IResult Allowed(Fight fight) => Results.Json(new { token = fight.Token, battleId = fight.Id }, statusCode: 201);

        static IResult Locked(BattleStatus why) => Results.Text($"{(int)why}", statusCode: 423);
    }

    public IResult FollowFight(int id, TxId txId) => ForFight(id, fight =>
    {
        _books.Fights[_books.Fights.IndexOf(fight)] = fight with { TxId = fight.TxId ?? txId };
        return Results.Text("followed");
    });

    public IResult ShowFight(int id) => ForFight(id, fight => Results.Ok(new
    {
        id = fight.Id,
        seasonId = fight.Season,
        myAvatarAddress = Me.ToString(),
        opponentAvatarAddress = fight.Offer.Opponent.ToString(),
        battleStatus = fight.Status,
        txId = fight.TxId,
        txStatus = StatusOf(fight.TxId),
        isVictory = fight.IsVictory,
        myScore = fight.IsVictory is null ? null : (int?)ScoreAfter(fight),
        myScoreChange = fight.IsVictory is null ? null : (int?)fight.ChangeOf(Me),
        opponentScoreChange = fight.IsVictory is null ? null : (int?)fight.ChangeOf(fight.Offer.Opponent),
    }));

    /// <param name="kind">Which tickets.</param>
    /// <param name="count">How many.</param>
    /// <param name="offer">What the player will pay: with a new season the price may have risen since he saw it.</param>
    /// <param name="txId">The payment.</param>
    public IResult Buy(string kind, int count, decimal offer, TxId txId)
    {
        if (_books.Purchases.Find(purchase => purchase.TxId == txId && purchase.Hero == Me && purchase.Kind == kind) is { } known)
        {
            return Sold(known); // whoever has not heard of it says it again
        }

        var tickets = TicketsOf(kind);
        if (count <= 0 || count > tickets.remainingPurchasableTicketsPerRound)
        {
            return Results.BadRequest("So many tickets are not sold.");
        }

        var price = tickets.nextQMZCosts.Take(count).Sum();
        if (offer < price)
        {
            return Results.BadRequest($"They cost {price}.");
        }

        Purchase purchase = new(_books.NextId(), Me, kind, _season.Id, _round.Id, count, price, txId, _net.Chain.Tip.Index);
        _books.Purchases.Add(purchase);
        return Sold(purchase);

        static IResult Sold(Purchase purchase) => Results.Json(purchase.Id, statusCode: 201);
    }

    public IResult ShowPurchase(int id) =>
        _books.Purchases.Find(purchase => purchase.Id == id) is not { } purchase ? Results.NotFound()
        : purchase.Hero != Me ? Results.Text("This is somebody else's purchase.", statusCode: 403)
        : Results.Ok(new
        {
            seasonId = purchase.Season,
            roundId = purchase.Round,
            amountPaid = purchase.AmountPaid,
            purchaseCount = purchase.Count,
            purchaseStatus = purchase.Status,
            txId = purchase.TxId,
            txStatus = StatusOf(purchase.TxId),
        });

    private static int FreeTickets(string kind) => kind == BattleTickets ? GameConfig.ArenaChallengeCountMax : FreeRefreshes;

    private static decimal PriceOf(ArenaSeason season, int bought) =>
        season.Table.TicketPrice + (bought * season.Table.AdditionalTicketPrice);

    /// <summary>Whatever did not take place costs no ticket.</summary>
    private static bool Counts(Fight fight) => fight.Status is BattleStatus.TRACKING or BattleStatus.SUCCESS;

    private static object Show(User user) =>
        new { avatarAddress = user.Hero.ToString(), user.NameWithHash, user.PortraitId, user.Cp, user.Level };

    /// <summary>The one against an opponent of the newest list.</summary>
    private Fight? FindFight(Address opponent)
    {
        var draw = Draws.Count;
        return Fights.LastOrDefault(
            fight => fight.Offer.Opponent == opponent && fight.Round == _round.Id && fight.Draw == draw && Counts(fight));
    }

    /// <summary>In the fight's own season, which may be over by now.</summary>
    private int ScoreAfter(Fight fight) =>
        FirstScore + _books.Fights.Where(other => other.Season == fight.Season).Sum(other => other.ChangeOf(Me));

    private IResult ForFight(int id, Func<Fight, IResult> answer) =>
        _books.Fights.Find(fight => fight.Id == id) is not { } fight ? Results.NotFound()
        : fight.Hero != Me ? Results.Text("This is somebody else's fight.", statusCode: 403)
        : answer(fight);

    private TxStatus StatusOf(TxId? txId) => txId is { } id ? _net.Chain.GetStatus(id) : TxStatus.INVALID;

    /// <summary>As in the hero's last fight here; before that, as he has said himself.</summary>
    private long CpOf(Address hero) => _world.GetCp(hero, BattleType.Arena) is > 0 and var cp ? cp : _books.Find(hero)?.Cp ?? 0;

    private Tickets TicketsOf(string kind)
    {
        var bought = _books.Purchases.Where(purchase => purchase.Hero == Me && purchase.Kind == kind && purchase.Season == _season.Id
            && (purchase.IsOpen || purchase.Status is PurchaseStatus.SUCCESS)).ToList();
        var inRound = bought.FindAll(purchase => purchase.Round == _round.Id);
        var boughtInSeason = bought.Sum(purchase => purchase.Count);
        var boughtInRound = inRound.Sum(purchase => purchase.Count);
        var usedInSeason = kind == BattleTickets
            ? Fights.Count(Counts)
            : _books.Draws.Count(draw => draw.Hero == Me && draw.Season == _season.Id);
        var usedInRound = kind == BattleTickets ? Fights.Count(fight => fight.Round == _round.Id && Counts(fight)) : Draws.Count;
        var ready = inRound.Where(purchase => purchase.Status is PurchaseStatus.SUCCESS).Sum(purchase => purchase.Count);
        var left = Math.Min(_season.Table.MaxPurchaseCount - boughtInSeason, _season.Table.MaxPurchaseCountWithInterval - boughtInRound);
        return new(
            boughtInSeason, usedInSeason, _season.Table.MaxPurchaseCount - boughtInSeason, boughtInRound, usedInRound,
            FreeTickets(kind) + ready - usedInRound, left,
            usedInRound == 0, [.. Enumerable.Range(boughtInRound, Math.Max(0, left)).Select(i => PriceOf(_season, i))]);
    }

    /// <summary>The names are those of the wire.</summary>
    private sealed record Tickets(
        int ticketsPurchasedPerSeason,
        int ticketsUsedPerSeason,
        int remainingPurchasableTicketsPerSeason,
        int ticketsPurchasedPerRound,
        int ticketsUsedPerRound,
        int remainingTicketsPerRound,
        int remainingPurchasableTicketsPerRound,
        bool isUnused,
        IReadOnlyList<decimal> nextQMZCosts);
}
