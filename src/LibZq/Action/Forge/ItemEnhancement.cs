/*
 * Raises one equipment with experience drawn from other equipment and from hammers, by filling in
 * the steps that the base enhancement leaves open. One override checks the materials and hammers
 * named in the action, another removes the hammers from the inventory and returns their summed
 * experience, and others read the avatar and take a combination slot. The slot step hands back a
 * function that writes the slots later, so taking and saving are separate moments. The static
 * helpers look up cost rows, top levels and hammer experience without touching any state.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>The current version, which takes hammers too.</summary>
[ActionType("item_enhancement14")]
public class ItemEnhancement : ExperienceEnhancement, IItemEnhancementV5
{
    /// <summary>The most by which a boost can multiply the experience of a hammer.</summary>
    public const int MaxHammerExpBoostFactor = 3;

    public static readonly IReadOnlyList<ItemSubType> HammerBannedTypes = [ItemSubType.Aura, ItemSubType.Grimoire];

    /// <summary>
    /// This is the full list of accepted ids: 600308 passes CountMaterials, while 600309 makes it
    /// throw.
    /// </summary>
    public static readonly IReadOnlyList<int> HammerIds = [600301, 600302, 600303, 600304, 600305, 600306, 600307, 600308];

    /// <summary>
    /// Keyed by hammer id, with the number to spend as the value.
    /// </summary>
    public Dictionary<int, int> Hammers = [];

    Dictionary<int, int> IItemEnhancementV5.Hammers => Hammers;

    /// <summary>
    /// The key is written only when there are hammers, and loading reads a missing key as none.
    /// Pairs are sorted by id, so two dictionaries with the same content, filled in a different
    /// order, serialize alike.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Hammers.Count == 0
        ? base.PlainValueInternal
        : base.PlainValueInternal.Add(
            "hammers",
            new List(Hammers.OrderBy(hammer => hammer.Key).Select(hammer => new List((Integer)hammer.Key, (Integer)hammer.Value))));

    /// <summary>The experience of one hammer; a boost never takes from it.</summary>
    public static long GetHammerExp(EnhancementCostSheetV3 enhancementCostSheet, int hammerId, BoostScheduleSheet.Row? hammerExpBoost)
    {
        var exp = enhancementCostSheet.GetHammerExp(hammerId);
        // With 100 experience, a boost that yields 500 is cut to 300 and one that yields 50 is
        // lifted to 100. Values below 1 skip the clamp, because three times a negative number lies
        // under the number itself and Math.Clamp throws when its bounds are reversed. Above a
        // third of long.MaxValue the upper bound becomes long.MaxValue, since the product would
        // overflow.
        return hammerExpBoost is null || exp < 1
            ? exp
            : Math.Clamp(
                hammerExpBoost.Apply(exp), exp,
                exp > long.MaxValue / MaxHammerExpBoostFactor ? long.MaxValue : exp * MaxHammerExpBoostFactor);
    }

    public static bool TryGetRow(Equipment equipment, EnhancementCostSheetV3 sheet, [NotNullWhen(true)] out EnhancementCostSheetV3.Row? row)
    {
        // Matches the current level, not the next one. A sheet without an ordered list gives null
        // and so false.
        row = sheet.OrderedList?.FirstOrDefault(row => Fits(equipment, equipment.Level, (row.ItemSubType, row.Grade, row.Level)));
        return row is not null;
    }

    /// <summary>The highest level of the grade, whatever the kind of equipment.</summary>
    public static int GetEquipmentMaxLevel(Equipment equipment, EnhancementCostSheetV3 sheet) =>
        sheet.Values.Where(row => row.Grade == equipment.Grade).Max(row => row.Level);

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        Hammers = plainValue.TryGetValue("hammers", out var pairs)
            ? ((List)pairs).Cast<List>().ToDictionary(pair => (int)(Integer)pair[0], pair => (int)(Integer)pair[1])
            : [];
    }

    protected override AvatarState ReadAvatar(IWorldState world, Address signer, string addressesHex)
    {
        world.RequireAgent(signer, $"{addressesHex} ");
        return world.RequireAvatar(signer, AvatarAddress, $"{addressesHex} ");
    }

    protected override (CombinationSlotState Slot, Func<IWorld, IWorld> Save) TakeSlot(
        IWorldState world, AvatarState avatar, long blockIndex, string addressesHex)
    {
        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        var slot = slots.RequireFree(SlotIndex, blockIndex, addressesHex);
        // The lambda's own world parameter hides the outer one, so the slots go into the world the
        // caller has by then, not the one they were read from.
        return (slot, world =>
        {
            slots.SetSlot(slot);
            return world.SetCombinationSlotState(AvatarAddress, slots);
        });
    }

    protected override List<Guid> CountMaterials(Equipment equipment)
    {
        if (Hammers.Count > 0)
        {
            if (HammerBannedTypes.Contains(equipment.ItemSubType))
            {
                throw new InvalidItemTypeException($"target equipment({equipment.ItemSubType}) does not allow use hammer");
            }

            if (Hammers.Keys.Any(id => !HammerIds.Contains(id)))
            {
                throw new InvalidItemCountException("target material is not hammer");
            }

            // Adding as long keeps large counts from overflowing: two of 2,000,000,000 make
            // 4,000,000,000, beyond an int.
            if (Hammers.Values.Sum(count => (long)count) < 1)
            {
                throw new InvalidItemCountException("material or hammer must be greater than 0");
            }
        }

        // An id named twice counts once against the limit. There is no lower bound here, so
        // hammers alone are accepted.
        List<Guid> ids = [.. MaterialIds.Distinct()];
        return ids.Count <= MaterialCountLimit ? ids : throw new InvalidItemCountException();
    }

    protected override long TakeHammers(IWorldState world, Inventory inventory, EnhancementCostSheetV3 sheet, long blockIndex)
    {
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        var exp = 0L;
        // Going by id makes the order of removals, and the hammer reported as missing, independent
        // of how the dictionary was filled.
        foreach (var (id, count) in Hammers.OrderBy(hammer => hammer.Key))
        {
            if (!inventory.RemoveMaterial(id, blockIndex, count))
            {
                throw new NotEnoughMaterialException($"not enough hammer material({id})");
            }

            // The boost is looked up per hammer and block; without a patched sheet it is null and
            // the plain experience counts. Ten hammers of 100 and two of 500 add up to 2000.
            exp += count * GetHammerExp(sheet, id, boosts?.FindActive(BoostScheduleSheet.Targets.EnhancementHammerExp, id, blockIndex));
        }

        return exp;
    }
}
