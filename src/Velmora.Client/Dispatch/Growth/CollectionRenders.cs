namespace Velmora.Dispatch.Growth;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class CollectionRenders
{
    public static IEnumerable<Render> All => [Render.Own<ActivateCollection>(
        Fill, Refuse<ActivateCollection>("NOTIFICATION_COLLECTION_FAIL"), only: evaluation => IsHero(evaluation.Action.AvatarAddress))];

    private static async Task Fill(ActionEvaluation<ActivateCollection> evaluation)
    {
        var sheet = TableSheets.Instance.CollectionSheet;
        var before = States.Instance.CollectionState;
        var filled = await evaluation.Read((agent, after) => agent.GetCollectionState(after.OutputState, after.Action.AvatarAddress));
        if (!IsHero(evaluation.Action.AvatarAddress))
        {
            return;
        }

        States.Instance.SetCollectionState(filled);
        await UpdateCurrentAvatarStateAsync(evaluation);
        Widget.Find<Collection>().OnActionRender();
        var row = sheet[evaluation.Action.CollectionData[0].collectionId];
        var power = States.Instance.GetCpChanged(before, filled);
        Lobby.ShowAtHome(() => Widget.Find<CollectionResultScreen>().Show(row, (filled.Ids.Count, sheet.Count), power));
    }
}
