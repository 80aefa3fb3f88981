/*
 * Pays out rewards as minted assets and inventory items. SetWorldBossKillReward draws a reward for
 * each open level, sends its assets through MintReward, which picks the holder by currency, and
 * collects the materials in the inventory. The record and the inventory passed in are changed in
 * place, while the world is replaced step by step, so the caller has to go on with the returned
 * one.
 */
namespace Velmora.Module;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

public static partial class LegacyModule
{
    /// <summary>Money for the player or for the character, whoever holds that currency.</summary>
    public static IWorld MintReward(
        this IWorld world, IActionContext context, Address agentAddress, Address avatarAddress, FungibleAssetValue reward) =>
        world.MintAsset(context, Currencies.PickAddress(reward.Currency, agentAddress, avatarAddress), reward);

    /// <summary>
    /// Gives the reward of every boss level that the character saw fall and has not claimed, one after the other from the same random
    /// source.
    /// </summary>
    public static IWorld SetWorldBossKillReward(
        this IWorld world,
        IActionContext context,
        Address rewardInfoAddress,
        WorldBossKillRewardRecord rewardRecord,
        int rank,
        WorldBossState bossState,
        RuneWeightSheet runeWeightSheet,
        WorldBossKillRewardSheet worldBossKillRewardSheet,
        RuneSheet runeSheet,
        MaterialItemSheet materialItemSheet,
        IRandom random,
        Inventory inventory,
        Address avatarAddress,
        Address agentAddress,
        BoostScheduleSheet.Row? killRewardBoost = null)
    {
        // Stands before the first draw and mint, so a refused claim leaves record, inventory and
        // random source as they were.
        if (!rewardRecord.IsClaimable(bossState.Level))
        {
            throw new InvalidClaimException();
        }

        // The array fixes the open levels before the loop marks them. With level 1 true and levels
        // 2 and 3 false, it holds 2 and 3. Their order decides which random draws each level gets.
        foreach (var level in rewardRecord.Keys.Where(level => !rewardRecord[level]).ToArray())
        {
            var (assets, materials) = WorldBossHelper.CalculateReward(
                rank, bossState.Id, runeWeightSheet, worldBossKillRewardSheet, runeSheet, materialItemSheet, random, killRewardBoost);
            rewardRecord[level] = true;
            foreach (var asset in assets)
            {
                world = world.MintReward(context, agentAddress, avatarAddress, asset);
            }

            foreach (var (material, count) in materials)
            {
                inventory.AddItem(material, count);
            }
        }

        // Stores the marks together with the items; without the record, the same levels would
        // count as open at the next claim.
        return world.SetLegacyState(rewardInfoAddress, rewardRecord.Serialize()).SetInventory(avatarAddress, inventory);
    }
}
