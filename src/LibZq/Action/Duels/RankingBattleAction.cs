/*
 * Runs a fight between two characters in the weekly arena and leaves the parts that differ between
 * versions to derived classes. Run refuses an ended arena, a fight against oneself, an invalid
 * loadout or too little stage progress, then loads the opponent and the board and calls Fight.
 * Fight reads both records, remembers them, lets Play simulate on copies, adds the rewards to the
 * avatar and stores everything in a new world. Equipping and rewards change the avatar object in
 * memory, and they last just because Fight saves it.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public interface IRankingBattleV2
{
    Address AvatarAddress { get; }

    Address EnemyAddress { get; }

    Address WeeklyArenaAddress { get; }

    IEnumerable<Guid> CostumeIds { get; }

    IEnumerable<Guid> EquipmentIds { get; }

    /// <summary>
    /// Null unless an implementer supplies it; RankingBattleAction does not, so readers of the
    /// interface must expect null.
    /// </summary>
    IEnumerable<Guid>? ConsumableIds => null;
}

/// <summary>A fight of the weekly arena, which there was before the one with rounds.</summary>
public abstract class RankingBattleAction : PlayerAction, IRankingBattleV2
{
    /// <summary>
    /// Handed to the simulator by both versions as the stage of the fight.
    /// </summary>
    public const int StageId = 999999;

    public Address AvatarAddress;
    public Address EnemyAddress;
    public Address WeeklyArenaAddress;
    public List<Guid> CostumeIds = [];
    public List<Guid> EquipmentIds = [];

    private const int RequiredStage = 25;

    Address IRankingBattleV2.AvatarAddress => AvatarAddress;

    Address IRankingBattleV2.EnemyAddress => EnemyAddress;

    Address IRankingBattleV2.WeeklyArenaAddress => WeeklyArenaAddress;

    IEnumerable<Guid> IRankingBattleV2.CostumeIds => CostumeIds;

    IEnumerable<Guid> IRankingBattleV2.EquipmentIds => EquipmentIds;

    protected override Address Mover => AvatarAddress;

    /// <summary>
    /// Lists the opponent next to the mover, since a fight involves both characters.
    /// </summary>
    protected override Address[] Named => [AvatarAddress, EnemyAddress];

    /// <summary>
    /// RankingBattle11 inherits this, so both versions log under the same name.
    /// </summary>
    protected override string LogName => nameof(RankingBattle);

    /// <summary>
    /// The keys mix two spellings, avatarAddress and costume_ids. They are part of the stored form
    /// and must match those in LoadPlainValueInternal exactly, so evening them out would break the
    /// loading of stored actions.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("enemyAddress", EnemyAddress.Serialize()),
        ("weeklyArenaAddress", WeeklyArenaAddress.Serialize()),
        ("costume_ids", CostumeIds.SerializeOrdered()),
        ("equipment_ids", EquipmentIds.SerializeOrdered()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        EnemyAddress = plainValue["enemyAddress"].ToAddress();
        WeeklyArenaAddress = plainValue["weeklyArenaAddress"].ToAddress();
        CostumeIds = plainValue["costume_ids"].ToList(StateExtensions.ToGuid);
        EquipmentIds = plainValue["equipment_ids"].ToList(StateExtensions.ToGuid);
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        // An absent sheet and a stored Null value both count as no arena sheet. What follows from
        // the answer is up to the version's IsOver.
        if (IsOver(context.BlockIndex, world.GetLegacyState(Addresses.GetSheetAddress<ArenaSheet>()) is not (null or Null)))
        {
            throw new ActionObsoletedException(GetType().Name);
        }

        if (AvatarAddress == EnemyAddress)
        {
            throw new InvalidAddressException($"{addressesHex}Aborted as the signer tried to battle for themselves.");
        }

        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        Done("Get AgentAvatarStates");
        var sheets = world.GetSheetsV100291(SheetSets.RankingSimulator, typeof(CharacterSheet), typeof(CostumeStatSheet));
        Done("Get Sheets");
        // Changes the avatar object but not the world, so a refusal or an early return below
        // leaves the stored equipment as it was.
        Wear(world, avatar, context.BlockIndex, addressesHex);
        if (!avatar.WorldInformation.TryGetUnlockedWorldByStageClearedBlockIndex(out var last) || last.StageClearedId < RequiredStage)
        {
            throw new NotEnoughClearedStageLevelException(addressesHex, RequiredStage, last.StageClearedId);
        }

        var enemy = world.GetAvatarState(EnemyAddress) ?? throw new FailedLoadStateException(
            $"{addressesHex}Aborted as the avatar state of the opponent ({EnemyAddress}) was failed to load.");
        Done("Get Enemy AvatarState");
        // A missing board is no error: the action ends with the world it started from, and the
        // avatar dressed above is not saved.
        if (!world.TryGetLegacyState(WeeklyArenaAddress, out Dictionary? board))
        {
            return world;
        }

        Done($"Get WeeklyArenaState ({WeeklyArenaAddress.ToHex()})");
        // The flag is checked before Fight, so an ended board gives no fight, no rewards and no
        // change to the records.
        return board["ended"].ToBoolean()
            ? throw new WeeklyArenaStateAlreadyEndedException()
            : Fight(context, world, board, avatar, enemy, sheets, addressesHex);
    }

    /// <param name="arenaSheetExists">The arena with rounds has begun.</param>
    protected abstract bool IsOver(long blockIndex, bool arenaSheetExists);

    /// <summary>
    /// Says whether Wear checks the item requirements at this block. RankingBattle11 overrides it
    /// to leave out early blocks.
    /// </summary>
    protected virtual bool ChecksItemRequirement(long blockIndex) => true;

    /// <summary>The records of both stand beside the board; whoever has none yet gets one.</summary>
    private protected virtual IWorld Fight(
        IActionContext context, IWorld world, Dictionary board, AvatarState avatar, AvatarState enemy, Sheets sheets, string addressesHex)
    {
        var characterSheet = sheets.GetSheet<CharacterSheet>();
        var costumeStatSheet = sheets.GetSheet<CostumeStatSheet>();
        var mine = world.GetArenaInfo(WeeklyArenaAddress, avatar, characterSheet, costumeStatSheet);
        // Tests the challenger's record alone; the opponent's remaining challenges play no part.
        CheckChallenges(mine.Info, addressesHex);
        Done("Validate ArenaInfo");
        var enemys = world.GetArenaInfo(WeeklyArenaAddress, enemy, characterSheet, costumeStatSheet);
        // Play may change the records it is given, so it gets clones. The untouched objects go to
        // Remember, which would otherwise end up showing the values after the fight.
        var info = (ArenaInfo)mine.Info.Clone();
        var enemyInfo = (ArenaInfo)enemys.Info.Clone();
        Remember(new EnemyPlayerDigest(enemy), mine.Info, enemys.Info);
        TakeRewards(avatar, Play(context.GetRandom(), avatar, enemy, info, enemyInfo, sheets, addressesHex));
        // The avatar is stored after TakeRewards, so the new equipment and the rewards are saved
        // together, and each record goes back to the address it was read from.
        world = world
            .SetAvatarState(AvatarAddress, avatar)
            .SetLegacyState(mine.Address, info.Serialize())
            .SetLegacyState(enemys.Address, enemyInfo.Serialize());
        Done("Serialize AvatarState");
        // A new record on either side means that a fighter may be missing from the address list.
        // When both records existed, the list is not read or written.
        return mine.IsNew || enemys.IsNew ? AddToList(world) : world;
    }

    /// <summary>Fights, counts the result in both records and gives the rewards.</summary>
    private protected abstract IEnumerable<ItemBase> Play(
        IRandom random, AvatarState avatar, AvatarState enemy, ArenaInfo info, ArenaInfo enemyInfo, Sheets sheets, string addressesHex);

    private protected void Tell(Simulator simulator, string addressesHex) => Log.Verbose(
        "{AddressesHex}Execute RankingBattle({AvatarAddress}); result: {Result} event count: {EventCount}",
        addressesHex,
        AvatarAddress,
        simulator.Log.Outcome,
        simulator.Log.Count);

    /// <summary>Keeps what there was before the fight, for those who watch the action.</summary>
    protected abstract void Remember(EnemyPlayerDigest enemy, ArenaInfo info, ArenaInfo enemyInfo);

    private protected void TakeRewards(AvatarState avatar, IEnumerable<ItemBase> rewards)
    {
        // Play has already returned when this method starts, as its result is an argument here, so
        // this step marks the end of the simulation.
        Done("Simulate()");
        // Sorting by id fixes the order in which items enter the inventory, so that it does not
        // hang on the order the simulator gave. Rewards with equal ids keep their relative order.
        foreach (var reward in rewards.OrderBy(reward => reward.Id))
        {
            avatar.Inventory.AddItem(reward);
        }

        Done("Add Reward Items");
    }

    private protected static void CheckChallenges(ArenaInfo info, string addressesHex)
    {
        // The last challenge can still be used: a count of 1 passes, 0 is refused.
        if (info.DailyChallengeCount < 1)
        {
            throw new NotEnoughWeeklyArenaChallengeCountException(
                addressesHex + NotEnoughWeeklyArenaChallengeCountException.BaseMessage);
        }
    }

    private protected override StepLog BeginLog(string addressesHex)
    {
        Log.Write(
            LogLevel,
            "{AddressesHex}RankingBattle exec started. costume: ({CostumeIds}), equipment: ({EquipmentIds})",
            addressesHex,
            CostumeIds,
            EquipmentIds);
        return new("{AddressesHex}RankingBattle ", addressesHex, LogLevel);
    }

    private void Wear(IWorld world, AvatarState avatar, long blockIndex, string addressesHex)
    {
        // Validation comes before either way of equipping, so the branch without requirement
        // checks still works on validated equipment and costumes.
        var equipments = avatar.ValidateEquipmentsV2(EquipmentIds, blockIndex);
        avatar.ValidateCostume(CostumeIds);
        var costumes = avatar.GetNonFungibleItems<Costume>(CostumeIds);
        Done("Validate Equipments");
        if (ChecksItemRequirement(blockIndex))
        {
            var sheets = world.GetSheets(SheetSets.ItemRequirement);
            avatar.Wear(equipments, costumes, [], sheets, addressesHex);
        }
        else
        {
            // This way takes ids instead of item objects: the requested equipment ids first, then
            // those of the costumes found in the avatar.
            avatar.EquipItems([.. EquipmentIds, .. costumes.Select(costume => costume.ItemId)]);
        }

        Done("Equip Equipments");
    }

    private IWorld AddToList(IWorld world)
    {
        // The list has its own address derived from the arena's, so each weekly arena address
        // leads to a separate list.
        var address = WeeklyArenaAddress.Derive("address_list");
        // The first new fighter of an arena finds no list and starts from an empty one.
        var list = world.TryGetLegacyState(address, out List? stored) ? stored : List.Empty;
        foreach (var fighter in new[] { AvatarAddress.Serialize(), EnemyAddress.Serialize() })
        {
            // Skips a fighter who is already listed. If the challenger is in the list and the
            // opponent is not, the list grows by one; if both are new, the challenger comes first.
            list = list.Contains(fighter) ? list : list.Add(fighter);
        }

        return world.SetLegacyState(address, list);
    }
}
