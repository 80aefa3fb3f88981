/*
 * Keeps the running motions in one list per rank and advances them in ascending rank, and within a
 * rank in the order they were added. Motions may add or remove others while they advance, so
 * Remove only puts a placeholder in the list, and Advance sweeps it out once the list is done.
 */
namespace Velmora.Engine;

/// <summary>Whatever moves by itself in game time: tweens, timelines, animators, puppets, particles, in this order.</summary>
internal sealed class MotionRunner
{
    private readonly SortedDictionary<int, List<IMotion>> _motions = [];

    public void Add(IMotion motion)
    {
        if (!_motions.TryGetValue(motion.Rank, out var list))
        {
            _motions[motion.Rank] = list = [];
        }

        list.Add(motion);
    }

    public void Remove(IMotion motion)
    {
        if (_motions.TryGetValue(motion.Rank, out var list) && list.IndexOf(motion) is >= 0 and var place)
        {
            list[place] = Gone.Instance;
        }
    }

    /// <summary>
    /// Placeholders not yet swept out are among these; Count leaves them out.
    /// </summary>
    public IEnumerable<IMotion> All => _motions.Values.SelectMany(list => list);

    public int Count => _motions.Values.Sum(list => list.Count(motion => motion is not Gone));

    public void Advance(ClockState time)
    {
        var free = time.Free;
        // Game time stands still while Free is set, so what may still move takes real time.
        var delta = (float)(free is null ? time.GameDelta : time.RealDelta).TotalSeconds;
        // The copy allows a new rank to be added during the loop.
        foreach (var list in _motions.Values.ToArray())
        {
            // With the count fixed, a motion added to this list waits for the next call, while one
            // added to a later list still moves in this one.
            for (int i = 0, count = list.Count; i < count; i++)
            {
                var motion = list[i];
                if (free is not null && ObjectOf(motion)?.IsBelow(free) != true)
                {
                    continue;
                }

                try
                {
                    motion.Advance(delta);
                }
                catch (Exception e)
                {
                    Debug.Error($"{(motion as Component)?.SceneObject.Path} {motion.GetType().Name}: {e.Message}", e);
                }
            }

            list.RemoveAll(motion => motion is Gone);
        }
    }

    private static SceneObject? ObjectOf(IMotion motion) => (motion is Tween tween ? tween.Target : motion) switch
    {
        Component component => component.SceneObject,
        Transform transform => transform.SceneObject,
        SceneObject target => target,
        _ => null,
    };

    private sealed class Gone : IMotion
    {
        public static readonly Gone Instance = new();

        public int Rank => -1;

        public void Advance(float seconds)
        {
        }
    }
}

internal interface IMotion
{
    /// <summary>Tweens 0, timelines 1, animators 2, puppets 3, particles 4.</summary>
    int Rank { get; }

    void Advance(float seconds);
}
