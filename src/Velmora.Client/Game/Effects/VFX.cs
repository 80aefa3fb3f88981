namespace Velmora.Game.Effects;

using R3;
using Velmora.Art;
using Velmora.Engine;

/// <summary>
/// An effect in use. It ends by itself, unless its owner must end it, and is free for the next one as soon as it is hidden.
/// </summary>
public sealed class VFX : Component
{
    private Routine? _end;

    /// <summary>Seconds in which new particles come; 0 for effects that their owner ends.</summary>
    public float EmitDuration { get; set; } = 1;

    /// <summary>Called once, when the effect has played its time.</summary>
    public System.Action? OnFinished { get; set; }

    /// <summary>Called once, when an effect that has played its time begins to fade.</summary>
    public System.Action? OnTerminated { get; set; }

    /// <summary>Called once, when the effect is hidden: before its time is over, or after it has faded.</summary>
    public System.Action? OnInterrupted { get; set; }

    public bool IsPlaying => SceneObject.ActiveSelf;

    /// <summary>Nothing of the effect can be seen any more.</summary>
    public bool IsStopped => SceneObject.GetAllInChildren<ParticleEffect>().All(part => part.IsStopped);

    private ParticleEffect Root => SceneObject.Get<ParticleEffect>()!;

    internal static SceneObject Make(string name)
    {
        var data = Assets.Load<Effect>(name)!;
        return data.Create(new VFX { EmitDuration = data.Loops || data.Parts.Any(part => part.Name == "finisher") ? 0 : 1 });
    }

    public void Play()
    {
        SceneObject.SetActive(true);
        _end?.Stop();
        _end = EmitDuration > 0 ? StartRoutine(CoEnd(EmitDuration)) : null;
    }

    /// <summary>Plays an effect that nobody ends; also what repeats in it fades after a second.</summary>
    public void PlayOnce()
    {
        Play();
        _end ??= StartRoutine(CoEnd(1));
    }

    /// <summary>Hides the effect at once.</summary>
    public void Stop() => SceneObject.SetActive(false);

    /// <summary>Stops new particles; those that are there fade.</summary>
    public void LazyStop()
    {
        if (IsActive)
        {
            _end?.Stop();
            _end = StartRoutine(CoEnd(0));
        }
    }

    /// <summary>Shows a part only when its moment has come: a second blow, the end of an area attack.</summary>
    public void Show(string part, bool on)
    {
        if (SceneObject.Find(part) is { } found)
        {
            found.SetActive(false); // so that the part begins anew
            found.SetActive(on);
        }
    }

    /// <summary>Ends the parts that repeat.</summary>
    public void StopLoop()
    {
        foreach (var part in SceneObject.GetAllInChildren<ParticleEffect>().Where(part => part.Data.Loops))
        {
            part.Stop(false);
        }
    }

    public void Flip(bool on) => Transform.LocalScale = Transform.LocalScale with { X = on ? -1 : 1 };

    /// <summary>Follows a place, as long as there is one.</summary>
    public void Chase(Func<System.Numerics.Vector3?> place) => OwnWhileActive(Observable.EveryUpdate().Subscribe(_ =>
    {
        if (place() is { } now)
        {
            Transform.Position = now;
        }
    }));

    /// <summary>The next user of the effect starts without what this one has set.</summary>
    protected override void OnDeactivated()
    {
        Flip(false);
        var interrupted = OnInterrupted;
        OnFinished = null;
        OnTerminated = null;
        OnInterrupted = null;
        interrupted?.Invoke();
    }

    private Co CoEnd(float after)
    {
        yield return Wait.Seconds(after);
        if (after > 0)
        {
            OnFinished?.Invoke();
            OnTerminated?.Invoke();
        }

        Root.Stop();
        yield return Wait.Until(() => IsStopped, 5, $"the last of {SceneObject.Name}");
        Stop();
    }
}
