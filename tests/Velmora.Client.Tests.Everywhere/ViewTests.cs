namespace Velmora.Client.Tests;

using System.Collections.Concurrent;
using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;

/// <summary>What holds for every window of the game, also for those that are still to come.</summary>
public sealed class ViewTests
{
    private const int Openings = 20;

    /// <summary>Smaller letters are guessed, not read.</summary>
    private const float Readable = 10;

    /// <summary>Shades, and the menu that the header unfolds over one.</summary>
    private static readonly string[] Modal = ["/Shade.", "/UI_HeaderMenuStatic/Frame/Panel."];

    private static readonly Dictionary<string, View> Views = View.All.ToDictionary(view => view.Name);

    /// <summary>Each view is looked at once, whichever test asks first.</summary>
    private static readonly ConcurrentDictionary<string, (string Faults, Type[] Windows)> Looks = [];

    public static TheoryData<string> Names => [.. Views.Keys];

    public static TheoryData<LanguageType> Languages =>
        [.. Enum.GetValues<LanguageType>().Where(language => language is not (LanguageType.English or LanguageType.Russian))];

    [Theory]
    [MemberData(nameof(Names))]
    public void Everything_is_found_readable_and_in_reach(string name) => Assert.Equal(string.Empty, Look(name).Faults);

