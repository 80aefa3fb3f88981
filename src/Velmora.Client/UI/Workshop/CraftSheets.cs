namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Boards that explain: a title, a way to close them, and lines.</summary>
internal static class CraftSheets
{
    private const float Width = 520, Line = 60;

    public static SceneObject Sheet(string name, string title, float height, Func<Box, Button, Component> content) =>
        Kit.Popup(name, Width, height, box =>
        {
            box.Banner(title, width: 250);
            return content(box, box.Close());
        });

    public static Box List(Box box, float top)
    {
        box.Scroll(At.Fill(26, top, 26, 26), out var content, 7);
        return content;
    }

    /// <summary>The titles of the two columns below.</summary>
    public static void Head(Box box, float top, string left, string right)
    {
        box.Text(At.Across(top, 20, 44, 200), Look.Quiet, left);
        box.Text(At.Across(top, 20, 200, 46), Look.Quiet.To(Align.MiddleRight), right);
    }

    public static Box Strip(Box list) =>
        list.Add("Line", At.Size(Width - 52, Line), new Image { Sprite = Assets.Load<Sprite>("ui/strip") });
}
