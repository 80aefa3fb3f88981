namespace Velmora.Engine.Tests;

/// <summary>What all screens rely on, one case each.</summary>
public class ContractTests
{
    private static readonly Cases All = new(
        SceneCases.All, RoutineCases.All, StreamCases.All, LayoutCases.All, TextCases.All, ControlCases.All, MotionCases.All, ServiceCases.All);

    public static TheoryData<string> Names => [.. All.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Contract(string name)
    {
        using var host = TestHost.Start();
        All[name](host);
    }
}

/// <summary>What is given and expected, by what it says.</summary>
internal sealed class Cases(params IEnumerable<Cases> parts) : Dictionary<string, Action<TestHost>>(parts.SelectMany(part => part));
