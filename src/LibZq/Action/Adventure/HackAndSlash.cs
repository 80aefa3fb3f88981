/*
 * Plays a stage TotalPlayCount times in one action and stores the outcome. The work is in the
 * longer Execute, whose order matters: counts, progress and gear are checked, entry items, stones
 * and action points are paid, the fights run, and then quests, stage buffs, avatar and counters
 * are brought up to date. The avatar is one object changed in memory throughout and stored near
 * the end, while each step on the world returns a new one that has to be kept. A throw at any step
 * returns no world, so payments made before it do not last.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using System.Diagnostics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Skill;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Fights in a stage, once or several times.</summary>
[ActionType("hack_and_slash22")]
public class HackAndSlash : GameAction, IHackAndSlashV10
{
    public const int UsableApStoneCount = 10;

    private static readonly ActivitySource Activities = new("LibZq.Action.HackAndSlash");

    /// <summary>
    /// A sheet that Execute or its helpers read through GetSheet has to be loaded by this list or
    /// by the Quest and Simulator sets. BoostScheduleSheet is fetched apart, because the action
    /// also runs without it.
    /// </summary>
    private static readonly Type[] SheetTypes =
    [
        typeof(WorldSheet), typeof(StageSheet), typeof(StageWaveSheet), typeof(EnemySkillSheet), typeof(CostumeStatSheet),
        typeof(CharacterSheet), typeof(SkillSheet), typeof(QuestRewardSheet), typeof(QuestItemRewardSheet),
        typeof(EquipmentItemRecipeSheet), typeof(WorldUnlockSheet), typeof(MaterialItemSheet), typeof(ItemRequirementSheet),
        typeof(EquipmentItemSubRecipeSheetV2), typeof(EquipmentItemOptionSheet), typeof(CrystalStageBuffGachaSheet),
        typeof(CrystalRandomBuffSheet), typeof(StakeActionPointCoefficientSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
        typeof(RuneOptionSheet), typeof(BuffLimitSheet), typeof(BuffLinkSheet),
    ];

    public List<Guid> Costumes { get; set; } = [];

    public List<Guid> Equipments { get; set; } = [];

    public List<Guid> Foods { get; set; } = [];

    public List<RuneSlotInfo> RuneInfos { get; set; } = [];

    public int WorldId { get; set; }

    public int StageId { get; set; }

    /// <summary>The buff that the player chose among those it has drawn.</summary>
    public int? StageBuffId { get; set; }

    public Address AvatarAddress { get; set; }

    /// <summary>
    /// Plays in total, those paid by stones included: with 10 here and stones worth 4 plays, 6 are
    /// left to pay in points.
    /// </summary>
    public int TotalPlayCount { get; set; } = 1;

    public int ApStoneCount { get; set; }

    public int EntryCostItemId { get; set; }

    public int EntryCostItemCount { get; set; }

    IEnumerable<Guid> IHackAndSlashV10.Costumes => Costumes;

    IEnumerable<Guid> IHackAndSlashV10.Equipments => Equipments;

    IEnumerable<Guid> IHackAndSlashV10.Foods => Foods;

    IEnumerable<IValue> IHackAndSlashV10.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    /// <summary>
    /// An entry item id or count of 0 and a missing buff are handed over as null.
    /// LoadPlainValueInternal matches this by reading an absent key as 0 or null, so a new optional
    /// value needs both sides.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("costumes", Costumes.SerializeOrdered()),
        ("equipments", Equipments.SerializeOrdered()),
        ("foods", Foods.SerializeOrdered()),
        ("r", RuneInfos.SerializeOrdered()),
        ("worldId", WorldId.Serialize()),
        ("stageId", StageId.Serialize()),
        ("avatarAddress", AvatarAddress.Serialize()),
        ("totalPlayCount", TotalPlayCount.Serialize()),
        ("apStoneCount", ApStoneCount.Serialize()),
        ("entryCostItemId", EntryCostItemId == 0 ? null : (Integer)EntryCostItemId),
        ("entryCostItemCount", EntryCostItemCount == 0 ? null : (Integer)EntryCostItemCount),
        ("stageBuffId", StageBuffId?.Serialize()));

    /// <summary>
    /// Charges the gas and unpacks the context for the longer overload, which charges none itself.
    /// </summary>
    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        return Execute(context.PreviousState, context.Signer, context.BlockIndex, context.GetRandom(), context);
    }

    /// <summary>Runs the action. Without a context it gives no currencies; everything else is the same.</summary>
    public IWorld Execute(IWorld states, Address signer, long blockIndex, IRandom random, IActionContext? context)
    {
        var addressesHex = $"[{signer.ToHex()}, {AvatarAddress.ToHex()}]";
        // Disposed when the method ends, also by a throw, so the trace is closed on a refusal too.
        using var trace = new StepTrace(Activities, nameof(HackAndSlash), addressesHex, blockIndex);
        CheckCounts(addressesHex);
        trace.Begin("Get AvatarState");
        var avatar = states.RequireAvatar(signer, AvatarAddress, addressesHex);
        var world = states.CheckWorldId(avatar, WorldId);

        trace.Begin("Get Sheets");
        var sheets = world.GetSheets(SheetSets.Quest | SheetSets.Simulator, SheetTypes);
        var materialSheet = sheets.GetSheet<MaterialItemSheet>();

        trace.Begin("Get StageSheet");
        var (worldRow, stage) = world.RequireStage(sheets, WorldId, StageId, blockIndex, addressesHex);

        trace.Begin("Validate World");
        CheckProgress(avatar.WorldInformation, worldRow, sheets.GetSheet<WorldSheet>(), blockIndex, addressesHex);

        trace.Begin("Validate Items");
        var config = world.RequireGameConfig(addressesHex);
        var equipments = avatar.ValidateEquipmentsV3(Equipments, blockIndex, config);
        var foodIds = avatar.ValidateConsumableV2(Foods, blockIndex, config);
        var costumes = avatar.ValidateCostumeV2(Costumes, config);
        // Takes the entry cost from the inventory in memory, after the gear has passed its checks;
        // it becomes lasting with SetAvatarState far below.
        avatar.Inventory.PayEntry(
            stage,
            TotalPlayCount,
            (EntryCostItemId, EntryCostItemCount),
            materialSheet,
            blockIndex,
            (nameof(HackAndSlash), "EntryCostItemId/EntryCostItemCount", addressesHex));

        trace.Begin("Check StateState", "CheckState");
        var costOfPlay = world.GetCostOfPlay(signer, stage, sheets.GetSheet<StakeActionPointCoefficientSheet>());
        world = PayActionPoint(world, avatar, costOfPlay, materialSheet, blockIndex, addressesHex);

        trace.Begin("Unequip items", "UnequipItems");
        avatar.Wear(equipments, costumes, foodIds, sheets, addressesHex);

        trace.Begin("Get QuestSheet");
        // Quests join the list before the fights, so the list that UpdateQuestRewards goes through
        // at the end already holds them.
        AddNewQuests(avatar, sheets, trace);

        trace.Begin("Get skillState", "GetSkillState");
        // Read before the fights, since they can change the answer. It decides whether stage buffs
        // apply at all, and is compared again at the end to find a first clear.
        var wasCleared = avatar.WorldInformation.IsStageCleared(StageId);
        var buffs = wasCleared ? null : GetStageBuffs(world);
        // At most one buff goes into the fights, and the same one serves all plays of this action.
        // Without drawn buffs the list is empty.
        var skills = buffs is { SkillIds.Count: > 0 } ? [ChooseBuff(buffs, sheets)] : new List<Skill>();

        trace.Begin("Update slotState", "UpdateSlotState");
        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Adventure, equipments, costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());

        trace.Begin("Simulator.Simulate()", "Simulator");
        var loop = Elapsed.Start();
        var collectionModifiers = world.GetCollectionModifiers(AvatarAddress);
        // Kept because the fights can raise the level; both counters at the end receive the level
        // from before them.
        var levelBefore = avatar.Level;
        var won = 0;
        var stars = 0;
        // The result is not checked: without the sheet the fights simply get no boosts.
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        var fights = new Fights(sheets, random, blockIndex, config.ShatterStrikeMaxDamage) { Boosts = boosts };
        var challenger = new Challenger(avatar, runes, runeSlots, collectionModifiers) { Foods = Foods };
        foreach (var play in fights.Stage(challenger, WorldId, StageId, TotalPlayCount, skills))
        {
            // Cleared waves add up over all plays, lost ones too: plays that clear 3, 2 and 3
            // waves give 8 stars.
            stars += play.Log.ClearedWaveNumber;
            if (play.Log.IsClear)
            {
                won++;
                world = (WorldId, StageId) == StageRules.EndOfNinthWorld ? world.OpenTenthWorld(AvatarAddress) : world;
            }

            // Currencies are given play by play and need the context; a run without one skips them
            // but keeps the items and experience.
            if (context is not null)
            {
                world = world.GiveAssets(context, AvatarAddress, play.FungibleAssetRewards.Select(reward => (reward.Key, reward.Value)));
            }

            Log.Verbose(
                "{AddressesHex} {Source} {Process} by simulator({AvatarAddress}); blockIndex: {BlockIndex} worldId: {WorldId}, stageId: {StageId}, "
                + "result: {Result}, clearWave: {ClearWave}, totalWave: {TotalWave}",
                addressesHex, nameof(HackAndSlash), "Update avatar", AvatarAddress, blockIndex, WorldId, StageId,
                play.Log.Outcome, play.Log.ClearedWaveNumber, play.Log.WaveCount);
        }

        Log.Debug(
            "{AddressesHex} {Source} {Process} from #{BlockIndex}: {Elapsed}, Count: {PlayCount}",
            addressesHex, nameof(HackAndSlash), "loop Simulate", blockIndex, loop.Passed.TotalMilliseconds, TotalPlayCount);
        trace.Begin("Update AvatarState");
        avatar.UpdateQuestRewards(materialSheet);
        avatar.UpdatedAt = blockIndex;
        avatar.MailBox.CleanUp();
        // Null means that the stage had been cleared before this action, so there is no buff
        // record to bring up to date.
        if (buffs is not null)
        {
            // The stars are added first, because SpendStageBuffs stores the record and may replace
            // it with one for the next stage.
            buffs.Update(stars, sheets.GetSheet<CrystalStageBuffGachaSheet>());
            world = SpendStageBuffs(world, buffs, avatar.WorldInformation);
        }

        trace.Begin("Set States", "SetState");
        // Rated after the fights, so levels gained in them count, unlike in EventDungeonBattle.
        var cp = avatar.Rate(equipments, costumes, runeSlots, runes, collectionModifiers, sheets);
        world = world.SetAvatarState(AvatarAddress, avatar).SetCp(AvatarAddress, BattleType.Adventure, cp);
        // Ticks by 1 however many plays were won, since it compares the state before the first
        // play with the state after the last.
        if (!wasCleared && avatar.WorldInformation.IsStageCleared(StageId))
        {
            world = WorldOpenCounter.Tick(world, GlobalCounterType.STAGE_FIRST_CLEAR, StageId, 1, levelBefore, blockIndex);
        }

        // Counts wins, not plays: 5 plays with 3 wins pass 3, and a run without a win passes 0.
        return WorldOpenCounter.Tick(world, GlobalCounterType.STAGE_PLAY, StageId, won, levelBefore, blockIndex);
    }

    /// <summary>
    /// The indexed keys are required and a missing one fails the load; the three read through
    /// TryGetValue may be absent.
    /// </summary>
    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
        Foods = plainValue["foods"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["r"].ToRuneSlotInfos();
        WorldId = plainValue["worldId"].ToInteger();
        StageId = plainValue["stageId"].ToInteger();
        StageBuffId = plainValue.TryGetValue("stageBuffId", out var buffId) ? buffId.ToNullableInteger() : null;
        EntryCostItemId = plainValue.TryGetValue("entryCostItemId", out var itemId) ? (Integer)itemId : 0;
        EntryCostItemCount = plainValue.TryGetValue("entryCostItemCount", out var itemCount) ? (Integer)itemCount : 0;
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        TotalPlayCount = plainValue["totalPlayCount"].ToInteger();
        ApStoneCount = plainValue["apStoneCount"].ToInteger();
    }

    private static void AddNewQuests(AvatarState avatar, Sheets sheets, StepTrace trace)
    {
        var questSheet = sheets.GetQuestSheet();
        var known = avatar.QuestList.Select(quest => quest.Id).ToHashSet();
        // Ids in the sheet that the avatar lacks, in the sheet's order: with 1 and 2 known and 1,
        // 2, 3 in the sheet, this gives 3.
        int[] newIds = [.. questSheet.OrderedList!.Select(row => row.Id).Where(id => !known.Contains(id))];
        if (newIds.Length > 0)
        {
            trace.Begin("Update QuestList");
            avatar.QuestList.UpdateList(
                questSheet,
                sheets.GetSheet<QuestRewardSheet>(),
                sheets.GetSheet<QuestItemRewardSheet>(),
                sheets.GetSheet<EquipmentItemRecipeSheet>(),
                newIds);
        }
    }

    /// <summary>
    /// Runs before any state is read, so a malformed count is refused cheaply. The upper limit of
    /// stones is tested first, then the lower bounds.
    /// </summary>
    private void CheckCounts(string addressesHex)
    {
        StageRules.CheckApStoneCount(ApStoneCount, UsableApStoneCount);
        // PayActionPoint tests for more than 0 and would pass over a negative count as if no
        // stones were offered, so it is refused here.
        if (ApStoneCount < 0)
        {
            throw new InvalidItemCountException($"ApStone count must not be negative. Ap stone count: {ApStoneCount}");
        }

        // With 0 plays the loop would not run, yet the avatar and the loadout would still be
        // written.
        if (TotalPlayCount < 1)
        {
            throw new PlayCountIsZeroException(
                $"{addressesHex}playCount must not be zero or negative. Total play count : {TotalPlayCount}");
        }
    }

    /// <summary>Stages open one after the other.</summary>
    private void CheckProgress(WorldInformation progress, WorldSheet.Row row, WorldSheet worldSheet, long blockIndex, string addressesHex)
    {
        var world = progress.Enter(row, worldSheet, blockIndex);
        if (!world.IsUnlocked)
        {
            throw new InvalidWorldException($"{addressesHex}{WorldId} is locked.");
        }

        // The stored range of stages can lag behind the sheet, for example when the sheet's world
        // has grown; the progress then takes over the row.
        if (world.StageBegin != row.StageBegin || world.StageEnd != row.StageEnd)
        {
            progress.UpdateWorld(row);
        }

        // With nothing cleared in this world yet, its first stage is the one that may be played.
        if (!world.IsStageCleared && StageId != world.StageBegin)
        {
            throw new InvalidStageException(
                $"{addressesHex}Aborted as the stage ({WorldId}/{StageId - 1}) is not cleared; " +
                $"clear the stage ({world.Id}/{world.StageBegin}) first");
        }

        // With stage 12 cleared last, 13 passes because 12 is not above 12, and 14 is refused
        // because 13 is. Earlier stages can be replayed.
        if (world.IsStageCleared && StageId - 1 > world.StageClearedId)
        {
            throw new InvalidStageException(
                $"{addressesHex}Aborted as the stage ({WorldId}/{StageId - 1}) is not cleared; " +
                $"cleared stage is ({world.Id}/{world.StageClearedId}), so you can play stage ({world.Id}/{world.StageClearedId + 1})");
        }
    }

    /// <summary>Stones pay for as many plays as a full bar of points would; the other plays cost points.</summary>
    private IWorld PayActionPoint(
        IWorld world, AvatarState avatar, int costOfPlay, MaterialItemSheet materialSheet, long blockIndex, string addressesHex)
    {
        var paidByStones = 0;
        if (ApStoneCount > 0)
        {
            avatar.Inventory.TakeApStones(ApStoneCount, materialSheet, blockIndex, addressesHex);
            // The division rounds down before the stones multiply it: if the maximum were 120 and
            // a play cost 7, one stone would pay for 17 plays and two for 34. A cost of 0 would
            // divide by zero, so stones then pay for no play.
            paidByStones = costOfPlay == 0 ? 0 : DailyReward.ActionPointMax / costOfPlay * ApStoneCount;
        }

        var playCount = TotalPlayCount - paidByStones;
        // Stones worth more plays than were asked for are refused, not wasted: 34 paid plays
        // against a TotalPlayCount of 30 give -4 and throw.
        if (playCount < 0)
        {
            throw new InvalidRepeatPlayException(
                $"{addressesHex}Invalid TotalPlayCount({TotalPlayCount}) and ApStoneCount({ApStoneCount}). " +
                $"TotalPlayCount must be at least calculated apStonePlayCount({paidByStones}). Calculated ap play count: {playCount}");
        }

        var actionPoint = world.GetActionPoint(avatar);
        // Widened to long before multiplying, so a large play count cannot overflow into a small
        // or negative cost.
        var cost = (long)playCount * costOfPlay;
        Log.Verbose(
            "{AddressesHex} {Source} TotalPlayCount: {TotalPlayCount}, ApStoneCount: {ApStoneCount}, PlayCount by Ap stone: {ApStonePlayCount}, "
            + "Ap cost per 1 play: {MinimumCostAp}, BlockIndex: {BlockIndex}, PlayCount by action point: {ApPlayCount}, Used AP: {UsedAp}",
            addressesHex, nameof(HackAndSlash), TotalPlayCount, ApStoneCount, paidByStones, costOfPlay, blockIndex, playCount, cost);
        // Points equal to the cost are enough and leave 0. When stones cover all plays the cost is
        // 0 and the points stay as they were.
        return actionPoint >= cost
            ? world.SetActionPoint(AvatarAddress, actionPoint - cost)
            : throw new NotEnoughActionPointException(
                $"{addressesHex}Aborted due to insufficient action point: {actionPoint} < cost({cost}))");
    }

    /// <summary>
    /// The address depends on the avatar alone, so a character has one such record at a time.
    /// Without a stored one, a fresh record for StageId is made in memory and first stored by
    /// SpendStageBuffs.
    /// </summary>
    private CrystalRandomSkillState GetStageBuffs(IWorldState world)
    {
        var address = Addresses.GetSkillStateAddressFromAvatarAddress(AvatarAddress);
        return world.TryGetLegacyState(address, out List? stored) ? new(address, stored) : new(address, StageId);
    }

    private Skill ChooseBuff(CrystalRandomSkillState buffs, Sheets sheets)
    {
        var sheet = sheets.GetSheet<CrystalRandomBuffSheet>();
        // A choice that is missing or not among the drawn buffs raises no error; the drawn buff of
        // the highest rank takes its place.
        var id = StageBuffId is { } chosen && buffs.SkillIds.Contains(chosen) ? chosen : buffs.GetHighestRankSkill(sheet);
        return CrystalRandomSkillState.GetSkill(id, sheet, sheets.GetSheet<SkillSheet>());
    }

    /// <summary>The drawn buffs are gone after any play. The stars stay until the stage is cleared.</summary>
    private IWorld SpendStageBuffs(IWorld world, CrystalRandomSkillState buffs, WorldInformation progress)
    {
        progress.TryGetLastClearedStageId(out var cleared);
        // Once this stage counts as cleared, a new record for StageId + 1 replaces the old one at
        // the same address, and the collected stars go with it.
        if (cleared >= StageId)
        {
            buffs = new(buffs.Address, StageId + 1);
        }

        // Empties the drawn buffs whether the stage was cleared or not, so the next play needs a
        // new draw.
        buffs.Update([]);
        return world.SetLegacyState(buffs.Address, buffs.Serialize());
    }
}
