namespace Velmora.Tests.Operators;

using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Commands;
using Velmora.Model.Arena;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Testbed;

public class TestbedTests
{
    private static readonly IWorld World = GameWorld.New()
        .WithAvatar(1)
        .Mint(GoldCurrencyState.ChainAddress, GameWorld.Gold * 100)
        .SetLegacyState(Addresses.Ranking, new RankingState0().Serialize());

    [Fact]
    public void States_and_balances_become_what_was_ordered()
    {
        var player = GameWorld.Player(1);
        var account = GameWorld.Player(7);
        var place = GameWorld.Player(8);
        var crystal = Currencies.Crystal;
        var action = new ManipulateState
        {
            StateList = [(account, place, (Text)"new")],
            BalanceList = [(player, GameWorld.Gold * 30), (player, crystal * 5), (place, crystal * 0)],
        };
        var loaded = new ManipulateState();
        loaded.LoadPlainValue(action.PlainValue);
        Assert.Equal(action.PlainValue, loaded.PlainValue);

        var world = World.Mint(place, crystal * 9).Run(loaded, player);

        Assert.Equal((Text)"new", world.GetAccount(account).GetState(place));
        Assert.Equal(
            (GameWorld.Gold * 30, GameWorld.Gold * 70, crystal * 5, crystal * 0),
            (world.GetBalance(player, GameWorld.Gold), world.GetBalance(
                GoldCurrencyState.ChainAddress, GameWorld.Gold), world.GetBalance(player, crystal), world.GetBalance(place, crystal)));
        var poorer = world.Run(new ManipulateState { BalanceList = [(player, GameWorld.Gold * 10)] }, player);
        Assert.Equal(GameWorld.Gold * 90, poorer.GetBalance(GoldCurrencyState.ChainAddress, GameWorld.Gold));
        var foreign = Currency.Legacy("FOO", 0, player);
        Assert.Throws<NotSupportedException>(() => World.Run(new ManipulateState { BalanceList = [(player, foreign * 1)] }, player));
    }

    [Fact]
    public void An_arena_fills_with_opponents_like_the_signer()
    {
        var row = World.GetSheet<ArenaSheet>().OrderedList![0];
        var championship = row.ChampionshipId;
        var round = row.Round[0].Round;
        var world = World.WithItem(1, Sword());
        var sword = world.GetInventoryV2(GameWorld.Avatar(1)).Equipments.Single(item => item.Id == 10130000).ItemId;
        var action = new CreateArenaDummy
        {
            MyAvatarAddress = GameWorld.Avatar(1), AccountCount = 3, ChampionshipId = championship, Round = round, Equipments = [sword],
        };
        var loaded = new CreateArenaDummy();
        loaded.LoadPlainValue(action.PlainValue);
        Assert.Equal(action.PlainValue, loaded.PlainValue);

        var filled = world.Run(loaded, GameWorld.Player(1));

        var dummies =
            filled.GetArenaParticipants(ArenaParticipants.DeriveAddress(championship, round), championship, round).AvatarAddresses;
        Assert.Equal(3, dummies.Distinct().Count());
        Assert.All(dummies, dummy =>
        {
            var avatar = filled.GetAvatarState(dummy)!;
            Assert.Equal(dummy.ToHex()[..4].ToLowerInvariant(), avatar.Name);
            Assert.Equal(dummy, filled.GetAgentState(avatar.AgentAddress)!.AvatarAddresses[0]);
            Assert.Equal([sword], filled.GetArenaAvatarState(ArenaAvatarState.DeriveAddress(dummy), avatar).Equipments);
            Assert.Contains(avatar.Inventory.Equipments, item => item.ItemId == sword);
        });
        Assert.Equal(dummies, world.Run(action, GameWorld.Player(1))
            .GetArenaParticipants(ArenaParticipants.DeriveAddress(championship, round), championship, round).AvatarAddresses);
        Assert.Equal("error", Assert.Throws<FailedLoadStateException>(() => world.Run(action, GameWorld.Player(2))).Message);
        action.Round = 99;
        Assert.Throws<RoundNotFoundException>(() => world.Run(action, GameWorld.Player(1)));
    }

