namespace Velmora.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>
/// The X library ends the program when the display refuses a request, unless somebody listens. That happens without any fault: the
/// window manager removes a window's frame just when the window library asks where it stands.
/// </summary>
internal static unsafe class XErrors
{
    public static void Survive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libX11.so.6", out var library))
        {
            var setHandler = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, byte*, int>, nint>)
                NativeLibrary.GetExport(library, "XSetErrorHandler");
            setHandler(&Tell);
        }
    }

    /// <summary>
    /// The record begins with four values as wide as an address. One byte for the error follows, and one for the request.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Tell(nint display, byte* error)
    {
        var codes = error + (4 * sizeof(nint));
        Debug.Warning($"The display refused request {codes[1]}: error {codes[0]}.");
        return 0;
    }
}
