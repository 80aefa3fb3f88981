namespace Velmora.Lookup;

using Velmora.Engine;

/// <summary>Lets tasks wait for routines. The other way needs no help: a routine can wait for a task as it is.</summary>
public static class RoutineTaskHelper
{
    /// <summary>Ends with the routine. One that is stopped, or whose component is hidden, leaves the task waiting.</summary>
    public static Task StartRoutineAsync(this Component component, Co routine) => component.StartRoutineAsync(Wait.Run(routine));

    public static Task StartRoutineAsync(this Component component, Wait wait)
    {
        var completion = new TaskCompletionSource();
        component.StartRoutine(Steps());
        return completion.Task;

        Co Steps()
        {
            yield return wait;
            completion.SetResult();
        }
    }
}
