namespace Velmora.Lookup;

using System.Diagnostics.CodeAnalysis;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

public enum WorldBossStatus
{
    None = 0,
    OffSeason = 1,
    Season = 2,
}

/// <summary>The present and the next world boss, and their rewards.</summary>
public static class WorldBossFrontHelper
{
    private const int AllTickets = 3;

    private static TableSheets Tables => TableSheets.Instance;

    public static bool IsItInSeason(long blockIndex) => TryGetCurrentRow(blockIndex, out _);

    public static WorldBossStatus GetStatus(long blockIndex) =>
        IsItInSeason(blockIndex) ? WorldBossStatus.Season : WorldBossStatus.OffSeason;

    public static bool TryGetRaid(int raidId, [NotNullWhen(true)] out WorldBossListSheet.Row? row) =>
        (row = Tables.WorldBossListSheet.OrderedList?.FirstOrDefault(season => season.Id == raidId)) is not null;

    public static bool TryGetCurrentRow(long blockIndex, [NotNullWhen(true)] out WorldBossListSheet.Row? row) =>
        (row = Tables.WorldBossListSheet.OrderedList?.FirstOrDefault(season =>
            season.StartedBlockIndex <= blockIndex && blockIndex <= season.EndedBlockIndex)) is not null;

    public static bool TryGetPreviousRow(long blockIndex, [NotNullWhen(true)] out WorldBossListSheet.Row? row) =>
        (row = Tables.WorldBossListSheet.OrderedList?.Where(season => season.EndedBlockIndex < blockIndex)
            .MaxBy(season => season.EndedBlockIndex)) is not null;

    public static bool TryGetNextRow(long blockIndex, [NotNullWhen(true)] out WorldBossListSheet.Row? row) =>
        (row = Tables.WorldBossListSheet.OrderedList?.Where(season => season.StartedBlockIndex > blockIndex)
            .MinBy(season => season.StartedBlockIndex)) is not null;

    /// <summary>The tickets that are left; all of them before the first fight.</summary>
    public static int GetRemainTicket(RaiderState? raider, long blockIndex, int refillInterval) =>
        raider is not null
        && TryGetCurrentRow(blockIndex, out var season)
        && !WorldBossHelper.CanRefillTicket(blockIndex, raider.RefillBlockIndex, season.StartedBlockIndex, refillInterval)
            ? raider.RemainChallengeCount
            : AllTickets;

    /// <summary>Tickets, and the time until all come back together.</summary>
    public static RxProps.TicketProgress GetTicketProgress(RaiderState? raider, long blockIndex, int refillInterval)
    {
        var passed = refillInterval > 0 && TryGetCurrentRow(blockIndex, out var season)
            ? (int)((blockIndex - season.StartedBlockIndex) % refillInterval)
            : 0;
        return new(GetRemainTicket(raider, blockIndex, refillInterval), AllTickets, passed, refillInterval);
    }

    public static IReadOnlyList<RuneSheet.Row> GetRunes(int bossId)
    {
        var ids = Tables.RuneWeightSheet.Values.Where(row => row.BossId == bossId)
            .SelectMany(row => row.RuneInfos)
            .Select(info => info.RuneId)
            .ToHashSet();
        return [.. Tables.RuneSheet.Values.Where(rune => ids.Contains(rune.Id))];
    }

    public static IReadOnlyList<WorldBossKillRewardSheet.Row> GetKillRewards(int bossId) =>
        [.. Tables.WorldBossKillRewardSheet.Values.Where(row => row.BossId == bossId)];

    public static IReadOnlyList<WorldBossBattleRewardSheet.Row> GetBattleRewards(int bossId) =>
        [.. Tables.WorldBossBattleRewardSheet.Values.Where(row => row.BossId == bossId)];

    /// <summary>The damage that a rank takes.</summary>
    public static long GetScoreInRank(int rank, WorldBossCharacterSheet.Row boss) =>
        NumberConversionHelper.SafeDecimalToInt64(boss.WaveStats.Where(wave => wave.Wave <= rank).Sum(wave => wave.HP));

    /// <summary>Boosts count for each kind of rune that is drawn, so one cannot say exactly how many will come.</summary>
    public static (int Min, int Max) ApplyRuneRewardBoost(BoostScheduleSheet.Row? boost, int runeMin, int runeMax, int bossId, int rank)
    {
        var kinds = GetRuneKindCount(bossId, rank);
        if (boost is not { Op: BoostScheduleSheet.Operation.Add })
        {
            return (MultiplyPerKind(boost, runeMin, kinds), WorldBossHelper.ApplyRewardBoost(boost, runeMax));
        }

        return (
            Math.Min(AddPerKind(runeMin, 1, boost.Value), AddPerKind(runeMin, Math.Min(kinds, runeMin), boost.Value)),
            Math.Max(AddPerKind(runeMax, 1, boost.Value), AddPerKind(runeMax, Math.Min(kinds, runeMax), boost.Value)));
    }

    /// <summary>The number of stones as if every kind were drawn; of a multiplied reward, what comes in any case.</summary>
    public static int ApplyRuneRewardBoost(BoostScheduleSheet.Row? boost, int rune, int bossId, int rank) =>
        boost is { Op: BoostScheduleSheet.Operation.Add }
            ? AddPerKind(rune, Math.Min(GetRuneKindCount(bossId, rank), rune), boost.Value)
            : MultiplyPerKind(boost, rune, GetRuneKindCount(bossId, rank));

    private static int GetRuneKindCount(int bossId, int rank) => Math.Max(
        1,
        Tables.RuneWeightSheet.Values.FirstOrDefault(row => row.BossId == bossId && row.Rank == rank)?.RuneInfos
            .Where(info => info.Weight > 0).Select(info => info.RuneId).Distinct().Count() ?? 1);

    /// <summary>The fewest stones that can come of a draw: those of each kind are multiplied and rounded down by themselves.</summary>
    private static int MultiplyPerKind(BoostScheduleSheet.Row? boost, int total, int kinds)
    {
        if (boost is null || total < 1)
        {
            return total;
        }

        int[] ofOne = [.. Enumerable.Range(0, total + 1).Select(count => WorldBossHelper.ApplyRewardBoost(boost, count))];
        var fewest = ofOne;
        for (var kind = 1; kind < kinds; kind++)
        {
            var before = fewest;
            fewest = [.. ofOne.Select((_, count) => Enumerable.Range(0, count + 1).Min(own => ofOne[own] + before[count - own]))];
        }

        return fewest[total];
    }

    private static int AddPerKind(int total, int kinds, decimal value) =>
        total < 1 ? total : (int)Math.Clamp(Math.Floor(total + (kinds * value)), 0, int.MaxValue);
}
