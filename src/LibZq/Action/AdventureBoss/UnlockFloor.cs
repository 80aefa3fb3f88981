/*
 * Raises the highest floor a character may climb to in the running season, against payment. Run
 * checks the owner, the season and the progress, finds the price by the first floor to be opened,
 * and lets PayQmz or PayDust take it. Both also add the amount to the explorer and the board,
 * which are changed in place and stored together at the end of Run. A payment that fails throws
 * before MaxFloor moves.
 */
namespace Velmora.Action.AdventureBoss;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>Opens the next floors for golden dust or for money, once all open ones are cleared.</summary>
[ActionType(ActionTypeText)]
public class UnlockFloor : AdventureBossAction
{
    public const string ActionTypeText = "unlock_floor";
    /// <summary>
    /// Floors open in steps of this size, so a MaxFloor of 5 becomes 10. RequireDone compares
    /// MaxFloor with TotalFloor for equality, so the steps have to land exactly on 30; keep that in
    /// mind when changing either number.
    /// </summary>
    public const int OpeningFloor = 5;
    public const int TotalFloor = 30;
    public const int GoldenDustId = 600201;

    /// <summary>
    /// True pays from the signer's balance, false with dust from the avatar's bag.
    /// </summary>
    public bool UseQmz { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        Fields(("s", new Integer(Season)), ("a", AvatarAddress.Serialize()), ("u", UseQmz.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Season = (Integer)plainValue["s"];
        AvatarAddress = plainValue["a"].ToAddress();
        UseQmz = plainValue["u"].ToBoolean();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        Requirements.CheckOwnAvatar(ActionTypeText, context.Signer, AvatarAddress, addressesHex);
        var latest = world.GetLatestAdventureBossSeason();
        if (Season != latest.Season)
        {
            throw new InvalidAdventureBossSeasonException($"Given season {Season} is not current season {latest.Season}");
        }

        // The end block is still open for unlocking; the first block after it is refused.
        if (context.BlockIndex > latest.EndBlockIndex)
        {
            throw new InvalidAdventureBossSeasonException($"Season {Season} Finished at block {latest.EndBlockIndex}");
        }

        var explorer = RequireDone(world);
        // One price covers the whole step and hangs on its first floor: with MaxFloor 5 the row of
        // floor 6 is used, and floors 6 to 10 open.
        var cost = RequireCost(world, latest, explorer.MaxFloor + 1);
        // Called for its checks alone: it throws when the avatar cannot be used, and the result is
        // not needed, as PayDust loads the bag itself.
        world.RequireAvatarAndBag(context.Signer, AvatarAddress, addressesHex);
        var board = world.GetExploreBoard(Season);
        world = UseQmz ? PayQmz(world, context, cost, explorer, board) : PayDust(world, context.BlockIndex, cost, explorer, board);
        explorer.MaxFloor += OpeningFloor;
        return world.SetExploreBoard(Season, board).SetExplorer(Season, explorer);
    }

    private static IWorld PayQmz(
        IWorld world, IActionContext context, AdventureBossUnlockFloorCostSheet.Row cost, Explorer explorer, ExploreBoard board)
    {
        var currency = world.GetGoldCurrency();
        // QmzPrice counts whole units of the currency. The counters below add up the same plain
        // number, without a currency.
        var price = currency * cost.QmzPrice;
        // The money is the signer's, while the dust in PayDust belongs to the avatar.
        var balance = world.GetBalance(context.Signer, currency);
        if (balance < price)
        {
            throw new InsufficientBalanceException($"{balance} is less than {price}", context.Signer, balance);
        }

        explorer.UsedQmz += cost.QmzPrice;
        board.UsedQmz += cost.QmzPrice;
        return world.TransferAsset(context, context.Signer, world.GetPayeeAddress(context.BlockIndex), price);
    }

    private Explorer RequireDone(IWorld world)
    {
        if (!world.TryGetExplorer(Season, AvatarAddress, out var explorer))
        {
            throw new FailedLoadStateException($"No Explorer {AvatarAddress} found.");
        }

        // Tested before the progress, so a character that has cleared floor 30 hears that all
        // floors are open and not that a floor is missing.
        if (explorer.MaxFloor == TotalFloor)
        {
            throw new InvalidOperationException("Already opened all floors");
        }

        // Opening ahead is not possible: with MaxFloor 10 and Floor 8 the call throws until floors
        // 9 and 10 are cleared.
        return explorer.Floor == explorer.MaxFloor
            ? explorer
            : throw new InvalidOperationException($"You have to clear floor {explorer.MaxFloor}. Current floor is {explorer.Floor}");
    }

    private static AdventureBossUnlockFloorCostSheet.Row RequireCost(IWorld world, SeasonInfo season, int floor)
    {
        // The season holds a BossId, but the floors refer to the Id of the boss row, so the way to
        // the price is BossId, boss row, floor row, and then the cost row that shares the floor
        // row's Id.
        var boss = world.GetSheet<AdventureBossSheet>().GetBoss(season.BossId);
        var row = world.GetSheet<AdventureBossFloorSheet>().OrderedList!.First(row => row.AdventureBossId == boss.Id && row.Floor == floor);
        return world.GetSheet<AdventureBossUnlockFloorCostSheet>().TryGetValue(row.Id, out var cost)
            ? cost
            : throw new InvalidOperationException($"Floor {floor} not found. Maybe already opened all floors.");
    }

    private IWorld PayDust(
        IWorld world, long blockIndex, AdventureBossUnlockFloorCostSheet.Row cost, Explorer explorer, ExploreBoard board)
    {
        var inventory = world.GetInventoryV2(AvatarAddress);
        var dust = world.GetSheet<MaterialItemSheet>()[GoldenDustId];
        // RemoveFungibleItem answers false when the dust does not suffice. The counters below are
        // raised only after it has succeeded.
        if (!inventory.RemoveFungibleItem(dust.ItemId, blockIndex, cost.GoldenDustPrice))
        {
            throw new NotEnoughMaterialException($"Not enough golden dust to open new floor: needs {cost.GoldenDustPrice}");
        }

        explorer.UsedGoldenDust += cost.GoldenDustPrice;
        board.UsedGoldenDust += cost.GoldenDustPrice;
        return world.SetInventory(AvatarAddress, inventory);
    }
}
