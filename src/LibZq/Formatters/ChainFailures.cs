/*
 * Keeps, for each chain failure with fields of its own, a pair of functions: one lists the fields
 * as named members, the other builds the failure from such members. MembersOf and MakerOf look the
 * pair up by exact type. Names must agree on both sides, which is why both use nameof or the
 * shared constants. UnexpectedlyTerminatedActionException has its own methods, because its hashes
 * and its action must first be turned into bytes.
 */
namespace Velmora.Formatters;

using System.Collections.Frozen;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Tagvex;
using Velmora.Action;
using Members = IReadOnlyDictionary<string, object?>;

/// <summary>The chain's failures that have fields: how the fields travel, and how the failure is made again of them.</summary>
internal static class ChainFailures
{
    private const string ActionType = "Action_type";
    private const string ActionValues = "Action_values";

    private static readonly QMActionLoader Loader = new();

    /// <summary>
    /// Keyed by exact type, so a class derived from one of these is not found. A new entry also
    /// needs a matching kind in FailureMemberKind for each member's value, or the value is written
    /// as nil.
    /// </summary>
    private static readonly FrozenDictionary<Type, Form> Forms = new[]
    {
        Of<InsufficientBalanceException>(
            failure => [new(nameof(failure.Address), failure.Address), new(nameof(failure.Balance), failure.Balance)],
            members => new(
                Text(members),
                members.Get<Address>(nameof(InsufficientBalanceException.Address)),
                members.Get<FungibleAssetValue>(nameof(InsufficientBalanceException.Balance)))),
        Of<CurrencyPermissionException>(
            failure =>
                [new(nameof(failure.TransactionSigner), failure.TransactionSigner), new(nameof(failure.Currency), failure.Currency)],
            members => new(
                Text(members),
                members.Get<Address>(nameof(CurrencyPermissionException.TransactionSigner)),
                members.Get<Currency>(nameof(CurrencyPermissionException.Currency)))),
        Of<SupplyOverflowException>(
            failure => [new(nameof(failure.Amount), failure.Amount)],
            members => new(Text(members), members.Get<FungibleAssetValue>(nameof(SupplyOverflowException.Amount)))),
        Of<GasLimitExceededException>(
            failure => [new(nameof(failure.Limit), failure.Limit), new(nameof(failure.Used), failure.Used)],
            members => new(
                members.Get<long>(nameof(GasLimitExceededException.Limit)), members.Get<long>(nameof(GasLimitExceededException.Used)))),
        Of<BlockProtocolVersionNotSupportedException>(
            failure => [new(nameof(failure.BlockProtocolVersion), failure.BlockProtocolVersion)],
            members => new(
                Text(members), members.Get<int>(nameof(BlockProtocolVersionNotSupportedException.BlockProtocolVersion)))),
        Of<UnexpectedlyTerminatedActionException>(MembersOf, Make),
    }.ToFrozenDictionary(form => form.Type);

    /// <summary>
    /// A failure without an entry adds no members, leaving just what the caller writes itself.
    /// </summary>
    public static IEnumerable<KeyValuePair<string, object?>> MembersOf(Exception failure) =>
        Forms.TryGetValue(failure.GetType(), out var form) ? form.Write(failure) : [];

    /// <summary>
    /// Null for a type without an entry, so the caller must have another way to build it.
    /// </summary>
    public static Func<Members, Exception>? MakerOf(Type type) => Forms.GetValueOrDefault(type)?.Make;

    private static IEnumerable<KeyValuePair<string, object?>> MembersOf(UnexpectedlyTerminatedActionException failure)
    {
        // Hashes and ids go as byte arrays because FailureMemberKind has no kind for their types;
        // unconverted, they would match its last kind and be lost as nil.
        yield return new(nameof(failure.PreEvaluationHash), failure.PreEvaluationHash.ToByteArray());
        yield return new(nameof(failure.BlockIndex), failure.BlockIndex);
        // An absent transaction id or state root is left out altogether, and Make has a null
        // branch for each.
        if (failure.TxId is { } txId)
        {
            yield return new(nameof(failure.TxId), txId.ToByteArray());
        }

        if (failure.PreviousStateRootHash is { } root)
        {
            yield return new(nameof(failure.PreviousStateRootHash), root.ToByteArray());
        }

        var type = failure.Action.GetType();
        yield return new(ActionType, $"{type.FullName}, {type.Assembly.GetName().Name}");
        // The action's plain value is encoded to bytes, from which ActionOf loads the action
        // again.
        yield return new(ActionValues, new Codec().Encode(failure.Action.PlainValue));
    }

    private static UnexpectedlyTerminatedActionException Make(Members members)
    {
        // Read ahead of the constructor call because the action loader needs the block index too.
        var blockIndex = members.Get<long>(nameof(UnexpectedlyTerminatedActionException.BlockIndex));
        // Missing pieces do not stop the rebuild: the hash falls back to its default, the action
        // to NullAction and the inner failure to a plain Exception.
        return new(
            Text(members),
            DigestOf(members, nameof(UnexpectedlyTerminatedActionException.PreEvaluationHash)) ?? default,
            blockIndex,
            members.Get<byte[]>(nameof(UnexpectedlyTerminatedActionException.TxId)) is { } txId ? new TxId(txId) : null,
            DigestOf(members, nameof(UnexpectedlyTerminatedActionException.PreviousStateRootHash)),
            ActionOf(members.Get<byte[]>(ActionValues), blockIndex),
            members.InnerOf() ?? new Exception());
    }

    /// <summary>
    /// Null when there are no bytes, which lets one caller choose a default and the other keep the
    /// null.
    /// </summary>
    private static HashDigest<SHA256>? DigestOf(Members members, string name) =>
        members.Get<byte[]>(name) is { } bytes ? new(bytes) : null;

    /// <summary>Made by the id in its values: the name of its type comes from another machine.</summary>
    private static IAction ActionOf(byte[]? values, long blockIndex)
    {
        try
        {
            return values is null ? new NullAction() : Loader.LoadAction(blockIndex, new Codec().Decode(values));
        }
        catch (Exception e) when (e is InvalidActionException or DecodingException)
        {
            // Values that do not decode, or that the loader rejects, cost only the action, and the
            // failure itself still gets through. Other exceptions are not caught.
            return new NullAction();
        }
    }

    private static string Text(Members members) => members.MessageOf() ?? string.Empty;

    /// <summary>
    /// Wraps the typed writer to take any Exception. The cast holds because MembersOf finds a form
    /// by the failure's exact type; the maker needs no wrapper, as Func is covariant in its result.
    /// </summary>
    private static Form Of<T>(Func<T, IEnumerable<KeyValuePair<string, object?>>> write, Func<Members, T> make)
        where T : Exception => new(typeof(T), failure => write((T)failure), make);

    private sealed record Form(
        Type Type, Func<Exception, IEnumerable<KeyValuePair<string, object?>>> Write, Func<Members, Exception> Make);
}
