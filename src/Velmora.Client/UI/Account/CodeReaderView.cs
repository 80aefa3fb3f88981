namespace Velmora.UI;

using System.Text;
using SkiaSharp;
using Velmora.Engine;
using Velmora.Files;
using Velmora.L10n;
using ZXing;

/// <summary>What the camera sees, until it sees a code.</summary>
public sealed class CodeReaderView : Component
{
    private const int MostBytes = 5_000_000;

    /// <summary>After how many seconds without a picture a camera counts as none.</summary>
    private const double Patience = 10;

    public required RawImage CameraImage { get; init; }

    public required Button BackButton { get; init; }

    private static ICameraFeed Feed => EngineHost.Current.Services.CameraFeed;

    public static bool IsTooLarge(string file) => new FileInfo(file) is { Exists: true, Length: > MostBytes };

    /// <summary>The text of the code in a picture, or of a file that is no picture: a key file holds the same text. Else nothing.</summary>
    public static Task<string?> ScanAsync(string file) => Workers.Run(() => Scan(file));

    /// <summary>Reads the text of a code or key file at once, while the caller waits.</summary>
    public static string? Scan(string file)
    {
        if (new FileInfo(file) is not { Exists: true, Length: > 0 and <= MostBytes })
        {
            QmDebug.LogWarning("[CodeReaderView] The picture is too large, or gone.");
            return null;
        }

        using var picture = SKBitmap.Decode(file);
        using var pixels = picture?.Copy(SKColorType.Rgba8888);
        if (pixels is null)
        {
            return PrivateFile.Read(file) is { } text ? Encoding.UTF8.GetString(text).TrimStart('\uFEFF') : null;
        }

        CameraPicture whole = new(pixels.Width, pixels.Height, pixels.Bytes);
        return Decode(whole) ?? Decode(whole, isDrawn: false, isTurned: true);
    }

    /// <summary>Scans on as long as <paramref name="take"/> refuses the text and the view is shown.</summary>
    public void Show(Func<string, Task<bool>> take) => StartRoutine(CoScan(take));

    protected override void OnDeactivated() => Feed.Stop();

    /// <summary>Looks for a photographed code first, then for a drawn one: one in twenty drawn codes is found only so.</summary>
    private static string? Decode(CameraPicture picture) => Decode(picture, isDrawn: false) ?? Decode(picture, isDrawn: true);

    private static string? Decode(CameraPicture picture, bool isDrawn, bool isTurned = false)
    {
        BarcodeReaderGeneric reader = new()
        {
            AutoRotate = isTurned,
            Options = { PossibleFormats = [BarcodeFormat.QR_CODE], PureBarcode = isDrawn, TryHarder = isTurned },
        };
        return reader.Decode(picture.Rgba, picture.Width, picture.Height, RGBLuminanceSource.BitmapFormat.RGBA32)?.Text;
    }

    private Co CoScan(Func<string, Task<bool>> take)
    {
        CameraImage.SceneObject.SetActive(false);
        var permission = Feed.AskPermission();
        yield return permission;
        if (permission.Result != Permission.Granted)
        {
            GiveUp("STC_REQUIRED_CAMERA_PERMISSION_FOR_IMPORT_ACCOUNT_QR_CODE");
            yield break;
        }

        Feed.Play((int)CameraImage.Rect.Size.X, (int)CameraImage.Rect.Size.Y);
        yield return Wait.Until(() => Feed.Picture is not null, Patience, "the camera");
        if (Feed.Picture is null)
        {
            GiveUp("ERROR_NO_CAMERA");
            yield break;
        }

        CameraImage.SceneObject.SetActive(true);
        CameraImage.Rect.LocalScale = new(1, Feed.IsMirrored ? -1 : 1, 1);
        while (Feed.Picture is { } picture)
        {
            CameraImage.Texture = Sprite.FromPixels("Camera", picture.Width, picture.Height, picture.Rgba);
            var text = Workers.Run(() => Decode(picture));
            yield return text;
            if (text.Result is { } found)
            {
                var taken = take(found);
                yield return taken;
                if (taken.Result)
                {
                    yield break;
                }

                yield return Wait.Seconds(2); // time to read why the text was refused
            }
        }
    }

    private void GiveUp(string key)
    {
        Widget.Find<OneButtonSystem>().Show(L10nManager.Localize(key), L10nManager.Localize("UI_OK"), () => { });
        BackButton.Press();
    }
}
