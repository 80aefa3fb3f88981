/*
 * Activates collections for an avatar by burning the materials offered for each. Execute loads the
 * avatar, the sheets and the ids activated so far, then lets Burn match and consume the materials
 * of one collection after another. Inventory and collection state change in memory and are written
 * together at the end, so an exception midway returns no world with half of the work done.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Collection;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class AlreadyActivatedException(string message) : InvalidOperationException(message);

/// <summary>Completes collections with the very items that the player names.</summary>
[ActionType("activate_collection")]
public class ActivateCollection : GameAction
{
    /// <summary>
    /// Limits the collections in one action: 10 pass, 11 are refused.
    /// </summary>
    private const int MaxCollectionDataCount = 10;

    public Address AvatarAddress { get; set; }

    public List<(int collectionId, List<ICollectionMaterial> materials)> CollectionData { get; set; } = [];

    /// <summary>
    /// Each collection is saved as a list of two entries, its id and then the list of its encoded
    /// materials. Loading reads them by these positions.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("c", new List(CollectionData.Select(entry =>
            new List((Integer)entry.collectionId, new List(entry.materials.Select(material => material.Encoded)))))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        CollectionData = plainValue["c"].ToList(entry => (
            (int)(Integer)((List)entry)[0],
            ((List)entry)[1].ToList(material => CollectionFactory.DeserializeMaterial((List)material))));
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        // Checked before state is read, so an oversized request costs no loading of avatar and
        // sheets.
        if (CollectionData.Count > MaxCollectionDataCount)
        {
            throw new ArgumentOutOfRangeException(
                nameof(CollectionData), CollectionData.Count, $"CollectionData count exceeds the {MaxCollectionDataCount}");
        }

        var world = context.PreviousState;
        var avatar = world.FindAvatar(context.Signer, AvatarAddress)
            ?? throw new FailedLoadStateException(AvatarAddress, typeof(Dictionary));
        var sheets = world.GetSheets(SheetSets.Item, typeof(CollectionSheet));
        var collections = sheets.GetSheet<CollectionSheet>();
        var items = sheets.GetItemSheet();
        // An avatar without a stored record starts with a new one, which the write at the end then
        // creates.
        var state = world.TryGetCollectionState(AvatarAddress, out var stored) ? stored : new CollectionState();
        foreach (var (id, materials) in CollectionData)
        {
            // Ids are added as the loop goes on, so this catches a collection named twice in the
            // same action as well as one activated earlier.
            if (state.Ids.Contains(id))
            {
                throw new AlreadyActivatedException($"{id} already activated.");
            }

            // Burn removes entries from the list it is given. The spread hands it a copy, so
            // CollectionData, from which the action is serialized, stays as it was.
            Burn(collections[id], [.. materials], items, avatar.Inventory, context.BlockIndex);
            state.Ids.Add(id);
        }

        // Only the inventory part of the avatar is written, as burning touches nothing else. A
        // change here that alters another part must also turn on its flag, or it will be lost.
        return world
            .SetAvatarState(AvatarAddress, avatar, setAvatar: false, setInventory: true, setWorldInformation: false, setQuestList: false)
            .SetCollectionState(AvatarAddress, state);
    }

    /// <summary>Nothing may be missing, and nothing left over.</summary>
    private static void Burn(
        CollectionSheet.Row row, List<ICollectionMaterial> offered, ItemSheet items, Inventory inventory, long blockIndex)
    {
        // The collection's own rows drive the loop, and each picks its match among the materials
        // still on offer.
        foreach (var required in row.Materials)
        {
            var registeredMaterial = required.GetMaterial(offered);
            var itemRow = items[registeredMaterial.ItemId];
            switch (registeredMaterial)
            {
                case FungibleCollectionMaterial fungible:
                    fungible.BurnMaterial(itemRow, inventory, blockIndex);
                    break;
                case NonFungibleCollectionMaterial nonFungible:
                    // The requirement is passed along as well, since the item burnt has to be
                    // judged against it; fungible materials are burnt without it.
                    nonFungible.BurnMaterial(itemRow, inventory, required, blockIndex);
                    break;
                default:
                    throw new ArgumentOutOfRangeException(nameof(registeredMaterial));
            }

            // A used material leaves the offer, so one entry cannot meet two requirements.
            offered.Remove(registeredMaterial);
        }

        // With two requirements and three materials offered, one remains here and the whole action
        // fails.
        if (offered.Count > 0)
        {
            throw new ArgumentOutOfRangeException($"material does not match collection {row.Id}");
        }
    }
}
