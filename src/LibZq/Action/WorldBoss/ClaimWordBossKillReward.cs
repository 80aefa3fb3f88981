namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Pays for the levels of the boss that the character saw fall, without another fight.</summary>
[ActionType("claim_world_boss_kill_reward")]
public class ClaimWordBossKillReward : WorldBossClaim, IClaimWordBossKillRewardV1
{
    protected override IWorld Claim(IActionContext context, IWorld world)
    {
        var sheets = world.GetSheets(
            typeof(WorldBossCharacterSheet),
            typeof(RuneSheet),
            typeof(RuneWeightSheet),
            typeof(WorldBossListSheet),
            typeof(WorldBossKillRewardSheet),
            typeof(MaterialItemSheet));
        var season = FindSeason(sheets.GetSheet<WorldBossListSheet>(), context.BlockIndex);
        var raider = world.GetRaiderState(AvatarAddress, season.Id);
        var rank = WorldBossHelper.CalculateRank(
            sheets.GetSheet<WorldBossCharacterSheet>().Values.First(row => row.BossId == season.BossId), raider.HighScore);
        var recordAddress = Addresses.GetWorldBossKillRewardRecordAddress(AvatarAddress, season.Id);
        var record = Read(world, recordAddress, stored => new WorldBossKillRewardRecord(stored));
        var boss = Read(world, Addresses.GetWorldBossAddress(season.Id), stored => new WorldBossState(stored));
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        return world.SetWorldBossKillReward(
            context,
            recordAddress,
            record,
            rank,
            boss,
            sheets.GetSheet<RuneWeightSheet>(),
            sheets.GetSheet<WorldBossKillRewardSheet>(),
            sheets.GetSheet<RuneSheet>(),
            sheets.GetSheet<MaterialItemSheet>(),
            context.GetRandom(),
            world.GetInventoryV2(AvatarAddress),
            AvatarAddress,
            context.Signer,
            boosts?.FindActive(BoostScheduleSheet.Targets.WorldBossKillReward, boss.Id, context.BlockIndex));
    }
}
