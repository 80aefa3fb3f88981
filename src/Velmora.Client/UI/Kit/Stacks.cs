namespace Velmora.UI;

using System;
using Velmora.Engine;

/// <summary>Boards that are as high as what stands on them.</summary>
public static class Stacks
{
    /// <summary>Its parts stand below one another over its whole width; hidden ones leave no gap.</summary>
    public static Box Stack(this Box box, At at, string? picture = null, Sides padding = default, float spacing = 8)
    {
        var stack = box.Add(
            "Stack", at, null, 10, new VerticalGroup { Padding = padding, Spacing = spacing, ControlsWidth = true, ExpandsWidth = true },
            new FitContent { FitsHeight = true });
        if (picture is not null)
        {
            stack.With(new Image { Sprite = Assets.Load<Sprite>(picture) });
        }

        return stack;
    }

    /// <summary>Words that take as many lines as they need.</summary>
    public static Label Words(this Box stack, Look look, string text = "")
    {
        var words = stack.Label(At.Size(), look with { Wraps = true }, text);
        words.Shrinks = false;
        words.SceneObject.Add(new FitContent { FitsHeight = true });
        return words;
    }

    /// <summary>Words that take no more room in a row than they need, and grow smaller where that is more than the widest.</summary>
    public static Label Snug(this Box row, Look look, float height, float widest = float.PositiveInfinity)
    {
        var label = row.Label(At.Size(60, height), look with { Wraps = false });
        label.Shrinks = float.IsFinite(widest);
        label.SceneObject.Add(new FitContent { FitsWidth = true, Widest = widest });
        return label;
    }

    /// <summary>A window in a stack: as high as its content, as long as the whole stack is no higher than this.</summary>
    public static ScrollView ScrollIn(this Box stack, float most, out Box content, float spacing = 8)
    {
        var scroll = stack.Scroll(At.Size(null, 10), out content, spacing);
        scroll.SceneObject.Add(new ScrollFit { Most = most, Stack = stack.Rect, Content = content.Rect });
        return scroll;
    }
}

internal sealed class ScrollFit : Component
{
    public required float Most { get; init; }

    public required RectTransform Stack { get; init; }

    public required RectTransform Content { get; init; }

    protected override void OnLateFrame()
    {
        var height = Math.Min(Content.Rect.Height, Most - Stack.Rect.Height + Rect.SizeDelta.Y);
        if (Math.Abs(Rect.SizeDelta.Y - height) > 0.01f)
        {
            Rect.SizeDelta = Rect.SizeDelta with { Y = height };
        }
    }
}
