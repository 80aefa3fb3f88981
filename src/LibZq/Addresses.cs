/*
 * Gives the well-known places of the world state their addresses, which At builds by writing a
 * small number into the last four bytes. The numbers decide where data is found, so a number in
 * use must stay as it is, and a new field needs one that no other field has. Some fields are also
 * bases from which the derived addresses are hashed, so changing such a number moves the records
 * below it too.
 */
namespace Velmora;

using Libzarn.Crypto;

/// <summary>The fixed addresses of the world: accounts of their own, or records and bases inside the legacy account.</summary>
public static partial class Addresses
{
    public static readonly Address Shop = At(0x00);
    public static readonly Address Ranking = At(0x01);
    public static readonly Address WeeklyArena = At(0x02);
    /// <summary>
    /// Base of the table addresses: GetSheetAddress hashes it under the name of the sheet.
    /// </summary>
    public static readonly Address TableSheet = At(0x03);
    public static readonly Address GameConfig = At(0x04);
    public static readonly Address RedeemCode = At(0x05);
    public static readonly Address Admin = At(0x06);
    /// <summary>
    /// Base of the item addresses, with the item's id as the key. The numbers 0x07 and 0x08 before
    /// it are not taken by a field here.
    /// </summary>
    public static readonly Address Blacksmith = At(0x09);
    public static readonly Address GoldCurrency = At(0x0a);
    public static readonly Address GoldDistribution = At(0x0b);
    public static readonly Address AuthorizedMiners = At(0x0c);
    public static readonly Address Credits = At(0x0d);
    public static readonly Address UnlockWorld = At(0x0e);
    public static readonly Address UnlockEquipmentRecipe = At(0x0f);
    /// <summary>
    /// Base of both the daily and the weekly crystal costs; the prefix of the key keeps index 1 of
    /// one apart from index 1 of the other.
    /// </summary>
    public static readonly Address MaterialCost = At(0x10);
    public static readonly Address StageRandomBuff = At(0x11);
    /// <summary>
    /// Base of the addresses that collect the fees of arena rounds; championship 1, round 2 uses
    /// the key _1_2.
    /// </summary>
    public static readonly Address Arena = At(0x12);
    public static readonly Address SuperCraft = At(0x13);
    public static readonly Address EventDungeon = At(0x14);
    /// <summary>
    /// Base of two records for a raid: for raid 3 the boss is under the key 3 and the list of
    /// raiders under raider_list_3.
    /// </summary>
    public static readonly Address Raid = At(0x15);
    public static readonly Address Rune = At(0x16);
    public static readonly Address Market = At(0x17);
    public static readonly Address GarageWallet = At(0x18);
    public static readonly Address AssetMinters = At(0x19);
    public static readonly Address Agent = At(0x1a);
    public static readonly Address Avatar = At(0x1b);
    public static readonly Address Inventory = At(0x1c);
    public static readonly Address WorldInformation = At(0x1d);
    public static readonly Address QuestList = At(0x1e);
    public static readonly Address Collection = At(0x1f);
    public static readonly Address DailyReward = At(0x20);
    public static readonly Address ActionPoint = At(0x21);
    public static readonly Address RuneState = At(0x22);
    public static readonly Address Relationship = At(0x23);
    public static readonly Address CombinationSlot = At(0x24);
    public static readonly Address ClaimedGiftIds = At(0x25);
    public static readonly Address PatrolReward = At(0x26);
    public static readonly Address Battle = At(0x27);
    /// <summary>
    /// This and the next three are the accounts that GetCpAccountAddress chooses from by battle
    /// type.
    /// </summary>
    public static readonly Address AdventureCp = At(0x28);
    public static readonly Address RaidCp = At(0x29);
    /// <summary>
    /// The numbers are hexadecimal, so the step from 0x29 to 0x30 leaves out 0x2a to 0x2f.
    /// </summary>
    public static readonly Address ArenaCp = At(0x30);
    public static readonly Address InfiniteTowerCp = At(0x31);
    /// <summary>
    /// Also the base of the season addresses, which are hashed under the season number.
    /// </summary>
    public static readonly Address AdventureBoss = At(0x100);
    public static readonly Address BountyBoard = At(0x101);
    public static readonly Address ExploreBoard = At(0x102);
    public static readonly Address ExplorerList = At(0x103);
    public static readonly Address InfiniteTowerBoard = At(0x104);
    public static readonly Address InfiniteTowerInfo = At(0x105);
    public static readonly Address Guild = At(0x200);
    public static readonly Address GuildMemberCounter = At(0x201);
    public static readonly Address GuildApplication = At(0x202);
    public static readonly Address GuildParticipant = At(0x203);
    public static readonly Address GuildRejoinCooldown = At(0x204);
    public static readonly Address GuildDelegateeMetadata = At(0x210);
    public static readonly Address GuildDelegatorMetadata = At(0x211);
    public static readonly Address GuildBond = At(0x212);
    public static readonly Address GuildUnbondLockIn = At(0x213);
    public static readonly Address GuildRebondGrace = At(0x214);
    public static readonly Address GuildLumpSumRewardsRecord = At(0x215);
    public static readonly Address GuildUnbondingSet = At(0x216);
    public static readonly Address GuildRewardBase = At(0x217);
    public static readonly Address ValidatorDelegatee = At(0x300);
    public static readonly Address ValidatorDelegator = At(0x301);
    public static readonly Address ValidatorDelegateeMetadata = At(0x302);
    public static readonly Address ValidatorDelegatorMetadata = At(0x303);
    public static readonly Address ValidatorBond = At(0x304);
    public static readonly Address ValidatorUnbondLockIn = At(0x305);
    public static readonly Address ValidatorRebondGrace = At(0x306);
    public static readonly Address ValidatorLumpSumRewardsRecord = At(0x307);
    public static readonly Address ValidatorUnbondingSet = At(0x308);
    public static readonly Address AbstainHistory = At(0x309);
    /// <summary>
    /// Hexadecimal again: 0x30a to 0x30f lie between this number and the one before.
    /// </summary>
    public static readonly Address ValidatorList = At(0x310);
    public static readonly Address RewardPool = At(0x311);
    public static readonly Address CommunityPool = At(0x312);
    public static readonly Address NonValidatorDelegatee = At(0x313);
    public static readonly Address ValidatorRewardBase = At(0x314);
    public static readonly Address Migration = At(0x400);
    public static readonly Address GlobalCounter = At(0x500);
    public static readonly Address WorldOpen = At(0x501);
    public static readonly Address MortgagePool = At(0x100000);
    public static readonly Address GasPool = At(0x100001);
    public static readonly Address SwapPool = At(0x100002);
    public static readonly Address PayMaster = At(0x100003);

    /// <summary>Nothing is ever written here.</summary>
    public static readonly Address EmptyAccountAddress = new(Enumerable.Repeat((byte)0xff, Address.Size).ToArray());

    /// <summary>
    /// Big-endian order makes the address, read as hex, end in the number as it is written above:
    /// 0x212 ends in 00000212 and 0x100001 in 00100001. A little-endian write would move the fields
    /// to other addresses.
    /// </summary>
    private static Address At(int number)
    {
        Span<byte> bytes = stackalloc byte[Address.Size];
        System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(bytes[^4..], number);
        return new(bytes.ToArray());
    }
}
