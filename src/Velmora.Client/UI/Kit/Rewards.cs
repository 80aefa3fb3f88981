namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One reward: its icon, its grade and its number.</summary>
public readonly record struct Reward(string Icon, int Grade, long Count = 0);

/// <summary>A row of rewards, side by side.</summary>
public sealed class RewardRow : Component
{
    private readonly List<ItemCell> _cells = [];

    public required Func<ItemCell> Cell { get; init; }

    /// <summary>The cells, in the order of the rewards. Some of them may be hidden.</summary>
    public IReadOnlyList<ItemCell> Cells => _cells;

    public void Show(params ReadOnlySpan<Reward> rewards)
    {
        Take(rewards.Length);
        for (var i = 0; i < rewards.Length; i++)
        {
            _cells[i].Show(rewards[i].Icon, rewards[i].Grade, rewards[i].Count);
        }
    }

    /// <summary>Shows a number of cells, which the caller fills.</summary>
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

        _cells.ShowFirst(count);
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
