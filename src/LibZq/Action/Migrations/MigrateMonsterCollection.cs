namespace Velmora.Action.Migrations;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Turns a deposit of the time before stakes into a stake. Rewards that are still due are paid first.</summary>
[ActionType(TypeIdentifier)]
public class MigrateMonsterCollection : PlainAction, IMigrateMonsterCollectionV1
{
    public const string TypeIdentifier = "migrate_monster_collection";

    /// <summary>Later periods earned nothing any more.</summary>
    private const long LastRewardBlockIndex = 4_481_909;

    public MigrateMonsterCollection()
    {
    }

    public MigrateMonsterCollection(Address avatarAddress) => AvatarAddress = avatarAddress;

    public Address AvatarAddress { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add("aa", AvatarAddress.Serialize());

    protected override void LoadValues(IValue values) => AvatarAddress = Field(values, "aa").ToAddress();

    protected override IWorld Run(IActionContext context)
    {
        var world = context.PreviousState;
        var signer = context.Signer;
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}MigrateMonsterCollection exec started", addressesHex);
        if (world.TryGetLegacyStakeState(signer, out _))
        {
            throw new InvalidOperationException("The user has already staked.");
        }

        try
        {
            world = ClaimMonsterCollectionReward(context, addressesHex);
        }
        catch (Exception e) when (!MachineFailure.Is(e))
        {
            Log.Error(e, "An exception({Exception}) occurred while claiming monster collection rewards.", e);
        }

        var (address, collection) = ReadCollection(world, signer, addressesHex);
        var stakeAddress = LegacyStakeState.DeriveAddress(signer);
        var stake = new LegacyStakeState(
            stakeAddress, collection.StartedBlockIndex, collection.ReceivedBlockIndex, collection.ExpiredBlockIndex, new());
        var deposit = world.GetBalance(address, world.GetGoldCurrency());
        Log.Debug("{AddressesHex}MigrateMonsterCollection Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world
            .RemoveLegacyState(address)
            .SetLegacyState(stakeAddress, stake.SerializeV2())
            .TransferAsset(context, address, stakeAddress, deposit);
    }

    private static (Address Address, MonsterCollectionState Collection) ReadCollection(IWorld world, Address signer, string addressesHex)
    {
        var address = MonsterCollectionState.DeriveAddress(signer, world.RequireAgent(signer, addressesHex).MonsterCollectionRound);
        return world.TryGetLegacyState(address, out Dictionary? stored)
            ? (address, new MonsterCollectionState(stored))
            : throw new FailedLoadStateException("Aborted as the monster collection state failed to load.");
    }

    private IWorld ClaimMonsterCollectionReward(IActionContext context, string addressesHex)
    {
        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}ClaimMonsterCollection exec started", addressesHex);
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException("Aborted as the avatar state of the signer failed to load.");
        var (address, collection) = ReadCollection(world, context.Signer, addressesHex);
        var rewards = collection.CalculateRewards(
            world.GetSheet<MonsterCollectionRewardSheet>(), Math.Min(LastRewardBlockIndex, blockIndex));
        if (rewards.Count == 0)
        {
            throw new RequiredBlockIndexException($"{address} is not available yet");
        }

        var random = context.GetRandom();
        var id = random.GenerateRandomGuid();
        avatar.Update(new MonsterCollectionMail(new MonsterCollectionResult(id, AvatarAddress, rewards), blockIndex, id, blockIndex));
        var itemSheet = world.GetItemSheet();
        foreach (var reward in rewards)
        {
            var item = itemSheet[reward.ItemId] is MaterialItemSheet.Row material
                ? ItemFactory.CreateTradableMaterial(material)
                : ItemFactory.CreateItem(itemSheet[reward.ItemId], random);
            avatar.Inventory.AddItem(item, reward.Quantity);
        }

        collection.Claim(blockIndex);
        Log.Debug("{AddressesHex}ClaimMonsterCollection Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world.SetAvatarState(AvatarAddress, avatar).SetLegacyState(address, collection.Serialize());
    }
}
