/*
 * Pays the scheduled gold, keeps the weekly arena boards going and splits the gas pool, in that
 * order. Each step takes a world and returns the next one, so a dropped result loses what the step
 * wrote. A week's board lies at an address derived from the week's index. In the later layout a
 * participant's record lies at an address derived from board and character, and the list beside
 * the board says whose records to look for. PrepareNextArena fills the new week from the last one,
 * and ResetChallengeCount then works on the current week.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Ends every block: it pays what is due, turns the weeks of the older arena, and settles the gas that was collected.</summary>
public class RewardGold : ActionBase
{
    /// <summary>
    /// From this block on, a participant without a win, draw or loss is not carried into the new
    /// week.
    /// </summary>
    public const long FilterInactiveArenaInfoBlockIndex = 3976000;

    /// <summary>From here on a week's participants stand in a list beside the board.</summary>
    private const long ListedSince = 3808000;

    /// <summary>
    /// Lists are written and read at an address derived with this key; a changed key would leave
    /// the stored ones unread.
    /// </summary>
    private const string ListKey = "address_list";

    private static readonly FungibleAssetValue BlockReward = Currencies.Zida * 5;

    /// <summary>Who is paid in full; everybody else gets a hundredth. A setting of the program that runs the rules.</summary>
    public static IImmutableSet<Address> FullRateRecipients { get; set; } = ImmutableHashSet<Address>.Empty;

    public override IValue PlainValue => Dictionary.Empty;

    public override void LoadPlainValue(IValue plainValue)
    {
    }

    public override IWorld Execute(IActionContext context)
    {
        var elapsed = Elapsed.Start();
        var world = GenesisGoldDistribution(context, context.PreviousState);
        var addressesHex = GetSignerAndOtherAddressesHex(context, context.Signer);
        Log.Debug("{AddressesHex}RewardGold exec started", addressesHex);
        // The weekly boards are kept up until a sheet named ArenaSheet is stored. Block 0 takes
        // this branch even if the sheet is there already.
        if (context.BlockIndex == 0 || world.GetLegacyState(Addresses.GetSheetAddress("ArenaSheet")) is null)
        {
            world = WeeklyArenaRankingBoard2(context, world);
        }

        // Logged before MinerReward runs, so the time does not include the settling of the gas.
        Log.Debug("{AddressesHex}RewardGold Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return MinerReward(context, world);
    }

    public static IWorld GenesisGoldDistribution(IActionContext context, IWorld world)
    {
        if (!world.TryGetLegacyState(Addresses.GoldDistribution, out List? schedule))
        {
            return world;
        }

        var gold = world.GetGoldCurrency();
        var fund = GoldCurrencyState.ChainAddress;
        var balance = world.GetBalance(fund, gold);
        foreach (var distribution in schedule.Select(item => new GoldDistribution(item)))
        {
            var value = gold * distribution.GetAmount(context.BlockIndex);
            // An entry with nothing for this block is passed over, and so is one whose full amount
            // exceeds the balance, even if the recipient would get a hundredth of it. Later
            // entries are still tried.
            if (value.Sign <= 0 || balance < value)
            {
                continue;
            }

            // DivRem drops the remainder: 1250 of the smallest units become 12, and the other 1238
            // stay in the fund. Nodes with different FullRateRecipients would reach different
            // states from the same block.
            world = world.TransferAsset(
                context,
                fund,
                distribution.Address,
                FullRateRecipients.Contains(distribution.Address) ? value : value.DivRem(100, out _));
        }

        return world;
    }

    /// <summary>
    /// The order matters at the turn of a week. From ListedSince on, PrepareNextArena sets the new
    /// board's reset index to this block, so ResetChallengeCount sees zero blocks passed and, with
    /// a positive daily interval, leaves the board alone.
    /// </summary>
    public static IWorld WeeklyArenaRankingBoard2(IActionContext context, IWorld world) =>
        ResetChallengeCount(context, PrepareNextArena(context, world));

    /// <summary>Opens the coming week, and at the turn of the week takes its participants over from the last one.</summary>
    public static IWorld PrepareNextArena(IActionContext context, IWorld world)
    {
        long interval = world.GetGameConfigState()!.WeeklyArenaInterval;
        var index = WeekOf(context, interval);
        // The board is made a week ahead, so that it exists when its week begins. In week 0 this
        // makes board 1; board 0 must be stored already.
        if (world.GetLegacyState(WeeklyArenaState.DeriveAddress(index + 1)) is not Dictionary)
        {
            var next = new WeeklyArenaState(index + 1);
            world = world.SetLegacyState(next.Address, next.Serialize());
        }

        // The takeover falls on the first block of a week, and week 0 has no predecessor. With an
        // interval of 100, block 200 takes over from week 1, and blocks 201 to 299 stop here.
        if (index <= 0 || context.BlockIndex % interval != 0)
        {
            return world;
        }

        var previousAddress = WeeklyArenaState.DeriveAddress(index - 1);
        var previousRaw = (Dictionary)world.GetLegacyState(previousAddress)!;
        if (previousRaw["ended"].ToBoolean())
        {
            return world;
        }

        var previousEnded = previousRaw.SetItem("ended", true);
        var current = new WeeklyArenaState(world.GetLegacyState(WeeklyArenaState.DeriveAddress(index))!);
        var previous = new WeeklyArenaState(previousEnded);
        // Before ListedSince the board object does the takeover itself, in Update. Afterwards the
        // participants lie outside the board, so the reset index is set here and the records are
        // carried one by one.
        if (context.BlockIndex < ListedSince)
        {
            current.Update(previous, context.BlockIndex);
        }
        else
        {
            current.ResetIndex = context.BlockIndex;
            world = CarryParticipants(context, world, current.Address, previous);
        }

        return world.SetLegacyState(previousAddress, previousEnded).SetLegacyState(current.Address, current.Serialize());
    }

    public static IWorld ResetChallengeCount(IActionContext context, IWorld world)
    {
        var config = world.GetGameConfigState()!;
        var address = WeeklyArenaState.DeriveAddress(WeekOf(context, config.WeeklyArenaInterval));
        var raw = (Dictionary)world.GetLegacyState(address)!;
        var resetIndex = raw["resetIndex"].ToLong();
        // With a daily interval of 50 and a last reset at 200, block 249 returns here and block
        // 250 goes on.
        if (context.BlockIndex - resetIndex < config.DailyArenaInterval)
        {
            return world;
        }

        var arena = new WeeklyArenaState(raw);
        // The board's last reset decides, not the current block: a board reset before ListedSince
        // is handled as one that holds its participants itself, even when this block is later.
        if (resetIndex < ListedSince)
        {
            arena.ResetCount(context.BlockIndex);
            return world.SetLegacyState(address, arena.Serialize());
        }

        arena.ResetIndex = context.BlockIndex;
        foreach (var avatarAddress in ReadList(world, address).Select(item => item.ToAddress()))
        {
            var infoAddress = address.Derive(avatarAddress.ToByteArray());
            if (world.TryGetLegacyState(infoAddress, out Dictionary? stored))
            {
                var info = new ArenaInfo(stored);
                info.ResetCount();
                world = world.SetLegacyState(infoAddress, info.Serialize());
            }
        }

        return world.SetLegacyState(address, arena.Serialize());
    }

    /// <summary>Half of the collected gas is burned; the rest and a fixed reward go to those who keep the chain.</summary>
    public static IWorld MinerReward(IActionContext context, IWorld world)
    {
        var collected = world.GetBalance(Addresses.GasPool, Currencies.Zida);
        // The half is rounded down and the odd unit is burned: of 7 collected units 3 are kept and
        // 4 burned.
        var half = collected.DivRem(2, out _);
        var burned = collected - half;
        // Minted into the pool first, so that one transfer pays both. After the burn the pool
        // holds the kept half plus BlockReward, which is just what is sent. With no gas collected
        // there is nothing to burn, and the reward is still paid.
        world = world.MintAsset(context, Addresses.GasPool, BlockReward);
        world = burned.Sign > 0 ? world.BurnAsset(context, Addresses.GasPool, burned) : world;
        return world.TransferAsset(context, Addresses.GasPool, Addresses.RewardPool, half + BlockReward);
    }

    /// <summary>
    /// Integer division: with an interval of 100, block 99 is in week 0 and block 100 in week 1.
    /// The interval must not be zero, and a negative quotient is raised to 0.
    /// </summary>
    private static int WeekOf(IActionContext context, long interval) => Math.Max(unchecked((int)context.BlockIndex) / (int)interval, 0);

    private static List ReadList(IWorld world, Address arenaAddress) =>
        world.TryGetLegacyState(arenaAddress.Derive(ListKey), out List? list) ? list : List.Empty;

    private static IWorld CarryParticipants(IActionContext context, IWorld world, Address currentAddress, WeeklyArenaState previous)
    {
        var list = ReadList(world, currentAddress);
        var addresses = list.Select(item => item.ToAddress()).ToList();
        // This one block bridges the layouts: last week's participants are still in the board's
        // Map and get records of their own here. It is reached when ListedSince is a multiple of
        // the weekly interval.
        if (context.BlockIndex == ListedSince)
        {
            foreach (var (avatarAddress, info) in previous.Map)
            {
                world = Carry(world, avatarAddress, info.State);
                list = addresses.Contains(avatarAddress) ? list : list.Add(avatarAddress.Serialize());
            }
        }
        else
        {
            addresses.AddRange(
                ReadList(world, previous.Address).Select(item => item.ToAddress()).Where(address => !addresses.Contains(address)));
            foreach (var avatarAddress in addresses)
            {
                // Whoever joined this week without a record in the last one is in the list from
                // the start, and the record of this week is left as it is.
                if (!world.TryGetLegacyState(previous.Address.Derive(avatarAddress.ToByteArray()), out Dictionary? stored))
                {
                    continue;
                }

                var info = new ArenaInfo(stored);
                if (context.BlockIndex >= FilterInactiveArenaInfoBlockIndex && info.ArenaRecord is { Win: 0, Draw: 0, Lose: 0 })
                {
                    continue;
                }

                list = list.Add(avatarAddress.Serialize());
                world = Carry(world, avatarAddress, info);
            }
        }

        return world.SetLegacyState(currentAddress.Derive(ListKey), list);

        // Writes below the new week's address, so last week's record stays stored.
        IWorld Carry(IWorld target, Address avatarAddress, ArenaInfo info) =>
            target.SetLegacyState(currentAddress.Derive(avatarAddress.ToByteArray()), new ArenaInfo(info).Serialize());
    }
}
