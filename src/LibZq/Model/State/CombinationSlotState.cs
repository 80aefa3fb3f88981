namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;

/// <summary>One crafting slot of a character: busy until its work is complete, and holding the result until the next work.</summary>
public class CombinationSlotState : State
{
    public const string WorkCompleteBlockIndexKey = "unlockBlockIndex";
    public const string WorkStartBlockIndexKey = "startBlockIndex";
    public const string ResultKey = "result";
    public const string PetIdKey = "petId";
    public const string IndexKey = "index";
    public const string IsUnlockedKey = "isUnlocked";
    public const string DeriveFormat = "combination-slot-{0}";

    private bool _isUnlocked;

    public CombinationSlotState(Address address, int index) : base(address)
    {
        if (!ValidateSlotIndex(index))
        {
            throw new ArgumentOutOfRangeException(
                nameof(index), index, "The index of the combination slot must be between 0 and CombinationSlotCapacity.");
        }

        Index = index;
        _isUnlocked = IsAlwaysUnlocked;
    }

    public CombinationSlotState(Dictionary serialized) : base(serialized)
    {
        WorkCompleteBlockIndex = serialized[WorkCompleteBlockIndexKey].ToLong();
        WorkStartBlockIndex = serialized.GetLong(WorkStartBlockIndexKey);
        Index = serialized.TryGetValue(IndexKey, out var index) ? (Integer)index : 0;
        _isUnlocked = serialized.GetBoolean(IsUnlockedKey);
        PetId = serialized.TryGetValue(PetIdKey, out var petId) ? petId.ToNullableInteger() : null;
        if (serialized.TryGetValue(ResultKey, out var result))
        {
            Result = result is Dictionary form
                ? AttachmentActionResult.Deserialize(form)
                : throw new ArgumentException($"Unsupported result format: {result.GetType()}");
        }
    }

    public long WorkCompleteBlockIndex { get; private set; }

    public long WorkStartBlockIndex { get; private set; }

    public AttachmentActionResult? Result { get; private set; }

    /// <summary>The pet that helped.</summary>
    public int? PetId { get; private set; }

    public int Index { get; set; }

    public bool IsUnlocked
    {
        get => IsAlwaysUnlocked || _isUnlocked;
        set => _isUnlocked = value;
    }

    public long RequiredBlockIndex => WorkCompleteBlockIndex - WorkStartBlockIndex;

    private bool IsAlwaysUnlocked => Index < AvatarState.DefaultCombinationSlotCount;

    public static Address DeriveAddress(Address address, int slotIndex) => Addresses.GetCombinationSlotAddress(address, slotIndex);

    public static bool ValidateSlotIndex(int index) => index is >= 0 and < AvatarState.CombinationSlotCapacity;

    public bool Validate(AvatarState? avatarState, long blockIndex) =>
        avatarState?.WorldInformation is not null && blockIndex >= WorkCompleteBlockIndex;

    public bool ValidateV2(long blockIndex) => IsUnlocked && blockIndex >= WorkCompleteBlockIndex;

    /// <summary>Begins a work.</summary>
    public void Update(AttachmentActionResult? result, long blockIndex, long workCompleteBlockIndex, int? petId = null)
    {
        Result = result;
        WorkStartBlockIndex = blockIndex;
        WorkCompleteBlockIndex = workCompleteBlockIndex;
        PetId = petId;
    }

    /// <summary>Finishes the work early.</summary>
    public void Update(long blockIndex)
    {
        WorkCompleteBlockIndex = blockIndex;
        Result!.ItemUsable!.Update(blockIndex);
    }

    public void Update(long blockIndex, Material material, int count)
    {
        Update(blockIndex);
        Result = new RapidCombination0.ResultModel((Dictionary)Result!.Serialize()) { Cost = new() { [material] = count } };
    }

    public void UpdateV2(long blockIndex, Material material, int count)
    {
        Update(blockIndex);
        Result = new RapidCombination5.ResultModel((Dictionary)Result!.Serialize()) { Cost = new() { [material] = count } };
    }

    public bool Unlock()
    {
        var wasLocked = !IsUnlocked;
        _isUnlocked = true;
        return wasLocked;
    }

    public override IValue Serialize()
    {
        var serialized = SerializeBase()
            .Add(WorkCompleteBlockIndexKey, WorkCompleteBlockIndex.Serialize())
            .Add(WorkStartBlockIndexKey, WorkStartBlockIndex.Serialize())
            .Add(IndexKey, Index)
            .Add(IsUnlockedKey, IsUnlocked);
        serialized = Result is null ? serialized : serialized.Add(ResultKey, Result.Serialize());
        return PetId is null ? serialized : serialized.Add(PetIdKey, PetId.Serialize());
    }
}
