namespace Velmora.Engine;

using System.Runtime.InteropServices;

/// <summary>What native libraries have asked for: pictures, letters, the system's window.</summary>
internal static unsafe class NativeHeap
{
    private static readonly delegate* unmanaged<nuint, int> TrimOfLinux =
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var found)
            ? (delegate* unmanaged<nuint, int>)found
            : null;

    /// <summary>Linux would keep the gaps between what is still in use, and they grow to a third of the whole.</summary>
    public static void Trim()
    {
        if (TrimOfLinux is not null)
        {
            TrimOfLinux(0);
        }
    }
}
