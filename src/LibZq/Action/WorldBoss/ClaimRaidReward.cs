namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Velmora.Helper;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Pays for each rank that the character's best fight of the season reached, once.</summary>
[ActionType("claim_raid_reward")]
public class ClaimRaidReward : WorldBossClaim, IClaimRaidRewardV1
{
    protected override IWorld Claim(IActionContext context, IWorld world)
    {
        var blockIndex = context.BlockIndex;
        var random = context.GetRandom();
        var sheets = world.GetSheets(
            typeof(RuneWeightSheet),
            typeof(WorldBossRankRewardSheet),
            typeof(WorldBossCharacterSheet),
            typeof(WorldBossListSheet),
            typeof(RuneSheet),
            typeof(MaterialItemSheet));
        var season = FindSeason(sheets.GetSheet<WorldBossListSheet>(), blockIndex);
        var raider = world.GetRaiderState(AvatarAddress, season.Id);
        var rank = WorldBossHelper.CalculateRank(
            sheets.GetSheet<WorldBossCharacterSheet>().Values.First(row => row.BossId == season.BossId), raider.HighScore);
        if (raider.LatestRewardRank >= rank)
        {
            throw new NotEnoughRankException();
        }

        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        var boost = boosts?.FindActive(BoostScheduleSheet.Targets.WorldBossRankReward, season.BossId, blockIndex);
        var inventory = world.GetInventoryV2(AvatarAddress);
        for (var i = raider.LatestRewardRank + 1; i <= rank; i++)
        {
            var (assets, materials) = WorldBossHelper.CalculateReward(
                i,
                season.BossId,
                sheets.GetSheet<RuneWeightSheet>(),
                sheets.GetSheet<WorldBossRankRewardSheet>(),
                sheets.GetSheet<RuneSheet>(),
                sheets.GetSheet<MaterialItemSheet>(),
                random,
                boost);
            world = Give(world, context, assets);
            foreach (var (material, count) in materials)
            {
                inventory.AddItem(material, count);
            }
        }

        raider.LatestRewardRank = rank;
        raider.ClaimedBlockIndex = blockIndex;
        return world
            .SetLegacyState(Addresses.GetRaiderAddress(AvatarAddress, season.Id), raider.Serialize())
            .SetInventory(AvatarAddress, inventory);
    }
}
