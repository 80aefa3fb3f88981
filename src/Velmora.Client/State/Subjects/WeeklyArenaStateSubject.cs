namespace Velmora.State.Subjects;

using R3;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The record of the older arena, which began anew each week.</summary>
public static class WeeklyArenaStateSubject
{
    private static readonly RunLocal<Subject<WeeklyArenaState>> Changed = new(() => new());

    public static Observable<WeeklyArenaState> WeeklyArenaState => Changed.Value.OnMain();

    public static Observable<long> ResetIndex => Changed.Value.Select(state => state.ResetIndex).OnMain();

    public static void OnNext(WeeklyArenaState? state)
    {
        if (state is null)
        {
            QmDebug.LogWarning("[WeeklyArenaStateSubject] / OnNext / state is null.");
            return;
        }

        Changed.Value.OnNext(state);
    }
}
