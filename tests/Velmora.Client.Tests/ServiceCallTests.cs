/*
 * Calls the arena, season pass, guild, market and partner services with scripted answers, and
 * compares the requests that leave and the results or exceptions that come back with literal text.
 * Most tests make a TestGame, register an answer for an address on its recorded web, make the call
 * and then read the recorded requests. Calls of the arena manager go through Call, which keeps the
 * game host running until the task is done, while the plain clients are awaited directly. The
 * market filter login uses neither: it gets its own message handler and a fixed clock.
 */
namespace Velmora.Client.Tests;

using System.Net;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Libzarn.Crypto;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.GraphQL;
using Velmora.ApiClient.Guild;
using Velmora.ApiClient.Market;
using Velmora.ApiClient.Partner;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Tests;

/// <summary>What goes over the wire, to the letter, and what becomes of answers that nobody wants.</summary>
public class ServiceCallTests
{
    private const string Arena = "http://arena.test";

    /// <summary>
    /// One fixed key for all tests here: the game agent hands it out when asked, and the token and
    /// the login are signed with it, so that a signature can be checked against its public half.
    /// </summary>
    private static readonly PrivateKey Key = new(Enumerable.Repeat((byte)7, 32).ToArray());

    /// <summary>
    /// The last column is compared with the returned value as text or with the message of an
    /// ArenaServiceException, whichever comes. A null result therefore reads as an empty string,
    /// and an empty list of opponents as 0. Small differences matter: for "refresh" with 201 the
    /// body 42 is a number and comes back as 42, while the same digits in quotes are a JSON string
    /// and give -1. Status 0 stands for a connection that failed.
    /// </summary>
    public static TheoryData<string, int, string, string> Refusals => new()
    {
        // the call, the status, what the service says, and what becomes of it
        { "refresh", 201, "42", "42" },
        { "refresh", 201, "\"42\"", "-1" },
        { "refresh", 400, "no", "-1" },
        { "refresh", 401, "no", "UI_ARENA_SERVICE_REFRESH_TICKET_PURCHASE_FAILED_401" },
        { "refresh", 423, "no", "UI_ARENA_SERVICE_LOCKED" },
        { "refresh", 503, "no", "UI_ARENA_SERVICE_REFRESH_TICKET_PURCHASE_FAILED_503" },
        { "battle", 201, "42", "42" },
        { "battle", 200, "42", "UI_ARENA_SERVICE_BATTLE_TICKET_PURCHASE_FAILED" },
        { "battle", 400, "no", "UI_ARENA_SERVICE_BATTLE_TICKET_PURCHASE_FAILED_400" },
        { "battle", 423, "no", "UI_ARENA_SERVICE_LOCKED" },
        { "battle", 0, "", "UI_ARENA_SERVICE_BATTLE_TICKET_PURCHASE_FAILED" },
        { "token", 201, """{"token": "x", "battleId": 3, "more": null}""", "BattleTokenResponse { Token = x, BattleId = 3 }" },
        { "token", 423, "7", "ERROR_ARENA_BATTLE_TOKEN_LOCKED_7" },
        { "token", 401, "no", "" },
        { "opponents", 503, "no", "0" },
        { "info", 200, "null", "" },
        { "info", 200, "", "" },
    };

    /// <summary>
    /// Scheme, host, port and path must all fit. The host may be in capitals, port 443 may be
    /// written out and a slash may follow, but the path keeps its case and no query is allowed. In
    /// the row with the @, the text before it is only user information, and the real host is
    /// other.test.
    /// </summary>
    [Theory]
    [InlineData("https://Market.Velmora.localhost/marketProviderSarvik", "sarvik")]
    [InlineData("https://market-2.velmora.localhost:443/marketProviderTolmar/", "tolmar")]
    [InlineData("http://market.velmora.localhost/marketProviderSarvik", null)]
    [InlineData("https://market.velmora.localhost:444/marketProviderSarvik", null)]
    [InlineData("https://market.velmora.localhost@other.test/marketProviderSarvik", null)]
    [InlineData("https://market.velmora.localhost/marketprovidersarvik", null)]
    [InlineData("https://market.velmora.localhost/marketProviderSarvik?to=other", null)]
    [InlineData("", null)]
    public void Only_the_public_markets_take_signatures(string url, string? chain)
    {
        MarketServiceClient market = new(url);

        Assert.Equal(chain is not null, market.SupportsSignedMarketFilters);
        // A market signs for its own chain and no other. The null in the list needs the extra
        // check: where the expected chain is null too, a bare comparison would find them equal and
        // expect support for no chain at all.
        Assert.All(
            ["sarvik", "tolmar", null],
            one => Assert.Equal(one is not null && one == chain, market.SupportsSignedMarketFiltersForChain(one)));
    }

