/*
 * Follows market offers through the client, from the service's JSON and the chain's state to the
 * lists in ReactiveShopState and the messages on screen. Web answers are registered by address
 * before anything is asked, and Id, Page and Reply build them. A purchase or cancellation is first
 * sent through ActionManager; its outcome then comes either from Evaluate, as on the chain, or
 * from Ended, as a fate without an evaluation. Tasks and messages move on only while the test
 * drives the host, so checks come after Until, Settle or Advance.
 */
namespace Velmora.Client.Tests;

using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;
using Libzarn.Action.State;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.ApiClient.Market;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class OfferTests
{
    /// <summary>45 offers in pages of 20: own ones, old ones and those that he buys are not shown.</summary>
    [Fact]
    public void The_player_looks_through_what_others_offer()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        game.Host.ExpectError("Somebody was faster.");
        game.Host.ExpectError("[MarketServiceClient] 503");
        // Sets the age limit for legacy offers: one registered at block 4000 is 36000 blocks old
        // and hidden, one at 4001 is 35999 blocks old and still shown.
        game.Chain.BlockIndex = 40000;
        ApiClients.Instance.Initialize(new() { MarketServiceHost = "http://market" });
        var web = game.Host.Recorded.Web;
        // The answer below reads this variable at each request, so changing it later changes what
        // the service says next.
        var isAway = false;
        web.Answer(
            "http://market/Market/products/items/6",
            request => isAway ? new(WebResult.StatusError, 503, "Away", []) : Reply(45, [.. Page(request.Url).Select(i => new JsonObject
            {
                ["productId"] = Id(i), ["itemId"] = 10110000, ["sellerAgentAddress"] = $"{GameWorld.Player(i == 0 ? 1 : 2)}",
                ["legacy"] = i is 1 or 2, ["registeredBlockIndex"] = i == 1 ? 4000 : 4001,
            })]));
        // Page 2 fails once and is asked for again without a reset. The count then matches only if
        // the failure neither moved the offset nor emptied the list.
        for (var page = 1; page <= 4; page++)
        {
            isAway = page == 2; // for a moment
            Ask(reset: page == 1);
            Assert.Equal(isAway, ReactiveShopState.IsSilent.Value);
            if (isAway)
            {
                isAway = false;
                Ask(reset: false);
            }

            // Offers 0 (his own) and 1 (too old) are hidden, which gives 18, 38, 43 and 43.
            Assert.Equal(Math.Min(45, page * 20) - 2, ReactiveShopState.BuyItemProducts.Value.Count);
        }

        // Page 1, the failed page 2, its repetition and page 3 make four. The fourth round sends
        // nothing, as all 45 offers have been fetched.
        Assert.Equal(4, web.Requests.Count);
        Assert.Equal(Id(2), $"{ReactiveShopState.BuyItemProducts.Value[0].ProductId}");
        ActionManager.Instance.BuyProduct(GameWorld.Avatar(1), [new ItemProductInfo { ProductId = Guid.Parse(Id(2)) }]);
        // The offer goes as soon as the purchase is sent, before any result: 43 becomes 42.
        Assert.Equal(42, ReactiveShopState.BuyItemProducts.Value.Count);
        Ask(reset: true);
        // The service still lists the bought offer, so the client has to filter it: 20 less the
        // two hidden ones and this one.
        Assert.Equal(17, ReactiveShopState.BuyItemProducts.Value.Count);
        Widget.Find<OneLineSystem>().Show();
        game.Evaluate(new InvalidOperationException("Somebody was faster."));
        game.Host.Advance(1);
        Assert.Equal(17, ReactiveShopState.BuyItemProducts.Value.Count); // there is no such thing any more
        Assert.Contains("Too late, this offer is over or has a new price.", game.Host.Texts());
        // With the shop open, a failed purchase also makes the client ask the service again; the
        // earlier failure happened before it was shown.
        Widget.Find<ShopBuy>().Show();
        game.Host.Advance(1);
        ActionManager.Instance.BuyProduct(GameWorld.Avatar(1), [new ItemProductInfo { ProductId = Guid.Parse(Id(2)) }]);
        var asked = web.Requests.Count;
        game.Evaluate(new InvalidOperationException("Somebody was faster."));
        game.Host.Advance(1);
        Assert.Equal(asked + 1, web.Requests.Count); // perhaps it has another price now

        Ask(reset: true);
        var bought = ReactiveShopState.BuyItemProducts.Value[0].ProductId;
        ActionManager.Instance.BuyProduct(GameWorld.Avatar(1), [new ItemProductInfo { ProductId = bought }]);
        // Reports the last enqueued action as done without evaluating it, so the client learns
        // that it succeeded but gets no resulting state.
        game.Ended.OnNext(((ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!, ActionFate.Done));
        game.Host.Advance(1);
        Assert.DoesNotContain(ReactiveShopState.BuyItemProducts.Value, offer => offer.ProductId == bought); // it is his, though unheard

        web.Answer($"http://market/Market/products/{GameWorld.Avatar(1)}", _ => Reply(0));
        // Even without an evaluation, a finished cancellation must make the client read the hero's
        // own stall again, which is seen from the last address asked.
        ActionManager.Instance.CancelProductRegistration(GameWorld.Avatar(1), [new ItemProductInfo()], chargeAp: false);
        game.Ended.OnNext(((ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!, ActionFate.Done));
        game.Host.Advance(1);
        Assert.EndsWith($"/products/{GameWorld.Avatar(1)}", web.Requests[^1].Url, StringComparison.Ordinal);

        void Ask(bool reset)
        {
            var asked = ReactiveShopState.RequestBuyProductsAsync(ItemSubTypeFilter.Weapon, MarketOrderType.price, 20, reset);
            game.Host.Until(() => asked.IsCompleted);
        }
    }

    /// <summary>From any of his heroes: they share a purse.</summary>
    [Fact]
    public void What_somebody_has_bought_is_paid_and_leaves_the_stall()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        ApiClients.Instance.Initialize(new() { MarketServiceHost = "http://market" });
        game.Host.Recorded.Web.Answer($"http://market/Market/products/{GameWorld.Avatar(1)}", _ => Reply(0));
        // This offer has nothing to do with the one sold. It can vanish only if the whole stall is
        // replaced by the service's empty answer.
        ReactiveShopState.SellItemProducts.Value = [new() { ProductId = Guid.NewGuid() }];
        var hero = States.Instance.CurrentAvatarState!;
        var sold = Guid.NewGuid();
        hero.MailBox.Add(new ProductSellerMail(1, sold, 1, sold, new FavProduct
        {
            Type = ProductType.FungibleAssetValue, Price = GameWorld.Gold * 460, Asset = Currencies.Crystal * 5,
        }));
        // The letter must be in the mailbox before the hero is written to the chain, or the stored
        // state would lack it.
        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, hero).WithAvatar(2).WithGold(1, 460);
        Widget.Find<OneLineSystem>().Show();
        // The seller's agent is this player, but the avatar is number 3 and not the current hero.
        // Sale and balance have to be recognised by the agent.
        game.Evaluate(
            action: new BuyProduct
            {
                AvatarAddress = GameWorld.Avatar(2),
                ProductInfos = [new ItemProductInfo { ProductId = sold, AgentAddress = game.Player, AvatarAddress = GameWorld.Avatar(3) }],
            },
            signer: GameWorld.Player(2));
        game.Host.Settle();
        Assert.Empty(ReactiveShopState.SellItemProducts.Value);
        Assert.Equal(game.Chain.World.GetBalance(game.Player, GameWorld.Gold), States.Instance.GoldBalanceState!.Gold);
        game.Host.Advance(1);
        Assert.Contains($"{AvatarState.TagOf(GameWorld.Avatar(2))} has bought from you: Crystal × 5", game.Host.Texts());
    }

    [Fact]
    public void Equal_things_from_one_basket_are_told_together()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        Guid[] bought = [Guid.NewGuid(), Guid.NewGuid(), Guid.NewGuid()];
        FavProduct crystal = new()
        {
            ProductId = bought[2], Type = ProductType.FungibleAssetValue, Price = GameWorld.Gold * 3, Asset = Currencies.Crystal * 500,
        };
        // Only the first two purchases get a letter. The details of the third have to be found in
        // the product state stored under its own address.
        foreach (var id in bought[..2])
        {
            hero.MailBox.Add(new ProductBuyerMail(1, id, 1, id, crystal));
        }

        // The mailbox was too full for a letter about the last one.
        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, hero)
            .SetLegacyState(Product.DeriveAddress(bought[2]), crystal.Serialize());
        Widget.Find<OneLineSystem>().Show();
        game.Evaluate(action: new BuyProduct
        {
            AvatarAddress = hero.Address, ProductInfos = [.. bought.Select(id => new ItemProductInfo { ProductId = id })],
        });
        game.Host.Advance(1);
        // Three equal lots are added up: 3 × 500 crystals and 3 × 3 coins.
        Assert.Contains("Crystal × 1,500 is yours, for 9 QMZ.", game.Host.Texts());
    }

    [Fact]
    public void An_order_of_the_older_market_costs_whole_coins()
    {
        // With three dollar signs only triple braces insert a value, so the JSON's own braces can
        // stand as they are.
        var answer = JsonSerializer.Deserialize<ShopResponse>(
            $$$"""
            {"shopQuery":{"shopEquipments":[{"orderId":"{{{Guid.Empty}}}","tradableId":"{{{Guid.Empty}}}","price":12.75,"level":3,
            "sellerAgentAddress":"{{{GameWorld.Player(1).ToHex()}}}"}]}}
            """,
            JsonSerializerOptions.Web);
        // The fraction is cut off, not rounded: 12.75 becomes 12, where rounding would give 13.
        var order = Assert.Single(answer!.ShopQuery!.Equipments!).ToOrderDigest(GameWorld.Gold);
        Assert.Equal((GameWorld.Gold * 12, 3, GameWorld.Player(1)), (order.Price, order.Level, order.SellerAgentAddress));
    }

    /// <summary>What the service tells of a thing is enough to make it again.</summary>
    [Fact]
    public void A_thing_on_offer_is_the_thing_itself()
    {
        using var game = new TestGame();
        SendTests.Equip(game);
        ApiClients.Instance.Initialize(new() { MarketServiceHost = "http://market" });
        var tables = TableSheets.Instance;
        var id = Guid.NewGuid();
        var row = tables.EquipmentItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Ring);
        // Keys are in Pascal case here and in camel case in the paging test, so the client has to
        // read both. The Additional flag decides whether a stat counts as base or as additional.
        game.Host.Recorded.Web.Answer("http://market/Market/products?productIds=", _ => Reply(1, new JsonObject
        {
            ["ItemId"] = row.Id,
            ["TradableId"] = $"{id}",
            ["ItemType"] = (int)ItemType.Equipment,
            ["Level"] = 3,
            ["IconId"] = row.Id,
            ["StatModels"] = new JsonArray(Stat(row.Stat.StatType, 777, false), Stat(StatType.SPD, 12, true)),
            ["SkillModels"] = new JsonArray(
                new JsonObject { ["SkillId"] = tables.SkillSheet.Values.First().Id, ["Power"] = 5, ["Chance"] = 10 }),
        }));
        // The id asked for is random and plays no part in the answer; the item's identity comes
        // from TradableId.
        var (name, offer, _) = Await(
            ApiClients.Instance.MarketServiceClient.GetProductInfo(Guid.NewGuid(), hasColor: false, useElementalIcon: false));
        Assert.Equal(row.GetLocalizedName(false, false), name);
        var ring = Assert.IsType<Ring>(offer!.ToItem());
        Assert.Equal(
            (id, 3, 777, 12),
            (ring.ItemId, ring.Level, ring.StatsMap.GetBaseStat(row.Stat.StatType), ring.StatsMap.GetAdditionalStat(StatType.SPD)));
        Assert.Equal(5, Assert.Single(ring.Skills).Power);

        // The host runs until the task is over, so GetResult does not block, and it throws a
        // failed task's own exception instead of an AggregateException.
        T Await<T>(Task<T> asked)
        {
            game.Host.Until(() => asked.IsCompleted);
            return asked.GetAwaiter().GetResult();
        }

        static JsonObject Stat(StatType type, long value, bool isAdditional) =>
            new() { ["Type"] = (int)type, ["Value"] = value, ["Additional"] = isAdditional };
    }

    /// <summary>
    /// One is added so that offer 0 does not get the empty Guid; Id(2) begins with 00000003.
    /// </summary>
    private static string Id(int number) => $"{new Guid(number + 1, 0, 0, new byte[8])}";

    /// <summary>
    /// Serves up to 20 numbers from the offset in the request and stops at 45: offset 40 gives 40
    /// to 44, offset 60 nothing.
    /// </summary>
    private static IEnumerable<int> Page(string url)
    {
        var query = HttpUtility.ParseQueryString(new Uri(url).Query);
        return Enumerable.Range(int.Parse(query["offset"]!), 20).Where(i => i < 45);
    }

    /// <summary>
    /// The total is given separately because a page holds only some of the offers. A JSON node can
    /// have only one parent, so items must be made anew for each reply, as the callers' lambdas do.
    /// </summary>
    private static WebAnswer Reply(int total, params JsonObject[] items) => WebAnswer.Success(
        new JsonObject { ["totalCount"] = total, ["itemProducts"] = new JsonArray([.. items]) }.ToJsonString());
}
