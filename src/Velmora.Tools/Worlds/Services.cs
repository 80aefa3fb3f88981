namespace Velmora.Tools.Worlds;

using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.GameData.Design;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;

/// <summary>
/// Arena, market, season pass and rankings, as a player's own network answers for the world of the picture. What a hero has done in the
/// arena and for the pass stands in no world, and is told here.
/// </summary>
internal sealed class Services
{
    public const string Root = "http://services";

    private static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    private readonly TestGame _game;

    private Services(TestGame game) => _game = game;

    private Address Me => Addresses.GetAvatarAddress(_game.Player, 0);

    private long Height => _game.Chain.BlockIndex;

    /// <summary>The client asks as soon as it knows the addresses, so all answers are there before.</summary>
    public static void Open(TestGame game)
    {
        Services services = new(game);
        game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        game.Game.CurrentZarnId = new(LocalNetHost.ZarnId);
        game.Host.Recorded.Web.Answer(Root, services.Answer);
        ApiClients.Instance.Initialize(new()
        {
            ArenaServiceHost = $"{Root}/arena", MarketServiceHost = $"{Root}/market", SeasonPassServiceHost = $"{Root}/pass",
            RavloServiceHost = $"{Root}/graphql", ApiServerHost = $"{Root}/graphql",
        });
    }

    private WebAnswer Answer(WebRequest request)
    {
        var asked = new Uri(request.Url).AbsolutePath.Split('/', StringSplitOptions.RemoveEmptyEntries);
        var answer = asked switch
        {
            ["graphql"] => Rank(request),
            ["market", .., "worth", var power] => new { price = (long)HousePrice.Paid(long.Parse(power, CultureInfo.InvariantCulture)) },
            ["market", ..] => Sell(asked[^1]),
            ["pass", ..] => Pass(request.Url, asked[^1]),
            ["arena", .. var rest] => Fight(rest),
            _ => null,
        };
        return answer is null
            ? new(WebResult.StatusError, 404, "Nobody knows it here.", [])
            : new(WebResult.Success, asked is ["arena", "users"] ? 201 : 200, string.Empty,
                JsonSerializer.SerializeToUtf8Bytes(answer, Json));
    }

    private object Rank(WebRequest request)
    {
        var asked = JsonNode.Parse(Encoding.UTF8.GetString(request.Body!))!;
        return new
        {
            data = Question.Read((string?)asked["query"], asked["variables"] as JsonObject)
                .ToDictionary(field => field.Name, field => GraphQL.Answer(null!, _game.Chain.World, field)),
        };
    }

    /// <summary>A kind of things, or what a hero offers.</summary>
    private object Sell(string asked) => Market.All(
        _game.Chain.World,
        offer => int.TryParse(asked, out var kind)
            ? offer is Model.Market.ItemProduct item && (int)item.TradableItem.ItemSubType == kind
            : asked == "fav" ? offer is Model.Market.FavProduct : $"{offer.SellerAvatarAddress}" == asked);

    /// <summary>The hero has come half the way, and has taken what the first levels give.</summary>
    private object? Pass(string url, string asked)
    {
        var types = Enum.GetValues<PassType>();
        var type = Array.Find(types, type => url.Contains($"pass_type={type}", StringComparison.Ordinal));
        return asked switch
        {
            "current" => SeasonPass.ShowSeason(new(), type, IndexOf(type)),
            "level" => PassCalendar.Levels[type].Select(level => new { level = level.Level, exp = level.Exp }),
            "exp" => PassCalendar.ExpOf(type).Select(action => new { action_type = action.Key, exp = action.Value }),
            "all" => types.Select(type => new
            {
                zarn_id = LocalNetHost.ZarnId,
                season_pass = new { id = (IndexOf(type) * 10) + (int)type, pass_type = type, season_index = IndexOf(type) },
                level = PassCalendar.Levels[type].Count() / 2,
                exp = PassCalendar.Levels[type].ElementAt(PassCalendar.Levels[type].Count() / 2).Exp,
                is_premium = true, is_premium_plus = true, last_normal_claim = 2, last_premium_claim = 2,
            }),
            _ => null,
        };

        static int IndexOf(PassType type) => PassCalendar.IndexAt(type, Clock.UtcNow);
    }

    private object? Fight(string[] asked)
    {
        var world = _game.Chain.World;
        ArenaCalendar calendar = new(world);
        var season = calendar.GetSeason(Height);
        return asked switch
        {
            ["seasons", "by-block", ..] => Arena.Show(season, Height),
            ["seasons", ..] => new
            {
                seasons = calendar.GetChampionship(Height).Select(season => Arena.Show(season, season.Start)),
                operationAccountAddress = $"{_game.Player}",
            },
            ["users", "classify-by-championship", ..] =>
                new { medals = new[] { new { seasonId = season.Id, medalCount = 5 } }, totalMedalCountForThisChampionship = 5 },
            ["users", ..] => "registered",
            ["leaderboard", ..] => 12,
            ["clans", ..] => new { leaderboard = Array.Empty<object>() },
            ["info"] => new
            {
                seasonId = season.Id, roundId = season.RoundAt(Height).Id, score = 1072, rank = 3, currentRoundScoreChange = 36,
                totalWin = 5, totalLose = 2, currentRoundWinChange = 2, currentRoundLoseChange = 1,
                battleTicketStatus = Tickets(), refreshTicketStatus = Tickets(),
            },
            ["tickets", ..] => Tickets(),
            ["available-opponents", ..] => world.GetHeroes().Where(hero => hero.Address != Me).Select((hero, i) => new
            {
                avatarAddress = $"{hero.Address}", nameWithHash = hero.NameWithHash, portraitId = hero.GetPortraitId(),
                cp = world.RateInArena(hero), level = hero.Level, seasonId = season.Id, score = 1200 - (40 * i), rank = i + 1,
                groupId = i + 1, isAttacked = i == 1, isVictory = i == 1 ? true : (bool?)null, scoreGainOnWin = 40 - (4 * i),
                scoreLossOnLose = -5 - (2 * i),
            }),
            _ => null,
        };

        static object Tickets() => new
        {
            ticketsUsedPerRound = 3, remainingTicketsPerRound = 5, remainingPurchasableTicketsPerRound = 3,
            remainingPurchasableTicketsPerSeason = 30, nextQMZCosts = new[] { 1.2m, 1.4m, 1.6m },
        };
    }
}
