/*
 * Checks the start of the game up to the choice of a network: which one is taken from the served
 * list, what is reported when the list or the connection fails, and whom a closed game keeps out.
 * Web answers are laid down first, then the loading is started without being awaited, and
 * Host.Settle lets it finish before a result is read. The choice is looked for in three places:
 * the context, the command line options it rewrites and the stored preferences.
 */
namespace Velmora.Client.Tests;

using System.Text.Json;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Multizarnary;
using Velmora.StartUp;
using Velmora.UI;

public sealed class NetworkChoiceTests : IDisposable
{
    /// <summary>
    /// The preference under which the last network is remembered. The test both plants a value here
    /// and reads the new one back.
    /// </summary>
    private const string Cached = "CachedZarnIdStringKey";

    /// <summary>
    /// The test framework creates the class anew for each case, so no case sees the preferences or
    /// windows of another, and Dispose ends the game.
    /// </summary>
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Of the networks 0, 1, 3 and 5, the last has no node.</summary>
    [Theory]
    [InlineData("3", "0", "0", "0 1 3 5", "3")]
    [InlineData("7", "0", "3", "0 1 3 5", "0")]
    [InlineData("", "5", "3", "0 1 3 5", "3")]
    [InlineData("", "", "7", "0 1 3 5", "1")]
    [InlineData("", "", "", "0 3", "3")]
    public void A_network_that_can_be_played_on_is_chosen(string forced, string cached, string proposed, string known, string chosen)
    {
        // Row by row: a forced network wins over the others; 7 is unknown, so the remembered 0
        // follows; 5 has no node, so the proposed 3 follows. When none of these serves, 1 is taken
        // from 0 1 3 5, and 3 from 0 3, so the last resort passes over 0.
        _game.Host.Recorded.Web.Answer("http://list.example", $"[{string.Join(',', known.Split(' ').Select(Describe))}]");
        // The common beginning of the node addresses that Describe writes, so one answer serves
        // them all.
        _game.Host.Recorded.Web.Answer("http://node", """{"data":{"nodeStatus":{"tip":{"id":"1"}}}}""");
        if (cached.Length > 0)
        {
            EngineHost.Current.Services.Preferences.Set(Cached, Id(cached));
        }

        CommandLineOptions options = new()
        {
            ZarnRegistryUrl = "http://list.example", SelectedZarnId = Id(forced), DefaultZarnId = Id(proposed), MarketServiceHost = "old",
        };
        ZarnContext context = new(options);
        // The selector below works on the list loaded here, so Settle has to come between the two.
        context.InitializeZarnContextAsync().Forget("The networks");
        _game.Host.Settle();
        ZarnSelector.InitializeSelectedZarnInfo(context);

        Assert.Equal((Id(chosen), string.Empty), ($"{context.SelectedZarnInfo?.ID}", context.Error));
        Assert.Equal(
            (Id(chosen), $"node{chosen}", 31, null),
            (options.SelectedZarnId, options.RpcServerHost, options.RpcServerPort, options.MarketServiceHost));
        Assert.Equal(Id(chosen), EngineHost.Current.Services.Preferences.GetText(Cached));
    }

    /// <summary>While the game is open, its folder may be replaced by a newer one.</summary>
    [Fact]
    public void A_way_to_the_network_that_breaks_off_ends_the_start()
    {
        _game.Host.ExpectError("Could not load");
        _game.Agent.Answer("Initialize", _ => Break());
        var joining = Joining.ConnectAsync(new(), new());
        _game.Host.Settle();
        // The task wraps its failure, hence the look at the inner exception.
        Assert.IsType<FileNotFoundException>(joining.Exception?.InnerException);

        static IEnumerator<Wait?> Break()
        {
            // One step passes first, so the failure comes in the middle of connecting and not at
            // its beginning.
            yield return null;
            throw new FileNotFoundException("Could not load file or assembly");
        }
    }

