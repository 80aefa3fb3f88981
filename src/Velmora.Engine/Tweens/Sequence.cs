namespace Velmora.Engine;

/// <summary>Tweens one after another, side by side, or at set times. Like each of them it plays from the next frame on.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> _parts = [];
    private float _now;
    private int _round;

    public Sequence()
        : base(0, null, null)
    {
        Ease(Engine.Ease.Linear);
        Play();
    }

    /// <summary>Adds a tween that begins when all others have ended.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.Pause();
        tween.EndAfterOneRound();
        Duration = Math.Max(Duration, at + tween.FullSeconds);
        _parts.Add(new(at, tween));
        return this;
    }

    private protected override void Show(int round, float place)
    {
        // A frame may begin in one round and end in the next: what lies between is not left out.
        for (; _round < round; _round++)
        {
            GoTo(EndOf(_round));
            GoTo(EndOf(_round) == 0 || SwingsBack ? EndOf(_round) : 0);
        }

        _round = round;
        GoTo(place * Duration);
    }

    private float EndOf(int round) => SwingsBack && round % 2 == 1 ? 0 : Duration;

    private void GoTo(float time)
    {
        var isBack = time < _now;
        if (isBack)
        {
            foreach (var part in Enumerable.Reverse(_parts))
            {
                part.Tween.Rewind();
                part.IsDone = false;
            }
        }

        _now = time;
        foreach (var part in _parts.Where(part => !part.IsDone && time >= part.At).OrderBy(part => part.At).ToArray())
        {
            part.Tween.MoveTo(time - part.At, isQuiet: isBack);
            part.IsDone = !part.Tween.IsActive;
        }
    }

    private sealed record Part(float At, Tween Tween)
    {
        public bool IsDone { get; set; }
    }
}
