/*
 * Holds ten rune slots for one battle type and checks what is put into them. Both update methods
 * first run CheckSlots on the whole request, then CheckRune on each rune before it is equipped.
 * UpdateSlot empties everything first and skips locked slots, while UpdateSlotV2 changes slots one
 * at a time and throws on a locked one that is asked for. Unlock opens a slot for later updates.
 */
namespace Velmora.Model.State;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using Velmora.TableData;
using static Velmora.Model.EnumType.RuneSlotType;

/// <summary>The rune slots of a character for one kind of battle.</summary>
public class RuneSlotState : IState
{
    private readonly List<RuneSlot> _slots;

    public RuneSlotState(BattleType battleType)
    {
        BattleType = battleType;
        // Each slot's index equals its place in the list, and later slots stand at the end. The
        // List constructor relies on this when it fills up shorter records.
        _slots =
        [
            new(0, Default, RuneType.Stat, false),
            new(1, Qmz, RuneType.Stat, true),
            new(2, RuneSlotType.Stake, RuneType.Stat, true),
            new(3, Default, RuneType.Skill, false),
            new(4, Qmz, RuneType.Skill, true),
            new(5, RuneSlotType.Stake, RuneType.Skill, true),
            new(6, Crystal, RuneType.Stat, true),
            new(7, Crystal, RuneType.Skill, true),
            new(8, Default, RuneType.Stat, false),
            new(9, Default, RuneType.Skill, false),
        ];
    }

    /// <summary>Records of 6 and of 8 slots get the slots that came later.</summary>
    public RuneSlotState(List serialized)
    {
        BattleType = serialized[0].ToEnum<BattleType>();
        _slots = serialized[1].ToList(slot => new RuneSlot((List)slot));
        if (_slots.Count is 6 or 8)
        {
            // Takes the missing slots from a fresh set: a record of 6 gains slots 6 to 9, a record
            // of 8 gains 8 and 9. Slots already in the record keep their runes and locks.
            _slots.AddRange(new RuneSlotState(BattleType)._slots.Skip(_slots.Count));
        }
    }

    public BattleType BattleType { get; }

    /// <summary>
    /// The name of the enum member is part of the address, so renaming a BattleType member would
    /// move the record.
    /// </summary>
    public static Address DeriveAddress(Address avatarAddress, BattleType battleType) =>
        avatarAddress.Derive($"rune_slot_state_{battleType}");

    /// <summary>
    /// Hands out the list itself, not a copy, so changes made by a caller are changes to this
    /// state.
    /// </summary>
    public List<RuneSlot> GetRuneSlot() => _slots;

    public List<RuneSlotInfo> GetEquippedRuneSlotInfos() =>
        [.. _slots.Where(slot => !slot.IsLock && slot.RuneId.HasValue).Select(slot => new RuneSlotInfo(slot.Index, slot.RuneId!.Value))];

    /// <summary>Empties all slots, then fills them; passes over runes for locked ones.</summary>
    public void UpdateSlot(List<RuneSlotInfo>? runeInfos, RuneListSheet runeListSheet)
    {
        CheckSlots(runeInfos);
        _slots.ForEach(slot => slot.Unequip());
        foreach (var slot in _slots.Where(slot => !slot.IsLock))
        {
            // An unlocked slot that the request does not name stays empty.
            if (runeInfos.Find(info => info.SlotIndex == slot.Index) is { } info)
            {
                CheckRune(slot, info.RuneId, runeListSheet);
                slot.Equip(info.RuneId);
            }
        }

        // OfType drops the empty slots, so several of them do not count as duplicates. Since this
        // looks at the slots and not at the request, a rune asked for in a locked slot is not
        // counted.
        var runes = _slots.Select(slot => slot.RuneId).OfType<int>().ToArray();
        if (runes.Distinct().Count() < runes.Length)
        {
            throw new DuplicatedRuneIdException($"[{nameof(RuneSlotState)}]");
        }
    }

