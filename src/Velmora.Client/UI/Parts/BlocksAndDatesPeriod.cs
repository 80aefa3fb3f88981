namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>A period: its blocks, and below them its days.</summary>
public sealed class BlocksAndDatesPeriod : Component
{
    public required Label BlocksText { get; init; }

    public required Label DatesText { get; init; }

    public void Show(long beginningBlockIndex, long endBlockIndex, long currentBlockIndex, double secondsPerBlock, DateTime now)
    {
        string DayOf(long block) => block.BlockIndexToDateTimeString(currentBlockIndex, secondsPerBlock, now);
        BlocksText.Text = $"{beginningBlockIndex.Parted()} - {endBlockIndex.Parted()}";
        DatesText.Text = $"({DayOf(beginningBlockIndex)} - {DayOf(endBlockIndex)})";
        SceneObject.SetActive(true);
    }

    public void Hide() => SceneObject.SetActive(false);
}

public static class BlocksAndDatesPeriods
{
    public static BlocksAndDatesPeriod Period(this Box box, At at)
    {
        var period = box.Add("Period", at, 200, 36);
        return period.With(new BlocksAndDatesPeriod
        {
            BlocksText = period.Label(At.Across(0, 18), Look.Caption.At(14).To(Align.MiddleCenter)),
            DatesText = period.Label(At.Along(0, 18), Look.Quiet.At(13.5f).To(Align.MiddleCenter)),
        });
    }
}
