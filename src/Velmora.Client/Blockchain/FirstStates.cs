namespace Velmora.Blockchain;

using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Model.State;

public static class FirstStates
{
    /// <summary>Fills the client's states with what it cannot begin without.</summary>
    public static async Task ReadFirstStatesAsync(this IAgent agent, IAgentStates states, IRenderHandling handling)
    {
        var legacy = ReservedAddresses.LegacyAccount;
        var player = agent.Address;
        var gold =
            new GoldCurrencyState(
                (Dictionary)await agent.GetStateAsync(legacy, GoldCurrencyState.ChainAddress).ConfigureAwait(false)).Currency;
        handling.GoldCurrency = gold;
        await states.SetAgentStateAsync(await agent.GetAgentStateAsync(player).ConfigureAwait(false) ?? new AgentState(player))
            .ConfigureAwait(false);
        states.SetGoldBalanceState(new(player, await agent.GetBalanceAsync(player, gold).ConfigureAwait(false)));
        states.SetCrystalBalance(await agent.GetBalanceAsync(player, Currencies.Crystal).ConfigureAwait(false));
        states.SetGameConfigState(await agent.GetStateAsync(legacy, GameConfigState.ChainAddress).ConfigureAwait(false) is Dictionary config
            ? new(config)
            : throw new FailedToInstantiateStateException<GameConfigState>());
        if (await agent.GetStateAsync(legacy, player.GetPledgeAddress()).ConfigureAwait(false) is List pledge)
        {
            states.SetPledgeStates(pledge[0].ToAddress(), pledge[1].ToBoolean());
        }
        else
        {
            states.SetPledgeStates(null, false);
        }
    }
}

/// <summary>A state of the chain has not the form that the client knows.</summary>
public class FailedToInstantiateStateException<T>() : Exception($"The chain holds no readable {typeof(T).Name}.");
