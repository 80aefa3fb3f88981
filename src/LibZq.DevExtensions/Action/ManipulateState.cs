namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Writes any states, and brings balances to given amounts.</summary>
[ActionType("manipulate_state")]
public class ManipulateState : GameAction
{
    public List<(Address AccountAddress, Address Address, IValue Value)> StateList { get; set; } = [];

    public List<(Address Address, FungibleAssetValue Balance)> BalanceList { get; set; } = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("sl", StateList.Serialize()),
        ("bl", new List(BalanceList
            .OrderBy(entry => entry.Address)
            .ThenBy(entry => entry.Balance.Currency.Ticker, StringComparer.Ordinal)
            .ThenBy(entry => entry.Balance.Currency.DecimalPlaces)
            .ThenBy(entry => entry.Balance.RawValue)
            .Select(entry => new List(entry.Address.Serialize(), entry.Balance.Serialize())))));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        return Execute(context, context.PreviousState, StateList, BalanceList);
    }

    /// <summary>For those who calculate without a chain.</summary>
    public static IWorld Execute(
        IActionContext context,
        IWorld world,
        IEnumerable<(Address AccountAddress, Address Address, IValue Value)> stateList,
        IEnumerable<(Address Address, FungibleAssetValue Balance)> balanceList)
    {
        world = stateList.Aggregate(
            world,
            (current, state) => current.MutateAccount(state.AccountAddress, account => account.SetState(state.Address, state.Value)));
        var gold = world.GetGoldCurrency();
        return balanceList.Aggregate(world, (current, entry) => SetBalance(context, current, gold, entry.Address, entry.Balance));
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        StateList = plainValue["sl"].ToStateList();
        BalanceList = [.. ((IEnumerable<IValue>)(List)plainValue["bl"])
            .OfType<List>()
            .Select(entry => (entry[0].ToAddress(), entry[1].ToFungibleAssetValue()))];
    }

    /// <summary>What nobody may mint comes from the fund and goes there.</summary>
    private static IWorld SetBalance(IActionContext context, IWorld world, Currency gold, Address address, FungibleAssetValue target)
    {
        var missing = target - world.GetBalance(address, target.Currency);
        return (missing.Sign, target.Currency) switch
        {
            (0, _) => world,
            (> 0, { Minters: null or { Count: 0 } }) => world.MintAsset(context, address, missing),
            (< 0, { Minters: null or { Count: 0 } }) => world.BurnAsset(context, address, -missing),
            (> 0, var currency) when currency == gold => world.TransferAsset(context, GoldCurrencyState.ChainAddress, address, missing),
            (< 0, var currency) when currency == gold => world.TransferAsset(context, address, GoldCurrencyState.ChainAddress, -missing),
            _ => throw new NotSupportedException($"{target.Currency} is not supported."),
        };
    }
}
