namespace Velmora.State.Subjects;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The rules' numbers, and the heroes whose strength is being renewed.</summary>
public static class GameConfigStateSubject
{
    private static readonly RunLocal<Subject<GameConfigState>> Changed = new(() => new());
    private static readonly RunLocal<ReactiveMap<Address, int>> Charging = new(() => new());

    public static Observable<GameConfigState> GameConfigState => Changed.Value.OnMain();

    /// <summary>The heroes who are being refilled, and by how many actions. Sends set and end it; screens only watch.</summary>
    public static ReactiveMap<Address, int> ActionPointState => Charging.Value;

    internal static void OnNext(GameConfigState state) => Changed.Value.OnNext(state);
}
