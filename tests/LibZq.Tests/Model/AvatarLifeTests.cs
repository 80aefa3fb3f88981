/*
 * Checks how a character is split over four accounts and put together again. Live plays a fixed
 * sequence of events on a mock world, with a save and a load in the middle, and Bytes encodes what
 * each account then holds. One test pins these bytes across cultures, another reads and writes
 * only some of the parts, and the last covers states that hold no character. Sheets, ids and block
 * numbers are constants, since the pinned digest depends on each of them.
 */
namespace Velmora.Tests.Model;

using System.Globalization;
using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>A character through its first days, in the four accounts that keep it.</summary>
public class AvatarLifeTests
{
    private static readonly Address Agent = new("0000000000000000000000000000000000000001");
    private static readonly Address Avatar = new("0000000000000000000000000000000000000002");
    /// <summary>
    /// The order matters: Bytes follows it, and the tests compare by position, with the character
    /// itself first.
    /// </summary>
    private static readonly Address[] Accounts = [Addresses.Avatar, Addresses.Inventory, Addresses.WorldInformation, Addresses.QuestList];

    private static readonly WorldSheet Worlds = Rows.Sheet<WorldSheet>("1,First,1,2", "2,Second,3,4");

    /// <summary>The digest is the same in every process, whatever its language and its hash codes.</summary>
    [Theory]
    [InlineData("tr-TR")]
    [InlineData("de-DE")]
    [InlineData("")]
    public void The_same_life_leaves_the_same_bytes(string culture)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        var world = Live();
        var bytes = Bytes(world);

