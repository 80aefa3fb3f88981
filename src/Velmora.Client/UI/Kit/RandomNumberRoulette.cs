namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Digits that change until somebody stops them.</summary>
public sealed class RandomNumberRoulette : Component
{
    private Routine? _roll;

    public required Label Label { get; init; }

    public int Digit { get; init; } = 1;

    /// <summary>Seconds until the next digits.</summary>
    public float IntervalTime { get; init; } = 0.05f;

    public bool PlayOnActivated { get; init; }

    public void Play()
    {
        _roll?.Stop();
        _roll = StartRoutine(Roll());
    }

    /// <summary>Leaves zeros.</summary>
    public void Stop()
    {
        _roll?.Stop();
        Label.Text = new('0', Digit);
    }

    protected override void OnActivated()
    {
        if (PlayOnActivated)
        {
            Play();
        }
    }

    private Co Roll()
    {
        while (true)
        {
            Label.Text = string.Concat(Enumerable.Range(0, Digit).Select(_ => PresentationRandom.Range(0, 10)));
            yield return Wait.Seconds(IntervalTime);
        }
    }
}
