/*
 * Carries pairs of an address and its tokens, with an optional memo, between plain value and
 * properties, and lets derived actions settle one pair at a time through Give. Give returns a new
 * world, so a caller with several pairs must feed each result into the next call. Both halves of
 * the serialization are sealed, so a derived action cannot change the stored form.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public interface IClaimItems
{
    IReadOnlyList<(Address address, IReadOnlyList<FungibleAssetValue> fungibleAssetValues)> ClaimData { get; }
}

/// <summary>Names tokens for characters, which get what the tokens stand for.</summary>
public abstract class TokenClaim : GameAction, IClaimItems
{
    private const string ClaimDataKey = "cd";
    private const string MemoKey = "m";

    public IReadOnlyList<(Address address, IReadOnlyList<FungibleAssetValue> fungibleAssetValues)> ClaimData { get; protected set; } = [];

    public string? Memo { get; protected set; }

    /// <summary>
    /// Each claim is a list of two, the address at 0 and the tokens at 1, and is read back by these
    /// positions. An empty memo is written as null, just like a missing one.
    /// </summary>
    protected sealed override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        (ClaimDataKey, new List(ClaimData.Select(entry => new List(
            entry.address.Serialize(), new List(entry.fungibleAssetValues.Select(value => value.Serialize())))))),
        (MemoKey, string.IsNullOrEmpty(Memo) ? null : Memo.Serialize()));

    protected sealed override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        ClaimData = plainValue[ClaimDataKey].ToList(entry => (
            ((List)entry)[0].ToAddress(),
            (IReadOnlyList<FungibleAssetValue>)((List)entry)[1].ToList(StateExtensions.ToFungibleAssetValue)));
        // No key means no memo. A key that is there must hold a text of at least one character,
        // since the writer turns an empty memo into null.
        Memo = !plainValue.TryGetValue(MemoKey, out var memo) ? null
            : memo is Text { Value.Length: > 0 } text ? text.Value
            : throw new ArgumentException(nameof(PlainValue));
    }

    /// <summary>Gives one character what its tokens stand for.</summary>
    protected IWorld Give(
        IWorld world,
        IActionContext context,
        string actionType,
        (Address Address, IReadOnlyList<FungibleAssetValue> Tokens) claim,
        ItemSheet items,
        IRandom random) => world.Unwrap(
            context, actionType, GetSignerAndOtherAddressesHex(context, claim.Address), claim.Address, claim.Tokens, Memo, items, random);
}
