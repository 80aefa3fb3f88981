namespace Velmora.Game.Effects;

using Velmora.Engine;

/// <summary>Shows pictures one after another, on a sheet or in the world.</summary>
public sealed class ImageAnimation : Component
{
    private float _time;

    public required IReadOnlyList<Sprite> Frames { get; init; }

    /// <summary>Puts a picture where it is seen.</summary>
    public required Action<Sprite> Apply { get; init; }

    public int Fps { get; init; } = 60;

    /// <summary>Else the last picture stays.</summary>
    public bool Loops { get; init; }

    /// <summary>Whether the object is put away after the last picture.</summary>
    public bool IsPutAway { get; init; }

    public bool StartsAutomatically { get; init; } = true;

    public int StartIndex { get; init; }

    public bool IsPlaying { get; private set; }

    public void Play()
    {
        if (Frames.Count == 0)
        {
            return;
        }

        _time = 0;
        IsPlaying = true;
        Show();
    }

    public void Stop() => IsPlaying = false;

    /// <summary>The first picture is there before anything moves.</summary>
    protected override void OnCreated()
    {
        if (Frames.Count > 0)
        {
            Apply(Frames[0]);
        }
        else
        {
            QmDebug.LogError("frames list is empty. Fill in the frames.");
        }
    }

    protected override void OnActivated()
    {
        if (StartIndex < 0 || StartIndex >= Frames.Count)
        {
            QmDebug.LogError($"Index is not exist : {StartIndex} ({SceneObject.Path})");
        }
        else if (StartsAutomatically)
        {
            Play();
        }
    }

    protected override void OnDeactivated() => Stop();

    protected override void OnFrame()
    {
        if (IsPlaying)
        {
            _time += Clock.Delta;
            Show();
        }
    }

    private void Show()
    {
        var index = StartIndex + (int)(_time * Fps);
        IsPlaying = Loops || index < Frames.Count;
        Apply(Frames[Loops ? index % Frames.Count : Math.Min(index, Frames.Count - 1)]);
        if (!IsPlaying && IsPutAway)
        {
            SceneObject.SetActive(false);
        }
    }
}
