namespace Velmora.Formatters;

using MessagePack;
using Tagvex;
using Velmora.Action;

/// <summary>An action travels as its plain value, and comes back by its type id.</summary>
public sealed class QMActionFormatter : BinFormatter<ActionBase?>
{
    private readonly QMActionLoader _loader = new();

    public override ActionBase? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => Read(ref reader);

    protected override byte[]? BytesOf(ActionBase? value) => value is null ? null : new Codec().Encode(value.PlainValue);

    protected override ActionBase? FromBytes(byte[] bytes) => (ActionBase)_loader.LoadAction(0, new Codec().Decode(bytes));

    protected override ActionBase? FromNil() => null;
}
