namespace Velmora.Engine;

using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;
using Velmora.Engine.Synthesis;

/// <summary>Music that stays on disk while it plays, since a piece takes 17 MB: only what is heard next is read.</summary>
internal sealed class StoredSamples(SafeFileHandle file, int length) : Samples([], loops: true)
{
    private short[] _read = [];

    public override int Length => length;

    /// <summary>What cannot be read is silent.</summary>
    public override ReadOnlySpan<short> Read(int first, int count)
    {
        if (_read.Length < 2 * count)
        {
            _read = new short[2 * count];
        }

        var frames = _read.AsSpan(0, 2 * count);
        var bytes = MemoryMarshal.AsBytes(frames);
        var read = 0;
        try
        {
            read = RandomAccess.Read(file, bytes, 2L * sizeof(short) * first);
        }
        catch (IOException e)
        {
            Debug.WarnOnce($"The music on disk cannot be read: {e.Message}");
        }

        bytes[read..].Clear();
        return frames;
    }
}
