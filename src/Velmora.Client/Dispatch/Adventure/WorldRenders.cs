namespace Velmora.Dispatch.Adventure;

using Velmora.Action;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;

internal static class WorldRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<UnlockWorld>(Open, Refuse, only: IsForThisHero),
        // The action may be for another hero of the account; then only the balances change here.
        Render.Own<UnlockWorld>(ActionHandler.UpdateAgentStateAsync, only: evaluation => !IsForThisHero(evaluation)),
    ];

    private static bool IsForThisHero(ActionEvaluation<UnlockWorld> evaluation) => ActionHandler.IsHero(evaluation.Action.AvatarAddress);

    private static async Task Open(ActionEvaluation<UnlockWorld> evaluation)
    {
        Widget.Find<LoadingScreen>().Close();
        evaluation.Action.WorldIds.ForEach(States.Instance.UnlockedWorldIds.Add);
        var map = Widget.Find<WorldMap>();
        map.SetWorldInformation(States.Instance.CurrentAvatarState!.WorldInformation);
        _ = evaluation.Action.WorldIds.OrderDescending().Any(map.TryShowWorldOpenedPopup);
        await ActionHandler.UpdateAgentStateAsync(evaluation);
    }

    private static Task Refuse(ActionEvaluation<UnlockWorld> evaluation)
    {
        Widget.Find<LoadingScreen>().Close();
        QmDebug.LogError($"unlock world exc : {evaluation.Exception!.InnerException}");
        return ActionHandler.Refuse(evaluation);
    }
}
