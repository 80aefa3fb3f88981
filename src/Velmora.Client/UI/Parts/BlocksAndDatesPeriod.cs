namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>The days of a period. A press on them tells its blocks.</summary>
public sealed class BlocksAndDatesPeriod : Component
{
    public required Label DatesText { get; init; }

    public required Button Button { get; init; }

    /// <summary>Has room for the blocks, which say little to most players.</summary>
    public required Tooltip Tag { get; init; }

    public Label BlocksText => Tag.Body;

    public void Show(long beginningBlockIndex, long endBlockIndex, long currentBlockIndex, double secondsPerBlock, DateTime now)
    {
        string DayOf(long block) => block.BlockIndexToDateTimeString(currentBlockIndex, secondsPerBlock, now);
        BlocksText.Text = $"{beginningBlockIndex.Parted()} - {endBlockIndex.Parted()}";
        var (first, last) = (DayOf(beginningBlockIndex), DayOf(endBlockIndex));
        DatesText.Text = first == last ? $"({first})" : $"({first} - {last})";
        SceneObject.SetActive(true);
    }

    public void Hide()
    {
        SceneObject.SetActive(false);
        Tag.SceneObject.SetActive(false);
    }

    protected override void OnCreated() =>
        Button.SetAction(() => Tag.PointAt(Rect, L10nManager.Localize("UI_PERIOD_BLOCKS"), BlocksText.Text));
}

public static class BlocksAndDatesPeriods
{
    /// <param name="box">Where the days stand.</param>
    /// <param name="at">Their place.</param>
    /// <param name="tag">Tells the blocks.</param>
    public static BlocksAndDatesPeriod Period(this Box box, At at, Tooltip tag)
    {
        var period = box.Add("Period", at, 200, 22, new Image { Colour = Colour.Clear });
        return period.With(new BlocksAndDatesPeriod
        {
            DatesText = period.Label(At.Fill(), Look.Caption.At(14).To(Align.MiddleCenter)),
            Button = period.With(new Button()),
            Tag = tag,
        });
    }
}
