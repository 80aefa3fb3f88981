namespace Velmora.Rpc;

using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;
using Tagvex.Types;
using Velmora.Formatters;
using Velmora.Renderers;

/// <summary>An evaluated action on its way to the clients. Older nodes write fewer fields and newer ones more.</summary>
public sealed class QMActionEvaluationFormatter : IMessagePackFormatter<QMActionEvaluation>
{
    private const int FieldCount = 9;

    private static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard
        .WithSecurity(MessagePackSecurity.UntrustedData)
        .WithResolver(CompositeResolver.Create(QuillmoorResolver.Instance, GeneratedResolver.Instance, BuiltinResolver.Instance));

    private readonly QMActionFormatter _action = new();
    private readonly AddressFormatter _address = new();
    private readonly HashDigestFormatter _digest = new();
    private readonly ExceptionFormatter<Exception> _exception = new();
    private readonly TxIdFormatter _txId = new();

    /// <summary>The record as it is pushed: deflated.</summary>
    public static byte[] Pack(QMActionEvaluation evaluation) => StatePayload.Deflate(MessagePackSerializer.Serialize(evaluation, Options));

    /// <summary>Reads what <see cref="StatePayload.Inflate"/> gave.</summary>
    public static QMActionEvaluation Read(byte[] inflated) => MessagePackSerializer.Deserialize<QMActionEvaluation>(inflated, Options);

    public void Serialize(ref MessagePackWriter writer, QMActionEvaluation value, MessagePackSerializerOptions options)
    {
        writer.WriteArrayHeader(FieldCount);
        _action.Serialize(ref writer, value.Action, options);
        _address.Serialize(ref writer, value.Signer, options);
        writer.Write(value.BlockIndex);
        _digest.Serialize(ref writer, value.OutputState, options);
        _exception.Serialize(ref writer, value.Exception, options);
        _digest.Serialize(ref writer, value.PreviousState, options);
        writer.Write(value.RandomSeed);
        options.Resolver.GetFormatterWithVerify<Dictionary<string, IValue>?>().Serialize(ref writer, value.Extra, options);
        _txId.Serialize(ref writer, value.TxId, options);
    }

    public QMActionEvaluation Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
        {
            throw new InvalidOperationException("typecode is null, struct not supported");
        }

        options.Security.DepthStep(ref reader);
        var left = reader.ReadArrayHeader();
        bool Has() => left-- > 0;
        var evaluation = new QMActionEvaluation(
            Has() ? _action.Deserialize(ref reader, options) : null,
            Has() ? _address.Deserialize(ref reader, options) : default,
            Has() ? reader.ReadInt64() : 0,
            Has() ? _digest.Deserialize(ref reader, options) : default,
            Has() ? _exception.Deserialize(ref reader, options) : null,
            Has() ? _digest.Deserialize(ref reader, options) : default,
            Has() ? reader.ReadInt32() : 0,
            Has() ? options.Resolver.GetFormatterWithVerify<Dictionary<string, IValue>?>().Deserialize(ref reader, options) : null,
            Has() ? _txId.Deserialize(ref reader, options) : null);
        while (Has())
        {
            reader.Skip();
        }

        reader.Depth--;
        return evaluation;
    }
}
