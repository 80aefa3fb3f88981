namespace Velmora.Formatters;

using Tagvex;
using Tagvex.Types;

public sealed class TagvexFormatter<T> : BinFormatter<T>
    where T : IValue
{
    protected override byte[] BytesOf(T value) => new Codec().Encode(value);

    protected override T FromBytes(byte[] bytes) => (T)new Codec().Decode(bytes);

    protected override T FromNil() => throw new InvalidOperationException($"ReadBytes from serialized {typeof(T).Name} is null.");
}
