namespace Velmora.Tests.TableData;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>Tickets and rewards of tower floors, on the shipped tables.</summary>
public class TowerPaymentTests
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());
    private static readonly Address Agent = new("0000000000000000000000000000000000000101");
    private static readonly Address Avatar = new("0000000000000000000000000000000000000102");

    [Fact]
    public void A_ticket_in_material_needs_the_whole_count()
    {
        var floor = Tables.Get<InfiniteTowerFloorSheet>().Values.First(row => row.MaterialCostId is not null);
        void Check(int held) => floor.ValidateCurrencyForTicketPurchase(
            Context(WorldWith(floor.MaterialCostId!.Value, held)), WorldWith(floor.MaterialCostId!.Value, held), Avatar, false, "A");

        Check(floor.MaterialCostCount!.Value);
        Assert.Equal(
            $"[InfiniteTowerBattle][A] Not enough material to purchase ticket: needs {floor.MaterialCostCount}, has 1",
            Assert.Throws<NotEnoughMaterialException>(() => Check(1)).Message);
    }

    [Fact]
    public void A_floor_without_prices_sells_no_ticket()
    {
        var world = WorldWith(800201, 1);
        Assert.All([true, false], useQmz => Assert.Throws<InvalidOperationException>(
            () => Tables.Get<InfiniteTowerFloorSheet>()[1].ValidateCurrencyForTicketPurchase(Context(world), world, Avatar, useQmz, "A")));
    }

    [Fact]
    public void A_victory_pays_currencies_and_items()
    {
        var floor = Tables.Get<InfiniteTowerFloorSheet>()[10];
        var avatar = Avatars.New(address: Avatar);
        var world = WorldWith(800201, 1);
        world = floor.ProcessRewards(
            Context(world), world, avatar, Avatar, Tables.Get<EquipmentItemSheet>(), Tables.Get<MaterialItemSheet>(),
            Tables.Get<ConsumableItemSheet>(), Tables.Get<CostumeItemSheet>(), new Libzarn.Action.Random(1));

        var (ticker, amount) = Assert.Single(floor.GetFungibleAssetRewards());
        Assert.Equal(Currencies.GetCurrencyByTicker(ticker) * amount, world.GetBalance(Agent, Currencies.Crystal));
        Assert.Equal(floor.GetItemRewards().Order(), avatar.Inventory.Items.Select(entry => (entry.ItemBase.Id, entry.Count)).Order());
    }

    private static IWorld WorldWith(int materialId, int count)
    {
        Inventory inventory = new();
        inventory.AddItem(ItemFactory.CreateMaterial(Tables.Get<MaterialItemSheet>()[materialId]), count);
        IWorld world = new World(MockWorldState.CreateModern());
        world = world.SetLegacyState(Addresses.GetSheetAddress<MaterialItemSheet>(), Tables.Get<MaterialItemSheet>().Serialize());
        return world.SetAccount(Addresses.Inventory, world.GetAccount(Addresses.Inventory).SetState(Avatar, inventory.Serialize()));
    }

    private static ActionContext Context(IWorld world) => new(Agent, null, Agent, 1, 9, null, world, 0, false);
}
