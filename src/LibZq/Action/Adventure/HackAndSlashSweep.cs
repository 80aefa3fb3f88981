namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Extensions;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes the rewards of many plays of a stage at once, without a fight, for characters that are strong enough.</summary>
[ActionType("hack_and_slash_sweep10")]
public class HackAndSlashSweep : PlayerAction, IHackAndSlashSweepV3
{
    public const int UsableApStoneCount = 100;

    public List<Guid> costumes = [];
    public List<Guid> equipments = [];
    public List<RuneSlotInfo> runeInfos = [];
    public Address avatarAddress;
    public int apStoneCount;
    public int actionPoint;
    public int worldId;
    public int stageId;
    public int entryCostItemId;
    public int entryCostItemCount;

    IEnumerable<Guid> IHackAndSlashSweepV3.Costumes => costumes;

    IEnumerable<Guid> IHackAndSlashSweepV3.Equipments => equipments;

    IEnumerable<IValue> IHackAndSlashSweepV3.RuneSlotInfos => runeInfos.Select(info => info.Serialize());

    Address IHackAndSlashSweepV3.AvatarAddress => avatarAddress;

    int IHackAndSlashSweepV3.ApStoneCount => apStoneCount;

    int IHackAndSlashSweepV3.ActionPoint => actionPoint;

    int IHackAndSlashSweepV3.WorldId => worldId;

    int IHackAndSlashSweepV3.StageId => stageId;

