namespace Libzarn.Types.Tx;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Blocks;
using Tagvex.Types;

/// <summary>What became of a transaction in a block.</summary>
public sealed class TxExecution
{
    private const string FailKey = "fail";
    private const string InputStateKey = "i";
    private const string OutputStateKey = "o";
    private const string ExceptionNamesKey = "e";

    public TxExecution(
        BlockHash blockHash,
        TxId txId,
        bool fail,
        HashDigest<SHA256> inputState,
        HashDigest<SHA256> outputState,
        IReadOnlyList<Exception?> exceptions)
        : this(blockHash, txId, fail, inputState, outputState, [.. exceptions.Select(exception => exception?.GetType().FullName)])
    {
    }

    public TxExecution(
        BlockHash blockHash,
        TxId txId,
        bool fail,
        HashDigest<SHA256> inputState,
        HashDigest<SHA256> outputState,
        IReadOnlyList<string?> exceptionNames)
    {
        BlockHash = blockHash;
        TxId = txId;
        Fail = fail;
        InputState = inputState;
        OutputState = outputState;
        ExceptionNames = exceptionNames;
    }

    public TxExecution(BlockHash blockHash, TxId txId, IValue encoded)
    {
        if (encoded is not Dictionary fields)
        {
            throw new ArgumentException(
                $"Given encoded must be of type {typeof(Dictionary).FullName}: {encoded?.GetType().FullName}", nameof(encoded));
        }

        if (!fields.TryGetValue(FailKey, out var fail))
        {
            throw new ArgumentException("Given encoded is missing fail value", nameof(encoded));
        }

        BlockHash = blockHash;
        TxId = txId;
        Fail = fail is Tagvex.Types.Boolean flag
            ? flag.Value
            : throw new ArgumentException($"Given {nameof(encoded)} has an invalid fail value: {fail}", nameof(encoded));
        InputState = State(InputStateKey);
        OutputState = State(OutputStateKey);
        ExceptionNames = fields.TryGetValue(ExceptionNamesKey, out var names) && names is List list ? [.. list.Select(Name)] : null;

        HashDigest<SHA256>? State(string key) =>
            fields.TryGetValue(key, out var value) && value is Binary digest ? new HashDigest<SHA256>(digest.ByteArray) : null;

        static string? Name(IValue value) => value switch
        {
            Text text => text.Value,
            Null => null,
            _ => throw new ArgumentException($"Expected either Text or Null but got {value.GetType().Name}"),
        };
    }

    public BlockHash BlockHash { get; }

    public TxId TxId { get; }

    public bool Fail { get; }

    public HashDigest<SHA256>? InputState { get; }

    public HashDigest<SHA256>? OutputState { get; }

    /// <summary>One entry for each action, empty where it succeeded.</summary>
    public IReadOnlyList<string?>? ExceptionNames { get; }

    public Dictionary ToTagvex()
    {
        var fields = Dictionary.Empty.Add(FailKey, Fail);
        fields = InputState is { } input ? fields.Add(InputStateKey, input.Encoded) : fields;
        fields = OutputState is { } output ? fields.Add(OutputStateKey, output.Encoded) : fields;
        return ExceptionNames is { } names
            ? fields.Add(ExceptionNamesKey, new List(names.Select(name => name is null ? (IValue)Null.Value : new Text(name))))
            : fields;
    }
}
