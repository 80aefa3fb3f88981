namespace Velmora.Tests.Action;

using Velmora.Action;
using Velmora.GameData;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.TableData;

public class InfiniteTowerTests
{
    private static readonly InfiniteTowerScheduleSheet.Row Schedule = Game.Tables.Get<InfiniteTowerScheduleSheet>()[2];

    private readonly Game _game = new Game(clearedStage: 3) { Height = Schedule.StartBlockIndex }.AtLevel(300);

    [Fact]
    public void Each_floor_is_won_once()
    {
        Assert.StartsWith("StageNotClearedException", _game.RefusalOf(Climb(2)));
        var crystals = _game.Balance(Currencies.Crystal);
        _game.Do(Climb(1));
        Assert.Equal((1, 1), (Info().ClearedFloor, _game.World.GetFloorClearCount(2, 1)));
        var reward = Game.Tables.Get<InfiniteTowerFloorSheet>()[1].FungibleAssetRewardAmount1!.Value;
        Assert.Equal(crystals + (Currencies.Crystal * reward), _game.Balance(Currencies.Crystal));
        Assert.StartsWith("FloorAlreadyClearedException", _game.RefusalOf(Climb(1)));

        // A season begins with a single ticket.
        Assert.StartsWith("NotEnoughInfiniteTowerTicketsException", _game.RefusalOf(Climb(2)));
        _game.Height += Schedule.ResetIntervalBlocks;
        _game.Do(Climb(2));
        _game.Height = Schedule.EndBlockIndex + 1;
        Assert.StartsWith("InfiniteTowerScheduleEndedException", _game.RefusalOf(Climb(3)));
    }

    [Fact]
    public void A_ticket_can_be_bought()
    {
        _game.Do(Climb(1));
        var table = File.ReadAllLines(GameDataFolder.Find().TableFile(nameof(InfiniteTowerFloorSheet)));
        var columns = table[0].Split(',').ToList();
        var cells = table[2].Split(',');
        (cells[columns.IndexOf("QmzCost")], cells[columns.IndexOf("MaterialCostId")], cells[columns.IndexOf("MaterialCostCount")]) =
            ("3", "600201", "2");
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress<InfiniteTowerFloorSheet>(), (Tagvex.Types.Text)$"{table[0]}\n{string.Join(',', cells)}");

        _game.Give(GameWorld.Gold * 3);
        Assert.StartsWith("NotEnoughMaterialException", _game.RefusalOf(Climb(2, buy: true)));
        var world = _game.World;
        _game.Do(Climb(2, buy: true, gold: true));
        Assert.Equal((GameWorld.Gold * 0, 2), (_game.Balance(GameWorld.Gold), Info().ClearedFloor));
        _game.World = world;
        var dust = Game.Tables.Get<MaterialItemSheet>()[600201];
        _game.Give(ItemFactory.CreateTradableMaterial(dust)).Give(ItemFactory.CreateMaterial(dust));
        var old = Climb(2, buy: true);
        old.PaysFromAllPiles = false;
        Assert.StartsWith("NotEnoughMaterialException", _game.RefusalOf(old));
        _game.Do(Climb(2, buy: true));
        Assert.Equal((GameWorld.Gold * 3, 0, 1), (_game.Balance(GameWorld.Gold), _game.Count(600201), Info().NumberOfTicketPurchases));
    }

    private InfiniteTowerInfo Info() => _game.World.GetInfiniteTowerInfo(_game.Avatar, 2);

    private InfiniteTowerBattle Climb(int floor, bool buy = false, bool gold = false) => new()
    {
        AvatarAddress = _game.Avatar,
        InfiniteTowerId = 2,
        FloorId = floor,
        BuyTicketIfNeeded = buy,
        UseQmzForTicket = gold,
    };
}
