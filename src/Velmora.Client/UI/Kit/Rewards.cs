namespace Velmora.UI;

using System.Globalization;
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

/// <summary>Rewards along a line of sap; each waits at its mark.</summary>
public sealed class MilestoneTrack : Component
{
    public required Bar Road { get; init; }

    public required IReadOnlyList<Milestone> Stones { get; init; }

    /// <summary>From 0 to the last mark; so many rewards were taken already.</summary>
    public void Show(float reached, int taken)
    {
        Road.Value = reached / Stones[^1].At;
        for (var i = 0; i < Stones.Count; i++)
        {
            var (stone, isReached) = (Stones[i], reached >= Stones[i].At);
            stone.Medal.Sprite = (isReached ? Dye.Amber : Dye.Plum).Of("medallion");
            stone.Cell.Mark(i < taken ? CellMarks.Taken : isReached ? CellMarks.Chosen : CellMarks.None);
        }
    }

    public readonly record struct Milestone(float At, ItemCell Cell, Image Medal);
}

public static class RewardExtensions
{
    public static RewardRow Rewards(this Box box, At at, float size = 68, float spacing = 10, Align alignment = Align.MiddleCenter)
    {
        var row = box.Row(at, spacing, alignment);
        return row.With(new RewardRow { Cell = () => row.Cell(At.Size(size, size)) });
    }

    /// <summary>A bar with a reward over each mark and its number below.</summary>
    public static MilestoneTrack Milestones(this Box box, At at, float size, params ReadOnlySpan<(float At, Reward Reward)> marks)
    {
        var root = box.Add("Milestones", at, 600, size + 56);
        var road = root.ProgressBar(At.Along(30, 16, 12, (size / 2) + 2));
        Box line = new(road.SceneObject);
        List<MilestoneTrack.Milestone> stones = [];
        foreach (var (number, reward) in marks)
        {
            var stone = line.Add("Stone", At.Center(30, 30));
            stone.Rect.AnchorMin = stone.Rect.AnchorMax = new(number / marks[^1].At, 0.5f);
            var medal = stone.Image(At.Fill(), null);
            stone.Label(At.Bottom(-23, 80, 20), Look.Caption.At(14), number.ToString("N0", CultureInfo.InvariantCulture));
            var cell = stone.Cell(At.Top(-size - 5, size, size));
            cell.Show(reward.Icon, reward.Grade, reward.Count);
            stones.Add(new(number, cell, medal));
        }

        return root.With(new MilestoneTrack { Road = road, Stones = stones });
    }
}
