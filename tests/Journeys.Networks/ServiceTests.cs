/*
 * Plays the game's own service clients against a local network: live assets, nodes, portal, arena,
 * market, season pass, partners and the restoring of accounts. TestPlayer hands each test a
 * running network and a player. There player.Wait runs a client's task to its end, player.Until
 * waits for a condition, and net.ProduceAsync puts sent actions into blocks. Answers are compared
 * with the state of the chain, with earlier answers or with fixed values. The steps of a test
 * build on each other, so their order matters, and an error that a step will log is announced with
 * ExpectError before it.
 */
namespace Velmora.Journeys;

using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.GraphQL;
using Velmora.ApiClient.Market;
using Velmora.ApiClient.Partner;
using Velmora.ApiClient.SeasonPass;
using Velmora.Battle;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.LiveAssets;
using Velmora.LocalNet;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.Stat;
using Velmora.Module;
using Velmora.Network;
using Velmora.State;
using Velmora.TableData;

/// <summary>Each service as the client asks it, over real connections.</summary>
public class ServiceTests
{
    [Fact]
    public Task What_is_published_arrives_with_its_pictures() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Until<UI.IntroScreen>();
        var live = LiveAssetManager.Instance;
        player.Wait(live.InitializeEventAsync());
        // The pictures may still be on their way when the task above has ended, so this waits for
        // them.
        player.Until(() => live.BannerData.All(banner => banner is { BannerImage: not null, PopupImage: not null })
            && live.EventRewardPopupData is not null);
        // A reward with content needs a picture. No content gives true and true, content with its
        // picture gives false and false, and content without one gives false and true, which
        // fails.
        Assert.All(live.EventRewardPopupData!.EventRewards!, reward => Assert.Equal(reward.Content is null, reward.Content?.Image is null));
        Assert.True(live.HasUnreadEvent && live.HasUnreadNotice);
    });

    [Fact]
    public Task Nodes_tell_what_is_on_the_chain() => TestPlayer.Play((net, player) =>
    {
        QuillmoorAPIClient node = new("http://127.0.0.1/graphql"), data = new($"{net.HttpBase}dp/graphql");
        var me = player.Game.Agent.Address;
        Assert.Equal(net.Chain.Tip.Hash.ToString(), player.Wait(node.QueryNodeTipIndex()));
        Assert.Equal(1, player.Wait(node.QueryNodeAppProtocolVersionAsync()));
        Assert.Equal(net.Chain[1].Hash, player.Wait(data.GetBlockHashAsync(1)));
        // Before there is a hero the answer is still an object, with no agent and a pledge that is
        // not approved.
        Assert.Equal(new(null, new(null, false, 0)), player.Wait(node.QueryAgentAndPledgeAsync(me)));

        player.MakeHero(net, "Wren");
        var known = player.Wait(node.QueryAgentAndPledgeAsync(me))!;
        // Making the hero has also brought the pledge, so the patron is now named and approved.
        Assert.Equal((net.Keys[Role.Patron].Address, true), (known.Pledge!.PatronAddress, known.Pledge.Approved));
        var hero = Assert.Single(known.Agent!.AvatarStates!);
        Assert.Equal((Addresses.GetAvatarAddress(me, 0).ToString(), "Wren", 1), (hero.Address, hero.Name, hero.Level));
        Assert.Equal([hero], player.Wait(node.QueryAvatarsByAgentAddressAsync(me)));
        Assert.Empty(player.Wait(data.GetCustomEquipmentCraftIconCountAsync())!.customEquipmentCraftIconCount!);

        player.Host.ExpectError("Nobody knows of gold.");
        // A query that the node cannot answer ends in a logged error and null, not in an
        // exception.
        Assert.Null(player.Wait(node.GetObjectAsync<object>("query { gold }")));
    });

    [Fact]
    public Task The_portal_knows_its_players() => TestPlayer.Play((net, player) =>
    {
        var me = player.Game.Agent.Address;
        var friend = new PrivateKey().Address;
        var mine = Token("Wren");
        var theirs = Token("Fox");
        // Names the transaction that carries the pledge. Asking again, with the token or without
        // one, must give the same id and not start a second pledge.
        var txId = Ask(mine, "account/mobile/contract", $"address={me.ToHex()}&os=android&zarnId={LocalNetHost.ZarnId}").Get("txId");
        player.Until(() => net.Chain.GetNextWorldState()!.GetLegacyState(me.GetPledgeAddress()) is not null);
        Assert.Equal(txId, Ask(mine, "account/mobile/contract", $"address={me.ToHex()}").Get("txId"));
        Assert.Equal(txId, Ask(null, "account/mobile/contract/address", $"address={me.ToHex()}").Get("txId"));
        // The first contract has bound Wren's account to one address, so another address is
        // refused.
        Assert.Equal((400, "1000"), Ask(mine, "account/mobile/contract", $"address={friend.ToHex()}").Refusal);
        // Binds Fox's account to the friend's address, which is where the reward for the referral
        // will go.
        Ask(theirs, "account/mobile/contract", $"address={friend.ToHex()}");

        // Signing in again under the same name finds the bound address and ends the earlier access
        // token.
        var again = Login("Wren");
        Assert.Equal(me.ToString(), again.Get("address"));
        Assert.Equal((401, "3001"), Ask(mine, "invitations/mobile/referral").Refusal); // the old token
        // A refresh token works once: its first use gives the access token needed below, its
        // second is refused.
        var renewed = Ask(null, "auth/mobile/refresh", $"refreshToken={again.Get("refreshToken")}");
        Assert.Equal((401, "3003"), Ask(null, "auth/mobile/refresh", $"refreshToken={again.Get("refreshToken")}").Refusal);

        var code = Ask(theirs, "invitations/mobile/referral").Get("referralCode");
        Assert.Equal((400, "1000"), Ask(theirs, "invitations/mobile/referral", $"referralCode={code}").Refusal); // nobody brings himself
        // The code also counts in lower case. After this Wren's account has been brought by
        // somebody, so using the code again gives 4001.
        Assert.Equal(200, Ask(renewed.Get("accessToken"), "invitations/mobile/referral", $"referralCode={code.ToLowerInvariant()}").Code);
        Assert.Equal((400, "4001"), Ask(renewed.Get("accessToken"), "invitations/mobile/referral", $"referralCode={code}").Refusal);

        // Another sign-in for the same account brings nobody new.
        var second = Token("Wren's other name");
        // Referrals go by the address, not by the sign-in. This account holds Wren's address,
        // which has already used a code; the other one below holds the friend's address and so
        // counts as the owner of the code.
        Ask(second, "account/mobile/contract", $"address={me.ToHex()}");
        Assert.Equal((400, "4001"), Ask(second, "invitations/mobile/referral", $"referralCode={code}").Refusal);
        var other = Token("Fox's other name");
        Ask(other, "account/mobile/contract", $"address={friend.ToHex()}");
        Assert.Equal((400, "1000"), Ask(other, "invitations/mobile/referral", $"referralCode={code}").Refusal);

        // Anybody can invent accounts; a friend is somebody with a hero.
        player.Wait(net.ProduceAsync(2));
        // The referral was accepted and two blocks have passed, but nothing is paid while Wren has
        // no hero.
        Assert.Equal(Currencies.Crystal * 0, Balance(friend));
        player.MakeHero(net, "Wren");
        player.Until(() => (Balance(me), Balance(friend))
            == (Currencies.Crystal * (300 + 200), Currencies.Crystal * 200)); // 300 come with the hero
        var letters = net.Chain.GetNextWorldState()!.GetAvatarState(Addresses.GetAvatarAddress(me, 0))!.MailBox;
        // A single letter shows that the gift was paid once, although the code was tried several
        // times.
        Assert.Single(letters.OfType<UnloadFromMyGaragesRecipientMail>(), letter => letter.Memo == "friend");
        // The access token travels in a header, and must not turn up in the network's list of
        // requests.
        Assert.DoesNotContain(renewed.Get("accessToken"), JsonSerializer.Serialize(net.Requests.All), StringComparison.Ordinal);

        // Reads the newest state on each call, because the condition above is tried again as
        // blocks arrive.
        FungibleAssetValue Balance(Address agent) => net.Chain.GetNextWorldState()!.GetBalance(agent, Currencies.Crystal);

        string Token(string name) => Login(name).Get("accessToken");

        Said Login(string name) => new(EngineHost.Current.Services.Web.SendAndWait(
            WebRequest.Post($"{net.HttpBase}portal/api/auth/login/google", $$"""{"idToken":"{{name}}"}""")));

        // Without a form this is a GET, with one a POST. A null token still sends the header, as
        // Bearer with nothing behind it.
        Said Ask(string? token, string path, string? form = null) =>
            new(EngineHost.Current.Services.Web.SendAndWait(new($"{net.HttpBase}portal/api/{path}")
            {
                Method = form is null ? "GET" : "POST",
                Body = form is null ? null : Encoding.UTF8.GetBytes(form),
                Headers = new Dictionary<string, string>
                {
                    ["Content-Type"] = "application/x-www-form-urlencoded", ["authorization"] = $"Bearer {token}",
                },
            }));
    });

    /// <summary>
    /// Three residents live on this network; together with the hero they make the 4 entries that
    /// the leaderboard has to reach.
    /// </summary>
    [Fact]
    public Task The_arena_follows_fights_and_payments() => TestPlayer.Play(
        (net, player) =>
        {
            var me = player.MakeHero(net, "Wren").Address;
            var arena = new ArenaServiceManager($"{net.HttpBase}arena");
            var hero = me.ToHex();
            var season = player.Wait(arena.GetSeasonByBlockAsync(net.Chain.Tip.Index))!;
            // Blocks 0 to 12599 are 12600 blocks, or 14 rounds of 900, and the tip still lies in
            // the first round.
            Assert.Equal(
                (1, 0, 12599, 900, 0),
                (season.Id, season.StartBlockIndex, season.EndBlockIndex, season.RoundInterval, season.Round!.StartBlockIndex));
            player.Host.ExpectError("Not found");
            Assert.Null(player.Wait(arena.GetArenaInfoAsync(hero)));
            player.Wait(arena.PostUsersAsync(hero, "Wren", 1, 500, 1));

            var token = ArenaServiceManager.CreateJwt(player.Game.Agent.PrivateKey, hero);
            // The hero has joined, but opponents are there only once a refresh has drawn them.
            Assert.Equal(404, player.Wait(arena.Client.GetAvailableopponentsAsync(token)).Status);
            // The others join as blocks go by. The limit of 100 blocks ends the loop even if they
            // never do.
            for (var i = 0; i < 100 && player.Wait(arena.Client.GetLeaderboardCountAsync(1, 1)).Value < 4; i++)
            {
                player.Wait(net.ProduceAsync(1));
            }

            var opponents = player.Wait(arena.Client.PostAvailableopponentsRefreshAsync(token)).Value!;
            var opponent = opponents[0];

            // One fight at a time, and only the one that was agreed on counts. Whoever has lost the answer gets it again.
            var leave = player.Wait(arena.GetBattleTokenAsync(opponent.AvatarAddress, hero))!;
            Assert.Equal(leave, player.Wait(arena.GetBattleTokenAsync(opponent.AvatarAddress, hero)));
            Assert.False(player.Wait(arena.Client.GetAvailableopponentsAsync(token)).Value![0].IsAttacked);
            player.Host.ExpectError("[ArenaServiceManager]");
            Assert.Equal(
                "ERROR_ARENA_BATTLE_TOKEN_LOCKED_0",
                Assert.Throws<ArenaServiceException>(() => player.Wait(arena.GetBattleTokenAsync(hero, hero))).Message);
            Assert.Equal(BattleStatus.TOKEN_ISSUED, player.Wait(arena.GetBattleAsync(leave.BattleId, hero))!.BattleStatus);
            // What is no transaction id is refused without using up the battle: the fight below
            // still completes it with the same token.
            Assert.Equal(400, player.Wait(arena.Client.PostBattleRequestAsync(leave.BattleId, new("no transaction"), token)).Status);
            Fight(leave, leave.Token);
            var battle = player.Wait(arena.GetBattleAsync(leave.BattleId, hero))!;
            Assert.Equal((BattleStatus.SUCCESS, TxStatus.SUCCESS), (battle.BattleStatus, battle.TxStatus));
            // The fight may be won or lost, so its result picks the expected change.
            Assert.Equal(battle.IsVictory == true ? opponent.ScoreGainOnWin : opponent.ScoreLossOnLose, battle.MyScoreChange);
            var info = player.Wait(arena.GetArenaInfoAsync(hero))!;
            // The score stays at 1000 while the change is kept apart for the round. One fight
            // leaves 4 tickets, and wins and losses together make 1.
            Assert.Equal(
                (1000, battle.MyScoreChange, 4, 1),
                (info.Score, info.CurrentRoundScoreChange, info.BattleTicketStatus!.RemainingTicketsPerRound, info.TotalWin
                    + info.TotalLose));

            leave = player.Wait(arena.GetBattleTokenAsync(opponents[1].AvatarAddress, hero))!;
            // The fight takes place on the chain, but its memo is not the token that was issued,
            // so the service must not accept it for this battle.
            Fight(leave, "another token", opponents[1].AvatarAddress);
            Assert.Equal(BattleStatus.INVALID_BATTLE, player.Wait(arena.GetBattleAsync(leave.BattleId, hero))!.BattleStatus);

            // Whatever he says of himself, he is as strong as whoever fights him will find him.
            var boaster = new PrivateKey();
            var otter = Addresses.GetAvatarAddress(boaster.Address, 0);
            net.Node.Send(boaster, new CreateAvatar { Name = "Otter" });
            player.Wait(net.ProduceAsync(1));
            player.Wait(arena.Client.PostUsersAsync(new("Otter", 1, 5000, 1), ArenaServiceManager.CreateJwt(boaster, otter.ToHex())));
            var world = net.Chain.GetNextWorldState()!;
            // Otter joined with a claimed strength of 5000; the list has to show the value
            // computed from the avatar on the chain.
            Assert.Equal(
                CPHelper.GetCP(world.GetAvatarState(otter)!, world.GetSheet<CharacterSheet>()),
                player.Wait(arena.Client.PostAvailableopponentsRefreshAsync(token)).Value!
                    .Single(other => other.AvatarAddress == $"{otter}").Cp);

            // A ticket is there once its price has arrived.
            var price = (int)info.RefreshTicketStatus!.NextQMZCosts[0];
            var desk = net.Keys[Role.Arena].Address;
            var gold = net.Chain.GetNextWorldState()!.GetGoldCurrency();
            var stones = Currencies.GetMinterlessCurrency("SOULSTONE_1001");
            // The stones are minted so that the transfer in the wrong currency itself succeeds,
            // and only the service's check can turn it down.
            net.Node.Send(Role.Operator, new MintAssets([new(player.Game.Agent.Address, stones * price, null)], null));
            // Each purchase up to the successful one spoils one thing: one gold too little, the
            // right number in the wrong currency, the wrong recipient, and a sum that the player
            // does not have, so that the transaction fails.
            Assert.Equal(PurchaseStatus.INSUFFICIENT_PAYMENT, Buy(gold * (price - 1), desk));
            Assert.Equal(PurchaseStatus.INSUFFICIENT_PAYMENT, Buy(stones * price, desk));
            Assert.Equal(PurchaseStatus.INVALID_RECIPIENT, Buy(gold * price, net.Keys[Role.Patron].Address));
            player.Host.ExpectError("Cannot burn or transfer");
            Assert.Equal(PurchaseStatus.TX_FAILED, Buy(gold * BigInteger.Pow(10, 40), desk));
            Assert.Equal(PurchaseStatus.SUCCESS, Buy(gold * price, desk));
            var stranger = new PrivateKey();
            // The stranger pays the right sum to the right desk, but the hero reports the payment.
            // The sender is not the hero's agent, so the service finds no transfer that counts.
            net.Newcomers.Fund(stranger.Address, price);
            player.Wait(net.ProduceAsync(1));
            var payment = net.Node.Send(stranger, new TransferAssets(stranger.Address, [(desk, gold * price)]))[0];
            player.Wait(net.ProduceAsync(1));
            Assert.Equal(PurchaseStatus.NOT_FOUND_TRANSFER_ASSETS_ACTION, StatusOf(payment));

            // Whoever has another key speaks for nobody here.
            Assert.Equal(401, player.Wait(arena.Client.GetInfoAsync(ArenaServiceManager.CreateJwt(new(), hero))).Status);

            // Sends the battle, waits for its outcome and only then reports the transaction id,
            // since there is no id to report before. The memo ties the fight on the chain to the
            // battle that was agreed on. Without an enemy the first opponent is fought.
            void Fight(BattleTokenResponse leave, string memo, string? enemy = null)
            {
                var sent = ActionManager.Instance.Send(
                    new Battle { MyAvatarAddress = me, EnemyAvatarAddress = new(enemy ?? opponent.AvatarAddress), Memo = memo });
                player.Wait(arena.PostSeasonsBattleRequestAsync($"{player.Outcome(sent).TxId}", leave.BattleId, hero));
            }

            PurchaseStatus Buy(FungibleAssetValue amount, Address recipient)
            {
                return StatusOf(
                    player.Outcome(ActionManager.Instance.Send(new TransferAssets(player.Game.Agent.Address, [(recipient, amount)]))).TxId);
            }

            // Posting the payment gives only the id of the purchase; the verdict has to be read
            // from its log entry.
            PurchaseStatus StatusOf(TxId? paid)
            {
                // Enough is promised each time; what counts is what has been paid.
                var purchase = player.Wait(arena.PostTicketsRefreshPurchaseAsync($"{paid}", gold * price * 2, hero));
                return player.Wait(arena.Client.GetTicketsRefreshPurchaselogsAsync(purchase, token)).Value!.PurchaseStatus;
            }
        },
        residents: 3);

    [Fact]
    public Task The_market_shows_what_is_offered_on_the_chain() => TestPlayer.Play((net, player) =>
    {
        var key = new PrivateKey();
        var market = new MarketServiceClient($"{net.HttpBase}market");
        var seller = Addresses.GetAvatarAddress(key.Address, 0);
        Assert.Equal(0, player.Wait(market.GetBuyProducts(ItemSubType.Weapon, 0, 10, MarketOrderType.price, StatType.NONE))!.TotalCount);

        Assert.Equal(110, player.Wait(market.GetWorth(5000)));

        // The seller gets the same weapon at levels 1, 2 and 3, so that the level alone tells the
        // offers apart below.
        net.Node.Send(
            key,
            new CreateAvatar { Name = "Otter" },
            new CreateOrReplaceAvatar(0, "Otter", default, 50, [(10110000, 1), (10110000, 2), (10110000, 3), (10210000, 0)], [(250101, 1)]),
            new ClearStage { AvatarAddress = seller, TargetStage = 17 });
        player.Wait(net.ProduceAsync(1));
        var world = net.Chain.GetNextWorldState()!;
        var gold = net.Chain.GetNextWorldState()!.GetGoldCurrency();
        // Sorted by id and then by level, so that each thing meets a known price. The weapons of
        // level 1, 2 and 3 come second to fourth and cost 10 to the power of 40, 10 and 20.
        var things = world.GetAvatarState(seller)!.Inventory.Items
            .Select(item => item.ItemBase)
            .OfType<ItemUsable>()
            .OrderBy(item => item.Id)
            .ThenBy(item => (item as Equipment)?.Level)
            .ToList();
        // 10 to the power of 40 is more than 128 bits can hold (about 3.4 times 10 to the power of
        // 38), so sorting by price has to cope with such numbers.
        BigInteger[] prices = [5, BigInteger.Pow(10, 40), 10, 20, 8];
        net.Node.Send(key, new RegisterProduct
        {
            AvatarAddress = seller,
            RegisterInfos =
            [
                .. things.Zip(prices, (item, price) => new RegisterInfo
                {
                    AvatarAddress = seller, TradableId = item.ItemId, ItemCount = 1, Type = ProductType.NonFungible, Price = gold * price,
                }),
            ],
        });
        player.Wait(net.ProduceAsync(1));

        Assert.Equal([1, 2, 3], Weapons(MarketOrderType.level));
        // Upwards the prices run 10, 20 and the huge one, which gives levels 2, 3, 1. Downwards
        // the order turns round, and the limit of 2 cuts off level 2.
        Assert.Equal([2, 3, 1], Weapons(MarketOrderType.price));
        Assert.Equal([1, 3], Weapons(MarketOrderType.price_desc, limit: 2));
        // By falling cp the levels run 3, 2, 1, and the offset of 1 skips the 3.
        Assert.Equal([2, 1], [.. Weapons(MarketOrderType.cp_desc, offset: 1)]);
        // No weapon has icon 1 or 2. In the next check one fitting icon out of two is enough.
        Assert.Equal([], Weapons(MarketOrderType.cp, icons: [1, 2]));
        Assert.Equal(3, Weapons(MarketOrderType.cp, icons: [1, 10110000]).Length);
        var own = player.Wait(market.GetProducts(seller))!.ItemProducts;
        // Only the offers need sorting here, since things already stand in the order of their ids.
        Assert.Equal(things.Select(item => item.Id), own.Select(offer => offer.ItemId).Order());
        Assert.Equal(
            own[0], Assert.Single(player.Wait(market.GetProducts(own[0].ProductId))!.ItemProducts),
            (one, other) => one.TradableId == other.TradableId);
        // The ticker contains the signs that separate parameters, so it has to reach the service
        // as plain text. Nothing is offered under it.
        Assert.Empty(
            player.Wait(market.GetBuyFungibleAssetProducts(["X&limit=0"], 0, 10, MarketOrderType.price))!.FungibleAssetValueProducts);
        Assert.Contains(
            net.Requests.All, request => request.Headers.GetValueOrDefault("X-Agent-Address") == $"{player.Game.Agent.Address}");

        player.Host.ExpectError("[MarketServiceClient] 500");
        // Makes the service fail for this seller's products; the client then logs the error and
        // returns null.
        net.Switches.Add(new Switch($"GET /market/Market/products/{seller}", "status", Value: 500));
        Assert.Null(player.Wait(market.GetProducts(seller)));

        int[] Weapons(MarketOrderType order, int offset = 0, int limit = 10, int[]? icons = null) =>
            [.. player.Wait(market.GetBuyProducts(ItemSubType.Weapon, offset, limit, order, StatType.NONE, icons))!.ItemProducts
                .Select(offer => offer.Level)];
    });

    [Fact]
    public Task A_season_counts_what_is_done_and_pays_once() => TestPlayer.Play((net, player) =>
    {
        var hero = player.MakeHero(net, "Wren");
        // The manager is not told for whom it asks, so the current zarn id and the current hero
        // have to be set first.
        player.Game.CurrentZarnId = new(LocalNetHost.ZarnId);
        States.Instance.UpdateCurrentAvatarState(hero);
        using var passes = new SeasonPassServiceManager($"{net.HttpBase}pass");
        Assert.Null(player.Outcome(
            ActionManager.Instance.Send(new HackAndSlash { AvatarAddress = hero.Address, WorldId = 1, StageId = 1 })).Exception);
        player.Until(() => passes.ExpPointAmount(PassType.CouragePass, ActionType.hack_and_slash) == 10);
        // The points are counted some time after the fight, so the status is asked until they are
        // there.
        player.Until(() => Status(PassType.CouragePass).Exp == 10);
        Assert.Equal((0, 440), passes.GetExp(PassType.CouragePass, Status(PassType.CouragePass).Level));
        // One stage won gives the world pass 1 point, which is not yet a level.
        Assert.Equal((1, 0), (Status(PassType.WorldClearPass).Exp, Status(PassType.WorldClearPass).Level));
        Assert.Empty(passes.HasClaimPassType);

        // Two levels at once, with exactly the 960 points of the second; what was taken is not there a second time.
        var season = passes.CurrentSeasonPassData[PassType.CouragePass];
        // 10 points from the stage and 950 added here make 960, just enough for level 2.
        player.Wait(passes.Client.PostTmpAddexpAsync(
            new(ZarnID._0x000000000001, $"{hero.Address}", PassType.CouragePass, season.SeasonIndex, 950)));
        Assert.Equal(2, Status(PassType.CouragePass).Level);
        Assert.Equal([PassType.CouragePass], passes.HasClaimPassType);
        var claim = player.Wait(passes.ReceiveAll(PassType.CouragePass)).Value!;
        // One claim settles both tracks up to the level reached, not one level at a time.
        Assert.Equal((2, 2), (claim.User!.LastNormalClaim, claim.User.LastPremiumClaim));
        // The rewards come over the chain after the claim is answered, so the bag is read only
        // once their mail is there.
        player.Until(() => net.Chain.GetNextWorldState()!
            .GetAvatarState(hero.Address)!.MailBox
            .Any(mail => mail is ClaimItemsMail { Memo: var memo } && memo!.Contains("season_pass", StringComparison.Ordinal)));
        var bag = net.Chain.GetNextWorldState()!.GetAvatarState(hero.Address)!.Inventory;
        // The id of the item is the last part of the ticker, so Item_NT_123 gives 123.
        Assert.All(
            claim.RewardList,
            reward => Assert.True(bag.HasItem(int.Parse(reward.Ticker.Split('_')[^1], CultureInfo.InvariantCulture), reward.Amount)));
        Assert.Empty(player.Wait(passes.ReceiveAll(PassType.CouragePass)).Value!.RewardList);

        // The last season can still be taken for a while.
        player.Wait(passes.Client.PostTmpAddexpAsync(
            new(ZarnID._0x000000000001, $"{hero.Address}", PassType.CouragePass, season.SeasonIndex - 1, 600)));
        var now = DateTimeOffset.UtcNow;
        // The season now ended seven days less 2.5 hours ago. Of seven days for claiming, 2.5
        // hours are left, shown as 2h. The extra half hour keeps a slow run from slipping to 1h.
        player.Wait(passes.Client.PostTmpChangepasstimeAsync(
            new(PassType.CouragePass, season.SeasonIndex - 1, $"{now.AddDays(-30):O}", $"{now.AddDays(-7).AddHours(2.5):O}")));
        // The remaining time is worked out from what the manager fetched last, so it has to fetch
        // the changed times first.
        player.Wait(passes.FetchUserAllStatus());
        Assert.Equal("2h", passes.GetPrevRemainingClaim(PassType.CouragePass));
        Assert.NotEmpty(player.Wait(passes.PrevClaim(PassType.CouragePass)).Value!.RewardList);

        Assert.Equal(
            422, player.Wait(passes.Client.GetUserStatusAllAsync("0x000000000000", $"{hero.AgentAddress}", $"{hero.Address}")).Status);

        // Refreshes before reading, because the manager's data is only as new as its last fetch.
        UserSeasonPassSchema Status(PassType type)
        {
            player.Wait(passes.AvatarStateRefreshAsync());
            return passes.UserSeasonPassDatas[type];
        }
    });

    /// <summary>Partners, the filters of the market, and the service that restores accounts.</summary>
    [Fact]
    public Task Only_the_holder_of_the_key_is_answered() => TestPlayer.Play((net, player) =>
    {
        var hero = player.MakeHero(net, "Wren").Address;
        var key = player.Game.Agent.PrivateKey;
        var status = player.Wait(new QmkServiceManager($"{net.HttpBase}partner/").FetchLinkStatusAsync())!;
        Assert.Equal($"{key.Address}", status.AgentAddress);
        Assert.Empty(status.Projects!);
        // With an empty address there is nobody to ask, and the answer is null instead of an
        // exception.
        Assert.Null(player.Wait(new QmkServiceManager(string.Empty).FetchLinkStatusAsync()));

        // The routes lead the address of the filters to the local network.
        using var filters = new MarketFilterLoginClient("https://live.velmora.localhost/market-filters", new ServiceRoutes(net.HttpBase));
        MarketFilterLoginClient.Identity me = new("tolmar", $"{key.Address}", $"{hero}", $"{key.PublicKey}");
        var page = player.Wait(filters.LoginAsync(me, () => me, key.Sign));
        // The handoff stands behind the hash sign, in the part of an address that browsers do not
        // send to the server.
        Assert.Matches("^https://live.velmora.localhost/market-filters/#handoff=[A-Za-z0-9_-]{43}$", page);
        // The signature comes from another key than the public key that the identity names, so the
        // login must fail.
        Assert.Throws<InvalidOperationException>(() => player.Wait(filters.LoginAsync(me, () => me, new PrivateKey().Sign)));
        // Counts how often the login asks who is playing. The first three calls, with asked at 0,
        // 1 and 2, give the same identity and the fourth another hero, so the login has to look
        // again late on its way and give up.
        var asked = 0;
        Assert.Throws<InvalidOperationException>(() => player.Wait(filters.LoginAsync(
            // Another hero meanwhile.
            me, () => asked++ < 3 ? me : new("tolmar", $"{key.Address}", $"{key.Address}", $"{key.PublicKey}"), key.Sign)));

        player.Host.ExpectError("As switched"); // whoever asks first
        // Whichever request meets the switched failure logs it; the restoring and the reading of
        // the agent's state must both still succeed.
        net.Switches.Add(new("node.GetAgentStatesByStateRootHash", "status", Value: 9), new("node.GetTip", "delay"));
        Assert.True(player.Wait(new SetAddressStateRequest(key, [hero], LocalNetHost.ZarnId).SendAsync($"{net.HttpBase}restore")));
        Assert.NotNull(player.Wait(player.Game.Agent.GetAgentStateAsync(net.Chain.Tip.StateRootHash, key.Address)));
        player.Host.ExpectError("HTTP Error: 500");
        // When the service itself fails, SendAsync reports false and does not throw.
        net.Switches.Add(new Switch("POST /restore", "status", Value: 500));
        Assert.False(player.Wait(new SetAddressStateRequest(key, [], string.Empty).SendAsync($"{net.HttpBase}restore")));

        // Has to run before the addresses and the header are read from QelURL.
        ApiClients.Instance.SetQelUrl();
        var qel = ApiClients.Instance.QelURL;
        Assert.Contains(
            "avatars", player.Wait(RequestManager.GetJson(qel.QelAvatars!, qel.QelEthChainHeaderName!, qel.QelEthChainHeaderValue!)),
            StringComparison.Ordinal);
        Assert.Contains(
            "traits",
            player.Wait(RequestManager.GetJson($"{qel.QelMetadata}7.json", qel.QelEthChainHeaderName!, qel.QelEthChainHeaderValue!)),
            StringComparison.Ordinal);
        player.Host.ExpectError("GetJson Failed");
        // The same address as before, but without the header: the request is refused and gives
        // null.
        Assert.Null(player.Wait(RequestManager.GetJson(qel.QelAvatars!)));
    });

    /// <summary>
    /// Wraps an answer of the portal, so that a check can compare the status and the result code in
    /// one tuple.
    /// </summary>
    private sealed record Said(WebAnswer Answer)
    {
        public int Code => Answer.Code;

        public (int Code, string ResultCode) Refusal => (Code, Get("resultCode"));

        /// <summary>
        /// Throws when the member is missing, so no check can pass on an absent value. Numbers and
        /// texts both come out as plain text without quotes, which is why result codes are compared
        /// as strings.
        /// </summary>
        public string Get(string member) => JsonNode.Parse(Answer.Text)![member]!.ToString();
    }
}
