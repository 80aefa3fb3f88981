/*
 * Tests buying worlds with crystals, for a character whose stage progress already reaches beyond
 * the first world. Refused purchases are tried with RefusalOf, which keeps no result, so one
 * prepared world serves a whole list of cases; Do then makes the purchase that later checks build
 * on. The second test replaces the world information to show that progress is required as well as
 * payment.
 */
namespace Velmora.Tests.Action;

using Velmora.Action;
using Velmora.Model;
using Velmora.Module;
using Velmora.TableData;

public class UnlockWorldTests
{
    private readonly Game _game = new(clearedStage: 100);

    /// <summary>A world that the character has reached stays closed until it is paid for.</summary>
    [Fact]
    public void Worlds_are_bought_one_behind_the_other()
    {
        var crystals = _game.Balance(Currencies.Crystal);
        // Brings the balance to exactly 2299, one crystal short of the price of worlds 2 and 3
        // together.
        _game.Give(Currencies.Crystal * 2299 - crystals);
        (string Refusal, int[] Worlds)[] cases =
        [
            ("InvalidWorldException", []),
            ("InvalidWorldException", [1]),
            ("InvalidWorldException", [2, GameConfig.VeduruveredWorldId]),
            ("FailedToUnlockWorldException: unlock $2 first.", [3]),
            ("AlreadyWorldUnlockedException: World 2 Already unlocked.", [2, 2]),
            ("NotEnoughFungibleAssetValueException: UnlockWorld required 2300 CRYSTAL, but balance is 2299 CRYSTAL", [3, 2]),
            ("FailedToUnlockWorldException: unlock $4 first.", [5]),
        ];
        // The ids of one purchase may come in any order: [3, 2] gets as far as the price, while
        // [3] alone is refused for the missing world 2. A repeated id counts as already unlocked.
        Assert.All(cases, c => Assert.StartsWith(c.Refusal, _game.RefusalOf(Unlock(c.Worlds))));

        var fight = new HackAndSlash { AvatarAddress = _game.Avatar, WorldId = 2, StageId = 51, TotalPlayCount = 1 };
        Assert.StartsWith("InvalidWorldException", _game.RefusalOf(fight));
        _game.Give(Currencies.Crystal * 1).Do(Unlock([3, 2]));
        Assert.Equal("accepted", _game.RefusalOf(fight));
        // The price is moved, not destroyed: the 2300 crystals end at the address for world
        // unlocks.
        Assert.Equal(
            (Currencies.Crystal * 0, Currencies.Crystal * 2300),
            (_game.Balance(Currencies.Crystal), _game.Balance(Currencies.Crystal, Addresses.UnlockWorld)));
    }

    [Fact]
    public void Who_has_not_come_so_far_cannot_buy()
    {
        _game.Give(Currencies.Crystal * 10000);
        // Stage 49 is one short of the end of the first world, and the crystals given above rule
        // out a refusal over the price.
        _game.World = _game.World.SetWorldInformation(_game.Avatar, new WorldInformation(0, Game.Tables.Get<WorldSheet>(), 49));
        Assert.Equal("FailedToUnlockWorldException: 2 is locked.", _game.RefusalOf(Unlock([2])));

        // A hero who has come so far: the world is still closed to everybody.
        _game.World = _game.World
            .SetWorldInformation(_game.Avatar, new WorldInformation(0, Game.Tables.Get<WorldSheet>(), 550))
            .SetLegacyState(_game.Avatar.Derive("world_ids"), Tree.Of("[\"11\"]"));
        Assert.StartsWith("StageNotOpenedException", _game.RefusalOf(Unlock([12])));
    }

    private UnlockWorld Unlock(int[] worlds) => new() { AvatarAddress = _game.Avatar, WorldIds = [.. worlds] };
}
