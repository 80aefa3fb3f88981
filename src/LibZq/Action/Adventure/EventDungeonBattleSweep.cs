/*
 * Grants the items and experience of up to 100 visits to a stage in one action, with no
 * simulation. Run makes the same checks and keeps the same ticket record and loadout as
 * EventDungeonBattle, but computes the gains from the stage row and the schedule instead of a
 * fight. It neither buys tickets nor marks the stage as cleared; avatar and record are changed in
 * memory and stored by the last line.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Takes the rewards of many visits at once, without a fight.</summary>
[ActionType(ActionTypeText)]
public class EventDungeonBattleSweep : EventDungeonAction, IEventDungeonBattleSweep
{
    public const string ActionTypeText = "event_dungeon_battle_sweep";
    public const int MaxPlayCount = 100;

    public int PlayCount { get; set; }

    /// <inheritdoc cref="HackAndSlashSweep.AddsUp"/>
    public bool AddsUp { get; set; }

    IEnumerable<Guid> IEventDungeonBattleSweep.Equipments => Equipments;

    IEnumerable<Guid> IEventDungeonBattleSweep.Costumes => Costumes;

    IEnumerable<Guid> IEventDungeonBattleSweep.Foods => Foods;

    IEnumerable<IValue> IEventDungeonBattleSweep.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    protected override string TypeText => ActionTypeText;

    protected override IValue[] OwnFields
    {
        // The third value is written when AddsUp is true and left out otherwise, so a plain sweep
        // keeps a list of nine.
        get => [RuneInfos.SerializeOrdered(), PlayCount.Serialize(), .. AddsUp ? [(Tagvex.Types.Boolean)true] : Array.Empty<IValue>()];
        set
        {
            RuneInfos = value[0].ToRuneSlotInfos();
            PlayCount = value[1].ToInteger();
            // Judged by the presence of a third value, not by its content.
            AddsUp = value.Length > 2;
        }
    }

    /// <summary>
    /// Open to callers outside Run, so it checks the range 1 to 100 itself and throws
    /// ArgumentOutOfRangeException; Run refuses the same counts earlier with exceptions of its own.
    /// </summary>
    public static List<ItemBase> GetRewardItems(
        IRandom random, int playCount, EventDungeonStageSheet.Row stageRow, MaterialItemSheet materialItemSheet) => playCount switch
    {
        < 1 => throw new ArgumentOutOfRangeException(nameof(playCount), "Play count must be greater than 0"),
        > MaxPlayCount => throw new ArgumentOutOfRangeException(
            nameof(playCount), $"Play count exceeds maximum allowed value. Requested: {playCount}, Maximum: {MaxPlayCount}"),
        _ => HackAndSlashSweep.GetRewardItems(random, playCount, stageRow, materialItemSheet),
    };

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        // Both bounds are tested before any state is read; a count below 1 would otherwise reach
        // TryUseTickets.
        if (PlayCount < 1)
        {
            throw new PlayCountIsZeroException($"{addressesHex}playCount must be greater than 0. current playCount : {PlayCount}");
        }

        if (PlayCount > MaxPlayCount)
        {
            throw new ExceedPlayCountException(
                $"{addressesHex}playCount exceeds maximum allowed value. Requested: {PlayCount}, Maximum: {MaxPlayCount}");
        }

        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var sheets = world.GetSheets(SheetSets.Simulator | SheetSets.ItemRequirement,
        [
            typeof(EventScheduleSheet), typeof(EventDungeonSheet), typeof(EventDungeonStageSheet), typeof(EventDungeonStageWaveSheet),
            typeof(EnemySkillSheet), typeof(CharacterSheet), typeof(CharacterLevelSheet), typeof(CostumeStatSheet),
            typeof(MaterialItemSheet), typeof(ItemRequirementSheet), typeof(EquipmentItemRecipeSheet),
            typeof(EquipmentItemSubRecipeSheetV2), typeof(EquipmentItemOptionSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
            typeof(BuffLimitSheet), typeof(BuffLinkSheet),
        ]);
        var (schedule, dungeon, stage) = RequireRows(sheets, blockIndex, addressesHex);
        var config = world.RequireGameConfig();
        var (equipments, costumes) = avatar.Wear(Equipments, Costumes, Foods, config, sheets, blockIndex, addressesHex);
        var info = ReadInfo(world, schedule, blockIndex);
        // The tickets for all visits are asked for in one call: if it fails, the whole sweep is
        // refused rather than cut down to what is left.
        if (!info.TryUseTickets(PlayCount))
        {
            throw NoTickets(info, PlayCount, addressesHex);
        }

        CheckOrder(info, dungeon, addressesHex);
        (world, var runeSlots, var runes) = world.KeepLoadout(
            AvatarAddress, BattleType.Adventure, equipments, costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());
        // Rated before the experience below is added, so a level gained by this sweep is not in
        // the stored cp.
        var cp = avatar.Rate(equipments, costumes, runeSlots, runes, world.GetCollectionModifiers(AvatarAddress), sheets);

        avatar.UpdateInventory(GetRewardItems(context.GetRandom(), PlayCount, stage, sheets.GetSheet<MaterialItemSheet>()), AddsUp);
        // Worked out for PlayCount visits at once; the stage is passed as a number derived from
        // its id, not as the id itself.
        var (level, exp) = avatar.GetLevelAndExpForEventDungeon(
            sheets.GetSheet<CharacterLevelSheet>(), schedule, EventDungeonStageId.ToEventDungeonStageNumber(), PlayCount);
        avatar.UpdateExp(level, exp, AddsUp);
        if (AddsUp)
        {
            // Runs last, when items and experience are already in the avatar; without AddsUp the
            // step is left out.
            avatar.UpdateQuestRewards(sheets.GetSheet<MaterialItemSheet>());
        }

        return WriteInfo(world.SetAvatarState(AvatarAddress, avatar), info).SetCp(AvatarAddress, BattleType.Adventure, cp);
    }
}