    /// <summary>The page of an inn, on which one has to sign in first.</summary>
    [Theory]
    [InlineData("<html>Welcome!</html>")]
    [InlineData("[{\"id\":\"0x1\"}]")]
    public void What_is_no_list_of_networks_is_told_like_silence(string page)
    {
        _game.Host.ExpectError(string.Empty);
        // One page is no JSON at all; the other is well formed, but its entry has nothing besides
        // an id. Both must end in the same message.
        _game.Host.Recorded.Web.Answer("http://list.example", page);
        ZarnContext context = new(new() { ZarnRegistryUrl = "http://list.example" });
        context.InitializeZarnContextAsync().Forget("The networks");
        _game.Host.Settle();
        Assert.Contains(L10nManager.Localize("EDESC_NETWORK_CONNECTION_ERROR"), context.Error);
    }

    [Theory]
    [InlineData(true, "0.0.9", null, false)]
    [InlineData(true, "0.1.0", null, true)]
    [InlineData(true, "", null, true)]
    [InlineData(true, "soon", null, false)]
    [InlineData(false, null, "0.1.0", false)]
    [InlineData(false, null, "0.10.0", true)]
    [InlineData(false, null, "soon", false)]
    public void Only_old_versions_stay_outside(bool maintenance, string? until, string? least, bool isClosed)
    {
        // Both functions hand the text back unchanged. The rows then fix the bounds: a maximum of
        // 0.1.0 still closes and 0.0.9 does not, a minimum of 0.1.0 lets in and 0.10.0 does not. A
        // bound that cannot be read, "soon", keeps nobody out.
        KeyManager.Instance.Initialize(null, text => text, text => text);
        Assert.Equal(isClosed, Closed.Tell(new() { Maintenance = maintenance, MaintenanceMaxVersion = until, MinRequiredVersion = least }));
        Assert.Equal(isClosed, Widget.Find<IconAndButtonSystem>().IsActive());
    }

    /// <summary>The way to the place where players talk is offered only when there is one. Otherwise the same button leads out.</summary>
    [Theory]
    [InlineData(true, null)]
    [InlineData(true, "https://talk.example/")]
    [InlineData(false, null)]
    [InlineData(false, "https://talk.example/")]
    public void Whoever_finds_the_game_closed_can_ask_or_leave(bool maintenance, string? url)
    {
        KeyManager.Instance.Initialize(null, text => text, text => text);
        var system = _game.Host.Recorded.System;
        Closed.Tell(new() { Maintenance = maintenance, TestEnd = true, CommunityUrl = url });
        _game.Host.Advance(1);
        // The cases use three different windows, so the button to press depends on both arguments.
        Component button = maintenance ? Widget.Find<IconAndButtonSystem>().UiBySystemType[2].ConfirmButton
            : url is null ? Widget.Find<OneButtonSystem>().ConfirmButton : Widget.Find<ConfirmPopup>().ButtonYes;
        _game.Host.Press(button.SceneObject);

        Assert.Equal(url is null ? [] : [url], system.Opened);
        // Maintenance with an address is the one case in which the game stays open behind the
        // page. At the end of a test with an address, the button opens the page and quits as well.
        Assert.Equal(maintenance && url is not null, system.QuitCode is null);
        Assert.Equal(maintenance && url is not null, Widget.Find<IconAndButtonSystem>().IsActive());
    }

    private static string Id(string digit) => digit.Length == 0 ? string.Empty : $"0x00000000000{digit}";

    /// <summary>
    /// Writes one entry of the list. Network 5 keeps its query address but has an empty list of
    /// nodes, which makes it known and yet unplayable.
    /// </summary>
    private static string Describe(string digit) => JsonSerializer.Serialize(new
    {
        id = Id(digit),
        name = digit,
        rpcEndpoints = new Dictionary<string, string[]>
        {
            ["headless.gql"] = [$"http://node{digit}/graphql"], ["headless.grpc"] = digit == "5" ? [] : [$"http://node{digit}:31"],
        },
    });
}
