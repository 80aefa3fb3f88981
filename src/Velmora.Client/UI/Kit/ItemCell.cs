namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>What a cell tells about its item besides grade and amount.</summary>
[Flags]
public enum CellMarks
{
    None = 0,
    Worn = 1,
    Locked = 2,
    New = 4,
    Chosen = 8,

    /// <summary>A faint trace of what belongs into an empty place.</summary>
    Wanted = 16,

    /// <summary>The item was put in or handed out already.</summary>
    Taken = 32,

    /// <summary>The item is of no use in this window.</summary>
    Dim = 64,

    /// <summary>The item fits the place that the player wants to fill.</summary>
    Focused = 128,
}

/// <summary>A tray for one item.</summary>
public sealed class ItemCell : Button
{
    private static readonly Colour Trace = new(0.62f, 0.5f, 0.85f, 0.32f), Dusk = new(0.56f, 0.5f, 0.66f), Glow = new(1, 1, 1, 0.45f);

    private int _grade = 1;

    public required Image Tray { get; init; }

    public required Image Icon { get; init; }

    public required Label Count { get; init; }

    public required Label Level { get; init; }

    public required Image Halo { get; init; }

    public required Image Worn { get; init; }

    public required Image New { get; init; }

    public required Image Lock { get; init; }

    public required SceneObject Taken { get; init; }

    /// <summary>Shines behind a piece that was improved very often.</summary>
    public required Image Shine { get; init; }

    public required MakeSign Options { get; init; }

    /// <summary>Shown for items of a player's own design.</summary>
    public required SceneObject OwnDesign { get; init; }

    public void Show(string icon, int grade, long count = 0, int level = 0, CellMarks marks = CellMarks.None) =>
        Show(Assets.Load<Sprite>(icon), grade, count, level, marks);

    /// <param name="icon">The picture of the item.</param>
    /// <param name="grade">From 1 to 9.</param>
    /// <param name="count">How many; 0 says nothing.</param>
    /// <param name="level">How often it was improved; 0 says nothing.</param>
    /// <param name="marks">What else is to be seen.</param>
    public void Show(Sprite? icon, int grade, long count = 0, int level = 0, CellMarks marks = CellMarks.None)
    {
        _grade = Math.Clamp(grade, 1, 9);
        Tray.Sprite = Assets.Load<Sprite>(marks.HasFlag(CellMarks.Wanted) ? "ui/tray/empty" : $"UI/Textures/item_bg_{_grade}");
        Icon.Sprite = icon;
        Icon.Enabled = true;
        Count.Text = count > 0 ? count.ToCellNotation() : string.Empty;
        Level.Text = level > 0 ? $"+{level}" : string.Empty;
        ShowMake(0, 0);
        Mark(marks);
    }

    /// <summary>Shows an empty place.</summary>
    public void Clear()
    {
        Tray.Sprite = Assets.Load<Sprite>("ui/tray/empty");
        Icon.Enabled = false;
        Count.Text = Level.Text = string.Empty;
        ShowMake(0, 0);
        Mark(CellMarks.None);
    }

    /// <summary>Shows that something will be here, and nobody knows yet what.</summary>
    public void SetToUnknown() => Show("icon/help", 1, marks: CellMarks.Wanted);

    /// <summary>What is special about a single piece.</summary>
    /// <param name="options">How many it has.</param>
    /// <param name="skills">How many of them are skills; they come last.</param>
    /// <param name="shines">Behind it there is light.</param>
    /// <param name="isOwnDesign">Nobody else has one like it.</param>
    public void ShowMake(int options, int skills, bool shines = false, bool isOwnDesign = false)
    {
        Options.Show(options, skills);
        Shine.SceneObject.SetActive(shines);
        Shine.Sprite = shines ? RaysExtensions.OfGrade(_grade) : Shine.Sprite;
        OwnDesign.SetActive(isOwnDesign);
    }

    public void Mark(CellMarks marks)
    {
        Tray.Colour = (marks & (CellMarks.Dim | CellMarks.Locked)) != 0 ? Dusk : Colour.White;
        Icon.Colour = marks.HasFlag(CellMarks.Wanted) ? Trace : Tray.Colour;
        Halo.Enabled = marks.HasFlag(CellMarks.Chosen) || marks.HasFlag(CellMarks.Focused);
        Halo.Colour = marks.HasFlag(CellMarks.Chosen) ? Colour.White : Glow;
        Worn.Enabled = marks.HasFlag(CellMarks.Worn);
        New.Enabled = marks.HasFlag(CellMarks.New);
        Lock.Enabled = marks.HasFlag(CellMarks.Locked);
        Taken.SetActive(marks.HasFlag(CellMarks.Taken));
    }
}
