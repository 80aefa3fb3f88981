/*
 * Follows items and crystal from a player's bag and wallet into garages, between garages and out
 * again. Load, Deliver and the unload actions move them, while Stored and Money read a garage and
 * CountOf reads a bag. The constructor adds a second player to the same world, so both sides of a
 * transfer can be compared. The long test depends on its order, since each step spends what the
 * earlier ones stored.
 */
namespace Velmora.Tests.Action;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action.Garages;
using Velmora.Model.Garages;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Module;
using Velmora.TableData;

public class GarageTests
{
    private const int Other = 102;
    private const int Hourglass = 400000;

    private static readonly MaterialItemSheet.Row Row = Game.Tables.Get<MaterialItemSheet>()[Hourglass];
    private static readonly Address Stranger = GameWorld.Player(Other);

    private readonly Game _game = new Game().Give(Currencies.Garage * 100).Give(Currencies.Crystal * 100);

    public GarageTests() => _game.World = _game.World.WithAvatar(Other);

    /// <summary>Things move through both players' garages; none is lost or made on the way, not even by a delivery to oneself.</summary>
    [Fact]
    public void Nothing_is_lost_or_made()
    {
        _game.Give(ItemFactory.CreateTradableMaterial(Row), 10);
        // Taken after the gift, so it covers the starting hourglasses as well as the 10 tradable
        // ones.
        var held = _game.Count(Hourglass);
        var others = CountOf(Other);
        _game.Do(Load(Currencies.Crystal * 50, 10));
        Assert.Equal((held - 10, 10), (_game.Count(Hourglass), Stored(_game.Player)));
        var prices = Game.Tables.Get<LoadIntoMyGaragesCostSheet>();
        // Loading is paid in the garage currency, priced separately for the crystal and for the
        // items, and the sum goes to the garage wallet.
        var fee = prices.GetGarageCost(Currencies.Crystal * 50) + prices.GetGarageCost(Row.ItemId, 10);
        Assert.Equal(
            (Currencies.Garage * 100 - fee, fee),
            (_game.Balance(Currencies.Garage), _game.Balance(Currencies.Garage, Addresses.GarageWallet)));

        // Delivering to oneself must leave 10 items and 50 crystal; subtracting and adding on
        // separate copies of the same garage would change the amounts.
        _game.Do(Deliver(_game.Player, 10));
        Assert.Equal((10, Currencies.Crystal * 50), (Stored(_game.Player), Money(_game.Player)));
        // The garage still holds the 50 crystal, so the refusal comes from asking for 11 items
        // where 10 are stored.
        Assert.StartsWith("ArgumentOutOfRangeException", _game.RefusalOf(Deliver(_game.Player, 11)));
        _game.Do(Deliver(Stranger, 4));
        Assert.Equal((6, 4), (Stored(_game.Player), Stored(Stranger)));
        Assert.Equal((Currencies.Crystal * 0, Currencies.Crystal * 50), (Money(_game.Player), Money(Stranger)));

        var crystals = _game.Balance(Currencies.Crystal, Stranger);
        // Run directly on the world, because Do signs with the first player and this garage
        // belongs to the other one.
        _game.World = _game.World.Run(
            new UnloadFromMyGarages(GameWorld.Avatar(Other), [(Stranger, Currencies.Crystal * 20)], null, null), Stranger, _game.Height);
        Assert.Equal((Currencies.Crystal * 30, crystals + (Currencies.Crystal * 20)), (Money(Stranger), _game.Balance(Currencies.Crystal, Stranger)));

        var out1 = new UnloadFromMyGarages(GameWorld.Avatar(Other), null, [(Row.ItemId, 1)], "hello");
        _game.Do(out1).Do(new BulkUnloadFromGarages(
            [(GameWorld.Avatar(Other), null, [(Row.ItemId, 2)], null), (_game.Avatar, null, [(Row.ItemId, 3)], "back")]));
        // Of the 10 loaded items 4 went to the other garage. The remaining 6 leave as 1 and 2 to
        // the other avatar and 3 back home, so the player ends 7 short, the other bag gains 3 and
        // the garage is empty.
        Assert.Equal((held - 7, others + 3, 0), (_game.Count(Hourglass), CountOf(Other), Stored(_game.Player)));
        // The three mails stand in the order of the unloads: the crystal without a memo, the
        // single unload with one, and the bulk line without.
        Assert.Equal(
            [null, "hello", null],
            _game.World.GetAvatarState(GameWorld.Avatar(Other))!.MailBox
                .OfType<UnloadFromMyGaragesRecipientMail>()
                .Select(mail => mail.Memo));
    }

