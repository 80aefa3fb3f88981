namespace Velmora.Journeys;

using Libzarn.Crypto;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.SeasonPass;
using Velmora.LocalNet;

/// <summary>Services say no where they should, and each question reaches somebody.</summary>
public class AnswerTests
{
    [Fact]
    public Task The_arena_answers_whoever_may_ask() => TestPlayer.Play((net, player) =>
    {
        var hero = player.MakeHero(net, "Wren").Address;
        var stranger = new PrivateKey().Address;
        var strangersKey = new PrivateKey();
        net.Node.Send(strangersKey, new CreateAvatar { Name = "Otter" });
        player.Wait(net.ProduceAsync(1));
        var arena = new ArenaServiceManager($"{net.HttpBase}arena").Client;
        var mine = ArenaServiceManager.CreateJwt(player.Game.Agent.PrivateKey, hero.ToHex());
        var theirs = ArenaServiceManager.CreateJwt(strangersKey, Addresses.GetAvatarAddress(strangersKey.Address, 0).ToHex());

        Assert.Equal(404, Ask(arena.GetInfoAsync(mine)));
        Assert.Equal(201, Ask(arena.PostUsersAsync(new("Wren", 1, 500, 1), mine)));
        Assert.Equal(200, Ask(arena.GetInfoAsync(mine)));
        Assert.Equal("Wren", player.Wait(arena.GetUsersAsync(hero.ToHex(), mine)).Value!.NameWithHash);
        Assert.Equal(404, Ask(arena.GetUsersAsync(stranger.ToHex(), mine)));
        Assert.Equal(400, Ask(arena.GetUsersAsync("nobody", mine)));
        Assert.Equal(401, Ask(arena.GetUsersAsync(hero.ToHex(), "Bearer x.y.z")));
        Assert.Equal(401, Ask(arena.GetInfoAsync(string.Empty)));
        Assert.Equal(0, player.Wait(arena.GetUsersClassifybychampionshipMedalsAsync(1, mine)).Value!.TotalMedalCountForThisChampionship);
        Assert.Empty(player.Wait(arena.GetClansLeaderboardAsync(mine)).Value!.Leaderboard);
        Assert.Equal(1, player.Wait(arena.GetLeaderboardCountAsync(1, 1)).Value);
        Assert.NotEmpty(player.Wait(arena.GetSeasonsClassifybychampionshipAsync(1)).Value!.Seasons);
        Assert.Equal(404, Ask(arena.GetSeasonsByblockAsync(-1)));

        // Nobody else is there: no opponents, and nobody to fight.
        Assert.Equal(404, Ask(arena.GetAvailableopponentsAsync(mine)));
        Assert.Equal(503, Ask(arena.PostAvailableopponentsRefreshAsync(mine)));
        Assert.Equal(423, Ask(arena.PostBattleTokenAsync(stranger.ToHex(), mine)));
        Assert.Equal(404, Ask(arena.GetBattleAsync(99, mine)));
        Assert.Equal(404, Ask(arena.PostBattleRequestAsync(99, new(new('0', 64)), mine)));

        var tickets = player.Wait(arena.GetTicketsBattleAsync(mine)).Value!;
        Assert.Equal(200, Ask(arena.GetTicketsRefreshAsync(mine)));
        Assert.Equal(400, Ask(arena.PostTicketsBattlePurchaseAsync(new(tickets.RemainingPurchasableTicketsPerRound + 1, 5, "x"), mine)));
        Assert.Equal(400, Ask(arena.PostTicketsBattlePurchaseAsync(new(1, tickets.NextQMZCosts[0] - 1, new('0', 64)), mine)));
        var purchase = player.Wait(arena.PostTicketsBattlePurchaseAsync(new(1, tickets.NextQMZCosts[0], new('0', 64)), mine));
        Assert.Equal((201, 200), (purchase.Status, Ask(arena.GetTicketsBattlePurchaselogsAsync(purchase.Value, mine))));
        Assert.Equal(403, Ask(arena.GetTicketsBattlePurchaselogsAsync(purchase.Value, theirs)));
        Assert.Equal(404, Ask(arena.GetTicketsRefreshPurchaselogsAsync(99, mine)));

        int Ask<T>(Task<Reply<T>> question) => player.Wait(question).Status;
    });

    [Fact]
    public Task The_season_pass_answers_for_heroes_that_there_are() => TestPlayer.Play((net, player) =>
    {
        const string zarn = LocalNetHost.ZarnId;
        var hero = player.MakeHero(net, "Wren");
        var account = $"{hero.AgentAddress}";
        var avatar = $"{hero.Address}";
        SeasonPassServiceClient pass = new($"{net.HttpBase}pass");
        Assert.Equal("pong", player.Wait(pass.GetPingAsync()).Value);
        Assert.Equal($"{net.Chain.Tip.Index}", player.Wait(pass.GetBlockstatusAsync()).Value);
        Assert.Equal("[]", player.Wait(pass.GetInvalidclaimAsync()).Value);
        Assert.Equal((200, 422), (Ask(pass.GetBalanceAsync(zarn)), Ask(pass.GetBalanceAsync("0x000000000009"))));
        var season = player.Wait(pass.GetSeasonpassCurrentAsync(zarn, PassType.CouragePass)).Value!;
        Assert.Equal(season.RewardList.Count, player.Wait(pass.GetSeasonpassLevelAsync(PassType.CouragePass)).Value!.Length);
        Assert.NotEmpty(player.Wait(pass.GetSeasonpassExpAsync(PassType.CouragePass, season.SeasonIndex)).Value!);

        RegisterRequestSchema me = new(ZarnID._0x000000000001, account, avatar, PassType.CouragePass, season.SeasonIndex);
        Assert.Equal(0, player.Wait(pass.PostTmpRegisterAsync(me)).Value!.Exp);
        Assert.Equal(50, player.Wait(pass.PostTmpAddexpAsync(new(me.ZarnId, avatar, me.PassType, me.SeasonIndex, 50))).Value!.Exp);
        Assert.Equal(50, player.Wait(pass.GetUserStatusAsync(zarn, account, avatar, me.PassType, me.SeasonIndex)).Value!.Exp);
        Assert.Equal(0, player.Wait(pass.PostTmpResetAsync(me)).Value!.Exp);

        Assert.Equal(422, Ask(pass.GetUserStatusAllAsync(zarn, avatar, avatar))); // of somebody else
        Assert.Equal(422, Ask(pass.GetUserStatusAllAsync(zarn, account, "nobody")));
        Assert.Equal(422, Ask(pass.PostTmpAddexpAsync(new(me.ZarnId, account, me.PassType, me.SeasonIndex, 50))));

        int Ask<T>(Task<Reply<T>> question) => player.Wait(question).Status;
    });
}
