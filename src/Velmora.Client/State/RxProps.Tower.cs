/*
 * Finds the tower season that is active at a block, and works out how many tickets the hero has in
 * it and when the next ones are due. FollowTower sets the schedule first, then starts a reading of
 * the hero's record if the season or the tower has changed, and counts the tickets at every block.
 * CountTowerTickets also runs when a record arrives, through the subscription made in Start. It
 * only calculates ahead on a copy; the record in InfiniteTowerInfo stays as it was read.
 */
namespace Velmora.State;

using System.Globalization;
using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.TableData;
using TowerInfo = Velmora.Model.InfiniteTower.InfiniteTowerInfo;

public static partial class RxProps
{
    /// <summary>The tower that stands open.</summary>
    public static ReactiveValue<InfiniteTowerScheduleSheet.Row?> InfiniteTowerScheduleRow => Current.Value.TowerSchedule;

    /// <summary>The hero's progress in the tower.</summary>
    public static AsyncUpdatableRxProp<TowerInfo> InfiniteTowerInfo => Current.Value.TowerInfo;

    public static ReactiveValue<TicketProgress> InfiniteTowerTicketProgress => Current.Value.TowerTickets;

    private static void FollowTower(long blockIndex)
    {
        var before = InfiniteTowerScheduleRow.Value;
        // If several seasons are active at once, the first in the order of the table counts; if
        // none is, the row is null.
        InfiniteTowerScheduleRow.Value = TableSheets.Instance.InfiniteTowerScheduleSheet.Values.FirstOrDefault(
            row => row.IsActive(blockIndex));
        var row = InfiniteTowerScheduleRow.Value;
        // Both ids matter: a new season of the same tower needs a fresh record just as another
        // tower does. While no tower is open before and after, the pairs are equal and nothing is
        // read.
        if ((row?.Id, row?.InfiniteTowerId) != (before?.Id, before?.InfiniteTowerId))
        {
            InfiniteTowerInfo.UpdateAsync(Agent.BlockTipStateRootHash).Beside("The hero's way up the tower");
        }

        CountTowerTickets(blockIndex);
    }

    /// <summary>
    /// The chain gives the tickets of a new season and of past days only when the next one is used; the player has them already.
    /// </summary>
    private static void CountTowerTickets(long blockIndex)
    {
        if (InfiniteTowerScheduleRow.Value is not { } schedule)
        {
            InfiniteTowerTicketProgress.Value = new();
            return;
        }

        var interval = schedule.ResetIntervalBlocks;
        // Until the record of a newly opened tower has arrived, the old one may still be here. Its
        // tickets must not be shown for the new tower, so the count is 0 of the maximum meanwhile.
        if (InfiniteTowerInfo.Value is not { } known || known.InfiniteTowerId != schedule.InfiniteTowerId)
        {
            InfiniteTowerTicketProgress.Value = new(0, schedule.MaxTickets, 0, interval);
            return;
        }

        // The refill and the reset below change the object they are called on. Without this copy,
        // each count would alter the record that others read from InfiniteTowerInfo.
        TowerInfo info = new((List)known.Serialize());
        // A last reset before the season's start means a record of an earlier season: with a start
        // at 5000, one reset at 4200 gets the season reset, one reset at 5010 only the daily
        // refill.
        var isOfThisSeason = info.LastResetBlockIndex >= schedule.StartBlockIndex;
        var hasBegun = isOfThisSeason && info.LastTicketRefillBlockIndex > 0;
        if (isOfThisSeason)
        {
            info.TryRefillDailyTickets(schedule.DailyFreeTickets, schedule.MaxTickets, blockIndex, interval);
        }
        else
        {
            info.PerformSeasonReset(blockIndex, schedule.DailyFreeTickets, schedule.MaxTickets);
        }

        // Before the first refill of this season the interval is counted from its start: start
        // 5000, interval 100 and block 5230 give 30 blocks of progress.
        var start = hasBegun ? info.LastTicketRefillBlockIndex : schedule.StartBlockIndex;
        TicketProgress progress = new(info.RemainingTickets, schedule.MaxTickets, (int)((blockIndex - start) % interval), interval);
        // Until then the countdown text is blank, though the numbers are kept.
        InfiniteTowerTicketProgress.Value = hasBegun ? progress : progress with { RemainTimespanToReset = string.Empty };
    }

    private static async Task<TowerInfo?> ReadTowerInfoAsync(HashDigest<SHA256> root)
    {
        if (InfiniteTowerScheduleRow.Value is not { } schedule || States.Instance.CurrentAvatarState is not { Address: var avatar })
        {
            return null;
        }

        var account = Addresses.InfiniteTowerInfo.Derive(schedule.InfiniteTowerId.ToString(CultureInfo.InvariantCulture));
        // Unlike the dungeon's reader, this one makes up a record with the daily free tickets for
        // a hero who has none in this tower. Null is left for the case that no tower is open or no
        // hero is chosen.
        return await Agent.GetStateAsync(root, account, avatar) is List list
            ? new(list)
            : new(avatar, schedule.InfiniteTowerId, schedule.DailyFreeTickets);
    }

    private sealed partial class Properties
    {
        public ReactiveValue<InfiniteTowerScheduleSheet.Row?> TowerSchedule { get; } = new(null);

        public AsyncUpdatableRxProp<TowerInfo> TowerInfo { get; } = new(ReadTowerInfoAsync);

        public ReactiveValue<TicketProgress> TowerTickets { get; } = new(new());
    }
}
