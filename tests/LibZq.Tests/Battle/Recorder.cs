namespace Velmora.Tests.Battle;

using System.Collections;
using System.Reflection;

/// <summary>Stands in for a stage that shows battles, and remembers what it was asked to show.</summary>
public class Recorder : DispatchProxy
{
    public List<string> Calls { get; } = [];

    public static T Create<T>(out Recorder recorder)
        where T : class
    {
        var stage = Create<T, Recorder>();
        recorder = (Recorder)(object)stage;
        return stage;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        Calls.Add(targetMethod!.Name);
        return Routine(targetMethod.Name);
    }

    private static IEnumerator Routine(string name)
    {
        yield return name;
    }
}