    [Theory]
    [MemberData(nameof(Refusals))]
    public void The_player_hears_why_the_arena_refuses(string call, int status, string text, string expected)
    {
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => Key);
        game.Host.ExpectError("[ArenaServiceManager]");
        game.Host.ExpectError("Failed");
        // The kind of result follows from the status: 0 is a lost connection, 400 and above a
        // refusal, and the rest a success. Zero has to be asked for first, as it would otherwise
        // pass for a success. A 201 with an unfit body thus reaches the manager as a success, and
        // only reading the body can turn it down.
        game.Host.Recorded.Web.Answer(Arena, _ => new(
            status == 0 ? WebResult.ConnectionError : status >= 400 ? WebResult.StatusError : WebResult.Success, status,
            status is 200 or 201 ? string.Empty : "refused", Encoding.UTF8.GetBytes(text)));
        try
        {
            // Interpolation turns null into an empty string and a record into its printed members,
            // so the "token" row also shows that the unknown member "more" is ignored. A failed
            // assertion is no ArenaServiceException and passes the catch below.
            Assert.Equal(expected, $"{Call(game, new(Arena), call)}");
        }
        catch (ArenaServiceException e)
        {
            Assert.Equal(expected, e.Message);
        }
    }

    /// <summary>The service may have heard it all the same, and would hold what was not paid against the player.</summary>
    [Theory]
    [InlineData("refresh", "42")]
    [InlineData("battle", "42")]
    [InlineData("duel", "42")]
    public void What_counts_once_is_said_again_until_an_answer_comes(string call, string expected)
    {
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => Key);
        // This is the live list and no copy: the answer below reads its count anew at each
        // request, which is how it knows when to stop failing.
        var requests = game.Host.Recorded.Web.Requests;
        // The connection is lost as long as fewer than three requests are recorded, so a call that
        // gives up after its first attempt never sees the 42. The final status has to suit the
        // call: "duel" is answered with 200, the purchases with 201, because a battle purchase
        // answered with 200 counts as failed.
        game.Host.Recorded.Web.Answer(Arena, _ => requests.Count < 3
            ? new(WebResult.ConnectionError, 0, "lost", [])
            : WebAnswer.Success("42") with { Code = call == "duel" ? 200 : 201 });
        Assert.Equal(expected, $"{Call(game, new(Arena), call)}");
        // Address and body of every attempt must be the same, or Distinct leaves more than one
        // entry and Single fails. Headers are left out of the comparison, so a token may differ
        // between attempts.
        Assert.Single(requests.Select(request => $"{request.Url} {Encoding.UTF8.GetString(request.Body!)}").Distinct());
    }

    /// <summary>
    /// 203 lies in the range of success but is neither 200 nor 201, so a client that compared with
    /// just those two would fail here.
    /// </summary>
    [Fact]
    public async Task Guilds_may_come_with_any_status_of_success()
    {
        using var game = new TestGame();
        game.Host.Recorded.Web.Answer("http://s", _ => WebAnswer.Success("[]") with { Code = 203 });
        GuildServiceClient guild = new("http://s");
        Assert.Equal((true, true), ((await guild.GetAvatarAsync()).IsSuccess, (await guild.GetGuildAsync()).IsSuccess));
    }

    /// <summary>
    /// The answer arrives as a success, but its body is HTML. The manager has to log the failed
    /// parse under its own name and return null, and must not let the exception out to the caller.
    /// </summary>
    [Fact]
    public async Task A_partner_who_does_not_answer_in_json_is_told_apart()
    {
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => Key);
        game.Host.ExpectError("[QmkServiceManager] parse failed: ");
        game.Host.Recorded.Web.Answer("http://partner", "<html>");
        Assert.Null(await new QmkServiceManager("http://partner").FetchLinkStatusAsync());
    }

    /// <summary>Every call of every service, as it leaves: the method, the address, whether it says who asks, and what it brings.</summary>
    [Fact]
    public async Task Every_call_has_its_address()
    {
        using var game = new TestGame();
        var web = game.Host.Recorded.Web;
        // The body null is valid JSON, and the results are ignored below, so this one answer
        // serves all four clients.
        web.Answer("http", "null");
        var arena = new ArenaServiceClient("http://s");
        var pass = new SeasonPassServiceClient("http://s");
        var guild = new GuildServiceClient("http://s");
        var market = new MarketServiceClient("http://s");
        // This is how ZarnID._0x000000000001 must look in a query and in a body alike: the
        // underscore of the enum member may not reach the wire.
        const string zarn = "0x000000000001";
        ClaimRequestSchema claim = new(ZarnID._0x000000000001, "0xa", "0xb", PassType.CouragePass, 3, false, true);
        // The missing id must still be sent, as "zarn_id":null, and not be dropped from the body.
        RegisterRequestSchema hero = new(null, "0xa", "0xb", PassType.WorldClearPass, 3);
        Address address = new("0000000000000000000000000000000000000001");
        (string Expected, Func<Task> Call)[] calls =
        [
            ("GET /info T", () => arena.GetInfoAsync("T")),
            ("GET /available-opponents T", () => arena.GetAvailableopponentsAsync("T")),
            ("POST /available-opponents/refresh T", () => arena.PostAvailableopponentsRefreshAsync("T")),
            ("POST /battle/token?opponentAvatarAddress=ab T", () => arena.PostBattleTokenAsync("ab", "T")),
            ("""POST /battle/7/request T {"txId":"x"}""", () => arena.PostBattleRequestAsync(7, new("x"), "T")),
            ("GET /battle/7 T", () => arena.GetBattleAsync(7, "T")),
            ("GET /clans/leaderboard T", () => arena.GetClansLeaderboardAsync("T")),
            ("GET /leaderboard/count?seasonId=3&roundId=7", () => arena.GetLeaderboardCountAsync(3, 7)),
            ("GET /seasons/by-block/9", () => arena.GetSeasonsByblockAsync(9)),
            ("GET /seasons/classify-by-championship/9", () => arena.GetSeasonsClassifybychampionshipAsync(9)),
            ("GET /tickets/battle T", () => arena.GetTicketsBattleAsync("T")),
            ("GET /tickets/refresh T", () => arena.GetTicketsRefreshAsync("T")),
            ("""POST /tickets/battle/purchase T {"ticketCount":2,"purchasePrice":1.50,"txId":"x"}""", () =>
                arena.PostTicketsBattlePurchaseAsync(new(2, 1.50m, "x"), "T")),
            ("""POST /tickets/refresh/purchase T {"ticketCount":1,"purchasePrice":3,"txId":"x"}""", () =>
                arena.PostTicketsRefreshPurchaseAsync(new(1, 3, "x"), "T")),
            ("GET /tickets/battle/purchase-logs/5 T", () => arena.GetTicketsBattlePurchaselogsAsync(5, "T")),
            ("GET /tickets/refresh/purchase-logs/5 T", () => arena.GetTicketsRefreshPurchaselogsAsync(5, "T")),
            ("""POST /users T {"nameWithHash":"Wren","portraitId":1,"cp":2,"level":3}""", () => arena.PostUsersAsync(
                new("Wren", 1, 2, 3), "T")),
            ("GET /users/ab T", () => arena.GetUsersAsync("ab", "T")),
            ("GET /users/classify-by-championship/medals/9 T", () => arena.GetUsersClassifybychampionshipMedalsAsync(9, "T")),

            ("GET /ping", pass.GetPingAsync),
            ($"GET /api/season-pass/current?zarn_id={zarn}&pass_type=WorldClearPass", () => pass.GetSeasonpassCurrentAsync(
                zarn, PassType.WorldClearPass)),
            ("GET /api/season-pass/level?pass_type=CouragePass", () => pass.GetSeasonpassLevelAsync(PassType.CouragePass)),
            ("GET /api/season-pass/exp?pass_type=AdventureBossPass&season_index=3", () => pass.GetSeasonpassExpAsync(
                PassType.AdventureBossPass, 3)),
            ($"GET /api/user/status?zarn_id={zarn}&agent_addr=0xa&avatar_addr=0xb&pass_type=CouragePass&season_index=3", () =>
                pass.GetUserStatusAsync(zarn, "0xa", "0xb", PassType.CouragePass, 3)),
            ($"GET /api/user/status/all?zarn_id={zarn}&agent_addr=0xa&avatar_addr=0xb", () => pass.GetUserStatusAllAsync(
                zarn, "0xa", "0xb")),
            (
                $$"""POST /api/user/claim {"zarn_id":"{{zarn}}","agent_addr":"0xa","avatar_addr":"0xb","pass_type":"CouragePass","season_index":3,"force":false,"prev":true}""",
                () => pass.PostUserClaimAsync(claim)),
            (
                $$"""POST /api/user/claim-prev {"zarn_id":"{{zarn}}","agent_addr":"0xa","avatar_addr":"0xb","pass_type":"CouragePass","season_index":3,"force":false,"prev":true}""",
                () => pass.PostUserClaimprevAsync(claim)),
            (
                """POST /api/tmp/register {"zarn_id":null,"agent_addr":"0xa","avatar_addr":"0xb","pass_type":"WorldClearPass","season_index":3}""",
                () => pass.PostTmpRegisterAsync(hero)),
            (
                """POST /api/tmp/reset {"zarn_id":null,"agent_addr":"0xa","avatar_addr":"0xb","pass_type":"WorldClearPass","season_index":3}""",
                () => pass.PostTmpResetAsync(hero)),
            ("""POST /api/tmp/add-exp {"zarn_id":null,"avatar_addr":"0xb","pass_type":"CouragePass","season_index":3,"exp":8}""", () =>
                pass.PostTmpAddexpAsync(new(null, "0xb", PassType.CouragePass, 3, 8))),
            (
                """POST /api/tmp/change-pass-time {"pass_type":"CouragePass","season_index":3,"start_timestamp":"a","end_timestamp":"b"}""",
                () => pass.PostTmpChangepasstimeAsync(new(PassType.CouragePass, 3, "a", "b"))),
            ("GET /api/block-status", pass.GetBlockstatusAsync),
            ("GET /api/invalid-claim", pass.GetInvalidclaimAsync),
            ($"GET /api/balance/{zarn}", () => pass.GetBalanceAsync(zarn)),

            ("GET /api/avatar", guild.GetAvatarAsync),
            ("GET /api/guild", guild.GetGuildAsync),
            (
                """PUT /api/avatar {"avatarAddress":"0000000000000000000000000000000000000001","agentAddress":"0000000000000000000000000000000000000001","guildName":"G"}""",
                () => guild.PutAvatarAsync(new(address, address, "G"))),

            ("GET /Market/products/items/10?limit=5&offset=2&order=cp_desc&stat=ATK&isCustom=True&iconIds=3&iconIds=8", () =>
                market.GetBuyProducts(ItemSubType.Ring, 2, 5, MarketOrderType.cp_desc, StatType.ATK, [3, 8], isCustom: true)),
            ("GET /Market/products/items/14?limit=5&offset=0&order=unit_price&stat=NONE&isCustom=False&itemIds=3", () =>
                market.GetBuyProducts(ItemSubType.NormalMaterial, 0, 5, MarketOrderType.unit_price, StatType.NONE, [3])),
            ("GET /Market/products/fav?limit=5&offset=0&order=price&tickers=A%26B&tickers=C", () => market.GetBuyFungibleAssetProducts(
                ["A&B", "C"], 0, 5, MarketOrderType.price)),
            ($"GET /Market/products/{address}", () => market.GetProducts(address)),
            ("GET /Market/worth/4520", () => market.GetWorth(4520)),
            ("GET /Market/products?productIds=00000000-0000-0000-0000-000000000000", () => market.GetProducts(Guid.Empty)),
        ];
        // The calls run strictly one after another, since each check looks at the last recorded
        // request.
        foreach (var (expected, call) in calls)
        {
            await call();
            var sent = web.Requests[^1];
            // Empty parts are dropped and the others joined by single spaces. GetInfoAsync("T")
            // gives "GET", "/info", "T" and no body, hence "GET /info T". A row without the T,
            // such as the one for /seasons/by-block/9, therefore also proves that no Authorization
            // was sent.
            string?[] parts =
            [
                sent.Method, sent.Url["http://s".Length..], sent.Headers.GetValueOrDefault("Authorization"),
                Encoding.UTF8.GetString(sent.Body ?? []),
            ];
            Assert.Equal(expected, string.Join(' ', parts.Where(part => !string.IsNullOrEmpty(part))));
            // Both headers are demanded of every request, also of a GET without a body.
            Assert.Equal(("application/json", "application/json"), (sent.Headers["accept"], sent.Headers["Content-Type"]));
        }

        // Keeps the table complete: a new public method that returns a task fails here until it
        // has a row. Only methods declared in the four clients count, each overload by itself, and
        // GetProductInfo is left out by name. GetBuyProducts has two rows, one with iconIds and
        // one with itemIds, so 43 rows stand for 42 methods.
        Assert.Equal(
            calls.Length - 1, // one call of the market stands there twice
            new[] { typeof(ArenaServiceClient), typeof(SeasonPassServiceClient), typeof(GuildServiceClient), typeof(MarketServiceClient) }
                .Sum(type => type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
                    .Count(method => typeof(Task).IsAssignableFrom(method.ReturnType)
                        && method.Name != nameof(MarketServiceClient.GetProductInfo))));
    }

    [Fact]
    public async Task Requests_have_their_exact_form()
    {
        using var game = new TestGame();
        var web = game.Host.Recorded.Web;
        web.Answer("http", "{}");
        ArenaServiceClient arena = new(Arena);
        await arena.PostBattleTokenAsync("ab&x=/..", "Bearer x");
        // The address must be escaped as a single query value: & becomes %26, = becomes %3D and /
        // becomes %2F, while dots stay. Unescaped, "&x=" would begin a second parameter. The body
        // is empty although this is a POST.
        Assert.Equal(("POST", $"{Arena}/battle/token?opponentAvatarAddress=ab%26x%3D%2F..", string.Empty), Sent(web));

        await new QuillmoorAPIClient("http://node/graphql").QueryNodeAppProtocolVersionAsync();
        var query = JsonNode.Parse(Sent(web).Body)!;
        // Line ends and indentation are part of the comparison, so saving the query with bare line
        // feeds would fail here.
        Assert.Equal(
            "query {\r\n                nodeStatus {\r\n                    appProtocolVersion {\r\n                        version\r\n                    }\r\n                }\r\n            }",
            $"{query["query"]}");
        // The order of the members is checked too, as the parsed object keeps them as they
        // arrived.
        Assert.Equal(["query", "variables", "operationName"], query.AsObject().Select(member => member.Key));

        // Checked with nothing of our own: the head's bytes are known, and only what the token says is signed.
        var token = ArenaServiceManager.CreateJwt(Key, "0xAb").Split(' ', '.');
        // Splitting at the space and the dots gives scheme, head, payload and signature, so the
        // head has index 1. The parts are Base64 with padding, which Convert.FromBase64String
        // requires below.
        Assert.Equal("eyJhbGciOiJFUzI1NksiLCJ0eXAiOiJKV1QifQ==", token[1]);
        var payload = Convert.FromBase64String(token[2]);
        Assert.True(Key.PublicKey.Verify(payload, Convert.FromBase64String(token[3])));
        // The avatar address loses its 0x but keeps its case. The subject is a compressed public
        // key in hex: 02 or 03 and 64 digits, which makes 33 bytes. The two times depend on the
        // clock, so only their form is checked.
        Assert.Matches(
            """^\{"iss":"user","avt_adr":"Ab","sub":"0[23][0-9a-f]{64}","role":"User","iat":\d+,"exp":\d+\}$""",
            Encoding.UTF8.GetString(payload));

        // Reads the newest request, so it must be called before another one is sent. A missing
        // body counts as empty.
        static (string Method, string Url, string Body) Sent(RecordingWeb web) =>
            (web.Requests[^1].Method, web.Requests[^1].Url, Encoding.UTF8.GetString(web.Requests[^1].Body ?? []));
    }

    /// <summary>
    /// The numbers mark the edges of what is accepted. Issued 59 seconds ago, a riddle still has
    /// one second left; at 60 it expires this very second and is refused. An issue time up to 5
    /// seconds ahead is accepted, 6 is not. "expiresAt 1" makes the lifetime 61 seconds, which is
    /// too long.
    /// </summary>
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("issuedAt -59", true)]
    [InlineData("issuedAt -60", false)]
    [InlineData("issuedAt 5", true)]
    [InlineData("issuedAt 6", false)]
    [InlineData("expiresAt 1", false)]
    [InlineData("more", false)]
    [InlineData("less", false)]
    [InlineData("twice", false)]
    [InlineData("long", false)]
    [InlineData("nonce", false)]
    [InlineData("audience", false)]
    [InlineData("agentAddress", false)]
    [InlineData("redirect", false)]
    public async Task Only_the_right_riddle_is_signed(string change, bool isRight)
    {
        const string site = "https://market.test/market-filters";
        // The client gets this as its clock, so the edges hold to the second however slowly the
        // test runs.
        const long now = 1_800_000_000;
        var address = $"0x{new string('a', 40)}";
        var secret = new string('A', 43);
        // Two words are a field and its shift in seconds, so "issuedAt -59" becomes ("issuedAt",
        // -59). A single word names another kind of change and shifts nothing.
        var (field, by) = change.Split(' ') is [var name, var number]
            ? (name, int.Parse(number, System.Globalization.CultureInfo.InvariantCulture))
            : (change, 0);
        // The expiry is counted from this value, so shifting it moves both times and leaves the
        // lifetime at 60 seconds.
        var issuedAt = now + (field == "issuedAt" ? by : 0);
        var riddle = new JsonObject
        {
            ["challengeId"] = "00000000-0000-0000-0000-000000000001", ["nonce"] = secret, ["audience"] = site,
            ["purpose"] = "market-filters-login", ["chain"] = "tolmar", ["agentAddress"] = address, ["avatarAddress"] = address,
            ["issuedAt"] = issuedAt, ["expiresAt"] = issuedAt + 60 + (field == "expiresAt" ? by : 0),
        };
        // The arms are run for what they do to the riddle, and their value is dropped. The rows
        // that reach the last arm are handled elsewhere or change nothing. For the nonce, 43
        // characters of Base64 carry 258 bits, two more than 32 bytes need; a B at the end sets
        // one of these spare bits and must be refused.
        _ = change switch
        {
            "more" => riddle["extra"] = 1,
            "less" => riddle.Remove("purpose"),
            "nonce" => riddle["nonce"] = new string('A', 42) + "B",
            "audience" or "agentAddress" => riddle[change] = $"{riddle[change]}x",
            _ => null,
        };
        // Spaces after the object leave the JSON valid, so the length alone can be the reason to
        // refuse it.
        var text = riddle.ToJsonString() + (change == "long" ? new string(' ', 4096) : string.Empty);
        // A JsonObject cannot hold a name twice, so the second "purpose" is put into the text. It
        // has the right value, which leaves the repetition as the only fault. The object is flat,
        // so there is just one brace to replace.
        text = change == "twice" ? text.Replace("{", """{"purpose":"market-filters-login",""", StringComparison.Ordinal) : text;
        using MarketFilterLoginClient client = new(
            site, new Answers(request => request.RequestUri!.AbsolutePath.EndsWith("challenge", StringComparison.Ordinal)
                ? new(change == "redirect" ? HttpStatusCode.Found : HttpStatusCode.OK) { Content = new StringContent(text) }
                : new(HttpStatusCode.OK) { Content = new StringContent(JsonSerializer.Serialize(new { code = secret, expiresIn = 30 })) }),
                () => now);
        // One of the addresses is in capitals, the 0X included, while the riddle has small
        // letters: the login must accept them as equal.
        MarketFilterLoginClient.Identity me = new("tolmar", address.ToUpperInvariant(), address, $"{Key.PublicKey}");
        var login = client.LoginAsync(me, () => me, Key.Sign);
        if (isRight)
        {
            // The code from the second answer goes behind the #, a part of an address that
            // browsers do not send to the server.
            Assert.Equal($"{site}/#handoff={secret}", await login);
        }
        else
        {
            await Assert.ThrowsAsync<InvalidOperationException>(() => login);
        }
    }

    /// <summary>
    /// Stands in for the network and follows no redirects, so in the "redirect" row the client
    /// itself sees the 302, with a riddle that would otherwise be right.
    /// </summary>
    private sealed class Answers(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(answer(request));
    }

    /// <summary>
    /// Starts the call, runs the host until the task is done and only then takes the result.
    /// GetResult throws the exception of the task itself, not wrapped in an AggregateException, and
    /// the catch for ArenaServiceException relies on that.
    /// </summary>
    private static object? Call(TestGame game, ArenaServiceManager arena, string call)
    {
        var asking = AskAsync();
        game.Host.Until(() => asking.IsCompleted);
        return asking.GetAwaiter().GetResult();

        // Brings results of different types to one object that can be compared as text. Any name
        // not listed asks for the arena info, so a misspelt call in a row does not fail as
        // unknown.
        async Task<object?> AskAsync() => call switch
        {
            "refresh" => await arena.PostTicketsRefreshPurchaseAsync("tx", GameWorld.Gold * 5, "ab"),
            "battle" => await arena.PostTicketsBattlePurchaseAsync("tx", 2, GameWorld.Gold * 5, "ab"),
            "duel" => await arena.PostSeasonsBattleRequestAsync("tx", 3, "ab"),
            "token" => await arena.GetBattleTokenAsync("cd", "ab"),
            "opponents" => (await arena.GetAvailableopponentsAsync("ab")).Count,
            _ => await arena.GetArenaInfoAsync("ab"),
        };
    }
}
