namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

public static class ScrollLists
{
    /// <summary>A window on a recycling list.</summary>
    public static T List<T>(this Box box, At at, T list)
        where T : Component => box.Add(typeof(T).Name, at, new Image { Colour = Colour.Clear }, new ClipRect()).With(list);

    /// <summary>What lies below a list takes its room only while it is seen.</summary>
    public static void ShowFoot(this Component list, SceneObject foot, bool isShown)
    {
        if (foot.ActiveSelf != isShown)
        {
            foot.SetActive(isShown);
            var gained = ((RectTransform)foot.Transform).Size.Y * (isShown ? -1 : 1);
            list.Rect.SizeDelta += new Vector2(0, gained);
            list.Rect.AnchoredPosition -= new Vector2(0, gained * (1 - list.Rect.Pivot.Y));
        }
    }

    /// <summary>The factory of a cell: it takes the width of its list.</summary>
    public static T Cell<T>(float height, Func<Box, T> content)
        where T : Component
    {
        Box box = new(SceneObject.Ui(typeof(T).Name));
        At.Across(0, height).Place(box.Rect);
        return box.With(content(box));
    }

    /// <summary>Where a cell must stand to be seen whole: at the nearer edge, or where it is.</summary>
    /// <param name="index">Of the cell.</param>
    /// <param name="position">Of the list.</param>
    /// <param name="visible">From the first whole cell in view to the last one.</param>
    internal static float Alignment(int index, float position, float visible) =>
        visible <= 0 ? 0 : Math.Clamp((index - position) / visible, 0, 1);
}
