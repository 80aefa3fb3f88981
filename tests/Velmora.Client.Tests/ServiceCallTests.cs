namespace Velmora.Client.Tests;

using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using GeneratedApiNamespace.ArenaServiceClient;
using Libzarn.Crypto;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.GraphQL;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.Tests;

/// <summary>What goes over the wire, to the letter, and what becomes of answers that nobody wants.</summary>
public class ServiceCallTests
{
    private const string Arena = "http://arena.test";

    private static readonly PrivateKey Key = new(Enumerable.Repeat((byte)7, 32).ToArray());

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
        Assert.All(["sarvik", "tolmar", null], one => Assert.Equal(one is not null && one == chain, market.SupportsSignedMarketFiltersForChain(one)));
    }

    [Theory]
    [MemberData(nameof(Refusals))]
    public async Task The_player_hears_why_the_arena_refuses(string call, int status, string text, string expected)
    {
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => Key);
        foreach (var error in status is 200 or 201 ? ["Failed to", "Failed"] : new[] { "[ArenaServiceManager]" })
        {
            game.Host.ExpectError(error);
        }

        game.Host.Recorded.Web.Answer(Arena, _ => new(
            status == 0 ? WebResult.ConnectionError : status >= 400 ? WebResult.StatusError : WebResult.Success, status, status is 200 or 201 ? string.Empty : "refused", Encoding.UTF8.GetBytes(text)));
        ArenaServiceManager arena = new(Arena);
        try
        {
            object? result = call switch
            {
                "refresh" => await arena.PostTicketsRefreshPurchaseAsync("tx", GameWorld.Gold * 5, "ab"),
                "battle" => await arena.PostTicketsBattlePurchaseAsync("tx", 2, GameWorld.Gold * 5, "ab"),
                "token" => await arena.GetBattleTokenAsync("cd", "ab"),
                "opponents" => (await arena.GetAvailableopponentsAsync("ab")).Count,
                _ => await arena.GetArenaInfoAsync("ab"),
            };
            Assert.Equal(expected, $"{result}");
        }
        catch (ArenaServiceException e)
        {
            Assert.Equal(expected, e.Message);
        }
    }

    [Fact]
    public async Task Requests_have_their_exact_form()
    {
        using var game = new TestGame();
        var web = game.Host.Recorded.Web;
        web.Answer("http", "{}");
        ArenaServiceClient arena = new(Arena);
        await arena.PostTicketsBattlePurchaseAsync(new(2, 1.50m, "abc"), "Bearer x");
        Assert.Equal(("POST", $"{Arena}/tickets/battle/purchase", """{"ticketCount":2,"purchasePrice":1.50,"txId":"abc"}"""), Sent(web));
        Assert.Equal(("Bearer x", "application/json", "application/json"), (web.Requests[^1].Headers["Authorization"], web.Requests[^1].Headers["accept"], web.Requests[^1].Headers["Content-Type"]));
        await arena.PostBattleTokenAsync("ab&x=/..", "Bearer x");
        Assert.Equal(("POST", $"{Arena}/battle/token?opponentAvatarAddress=ab%26x%3D%2F..", string.Empty), Sent(web));
        await arena.GetLeaderboardCountAsync(3, 7);
        Assert.Equal(("GET", $"{Arena}/leaderboard/count?seasonId=3&roundId=7", string.Empty), Sent(web));
        Assert.DoesNotContain("Authorization", web.Requests[^1].Headers.Keys);

        await new QuillmoorAPIClient("http://node/graphql").QueryNodeAppProtocolVersionAsync();
        var query = JsonNode.Parse(Sent(web).Body)!;
        Assert.Equal("query {\r\n                nodeStatus {\r\n                    appProtocolVersion {\r\n                        version\r\n                    }\r\n                }\r\n            }", $"{query["query"]}");
        Assert.Equal(["query", "variables", "operationName"], query.AsObject().Select(member => member.Key));

        // Checked with nothing of our own: the head's bytes are known, and only what the token says is signed.
        var token = ArenaServiceManager.CreateJwt(Key, "0xAb").Split(' ', '.');
        Assert.Equal("eyJhbGciOiJFUzI1NksiLCJ0eXAiOiJKV1QifQ==", token[1]);
        var payload = Convert.FromBase64String(token[2]);
        Assert.True(Key.PublicKey.Verify(payload, Convert.FromBase64String(token[3])));
        Assert.Matches("""^\{"iss":"user","avt_adr":"Ab","sub":"0[23][0-9a-f]{64}","role":"User","iat":\d+,"exp":\d+\}$""", Encoding.UTF8.GetString(payload));

        static (string Method, string Url, string Body) Sent(RecordingWeb web) =>
            (web.Requests[^1].Method, web.Requests[^1].Url, Encoding.UTF8.GetString(web.Requests[^1].Body ?? []));
    }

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
        const long now = 1_800_000_000;
        var address = $"0x{new string('a', 40)}";
        var secret = new string('A', 43);
        var (field, by) = change.Split(' ') is [var name, var number] ? (name, int.Parse(number, System.Globalization.CultureInfo.InvariantCulture)) : (change, 0);
        var issuedAt = now + (field == "issuedAt" ? by : 0);
        var riddle = new JsonObject
        {
            ["challengeId"] = "00000000-0000-0000-0000-000000000001", ["nonce"] = secret, ["audience"] = site, ["purpose"] = "market-filters-login",
            ["chain"] = "tolmar", ["agentAddress"] = address, ["avatarAddress"] = address, ["issuedAt"] = issuedAt, ["expiresAt"] = issuedAt + 60 + (field == "expiresAt" ? by : 0),
        };
        _ = change switch
        {
            "more" => riddle["extra"] = 1,
            "less" => riddle.Remove("purpose"),
            "nonce" => riddle["nonce"] = new string('A', 42) + "B",
            "audience" or "agentAddress" => riddle[change] = $"{riddle[change]}x",
            _ => null,
        };
        var text = riddle.ToJsonString() + (change == "long" ? new string(' ', 4096) : string.Empty);
        text = change == "twice" ? text.Replace("{", """{"purpose":"market-filters-login",""", StringComparison.Ordinal) : text;
        using MarketFilterLoginClient client = new(site, new Answers(request => request.RequestUri!.AbsolutePath.EndsWith("challenge", StringComparison.Ordinal)
            ? new(change == "redirect" ? HttpStatusCode.Found : HttpStatusCode.OK) { Content = new StringContent(text) }
            : new(HttpStatusCode.OK) { Content = new StringContent(JsonSerializer.Serialize(new { code = secret, expiresIn = 30 })) }), () => now);
        MarketFilterLoginClient.Identity me = new("tolmar", address.ToUpperInvariant(), address, $"{Key.PublicKey}");
        var login = client.LoginAsync(me, () => me, Key.Sign);
        if (isRight)
        {
            Assert.Equal($"{site}/#handoff={secret}", await login);
        }
        else
        {
            await Assert.ThrowsAsync<InvalidOperationException>(() => login);
        }
    }

    private sealed class Answers(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) => Task.FromResult(answer(request));
    }
}
