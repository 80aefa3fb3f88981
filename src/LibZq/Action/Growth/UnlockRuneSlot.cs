/*
 * Unlocks one rune slot of an avatar for a single payment and records it for each battle type
 * listed in Battles. Run loads one slot state per type, finds the slot in the first, derives
 * currency and price from it, unlocks the index in all of them and writes them back after the
 * payment.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Opens a rune slot for good, for battles of every kind.</summary>
[ActionType("unlock_rune_slot")]
public class UnlockRuneSlot : AvatarAction, IUnlockRuneSlotV1
{
    /// <summary>
    /// The first entry has a special part, since the slot's kind and price are read from its state.
    /// A type left out here keeps its slot locked.
    /// </summary>
    private static readonly BattleType[] Battles = [BattleType.Adventure, BattleType.Arena, BattleType.Raid, BattleType.InfiniteTower];

    public int SlotIndex { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("s", SlotIndex.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        SlotIndex = plainValue["s"].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        world.GetSheets(typeof(ArenaSheet));
        world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        (Address Address, RuneSlotState State)[] records = [.. Battles.Select(battle =>
        {
            var address = RuneSlotState.DeriveAddress(AvatarAddress, battle);
            return (address, world.TryGetLegacyState(address, out List? stored) ? new(stored) : new RuneSlotState(battle));
        })];
        // Only the first record is searched, which relies on the slots having the same index and
        // kind for every type. An unknown index ends here, before payment.
        var slot = records[0].State.GetRuneSlot().FirstOrDefault(slot => slot.Index == SlotIndex)
            ?? throw new SlotNotFoundException($"[{nameof(UnlockRuneSlot)}] Index : {SlotIndex}");
        var config = world.GetGameConfigState() ?? throw new FailedLoadStateException(context.Signer, typeof(GameConfigState));
        var isStat = slot.RuneType is RuneType.Stat;
        // The slot type picks the currency and the rune type the price: a crystal slot for stat
        // runes costs RuneStatSlotCrystalUnlockCost in crystal. Slots of other types cannot be
        // bought and throw.
        var (currency, price) = slot.RuneSlotType switch
        {
            RuneSlotType.Crystal =>
                (Currencies.Crystal, isStat ? config.RuneStatSlotCrystalUnlockCost : config.RuneSkillSlotCrystalUnlockCost),
            RuneSlotType.Qmz => (world.GetGoldCurrency(), isStat ? config.RuneStatSlotUnlockCost : config.RuneSkillSlotUnlockCost),
            _ => throw new MismatchRuneSlotTypeException($"[{nameof(UnlockRuneSlot)}] RuneSlotType : {slot.RuneSlotType}"),
        };
        // Changes the loaded states only; they reach the world below.
        foreach (var (_, state) in records)
        {
            state.Unlock(SlotIndex);
        }

        // The world after the transfer is the starting value, so the price is paid once while four
        // records are written on top of it.
        return records.Aggregate(
            world.TransferAsset(context, context.Signer, world.GetFeeAddress(context.BlockIndex), currency * price),
            (world, record) => world.SetLegacyState(record.Address, record.State.Serialize()));
    }
}
