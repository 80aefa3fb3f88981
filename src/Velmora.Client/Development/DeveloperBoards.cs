namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the boards of the tools are made of.</summary>
internal static class DeveloperBoards
{
    private const float Sign = 36;

    /// <param name="name">The name of the template.</param>
    /// <param name="place">The place of the sign, counted from the middle of the upper edge.</param>
    /// <param name="icon">The picture on the sign.</param>
    /// <param name="at">The place of the board.</param>
    /// <param name="create">Makes the window of its board and its sign.</param>
    public static SceneObject Tool(string name, int place, string icon, At at, Func<Box, Button, Component> create) =>
        Kit.Screen(name, null, page =>
        {
            var board = page.Panel(at);
            return create(board, page.RoundButton(At.Top(2, Sign, Sign, place * (Sign + 6)), icon, Dye.Moss));
        });

    /// <summary>A name and some fields behind it, each with a hint of what belongs there.</summary>
    public static List<TextField> Fields(this Box board, float y, string name, params ReadOnlySpan<string> hints)
    {
        board.Label(At.TopLeft(30, y, 110, 38), Look.Heading.At(17), name);
        List<TextField> fields = [];
        foreach (var hint in hints)
        {
            fields.Add(board.Field(At.TopLeft(144 + (fields.Count * 152), y, 144, 38), hint));
        }

        return fields;
    }

    /// <summary>A text of any length, read from its top.</summary>
    public static Label Reading(this Box board, At at)
    {
        var paper = board.Parchment(at);
        paper.Scroll(At.Fill(16, 12, 32, 12), out var content, bar: paper.ScrollBar(At.DownRight(12, 12, 14, 14)));
        content.SceneObject.Get<VerticalGroup>()!.ControlsHeight = true;
        var text = content.Label(At.Size(), Look.Paper.At(14).To(Align.TopLeft));
        text.Shrinks = false;
        return text;
    }
}