    [Fact]
    public void Only_what_is_the_signers_can_be_taken()
    {
        (string Refusal, LoadIntoMyGarages Load)[] cases =
        [
            ("InvalidActionFieldException: Exception of type", new([(Stranger, Currencies.Crystal * 1)], null, null, null)),
            ("InvalidActionFieldException: Exception of type", new(null, GameWorld.Avatar(Other), [(Row.ItemId, 1)], null)),
            ("InvalidActionFieldException: [[", new(null, null, [(Row.ItemId, 1)], null)),
            ("InvalidActionFieldException: [[", new(
                [(_game.Player, Currencies.Crystal * 1), (_game.Player, Currencies.Crystal * -1)], null, null, null)),
            ("InvalidActionFieldException: [[", new([(_game.Player, Currencies.Crystal * -1)], null, null, null)),
            ("InvalidActionFieldException: [[", new(null, _game.Avatar, [(Row.ItemId, -1)], null)),
            ("NotEnoughItemException", new(null, _game.Avatar, [(Row.ItemId, 1000)], null)),
        ];
        _game.Give(Hourglass, 1);
        // The pair of 1 and -1 crystal adds up to zero, so a check of the total alone would let it
        // pass; the negative amount has to be caught by itself.
        Assert.All(cases, c => Assert.StartsWith(c.Refusal, _game.RefusalOf(c.Load)));
        // Nothing has been loaded yet, so there is no garage state to take from.
        Assert.StartsWith("StateNullException", _game.RefusalOf(new UnloadFromMyGarages(_game.Avatar, null, [(Row.ItemId, 1)], null)));

        // One bad line stops all lines of a bulk.
        _game.Do(Load(Currencies.Crystal * 50, 1));
        Assert.StartsWith("InvalidActionFieldException", _game.RefusalOf(new BulkUnloadFromGarages(
            [(_game.Avatar, null, [(Row.ItemId, 1)], null), (_game.Avatar, null, [(Row.ItemId, -1)], null)])));
    }

    private LoadIntoMyGarages Load(FungibleAssetValue money, int count) =>
        new([(_game.Player, money)], _game.Avatar, [(Row.ItemId, count)], null);

    /// <summary>
    /// Each delivery also carries 50 crystal, so the sender's garage must hold that much as well as
    /// the items.
    /// </summary>
    private DeliverToOthersGarages Deliver(Address recipient, int count) =>
        new(recipient, [Currencies.Crystal * 50], [(Row.ItemId, count)], null);

    private int CountOf(int player) => _game.World.CountOf(GameWorld.Avatar(player), Hourglass);

    /// <summary>
    /// Crystal in a garage lies under an address derived from the agent, apart from the agent's own
    /// balance.
    /// </summary>
    private FungibleAssetValue Money(Address agent) => _game.Balance(Currencies.Crystal, Addresses.GetGarageBalanceAddress(agent));

    /// <summary>
    /// Needs a garage that has already received this item, since the state is read without a
    /// fallback.
    /// </summary>
    private int Stored(Address agent) =>
        new FungibleItemGarage(_game.World.GetLegacyState(Addresses.GetGarageAddress(agent, Row.ItemId))!).Count;
}
