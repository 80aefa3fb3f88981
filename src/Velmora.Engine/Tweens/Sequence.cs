namespace Velmora.Engine;

/// <summary>Tweens one after another, side by side, or at set times. Like each of them it plays from the next frame on.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> _parts = [];
    private float _last;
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

    /// <summary>Adds a tween that begins with the one that was added last.</summary>
    public Sequence Join(Tween tween) => Insert(_last, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.Pause();
        tween.EndAfterOneRound();
        return Add(at, tween.FullSeconds, new(at, tween, null));
    }

    public Sequence AppendDelay(float seconds) => Add(Duration, seconds, null);

    public Sequence AppendCall(System.Action action) => InsertCall(Duration, action);

    public Sequence InsertCall(float at, System.Action action) => Add(at, 0, new(at, null, action));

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
                part.Tween?.Rewind();
                part.IsDone = false;
            }
        }

        _now = time;
        foreach (var part in _parts.Where(part => !part.IsDone && time >= part.At).OrderBy(part => part.At).ToArray())
        {
            part.Tween?.MoveTo(time - part.At, isQuiet: isBack);
            part.IsDone = part.Tween is not { IsActive: true };
            if (part.Call is { } call && !isBack)
            {
                Guard.Run("A call in a sequence", call);
            }
        }
    }

    private Sequence Add(float at, float seconds, Part? part)
    {
        _last = at;
        Duration = Math.Max(Duration, at + seconds);
        if (part is not null)
        {
            _parts.Add(part);
        }

        return this;
    }

    private sealed record Part(float At, Tween? Tween, System.Action? Call)
    {
        public bool IsDone { get; set; }
    }
}
