namespace Velmora.Game;

using R3;
using Velmora.Engine;

/// <summary>Events of one part of the screen, by their names.</summary>
public sealed class EventSubject : Component
{
    private readonly Dictionary<string, Subject<Unit>> _subjects = [];

    public Observable<Unit> GetEvent(string key) =>
        _subjects.TryGetValue(key, out var known) ? known : _subjects[key] = new();

    /// <summary>Does nothing when nobody has asked for an event of that name.</summary>
    public void RaiseEvent(string key) => _subjects.GetValueOrDefault(key)?.OnNext(Unit.Default);

    protected override void OnDiscarded()
    {
        foreach (var subject in _subjects.Values)
        {
            subject.Dispose();
        }
    }
}
