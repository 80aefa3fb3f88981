namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;

/// <summary>One crafting slot of a character.</summary>
public class CombinationSlotState : State
{
    public CombinationSlotState(Address address, int index) : base(address) => Index = index;

    public CombinationSlotState(Dictionary serialized) : base(serialized) => throw new NotImplementedException();

    public long WorkCompleteBlockIndex { get; set; }

    public long WorkStartBlockIndex { get; set; }

    public AttachmentActionResult? Result { get; set; }

    public int? PetId { get; set; }

    public int Index { get; set; }

    public bool IsUnlocked { get; set; }

    public long RequiredBlockIndex => WorkCompleteBlockIndex - WorkStartBlockIndex;

    public bool ValidateV2(long blockIndex) => throw new NotImplementedException();

    public void Update(AttachmentActionResult result, long blockIndex, long workCompleteBlockIndex, int? petId = null) =>
        throw new NotImplementedException();

    public bool Unlock() => throw new NotImplementedException();

    public override IValue Serialize() => throw new NotImplementedException();
}
