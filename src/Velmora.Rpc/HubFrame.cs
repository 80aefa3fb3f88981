namespace Velmora.Rpc;

using System.Buffers;
using System.Collections.Frozen;
using System.Reflection;
using System.Text;
using MessagePack;

/// <summary>One message of the stream between client and node, in either direction.</summary>
public abstract record HubFrame
{
    public static int IdOf(string name) =>
        Encoding.UTF8.GetBytes(name).Aggregate(unchecked((int)2166136261), (hash, b) => unchecked((hash ^ b) * 16777619));

    /// <summary>The methods of a contract by their ids.</summary>
    public static FrozenDictionary<int, MethodInfo> MethodsOf(Type contract) =>
        contract.GetMethods().ToFrozenDictionary(method => IdOf(method.Name));

    /// <summary>A call of a client; only one with a message id is answered.</summary>
    public static byte[] Call(int? messageId, string method, params ReadOnlySpan<object?> arguments) =>
        Write(messageId is { } id ? [id, IdOf(method)] : [IdOf(method)], arguments);

    public static byte[] Answer(int messageId, int methodId) => Write([messageId, methodId], []);

    public static byte[] Failure(int messageId, int status, string detail, string? error) => Body.Write(messageId, status, detail, error);

    public static byte[] Push(string method, params ReadOnlySpan<object?> arguments) => Write([IdOf(method)], arguments);

    /// <summary>Reads what a client sends.</summary>
    public static CallFrame ReadCall(ReadOnlyMemory<byte> message)
    {
        var reader = new MessagePackReader(message);
        int? messageId = reader.ReadArrayHeader() == 3 ? ReadId(ref reader) : null;
        return new(messageId, ReadId(ref reader), Rest(message, reader));
    }

    /// <summary>Reads what a node sends.</summary>
    public static HubFrame ReadFromNode(ReadOnlyMemory<byte> message)
    {
        var reader = new MessagePackReader(message);
        return reader.ReadArrayHeader() switch
        {
            4 => new FailureFrame(ReadId(ref reader), reader.ReadInt32(), reader.ReadString() ?? string.Empty, reader.ReadString()),
            3 => new AnswerFrame(ReadId(ref reader)),
            _ => new PushFrame(ReadId(ref reader), Rest(message, reader)),
        };
    }

    /// <summary>Only its 32 bits count: others may write them without a sign.</summary>
    private static int ReadId(ref MessagePackReader reader) => unchecked((int)reader.ReadInt64());

    private static ReadOnlyMemory<byte> Rest(ReadOnlyMemory<byte> message, in MessagePackReader reader) => message[(int)reader.Consumed..];

    private static byte[] Write(ReadOnlySpan<int> head, ReadOnlySpan<object?> arguments)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        writer.WriteArrayHeader(head.Length + 1);
        foreach (var number in head)
        {
            writer.Write(number);
        }

        Body.Write(ref writer, arguments);
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }
}

public sealed record CallFrame(int? MessageId, int MethodId, ReadOnlyMemory<byte> Body) : HubFrame;

public sealed record AnswerFrame(int MessageId) : HubFrame;

public sealed record FailureFrame(int MessageId, int Status, string Detail, string? Error) : HubFrame;

public sealed record PushFrame(int MethodId, ReadOnlyMemory<byte> Body) : HubFrame;
