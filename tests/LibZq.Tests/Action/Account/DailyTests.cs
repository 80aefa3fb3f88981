/*
 * Covers what a character can collect over time: daily rewards, action point refills, gifts and
 * patrol rewards. The tests branch from one shared world, Born, and pass block numbers to Run and
 * RefusalOf to place an action before, on or after a boundary. Where a rule depends on table data,
 * the test writes its own small sheet into the world first. Refusals are compared by the start or
 * end of the text that RefusalOf returns.
 */
namespace Velmora.Tests.Action.Account;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Module;
using Velmora.TableData;

public class DailyTests
{
    private static readonly Address Signer = GameWorld.Player(1);
    private static readonly Address Avatar = GameWorld.Avatar(1);
    /// <summary>
    /// Shared by the tests: operations on a world return a new one, so a test can change its branch
    /// without touching the others.
    /// </summary>
    private static readonly IWorld Born = GameWorld.New().WithAvatar(1);

    [Fact]
    public void The_daily_reward_comes_every_2550_blocks()
    {
        // The balance is read beforehand so that the check measures only the gain, whatever the
        // character starts with.
        var runes = Born.GetBalance(Avatar, Currencies.DailyRewardRune);
        var reward = new DailyReward { AvatarAddress = Avatar };

        // Points are lowered to 3 so that the refill to 120 can be seen. The claim at 2550 puts
        // the next one at 2550 + 2550 = 5100, so 5099 is one block early.
        var world = Born.SetActionPoint(Avatar, 3).Run(reward, Signer, 2550);

        Assert.Equal(120, world.GetActionPoint(Avatar));
        Assert.Equal(runes + (1 * Currencies.DailyRewardRune), world.GetBalance(Avatar, Currencies.DailyRewardRune));
        Assert.EndsWith(
            "Expected: Equals or greater than (5100). Actual: (5099)", world.RefusalOf(reward, Signer, 5099), StringComparison.Ordinal);
        Assert.Equal("accepted", world.RefusalOf(reward, Signer, 5100));
    }

    [Fact]
    public void A_stone_refills_action_points()
    {
        // The stone is found by its subtype, so the test does not depend on a particular id. The
        // character must start with at least one for the charge to succeed.
        var stone = Born.GetSheet<MaterialItemSheet>().Values.First(row => row.ItemSubType is ItemSubType.ApStone);
        var before = Born.CountOf(Avatar, stone.Id);

        var world = Born.SetActionPoint(Avatar, 3).Run(new ChargeActionPoint { AvatarAddress = Avatar }, Signer);

        Assert.Equal(120, world.GetActionPoint(Avatar));
        Assert.Equal(before - 1, world.CountOf(Avatar, stone.Id));
    }

    [Fact]
    public void A_gift_is_taken_once_while_it_is_open()
    {
        // Gift 1 is open from block 10 to block 20, both included, and holds three of 10110000 and
        // five of 400000.
        var world = Born.SetLegacyState(
            Addresses.GetSheetAddress<ClaimableGiftsSheet>(),
            (Text)"Id,Started,Ended,i1,q1,t1,i2,q2,t2\n1,10,20,10110000,3,True,400000,5,True");
        var gift = new ClaimGifts(Avatar, 1);

        var after = world.Run(gift, Signer, 20);

        var bag = after.GetInventoryV2(Avatar);
        // Equipment is not stacked, so three pieces show up as three different ItemIds; the
        // material below is a single entry with a count.
        Assert.Equal(
            3, bag.Equipments.Where(equipment => equipment.Id == 10110000).Select(equipment => equipment.ItemId).Distinct().Count());
        Assert.Equal(5, bag.Items.Single(entry => entry.ItemBase is TradableMaterial { Id: 400000 }).Count);
        // Block 9 is too early, 10 is the first open block and 21 is too late. The last run uses
        // the world after the claim at block 20, which is still open, so only the earlier claim
        // can refuse it.
        Assert.Equal(
            [
                nameof(ClaimableGiftsNotAvailableException), "accepted", nameof(ClaimableGiftsNotAvailableException),
                nameof(AlreadyClaimedGiftsException),
            ], new[] { (world, 9), (world, 10), (world, 21), (after, 20) }
                .Select(run => run.Item1.RefusalOf(gift, Signer, run.Item2).Split(':')[0]));
    }

