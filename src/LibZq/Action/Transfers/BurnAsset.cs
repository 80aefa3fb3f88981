/*
 * Destroys an amount from the balance of Owner once the signer is found to have a right to that
 * address. The three values are stored as a list, and both the constructor and loading set Memo
 * through the same checked setter.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model.State;

/// <summary>Destroys money of the signer or of one of its characters.</summary>
[ActionType(TypeIdentifier)]
public class BurnAsset : PlainAction
{
    public const string TypeIdentifier = "burn_asset";
    /// <summary>
    /// The bound itself is excluded: a memo of 79 UTF-16 units passes, and one of 80 throws.
    /// </summary>
    public const int MemoMaxLength = 80;

    public BurnAsset()
    {
    }

    public BurnAsset(Address owner, FungibleAssetValue amount, string memo) => (Owner, Amount, Memo) = (owner, amount, memo);

    public Address Owner { get; private set; }

    public FungibleAssetValue Amount { get; private set; }

    /// <summary>Must stay below the limit, unlike the memo of a transfer.</summary>
    public string Memo
    {
        get;
        private set => field = value.Length < MemoMaxLength
            ? value
            : throw new MemoLengthOverflowException(
                $"The length of the memo, {value.Length}, is overflowed than the max length, {MemoMaxLength}.");
    } = string.Empty;

    protected override IValue Values => new List(Owner.Serialize(), Amount.Serialize(), Memo.Serialize());

    /// <summary>
    /// Goes by position, so the order must stay that of Values. A memo that is too long already
    /// throws here, before Run.
    /// </summary>
    protected override void LoadValues(IValue values)
    {
        var list = (List)values;
        Owner = list[0].ToAddress();
        Amount = list[1].ToFungibleAssetValue();
        Memo = list[2].ToDotnetString();
    }

    /// <summary>
    /// The check covers the address only; whether the balance suffices is left to BurnAsset.
    /// </summary>
    protected override IWorld Run(IActionContext context) => Addresses.CheckAgentHasPermissionOnBalanceAddr(context.Signer, Owner)
        ? context.PreviousState.BurnAsset(context, Owner, Amount)
        : throw new InvalidActionFieldException(
            TypeIdentifier, context.Signer.ToHex(), nameof(Owner), $"context.Signer doesn't own {Owner}");
}
