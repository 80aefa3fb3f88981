/*
 * Joins the engine to the desktop through SDL and a few helper programs. DesktopSystem answers
 * questions about clipboard, screen and window directly from SDL, using the handle of the window
 * it was given, and hands links, notifications and saved pictures to the desktop. Where a helper
 * program cannot be started, that is logged and the program goes on. DesktopPicturePicker starts a
 * native dialog and returns a task at once, which the native callback completes later.
 */
namespace Velmora.Engine;

using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Velmora.Files;
using static SDL.SDL3;

/// <summary>The desktop around the window.</summary>
public sealed unsafe class DesktopSystem(WindowHost window, IPaths paths) : SystemBase
{
    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? string.Empty;
        set => SDL_SetClipboardText(value.Length > 0 ? value : " "); // after an empty text other programs wait for an answer
    }

    /// <summary>
    /// Stays 0 until Quit sets it.
    /// </summary>
    public int ExitCode { get; private set; }

    public override (int Width, int Height) Room
    {
        // If SDL cannot tell the usable area, both values are the largest integer, so that a
        // comparison with them finds no limit.
        get
        {
            SDL_Rect room;
            return SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window.Handle), &room)
                ? (room.w, room.h)
                : (int.MaxValue, int.MaxValue);
        }
    }

    public override (int Width, int Height) WindowSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window.Handle, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Saves the picture where people look for pictures, and shows that folder, since a desktop has no way to share.</summary>
    public override string SharePicture(Sprite picture, string name)
    {
        var image = window.Pictures.Get(picture, 1) ?? throw new ArgumentException($"There is no picture {picture.Name}.", nameof(picture));
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        var file = PrivateFile.WriteBeside(PicturesOf(paths).Join($"{name}.png"), png.ToArray());
        // Opens the folder, not the picture. Going through Uri escapes what a plain path may
        // contain, such as spaces.
        SDL_OpenURL(new Uri(Path.GetDirectoryName(file)!).AbsoluteUri);
        return file;
    }

    public override void ArrangeWindow(int width, int height, bool windowed)
    {
        // Leaves the full screen before size and position are set. Width and height count only for
        // a window; otherwise they are ignored.
        SDL_SetWindowFullscreen(window.Handle, !windowed);
        if (windowed)
        {
            window.Resize(width, height);
            // A large one may have begun outside.
            SDL_SetWindowPosition(window.Handle, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
        }
    }

    /// <summary>Does nothing while the window has the focus, or on a desktop without notifications.</summary>
    public override void Notify(string title, string text)
    {
        if (SDL_GetWindowFlags(window.Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS))
        {
            return;
        }

        try
        {
            // The double dash ends the options, so a title that begins with a dash stays a title.
            // The text is encoded because notifications may read it as HTML: an ampersand goes out
            // as an entity. Dispose only lets go of the handle; the started program runs on.
            Process.Start("notify-send", ["--app-name=Velmora", "--", title, WebUtility.HtmlEncode(text)]).Dispose();
        }
        catch (Win32Exception e)
        {
            Debug.Info($"The desktop shows no messages: {e.Message}");
        }
    }

    public override void Quit(int code = 0)
    {
        // Set before closing, so that the code is already there for whoever reads it once the
        // window closes.
        ExitCode = code;
        window.Close();
    }

    protected override void Open(Uri uri)
    {
        // On Linux the answer comes from the exit code of another process, possibly much later, so
        // nobody waits for it here and Refuse is called from that task. Elsewhere SDL reports
        // failure at once.
        if (OperatingSystem.IsLinux())
        {
            Browser.OpenAsync(uri, Refuse).Forget("A page of the web");
        }
        else if (!SDL_OpenURL(uri.AbsoluteUri))
        {
            Refuse(uri);
        }
    }

    /// <summary>The first of the usual folders that the machine has.</summary>
    private static DataFolder PicturesOf(IPaths paths) =>
        new[] { Environment.SpecialFolder.MyPictures, Environment.SpecialFolder.MyDocuments, Environment.SpecialFolder.UserProfile }
            .Select(Environment.GetFolderPath).FirstOrDefault(Directory.Exists) is { } seen ? new(seen) : paths.Persistent;
}

/// <summary>The system's own dialog for opening a file.</summary>
public sealed unsafe class DesktopPicturePicker(WindowHost window) : IPicturePicker
{
    public Task<string?> Pick()
    {
        // Continuations run elsewhere, so the code that awaits the choice does not run inside the
        // native callback.
        var chosen = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        // The handle keeps the task source alive while only native code knows of it, and Answer
        // frees it. The 2 must match the number of filters that Make fills in.
        SDL_ShowOpenFileDialog(&Answer, GCHandle.ToIntPtr(GCHandle.Alloc(chosen)), window.Handle, Filter.All, 2, (byte*)null, false);
        return chosen.Task;
    }

    /// <summary>
    /// Called by SDL from native code, which no exception may enter, so a failure travels through
    /// the task instead.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    private static void Answer(nint state, byte** files, int filter)
    {
        var handle = GCHandle.FromIntPtr(state);
        var chosen = (TaskCompletionSource<string?>)handle.Target!;
        handle.Free();
        // No list at all means an error, an empty list means that the user chose nothing and gives
        // null, and otherwise the first path counts. The path is copied into a string, since the
        // list is valid only during this call.
        if (files is null)
        {
            chosen.SetException(new NotSupportedException($"There is no dialog for files: {SDL_GetError()}"));
        }
        else
        {
            chosen.SetResult(files[0] is null ? null : Marshal.PtrToStringUTF8((nint)files[0]));
        }
    }

    /// <summary>Pictures first, then all files. The filters must outlive the dialog, so they live as long as the program.</summary>
    private static class Filter
    {
        public static readonly SDL_DialogFileFilter* All = Make();

        private static SDL_DialogFileFilter* Make()
        {
            // Native memory, because SDL keeps the pointer after the call returns and the garbage
            // collector must not move what it points to. The same holds for the texts.
            var filters = (SDL_DialogFileFilter*)NativeMemory.Alloc(2, (nuint)sizeof(SDL_DialogFileFilter));
            filters[0] = new() { name = Text("PNG, JPEG"), pattern = Text("png;jpg;jpeg") };
            filters[1] = new() { name = Text("*"), pattern = Text("*") };
            return filters;

            static byte* Text(string text) => (byte*)Marshal.StringToCoTaskMemUTF8(text);
        }
    }
}
