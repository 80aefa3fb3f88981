namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>
/// A part of a screen while it is put together. Each call adds one thing to it and hands back what the screen's widget
/// wants to hold.
/// </summary>
public sealed class Box
{
    internal Box(SceneObject sceneObject) => SceneObject = sceneObject;

    public SceneObject SceneObject { get; }

    public RectTransform Rect => (RectTransform)SceneObject.Transform;

    /// <summary>A box in this one, with the given components.</summary>
    public Box Add(string name, At at, params ReadOnlySpan<Component> components) => Add(name, at, null, null, components);

    public Box Add(At at, params ReadOnlySpan<Component> components) => Add("Box", at, null, null, components);

    /// <summary>Adds a component to this very box. Controls get the sound of a click.</summary>
    public T With<T>(T component)
        where T : Component
    {
        SceneObject.Add(component);
        if (component is Button or ToggleControl or DropDown)
        {
            SceneObject.Add(new ClickSound());
        }

        return component;
    }

    public Image Image(At at, string? picture, bool takesHits = false) =>
        Add(
            new Image { Sprite = picture is null ? null : Assets.Load<Sprite>(picture), TakesHits = takesHits, KeepsAspect = true },
            at, 48, 48);

    /// <summary>A picture that takes any size: a board, a strip, paper. Its content goes into the box.</summary>
    public Box Surface(At at, string picture)
    {
        var name = picture.Split('/')[1];
        return Add(char.ToUpperInvariant(name[0]) + name[1..], at, new Image { Sprite = Assets.Load<Sprite>(picture) });
    }

    public Box Panel(At at) => Surface(at, "ui/panel");

    public Box Board(At at) => Surface(at, "ui/board");

    public Box Parchment(At at) => Surface(at, "ui/parchment");

    /// <summary>A text that the widget sets.</summary>
    public Label Label(At at, Look look, string text = "") => Add(
        new Label
        {
            Look = look.Letters, Size = look.Size, Alignment = look.Alignment, Wraps = look.Wraps, Shrinks = true,
            Cuts = look.Cuts, Text = text, TakesHits = false,
        },
        at,
        null,
        look.Size * 1.5f);

    /// <summary>A text that is always the same and comes from the tables.</summary>
    public Label Text(At at, Look look, string key) => Label(at, look).Says(key);

    public Box Row(At at, float spacing = 8, Align alignment = Align.MiddleCenter) =>
        Add("Row", at, new HorizontalGroup { Spacing = spacing, Alignment = alignment });

    public Box Column(At at, float spacing = 8, Align alignment = Align.TopCenter) =>
        Add("Column", at, new VerticalGroup { Spacing = spacing, Alignment = alignment });

    public Box Grid(At at, float cellWidth, float cellHeight, float spacing = 8, Align alignment = Align.TopLeft) =>
        Add("Grid", at, new GridGroup { CellSize = new(cellWidth, cellHeight), Spacing = new(spacing, spacing), Alignment = alignment });

    /// <summary>A component on an object of its own. It is named after its type until the widget gives it a better name.</summary>
    internal T Add<T>(T component, At at, float? width, float? height)
        where T : Component
    {
        Add(typeof(T).Name, at, width, height, component);
        return component;
    }

    internal Box Add(string name, At at, float? width, float? height, params ReadOnlySpan<Component> components)
    {
        var part = Engine.SceneObject.Ui(name, components);
        part.Transform.SetParent(Rect, keepWorldPlace: false);
        at.Place((RectTransform)part.Transform, width, height);
        return new(part);
    }
}

public static class LabelExtensions
{
    /// <summary>From now on the label shows this text of the tables.</summary>
    public static Label Says(this Label label, string key)
    {
        label.SceneObject.Add(new L10nRichTextLabel { L10nKey = key });
        return label;
    }
}
