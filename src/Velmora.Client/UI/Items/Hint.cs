namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>Says what a part is as long as somebody points at it.</summary>
public sealed class Hint : Component, IPointerEnter, IPointerExit
{
    public required Func<(string Title, string Text)> Words { get; set; }

    public void OnPointerEnter(PointerEvent e)
    {
        var (title, text) = Words();
        if (title.Length > 0)
        {
            Widget.Find<VanilaTooltip>().Tell(title, text, Rect);
        }
    }

    public void OnPointerExit(PointerEvent e) => Widget.Find<VanilaTooltip>().Close(ignoreCloseAnimation: true);
}

public static class Hints
{
    /// <summary>The part, with all that stands in it, tells what these stats are.</summary>
    public static void Explain(this Component part, params IReadOnlyList<StatType> stats) => part.Explain(() => (
        string.Join(" / ", stats.Select(stat => stat.GetAcronym())),
        string.Join('\n', stats.Select(stat => L10nManager.Localize($"STAT_DESCRIPTION_{stat}")))));

    /// <summary>The part, with all that stands in it, tells these words.</summary>
    public static void Explain(this Component part, Func<(string Title, string Text)> words)
    {
        part.Tell(words);
        foreach (var graphic in part.SceneObject.GetAllInChildren<Graphic>(inactive: true))
        {
            graphic.TakesHits = true;
        }
    }

    /// <summary>Gives a name to a button that shows only a picture.</summary>
    public static Button Named(this Button button, string key)
    {
        button.Tell(() => (L10nManager.Localize(key), string.Empty));
        return button;
    }

    private static void Tell(this Component part, Func<(string Title, string Text)> words)
    {
        var hint = part.SceneObject.Get<Hint>() ?? part.SceneObject.Add(new Hint { Words = words });
        hint.Words = words;
    }
}
