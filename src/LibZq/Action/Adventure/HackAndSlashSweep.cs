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

    public List<Guid> Costumes = [];
    public List<Guid> Equipments = [];
    public List<RuneSlotInfo> RuneInfos = [];
    public Address AvatarAddress;
    public int ApStoneCount;
    public int ActionPoint;
    public int WorldId;
    public int StageId;
    public int EntryCostItemId;
    public int EntryCostItemCount;

    /// <summary>
    /// Whether quests add what the sweep brings to what they have counted, and are paid. In older moves, which lack this mark, it takes
    /// the place of that.
    /// </summary>
    public bool AddsUp;

    IEnumerable<Guid> IHackAndSlashSweepV3.Costumes => Costumes;

    IEnumerable<Guid> IHackAndSlashSweepV3.Equipments => Equipments;

    IEnumerable<IValue> IHackAndSlashSweepV3.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    Address IHackAndSlashSweepV3.AvatarAddress => AvatarAddress;

    int IHackAndSlashSweepV3.ApStoneCount => ApStoneCount;

    int IHackAndSlashSweepV3.ActionPoint => ActionPoint;

    int IHackAndSlashSweepV3.WorldId => WorldId;

    int IHackAndSlashSweepV3.StageId => StageId;

    protected override Address Mover => AvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("costumes", Costumes.SerializeOrdered()),
        ("equipments", Equipments.SerializeOrdered()),
        ("runeInfos", RuneInfos.SerializeOrdered()),
        ("avatarAddress", AvatarAddress.Serialize()),
        ("apStoneCount", ApStoneCount.Serialize()),
        ("actionPoint", ActionPoint.Serialize()),
        ("worldId", WorldId.Serialize()),
        ("stageId", StageId.Serialize()),
        ("entryCostItemId", EntryCostItemId == 0 ? null : (Integer)EntryCostItemId),
        ("entryCostItemCount", EntryCostItemCount == 0 ? null : (Integer)EntryCostItemCount),
        ("addsUp", AddsUp ? (Tagvex.Types.Boolean)true : null));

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
        AvatarState avatarState,
        List<ItemBase> rewardItems,
        Dictionary<int, int> extraCounts,
        MaterialItemSheet materialItemSheet,
        bool addsUp = false)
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

        avatarState.QuestList.UpdateCollectQuest(addsUp ? avatarState.ItemMap.With(obtained) : obtained);

        void Add(ItemBase item, int count)
        {
            var (id, added) = avatarState.Inventory.AddItem(item, count);
            obtained.Add(id, added);
        }
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["runeInfos"].ToRuneSlotInfos();
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        ApStoneCount = plainValue["apStoneCount"].ToInteger();
        ActionPoint = plainValue["actionPoint"].ToInteger();
        WorldId = plainValue["worldId"].ToInteger();
        StageId = plainValue["stageId"].ToInteger();
        EntryCostItemId = plainValue.TryGetValue("entryCostItemId", out var itemId) ? (Integer)itemId : 0;
        EntryCostItemCount = plainValue.TryGetValue("entryCostItemCount", out var itemCount) ? (Integer)itemCount : 0;
        AddsUp = plainValue.ContainsKey("addsUp");
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckCounts(addressesHex);
        var blockIndex = context.BlockIndex;
        var avatar = context.PreviousState.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var world = context.PreviousState.CheckWorldId(avatar, WorldId);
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
        var (worldRow, stage) = world.RequireStage(sheets, WorldId, StageId, blockIndex, addressesHex);
        var progress = avatar.WorldInformation.Enter(worldRow, sheets.GetSheet<WorldSheet>(), blockIndex);
        if (!progress.IsPlayable(StageId))
        {
            throw new InvalidStageException($"{addressesHex}Aborted as the stage isn't playable;StageClearedId: {progress.StageClearedId}");
        }

        var config = world.RequireGameConfig(addressesHex);
        var wornEquipments = avatar.ValidateEquipmentsV3(Equipments, blockIndex, config);
        var wornCostumes = avatar.ValidateCostumeV2(Costumes, config);
        avatar.Wear(wornEquipments, wornCostumes, [], sheets, addressesHex);
        if (!sheets.GetSheet<SweepRequiredCPSheet>().TryGetValue(StageId, out var required))
        {
            throw new SheetRowColumnException($"{addressesHex}There is no row in SweepRequiredCPSheet: {StageId}");
        }

        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Adventure, wornEquipments, wornCostumes, RuneInfos, sheets.GetSheet<RuneListSheet>());
        var cp = avatar.Rate(
            wornEquipments, wornCostumes, runeSlots, runes, world.GetCollectionModifiers(AvatarAddress), sheets);
        if (cp < required.RequiredCP)
        {
            throw new NotEnoughCombatPointException($"{addressesHex}Aborted due to lack of player cp ({cp} < {required.RequiredCP})");
        }

        world = PayActionPoint(world, avatar, materialSheet, blockIndex, addressesHex);
        var costOfPlay = world.GetCostOfPlay(context.Signer, stage, sheets.GetSheet<StakeActionPointCoefficientSheet>());
        var playCount = costOfPlay < 1 ? 0 : (ApStoneCount * (config.ActionPointMax / costOfPlay)) + (ActionPoint / costOfPlay);
        if (playCount <= 0)
        {
            throw new PlayCountIsZeroException($"{addressesHex}playCount must be greater than 0. current playCount : {playCount}");
        }

        avatar.Inventory.PayEntry(
            stage,
            playCount,
            (EntryCostItemId, EntryCostItemCount),
            materialSheet,
            blockIndex,
            (nameof(HackAndSlashSweep), "entryCostItemId/entryCostItemCount", addressesHex));
        avatar.UpdateMonsterMap(sheets.GetSheet<StageWaveSheet>(), StageId, AddsUp);
        world = GiveRewards(world, context, avatar, stage, playCount, materialSheet, sheets.GetSheet<CharacterLevelSheet>());
        if (AddsUp)
        {
            avatar.UpdateQuestRewards(materialSheet);
        }

        return world.SetAvatarState(AvatarAddress, avatar).SetCp(AvatarAddress, BattleType.Adventure, cp);
    }

    private void CheckCounts(string addressesHex)
    {
        StageRules.CheckApStoneCount(ApStoneCount, UsableApStoneCount);
        if (ApStoneCount < 0 || ActionPoint < 0)
        {
            throw new ArgumentOutOfRangeException(
                $"{addressesHex} Aborted as the player give negative value ({ActionPoint} AP & {ApStoneCount} potions)");
        }
    }

    /// <summary>Takes all that the player offers, even if not all of it makes whole plays.</summary>
    private IWorld PayActionPoint(IWorld world, AvatarState avatar, MaterialItemSheet materialSheet, long blockIndex, string addressesHex)
    {
        if (ApStoneCount > 0)
        {
            avatar.Inventory.TakeApStones(ApStoneCount, materialSheet, blockIndex, addressesHex);
        }

        var current = world.GetActionPoint(avatar);
        return current >= ActionPoint
            ? world.SetActionPoint(AvatarAddress, current - ActionPoint)
            : throw new NotEnoughActionPointException(
                $"{addressesHex}Aborted due to insufficient action point: use AP({ActionPoint}) > current AP({current})");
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
        var itemBoost = boosts?.FindActive(BoostScheduleSheet.Targets.StageItemReward, StageId, context.BlockIndex);
        var favBoost = boosts?.FindActive(BoostScheduleSheet.Targets.StageFavReward, StageId, context.BlockIndex);
        var random = context.GetRandom();
        var extraCounts = new Dictionary<int, int>();
        var rewards = GetRewardItems(random, playCount, stage, materialSheet, itemBoost, extraCounts);
        UpdateInventory(avatar, rewards, extraCounts, materialSheet, AddsUp);
        for (var i = 0; i < playCount; i++)
        {
            var (level, exp) = avatar.GetLevelAndExp(levelSheet, StageId, 1);
            avatar.UpdateExp(level, exp, AddsUp);
            world = world.GiveAssets(context, AvatarAddress, StageSimulator.GetFavWaveRewards(random, stage, favBoost));
        }

        return world;
    }
}
