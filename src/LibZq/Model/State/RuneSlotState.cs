namespace Velmora.Model.State;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using static Velmora.Model.EnumType.RuneSlotType;

/// <summary>The rune slots of a character for one kind of battle.</summary>
public class RuneSlotState : IState
{
    private readonly List<RuneSlot> _slots;

    public RuneSlotState(BattleType battleType)
    {
        BattleType = battleType;
        _slots =
        [
            new(0, Default, RuneType.Stat, false),
            new(1, Qmz, RuneType.Stat, true),
            new(2, Stake, RuneType.Stat, true),
            new(3, Default, RuneType.Skill, false),
            new(4, Qmz, RuneType.Skill, true),
            new(5, Stake, RuneType.Skill, true),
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
            _slots.AddRange(new RuneSlotState(BattleType)._slots.Skip(_slots.Count));
        }
    }

    public BattleType BattleType { get; }

    public List<RuneSlot> GetRuneSlot() => _slots;

    public List<RuneSlotInfo> GetEquippedRuneSlotInfos() =>
        [.. _slots.Where(slot => !slot.IsLock && slot.RuneId.HasValue).Select(slot => new RuneSlotInfo(slot.Index, slot.RuneId!.Value))];

    public void Unlock(int index)
    {
        var slot = _slots.Find(slot => slot.Index == index)
            ?? throw new SlotNotFoundException($"[{nameof(RuneSlotState)}] Index : {index}");
        if (!slot.IsLock)
        {
            throw new SlotIsAlreadyUnlockedException($"[{nameof(RuneSlotState)}] Index : {index}");
        }

        slot.Unlock();
    }

    public IValue Serialize() => new List(BattleType.Serialize(), new List(_slots.Select(slot => slot.Serialize())));
}
