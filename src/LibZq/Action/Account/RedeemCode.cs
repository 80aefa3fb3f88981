/*
 * Redeems a code for a character: Execute charges gas, then leaves the work to the inherited
 * Redeem and logs how long it took.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Velmora.Helper;

[ActionType("redeem_code3")]
public class RedeemCode : CodeRedemption
{
    public RedeemCode()
    {
    }

    public RedeemCode(string code, Address avatarAddress) : base(code, avatarAddress)
    {
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        // Started before Redeem, so a refusal thrown there leaves the start line in the log
        // without a closing one.
        var elapsed = Elapsed.Start();
        Log.Debug("{AddressesHex}RedeemCode exec started", addressesHex);
        var world = Redeem(context, addressesHex);
        Log.Debug("{AddressesHex}RedeemCode Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world;
    }
}