    protected override Address Mover => avatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("costumes", costumes.SerializeOrdered()),
        ("equipments", equipments.SerializeOrdered()),
        ("runeInfos", runeInfos.SerializeOrdered()),
        ("avatarAddress", avatarAddress.Serialize()),
        ("apStoneCount", apStoneCount.Serialize()),
        ("actionPoint", actionPoint.Serialize()),
        ("worldId", worldId.Serialize()),
        ("stageId", stageId.Serialize()),
        ("entryCostItemId", entryCostItemId == 0 ? null : (Integer)entryCostItemId),
        ("entryCostItemCount", entryCostItemCount == 0 ? null : (Integer)entryCostItemCount));

    public static List<ItemBase> GetRewardItems(
        IRandom random, int playCount, StageSheet.Row stageRow, MaterialItemSheet materialItemSheet,
        BoostScheduleSheet.Row? itemRewardBoost = null)
    {
        var extraCounts = new Dictionary<int, int>();
        var rewards = GetRewardItems(random, playCount, stageRow, materialItemSheet, itemRewardBoost, extraCounts);
        return extraCounts.Count == 0
            ? rewards
            : [.. rewards.Concat(StageSimulator.CreateItemRewardBoostExtras(extraCounts, materialItemSheet)).OrderBy(item => item.Id)];
    }

    /// <summary>What a boost gives on top is only counted. One draw says how many items each play drops.</summary>
    public static List<ItemBase> GetRewardItems(
        IRandom random,
        int playCount,
        StageSheet.Row stageRow,
        MaterialItemSheet materialItemSheet,
        BoostScheduleSheet.Row? itemRewardBoost,
        Dictionary<int, int> extraCounts)
    {
        var maxCount = random.Next(stageRow.DropItemMin, stageRow.DropItemMax + 1);
        var rewards = new List<ItemBase>();
        for (var i = 0; i < playCount; i++)
        {
            var drops = Simulator.SetRewardV2(StageSimulatorV1.SetItemSelector(stageRow, random), maxCount, random, materialItemSheet);
            rewards.AddRange(StageSimulator.SplitItemRewardBoost(drops, itemRewardBoost, extraCounts));
        }

        return [.. rewards.OrderBy(item => item.Id)];
    }

    public static void UpdateInventory(
        AvatarState avatarState, List<ItemBase> rewardItems, Dictionary<int, int> extraCounts, MaterialItemSheet materialItemSheet)
    {
        CollectionMap obtained = [];
        foreach (var item in rewardItems)
        {
            Add(item, 1);
        }

        foreach (var (id, count) in extraCounts.OrderBy(extra => extra.Key))
        {
            if (materialItemSheet.TryGetValue(id, out var row))
            {
                Add(StageSimulator.CreateItemRewardBoostItem(row), count);
            }
        }

        avatarState.questList.UpdateCollectQuest(obtained);

        void Add(ItemBase item, int count)
        {
            var (id, added) = avatarState.inventory.AddItem(item, count);
            obtained.Add(id, added);
        }
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
        runeInfos = plainValue["runeInfos"].ToRuneSlotInfos();
        avatarAddress = plainValue["avatarAddress"].ToAddress();
        apStoneCount = plainValue["apStoneCount"].ToInteger();
        actionPoint = plainValue["actionPoint"].ToInteger();
        worldId = plainValue["worldId"].ToInteger();
        stageId = plainValue["stageId"].ToInteger();
        entryCostItemId = plainValue.TryGetValue("entryCostItemId", out var itemId) ? (Integer)itemId : 0;
        entryCostItemCount = plainValue.TryGetValue("entryCostItemCount", out var itemCount) ? (Integer)itemCount : 0;
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckCounts(addressesHex);
        var blockIndex = context.BlockIndex;
        var avatar = context.PreviousState.RequireAvatar(context.Signer, avatarAddress, addressesHex);
        var world = context.PreviousState.CheckWorldId(avatar, worldId);
        var sheets = world.GetSheets(
            typeof(WorldSheet),
            typeof(StageSheet),
            typeof(MaterialItemSheet),
            typeof(StageWaveSheet),
            typeof(CharacterLevelSheet),
            typeof(ItemRequirementSheet),
            typeof(EquipmentItemRecipeSheet),
            typeof(EquipmentItemSubRecipeSheetV2),
            typeof(EquipmentItemOptionSheet),
            typeof(CharacterSheet),
            typeof(CostumeStatSheet),
            typeof(SweepRequiredCPSheet),
            typeof(StakeActionPointCoefficientSheet),
            typeof(RuneListSheet),
            typeof(RuneOptionSheet),
            typeof(RuneLevelBonusSheet));
        var materialSheet = sheets.GetSheet<MaterialItemSheet>();
        var (worldRow, stage) = world.RequireStage(sheets, worldId, stageId, blockIndex, addressesHex);
        var progress = avatar.worldInformation.Enter(worldRow, sheets.GetSheet<WorldSheet>(), blockIndex);
        if (!progress.IsPlayable(stageId))
        {
            throw new InvalidStageException($"{addressesHex}Aborted as the stage isn't playable;StageClearedId: {progress.StageClearedId}");
        }

        var config = world.RequireGameConfig(addressesHex);
        var wornEquipments = avatar.ValidateEquipmentsV3(equipments, blockIndex, config);
        var wornCostumes = avatar.ValidateCostumeV2(costumes, config);
        avatar.Wear(wornEquipments, wornCostumes, [], sheets, addressesHex);
        if (!sheets.GetSheet<SweepRequiredCPSheet>().TryGetValue(stageId, out var required))
        {
            throw new SheetRowColumnException($"{addressesHex}There is no row in SweepRequiredCPSheet: {stageId}");
        }

        (world, var runeSlots, var runes) = world.KeepLoadout(
            avatarAddress, BattleType.Adventure, wornEquipments, wornCostumes, runeInfos, sheets.GetSheet<RuneListSheet>());
        var cp = avatar.Rate(
            wornEquipments, wornCostumes, runeSlots, runes, world.GetCollectionModifiers(avatarAddress), sheets);
        if (cp < required.RequiredCP)
        {
            throw new NotEnoughCombatPointException($"{addressesHex}Aborted due to lack of player cp ({cp} < {required.RequiredCP})");
        }

        world = PayActionPoint(world, avatar, materialSheet, blockIndex, addressesHex);
        var costOfPlay = world.GetCostOfPlay(context.Signer, stage, sheets.GetSheet<StakeActionPointCoefficientSheet>());
        var playCount = costOfPlay < 1 ? 0 : (apStoneCount * (config.ActionPointMax / costOfPlay)) + (actionPoint / costOfPlay);
        if (playCount <= 0)
        {
            throw new PlayCountIsZeroException($"{addressesHex}playCount must be greater than 0. current playCount : {playCount}");
        }

        avatar.inventory.PayEntry(
            stage,
            playCount,
            (entryCostItemId, entryCostItemCount),
            materialSheet,
            blockIndex,
            (nameof(HackAndSlashSweep), "entryCostItemId/entryCostItemCount", addressesHex));
        avatar.UpdateMonsterMap(sheets.GetSheet<StageWaveSheet>(), stageId);
        world = GiveRewards(world, context, avatar, stage, playCount, materialSheet, sheets.GetSheet<CharacterLevelSheet>());
        return world.SetAvatarState(avatarAddress, avatar).SetCp(avatarAddress, BattleType.Adventure, cp);
    }

    private void CheckCounts(string addressesHex)
    {
        StageRules.CheckApStoneCount(apStoneCount, UsableApStoneCount);
        if (apStoneCount < 0 || actionPoint < 0)
        {
            throw new ArgumentOutOfRangeException(
                $"{addressesHex} Aborted as the player give negative value ({actionPoint} AP & {apStoneCount} potions)");
        }
    }

    /// <summary>Takes all that the player offers, even if not all of it makes whole plays.</summary>
    private IWorld PayActionPoint(IWorld world, AvatarState avatar, MaterialItemSheet materialSheet, long blockIndex, string addressesHex)
    {
        if (apStoneCount > 0)
        {
            avatar.inventory.TakeApStones(apStoneCount, materialSheet, blockIndex, addressesHex);
        }

        var current = world.GetActionPoint(avatar);
        return current >= actionPoint
            ? world.SetActionPoint(avatarAddress, current - actionPoint)
            : throw new NotEnoughActionPointException(
                $"{addressesHex}Aborted due to insufficient action point: use AP({actionPoint}) > current AP({current})");
    }

    private IWorld GiveRewards(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        StageSheet.Row stage,
        int playCount,
        MaterialItemSheet materialSheet,
        CharacterLevelSheet levelSheet)
    {
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        var itemBoost = boosts?.FindActive(BoostScheduleSheet.Targets.StageItemReward, stageId, context.BlockIndex);
        var favBoost = boosts?.FindActive(BoostScheduleSheet.Targets.StageFavReward, stageId, context.BlockIndex);
        var random = context.GetRandom();
        var extraCounts = new Dictionary<int, int>();
        var rewards = GetRewardItems(random, playCount, stage, materialSheet, itemBoost, extraCounts);
        UpdateInventory(avatar, rewards, extraCounts, materialSheet);
        for (var i = 0; i < playCount; i++)
        {
            var (level, exp) = avatar.GetLevelAndExp(levelSheet, stageId, 1);
            avatar.UpdateExp(level, exp);
            world = world.GiveAssets(context, avatarAddress, StageSimulator.GetFavWaveRewards(random, stage, favBoost));
        }

        return world;
    }
}
