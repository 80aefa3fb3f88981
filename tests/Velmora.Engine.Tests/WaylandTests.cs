/*
 * Checks that the window falls back to X11 when Wayland is there but OpenGL can't be loaded. The
 * test starts an X server and a Wayland compositor of its own, points the environment at both,
 * waits until the compositor answers, and only then opens the window. Whatever was started is
 * remembered and ended in Dispose.
 */
namespace Velmora.Engine.Tests;

using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using static SDL.SDL3;

public sealed partial class WaylandTests : IDisposable
{
    private const string Compositor = "/usr/bin/weston", Server = "/usr/bin/Xvfb";

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("velmora-wayland");
    private readonly List<Process> _started = [];

    /// <summary>The window library paints with OpenGL on Wayland, also what lies in memory.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Where_Wayland_shows_nothing_without_OpenGL_X_does(bool raster)
    {
        Assert.SkipUnless(File.Exists(Compositor) && File.Exists(Server), "It takes weston and Xvfb.");
        // The server picks a free display and writes its number to standard output, so reading the
        // line also waits until it is up. A "5" becomes ":5".
        Set("DISPLAY", ":" + Start(Server, "-displayfd", "1").StandardOutput.ReadLine());
        // Must be set before the compositor starts, which inherits it and puts its socket there.
        // The path waited for below is built from the same folder and name.
        Set("XDG_RUNTIME_DIR", _folder.FullName);
        Set("WAYLAND_DISPLAY", "velmora");
        Start(Compositor, "--backend=headless-backend.so", "--use-pixman", "--socket=velmora");
        Assert.True(SpinWait.SpinUntil(() => Listens(Path.Combine(_folder.FullName, "velmora")), TimeSpan.FromMinutes(1)));
        // Names a library that can't be loaded, so every attempt at OpenGL fails.
        SDL_SetHint(SDL_HINT_EGL_LIBRARY, "none"u8);
        SDL_SetHint(SDL_HINT_OPENGL_LIBRARY, "none"u8);
        using WindowHost window = new(new("test") { Width = 320, Height = 180, VideoDriver = "wayland", Raster = raster });
        Assert.Equal("x11", SDL_GetCurrentVideoDriver());
    }

    public void Dispose()
    {
        // The processes have to be gone before the folder is deleted, since the compositor's
        // socket lies in it.
        foreach (var process in _started)
        {
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            process.Dispose();
        }

        _folder.Delete(recursive: true);
    }

    /// <summary>The file of a socket is there before anybody listens.</summary>
    private static bool Listens(string socket)
    {
        using Socket line = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            line.Connect(new UnixDomainSocketEndPoint(socket));
            return true;
        }
        catch (SocketException)
        {
            // Not there yet or not listening yet: the caller tries again with a new socket.
            return false;
        }
    }

    private Process Start(string program, params string[] arguments)
    {
        ProcessStartInfo start = new(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        _started.Add(Process.Start(start)!);
        return _started[^1];
    }

    /// <summary>For this program, for what it starts, and for the libraries that it has loaded.</summary>
    private static void Set(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        // On Unix the .NET call changes only the runtime's own copy of the environment. Native
        // libraries read the one of libc, which is set here; the 1 replaces an existing value, and
        // 0 means success.
        Assert.Equal(0, SetNative(name, value, 1));
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNative(string name, string value, int overwrite);
}
