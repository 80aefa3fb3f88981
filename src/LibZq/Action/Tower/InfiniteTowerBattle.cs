/*
 * Carries out one fight on a tower floor, from the checks on gear to the rewards. Run first
 * applies the floor's rules to the gear, then ReadInfo brings the season's progress up to date and
 * refuses closed floors, PayTicket uses or buys a ticket, and KeepRunes stores the rune choice.
 * After that come the rating, the simulation and, on a win, the rewards. The avatar and the
 * InfiniteTowerInfo are objects changed along the way and written only at the end, while the world
 * is replaced at each step, so its newest value must be passed on.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Action.Exceptions;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Fights on one floor of a tower. Each floor can be won once in a season, and sets rules of its own.</summary>
[ActionType("infinite_tower_battle")]
public class InfiniteTowerBattle : AvatarAction, IInfiniteTowerBattleV1
{
    /// <summary>
    /// Tickets that one fight costs. PayTicket uses the same number for spending and for buying, so
    /// a purchase covers just one fight.
    /// </summary>
    public const int PlayCount = 1;

    /// <summary>
    /// Run loads these along with the sheet sets and passes the result to the rating and the
    /// simulation, which draw on the same tables as the checks.
    /// </summary>
    private static readonly Type[] SheetTypes =
    [
        typeof(InfiniteTowerFloorSheet), typeof(InfiniteTowerFloorWaveSheet), typeof(InfiniteTowerConditionSheet),
        typeof(InfiniteTowerScheduleSheet), typeof(EnemySkillSheet), typeof(CostumeStatSheet), typeof(RuneListSheet),
        typeof(RuneLevelBonusSheet), typeof(BuffLimitSheet), typeof(BuffLinkSheet),
    ];

    public int InfiniteTowerId { get; set; }

    public int FloorId { get; set; }

    public List<Guid> Equipments { get; set; } = [];

    public List<Guid> Costumes { get; set; } = [];

    public List<Guid> Foods { get; set; } = [];

    public List<RuneSlotInfo> RuneInfos { get; set; } = [];

    public bool BuyTicketIfNeeded { get; set; }

    /// <summary>Pays a ticket in the main currency, else in the floor's material.</summary>
    public bool UseQmzForTicket { get; set; }

    /// <summary>Pays a ticket from all piles of the material. Without it, as in older moves, the first pile must be large enough.</summary>
    public bool PaysFromAllPiles { get; set; } = true;

    IEnumerable<Guid> IInfiniteTowerBattleV1.Equipments => Equipments;

    IEnumerable<Guid> IInfiniteTowerBattleV1.Costumes => Costumes;

    IEnumerable<Guid> IInfiniteTowerBattleV1.Foods => Foods;

    IEnumerable<IValue> IInfiniteTowerBattleV1.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    /// <summary>
    /// The last key gets a value only when PaysFromAllPiles is true, because loading looks at the
    /// presence of the key and not at its value.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("infiniteTowerId", InfiniteTowerId.Serialize()),
        ("floorId", FloorId.Serialize()),
        ("equipments", Equipments.SerializeOrdered()),
        ("costumes", Costumes.SerializeOrdered()),
        ("foods", Foods.SerializeOrdered()),
        ("r", RuneInfos.SerializeOrdered()),
        ("buyTicketIfNeeded", BuyTicketIfNeeded.Serialize()),
        ("useQmzForTicket", UseQmzForTicket.Serialize()),
        ("paysFromAllPiles", PaysFromAllPiles ? PaysFromAllPiles.Serialize() : null));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        InfiniteTowerId = plainValue["infiniteTowerId"].ToInteger();
        FloorId = plainValue["floorId"].ToInteger();
        Equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
        Costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        Foods = plainValue["foods"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["r"].ToRuneSlotInfos();
        BuyTicketIfNeeded = plainValue["buyTicketIfNeeded"].ToBoolean();
        UseQmzForTicket = plainValue["useQmzForTicket"].ToBoolean();
        // Presence alone means true: a stored move without the key loads as false, although a
        // newly created action starts with true.
        PaysFromAllPiles = plainValue.ContainsKey("paysFromAllPiles");
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException(LogName, addressesHex, typeof(AvatarState), AvatarAddress);
        Done("TryGetAvatarState");
        var sheets = world.GetSheets(SheetSets.Item | SheetSets.Simulator | SheetSets.ItemRequirement, SheetTypes);
        Done("Get sheets");
        var floor = sheets.GetSheet<InfiniteTowerFloorSheet>().Require(FloorId, addressesHex, "floorSheet");
        var config = world.RequireGameConfig();
        // Foods take part in this check, but only equipment and costumes come back; the fight
        // receives the foods as ids further down.
        var (equipments, costumes) = avatar.Wear(Equipments, Costumes, Foods, config, sheets, blockIndex, addressesHex);
        // The floor checks return nothing that is used here, so they can stop the action only by
        // throwing, in which case no new world is returned.
        floor.ValidateFloorRestrictions(equipments, costumes);
        floor.ValidateEquipmentElementalType(equipments);
        Done("Validate fields");

        // This object carries resets, tickets and the cleared floor through the rest of the method
        // and is stored once, at the end.
        var info = ReadInfo(world, sheets, blockIndex, addressesHex);
        // The ticket is used before the outcome is known, so a lost fight costs one as well.
        world = PayTicket(world, context, avatar, info, floor, sheets.GetSheet<MaterialItemSheet>(), addressesHex);
        Done("Validate infinite tower info");
        (world, var runeSlots) = KeepRunes(world, sheets.GetSheet<RuneListSheet>());
        // Runs after the choice of runes went into the local world; if it throws, that world is
        // never returned and the choice is not kept.
        floor.ValidateRuneTypes(RuneInfos, sheets.GetSheet<RuneListSheet>());
        world = world.KeepItems(AvatarAddress, BattleType.InfiniteTower, equipments, costumes);

        var runes = world.GetRuneState(AvatarAddress, out var migrated);
        // Rune states are written back only when reading them changed their form.
        world = migrated ? world.SetRuneState(AvatarAddress, runes) : world;
        var collectionModifiers = world.GetCollectionModifiers(AvatarAddress);
        // Rated before the fight and without the foods, then checked against the floor's limits
        // and stored at the end whether the fight is won or lost.
        var cp = avatar.Rate(equipments, costumes, runeSlots, runes, collectionModifiers, sheets);
        floor.ValidateCpRequirements(cp);

        // The simulation and the rewards draw from this one generator in turn. Another draw in
        // between, or another order, would change the rewards that the same block gives.
        var random = context.GetRandom();
        // ReadInfo has already refused a floor that is cleared, so the last argument is false when
        // the simulation starts.
        var fight = new Fights(sheets, random, blockIndex, config.ShatterStrikeMaxDamage) { AddressesHex = addressesHex }
            .TowerFloor(
                new(avatar, runes, runeSlots, collectionModifiers) { Foods = Foods }, InfiniteTowerId, FloorId, info.IsCleared(FloorId));
        Done("Simulate");
        // Only a win moves the progress on and gives rewards. After a loss the used ticket, the
        // avatar and the rating are still stored.
        if (fight.Log.IsClear)
        {
            info.ClearFloor(FloorId);
            Done("Update infinite tower info");
            world = floor.ProcessRewards(
                context,
                world,
                avatar,
                AvatarAddress,
                sheets.GetSheet<EquipmentItemSheet>(),
                sheets.GetSheet<MaterialItemSheet>(),
                sheets.GetSheet<ConsumableItemSheet>(),
                sheets.GetSheet<CostumeItemSheet>(),
                random).RecordFloorClear(InfiniteTowerId, FloorId, blockIndex);
            Done("Process rewards (first clear)");
            Tell(addressesHex, "Recorded floor {FloorId} clear for infinite tower {InfiniteTowerId}", FloorId, InfiniteTowerId);
        }

        // Must follow the rewards and the payment, since both work on the avatar object and this
        // is where it is saved.
        world = world
            .SetAvatarState(AvatarAddress, avatar)
            .SetInfiniteTowerInfo(AvatarAddress, info)
            .SetCp(AvatarAddress, BattleType.InfiniteTower, cp);
        Done("Set states");
        return world;
    }

    /// <summary>
    /// Sets the form of the step log that the calls to Done in Run write to.
    /// </summary>
    private protected override StepLog BeginLog(string addressesHex) => StepLog.InBrackets(LogName, addressesHex);

    /// <summary>How far the character came this season. Floors open one after the other.</summary>
    private InfiniteTowerInfo ReadInfo(IWorldState world, Sheets sheets, long blockIndex, string addressesHex)
    {
        var info = world.GetInfiniteTowerInfo(AvatarAddress, InfiniteTowerId);
        if (info.InfiniteTowerId != InfiniteTowerId)
        {
            throw new InvalidOperationException($"Season mismatch: Expected {InfiniteTowerId}, but found {info.InfiniteTowerId}");
        }

        var scheduleSheet = sheets.GetSheet<InfiniteTowerScheduleSheet>();
        var schedule = scheduleSheet.Values.FirstOrDefault(row => row.InfiniteTowerId == InfiniteTowerId)
            ?? throw new SheetRowNotFoundException(addressesHex, scheduleSheet.Name, InfiniteTowerId);
        schedule.ValidateInfiniteTowerId(InfiniteTowerId, addressesHex);
        schedule.ValidateScheduleTiming(blockIndex, InfiniteTowerId, addressesHex);
        schedule.ValidateFloorRange(FloorId, addressesHex);
        // True once per season: with a start at block 1000, a last reset at 900 leads to a reset,
        // and after one at 1005 the condition is false. A refill is tried only when no reset is
        // due.
        if (info.LastResetBlockIndex < schedule.StartBlockIndex)
        {
            // Logged before the reset because the message shows the old LastResetBlockIndex.
            Tell(
                addressesHex,
                "Performed season reset at block {BlockIndex} (LastResetBlockIndex: {LastResetBlockIndex} -> {NewLastResetBlockIndex}, "
                + "StartBlockIndex: {StartBlockIndex})",
                blockIndex, info.LastResetBlockIndex, blockIndex, schedule.StartBlockIndex);
            info.PerformSeasonReset(blockIndex, schedule.DailyFreeTickets, schedule.MaxTickets);
        }
        else if (info.TryRefillDailyTickets(schedule.DailyFreeTickets, schedule.MaxTickets, blockIndex, schedule.ResetIntervalBlocks))
        {
            Tell(addressesHex, "Refilled daily tickets at block {BlockIndex}", blockIndex);
        }

        // The first floor of the schedule needs no earlier win. With a FloorBegin of 1, floor 5
        // needs a ClearedFloor of at least 4, and 3 throws.
        if (FloorId > schedule.FloorBegin && info.ClearedFloor < FloorId - 1)
        {
            throw new Exceptions.StageNotClearedException(LogName, addressesHex, FloorId - 1, info.ClearedFloor);
        }

        return info.IsCleared(FloorId)
            ? throw new FloorAlreadyClearedException(LogName, addressesHex, FloorId, info.ClearedFloor)
            : info;
    }

    /// <summary>
    /// Uses a ticket that is there, or else buys one if the player allowed it. The world changes
    /// only when the main currency pays; a payment in material and the ticket count live in the
    /// avatar and info objects, which Run saves later.
    /// </summary>
    private IWorld PayTicket(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        InfiniteTowerInfo info,
        InfiniteTowerFloorSheet.Row floor,
        MaterialItemSheet materialSheet,
        string addressesHex)
    {
        if (info.TryUseTickets(PlayCount))
        {
            return world;
        }

        if (!BuyTicketIfNeeded)
        {
            throw new NotEnoughInfiniteTowerTicketsException(LogName, addressesHex, PlayCount, info.RemainingTickets);
        }

        // The prices below are nullable and read with Value, which throws when the floor has no
        // price of the chosen kind.
        floor.ValidateCurrencyForTicketPurchase(context, world, AvatarAddress, UseQmzForTicket, addressesHex, PaysFromAllPiles);
        if (UseQmzForTicket)
        {
            world = world.PayFee(context, world.GetGoldCurrency(), floor.QmzCost!.Value);
            // Reached only after the fee was taken, as PayFee has then returned the new world.
            Tell(addressesHex, "Purchased ticket with QMZ: {Cost}", floor.QmzCost);
        }
        else if (!avatar.Inventory.RemoveFungibleItem(
            materialSheet[floor.MaterialCostId!.Value].ItemId, context.BlockIndex, floor.MaterialCostCount!.Value))
        {
            throw new NotEnoughMaterialException(
                $"[{LogName}][{addressesHex}] Not enough material to purchase ticket: needs {floor.MaterialCostCount}");
        }
        else
        {
            Tell(addressesHex, "Purchased ticket with Material: {MaterialId} x {Count}", floor.MaterialCostId, floor.MaterialCostCount);
        }

        info.AddTickets(PlayCount);
        info.IncreaseNumberOfTicketPurchases();
        Tell(addressesHex, "Added ticket. Remaining tickets: {Tickets}", info.RemainingTickets);
        // The bought ticket is spent through the same call as a free one, so adding it must come
        // first. If it still cannot be used, the throw discards the payment along with the rest of
        // the action.
        return info.TryUseTickets(PlayCount)
            ? world
            : throw new InvalidOperationException($"[{LogName}][{addressesHex}] Ticket purchase did not result in usable tickets.");
    }

    /// <summary>
    /// Serilog fills named holes by position, so the values must stand in the order of the holes in
    /// the text, with the addresses put in front here.
    /// </summary>
    private static void Tell(string addressesHex, string what, params object?[] values) =>
        Log.Verbose("[InfiniteTowerBattle][{AddressesHex}] " + what, [addressesHex, .. values]);

    /// <summary>The first time, the slots that are open in adventures open here, too.</summary>
    private (IWorld World, RuneSlotState RuneSlots) KeepRunes(IWorld world, RuneListSheet runeListSheet)
    {
        // Copies only while the tower has no slots of its own and adventures have some; later
        // changes to the adventure slots are not carried over.
        if (world.GetRuneSlots(AvatarAddress, BattleType.InfiniteTower) is null
            && world.GetRuneSlots(AvatarAddress, BattleType.Adventure) is { } adventure)
        {
            var slots = new RuneSlotState(BattleType.InfiniteTower);
            foreach (var slot in adventure.GetRuneSlot().Where(slot => !slot.IsLock))
            {
                // Slots are matched by Index. One that the new state lacks is passed over.
                slots.GetRuneSlot().Find(own => own.Index == slot.Index)?.Unlock();
            }

            // Must be stored before the call below, which gets the slots from this world.
            world = world.SetLegacyState(RuneSlotState.DeriveAddress(AvatarAddress, BattleType.InfiniteTower), slots.Serialize());
        }

        return world.KeepRunes(AvatarAddress, BattleType.InfiniteTower, RuneInfos, runeListSheet);
    }
}
