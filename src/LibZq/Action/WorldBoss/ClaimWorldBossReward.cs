namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Pays a character its share of the last season, by the damage that it did.</summary>
[ActionType("claim_world_boss_reward")]
public class ClaimWorldBossReward : WorldBossClaim
{
    /// <summary>In percent.</summary>
    public const decimal MinimumContribution = 0.0001m;

    protected override IWorld Claim(IActionContext context, IWorld world)
    {
        var sheets = world.GetSheets(SheetSets.Item, typeof(WorldBossListSheet), typeof(WorldBossContributionRewardSheet));
        var season = sheets.GetSheet<WorldBossListSheet>().FindPreviousRowByBlockIndex(context.BlockIndex);
        var raiderAddress = Addresses.GetRaiderAddress(AvatarAddress, season.Id);
        var raider = Read(world, raiderAddress, stored => new RaiderState(stored));
        if (raider.HasClaimedReward)
        {
            throw new AlreadyClaimedException();
        }

        var boss = Read(world, Addresses.GetWorldBossAddress(season.Id), stored => new WorldBossState(stored));
        var contribution = WorldBossHelper.CalculateContribution(boss.TotalDamage, raider.TotalScore);
        if (contribution < MinimumContribution)
        {
            throw new InvalidOperationException();
        }

        var avatar = world.GetAvatarState(AvatarAddress, getWorldInformation: false, getQuestList: false)
            ?? throw new FailedLoadStateException(AvatarAddress, typeof(AvatarState));
        var (items, assets) = WorldBossHelper.CalculateContributionReward(
            sheets.GetSheet<WorldBossContributionRewardSheet>()[boss.Id], contribution);
        if (items.Count == 0 && assets.Count == 0)
        {
            throw new InvalidClaimException();
        }

        var itemSheet = sheets.GetItemSheet();
        var random = context.GetRandom();
        foreach (var (id, count) in items)
        {
            avatar.Inventory.MintItem(itemSheet[id], count, tradable: false, random);
        }

        foreach (var asset in assets)
        {
            world = world.MintReward(context, context.Signer, AvatarAddress, asset);
        }

        raider.HasClaimedReward = true;
        return world
            .SetLegacyState(raiderAddress, raider.Serialize())
            .SetAvatarState(AvatarAddress, avatar, setWorldInformation: false, setQuestList: false);
    }
}
