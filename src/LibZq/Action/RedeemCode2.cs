/*
 * Keeps the action id "redeem_code2" readable and runnable within its block limit. It has its own
 * serialized fields and its own limit, while the redeeming itself is left to RedeemCode.Redeem.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.State;

[ActionType("redeem_code2")]
[ActionObsolete(7000000)]
public class RedeemCode2 : GameAction, IRedeemCodeV1
{
    private const long LastBlock = 2448000;

    /// <summary>
    /// Leaves an empty code and a default address, to be filled by LoadPlainValueInternal.
    /// </summary>
    public RedeemCode2()
    {
    }

    public RedeemCode2(string code, Address avatarAddress) => (Code, AvatarAddress) = (code, avatarAddress);

    public string Code { get; private set; } = string.Empty;

    public Address AvatarAddress { get; private set; }

    /// <summary>
    /// The property names are the keys of the stored action, so renaming a property changes the
    /// format.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        (nameof(Code), Code.Serialize()),
        (nameof(AvatarAddress), AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        (Code, AvatarAddress) = (plainValue[nameof(Code)].ToDotnetString(), plainValue[nameof(AvatarAddress)].ToAddress());

    public override IWorld Execute(IActionContext context)
    {
        // Charged before the block limit is checked, so an action refused as obsolete has used its
        // gas.
        GasTracer.UseGas(1);
        CheckObsolete(LastBlock, context);
        return RedeemCode.Redeem(context, Code, AvatarAddress, GetSignerAndOtherAddressesHex(context, AvatarAddress));
    }
}
