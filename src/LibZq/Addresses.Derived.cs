/*
 * Computes where the records of agents, avatars, items, raids and seasons are kept, mostly by
 * hashing an owner's address or a fixed base under a text key. The same input gives the same
 * address, so nothing has to store these addresses, but changing a key text makes existing records
 * unreachable. A hash cannot be turned back into its owner, so the ownership checks derive the
 * avatar addresses of an agent again and compare them.
 */
namespace Velmora;

using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Model.EnumType;
using Velmora.TableData;

public static partial class Addresses
{
    /// <summary>An agent has at most this many characters.</summary>
    internal const int AvatarCount = 3;

    /// <summary>Every action asks for those of all its tables.</summary>
    private static readonly ConcurrentDictionary<string, Address> SheetAddresses = [];

    /// <summary>
    /// The class name of the sheet is the key, so renaming a sheet class moves its address.
    /// </summary>
    public static Address GetSheetAddress<T>()
        where T : ISheet => GetSheetAddress(typeof(T).Name);

    /// <summary>
    /// Hashes a name once and then answers from the cache. Two threads may both compute a missing
    /// entry, which does no harm because they get the same address.
    /// </summary>
    public static Address GetSheetAddress(string sheetName) => SheetAddresses.GetOrAdd(sheetName, name => TableSheet.Derive(name));

    public static Address GetItemAddress(Guid itemId) => Blacksmith.Derive(itemId.ToString());

    public static Address GetDailyCrystalCostAddress(int index) => MaterialCost.Derive($"daily_{index}");

    public static Address GetWeeklyCrystalCostAddress(int index) => MaterialCost.Derive($"weekly_{index}");

    public static Address GetSkillStateAddressFromAvatarAddress(Address avatarAddress) => avatarAddress.Derive("has_buff");

    public static Address GetHammerPointStateAddress(Address avatarAddress, int recipeId) => avatarAddress.Derive($"hammer_{recipeId}");

    public static Address GetWorldBossAddress(int raidId) => Raid.Derive($"{raidId}");

    public static Address GetWorldBossKillRewardRecordAddress(Address avatarAddress, int raidId) =>
        avatarAddress.Derive($"reward_info_{raidId}");

    public static Address GetRaiderAddress(Address avatarAddress, int raidId) => avatarAddress.Derive($"{raidId}");

    public static Address GetRaiderListAddress(int raidId) => Raid.Derive($"raider_list_{raidId}");

    /// <summary>
    /// Accepts 0, 1 and 2, which give the keys avatar-state-0 to avatar-state-2; any other index
    /// throws instead of yielding an address that the ownership check would never match.
    /// </summary>
    public static Address GetAvatarAddress(Address agentAddress, int index) => index is >= 0 and < AvatarCount
        ? agentAddress.Derive($"avatar-state-{index}")
        : throw new ArgumentOutOfRangeException(nameof(index), $"Index must be between 0 and {AvatarCount - 1}.");

    public static Address GetInventoryAddress(Address agentAddress, int avatarIndex) =>
        GetAvatarAddress(agentAddress, avatarIndex).Derive("inventory");

    public static Address GetCombinationSlotAddress(Address avatarAddress, int index) =>
        avatarAddress.Derive($"combination-slot-{index}");

    public static Address GetGarageBalanceAddress(Address agentAddress) => agentAddress.Derive("garage-balance");

    /// <summary>
    /// Two hashes: the first gives a base for the agent's garage, the second the place of one item
    /// kind under it.
    /// </summary>
    public static Address GetGarageAddress(Address agentAddress, HashDigest<SHA256> fungibleId) =>
        agentAddress.Derive("garage").Derive(fungibleId.ToString());

    public static Address GetGuildBanAccountAddress(Address guildAddress) => guildAddress.Derive("guild.banned");

    public static Address AdventureSeasonAddress(long season) => AdventureBoss.Derive($"{season}");

    /// <summary>Not derived: the two numbers stand in the address as decimal digits.</summary>
    public static Address GetArenaParticipantAccountAddress(int championshipId, int round) =>
        new(string.Create(CultureInfo.InvariantCulture, $"01{championshipId:D36}{round:D2}"));

    /// <summary>
    /// Championship 1, round 2 has the address 01, then 35 zeros, then 1, then 02. The bounds are
    /// the lowest and highest values of that form, both included. All texts are 40 characters long
    /// and digits sort before letters in ordinal order, so comparing text agrees with comparing
    /// numbers.
    /// </summary>
    public static bool IsArenaParticipantAccountAddress(Address address)
    {
        var hex = address.ToHex();
        return string.CompareOrdinal(hex, "0100000000000000000000000000000000000000") >= 0
            && string.CompareOrdinal(hex, "0199999999999999999999999999999999999999") <= 0;
    }

    /// <summary>
    /// A new battle type needs an arm here, or asking for its account throws.
    /// </summary>
    public static Address GetCpAccountAddress(BattleType battleType) => battleType switch
    {
        BattleType.Adventure => AdventureCp,
        BattleType.Arena => ArenaCp,
        BattleType.Raid => RaidCp,
        BattleType.InfiniteTower => InfiniteTowerCp,
        _ => throw new ArgumentException(nameof(battleType)),
    };

    /// <summary>
    /// Derives at most three addresses and stops at the first match. It reads no state, so true
    /// does not mean that the avatar has been created.
    /// </summary>
    public static bool CheckAvatarAddrIsContainedInAgent(Address agentAddress, Address avatarAddress) =>
        Enumerable.Range(0, AvatarCount).Any(index => GetAvatarAddress(agentAddress, index) == avatarAddress);

    /// <summary>Callers give the address of the character that the inventory belongs to.</summary>
    public static bool CheckInventoryAddrIsContainedInAgent(Address agentAddress, Address avatarAddress) =>
        CheckAvatarAddrIsContainedInAgent(agentAddress, avatarAddress);

    public static bool CheckAgentHasPermissionOnBalanceAddr(Address agentAddress, Address balanceAddress) =>
        agentAddress == balanceAddress || CheckAvatarAddrIsContainedInAgent(agentAddress, balanceAddress);
}
