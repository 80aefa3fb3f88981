/*
 * Turns up to 50 pieces of equipment into crystal for the signer and materials for the avatar. Run
 * checks the list, loads agent and avatar, pays the action points and takes the pieces out of the
 * inventory. From those pieces it works out both rewards, adds the materials, sends a mail and
 * mints the crystal. The new world is put together only in the final return, so a refusal on the
 * way yields none.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Makes crystal and materials of equipment; who stakes gets more of the crystal.</summary>
[ActionType("grinding2")]
public class Grinding : AvatarAction, IGrindingV1
{
    public const int CostAp = 5;
    public const int Limit = 50;

    public List<Guid> EquipmentIds { get; set; } = [];

    public bool ChargeAp { get; set; }

    List<Guid> IGrindingV1.EquipmentsIds => EquipmentIds;

    /// <summary>
    /// LoadPlainValueInternal reads back the same three short keys, so a change here needs its
    /// counterpart there.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("e", EquipmentIds.SerializeOrdered()),
        ("c", ChargeAp.Serialize()));

    /// <summary>The materials of all pieces together, in the order in which they first come up.</summary>
    public static OrderedDictionary<Material, int> CalculateMaterialReward(
        IEnumerable<Equipment> equipmentList, CrystalEquipmentGrindingSheet crystalEquipmentGrindingSheet,
        MaterialItemSheet materialItemSheet)
    {
        // Counts are summed by id before any material is created, so each id yields one entry. If
        // one piece gives 2 of id 7 and another gives 3 of id 7 and 1 of id 9, the result is 5 of
        // 7, then 1 of 9. Updating an existing key keeps its place, which makes the order depend
        // only on the pieces and the sheet.
        var counts = new OrderedDictionary<int, int>();
        foreach (var (id, count) in equipmentList.SelectMany(equipment => crystalEquipmentGrindingSheet[equipment.Id].RewardMaterials))
        {
            counts[id] = counts.GetValueOrDefault(id) + count;
        }

        return new(counts.Select(entry => KeyValuePair.Create(Create(materialItemSheet[entry.Key]), entry.Value)));

        // Scrolls and circles are created as tradable materials, all others as plain ones.
        static Material Create(MaterialItemSheet.Row row) => row.ItemSubType is ItemSubType.Scroll or ItemSubType.Circle
            ? ItemFactory.CreateTradableMaterial(row)
            : ItemFactory.CreateMaterial(row);
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        EquipmentIds = plainValue["e"].ToList(StateExtensions.ToGuid);
        ChargeAp = plainValue["c"].ToBoolean();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var signer = context.Signer;
        var blockIndex = context.BlockIndex;
        // Refuses an empty list, more than 50 pieces and repeated ids: for a, b, a the distinct
        // count of 2 is below 3. Exactly 50 is allowed.
        if (EquipmentIds.Count is 0 or > Limit || EquipmentIds.Distinct().Count() < EquipmentIds.Count)
        {
            throw new InvalidItemCountException();
        }

        var agent = world.GetAgentState(signer);
        // The agent is needed as well as the avatar, because the stake is looked up through it.
        if (agent is null || !world.TryGetAvatarState(signer, AvatarAddress, out var avatar))
        {
            throw new FailedLoadStateException(string.Empty);
        }

        var sheets = world.GetSheets(
            typeof(CrystalEquipmentGrindingSheet),
            typeof(CrystalMonsterCollectionMultiplierSheet),
            typeof(MaterialItemSheet),
            typeof(StakeRegularRewardSheet));
        var grindingSheet = sheets.GetSheet<CrystalEquipmentGrindingSheet>();
        var materialSheet = sheets.GetSheet<MaterialItemSheet>();
        var staked = world.GetStakedOrCollected(signer, agent);
        // Works on the avatar's inventory, so it has to come before the avatar is saved. What it
        // returns is stored as the new action point balance at the end.
        var actionPoint = avatar.Inventory.UseActionPoint(world.GetActionPoint(avatar), CostAp, ChargeAp, materialSheet, blockIndex);
        // Takes the pieces out while collecting them. A refusal midway throws out of Run, so the
        // pieces already taken are not saved as gone.
        var equipments = EquipmentIds.ConvertAll(id => Take(avatar.Inventory, id, blockIndex));

        var crystal = CrystalCalculator.CalculateCrystal(
            signer,
            equipments,
            staked,
            enhancementFailed: false,
            grindingSheet,
            sheets.GetSheet<CrystalMonsterCollectionMultiplierSheet>(),
            sheets.GetSheet<StakeRegularRewardSheet>());
        // Needs only the pieces themselves, which by now are no longer in the inventory.
        var materials = CalculateMaterialReward(equipments, grindingSheet, materialSheet);
        foreach (var (material, count) in materials)
        {
            avatar.Inventory.AddItem(material, count);
        }

        // The last figure counts units, not kinds: 5 of one material and 1 of another are reported
        // as 6.
        avatar.Update(new GrindingMail(blockIndex, Id, blockIndex, EquipmentIds.Count, crystal, materials.Values.Sum()));
        // Materials go to the avatar, but the crystal is minted to the signer. World information
        // and quest list are left out of the save, as nothing above works on them.
        return world
            .SetAvatarState(AvatarAddress, avatar, setWorldInformation: false, setQuestList: false)
            .SetActionPoint(AvatarAddress, actionPoint)
            .MintAsset(context, signer, crystal);
    }

    private static Equipment Take(Inventory inventory, Guid id, long blockIndex)
    {
        // Asks for Equipment by type, so an id that belongs to another kind of item is refused
        // like a missing one.
        if (!inventory.TryGetNonFungibleItem<Equipment>(id, out var equipment))
        {
            throw new ItemDoesNotExistException($"Can't find Equipment. {id}");
        }

        // A piece due at the current block can be ground; only a later one is refused.
        if (equipment.RequiredBlockIndex > blockIndex)
        {
            throw new RequiredBlockIndexException($"{equipment.ItemSubType} / unlock on {equipment.RequiredBlockIndex}");
        }

        // Removed only after both checks, and returned so that the rewards can still be worked out
        // from it.
        inventory.RemoveNonFungibleItem(id);
        return equipment;
    }
}
