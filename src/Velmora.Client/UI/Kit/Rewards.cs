namespace Velmora.UI;

using Velmora.Engine;

/// <summary>So many of a thing, to be had.</summary>
public readonly record struct Reward(string Icon, int Grade, long Count = 0);

/// <summary>What there is to win, side by side.</summary>
public sealed class RewardRow : Component
{
    private readonly List<ItemCell> _cells = [];

    public required Func<ItemCell> Cell { get; init; }

    /// <summary>In the order in which they came; more may have been made before than are seen now.</summary>
    public IReadOnlyList<ItemCell> Cells => _cells;

    public void Show(params ReadOnlySpan<Reward> rewards)
    {
        Take(rewards.Length);
        for (var i = 0; i < rewards.Length; i++)
        {
            _cells[i].Show(rewards[i].Icon, rewards[i].Grade, rewards[i].Count);
        }
    }

    /// <summary>So many are seen, for whoever knows better what lies in them.</summary>
    /// <param name="count">How many.</param>
    /// <param name="room">When there are more than that, all of them shrink.</param>
    public IReadOnlyList<ItemCell> Take(int count, int room = int.MaxValue)
    {
        var scale = Math.Min(1, room / (float)Math.Max(1, count));
        Rect.LocalScale = new(scale, scale, 1);
        while (_cells.Count < count)
        {
            _cells.Add(Cell());
        }

        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].SceneObject.SetActive(i < count);
        }

        return _cells;
    }
}

public static class RewardExtensions
{
    public static RewardRow Rewards(this Box box, At at, float size = 68, float spacing = 10, Align alignment = Align.MiddleCenter)
    {
        var row = box.Row(at, spacing, alignment);
        return row.With(new RewardRow { Cell = () => row.Cell(At.Size(size, size)) });
    }
}
