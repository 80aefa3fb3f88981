/*
 * Maps transaction ids and action lists to JSON. An id becomes a hex string through TxId.ToHex and
 * FromHex, while actions pass through the Tagvex JSON converter in their encoded form.
 */
namespace Libzarn.Types.Tx;

using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Common.JsonConverters;
using Tagvex.Json;
using Tagvex.Types;

public class TxIdJsonConverter() : TextJsonConverter<TxId>(TxId.FromHex, id => id.ToHex());

public class TxActionListJsonConverter : JsonConverter<TxActionList>
{
    private static readonly TagvexJsonConverter Values = new();

    /// <summary>
    /// JSON that holds some other valid Tagvex value, such as a dictionary, is refused here.
    /// </summary>
    public override TxActionList Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Values.Read(ref reader, typeof(IValue), options) is List list
            ? new(list)
            : throw new JsonException("Serialized actions must be a Tagvex list.");

    public override void Write(Utf8JsonWriter writer, TxActionList value, JsonSerializerOptions options) =>
        Values.Write(writer, value.Encoded, options);
}
