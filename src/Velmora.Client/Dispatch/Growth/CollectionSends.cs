namespace Velmora.Dispatch.Growth;

using R3;
using Velmora.Action;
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
                Marks = [LocalChange.Busy(LoadingHelper.ActivateCollection, collectionId, 0)],
            });
}
