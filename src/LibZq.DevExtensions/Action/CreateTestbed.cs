namespace Velmora.Action;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Testbed;

/// <summary>A seller that comes out of nothing, with things on sale in the older shop.</summary>
[ActionType("create_testbed")]
public class CreateTestbed : GameAction
{
    public Address WeeklyArenaAddress;

    /// <summary>What is sold; the resource of that name, unless somebody else says.</summary>
    public TestbedSell? Data { get; init; }

    /// <summary>For whoever ran the action: whom it made, and what that one sells.</summary>
    public Result? Outcome { get; private set; }

    public List<Order> Orders { get; } = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("w", WeeklyArenaAddress.Serialize()));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var random = context.GetRandom();
        var blockIndex = context.BlockIndex;
        var agentAddress = random.DrawPrivateKey().Address;
        var data = Data ?? TestbedHelper.LoadData<TestbedSell>(nameof(TestbedSell));
        var offers = data.Items
            .Select(item => (Item: item, Info: new TestbedHelper.AddedItemInfo(random.GenerateRandomGuid(), random.GenerateRandomGuid())))
            .ToList();

        var ranking = world.GetRankingState();
        var (agent, avatar) = world.CreateAvatarState(agentAddress, blockIndex, ranking, _ => data.Avatar.Name);
        offers.ForEach(offer => avatar.AddItem(world, offer.Item, offer.Info, random));
        avatar.UpdateQuestRewards(world.GetSheet<MaterialItemSheet>());
        var gold = world.GetGoldCurrency();
        var costumes = world.GetSheet<CostumeStatSheet>();
        var openAddress = OrderDigestListState.DeriveAddress(avatar.Address);
        var openOrders = new OrderDigestListState(openAddress);
        Orders.Clear();
        foreach (var (item, info) in offers)
        {
            var order = OrderFactory.Create(
                agentAddress, avatar.Address, info.OrderId, gold * item.Price, info.TradableId, blockIndex, item.ItemSubType, item.Count);
            world = world.PlaceOrder(order, item.Count, avatar, openOrders, costumes, blockIndex);
            Orders.Add(order);
        }

        Outcome = new(
            agentAddress, avatar.Address,
            [.. offers.Select(
                offer => new ItemInfos(
                    offer.Info.OrderId, offer.Info.TradableId, offer.Item.ItemSubType, offer.Item.Price, offer.Item.Count))]);
        return world
            .SetAgentState(agentAddress, agent)
            .SetAvatarState(avatar.Address, avatar)
            .SetCombinationSlotState(avatar.Address, AllCombinationSlotState.Create(avatar.Address))
            .SetLegacyState(Addresses.Ranking, ranking.Serialize())
            .SetLegacyState(openAddress, openOrders.Serialize());
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        WeeklyArenaAddress = plainValue["w"].ToAddress();

    public sealed record Result(Address SellerAgentAddress, Address SellerAvatarAddress, List<ItemInfos> ItemInfos);

    public sealed record ItemInfos(Guid OrderId, Guid TradableId, ItemSubType ItemSubType, BigInteger Price, int Count);
}
