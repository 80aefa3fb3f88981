namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Faucet;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public interface IFaucetCurrency : IAction
{
    Address AgentAddress { get; set; }

    int FaucetQmz { get; set; }

    int FaucetCrystal { get; set; }
}

public interface IFaucetRune : IAction
{
    Address AvatarAddress { get; set; }

    List<FaucetRuneInfo>? FaucetRuneInfos { get; set; }
}

public static class FaucetFactory
{
    public static IFaucetCurrency CreateFaucetCurrency(Address agentAddress, int faucetQmz, int faucetCrystal) =>
        new FaucetCurrency { AgentAddress = agentAddress, FaucetQmz = faucetQmz, FaucetCrystal = faucetCrystal };

    public static IFaucetRune CreateFaucetRune(Address avatarAddress, List<FaucetRuneInfo> faucetRunes) =>
        new FaucetRune { AvatarAddress = avatarAddress, FaucetRuneInfos = faucetRunes };
}

/// <summary>Money out of the fund, and crystals out of nothing.</summary>
[ActionType("faucet_currency")]
public class FaucetCurrency : GameAction, IFaucetCurrency
{
    public Address AgentAddress { get; set; }

    public int FaucetQmz { get; set; }

    public int FaucetCrystal { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("agentAddress", AgentAddress.Serialize()),
        ("faucetQmz", FaucetQmz.Serialize()),
        ("faucetCrystal", FaucetCrystal.Serialize()));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        if (FaucetQmz > 0)
        {
            world = world.TransferAsset(context, GoldCurrencyState.ChainAddress, AgentAddress, world.GetGoldCurrency() * FaucetQmz);
        }

        return FaucetCrystal > 0 ? world.MintAsset(context, AgentAddress, Currencies.Crystal * FaucetCrystal) : world;
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AgentAddress = plainValue["agentAddress"].ToAddress();
        FaucetQmz = plainValue.TryGetValue("faucetQmz", out var money) ? money.ToInteger() : 0;
        FaucetCrystal = plainValue.TryGetValue("faucetCrystal", out var crystals) ? crystals.ToInteger() : 0;
    }
}

[ActionType("faucet_rune")]
public class FaucetRune : GameAction, IFaucetRune
{
    public Address AvatarAddress { get; set; }

    public List<FaucetRuneInfo>? FaucetRuneInfos { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("faucetRuneInfos", new List((FaucetRuneInfos ?? [])
            .OrderBy(info => info.RuneId)
            .ThenBy(info => info.Amount)
            .Select(info => info.Serialize()))));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        if (FaucetRuneInfos is null || world.GetSheet<RuneSheet>().OrderedList is not { } runes)
        {
            return world;
        }

        return FaucetRuneInfos.Aggregate(world, (current, info) => current.MintAsset(
            context, AvatarAddress, Currencies.GetRune(runes.First(rune => rune.Id == info.RuneId).Ticker) * info.Amount));
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        FaucetRuneInfos = [.. ((List)plainValue["faucetRuneInfos"]).Select(info => new FaucetRuneInfo((List)info))];
    }
}
