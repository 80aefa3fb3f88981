/*
 * Checks what CreateAvatar writes into a fresh world and which inputs it refuses. Each test builds
 * a GameWorld, runs the action for player 1 and reads the result back through the world's getters.
 * Expected items and currencies come from the sheets in that same world, so changes to the table
 * data don't break the first test.
 */
namespace Velmora.Tests.Action.Account;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Module;
using Velmora.TableData;

public class CreateAvatarTests
{
    [Fact]
    public void A_character_begins_with_what_the_tables_give()
    {
        var signer = GameWorld.Player(1);
        var address = Addresses.GetAvatarAddress(signer, 2);

        // Ear is left unset and Lens is below zero; both are read back as 0, while a Tail of
        // int.MaxValue is kept. The last argument, 77, returns as the avatar's BlockIndex.
        var world = GameWorld.New()
            .Run(new CreateAvatar { Index = 2, Name = "Zela", Hair = 3, Lens = -1, Tail = int.MaxValue }, signer, 77);

        Assert.Equal([(2, address)], world.GetAgentState(signer)!.AvatarAddresses.Select(slot => (slot.Key, slot.Value)));
        var avatar = world.GetAvatarState(address)!;
        Assert.Equal(("Zela", signer, 1, 77L), (avatar.Name, avatar.AgentAddress, avatar.Level, avatar.BlockIndex));
        Assert.Equal((3, 0, 0, int.MaxValue), (avatar.Hair, avatar.Lens, avatar.Ear, avatar.Tail));
        Assert.Equal(120, world.GetActionPoint(address));
        Assert.Equal(0, world.GetDailyRewardReceivedBlockIndex(address));
        Assert.Equal([0, 1, 2, 3], world.GetAllCombinationSlotState(address).Select(slot => slot.Index));
        foreach (var row in world.GetSheet<CreateAvatarItemSheet>().Values)
        {
            Assert.True(avatar.Inventory.HasItem(row.ItemId, row.Count), $"{row.ItemId}");
        }

        foreach (var row in world.GetSheet<CreateAvatarFavSheet>().Values)
        {
            // The row's target decides whether the agent or the avatar holds the currency. Exact
            // equality works because neither held a balance before.
            var owner = row.Target is CreateAvatarFavSheet.Target.Agent ? signer : address;
            Assert.Equal(row.Currency * row.Quantity, world.GetBalance(owner, row.Currency));
        }
    }

    [Fact]
    public void Things_come_one_by_one_and_materials_as_a_stack()
    {
        // The sheet is replaced before WithAvatar, so creation reads these two rows: 10110000
        // gives two items with separate ItemIds, and 303101 gives one entry counting 5.
        var world = GameWorld.New().SetLegacyState(
            Addresses.GetSheetAddress<CreateAvatarItemSheet>(), (Text)"ItemId,Count\n10110000,2\n303101,5");
        var bag = world.WithAvatar(1).GetInventoryV2(GameWorld.Avatar(1));

        Assert.Equal(2, bag.Equipments.Select(equipment => equipment.ItemId).Distinct().Count());
        Assert.Equal(5, bag.Items.Single(entry => entry.ItemBase.Id == 303101).Count);
    }

    [Fact]
    public void Names_and_slots_are_checked()
    {
        var signer = GameWorld.Player(1);
        // Slot 0 is already taken here, which is why index 0 is refused while 1 is free. Names of
        // 2 and 20 characters pass; 1 and 21 do not.
        var world = GameWorld.New().WithAvatar(1);
        (int Index, string Name, string Refusal)[] cases =
        [
            (1, "ab", "accepted"),
            (1, "Abcdefghij0123456789", "accepted"),
            (1, "ab\n", "accepted"),
            (1, "a", nameof(InvalidNamePatternException)),
            (1, "Abcdefghij01234567890", nameof(InvalidNamePatternException)),
            (1, "a b", nameof(InvalidNamePatternException)),
            (1, "añb", nameof(InvalidNamePatternException)),
            (0, "ab", nameof(InvalidAddressException)),
            (-1, "ab", nameof(AvatarIndexOutOfRangeException)),
            (3, "ab", nameof(AvatarIndexOutOfRangeException)),
        ];

        // RefusalOf gives "accepted" or a text that starts with the exception's name and a colon,
        // so the split leaves the bare name. Index 1 can be accepted repeatedly because each case
        // starts from the same unchanged world.
        Assert.Equal(
            cases.Select(c => c.Refusal),
            cases.Select(c => world.RefusalOf(new CreateAvatar { Index = c.Index, Name = c.Name }, signer).Split(':')[0]));
    }
}
