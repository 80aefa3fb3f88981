namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody who lives in a place. Whoever touches him is greeted.</summary>
public sealed class Resident : Component
{
    public required Puppet Figure { get; init; }

    public required Button Touch { get; init; }

    protected override void OnCreated() => Touch.SetAction(() =>
    {
        Figure.Tracks.Set(0, "Greeting", loop: false);
        Figure.Tracks.Queue(0, "Idle", loop: true);
    });

    protected override void OnActivated() => Figure.Tracks.Set(0, "Idle", loop: true);
}
