/*
 * Runs named cases against a test host and checks how a host counts subscriptions. The cases are
 * merged from several tables into one dictionary, whose keys feed the theories, and each run
 * starts and disposes a host of its own. The layout, text and control cases run a second time with
 * a window. Two facts then check that the count belongs to one host and does not fall when the
 * garbage collector runs.
 */
namespace Velmora.Engine.Tests;

using R3;

/// <summary>What all screens rely on, one case each.</summary>
public class ContractTests
{
    /// <summary>
    /// The merged dictionary throws on a name that occurs in two tables, so names have to be unique
    /// across them all.
    /// </summary>
    private static readonly Cases All = new(
        SceneCases.All, RoutineCases.All, StreamCases.All, LayoutCases.All, TextCases.All, ControlCases.All, TweenCases.All,
        MotionCases.All, ServiceCases.All);

    private static readonly Cases OnWindow = new(LayoutCases.All, TextCases.All, ControlCases.All);

    public static TheoryData<string> Names => [.. All.Keys];

    public static TheoryData<string> WindowNames => [.. OnWindow.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Contract(string name)
    {
        using var host = TestHost.Start();
        All[name](host);
    }

    /// <summary>Input, text and drawing once more, all the way through a window and its OpenGL.</summary>
    [Theory]
    [MemberData(nameof(WindowNames))]
    public void In_the_window(string name)
    {
        using var host = TestHost.Start(o => o.Window = true);
        OnWindow[name](host);
    }

    [Fact]
    public void What_an_earlier_host_left_open_is_not_counted()
    {
        using Subject<int> subject = new();
        using (var host = TestHost.Start())
        {
            var before = host.Counts.Subscriptions;
            // This subscription outlives its host, so a count shared between hosts would start the
            // next one at 1.
            subject.Subscribe(_ => { });
            Assert.Equal(before + 1, host.Counts.Subscriptions);
        }

        using var next = TestHost.Start();
        Assert.Equal(0, next.Counts.Subscriptions);
    }

    [Fact]
    public void The_garbage_collector_takes_no_subscription_out_of_the_count()
    {
        using var host = TestHost.Start();
        using Subject<int> subject = new();
        var all = Enumerable.Range(0, 200).Select(_ => subject.Subscribe(_ => { })).ToArray();
        Assert.Equal(200, host.Counts.Subscriptions);
        foreach (var subscription in all[50..])
        {
            subscription.Dispose();
        }

        GC.Collect();
        Assert.Equal(50, host.Counts.Subscriptions);
        GC.KeepAlive(all);
    }
}

/// <summary>What is given and expected, by what it says.</summary>
internal sealed class Cases(params IEnumerable<Cases> parts) : Dictionary<string, Action<TestHost>>(parts.SelectMany(part => part));
