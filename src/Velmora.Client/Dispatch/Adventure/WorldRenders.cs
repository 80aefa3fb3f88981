namespace Velmora.Dispatch.Adventure;

using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

internal static class WorldRenders
{
    public static IEnumerable<Render> All => [Render.Own<UnlockWorld>(Open, failed: Refuse)];

    private static async Task Open(ActionEvaluation<UnlockWorld> evaluation)
    {
        Widget.Find<LoadingScreen>().Close();
        if (States.Instance.CurrentAvatarState is { } hero && hero.address == evaluation.Action.AvatarAddress) // the player may have sent it elsewhere, for another hero
        {
            evaluation.Action.WorldIds.ForEach(States.Instance.UnlockedWorldIds.Add);
            var map = Widget.Find<WorldMap>();
            map.SetWorldInformation(hero.worldInformation);
            _ = evaluation.Action.WorldIds.OrderDescending().Any(map.TryShowWorldOpenedPopup);
        }

        await ActionHandler.UpdateAgentStateAsync(evaluation);
    }

    private static Task Refuse(ActionEvaluation<UnlockWorld> evaluation)
    {
        Widget.Find<LoadingScreen>().Close();
        QmDebug.LogError($"unlock world exc : {evaluation.Exception!.InnerException}");
        return Task.CompletedTask;
    }
}
