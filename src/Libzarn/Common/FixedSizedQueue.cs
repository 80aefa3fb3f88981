namespace Libzarn.Common;

using System.Collections.Concurrent;

/// <summary>Keeps the newest items; older ones fall out in front.</summary>
public sealed class FixedSizedQueue<T>(int size) : ConcurrentQueue<T>
{
    private readonly Lock _trimming = new();

    public int Size => size;

    public new void Enqueue(T item)
    {
        base.Enqueue(item);
        lock (_trimming)
        {
            while (Count > size && TryDequeue(out _))
            {
            }
        }
    }
}
