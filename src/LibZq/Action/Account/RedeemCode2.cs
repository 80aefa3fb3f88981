/*
 * Redeems a code through the same inherited Redeem as RedeemCode, for blocks up to LastBlock.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;

[ActionType("redeem_code2")]
[ActionObsolete(7000000)]
public class RedeemCode2 : CodeRedemption
{
    private const long LastBlock = 2448000;

    public RedeemCode2()
    {
    }

    public RedeemCode2(string code, Address avatarAddress) : base(code, avatarAddress)
    {
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        // Block 2448000 still passes and 2448001 throws, before Redeem touches the world.
        CheckObsolete(LastBlock, context);
        return Redeem(context, GetSignerAndOtherAddressesHex(context, AvatarAddress));
    }
}
