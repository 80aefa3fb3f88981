namespace Velmora.Engine;

using System.Globalization;
using SkiaSharp;

/// <summary>What the program asks of the machine's own desktop.</summary>
public interface ISystem
{
    string Clipboard { get; set; }

    /// <summary>The player's language, as the machine names it: "en-GB", "pt-BR".</summary>
    string Language { get; }

    /// <summary>A random text that is drawn once and then kept. It is sent to other machines, so it must not serve as a key.</summary>
    string DeviceId { get; }

    string Version { get; }

    /// <summary>Whether the program runs without a player who could answer. Tests without a window do not count as that.</summary>
    bool BatchMode { get; }

    /// <summary>Opens absolute http and https addresses. Everything else is refused and logged.</summary>
    void OpenUrl(string url);

    /// <summary>Shares a picture, and returns where the player finds it.</summary>
    string SharePicture(Sprite picture, string name);

    /// <summary>Makes the next reading of <see cref="DeviceId"/> draw another one.</summary>
    void ForgetDeviceId();

    /// <summary>The largest window that the screen holds.</summary>
    (int Width, int Height) Room { get; }

    /// <summary>How large the window is now, in the measure of <see cref="Room"/>.</summary>
    (int Width, int Height) WindowSize { get; }

    /// <summary>Tells the address of a page for which there is no browser.</summary>
    event Action<string>? PageRefused;

    /// <summary>The size counts only in a window; otherwise the whole screen is taken.</summary>
    void ArrangeWindow(int width, int height, bool windowed);

    /// <summary>Shows a notification, for a player who looks at something else now.</summary>
    void Notify(string title, string text);

    void Quit(int code = 0);
}

public abstract class SystemBase : ISystem
{
    private const string DeviceKey = "DEVICE_ID";

    public event Action<string>? PageRefused;

    public abstract (int Width, int Height) Room { get; }

    public abstract (int Width, int Height) WindowSize { get; }

    public abstract string Clipboard { get; set; }

    public virtual string Language => CultureInfo.InstalledUICulture.Name;

    public virtual string DeviceId
    {
        get
        {
            var preferences = EngineHost.Current.Services.Preferences;
            if (preferences.GetText(DeviceKey) is { Length: > 0 } known)
            {
                return known;
            }

            var made = Guid.NewGuid().ToString("N");
            preferences.Set(DeviceKey, made);
            return made;
        }
    }

    public virtual string Version => typeof(SystemBase).Assembly.GetName().Version?.ToString(3) ?? "0.0.0";

    public bool BatchMode { get; init; }

    public void OpenUrl(string url)
    {
        if (WebAddress.TryParse(url, out var uri))
        {
            Open(uri);
        }
        else
        {
            Debug.Warning("An address that is not of the web was not opened.");
        }
    }

    public abstract string SharePicture(Sprite picture, string name);

    public void ForgetDeviceId() => EngineHost.Current.Services.Preferences.Delete(DeviceKey);

    public abstract void ArrangeWindow(int width, int height, bool windowed);

    public abstract void Notify(string title, string text);

    public abstract void Quit(int code = 0);

    protected abstract void Open(Uri uri);

    protected void Refuse(Uri page) => PageRefused?.Invoke(page.AbsoluteUri);
}

/// <summary>Does nothing and remembers everything.</summary>
public sealed class RecordingSystem : SystemBase
{
    public override string Clipboard { get; set; } = string.Empty;

    public override string Language => "en";

    public override (int Width, int Height) Room => Screen;

    public override (int Width, int Height) WindowSize => ((int)Engine.Screen.Size.X, (int)Engine.Screen.Size.Y);

    public (int Width, int Height) Screen { get; set; } = (1920, 1080);

    /// <summary>Behaves like a machine without a browser.</summary>
    public bool LacksBrowser { get; set; }

    /// <summary>Behaves like a machine with a full disk.</summary>
    public bool IsFull { get; set; }

    public List<string> Opened { get; } = [];

    public List<string> Shared { get; } = [];

    /// <summary>The folder in which shared pictures are said to lie.</summary>
    public string SharedFolder { get; set; } = string.Empty;

    /// <summary>Whether shared pictures lie where the player is told.</summary>
    public bool WritesPictures { get; set; }

    public List<string> Notified { get; } = [];

    public int? QuitCode { get; private set; }

    public (int Width, int Height, bool Windowed)? Window { get; private set; }

    public override string SharePicture(Sprite picture, string name)
    {
        if (IsFull)
        {
            throw new IOException("The disk is full.");
        }

        Shared.Add(name);
        var place = Path.Join(SharedFolder, name);
        if (WritesPictures)
        {
            SKImageInfo size = new((int)picture.Width, (int)picture.Height, SKColorType.Rgba8888);
            using var image = SKImage.FromPixelCopy(size, picture.Pixels!.Rgba);
            using var png = image.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(place, png.ToArray());
        }

        return place;
    }

    public override void ArrangeWindow(int width, int height, bool windowed) => Window = (width, height, windowed);

    public override void Notify(string title, string text) => Notified.Add(text);

    public override void Quit(int code = 0) => QuitCode = code;

    protected override void Open(Uri uri)
    {
        if (LacksBrowser)
        {
            Refuse(uri);
        }
        else
        {
            Opened.Add(uri.AbsoluteUri);
        }
    }
}
