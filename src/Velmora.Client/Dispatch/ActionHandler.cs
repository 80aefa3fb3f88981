namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;

/// <summary>The steps of which renders are made: each reads one thing after the action, and shows it.</summary>
public static class ActionHandler
{
    /// <summary>Reads on a worker and comes back.</summary>
    public static Task<TResult> Read<T, TResult>(this ActionEvaluation<T> evaluation, Func<IAgent, ActionEvaluation<T>, TResult> read)
        where T : ActionBase
    {
        var agent = Game.instance.Agent;
        return Workers.Run(() => read(agent, evaluation));
    }

    public static async Task UpdateAgentStateAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        var address = States.Instance.AgentState!.address;
        if (await evaluation.Read((agent, after) => agent.GetAgentState(after.OutputState, address)) is { } state)
        {
            await States.Instance.SetAgentStateAsync(state);
        }
    }

    public static async Task UpdateCurrentAvatarStateAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        if (States.Instance.CurrentAvatarState is { address: var address })
        {
            await ActionRenderHandler.Instance.Battle.TellAsync(await evaluation.Read((agent, after) => agent.GetAvatarState(after.OutputState, address)));
        }
    }

    /// <summary>The hero as the chain has him now.</summary>
    public static async Task ReloadAsync()
    {
        if (States.Instance.CurrentAvatarState is { address: var address }
            && (await Game.instance.Agent.GetAvatarStatesAsync([address])).GetValueOrDefault(address) is { } avatar)
        {
            await ActionRenderHandler.Instance.Battle.TellAsync(avatar);
        }
    }

    /// <summary>The hero as he is now, with a word on the quests that he has done.</summary>
    internal static Task PublishAsync(AvatarState avatar)
    {
        States.Instance.UpdateCurrentAvatarState(avatar);
        return Task.CompletedTask;
    }

    public static async Task ReloadAsync<T>(ActionEvaluation<T> evaluation)
        where T : ActionBase
    {
        await UpdateAgentStateAsync(evaluation);
        await UpdateCurrentAvatarStateAsync(evaluation);
    }
}
