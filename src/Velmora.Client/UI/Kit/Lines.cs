namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>Lines for long lists, each for one kind of thing that is told again and again.</summary>
public static class Lines
{
    /// <summary>Something to do: how far it is, what it brings, and the button that fetches it.</summary>
    public static TaskLine Task(this Box box, At at, string icon)
    {
        var root = box.Add("TaskLine", at, null, 78);
        var strip = root.Add(new Image(), At.Fill(), null, null);
        root.Image(At.Left(12, 52, 52), icon);
        return root.With(new TaskLine
        {
            Strip = strip,
            Title = root.Label(At.Across(8, 28, 76, 330), Look.Heading),
            Progress = root.Bar(At.Across(46, 16, 78, 420), Dye.Leaf),
            Count = root.Label(At.TopRight(330, 43, 80, 22), Look.Quiet.To(Align.MiddleLeft)),
            Rewards = root.Rewards(At.Right(136, 180, 56), 54, 7, Align.MiddleRight),
            Claim = root.Button(At.Right(14, 112, 50), text: " ", size: 18),
            Done = root.Image(At.Right(48, 44, 44), "icon/check"),
        });
    }

    /// <summary>Somebody among others: place, face, name and what counts.</summary>
    public static RankLine Rank(this Box box, At at)
    {
        var root = box.Add("RankLine", at, null, 62);
        var strip = root.Add(new Image(), At.Fill(), null, null);
        var medal = root.Image(At.Left(10, 46, 46), null);
        return root.With(new RankLine
        {
            Strip = strip,
            Target = strip,
            Medal = medal,
            Place = new Box(medal.SceneObject).Label(At.Fill(2, 0, 2, 2), Look.Amount.At(18)),
            Face = root.Portrait(At.Left(66, 50, 50)),
            Name = root.Label(At.Fill(126, 0, 170, 1), Look.Heading),
            Note = root.Label(At.Fill(126, 32, 170, 4), Look.Quiet),
            Value = root.Label(At.Right(18, 150, 40), Look.Value.To(Align.MiddleRight)),
        });
    }

    /// <summary>What a number was, what it becomes, and by how much.</summary>
    public static ChangeLine Change(this Box box, At at, string icon, string name = "")
    {
        var root = box.Add("ChangeLine", at, 300, 40);
        root.Image(At.Left(0, 34, 34), icon);
        return root.With(new ChangeLine
        {
            Name = root.Label(At.Fill(42, 0, 214, 1), Look.Quiet.At(15), name),
            Before = root.Label(At.Right(150, 62, 34), Look.Body.At(16).To(Align.MiddleRight)),
            Arrow = root.Image(At.Right(129, 15, 15), "icon/next"),
            After = root.Label(At.Right(56, 70, 34), Look.Value.At(21).To(Align.MiddleRight)),
            Gain = root.Label(At.Right(0, 52, 34), Look.Gain),
        });
    }

    /// <summary>How many: one less, one more, or all there are.</summary>
    public static Stepper Stepper(this Box box, At at)
    {
        var root = box.Add("Stepper", at, 280, 50);
        var hollow = root.Add("Count", At.Fill(56, 4, 118, 4), new Image { Sprite = Assets.Load<Sprite>("ui/field"), TakesHits = false });
        return root.With(new Stepper
        {
            Count = hollow.Label(At.Fill(8, 0, 8, 1), Look.PaperValue.To(Align.MiddleCenter)),
            Less = root.RoundButton(At.Left(0, 48, 48), "icon/minus"),
            More = root.RoundButton(At.Right(64, 48, 48), "icon/plus"),
            Most = root.Button(At.Right(0, 58, 46), Dye.Heather, "Max", size: 15),
        });
    }

    /// <summary>The way out of a popup.</summary>
    public static Button Close(this Box popup) => popup.RoundButton(At.TopRight(-12, -12, 48, 48), "icon/cross");

    /// <summary>Tells more about what is seen.</summary>
    public static Button Help(this Box box, At at) => box.RoundButton(at, "icon/help");
}

public sealed class TaskLine : Component
{
    public required Image Strip { get; init; }

    public required Label Title { get; init; }

    public required Bar Progress { get; init; }

    public required Label Count { get; init; }

    public required RewardRow Rewards { get; init; }

    public required PushButton Claim { get; init; }

    public required Image Done { get; init; }

    /// <param name="done">So much of it.</param>
    /// <param name="wanted">All of it.</param>
    /// <param name="isTaken">The reward has been fetched.</param>
    public void Show(long done, long wanted, bool isTaken = false)
    {
        Progress.Value = done / (float)Math.Max(1, wanted);
        Count.Text = string.Create(CultureInfo.InvariantCulture, $"{done:N0} / {wanted:N0}");
        Claim.Interactable = done >= wanted;
        Claim.SceneObject.SetActive(!isTaken);
        Done.SceneObject.SetActive(isTaken);
        Strip.Sprite = Assets.Load<Sprite>(isTaken ? "ui/strip/locked" : "ui/strip");
    }
}

public sealed class RankLine : Button
{
    public required Image Strip { get; init; }

    public required Image Medal { get; init; }

    public required Label Place { get; init; }

    public required Image Face { get; init; }

    public required Label Name { get; init; }

    /// <summary>A few words below the name; without them the name stands in the middle.</summary>
    public required Label Note { get; init; }

    public required Label Value { get; init; }

    /// <param name="place">From 1; the first three have medals.</param>
    /// <param name="isOwn">The player himself turns to paper.</param>
    public void Show(int place, bool isOwn = false)
    {
        Place.Text = place.ToString("N0", CultureInfo.InvariantCulture);
        Medal.Sprite = (place switch { 1 => Dye.Amber, 2 => Dye.Asleep, 3 => Dye.Ember, _ => Dye.Plum }).Of("medallion");
        Medal.Enabled = place <= 3;
        Place.Look = (isOwn && place > 3 ? Look.PaperValue : Look.Amount).Letters;
        Strip.Sprite = Assets.Load<Sprite>(isOwn ? "ui/strip/chosen" : "ui/strip");
        Name.Look = (isOwn ? Look.PaperTitle : Look.Heading).Letters;
        Note.Look = (isOwn ? Look.PaperQuiet : Look.Quiet).Letters;
        Value.Look = (isOwn ? Look.PaperValue : Look.Value).Letters;
        Name.Margins = new(0, 0, 0, Note.Text.Length > 0 ? 20 : 0);
    }
}

public sealed class ChangeLine : Component
{
    public required Label Name { get; init; }

    public required Label Before { get; init; }

    public required Image Arrow { get; init; }

    public required Label After { get; init; }

    /// <summary>Green when it grows, red when it shrinks.</summary>
    public required Label Gain { get; init; }

    public void Show(long before, long after)
    {
        (Before.Text, After.Text) = (before.ToString("N0", CultureInfo.InvariantCulture), after.ToString("N0", CultureInfo.InvariantCulture));
        Gain.Text = after == before ? string.Empty : (after - before).ToString("+#,0;-#,0", CultureInfo.InvariantCulture);
        Gain.Look = Look.Gain.Letters with { Fill = after < before ? 0xff8f84u : 0x9bd67fu };
    }
}

public sealed class Stepper : Component
{
    public required Label Count { get; init; }

    public required Button Less { get; init; }

    public required Button More { get; init; }

    public required PushButton Most { get; init; }
}
