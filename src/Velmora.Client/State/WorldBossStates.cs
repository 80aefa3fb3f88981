namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.Model.State;

/// <summary>The world boss, and how the chosen hero stands against him. Between two seasons, the last one counts.</summary>
public static class WorldBossStates
{
    private static readonly RunLocal<Records> Current = new(() => new());

    public static bool IsOnSeason => Current.Value.IsOnSeason;

    public static ReactiveValue<WorldBossState?> WorldBossState => Current.Value.Boss;

    /// <summary>The hero's record of the season; null before his first fight.</summary>
    public static ReactiveValue<RaiderState?> RaiderState => Current.Value.Raider;

    /// <summary>The hero's record of the last season; null when nobody has looked for it since that season's end.</summary>
    public static RaiderState? PreRaiderState => Current.Value.PreRaiders.GetValueOrDefault(ActionManager.Hero);

    /// <summary>The boss's levels that the hero has defeated, and whether they were paid for.</summary>
    public static WorldBossKillRewardRecord? KillReward => Current.Value.KillReward;

    /// <summary>Whether the hero has reached a rank that was not paid for yet; not while its reward is being claimed.</summary>
    public static ReactiveValue<bool> HasGradeRewards => Current.Value.HasGradeRewards;

    /// <summary>Reads all for the chosen hero.</summary>
    public static async Task SetAsync(HashDigest<SHA256> stateRootHash, long blockIndex)
    {
        var records = Current.Value;
        var hero = ActionManager.Hero;
        var isOnSeason = WorldBossFrontHelper.TryGetCurrentRow(blockIndex, out var season);
        if (!isOnSeason && !WorldBossFrontHelper.TryGetPreviousRow(blockIndex, out season))
        {
            return; // there has never been a season
        }

        var boss = Read(Addresses.GetWorldBossAddress(season!.Id));
        var raider = Read(Addresses.GetRaiderAddress(hero, season.Id));
        var kills = Read(Addresses.GetWorldBossKillRewardRecordAddress(hero, season.Id));
        var reading = ++records.Asked;
        await Task.WhenAll(boss, raider, kills);
        if (States.Instance.CurrentAvatarState?.Address != hero || reading < records.Taken)
        {
            return; // another hero was chosen meanwhile, or something newer is known
        }

        records.Taken = reading;
        records.IsOnSeason = isOnSeason;
        records.KillReward = kills.Result is { } levels ? new(levels) : null;
        records.Boss.Value = boss.Result is { } known ? new(known) : null;
        var record = raider.Result is { } fought ? new RaiderState(fought) : null;
        if (!isOnSeason)
        {
            records.PreRaiders[hero] = record;
        }

        records.Raider.Value = record;
        records.UpdateGradeRewards();

        async Task<List?> Read(Address address) =>
            await Game.Instance.Agent.GetStateAsync(stateRootHash, ReservedAddresses.LegacyAccount, address) as List;
    }

    private sealed class Records
    {
        public Records() => LoadingHelper.ReceivingGradeRewards.Subscribe(_ => UpdateGradeRewards());

        /// <summary>How often the records were asked for.</summary>
        public int Asked { get; set; }

        /// <summary>Which of the answers is shown.</summary>
        public int Taken { get; set; }

        public bool IsOnSeason { get; set; }

        public ReactiveValue<WorldBossState?> Boss { get; } = new(null);

        public ReactiveValue<RaiderState?> Raider { get; } = new(null);

        public Dictionary<Address, RaiderState?> PreRaiders { get; } = [];

        public WorldBossKillRewardRecord? KillReward { get; set; }

        public ReactiveValue<bool> HasGradeRewards { get; } = new(false);

        public void UpdateGradeRewards() => HasGradeRewards.Value =
            !LoadingHelper.ReceivingGradeRewards.Value
                && Raider.Value is { } raider
                && Boss.Value is { Id: var id }
                && TableSheets.Instance.WorldBossCharacterSheet.TryGetValue(id, out var boss)
                && raider.LatestRewardRank < WorldBossHelper.CalculateRank(boss, raider.HighScore);
    }
}