    /// <summary>Whoever adds a window adds a view of it, by which the other tests here know it.</summary>
    [Fact]
    public void Each_window_is_seen()
    {
        var seen = Views.Keys.SelectMany(name => Look(name).Windows).ToHashSet();
        seen.Add(typeof(QelMain)); // leads straight on to the companions
        Type[] unseen =
        [
            .. typeof(Widget).Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(Widget)) && !type.IsAbstract && !seen.Any(type.IsAssignableFrom)),
        ];
        Assert.Empty(unseen);
    }

    /// <summary>Takes minutes; worth it when windows or translations have changed.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Languages))]
    public void Every_language_fits_into_every_window(LanguageType language)
    {
        HashSet<string> faults = [];
        foreach (var view in Views.Values)
        {
            using Ground ground = new(view, language, (1024, 768));
            ground.Show(view, inVillage: false);
            faults.UnionWith(FaultsOfTexts(ground));
        }

        using Ground all = new(new("all", Hero.Played, _ => { }), language, (1024, 768));
        foreach (var window in Everything.ShowEach())
        {
            all.Host.Advance(0.3);
            faults.UnionWith(FaultsOfTexts(all));
            window.Close(ignoreCloseAnimation: true);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Nothing_is_left_behind_however_often_it_is_opened(string name)
    {
        var before = Views.Keys.TakeWhile(known => known != name).SelectMany(known => Look(known).Windows).ToHashSet();
        if (before.IsSupersetOf(Look(name).Windows))
        {
            return; // another state of windows that an earlier view has opened
        }

        var view = Views[name];
        using Ground ground = new(view);
        Counts? early = null;
        for (var i = 1; i <= Openings; i++)
        {
            HashSet<Widget> stood = [.. Widget.FindWidgets().Where(window => window.IsActive())];
            view.Show(ground);
            if (ground.HasFight)
            {
                return;
            }

            ground.Host.Step(2);
            foreach (var window in Widget.FindWidgets().Where(window => window.IsActive() && !stood.Contains(window)))
            {
                window.Close(ignoreCloseAnimation: true);
            }

            ground.Host.Step(2);
            ground.Host.Settle(); // pictures are painted beside the frames
            early = i == Openings / 2 ? ground.Host.Counts : early; // what begins with the program has ended by then
        }

        Assert.Equal(early, ground.Host.Counts);
        Assert.Empty(MissingParts(ground));
    }

    /// <summary>Whoever taps on and on at one place must come to an end, however slowly: not pay again after each result.</summary>
    [Theory]
    [InlineData("magic-result-ten", "magic-summon")]
    [InlineData("workshop-result-craft", "workshop-craft")]
    [InlineData("workshop-result-super", "workshop-craft")]
    [InlineData("workshop-p-merged", "workshop-synthesis")]
    [InlineData("workshop-result-mill", "workshop-grind")]
    [InlineData("magic-pet-result-level", "magic-pet")]
    [InlineData("fight-floor-won", "adventure-tower-floor-plainer")]
    public void No_price_lies_where_a_result_is_left(string result, string page)
    {
        foreach (var size in ((int, int)[])[(1280, 720), (1024, 768)])
        {
            var ways = PlacesOf<PushButton>(result, size);
            var prices = PlacesOf<CostButton>(page, size);
            Assert.NotEmpty(ways);
            Assert.NotEmpty(prices);
            Assert.DoesNotContain(ways, way => prices.Any(price =>
                way.Low.X < price.High.X && price.Low.X < way.High.X && way.Low.Y < price.High.Y && price.Low.Y < way.High.Y));
        }
    }

    private static (string Faults, Type[] Windows) Look(string name) => Looks.GetOrAdd(name, _ =>
    {
        List<string> faults = [];
        List<Type> windows = [];
        foreach (var size in ((int, int)[])[(1280, 720), (1024, 768)])
        {
            using Ground ground = new(Views[name], size: size);
            ground.Show(Views[name], inVillage: false);
            faults.AddRange(ScreenCheck.Faults().Where(IsMistake));
            faults.AddRange(MissingParts(ground));
            windows.AddRange(
                MainCanvas.Instance.SceneObject.GetAllInChildren<Widget>().Select(window => window.GetType()));
        }

        return (string.Join('\n', faults.Distinct()), [.. windows.Distinct()]);
    });

    private static IEnumerable<string> MissingParts(Ground ground) => ground.Host.Notes.Where(note =>
        note.StartsWith("There is no ", StringComparison.Ordinal) || note.EndsWith(" to animate.", StringComparison.Ordinal));

    /// <summary>A window may cover those below it, and what lies over a shade covers the rest of its own window, too.</summary>
    private static bool IsMistake(string fault)
    {
        if (fault.Contains(" lies over ", StringComparison.Ordinal))
        {
            return !fault.Contains("/Canvas/Hud/", StringComparison.Ordinal); // the numbers of a fight fly over each other
        }

        return fault.Split(" is covered by ") is not [var part, var cover]
            || (!cover.Contains("/Frame/Over", StringComparison.Ordinal) // a board over its own window
                && !Modal.Any(end => cover.EndsWith(end, StringComparison.Ordinal))
                && (cover.Contains("/Static/", StringComparison.Ordinal) || WindowOf(part) == WindowOf(cover)));

        static string? WindowOf(string path) => path.Split('/').FirstOrDefault(name => name.StartsWith("UI_", StringComparison.Ordinal));
    }

    private static IEnumerable<string> FaultsOfTexts(Ground ground) =>
    [
        .. ScreenCheck.Faults().Where(IsMistake),
        .. ground.Host.Notes.Where(note => note.StartsWith("No font has", StringComparison.Ordinal)),
        .. Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Label>())
            .Where(label => label.Text.Length > 0 && label.Layout.Settings.Size < Readable)
            .Select(label =>
                $"{label.SceneObject.Path}: \"{label.PlainText}\" shrinks from {label.Size:0} to {label.Layout.Settings.Size:0.0}."),
    ];

    private static (Vector3 Low, Vector3 High)[] PlacesOf<T>(string name, (int, int) size)
        where T : Component
    {
        using Ground ground = new(Views[name], size: size);
        ground.Show(Views[name], inVillage: false);
        return
        [
            .. MainCanvas.Instance.SceneObject.GetAllInChildren<T>()
                .Select(part => ((RectTransform)part.Transform).Corners).Select(all => (all[0], all[2])),
        ];
    }
}
