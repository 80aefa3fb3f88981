namespace Velmora.Dispatch.Growth;

using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Model.Collection;
using Velmora.Renderers;
using Velmora.State;

/// <summary>Pages of the album that are filled.</summary>
public static class CollectionSends
{
    public static Observable<ActionEvaluation<ActivateCollection>> ActivateCollection(
        this ActionManager manager, int collectionId, List<ICollectionMaterial> materials) => manager.Send(
            new ActivateCollection { AvatarAddress = ActionManager.Hero, CollectionData = [(collectionId, materials)] },
            new()
            {
                Event = ("Vantor/ActivateCollection", [("CollectionId", collectionId), ("MaterialsType", $"{materials[0].Type}")]),
                Changes = materials.SelectMany(Gone), Marks = [LocalChange.Busy(LoadingHelper.ActivateCollection, collectionId, 0)],
            });

    private static IEnumerable<LocalChange> Gone(ICollectionMaterial material) => material switch
    {
        NonFungibleCollectionMaterial thing => [LocalChange.Item(ActionManager.Hero, thing.NonFungibleId)],
        _ when TableSheets.Instance.MaterialItemSheet.TryGetValue(material.ItemId, out var row) =>
            [LocalChange.Items(ActionManager.Hero, row.ItemId, material.ItemCount)],
        _ => States.Instance.CurrentAvatarState!.Inventory.Consumables.Where(food => food.Id == material.ItemId).Take(material.ItemCount)
            .Select(food => LocalChange.Item(ActionManager.Hero, food.ItemId)),
    };
}
