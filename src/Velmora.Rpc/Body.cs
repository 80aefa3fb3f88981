namespace Velmora.Rpc;

using System.Buffers;
using System.Reflection;
using MessagePack;

/// <summary>Arguments and results as MessagePack: nothing is nil, one value stands alone, several are an array.</summary>
public static class Body
{
    private delegate object? Reader(ref MessagePackReader reader);

    private static readonly Dictionary<Type, Reader> Readers = new()
    {
        [typeof(byte[])] = static (ref reader) => reader.ReadBytes()?.ToArray() ?? [],
        [typeof(string)] = static (ref reader) => reader.ReadString(),
        [typeof(bool)] = static (ref reader) => reader.ReadBoolean(),
        [typeof(int)] = static (ref reader) => reader.ReadInt32(),
        [typeof(long)] = static (ref reader) => reader.ReadInt64(),
        [typeof(IReadOnlyList<byte[]>)] = ReadList,
        [typeof(IReadOnlyDictionary<byte[], byte[]>)] = ReadMap,
    };

    public static byte[] Write(params scoped ReadOnlySpan<object?> values)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        Write(ref writer, values);
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    /// <summary>
    /// Reads what a method of this signature takes. Missing last arguments keep their defaults, further ones are skipped.
    /// </summary>
    public static object?[] ReadArguments(MethodInfo method, ReadOnlyMemory<byte> body)
    {
        var reader = new MessagePackReader(body);
        return ReadArguments(method, ref reader);
    }

    public static T Read<T>(ReadOnlyMemory<byte> body)
    {
        var reader = new MessagePackReader(body);
        return (T)Readers[typeof(T)](ref reader)!;
    }

    /// <summary>Runs a method of a contract and writes its result.</summary>
    public static async Task<byte[]> CallAsync(object target, MethodInfo method, object?[] arguments)
    {
        var task = (Task)method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null)!;
        await task;
        return Write(task.GetType().GetProperty(nameof(Task<int>.Result))!.GetValue(task));
    }

    internal static void Write(ref MessagePackWriter writer, scoped ReadOnlySpan<object?> values)
    {
        if (values.Length > 1)
        {
            writer.WriteArrayHeader(values.Length);
        }
        else if (values.IsEmpty)
        {
            writer.WriteNil();
        }

        foreach (var value in values)
        {
            Write(ref writer, value);
        }
    }

    internal static object?[] ReadArguments(MethodInfo method, ref MessagePackReader reader)
    {
        Type[] types = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
        object?[] arguments = [.. types.Select(type => type.IsValueType ? Activator.CreateInstance(type) : null)];
        var count = types.Length > 1 ? reader.ReadArrayHeader() : 1;
        for (var i = 0; i < count; i++)
        {
            if (i < types.Length)
            {
                arguments[i] = Readers[types[i]](ref reader);
            }
            else
            {
                reader.Skip();
            }
        }

        return arguments;
    }

    private static void Write(ref MessagePackWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNil();
                break;
            case byte[] bytes:
                writer.Write(bytes);
                break;
            case string text:
                writer.Write(text);
                break;
            case bool flag:
                writer.Write(flag);
                break;
            case int number:
                writer.Write(number);
                break;
            case long number:
                writer.Write(number);
                break;
            case IReadOnlyList<byte[]> list:
                writer.WriteArrayHeader(list.Count);
                foreach (var item in list)
                {
                    writer.Write(item);
                }

                break;
            case IReadOnlyDictionary<byte[], byte[]> map:
                writer.WriteMapHeader(map.Count);
                foreach (var (key, item) in map)
                {
                    writer.Write(key);
                    writer.Write(item);
                }

                break;
            default:
                throw new ArgumentException($"No value of the contract: {value.GetType()}", nameof(value));
        }
    }

    private static List<byte[]> ReadList(ref MessagePackReader reader)
    {
        var count = reader.ReadArrayHeader();
        var list = new List<byte[]>();
        for (var i = 0; i < count; i++)
        {
            list.Add(reader.ReadBytes()?.ToArray() ?? []);
        }

        return list;
    }

    /// <summary>Keys are compared as objects: a map only lists its entries.</summary>
    private static Dictionary<byte[], byte[]> ReadMap(ref MessagePackReader reader)
    {
        var count = reader.ReadMapHeader();
        var map = new Dictionary<byte[], byte[]>();
        for (var i = 0; i < count; i++)
        {
            map.Add(reader.ReadBytes()?.ToArray() ?? [], reader.ReadBytes()?.ToArray() ?? []);
        }

        return map;
    }
}
