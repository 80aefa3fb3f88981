namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Model.AdventureBoss;
using Velmora.Module;
using Velmora.TableData.AdventureBoss;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;

/// <summary>
/// The season of the adventure boss, and what it brings the chosen hero. It is read when a season begins or ends, and when a screen asks.
/// </summary>
public sealed class AdventureBossData
{
    /// <summary>How many ended seasons are kept: more than can be claimed.</summary>
    private const int RememberedSeasons = 10;

    private Task _last = Task.CompletedTask;

    public enum Phase
    {
        None,

        /// <summary>No season runs; the first bounty will begin one.</summary>
        Ready,
        Progress,
        End,
    }

    /// <summary>The newest season. It is number 0 when there has been none.</summary>
    public ReactiveValue<SeasonInfo> SeasonInfo { get; } = new(new(0, 0, 0, 0));

    /// <summary>The running season; null between the seasons.</summary>
    public ReactiveValue<AdventureBossSeason?> Season { get; } = new(null);

    public ReactiveValue<Phase> CurrentState { get; } = new(Phase.None);

    /// <summary>Whether the boss is there or can be called.</summary>
    public bool IsOpen => CurrentState.Value is Phase.Progress or Phase.Ready;

    /// <summary>The ended seasons, the newest first.</summary>
    public IReadOnlyList<AdventureBossSeason> EndedSeasons { get; private set; } = [];

    /// <summary>The boss of the newest season; null when there has been none.</summary>
    public AdventureBossSheet.Row? Boss =>
        TableSheets.Instance.AdventureBossSheet.Values.FirstOrDefault(row => row.BossId == SeasonInfo.Value.BossId);

    private static long BlocksPerHour => (long)(3600 / BlockIndexExtensions.BlockInterval);

    private static ClaimableReward Nothing => new(null, [], []);

    /// <inheritdoc cref="AdventureBossHelper.AddClaimableReward"/>
    public static ClaimableReward AddClaimableReward(ClaimableReward origin, ClaimableReward addable) =>
        AdventureBossHelper.AddClaimableReward(origin, addable);

    /// <summary>Reads everything at a state root, by default the newest. Calls run one after another.</summary>
    public Task RefreshAllByCurrentState(HashDigest<SHA256>? stateRootHash = null) => _last = RefreshAfterAsync(_last, stateRootHash);

    /// <summary>A floor of the newest season's boss; null when he has no such floor.</summary>
    public AdventureBossFloorSheet.Row? FindFloor(int floor)
    {
        var boss = Boss?.Id;
        return TableSheets.Instance.AdventureBossFloorSheet.Values.FirstOrDefault(row => row.AdventureBossId == boss && row.Floor == floor);
    }

    /// <summary>The price that opens the floors from this one on.</summary>
    public AdventureBossUnlockFloorCostSheet.Row? GetCurrentUnlockFloorCost(int floor) =>
        FindFloor(floor) is { } row && TableSheets.Instance.AdventureBossUnlockFloorCostSheet.TryGetValue(row.Id, out var cost)
            ? cost
            : null;

    /// <summary>The rewards for the hero's bounty, or for one that is greater by an amount.</summary>
    public ClaimableReward GetCurrentBountyRewards(long additionalAmount = 0)
    {
        var states = States.Instance;
        var season = additionalAmount > 0
            ? Season.Value?.WithBounty(states.CurrentAvatarState!.Name, states.GoldBalanceState!.Gold.Currency * additionalAmount)
            : Season.Value;
        return season?.AddBountyRewards(Nothing) ?? Nothing;
    }

    /// <summary>The seasons that a claim would pay out: all since the last claimed one.</summary>
    public IEnumerable<AdventureBossSeason> GetClaimableSeasons()
    {
        var oldest = Game.Instance.Agent.BlockIndex - States.Instance.GameConfigState!.AdventureBossClaimInterval;
        return EndedSeasons.TakeWhile(season => season.Info.EndBlockIndex > oldest && !season.IsClaimed);
    }

    public ClaimableReward GetClaimableRewards() => GetClaimableSeasons().Aggregate(Nothing, (reward, season) => season.AddRewards(reward));

    internal void Follow(long blockIndex)
    {
        if (blockIndex == SeasonInfo.Value.EndBlockIndex || blockIndex == SeasonInfo.Value.NextStartBlockIndex)
        {
            RefreshAllByCurrentState().Beside("A turn of the adventure boss's seasons");
        }
    }

    private static void Remind(SeasonInfo season, long tip)
    {
        if (season.Season == 0 || GameConfig.IsKoreanBuild)
        {
            return;
        }

        Reserve("PUSH_ADVENTURE_BOSS_SEASON_END_HOUR_AGO_CONTENT", season.EndBlockIndex - BlocksPerHour);
        Reserve("PUSH_ADVENTURE_BOSS_SEASON_END_CONTENT", season.EndBlockIndex);
        Reserve("PUSH_ADVENTURE_BOSS_SEASON_START_CONTENT", season.NextStartBlockIndex);

        void Reserve(string text, long blockIndex) =>
            PushNotifier.Reserve(
                text, L10nManager.Localize(text), (blockIndex - tip).BlockToTimeSpan(), PushNotifier.PushType.AdventureBoss);
    }

    private async Task RefreshAfterAsync(Task before, HashDigest<SHA256>? stateRootHash)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        var agent = Game.Instance.Agent;
        var hero = States.Instance.CurrentAvatarState?.Address ?? default;
        var root = stateRootHash ?? agent.BlockTipStateRootHash;
        var tip = agent.BlockIndex;
        var next = SeasonInfo.Value.Season + 1; // most times nothing newer has begun, and one question is enough
        var reading = AdventureBossSeason.ReadAsync(agent, root, next, RememberedSeasons + 1, hero);
        var asked = agent.GetStateAsync(root, Addresses.AdventureBoss, AdventureBossModule.LatestSeasonAddress);
        await Task.WhenAll(reading, asked);
        var info = asked.Result is List newest ? new SeasonInfo(newest) : new(0, 0, 0, 0);
        var seasons = info.Season <= next
            ? reading.Result
            : await AdventureBossSeason.ReadAsync(agent, root, info.Season, RememberedSeasons, hero);
        var running = seasons.Find(season => tip < season.Info.EndBlockIndex);
        EndedSeasons = [.. seasons.Where(season => season != running)];
        SeasonInfo.Value = info;
        Season.Value = running;
        CurrentState.Value = running is not null ? Phase.Progress : tip >= info.NextStartBlockIndex ? Phase.Ready : Phase.End;
        Remind(info, tip);
    }
}