    [Fact]
    public void A_seller_comes_with_all_that_the_shipped_data_lists()
    {
        var action = new CreateTestbed();
        var world = World.Run(action, GameWorld.Player(1));

        var data = TestbedHelper.LoadData<TestbedSell>(nameof(TestbedSell));
        var result = action.Outcome!;
        var seller = world.GetAvatarState(result.SellerAvatarAddress)!;
        Assert.Equal((data.Avatar.Name, result.SellerAgentAddress), (seller.Name, seller.AgentAddress));
        Assert.Equal(
            data.Items.Select(item => (item.ItemSubType, item.Count)), result.ItemInfos.Select(info => (info.ItemSubType, info.Count)));
        Assert.Equal(4, world.GetAllCombinationSlotState(seller.Address).Count());
        var open = new OrderDigestListState((Dictionary)world.GetLegacyState(OrderDigestListState.DeriveAddress(seller.Address))!);
        Assert.Equal(action.Orders.Select(order => order.OrderId).Order(), open.OrderDigestList.Select(digest => digest.OrderId));
        foreach (var (info, order) in result.ItemInfos.Zip(action.Orders))
        {
            var shard = new ShardedShopStateV2(
                (Dictionary)world.GetLegacyState(ShardedShopStateV2.DeriveAddress(info.ItemSubType, info.OrderId))!);
            var digest = Assert.Single(shard.OrderDigestList, digest => digest.OrderId == info.OrderId);
            Assert.Equal((info.TradableId, GameWorld.Gold * info.Price), (digest.TradableId, digest.Price));
            Assert.Equal(order, OrderFactory.Deserialize((Dictionary)world.GetLegacyState(Order.DeriveAddress(info.OrderId))!));
        }
    }

    [Fact]
    public void Who_sells_nothing_is_still_there()
    {
        var action = new CreateTestbed { Data = new(new(""), []) };
        Assert.Equal("testId", World.Run(action, GameWorld.Player(1)).GetAvatarState(action.Outcome!.SellerAvatarAddress)!.Name);
        Assert.Throws<ArgumentOutOfRangeException>(
            () => World.Run(new CreateTestbed { Data = new(new(""), [new(ItemSubType.Aura, 1, 0, 1, 1, [])]) }, GameWorld.Player(1)));
    }

    [Fact]
    public void A_character_gets_all_there_is()
    {
        var address = GameWorld.Avatar(1);
        var data = TestbedHelper.LoadData<TestbedCreateAvatar>(nameof(TestbedCreateAvatar));
        var avatar = World.GetAvatarState(address)!;

        var world = CreateAvatarManager.ExecuteDevExtensions(Context(), address, World, avatar, new RandomImpl(3));

        Assert.Equal((data.Level, World.GetSheet<CharacterLevelSheet>()[data.Level].Exp), (avatar.Level, avatar.Exp));
        Assert.All(World.GetSheet<RuneSheet>().Values, rune => Assert.Equal(
            data.RuneStoneCount, (world.GetBalance(address, Currencies.GetRune(rune.Ticker))
                - World.GetBalance(address, Currencies.GetRune(rune.Ticker))).RawValue));
        Assert.All(
            World.GetSheet<PetSheet>().Values,
            pet => Assert.Equal(1, new PetState((List)world.GetLegacyState(PetState.DeriveAddress(address, pet.Id))!).Level));
        var equipment = avatar.Inventory.Equipments.ToLookup(item => item.Id);
        Assert.Equal(
            11, equipment[World.GetSheet<EquipmentItemSheet>().Values.First(row => row.ItemSubType is ItemSubType.Aura).Id].Count());
        Assert.All(
            data.CustomEquipmentItems,
            item => Assert.Contains(equipment[item.Id], made => made.Level == item.Level && made.StatsMap.GetAdditionalStats(true).Any()));
        Assert.All(data.FullOptionEquipmentRecipeIds, id => Assert.Contains(
            equipment[World.GetSheet<EquipmentItemRecipeSheet>()[id].ResultEquipmentId],
            made => made is { OptionCountFromCombination: 4, Level: 10 }));

        var bare = data with { AddPet = false };
        var without = CreateAvatarManager.ExecuteDevExtensions(
            Context(), address, World, World.GetAvatarState(address)!, new RandomImpl(3), bare);
        Assert.Null(without.GetLegacyState(PetState.DeriveAddress(address, World.GetSheet<PetSheet>().Values.First().Id)));
    }

    private static Libzarn.Action.ActionContext Context() =>
        new(GameWorld.Player(1), null, default, 1, BlockMetadata.CurrentProtocolVersion, null, World, 0, false);

    private static ItemUsable Sword() =>
        ItemFactory.CreateItemUsable(World.GetSheet<EquipmentItemSheet>()[10130000], new Guid(1, 2, 3, new byte[8]), 0);
}
