namespace Velmora;

using System.CommandLine;
using SkiaSharp;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game.Scenery;
using Velmora.StartUp;

/// <summary>The client as a program: in a window, or as a picture of its first screen.</summary>
public static class ClientProgram
{
    /// <summary>Gives the code with which the program ends.</summary>
    /// <param name="options">The window.</param>
    /// <param name="given">The command line.</param>
    /// <param name="services">A network that runs already; without one, the game starts its own.</param>
    public static int Run(WindowOptions options, ParseResult given, Uri? services = null)
    {
        var paths = ProgramPaths.Of("Velmora");
        if (given.GetValue<string[]>("--deep-link") is [var link, ..] && LinkLine.Hand(paths.Persistent, link))
        {
            return 0;
        }

        using var network = services is null ? new LocalNetwork(LocalNetwork.Program) : null;
        Serilog.Log.Logger = EngineLogSink.NewLogger();
        NativeCrypto.Install();
        RequireWriting(paths.Persistent.Path);
        PictureStore.Clear(paths.Persistent.Join("pictures")); // older clients kept their pictures there, and not in the cache folder
        using var window = new WindowHost(options);
        window.Pictures.Waits = false;
        window.Pictures.Store = DrawnPictures();
        window.Music = new(
            ProgramPaths.CacheOf("Velmora").Join("music"), $"{VersionOf(typeof(ArtCatalogue))}{VersionOf(typeof(SpeakerAudio))}");
        using var web = new NetworkWeb(network?.Address ?? Task.FromResult(services!));
        using LogFile log = new(LogFile.Folder);
        if (log.Trouble is { } trouble)
        {
            ConsoleLog.WriteLine(trouble);
        }

        using var engine = Open(window.Services(paths, web, new LocalAccount(), new OwnNotifications()));
        engine.Services.Log.Written += log.Write;
        window.SetIcon(new PictureCache().Get(Assets.Load<Sprite>("icon/tree")!, 2)!);
        CommandLineParser.Given = given;
        OwnNotifications.Start();
        KeyFileMove.Run();
        Settings.Instance.RestoreWindow();
        AudioController.Instance.PlayMusic(MusicCode.Title);
        using LinkLine links = new(paths.Persistent);
        links.ListenAsync(url => Game.Game.Instance.PortalConnect.OnDeepLinkActivated(url)).Forget("The links of the portal");
        StartUp.StartUp.RunAsync(network).Forget("The start");
        window.Run(engine);
        return ((DesktopSystem)engine.Services.System).ExitCode;
    }

    /// <summary>Saves the first screen as it looks after a second. Needs no display, and leaves its pictures for the next start.</summary>
    public static void SaveFrame(string file, ParseResult given, int width = 1280, int height = 720)
    {
        var painter = new OffscreenPainter(new() { Store = DrawnPictures() });
        using var engine = Open(new() { Painter = painter, ScreenSize = new(width, height) });
        StartUp.StartUp.Speak(CommandLineParser.GetCommandLineOptions<CommandLineOptions>(given)?.Language);
        _ = new SignIn();
        for (var i = 0; i < 30; i++)
        {
            engine.Frame(TimeSpan.FromSeconds(1 / 30.0));
        }

        using var image = painter.Snapshot(new(width, height));
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    private static PictureStore DrawnPictures() =>
        new(ProgramPaths.CacheOf("Velmora").Join("pictures"), VersionOf(typeof(ArtCatalogue)));

    private static string VersionOf(Type type) => type.Module.ModuleVersionId.ToString("N");

    /// <summary>Fails when no file can be written there: without a place for keys and settings there is no game.</summary>
    private static void RequireWriting(string folder)
    {
        try
        {
            PrivateFile.MakeFolder(folder);
            var file = Path.Join(folder, "writable");
            PrivateFile.PutFolderAside(file);
            File.Create(file, 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception e) when (e.FindTrouble() == Trouble.NoAccess)
        {
            throw new UnauthorizedAccessException(
                $"The game is not allowed to write in {folder}. Give yourself permission, then try again.", e);
        }
    }

    private static EngineHost Open(EngineServices services)
    {
        var engine = new EngineHost(services);
        ArtCatalogue.Tell();
        Templates.Register(typeof(ClientProgram).Assembly);
        Game.Game.Open();
        Scene.Load("LoginScene").Forget("The first scene");
        _ = ActionCamera.Instance; // gives the picture its shape in a window of any other
        return engine;
    }
}
