namespace Velmora.UI;

using System.Reflection;
using Velmora.Engine;

/// <summary>Where every window begins: it gives the frame, the motion and the names, the caller only the content.</summary>
/// <example>
/// <code>
/// [Template("UI/Prefabs/UI_Question")]
/// private static SceneObject Question() => Kit.Popup("UI_Question", 420, 260, box =>
/// {
///     var paper = box.Parchment(At.Fill(26, 44, 26, 90));
///     return new Question
///     {
///         Title = box.Banner(),
///         Content = paper.Label(At.Fill(16), Look.Paper),
///         YesButton = box.TextButton(At.BottomRight(30, 24), "UI_YES"),
///         NoButton = box.TextButton(At.BottomLeft(30, 24), "UI_NO", Dye.Heather),
///     };
/// });
/// </code>
/// </example>
public static class Kit
{
    private static readonly Colour Night = new(0.06f, 0.04f, 0.12f, 0.65f);

    /// <summary>The width of the rims that stand out beyond a board's edges.</summary>
    private const float Rims = 44;

    /// <summary>A board in the middle of a dimmed screen; all of it grows smaller where the screen is narrower.</summary>
    public static SceneObject Popup(string name, float width, float height, Func<Box, Component> content) => Window(
        name,
        Motions.Popup,
        Night,
        root =>
        {
            root.With(new RoomyPage { Width = width + Rims });
            return root.Add("Frame", At.Center(width, height), new CanvasGroup(), new Image { Sprite = Assets.Load<Sprite>("ui/panel") });
        },
        frame =>
        {
            var widget = content(frame);
            if (widget is PopupWidget popup)
            {
                WayOut.Ensure(frame, popup);
            }

            return widget;
        });

    /// <summary>The whole screen, on a ground of its own or over what is behind.</summary>
    public static SceneObject Screen(string name, string? ground, Func<Box, Component> content) => Window(
        name, Motions.Screen, null, root =>
        {
            if (ground is not null)
            {
                root.Add("Ground", At.Fill(), new Cover { Sprite = Assets.Load<Sprite>(ground), Until = Cover.Lamplight });
            }

            return root.Add("Frame", At.Fill(), new CanvasGroup());
        },
        content);

    private static SceneObject Window(
        string name, AnimatorDefinition motion, Colour? veil, Func<Box, Box> frame, Func<Box, Component> content)
    {
        Box root = new(SceneObject.Ui(name));
        root.Rect.Fill();
        if (veil is { } colour)
        {
            root.Add("Veil", At.Fill(), new Image { Colour = colour }, new CanvasGroup());
        }

        var widget = content(frame(root));
        if (!widget.Exists)
        {
            root.With(widget);
        }

        root.With(new Animator { Definition = motion });
        NameParts(widget);
        return root.SceneObject;
    }

    /// <summary>Parts are called like the members that hold them, so that logs and tests can name them.</summary>
    private static void NameParts(Component widget)
    {
        const BindingFlags members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        for (var type = widget.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
        {
            foreach (var field in type.GetFields(members | BindingFlags.DeclaredOnly))
            {
                var held = field.GetValue(widget);
                if ((held is LabelledPart { Label: var label } ? label : held) is Component { Exists: true } part
                    && part != widget
                    && part.SceneObject.Name == part.GetType().Name)
                {
                    part.SceneObject.Name = field.Name is ['<', .. var own] ? own[..own.IndexOf('>')] : field.Name;
                }
            }
        }
    }
}
