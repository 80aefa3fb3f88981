namespace Libzarn.Action.Sys;

using System.Text.Json;
using System.Text.Json.Serialization;
using Tagvex.Json;
using Tagvex.Types;

/// <summary>Writes any action, and reads back system actions.</summary>
public class SysActionJsonConverter : JsonConverter<IAction>
{
    private static readonly TagvexJsonConverter ValueConverter = new();

    public override bool CanConvert(Type typeToConvert) => typeof(IAction).IsAssignableFrom(typeToConvert);

    public override IAction Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        ValueConverter.Read(ref reader, typeof(IValue), options) is Dictionary dictionary
            ? Registry.Deserialize(dictionary)
            : throw new JsonException("Serialized action must be a Tagvex dictionary.");

    public override void Write(Utf8JsonWriter writer, IAction value, JsonSerializerOptions options) =>
        ValueConverter.Write(writer, value.PlainValue, options);
}
