namespace Velmora.Game.Character;

using Velmora.Engine;

/// <summary>What a figure has still to act out, one after the other.</summary>
public sealed class ActionQueue<T>(Component figure, Func<T, Co> act)
{
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(15);

    private readonly Queue<T> _waiting = [];
    private Routine? _acting;

    public bool HasAction => _waiting.Count > 0 || _acting is { IsEnded: false };

    public void Add(T action) => _waiting.Enqueue(action);

    /// <summary>Begins the next one when the figure is free. Called in every frame in which it may act.</summary>
    public void Next()
    {
        if (_acting is not { IsEnded: false } && _waiting.TryDequeue(out var action))
        {
            _acting = figure.StartRoutine(Act(action));
        }
    }

    private Co Act(T action)
    {
        var routine = figure.StartRoutine(act(action));
        for (var end = Clock.Game + Longest; !routine.IsEnded;)
        {
            yield return null;
            if (Clock.Game > end)
            {
                Debug.Warning($"[{figure.GetType().Name}] ActionTimer Timeout. {figure.SceneObject.Name}");
                routine.Stop();
            }
        }
    }
}
