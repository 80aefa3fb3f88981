namespace Velmora.Blockchain;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

public static class FirstStates
{
    /// <summary>Fills the client's states with what it cannot begin without.</summary>
    public static async Task ReadFirstStatesAsync(this IAgent agent, IAgentStates states, IRenderHandling handling)
    {
        var legacy = ReservedAddresses.LegacyAccount;
        var player = agent.Address;
        var money = agent.GetStateAsync(legacy, GoldCurrencyState.ChainAddress);
        var account = agent.GetAgentStateAsync(player);
        var crystal = agent.GetBalanceAsync(player, Currencies.Crystal);
        var config = agent.GetStateAsync(legacy, GameConfigState.ChainAddress);
        var pledge = agent.GetStateAsync(legacy, player.GetPledgeAddress());
        await Task.WhenAll(money, account, crystal, config, pledge).ConfigureAwait(false);
        var gold = new GoldCurrencyState((Dictionary)money.Result).Currency;
        handling.GoldCurrency = gold;
        var balance = agent.GetBalanceAsync(player, gold);
        await Task.WhenAll(states.SetAgentStateAsync(account.Result ?? new AgentState(player)), balance).ConfigureAwait(false);
        states.SetGoldBalanceState(new(player, balance.Result));
        states.SetCrystalBalance(crystal.Result);
        states.SetGameConfigState(config.Result is Dictionary settings
            ? new(settings)
            : throw new FailedToInstantiateStateException<GameConfigState>());
        if (pledge.Result is List offer)
        {
            states.SetPledgeStates(offer[0].ToAddress(), offer[1].ToBoolean());
        }
        else
        {
            states.SetPledgeStates(null, false);
        }
    }
}

/// <summary>A state of the chain has not the form that the client knows.</summary>
public class FailedToInstantiateStateException<T>(Address? address = null) : Exception(
    $"Failed to instantiate state. type: `{typeof(T).Name}`{(address is { } place ? $" / address: `{place}`" : string.Empty)}.");