    [Fact]
    public void A_patrol_pays_by_level_and_tells_by_mail()
    {
        // Row 1 applies from level 5 and row 2 from level 9, both with no upper limit. The gain of
        // 7 crystals, not 1 or 8, shows that only row 1 paid.
        var world = Born.SetLegacyState(
            Addresses.GetSheetAddress<PatrolRewardSheet>(),
            (Text)"Id,Started,Ended,Interval,Min,Max,c1,i1,t1,c2,i2,t2,c3,i3,t3\n1,0,999,50,5,,7,,CRYSTAL,2,,RUNE_ADVENTURER,4,400000,\n2,0,999,50,9,,1,,CRYSTAL");
        var claim = new ClaimPatrolReward(Avatar);

        var after = world.Run(claim, Signer, 100);

        // Crystals go to the signer, while the material goes into the avatar's inventory.
        Assert.Equal(world.GetBalance(Signer, Currencies.Crystal) + (7 * Currencies.Crystal), after.GetBalance(Signer, Currencies.Crystal));
        Assert.Equal(world.CountOf(Avatar, 400000) + 4, after.CountOf(Avatar, 400000));
        var mail = Assert.IsType<PatrolRewardMail>(after.GetAvatarState(Avatar)!.MailBox.First());
        Assert.Equal([7 * Currencies.Crystal, 2 * Currencies.DailyRewardRune], mail.FungibleAssetValues);
        Assert.Equal([(400000, 4)], mail.Items);
        // The interval is 50, so after a claim at block 100 the next is refused at 149 and
        // accepted at 150. Block 1000 lies past the policy's end at 999.
        Assert.Equal((100L, true), (after.GetPatrolRewardClaimedBlockIndex(Avatar), after.RefusalOf(claim, Signer, 149) != "accepted"));
        Assert.Equal("accepted", after.RefusalOf(claim, Signer, 150));
        Assert.EndsWith("can't find activated policy", world.RefusalOf(claim, Signer, 1000), StringComparison.Ordinal);
    }

    [Fact]
    public void The_older_reward_mails_materials_whether_or_not_the_day_is_over()
    {
        // Both runs hand out 10 of material 400000, hence the gain of 20. At block 1 the day is
        // not over and the received index stays 0; at 2448000 it moves to that block. The action
        // is refused from 2448001.
        var reward = new DailyReward2 { AvatarAddress = Avatar };

        var early = Born.Run(reward, Signer, 1);
        var late = early.Run(reward, Signer, 2448000);

        Assert.Equal(Born.CountOf(Avatar, 400000) + 20, late.CountOf(Avatar, 400000));
        Assert.Equal(
            (0L, 2448000L),
            (early.GetAvatarState(Avatar)!.DailyRewardReceivedIndex, late.GetAvatarState(Avatar)!.DailyRewardReceivedIndex));
        // Single also proves that the character had no mail before and that one run sends exactly
        // one.
        var mail = Assert.IsType<DailyRewardMail>(early.GetAvatarState(Avatar)!.MailBox.Single());
        Assert.Equal(
            (400000, 10), ((DailyReward2.DailyRewardResult)mail.Attachment!).Materials.Select(pair => (pair.Key.Id, pair.Value)).Single());
        Assert.StartsWith(nameof(ActionObsoletedException), Born.RefusalOf(reward, Signer, 2448001), StringComparison.Ordinal);
    }

    [Fact]
    public void Nobody_acts_for_a_foreign_character()
    {
        (IAction Action, string Refusal)[] cases =
        [
            (new DailyReward { AvatarAddress = Avatar }, nameof(InvalidAddressException)),
            (new DailyReward2 { AvatarAddress = Avatar }, nameof(FailedLoadStateException)),
            (new ChargeActionPoint { AvatarAddress = Avatar }, nameof(FailedLoadStateException)),
            (new ClaimGifts(Avatar, 1), nameof(InvalidActionFieldException)),
            (new ClaimPatrolReward(Avatar), nameof(InvalidAddressException)),
        ];
        // Player 2 has a character of its own, so the refusals come from naming player 1's avatar
        // and not from a signer without any state. The exception differs by action, so the
        // expected names are listed beside the actions.
        var world = Born.WithAvatar(2);

        Assert.Equal(cases.Select(c => c.Refusal), cases.Select(c => world.RefusalOf(c.Action, GameWorld.Player(2), 10000).Split(':')[0]));
    }

    [Fact]
    public void Full_points_and_missing_stones_refuse_a_charge()
    {
        var charge = new ChargeActionPoint { AvatarAddress = Avatar };

        // Born's character already has full points, so the charge is refused although it owns a
        // stone. The second case sets points to 0 and empties the inventory, which leaves the
        // missing stone as the reason.
        Assert.StartsWith(nameof(ActionPointExceededException), Born.RefusalOf(charge, Signer), StringComparison.Ordinal);
        Assert.StartsWith(
            nameof(NotEnoughMaterialException),
            Born.SetActionPoint(Avatar, 0).SetInventory(Avatar, new Inventory()).RefusalOf(charge, Signer),
            StringComparison.Ordinal);
    }

    /// <summary>An old record is written whole, so the parts that an action does not need must come with it.</summary>
    [Fact]
    public void An_old_character_keeps_its_worlds_and_quests()
    {
        // The stored record is edited directly: only the element at index 1 is changed, to 1, and
        // the others are copied as they are.
        var record = (List)Born.GetAccountState(Addresses.Avatar).GetState(Avatar)!;
        var old = Born.MutateAccount(
            Addresses.Avatar, account => account.SetState(Avatar, new List(record.Select((value, i) => i == 1 ? new Integer(1) : value))));

        var world = old.Run(new ClaimPatrolReward(Avatar), Signer, 100);

        // Worlds and quests live in accounts of their own. The claim loads and saves the avatar,
        // so both must equal their state in Born afterwards.
        Assert.Equal(
            Born.GetAccountState(Addresses.WorldInformation).GetState(Avatar),
            world.GetAccountState(Addresses.WorldInformation).GetState(Avatar));
        Assert.Equal(
            Born.GetAccountState(Addresses.QuestList).GetState(Avatar), world.GetAccountState(Addresses.QuestList).GetState(Avatar));
    }
}
