namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody who lives in a place. Now and then he does some work, and whoever touches him is greeted.</summary>
public sealed class Resident : Component
{
    public required Puppet Figure { get; init; }

    public Button? Touch { get; init; }

    /// <summary>The resident's answer to a touch.</summary>
    public Burst? Hearts { get; init; }

    protected override void OnCreated() => Touch?.SetAction(() =>
    {
        Do("Greeting");
        Hearts?.Play();
    });

    protected override void OnActivated()
    {
        Figure.Tracks.Set(0, "Idle", loop: true);
        StartRoutine(Live());
    }

    private Co Live()
    {
        while (true)
        {
            yield return Wait.Seconds(PresentationRandom.Range(4, 12));
            Do("Loop");
        }
    }

    private void Do(string clip)
    {
        Figure.Tracks.Set(0, clip, loop: false);
        Figure.Tracks.Queue(0, "Idle", loop: true);
    }
}
