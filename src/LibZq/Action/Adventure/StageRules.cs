namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;

/// <summary>What a stage asks of those who fight in it and of those who only sweep it.</summary>
internal static class StageRules
{
    public static readonly (int World, int Stage) EndOfNinthWorld = (9, 450);

    private const int TenthWorld = 10;

    public static void CheckApStoneCount(int count, int limit)
    {
        if (count > limit)
        {
            throw new UsageLimitExceedException(
                $"Exceeded the amount of ap stones that can be used apStoneCount : {count} > UsableApStoneCount : {limit}");
        }
    }

    /// <summary>The tenth world opens behind the last stage of the ninth, for characters that have opened others.</summary>
    public static IWorld OpenTenthWorld(this IWorld world, Address avatarAddress)
    {
        var address = avatarAddress.Derive("world_ids");
        return world.TryGetLegacyState(address, out List? stored)
            && stored.ToList(StateExtensions.ToInteger) is var ids
            && !ids.Contains(TenthWorld)
            ? world.SetLegacyState(address, ids.Append(TenthWorld).Distinct().Order().Select(id => id.Serialize()).Serialize())
            : world;
    }

    public static IWorld CheckWorldId(this IWorld world, AvatarState avatar, int worldId)
    {
        if (worldId == TenthWorld && avatar.WorldInformation.IsStageCleared(EndOfNinthWorld.Stage))
        {
            world = world.OpenTenthWorld(avatar.Address);
        }

        world.ValidateWorldId(avatar.Address, worldId);
        return world;
    }

    public static (WorldSheet.Row World, StageSheet.Row Stage) RequireStage(
        this IWorldState world, Sheets sheets, int worldId, int stageId, long blockIndex, string addressesHex)
    {
        var row = sheets.GetSheet<WorldSheet>().Require(worldId, addressesHex);
        if (stageId < row.StageBegin || stageId > row.StageEnd)
        {
            throw new SheetRowColumnException(
                $"{addressesHex}{worldId} world is not contains {stageId} stage: {row.StageBegin}-{row.StageEnd}");
        }

        return WorldOpenGate.IsStageOpen(world, row, stageId, blockIndex)
            ? (row, sheets.GetSheet<StageSheet>().Require(stageId, addressesHex))
            : throw new StageNotOpenedException(stageId, worldId);
    }

    /// <summary>How far the character has come in the world. A world that is newer than the character opens now.</summary>
    public static WorldInformation.World Enter(this WorldInformation progress, WorldSheet.Row row, WorldSheet worldSheet, long blockIndex)
    {
        if (!progress.TryGetWorld(row.Id, out var world))
        {
            progress.AddAndUnlockNewWorld(row, blockIndex, worldSheet);
            progress.TryGetWorld(row.Id, out world);
        }

        return world;
    }

    /// <summary>Takes the material that some stages cost for each play. The player says how much, so that it is never a surprise.</summary>
    public static void PayEntry(
        this Inventory inventory,
        StageSheet.Row stage,
        int playCount,
        (int Id, int Count) declared,
        MaterialItemSheet materialSheet,
        long blockIndex,
        (string Action, string Field, string AddressesHex) names)
    {
        if (stage.EntryCostItemId < 1)
        {
            if (declared != default)
            {
                throw Mismatch("Entry cost must not be set for stages without entry material cost.");
            }

            return;
        }

        var cost = checked(stage.EntryCostItemCount * playCount);
        if (declared != (stage.EntryCostItemId, cost))
        {
            throw Mismatch(
                $"Declared entry cost mismatch. Declared: ({declared.Id}, {declared.Count}), Expected: ({stage.EntryCostItemId}, {cost})");
        }

        inventory.TakeForStage(materialSheet.Require(stage.EntryCostItemId, names.AddressesHex), cost, blockIndex, names.AddressesHex);

        InvalidActionFieldException Mismatch(string message) => new(names.Action, names.AddressesHex, names.Field, message);
    }

    public static void TakeApStones(
        this Inventory inventory, int count, MaterialItemSheet materialSheet, long blockIndex, string addressesHex) =>
        inventory.TakeForStage(materialSheet.Values.First(row => row.ItemSubType is ItemSubType.ApStone), count, blockIndex, addressesHex);

    /// <summary>The action points of one play: fewer for those who stake.</summary>
    public static int GetCostOfPlay(this IWorldState world, Address signer, StageSheet.Row stage, StakeActionPointCoefficientSheet sheet)
    {
        var staked = world.GetStaked(signer);
        if (staked.Sign <= 0 || staked < staked.Currency * sheet.OrderedRows.Min(row => row.RequiredGold))
        {
            return stage.CostAP;
        }

        return sheet.FindLevelByStakedAmount(signer, staked) is >= 1 and var level
            ? sheet.GetActionPointByStaking(stage.CostAP, 1, level)
            : stage.CostAP;
    }

    public static IWorld GiveAssets(
        this IWorld world, IActionContext context, Address avatarAddress, IEnumerable<(string Ticker, int Amount)> rewards)
    {
        foreach (var (ticker, amount) in rewards)
        {
            world = world.MintReward(context, context.Signer, avatarAddress, Currencies.GetCurrencyByTicker(ticker) * amount);
        }

        return world;
    }

    private static void TakeForStage(this Inventory inventory, MaterialItemSheet.Row row, int count, long blockIndex, string addressesHex)
    {
        if (!inventory.RemoveFungibleItem(row.ItemId, blockIndex, count))
        {
            throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({row.Id})");
        }
    }
}
