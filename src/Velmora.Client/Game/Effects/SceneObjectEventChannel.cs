/*
 * Turns the lifecycle callbacks of its component into calls of the handlers listed in the
 * settings. Each override passes its moment to On, which hands the owning object to Raise;
 * matching handlers run in the order listed.
 */
namespace Velmora.Game.Effects;

using Velmora.Engine;

/// <summary>Hears when its part is made, shown, hidden and destroyed.</summary>
public sealed class SceneObjectEventChannel(
    params IReadOnlyList<(SceneObjectEventChannel.EventType When, Action<SceneObject> Invoke)> settings)
    : EventChannel<SceneObjectEventChannel.EventType, SceneObject>(settings)
{
    public enum EventType
    {
        Created,
        Enabled,
        Started,
        Disabled,
        Destroyed,
    }

    /// <summary>
    /// Being public, it also lets other code raise a moment by hand.
    /// </summary>
    public void On(EventType eventType) => Raise(eventType, SceneObject);

    protected override void OnCreated() => On(EventType.Created);

    protected override void OnActivated() => On(EventType.Enabled);

    protected override void OnStarted() => On(EventType.Started);

    protected override void OnDeactivated() => On(EventType.Disabled);

    protected override void OnDiscarded() => On(EventType.Destroyed);
}
