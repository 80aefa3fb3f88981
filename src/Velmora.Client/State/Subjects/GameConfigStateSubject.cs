namespace Velmora.State.Subjects;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The configuration of the network, and the heroes whose action points are being refilled.</summary>
public static class GameConfigStateSubject
{
    private static readonly RunLocal<Subject<GameConfigState>> Changed = new(() => new());
    private static readonly RunLocal<ReactiveMap<Address, int>> Charging = new(() => new());

    public static Observable<GameConfigState> GameConfigState => Changed.Value.OnMain();

    /// <summary>The heroes whose action points are being refilled, and by how many actions. Only sends change it.</summary>
    public static ReactiveMap<Address, int> ActionPointState => Charging.Value;

    internal static void OnNext(GameConfigState state) => Changed.Value.OnNext(state);
}
