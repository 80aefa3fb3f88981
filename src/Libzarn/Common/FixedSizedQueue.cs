namespace Libzarn.Common;

using System.Collections.Concurrent;

/// <summary>Keeps the newest items.</summary>
public class FixedSizedQueue<T>(int size) : ConcurrentQueue<T>
{
    private readonly Lock _trimming = new();

    public int Size { get; } = size;

    public new void Enqueue(T item)
    {
        base.Enqueue(item);
        lock (_trimming)
        {
            while (Count > Size)
            {
                TryDequeue(out _);
            }
        }
    }
}
