/*
 * Checks the actions by which an operator runs a network: renewing the admin, sharing mined money,
 * adding codes, changing validators and moving old accounts and deposits. Realm is a world whose
 * admin is valid up to block 100, and the tests run actions on it or on a fresh GameWorld. Run
 * returns the next world, while RefusalOf gives the failure as text, or "accepted".
 * SecureMiningReward and MigrateAgentAvatar also read static settings, so the tests that set them
 * check the unset case first.
 */
namespace Velmora.Tests.Operators;

using System.Numerics;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Consensus;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Migrations;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class AdminTests
{
    private static readonly Address Admin = new("000000000000000000000000000000000000ad01");
    private static readonly Address Player = new("000000000000000000000000000000000000ad02");
    private static readonly Address Recipient = new("000000000000000000000000000000000000ad03");
    private static readonly Currency Gold = GameWorld.Gold;

    private static readonly IWorld Realm = GameWorld.New().SetLegacyState(Addresses.Admin, new AdminState(Admin, 100).Serialize());

    [Fact]
    public void The_operator_renews_his_time_even_when_it_is_over()
    {
        Assert.StartsWith("PermissionDeniedException", Realm.RefusalOf(new RenewAdminState(500), Player));
        // Block 101 is past the limit of 100. Renewing has to work then as well, or an expired
        // admin could not be brought back.
        var renewed = Realm.Run(new RenewAdminState(500), Admin, blockIndex: 101);
        Assert.Equal(500, new AdminState((Dictionary)renewed.GetLegacyState(Addresses.Admin)!).ValidUntil);
        Assert.Equal("accepted", GameWorld.New().RefusalOf(new RenewAdminState(500), Player));
    }

    /// <summary>Runs a second time, too, when nothing is left to share.</summary>
    [Fact]
    public void Mined_money_is_shared_and_the_rest_destroyed()
    {
        // This has to come before Treasury is set below. The setting is static and stays for the
        // rest of the run, so the refusal could not be seen afterwards.
        Assert.EndsWith("There is no treasury to keep its part.", Realm.RefusalOf(new SecureMiningReward(Recipient), Admin));
        SecureMiningReward.AuthorizedMiners = [Player];
        SecureMiningReward.Treasury = Admin;
        var world = Realm.Mint(Player, FungibleAssetValue.FromRawValue(Gold, 12345)).Run(new SecureMiningReward(Recipient), Admin);
        // The raw amount 12345 is 123 whole hundreds and 45 over. The treasury gets 123 * 40 =
        // 4920 and the recipient 123 * 20 = 2460. The remaining 4965, with the odd 45 in it, goes
        // to Nil, so the three parts add up to 12345.
        Assert.Equal(
            [0, 4920, 2460, 4965],
            new[] { Player, Admin, Recipient, SecureMiningReward.Nil }.Select(owner => (int)world.GetBalance(owner, Gold).RawValue));
        Assert.Equal("accepted", world.RefusalOf(new SecureMiningReward(Recipient), Admin));
        Assert.StartsWith("PermissionDeniedException", world.RefusalOf(new SecureMiningReward(Recipient), Player));
    }

    [Fact]
    public void Codes_are_added_all_or_none()
    {
        var first = PrivateKey.FromString(new string('1', 64)).PublicKey;
        var second = PrivateKey.FromString(new string('2', 64)).PublicKey;
        // The action adds to a stored state, so an empty one is put there first.
        var world = Realm.SetLegacyState(Addresses.RedeemCode, new RedeemCodeState(new RedeemCodeListSheet()).Serialize());
        var added = world.Run(Add(first), Admin);
        Assert.Single(added.GetRedeemCodeState()!.Map);
        // The unknown key stands before the known one, so the refusal also has to cover a row that
        // would have been fine by itself.
        Assert.StartsWith("SheetRowValidateException: RedeemCodeState already contains", added.RefusalOf(Add(second, first), Admin));

        // Row ids restart at 0 with each call, so the keys, not the ids, tell the codes of two
        // calls apart.
        static AddRedeemCode Add(params PublicKey[] keys) => new()
        {
            RedeemCsv = "id,reward_id,public_key\n" + string.Join('\n', keys.Select((key, i) => $"{i},1,{key.ToHex(true)}")),
        };
    }

    [Fact]
    public void Validators_change_by_hand()
    {
        var key = PrivateKey.FromString(new string('3', 64)).PublicKey;
        var world = Realm.Run(ValidatorSetOperate.Append(new Validator(key, 5)), Admin);
        Assert.Equal(
            "InvalidOperationException: Cannot append validator when its already exist.",
            world.RefusalOf(ValidatorSetOperate.Append(new Validator(key, 6)), Admin));
        // This and the next call both start from the same world with one validator of power 5, so
        // neither sees the other's change.
        Assert.Equal(6, world.Run(ValidatorSetOperate.Update(new Validator(key, 6)), Admin).GetValidatorSet().TotalPower);
        // The validator is found by its key: it is removed although the power given is 9 and the
        // stored one is 5.
        Assert.Equal(0, world.Run(ValidatorSetOperate.Remove(new Validator(key, 9)), Admin).GetValidatorSet().TotalCount);
        Assert.StartsWith("PermissionDeniedException", world.RefusalOf(ValidatorSetOperate.Remove(new Validator(key, 9)), Player));

        var operand = new Validator(key, 300);
        // BigInteger.ToByteArray puts the lowest byte first, so 300 becomes 2C 01. Read the other
        // way round it would be 11265, which is why a number of two bytes is used. Together with
        // the lower-case "append" this is a second accepted spelling of the same action.
        var old = ((Dictionary)operand.Encoded).SetItem(ValidatorSetOperate.PowerKey, new Binary(new BigInteger(300).ToByteArray()));
        Assert.Equal(ValidatorSetOperate.Append(operand), Read(Dictionary.Empty.Add("op", "append").Add("operand", old)));
        (IValue Values, string Error)[] cases =
        [
            ((Text)"broken", "broken"),
            (new List(), "The action serialization is invalid"),
            (Dictionary.Empty.Add("op", "grow"), "The serialized operator \"grow\" is invalid."),
            (Dictionary.Empty.Add("op", "Append"), "The serialized dictionary lacks the key \"operand\"."),
            (Dictionary.Empty.Add("op", "Append").Add("operand", Dictionary.Empty), string.Empty),
        ];
        // Read runs before RefusalOf is entered, so LoadPlainValue must take the malformed values
        // without throwing. The error shows up when the action is run, and there it counts as a
        // refusal.
        Assert.All(cases, c => Assert.StartsWith("InvalidOperationException: " + c.Error, Realm.RefusalOf(Read(c.Values), Admin)));

        static ValidatorSetOperate Read(IValue values)
        {
            var action = new ValidatorSetOperate();
            action.LoadPlainValue(Dictionary.Empty.Add("type_id", ValidatorSetOperate.TypeIdentifier).Add("values", values));
            return action;
        }
    }

    [Fact]
    public void Fees_move_in_order_while_there_are_any()
    {
        var world = Realm.Mint(Player, Gold * 3);
        // The amounts are raw units, 100 to one gold. The recipient owns nothing at first and can
        // pay 100 only out of the 300 it has just received, which leaves 200, or 2 gold.
        var fees = new MigrateFee { TransferData = [(Player, Recipient, 300), (Recipient, Admin, 100)] };
        Assert.Equal(Gold * 2, world.Run(fees, Admin).GetBalance(Recipient, Gold));
        // The first transfer uses up the player's 3 gold, so even one raw unit more, 0.01, cannot
        // be paid.
        fees.TransferData.Add((Player, Admin, 1));
        Assert.StartsWith($"InsufficientBalanceException: required 0.01 QMZ but {Player} balance is 0 QMZ", world.RefusalOf(fees, Admin));
    }

    [Fact]
    public void Players_of_the_first_account_move_out()
    {
        var agent = GameWorld.Player(5);
        var avatar = GameWorld.Avatar(5);
        var modern = GameWorld.New().WithAvatar(5);
        var record = modern.GetAgentState(agent)!;
        var character = modern.GetAvatarState(avatar)!;
        // The records of a current account are laid out in the older way: agent and avatar at
        // their own addresses, and the avatar's parts at addresses derived from it.
        var old = GameWorld.New()
            .SetLegacyState(agent, record.Serialize())
            .SetLegacyState(avatar, character.Serialize())
            .SetLegacyState(avatar.Derive("inventory"), character.Inventory.Serialize())
            .SetLegacyState(avatar.Derive("worldInformation"), character.WorldInformation.Serialize())
            .SetLegacyState(avatar.Derive("questList"), character.QuestList.Serialize());
        // Player 6 has no records here, and the action has to get past such an address without
        // failing.
        var action = new MigrateAgentAvatar { AgentAddresses = [agent, GameWorld.Player(6)] };
        // Admin is refused too as long as no Operator is set, so this check must stand before the
        // assignment.
        Assert.StartsWith("Exception: Migration action must be signed", old.RefusalOf(action, Admin));
        MigrateAgentAvatar.Operator = Admin;
        var moved = old.Run(action, Admin);
        Assert.True(moved.TryGetAvatarState(agent, avatar, out var found));
        Assert.Equal(character.Inventory.Serialize(), found.Inventory.Serialize());
        // The old records must be gone, or the account would exist in two places.
        Assert.All(new[] { agent, avatar, avatar.Derive("questList") }, address => Assert.Null(moved.GetLegacyState(address)));
    }

    /// <summary>Two whole periods are paid, then the deposit becomes a stake.</summary>
    [Fact]
    public void A_deposit_becomes_a_stake()
    {
        var agent = GameWorld.Player(5);
        var avatar = GameWorld.Avatar(5);
        var address = MonsterCollectionState.DeriveAddress(agent, 0);
        var collection = new MonsterCollectionState(address, 1, 100);
        var world = GameWorld.New().WithAvatar(5).SetLegacyState(address, collection.Serialize()).Mint(address, Gold * 500);
        // The collection starts at block 100, so exactly two reward intervals have passed.
        var block = 100 + (2 * MonsterCollectionState.RewardInterval);
        var things = world.GetInventoryV2(avatar).Items.Sum(entry => entry.Count);
        var moved = world.Run(new MigrateMonsterCollection(avatar), agent, block);
        var rewards = collection.CalculateRewards(world.GetSheet<MonsterCollectionRewardSheet>(), block);
        // Rewards may add to stacks already in the bag, so the counts of the entries are compared,
        // not the number of entries.
        Assert.Equal(things + rewards.Sum(reward => reward.Quantity), moved.GetInventoryV2(avatar).Items.Sum(entry => entry.Count));
        Assert.True(moved.TryGetLegacyStakeState(agent, out var stake));
        // The stake keeps the start of the deposit but notes this block as the last payment, so
        // the two paid intervals are not paid again.
        Assert.Equal((100, block), (stake!.StartedBlockIndex, stake.ReceivedBlockIndex));
        Assert.Equal(Gold * 500, moved.GetBalance(LegacyStakeState.DeriveAddress(agent), Gold));
        // The stake made by the first run blocks a second one.
        Assert.Equal(
            "InvalidOperationException: The user has already staked.", moved.RefusalOf(new MigrateMonsterCollection(avatar), agent, block));
    }
}
