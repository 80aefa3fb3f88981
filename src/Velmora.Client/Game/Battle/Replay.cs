namespace Velmora.Game.Battle;

using System.Collections;
using Velmora.Engine;

/// <summary>Plays one battle at a time on its stage, step by step. Its outcome takes effect exactly once, however it ends.</summary>
public sealed class Replay(Component stage)
{
    private Routine? _battle;
    private Routine? _step;
    private Lazy<Task>? _outcome;

    public bool IsPlaying => _battle is { IsEnded: false };

    /// <param name="steps">How the battle begins, its events, and how it ends. A step that fails is passed over.</param>
    /// <param name="conclude">Lets the outcome take effect.</param>
    public bool Play(IEnumerable<IEnumerator> steps, Func<Task> conclude)
    {
        if (IsPlaying)
        {
            Debug.Warning("Skip incoming battle. Battle is already simulating.");
            conclude().Forget("the outcome of a battle that is not shown");
            return false;
        }

        _outcome = new(conclude);
        _battle = stage.StartRoutine(Run(steps));
        if (!IsPlaying)
        {
            Conclude().Forget("the outcome of a battle without a stage");
        }

        return true;
    }

    /// <summary>Steps that show the outcome wait for this.</summary>
    public Task Conclude() => _outcome?.Value ?? Task.CompletedTask;

    public void Cut()
    {
        _battle?.Stop();
        _step?.Stop();
    }

    private Co Run(IEnumerable<IEnumerator> steps)
    {
        try
        {
            foreach (var step in steps)
            {
                yield return _step = stage.StartRoutine(Walk(step));
            }
        }
        finally
        {
            Conclude().Forget("the outcome of a battle");
        }
    }

    /// <summary>
    /// Runs a step of a battle log, which is written as enumerators within enumerators. Only the innermost ones yield waits.
    /// </summary>
    private static Co Walk(IEnumerator step)
    {
        using var end = step as IDisposable;
        while (step.MoveNext())
        {
            yield return step.Current is IEnumerator part ? Wait.Run(Walk(part)) : (Wait?)step.Current;
        }
    }
}