        // Loading and saving without a change must reproduce each byte.
        var again = world.SetAvatarState(Avatar, world.GetAvatarState(Avatar)!);
        Assert.Equal(bytes, Bytes(again));
        var avatar = again.GetAvatarState(Avatar)!;
        // Merely looking at mails, stages and stats must not alter what is written, even where a
        // part is only unpacked on first use.
        _ = (avatar.MailBox.Count, avatar.WorldInformation.IsStageCleared(1), avatar.Inventory.Equipments.Sum(
            equipment => equipment.StatsMap.GetStat(StatType.ATK)));
        Assert.Equal(bytes, Bytes(again.SetAvatarState(Avatar, avatar)));
        // Only the first 8 bytes of the digest over all four parts are compared. A different value
        // means that the stored form has changed, which matters for states already written.
        Assert.StartsWith("D3E8266916A56CF0", Convert.ToHexString(SHA256.HashData([.. bytes.SelectMany(part => part)])));
    }

    [Fact]
    public void Only_the_parts_asked_for_are_read_and_written()
    {
        var world = Live();
        var avatar = world.GetAvatarState(Avatar, getInventory: false, getWorldInformation: false, getQuestList: false)!;
        // Parts that were not asked for are null, not empty, so a caller can tell them apart from
        // an empty inventory.
        Assert.Equal((null, null, null), (avatar.Inventory, avatar.WorldInformation, avatar.QuestList));
        Assert.ThrowsAny<Exception>(() => world.SetAvatarState(Avatar, avatar)); // the parts that were not read would be lost
        avatar.Level = 99;
        var changed = world.SetAvatarState(Avatar, avatar, setInventory: false, setWorldInformation: false, setQuestList: false);
        // The new level lives in the first account alone; the three parts left out of the write
        // keep their old bytes.
        Assert.Equal([false, true, true, true], Bytes(world).Zip(Bytes(changed), (a, b) => a.AsSpan().SequenceEqual(b)));

        // With the inventory removed, the character itself can still be found, and the load must
        // then fail instead of giving one without items.
        var broken = changed.SetAccount(Addresses.Inventory, changed.GetAccount(Addresses.Inventory).RemoveState(Avatar));
        Assert.Equal(
            $"Aborted as the inventory state of the avatar ({Avatar}) was failed to load.",
            Assert.Throws<FailedLoadStateException>(() => broken.GetAvatarState(Avatar)).Message);
        // The Try form turns the failed load into false. It also gives false when the given agent
        // does not own the character, as in the next line, where the character's own address is
        // passed as the agent.
        Assert.False(broken.TryGetAvatarState(Agent, Avatar, out _));
        Assert.False(changed.TryGetAvatarState(Avatar, Avatar, out _));
        Assert.True(changed.TryGetAvatarState(Agent, Avatar, out _));
    }

    [Fact]
    public void What_is_no_character_reads_as_none()
    {
        IWorld world = new World(MockWorldState.CreateModern());
        Assert.Null(world.GetAvatarState(Avatar));
        // An empty dictionary, an empty list and a list that is too short each count as no
        // character, without an exception.
        foreach (var form in new[] { "{}", "[]", $"[{Forms.One} 2 3]" })
        {
            Assert.Null(world.SetAccount(Addresses.Avatar, world.GetAccount(Addresses.Avatar).SetState(Avatar, Tree.Of(form)))
                .GetAvatarState(Avatar));
        }

        // The enemy variant treats the same absence as an error, where GetAvatarState returns
        // null.
        Assert.Throws<FailedLoadStateException>(() => world.GetEnemyAvatarState(Avatar));
        Assert.Null(world.GetAgentState(Agent));
        Assert.Null(
            world.SetAccount(Addresses.Agent, world.GetAccount(Addresses.Agent).SetState(Agent, Dictionary.Empty)).GetAgentState(Agent));
    }

    /// <summary>
    /// Builds the world that the tests share in content but not as an object: each call plays the
    /// whole sequence again. The order of the steps is part of the pinned result.
    /// </summary>
    private static IWorld Live()
    {
        // One quest of each kind is present, so that the events below have something to advance.
        var quests = new QuestSheet();
        quests.Set(Rows.Sheet<WorldQuestSheet>("101,1,1"), false);
        quests.Set(Rows.Sheet<CollectQuestSheet>("102,2,1,30200"), false);
        quests.Set(Rows.Sheet<CombinationQuestSheet>("103,1,2,Equipment,Weapon"), false);
        quests.Set(Rows.Sheet<ItemEnhancementQuestSheet>("104,1,2,1,1"), false);
        quests.Set(Rows.Sheet<GeneralQuestSheet>("105,1,1,Create"));
        var avatar = AvatarState.Create(
            Avatar,
            Agent,
            5,
            new AvatarSheets(
                Worlds,
                quests,
                Rows.Sheet<QuestRewardSheet>("1,1", "2,1", "2,2"),
                Rows.Sheet<QuestItemRewardSheet>("1,30200,2", "2,30100,1"),
                new EquipmentItemRecipeSheet(),
                new EquipmentItemSubRecipeSheet()),
            Agent,
            "Ann");
        IWorld world = new World(MockWorldState.CreateModern());
        world = world.SetAvatarState(Avatar, avatar);

        // The life goes on from the loaded character, not from the created one, so the stored form
        // has to carry all that later steps need.
        avatar = world.GetAvatarState(Avatar)!;
        // Stage 2 is the last of the first world, and the unlock row ties it to world 2.
        avatar.WorldInformation.ClearStage(1, 2, 10, Worlds, Rows.Sheet<WorldUnlockSheet>("1,1,2,2,0"));
        avatar.StageMap.Add(1, 1);
        avatar.UpdateStageQuest([ItemFactory.CreateMaterial(Rows.Material[30100])]);
        var weapon = (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], Bag.Id(1), 20);
        avatar.UpdateFromCombination(weapon);
        // The level is raised between the two updates, so the enhancement is counted for a weapon
        // of level 1.
        weapon.Level = 1;
        avatar.UpdateFromItemEnhancement(weapon);
        // Rewards are settled after the events above, which are what completes the quests.
        avatar.UpdateQuestRewards(Rows.Material);
        avatar.Update(new CombinationMail(new() { Id = Bag.Id(3), ItemUsable = weapon, Gold = 7 }, 12, Bag.Id(3), 20));
        // The amounts come in mixed order and the memo is a letter outside ASCII, so both sorting
        // and text encoding enter the digest.
        avatar.Update(new UnloadFromMyGaragesRecipientMail(
            13, Bag.Id(2), 13, [(Avatar, Currencies.Crystal * 1), (Agent, Currencies.Garage * 2), (Avatar, Currencies.Garage * 3)],
            null, "ı"));
        return world.SetAvatarState(Avatar, avatar).SetCp(Avatar, BattleType.Adventure, 1234);
    }

    /// <summary>
    /// Keeps one array for each account, so a test can say which part changed. Each account must
    /// hold a state for the character.
    /// </summary>
    private static byte[][] Bytes(IWorld world) =>
        [.. Accounts.Select(account => new Codec().Encode(world.GetAccountState(account).GetState(Avatar)!))];
}