    /// <summary>Goes slot by slot: refuses locked ones, and runes that at this moment still sit in another.</summary>
    public void UpdateSlotV2(List<RuneSlotInfo>? runeInfos, RuneListSheet runeListSheet)
    {
        CheckSlots(runeInfos);
        foreach (var slot in _slots)
        {
            // A slot that is not named is emptied, even a locked one; the lock matters just when a
            // rune is asked for.
            if (runeInfos.Find(info => info.SlotIndex == slot.Index) is not { RuneId: var runeId })
            {
                slot.Unequip();
                continue;
            }

            if (slot.IsLock)
            {
                throw new SlotIsLockedException($"[{nameof(RuneSlotState)}] Index : {slot.Index}");
            }

            CheckRune(slot, runeId, runeListSheet);
            // Slots before this one already hold their new runes, later ones still their old.
            // Moving a rune from slot 0 to slot 1 works, as slot 0 has been emptied by then;
            // moving it from slot 1 to slot 0 throws, as slot 1 still holds it.
            if (_slots.Exists(other => other != slot && other.RuneId == runeId))
            {
                throw new DuplicatedRuneIdException($"[{nameof(RuneSlotState)}] RuneId : {runeId}");
            }

            slot.Equip(runeId);
        }
    }

    public void Unlock(int index)
    {
        var slot = _slots.Find(slot => slot.Index == index)
            ?? throw new SlotNotFoundException($"[{nameof(RuneSlotState)}] Index : {index}");
        // Opening a slot twice is an error, so a caller cannot take a repeat for a fresh unlock.
        if (!slot.IsLock)
        {
            throw new SlotIsAlreadyUnlockedException($"[{nameof(RuneSlotState)}] Index : {index}");
        }

        slot.Unlock();
    }

    public IValue Serialize() => new List(BattleType.Serialize(), new List(_slots.Select(slot => slot.Serialize())));

    /// <summary>
    /// Refuses a null request, a slot index named twice and an index that no slot has. It runs
    /// before any slot is touched, and NotNull tells the compiler that the list can be used once
    /// this returns. An empty list passes and leads to emptied slots.
    /// </summary>
    private void CheckSlots([NotNull] List<RuneSlotInfo>? runeInfos)
    {
        if (runeInfos is null)
        {
            throw new RuneInfosIsEmptyException($"[{nameof(RuneSlotState)}]");
        }

        if (runeInfos.DistinctBy(info => info.SlotIndex).Count() < runeInfos.Count)
        {
            throw new DuplicatedRuneSlotIndexException($"[{nameof(RuneSlotState)}]");
        }

        if (runeInfos.Exists(info => !_slots.Exists(slot => slot.Index == info.SlotIndex)))
        {
            throw new SlotNotFoundException($"[{nameof(RuneSlotState)}]");
        }
    }

    /// <summary>
    /// The rune has to be in the sheet, its type has to match the slot's, and its place of use has
    /// to suit the battle type, checked in this order. Each failure has its own exception, so a
    /// rune that breaks two rules reports the first.
    /// </summary>
    private void CheckRune(RuneSlot slot, int runeId, RuneListSheet runeListSheet)
    {
        var place = $"[{nameof(RuneSlotState)}] Index : {slot.Index} /";
        if (!runeListSheet.TryGetValue(runeId, out var row))
        {
            throw new RuneListNotFoundException($"{place} runeId : {runeId}");
        }

        var runeType = (RuneType)row.RuneType;
        var usePlace = (RuneUsePlace)row.UsePlace;
        if (runeType != slot.RuneType)
        {
            throw new SlotRuneTypeException($"{place} {slot.RuneType} != {runeType}");
        }

        if (!BattleType.IsEquippableRune(usePlace))
        {
            throw new IsEquippableRuneException($"{place} runePlace : {usePlace}");
        }
    }
}
